/*
 * Checks which writer wins a value on a page, and which pending requests sending waits for. Each
 * test starts with a new page object, to which its claims and requests belong; only the rising
 * numbers of the acts are shared, so the order in which acts are made matters within a test.
 */
import { expect, test } from 'vitest'
import {
  answered,
  claim,
  claimantOf,
  claimNow,
  follow,
  forgetClaims,
  lookUp,
  mayWrite,
  nextAct,
  pageActs,
  pageItself,
  renew,
  runOf,
} from './claims'
import type { PageInterface } from './pageInterface'

const newPage = () => ({}) as PageInterface
const name = ['component', 'name']
const field = ['component', 'form', 'name']

test('the member comes before the page, a later act before an earlier one', () => {
  const page = newPage()
  const [first, second] = [nextAct(), nextAct()]
  // The page gets its number only here, above both taps. `second` still wins next, because the
  // member is compared before the numbers.
  expect(claim(page, pageItself(page), name)).toBe(true)
  expect(claim(page, second, name)).toBe(true)
  expect(claim(page, first, name)).toBe(false)
  expect(claim(page, pageItself(page), name)).toBe(false)
})

test('once a page has opened again, late answers of its first opening come to nothing', () => {
  const page = newPage()
  const first = pageItself(page)
  expect(mayWrite(page, first, name)).toBe(true)
  renew(page)
  expect([first, pageItself(page)].map(doer => mayWrite(page, doer, name))).toEqual([false, true])
})

test('a record and its field are one place, two fields are two', () => {
  const page = newPage()
  const [first, second] = [nextAct(), nextAct()]
  claim(page, second, field)
  expect(mayWrite(page, first, field.slice(0, 2))).toBe(false)
  expect(mayWrite(page, first, [...field, 'first'])).toBe(false)
  expect(mayWrite(page, first, ['component', 'form', 'note'])).toBe(true)
  // Another record takes its fields along, and nothing else of the component.
  const note = ['component', 'form', 'note']
  claimNow(page, note)
  // This is the full path of the field: without `true`, only claims on longer paths would go and
  // this one would stay.
  forgetClaims(page, field.slice(0, 3), true)
  expect([field, note].map(place => mayWrite(page, first, place))).toEqual([true, false])
})

test('what follows from one act may write where that has written; of an event the later run counts', () => {
  const page = newPage()
  const [tap, change] = [{}, {}]
  const act = nextAct()
  const run = runOf(act, tap)
  // With turns 1, 2 and 3 for `run`, `before` and `after`, turn 3 holds back 2, but not 1, whose
  // event is another.
  const [before, after] = [runOf(act, change), runOf(act, change)]
  claim(page, after, name)
  expect(mayWrite(page, run, name)).toBe(true)
  expect(mayWrite(page, before, name)).toBe(false)
})

test('sending waits for what will still be written of it, and for nothing else', async () => {
  const page = newPage()
  const [first, second] = [nextAct(), nextAct()]
  const never = new Promise(() => {})
  void follow(page, first, [['component', 'weather']], never)
  void follow(page, first, [name], never)
  // What a page compares when it opens again holds up nobody.
  void follow(page, { ...pageActs(), again: { lists: new Map() } }, [name], never)
  // Takes `name` from `first`, whose endless request then no longer counts; otherwise `answered`
  // would wait forever.
  claim(page, second, name)
  let isThere = false
  void follow(
    page,
    second,
    [name],
    new Promise(resolve => setTimeout(resolve, 5)).then(() => (isThere = true)),
  )
  expect(await answered(page, place => place[1] === 'name')).toBe(true)
  expect(isThere).toBe(true)
})

test('what could not be looked up is asked for again, and closed by whoever writes it', async () => {
  const page = newPage()
  let asked = 0
  const fail = async () => {
    asked++
    throw new Error('down')
  }
  await lookUp(page, [name], fail).catch(() => undefined)
  const send = () => answered(page, place => place[1] === 'name')
  // The first failure keeps the question open; `answered` asks once more, which makes two, and
  // gives up when that fails too.
  expect(await send()).toBe(false)
  expect(asked).toBe(2)
  claim(page, nextAct(), name)
  expect(await send()).toBe(true)
})

test('what appears on a page is there by whoever has done something last', () => {
  const page = newPage()
  expect(claimantOf(page, name)).toBe(pageItself(page))
  // Made after the page has its number: `claimantOf` passes over acts that are not later than the
  // page's opening.
  const tap = nextAct()
  claim(page, tap, ['component', 'tabs'])
  expect(claimantOf(page, name)).toBe(tap)
  renew(page)
  expect(claimantOf(page, name)).toBe(pageItself(page))
})
