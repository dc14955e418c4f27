import { expect, test } from 'vitest'
import { maskWords } from './actions'
import { joinIdOf } from './joinLinks'

test.each([
  ['https://live.example.com/attend?id=join_a1b2&key=3', 'a1b2'],
  ['https://live.example.com/attend?key=3&id=join_a_b', 'a_b'],
  ['https://live.example.com/attend?key=3', ''],
  [undefined, ''],
])('the join id of %s', (address, id) => expect(joinIdOf(address)).toBe(id))

test('each character of a forbidden word becomes a star, wherever the word stands', () => {
  expect(maskWords('a.b 和 a.b，axb', ['a.b'])).toBe('*** 和 ***，axb')
})
