import { expect, test } from 'vitest'
import {
  answered,
  claim,
  claimantOf,
  enteredOn,
  follow,
  hasAdded,
  lookUp,
  mayWrite,
  newsNow,
  nextAct,
  noteAdded,
  noteRefilled,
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
  expect(claim(page, pageItself(page), name)).toBe(true)
  expect(claim(page, second, name)).toBe(true)
  expect(claim(page, first, name)).toBe(false)
  renew(page)
  expect(claim(page, pageItself(page), name)).toBe(false)
  expect(enteredOn(page).map(({ place }) => place)).toEqual([name])
})

test('a record and its field are one place, two fields are two', () => {
  const page = newPage()
  const [first, second] = [nextAct(), nextAct()]
  claim(page, second, field)
  expect(mayWrite(page, first, field.slice(0, 2))).toBe(false)
  expect(mayWrite(page, first, [...field, 'first'])).toBe(false)
  expect(mayWrite(page, first, ['component', 'form', 'note'])).toBe(true)
})

test('what follows from one act may write where that has written; of an event the later run counts', () => {
  const page = newPage()
  const [tap, change] = [{}, {}]
  const act = nextAct()
  const run = runOf(act, tap)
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
  expect(await send()).toBe(false)
  expect(asked).toBe(2)
  claim(page, nextAct(), name)
  expect(await send()).toBe(true)
})

test('news replaces what was there, and gives way to whoever writes or reads later', () => {
  const page = newPage()
  const tap = nextAct()
  claim(page, tap, name)
  const news = newsNow()
  expect(claim(page, news, name)).toBe(true)
  expect(enteredOn(page)).toEqual([])
  expect(claim(page, renew(page), name)).toBe(true)
  claim(page, nextAct(), name)
  expect(mayWrite(page, news, name)).toBe(false)
})

test('what is only asked for takes no place; what the platform has gives way to what a page is told that begins again', () => {
  const page = newPage()
  const note = ['component', 'note']
  claim(page, nextAct(), note)
  const tap = runOf(nextAct(), {})
  void follow(page, tap, [name], new Promise(() => {}))
  expect(claim(page, pageItself(page), name)).toBe(true)
  tap.run.isTold = true
  claim(page, tap, name)
  expect(mayWrite(page, pageItself(page), name)).toBe(false)
  const again = renew(page)
  // What it does each time it begins is no news.
  expect(mayWrite(page, again, name)).toBe(false)
  again.run.isTold = true
  expect([name, note].map(place => claim(page, again, place))).toEqual([true, false])
})

test('what appears on a page is there by whoever has done something last', () => {
  const page = newPage()
  expect(claimantOf(page, name)).toBe(pageItself(page))
  const tap = nextAct()
  claim(page, tap, ['component', 'tabs'])
  expect(claimantOf(page, name)).toBe(tap)
  renew(page)
  expect(claimantOf(page, name)).toBe(pageItself(page))
})

test('what a page adds as it begins counts once, until it is gone', () => {
  const page = newPage()
  const action = {}
  const begins = () => hasAdded(page, pageItself(page), name, action)
  expect(begins()).toBe(false)
  noteAdded(page, pageItself(page), name, action)
  renew(page)
  expect(begins()).toBe(true)
  noteRefilled(page, nextAct(), name)
  expect(begins()).toBe(true)
  noteRefilled(page, pageItself(page), name)
  // Each card may add its own.
  noteAdded(page, pageItself(page), name, action)
  expect(begins()).toBe(false)
})
