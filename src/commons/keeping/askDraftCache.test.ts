import { beforeEach, expect, it, vi } from 'vitest'
import { deviceStore } from '../device/deviceStore'
import { setVm } from '../rootView'
import { cacheValue, draftShelf, getCacheValue, openDrafts, removeCacheById } from './askDraftCache'

const currentUser = { id: 'linxiao' }
const place = 'new-article-cache'
const draft = (id = place) => new Promise<any>(resolve => getCacheValue(id, resolve))

beforeEach(async () => {
  currentUser.id = 'linxiao'
  setVm({ global: { currentUser } } as never)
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
  await openDrafts()
  expect(await draft()).toMatchObject({ title: 'Of Lin' })
  currentUser.id = 'chensiyuan'
  expect(await draft()).toMatchObject({ title: 'Of Chen' })
})

it('a draft that could not be read is not written over', async () => {
  const shelf = draftShelf<string>(
    title => ({ title }),
    ({ title }) => String(title),
  )
  cacheValue('title', 'Kept', place)
  await draft()
  const reading = vi.spyOn(deviceStore, 'getItem').mockRejectedValue(new Error('closed'))
  await openDrafts()
  reading.mockRestore()
  expect(shelf.read('linxiao', place)).toBeUndefined()
  await shelf.write('linxiao', place, 'New')
  expect(await draft()).toMatchObject({ title: 'Kept' })
})
