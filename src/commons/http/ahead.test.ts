import { beforeEach, expect, test, vi } from 'vitest'
import { createHttp } from './client'
import { askAhead, forgetAhead, takeAhead } from './ahead'

const sent: string[] = []
let status = 200

vi.mock('./exchange', async original => ({
  ...(await original<typeof import('./exchange')>()),
  async exchange({ address }: { address: string }) {
    sent.push(address)
    return { status, statusText: '', headers: {}, body: String(sent.length) }
  },
}))

const client = createHttp()
takeAhead(client)
const read = async (company: string) => (await client.get('rules', { params: { company } })).body

beforeEach(() => {
  forgetAhead()
  sent.length = 0
  status = 200
})

test('a step finds the answer that was asked for before its turn, and so does the next', async () => {
  askAhead('rules', { company: 'a' })
  expect([await read('a'), await read('a')]).toEqual([1, 1])
  expect(sent).toHaveLength(1)
})

test('what was asked for another company has no reader', async () => {
  askAhead('rules', { company: 'a' })
  expect(await read('b')).toBe(2)
})

test('what failed before its turn is asked for again, and then counts', async () => {
  status = 500
  askAhead('rules', { company: 'a' })
  await expect(read('a')).rejects.toMatchObject({ status: 500 })
  status = 200
  expect(await read('a')).toBe(3)
})

test.each([
  ['a write', () => client.post('study')],
  ['a change of member', async () => forgetAhead()],
])('nothing from before %s is taken', async (_, change) => {
  askAhead('rules', { company: 'a' })
  await change()
  const before = sent.length
  expect(await read('a')).toBe(before + 1)
})

test('answers that nobody has taken by the time the line is free are dropped', async () => {
  vi.useFakeTimers()
  askAhead('rules', { company: 'a' })
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
  expect(await read('a')).toBe(2)
})
