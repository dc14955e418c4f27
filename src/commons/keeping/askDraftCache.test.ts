import { beforeEach, expect, it, vi } from 'vitest'
import { deviceStore } from '../device/deviceStore'
import { setVm } from '../rootView'
import { cacheValue, draftShelf, getCacheValue, openDrafts, removeCacheById } from './askDraftCache'

const currentUser = { id: 'linxiao' }
const place = 'new-article-cache'
const draft = (id = place) => new Promise<any>((resolve, reject) => getCacheValue(id, resolve).catch(reject))

beforeEach(async () => {
  currentUser.id = 'linxiao'
  setVm({ global: { currentUser } } as never)
  localStorage.clear()
  await deviceStore.clear()
})

it('fields written at the same time all stay, and other drafts too', async () => {
  expect(await draft()).toEqual({})
  cacheValue('title', 'One', place)
  cacheValue('textareaArray', ['<p>a</p>', 'a'], place)
  cacheValue('dDetails', '', 'dDetails-7-cache')
  expect(await draft()).toMatchObject({ title: 'One', textareaArray: ['<p>a</p>', 'a'] })
  removeCacheById(place)
  expect(await draft()).toEqual({})
  expect(await draft('dDetails-7-cache')).toMatchObject({ dDetails: '' })
  expect(await draft('never-written')).toBeUndefined()
})

it('each member finds what they wrote themselves', async () => {
  cacheValue('title', 'Of Lin', place)
  currentUser.id = 'chensiyuan'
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
  await expect(draft()).rejects.toThrow('closed')
  reading.mockRestore()
  expect(await draft()).toMatchObject({ title: 'Of an earlier client' })
  expect(shelf.read('linxiao', place)).toBeUndefined()
})
