/*
 * Checks which password dialogs a member sees, whether each can be put off, and what is reported
 * to the server. `showDialog` is replaced by a mock, and an interceptor answers every request with
 * `reply`, so no request goes further. The first dialog is cancelled and later ones are confirmed,
 * unless a test sets this differently.
 */
import { showDialog } from 'vant/es/dialog'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { homeAPI } from '@/api/home'
import { http } from '@/commons/http/client'
import { toResponse } from '@/commons/http/response'
import { t, useLanguage } from '@/commons/texts/i18n'
import { setVm, type RootView } from '@/commons/rootView'
import { store } from '@/store'

// Only `showDialog` is replaced; the other exports of the module stay real.
vi.mock('vant/es/dialog', async original => ({ ...(await original<object>()), showDialog: vi.fn() }))
const dialogs = vi.mocked(showDialog)

let reply: unknown
let reported: unknown[]
const push = vi.fn()

beforeAll(async () => {
  await useLanguage('zh_cn')
  http.interceptors.push(async ({ url, body }) => {
    // Collects the bodies of the reports in the order they are sent.
    if (url === homeAPI.cancelPswupdateWindow) reported.push(body)
    return toResponse(200, 'OK', reply)
  })
})
beforeEach(() => {
  setVm({ $store: store, $router: { push } } as unknown as RootView)
  // The action returns at once for a member who is not signed in, so every test needs this.
  store.commit('USER_SIGNIN', { expire: 60, tokenType: 'Bearer', accessToken: 'abc' })
  reported = []
  // A rejected dialog means the cancel button. In the case with two dialogs, the second one has no
  // such button and is confirmed.
  dialogs.mockReset().mockRejectedValueOnce('cancel').mockResolvedValue(undefined)
  push.mockClear()
})

const weak = 'lkh.216772825585946624'
const oldDays = 'lkh.216770476687626240'
const oldMonths = 'lkh.216770793403715584'

/** What each dialog says and whether it may be put off; what the server hears of it. */
test.each<[string, number, object | null, [string, boolean][], object[]]>([
  ['a weak password may wait', 1, null, [[weak, true]], [{ type: 1 }]],
  [
    'a weak one that may not, and an old one',
    2,
    { level: 1, cycle: 90, unit: 0 },
    [
      [oldDays, true],
      [weak, false],
    ],
    [{ type: 2 }],
  ],
  ['an old password may wait', 0, { level: 1, cycle: 3, unit: 1 }, [[oldMonths, true]], [{ type: 2 }]],
  ['nothing is due', 0, { level: 0 }, [], []],
])('%s', async (_, psdStrengthLevelTips, psdPeriodicityTips, shown, reports) => {
  reply = { psdStrengthLevelTips, psdPeriodicityTips }
  await store.dispatch('getPswUpdateWindow')
  const cycle = (psdPeriodicityTips as { cycle?: number } | null)?.cycle
  // The text is built with the same parameters as in the action: a cycle of 90 with unit 0 expects
  // the text for days with `[0, 90]`.
  expect(dialogs.mock.calls.map(([options]) => [options.message, options.showCancelButton])).toEqual(
    shown.map(([key, mayPutOff]) => [t(key, [0, cycle]), mayPutOff]),
  )
  expect(reported).toEqual(reports)
})

test.each([
  ['weak', { psdStrengthLevelTips: 2 }],
  ['old', { psdPeriodicityTips: { level: 2, cycle: 90, unit: 0 } }],
])('a password that is too %s must be changed now', async (_, due) => {
  reply = due
  dialogs.mockReset().mockResolvedValue(undefined)
  // The second call finds the first one's request under way and returns, so a single dialog is
  // expected.
  await Promise.all([store.dispatch('getPswUpdateWindow'), store.dispatch('getPswUpdateWindow')])
  expect(dialogs.mock.calls.map(([options]) => options.showCancelButton)).toEqual([false])
  expect(push).toHaveBeenCalledWith('/resetPass')
  expect(reported).toEqual([])
})
