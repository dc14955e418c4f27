/*
 * Checks three small rules of the live store: reading the join id, masking words and asking
 * whether applying is allowed. An interceptor answers the rule request.
 */
import { expect, test, vi } from 'vitest'
import { http } from '@/commons/http/client'
import { maskWords } from './actions'
import { componentValidate } from './applyEntry'
import { joinIdOf } from './joinLinks'

// Only the first underscore separates the prefix, so "join_a_b" gives "a_b".
test.each([
  ['https://live.example.com/attend?id=join_a1b2&key=3', 'a1b2'],
  ['https://live.example.com/attend?key=3&id=join_a_b', 'a_b'],
  ['https://live.example.com/attend?key=3', ''],
  [undefined, ''],
])('the join id of %s', (address, id) => expect(joinIdOf(address)).toBe(id))

test('each character of a forbidden word becomes a star, wherever the word stands', () => {
  // The dot is matched literally: "a.b" becomes three stars, while "axb" stays.
  expect(maskWords('a.b 和 a.b，axb', ['a.b'])).toBe('*** 和 ***，axb')
})

test('only the way to apply for a live depends on the company', async () => {
  const rule = vi.fn(async () => ({ body: { value: '{"switchOpen":"0"}' } }))
  http.interceptors.push(rule as never)
  expect(await componentValidate('anything-else')).toBe(true)
  expect(rule).not.toHaveBeenCalled()
  expect(await componentValidate('into-apply-live')).toBe(false)
  // A failed request counts as a refusal too.
  rule.mockRejectedValue({ status: 500 } as never)
  expect(await componentValidate('into-apply-live')).toBe(false)
})
