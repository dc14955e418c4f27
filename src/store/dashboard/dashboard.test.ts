/*
 * Runs widget actions on the real store while an interceptor holds back the requests, so that a
 * test decides when and how each one ends. `asked` lists them in the order of sending.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { http } from '@/commons/http/client'
import { toResponse, type HttpResponse } from '@/commons/http/response'
import { store } from '..'

/** Requests that wait for the answer that the test gives. */
let asked: { url: string; answer: (payload?: unknown) => void; fail: () => void }[]
beforeEach(() => {
  asked = []
  http.interceptors.push(
    ({ url }) =>
      new Promise<HttpResponse>((resolve, reject) =>
        asked.push({
          url,
          answer: payload => resolve(toResponse(200, '', { payload })),
          fail: () => reject(toResponse(0, '', '')),
        }),
      ),
  )
  // The tests share one store, so the values and the count of the test before must go.
  store.commit('CLEAR_BOARD_DATAS')
})
// Takes off the interceptor that `beforeEach` added, or they would pile up.
afterEach(() => void http.interceptors.pop())

const board = () => store.state.dashboard

test('each widget is waited for until it has its value or has failed', async () => {
  store.commit('SET_DASH_COUNT', 2)
  const item = { key: 'dashRank', data: undefined }
  const rank = store.dispatch('dashRank', { id: '7', key: 'dashRank', type: 0, item })
  const hot = store.dispatch('dashHotFn', '7')
  // Requests go out some time after the dispatch, so the test has to poll before it can answer
  // them.
  await expect
    .poll(() => asked.map(({ url }) => url.split('dataByPath/')[1]))
    .toEqual(['content/courseTotalCountRank/7/0', 'content/topicPersonTime/7'])
  asked[0]!.answer([{ name: 'A', total: 1 }])
  expect(await rank).toEqual(item.data)
  expect(board()).toMatchObject({ dashCount: 1, dashValues: { dashRank: [{ name: 'A' }] } })
  asked[1]!.fail()
  await expect(hot).rejects.toMatchObject({ status: 0 })
  // The failed widget lowers the count too, and the value of the other one stays.
  expect(board()).toMatchObject({ dashCount: 0, dashValues: { dashRank: [{ name: 'A' }] } })
})

test('a reply for a board that was left changes nothing of the next one', async () => {
  store.commit('SET_DASH_COUNT', 1)
  const late = store.dispatch('gensee', 'first')
  await expect.poll(() => asked.length).toBe(1)
  // Leaves the first board while its request still waits.
  store.commit('CLEAR_BOARD_DATAS')
  store.commit('SET_DASH_COUNT', 1)
  asked[0]!.answer({ genseeNum: 3 })
  await late
  expect(board()).toMatchObject({ dashCount: 1, dashValues: {} })
  // `toMatchObject` would accept additional keys, so this line is needed to show that nothing was
  // stored.
  expect(board().dashValues).toEqual({})
})
