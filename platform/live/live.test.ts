/*
 * Checks the playlist of the running stream and the signature of a join by calling their functions
 * directly, with no server. Two small helpers read the part numbers and the counters out of the
 * playlist's text.
 */
import { expect, test } from 'vitest'
import { streamAt } from './stream'
import { isSigned, keysOf, signatureOf } from './vhallSignature'

const part = (text: string) => [...text.matchAll(/part-(\d+)/g)].map(([, number]) => Number(number))
const field = (text: string, name: string) => Number(text.match(new RegExp(`${name}:(\\d+)`))![1])

test('the running stream moves on part by part, and counts the loops that it has left behind', () => {
  const loop = 30 * 6000
  // One list per part, for a whole loop and one step more, starting 100 ms into a loop.
  const lists = Array.from({ length: 31 }, (_, step) => streamAt(10 * loop + step * 6000 + 100, false))
  // `entries` counts anew after the `slice`, so `lists[step]` is the list before `list`.
  for (const [step, list] of lists.slice(1).entries())
    expect(field(list, 'MEDIA-SEQUENCE')).toBe(field(lists[step]!, 'MEDIA-SEQUENCE') + 1)
  expect(part(lists[0]!)).toEqual([26, 27, 28, 29])
  expect(part(lists[2]!)).toEqual([28, 29, 0, 1])
  expect(lists[2]).toMatch(/part-29\S+\n#EXT-X-DISCONTINUITY\n/)
  const left = (list: string) => field(list, 'DISCONTINUITY-SEQUENCE')
  // At step 4 the list begins with part 0, at step 5 with part 1, so there the break drops out.
  expect(left(lists[5]!)).toBe(left(lists[4]!) + 1)
  expect(streamAt(10 * loop, true)).toContain('#EXT-X-ENDLIST')
})

test('a join counts only as the server has signed it', () => {
  const { appKey, secretKey } = keysOf('anything.example.com')
  const join = { account: 'linxiao', app_key: appKey, email: '', roomid: 'r', signedat: 1000, username: '林' }
  const query = Object.fromEntries(Object.entries(join).map(([name, value]) => [name, String(value)]))
  const sign = signatureOf(join, secretKey)
  expect(isSigned({ ...query, sign })).toBe(true)
  expect(isSigned({ ...query, account: 'wangyutong', sign })).toBe(false)
})
