/*
 * Checks which type and path `toMedia` derives with and without cloud storage, and how a wish is
 * reworded for each platform.
 */
import { beforeEach, expect, it } from 'vitest'
import { encrypt } from '../cipher'
import { setVm, type RootView } from '../rootView'
import { forAndroid, forIos } from './picker'
import { toMedia } from './uploadedMedia'

let isCloud = false
/**
 * A getter, so that each case can switch `isCloud` after `setVm` has run.
 */
const getters = {
  get cloudFileOpenFlag() {
    return isCloud
  },
}
beforeEach(() => setVm({ $store: { getters } } as unknown as RootView))

/**
 * The type comes from the file name, not from the path: `photo.png` stays an image although this
 * path decrypts to `a/b.mp4`.
 */
const secret = encrypt('a/b.mp4')

it.each([
  ['PHOTO.JPG', 'a/b.jpg', false, 'image', 'a/b.jpg'],
  ['photo.png', secret, true, 'image', 'a/b.mp4'],
  ['FILM.MP4', 'a/b.mp4', true, 'video', 'a/b.mp4'],
  ['film.mp4', secret, false, 'video', 'a/b.mp4'],
  ['png-notes.pdf', secret, true, 'file', 'a/b.mp4'],
])('%s at %s, cloud storage %s', (filename, path, cloud, typeForFE, readable) => {
  isCloud = cloud
  expect(toMedia({ id: '1', filename, path })).toMatchObject({ typeForFE, path: readable })
  const stored = isCloud ? `${readable}?source=2&configId=7` : readable
  expect(toMedia({ id: '1', filename, path, configId: '7' }).path).toBe(stored)
})

it('each platform gets the wish in its own words', () => {
  const photos = { type: 'photo', count: 9, requiredTransform: true } as const
  // `toEqual` ignores undefined keys, so `requiredTransform`, which is cleared for Android's
  // photos, is not listed.
  expect(forAndroid(photos)).toEqual({ type: 'photo', num: 9, url: '' })
  expect(forIos(photos)).toEqual({
    type: 'photo',
    canSelNum: 9,
    mode: 'multiple',
    url: '',
    requiredTransform: true,
  })
})
