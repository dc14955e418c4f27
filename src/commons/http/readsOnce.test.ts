/*
 * Runs the debounce and the response cache on a client and counts the requests that get past them.
 * Interceptors run in the order they were added, so each test calls `answerAll` last: it answers
 * without calling `next`. Replies carry the running count, which tells a kept reply from a new
 * one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setVm } from '../rootView'
import { createHttp, type HttpClient } from './client'
import { addHttpDebounce } from './deduplicate'
import { emptyResponseCache, installResponseCache } from './responseCache'
import { toResponse } from './response'

let http: HttpClient
let sent: string[]
/**
 * `cacheKey` reads the id through this object, so changing it in place switches the member.
 */
const settingData = { currentUser: { id: 'member-1' } }

/** The innermost interceptor stands in for the network. */
function answerAll() {
  http.interceptors.push(async ({ method = 'get', url, params }) => {
    sent.push(`${method} ${url} ${JSON.stringify(params ?? {})}`)
    return toResponse(200, 'OK', { answer: sent.length })
  })
}

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  sent = []
  http = createHttp()
  settingData.currentUser.id = 'member-1'
  setVm({ $store: { state: { sys: { settingData } } } } as never)
})

test('identical reads within two seconds share one request, writes never do', async () => {
  addHttpDebounce(http, { enableDebounce: true })
  installResponseCache(http)
  answerAll()
  const read = () => http.get('api/some?x=1', { isCache: true })
  void read()
  vi.advanceTimersByTime(1500)
  void http.get('api/some', { params: { x: '1' }, isCache: true })
  expect(sent).toHaveLength(1)
  // The key holds `{"x":1}` here and `{"x":"1"}` above, so this read is sent.
  void http.get('api/some', { params: { x: 1 }, isCache: true })
  void http.delete('api/some?x=1', { isCache: true })
  expect(sent).toHaveLength(3)
  // Now 2500 ms after the first read: the shared one at 1500 did not extend the window.
  vi.advanceTimersByTime(1000)
  void read()
  expect(sent).toHaveLength(4)
  // Installed without `isCache`, the cache adds no interceptor, so the parameter is left in.
  void http.get('api/some', { params: { isExpired: 1 } })
  expect(sent[4]).toContain('isExpired')
})

test('on a full device a read gives its answer, and asks again the next time', async () => {
  installResponseCache(http, { isCache: true, isStorage: 'localStorage' })
  answerAll()
  // The store catches this error, so nothing is kept and the second read is sent too.
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError')
  })
  const read = async () => (await http.get('api/some')).body.answer
  expect([await read(), await read()]).toEqual([1, 2])
  full.mockRestore()
})

test('kept replies belong to one member, expire, and go at sign-out', async () => {
  installResponseCache(http, { isCache: true, isExpired: 10 })
  answerAll()
  const read = async () => (await http.get('api/some', { params: { isStorage: 'localStorage' } })).body.answer
  expect([await read(), await read()]).toEqual([1, 1])
  // `isStorage` chose the store and was taken out before sending.
  expect(sent[0]).toBe('get api/some {}')
  settingData.currentUser.id = 'member-2'
  expect(await read()).toBe(2)
  vi.advanceTimersByTime(11_000)
  expect(await read()).toBe(3)
  emptyResponseCache()
  expect(await read()).toBe(4)
  await http.post('api/some')
  await http.post('api/some')
  expect(sent.filter(line => line.startsWith('post'))).toHaveLength(2)
})
