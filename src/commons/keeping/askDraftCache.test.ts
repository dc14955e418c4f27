/*
 * Checks that drafts survive simultaneous writes, a change of member, a failing store and a return
 * to an earlier client. Drafts are written either field by field with `cacheValue` or through a
 * shelf, which keeps its own text and queues a copy for the cache. Reads with `getCacheValue` join
 * the same queue, so they see the writes made before them. The later tests load the modules anew
 * for each start of the client, while the stored data stays.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { deviceStore } from '../device/deviceStore'
import { storageKeys } from '../device/storageKeys'
import { setVm } from '../rootView'
import { cacheValue, draftShelf, getCacheValue, openDrafts, removeCacheById } from './askDraftCache'

/**
 * The view holds this very object, so assigning another `id` switches the member.
 */
const currentUser = { id: 'linxiao' }
const place = 'new-article-cache'
const draft = (id = place) => new Promise<any>((resolve, reject) => getCacheValue(id, resolve).catch(reject))

beforeEach(async () => {
  currentUser.id = 'linxiao'
  setVm({ global: { currentUser } } as never)
  localStorage.clear()
  await deviceStore.clear()
})

// The writes are not awaited. Each one reads and stores the whole record, so without the queue the
// last would erase the others.
it('fields written at the same time all stay, and other drafts too', async () => {
  expect(await draft()).toEqual({})
  cacheValue('title', 'One', place)
  cacheValue('textareaArray', ['<p>a</p>', 'a'], place)
  cacheValue('dDetails', '', 'dDetails-7-cache')
  expect(await draft()).toMatchObject({ title: 'One', textareaArray: ['<p>a</p>', 'a'] })
  removeCacheById(place)
  expect(await draft()).toEqual({})
  expect(await draft('dDetails-7-cache')).toMatchObject({ dDetails: '' })
  // An unknown id gives `undefined` only while other drafts are stored. With an empty cache,
  // `getCacheValue` passes the empty record itself, hence the `{}` at the start.
  expect(await draft('never-written')).toBeUndefined()
})

it('each member finds what they wrote themselves', async () => {
  cacheValue('title', 'Of Lin', place)
  currentUser.id = 'chensiyuan'
  // The other member's draft moves to the key `new-article-cache linxiao`. A read does this only
  // in memory; the next write stores it.
  expect(await draft()).toEqual({})
  cacheValue('title', 'Of Chen', place)
  currentUser.id = 'linxiao'
  expect(await draft()).toMatchObject({ title: 'Of Lin' })
  currentUser.id = 'chensiyuan'
  expect(await draft()).toMatchObject({ title: 'Of Chen' })
})

it('with the larger store lost, what is written stays, and what was sent does not come back', async () => {
  const shelf = draftShelf<string>(
    title => ({ title }),
    ({ title }) => String(title),
  )
  cacheValue('title', 'Of an earlier client', place)
  await openDrafts()
  expect(shelf.read('linxiao', place)).toBe('Of an earlier client')
  const reading = vi.spyOn(deviceStore, 'getItem').mockRejectedValue(new Error('closed'))
  shelf.write('linxiao', place, 'New')
  expect(shelf.read('linxiao', place)).toBe('New')
  shelf.write('linxiao', place)
  // This read waits behind both failed copies, so neither can succeed after the mock is gone. The
  // cache thus keeps the old title, but the `null` on the shelf hides it.
  await expect(draft()).rejects.toThrow('closed')
  reading.mockRestore()
  expect(await draft()).toMatchObject({ title: 'Of an earlier client' })
  expect(shelf.read('linxiao', place)).toBeUndefined()
})

/** The client as it starts anew: `before` is what an earlier one does that is back for a while. */
async function nextVisit() {
  // A fresh module has no `opened` drafts and a new queue, so `openDrafts` really loads again. The
  // fresh `rootView` needs its view set, too.
  vi.resetModules()
  ;(await import('../rootView')).setVm({ global: { currentUser } } as never)
  const cache = await import('./askDraftCache')
  await cache.openDrafts()
  const shelf = cache.draftShelf<string>(
    title => ({ title }),
    ({ title }) => String(title),
  )
  // Waits for the copies of this start, so it must use the function of the same module instance.
  const stored = () => new Promise<void>(resolve => void cache.getCacheValue(place, () => resolve()))
  return { shelf, stored }
}
/**
 * Without `isCopy`, the entry counts as written by an earlier client.
 */
const before = (entry: object) =>
  deviceStore.setItem(storageKeys.ask.CACHE_ASK_DATA, { [place]: { ...entry, memberId: 'linxiao' } })

it('what an earlier client has written or sent since counts, after an update was rolled back and came again', async () => {
  const first = await nextVisit()
  first.shelf.write('linxiao', place, 'A')
  await first.stored()
  expect((await nextVisit()).shelf.read('linxiao', place)).toBe('A')

  // The place is listed as copied but the entry has no mark, so the start clears the shelf's `A`
  // and `AB` is read from the cache.
  await before({ title: 'AB' })
  const second = await nextVisit()
  expect(second.shelf.read('linxiao', place)).toBe('AB')
  second.shelf.write('linxiao', place)
  await second.stored()
  expect((await nextVisit()).shelf.read('linxiao', place)).toBeUndefined()

  await before({ title: 'C' })
  const third = await nextVisit()
  expect(third.shelf.read('linxiao', place)).toBe('C')
  third.shelf.write('linxiao', place, 'CD')
  await third.stored()
  // An empty entry means sent: the next start puts `null` over `CD`.
  await deviceStore.setItem(storageKeys.ask.CACHE_ASK_DATA, { [place]: {} })
  expect((await nextVisit()).shelf.read('linxiao', place)).toBeUndefined()
})

it('a tab that was open before shows what was written in a newer one, and nothing that was sent there', async () => {
  await before({ title: 'A' })
  const older = await nextVisit()
  const newer = await nextVisit()
  for (const text of ['AB', undefined, 'C']) {
    newer.shelf.write('linxiao', place, text)
    await newer.stored()
    expect(older.shelf.read('linxiao', place)).toBe(text)
    // A further start must leave `null` for a sent draft. If it cleared the shelf instead, the
    // older tab would show the `A` that it loaded at its start.
    await nextVisit()
    expect(older.shelf.read('linxiao', place)).toBe(text)
  }
})
