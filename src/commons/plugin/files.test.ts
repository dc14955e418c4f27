/*
 * Drives the download entries of the plug-in table against a fake file transfer whose downloads
 * end when the test says so. The recorded Range headers show which requests really reached the
 * transfer.
 */
import { beforeEach, expect, test } from 'vitest'
import { store } from '@/store'
import { setVm, type RootView } from '../rootView'
import type { FileTransfer } from '../shell/files'
import { pluginMethods } from './plugins'

const ranges: string[] = []
const ends: (() => void)[] = []

beforeEach(() => {
  setVm({ $store: store } as unknown as RootView)
  ranges.length = 0
  const createTransfer = (): FileTransfer => ({
    abort: () => {},
    download(_source, _target, success, _failure, _trust, { headers }) {
      ranges.push(headers.Range!)
      ends.push(() => success({} as never))
    },
  })
  window.lkhShell = { plugins: { files: { createTransfer, storageDirectory: 'files/' } } } as never
})

/** Calls a method of the table as the bridge does. */
const call = (name: string, params?: object) =>
  new Promise(resolve => {
    const method = pluginMethods[name] as (context: object) => unknown
    // A method that returns undefined answers later through `resolve` or `reject`; both settle
    // this promise, so a refused request stays visibly pending.
    const answer = method({ androidParams: params, iosParams: params, resolve, reject: resolve })
    if (answer !== undefined) resolve(answer)
  })

test('one ranged download at a time; another one is not even answered', async () => {
  const start = (position: number) =>
    call('download_createDownloadTask', { uriData: '{}', fileURL: 'files/a', start: position })
  void start(0)
  // Without a transfer from `download_initFileTransfer`, the request for byte 0 starts nothing.
  expect(ranges).toEqual([])
  void call('download_initFileTransfer')
  const first = start(500)
  let isAnswered = false
  void start(0).then(() => (isAnswered = true))
  // The request for byte 500 became "bytes=500-", and the one for byte 0 was dropped while it ran.
  expect([ranges, store.state.download.downLoadingStatus]).toEqual([['bytes=500-'], true])
  ends[0]!()
  await first
  expect([isAnswered, store.state.download.downLoadingStatus]).toEqual([false, false])
  expect(await call('file_applicationStorageDirectory')).toBe('files/')
})
