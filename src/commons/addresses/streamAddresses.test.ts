/*
 * Tests when a video plays from its stream and when from its stored file. `setVm` gets a bare
 * object with just the state needed here instead of a real store. `study` is shared with that
 * object, so a test can switch streaming off midway, and `beforeEach` switches it on again.
 */
import { beforeEach, expect, test } from 'vitest'
import type { VideoSource } from '@/api/courseStudy'
import { setVm } from '../rootView'
import { m3u8replace, replaceCloudFileUrl, replacem3u8resources } from './streamAddresses'

const study = { alivideoflag: true }
beforeEach(() => {
  study.alivideoflag = true
  window._domain_ = 'https://learn.example/app/share'
  const state = { study, system: { iosStore: false }, login: { authorization: 'Bearer__secret' } }
  setVm({ $store: { state } } as never)
})

// In the first row the text before ".mp4" gets "/index.m3u8", and removing "safe" leaves the
// double slash. The last row has no "http" and is kept.
test.each([
  ['https://files.example/safe/a.mp4?sign=1', undefined, 'https://files.example//a/index.m3u8'],
  ['https://files.example/a.mp4', 'https://files.example/b.m3u8', 'https://files.example/b.m3u8'],
  ['file:///downloads/a.mp4', undefined, 'file:///downloads/a.mp4'],
])('%s with the stream %s plays from %s', (address, stream, played) => {
  expect(m3u8replace(address, stream)).toBe(played)
  study.alivideoflag = false
  expect(m3u8replace(address, stream)).toBe(address)
})

test('definitions that tell their streams keep the sound’s own file', () => {
  // A function, because `replacem3u8resources` writes into the objects it is given: a shared list
  // would carry the first call's paths into the second.
  const sources = (): VideoSource[] => [
    { id: 'v', def: 0, name: '', path: 'https://files.example/v.mp4', m3u8Path: '/v.m3u8' },
    { id: 'a', def: 4, name: '', path: 'https://files.example/a.mp3', m3u8Path: '/a.m3u8' },
  ]
  const paths = (list: VideoSource[]) => list.map(({ path }) => path)
  expect(paths(replacem3u8resources(sources(), true))).toEqual(['/v.m3u8', 'https://files.example/a.mp3'])
  expect(paths(replacem3u8resources(sources()))).toEqual([
    'https://files.example/v/index.m3u8',
    'https://files.example/a.mp3',
  ])
})

test('streams in cloud storage ask for the member’s token, and for their own path on trial', () => {
  const [bought, trial] = [replaceCloudFileUrl('7'), replaceCloudFileUrl('7', true)]
  for (const address of [bought, trial])
    expect(address).toMatch(/^https:\/\/learn\.example\/.*\?attachmentId=7&access_token=secret$/)
  expect(trial).not.toBe(bought)
})
