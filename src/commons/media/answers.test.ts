/*
 * Checks that `readMediaAnswer` turns codes, JSON texts, records and nested lists into one kind of
 * answer, and that the meaning of the code 0 depends on the platform.
 */
import { expect, it } from 'vitest'
import { setVm, type RootView } from '../rootView'
import { readMediaAnswer } from './answers'

setVm({ $store: { getters: {} } } as unknown as RootView)

const picture = { id: '1', path: 'a.png', filename: 'a.png' }
const cover = { id: '2', path: 'b.png', filename: 'b.png' }
const progress = { videoProgress: 40, count: 4, total: 10 }
/**
 * `toMedia` adds `typeForFE`, here from the file name. `[[picture], [cover]]` is flattened to two
 * files, and `[[]]` to an upload without files, not to a failure.
 */
const uploaded = (...files: object[]) => ({
  state: 'uploaded',
  files: files.map(file => ({ ...file, typeForFE: 'image' })),
})

it.each([
  ['android', '1', { state: 'started' }],
  ['android', '0', { state: 'failed' }],
  ['ios', '0', { state: 'started' }],
  ['android', '-1', { state: 'cancelled' }],
  ['android', JSON.stringify(progress), { state: 'progress', progress }],
  ['android', JSON.stringify([[picture], [cover]]), uploaded(picture, cover)],
  ['ios', picture, uploaded(picture)],
  ['ios', [picture, cover], uploaded(picture, cover)],
  ['android', '[[]]', uploaded()],
  ['android', 'no answer', { state: 'failed' }],
] as const)('%s answers %j', (platform, answer, meaning) => {
  expect(readMediaAnswer(answer, platform)).toEqual(meaning)
})
