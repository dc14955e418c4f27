/*
 * Tests signing in, choosing the next page, reading rules and reporting failed requests. The store
 * tests run against the real store, while an interceptor plays the server: a test fills `replies`,
 * dispatches an action, then checks the state, the storage or the requests in `sent`. Because the
 * tests share one store, it is signed out before each of them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { CurrentUser } from '@/api/records'
import { localUserField } from '@/commons/member/loginRecord'
import { http } from '@/commons/http/client'
import { toResponse } from '@/commons/http/response'
import { mergeLocaleMessage } from '@/commons/texts/i18n'
import { setVm, type RootView } from '@/commons/rootView'
import { store } from '@/store'
import { wantedAddress } from './afterSignIn'
import type { LoginData } from './commitSignIn'

const token = { access_token: 'secret', token_type: 'Bearer', expires_in: 60, userid: 'member-1' }
const loginData: LoginData = {
  username: 'linxiao',
  displayDynamic: true,
  company_name: '柏岭网络学院',
  login_method: 'account',
  terminal: 'Pixel 7',
  system: '15',
  client_id: 999,
}
const params = { username: 'linxiao', pword: 'Bailing@2026', company_name: '柏岭网络学院' }

/** Replies by the last part of the path; every request is kept. */
let replies: Record<string, unknown>
const sent: { path: string; body: any }[] = []

beforeEach(() => {
  setVm({ $store: store, isWifiNetwork: true } as unknown as RootView)
  localStorage.clear()
  // Emptied in place, since the interceptor keeps pushing to this same array.
  sent.length = 0
  store.commit('USER_SIGNOUT')
  // Replaces whatever interceptors are there. A reply is found by the last path segment without
  // its query, so "/a/names?x=1" reads `replies.names`.
  http.interceptors.splice(0, Infinity, async ({ url, body }) => {
    const path = url.split('?')[0]!.split('/').pop()!
    sent.push({ path, body })
    return toResponse(200, 'OK', replies[path])
  })
})
afterEach(() => void http.interceptors.splice(0))

// The `names` reply decides the route: an account listed there goes to `app-login`, another one to
// `outside-login` with three more fields.
test.each([
  ['kept by the platform', ['linxiao'], 'app-login', {}],
  ['kept outside', ['others'], 'outside-login', { companyId: 'company-1', loginType: 5, authType: 1 }],
])('an account %s', async (_, names, path, more) => {
  localStorage.setItem('useThirdAuth', '1')
  localStorage.setItem('app_organization_id', 'company-1')
  replies = { names: { names }, [path]: token }
  const earlier = { id: 'member-2' } as CurrentUser
  store.commit('SET_CURRENT_USER', earlier)
  await store.dispatch('loginAction', { params, loginData })
  // Until the settings are there, nobody takes the new sign-in for the earlier member's.
  expect(store.state.sys.settingData.currentUser).toBeUndefined()
  // Only the last request is compared, because the list of names is asked for earlier.
  expect(sent.at(-1)).toEqual({ path, body: { ...params, ...more } })
  expect(store.state.login.authorization).toBe('Bearer__secret')
  // The user name is kept for the next sign-in form, but the password is stored as an empty text.
  expect([localUserField('_uname'), localUserField('_upwd')]).toEqual(['linxiao', ''])
})

test('a reply that asks for a second factor stores nothing', async () => {
  const body = { factorMark: 'mark', factorType: '0' }
  replies = { 'app-login': body }
  // The reply has status 200, yet the action rejects with its body, so the caller can read
  // `factorMark` and go on from there.
  await expect(store.dispatch('loginAction', { params, loginData })).rejects.toMatchObject({ body })
  expect(store.state.login.isLogin).toBe(false)
  expect([localStorage.getItem('save_cookie'), localStorage.getItem('cache_login_key')]).toEqual(['', null])
})

/**
 * Defaults that each case overrides. The member belongs to company "a".
 */
const wishes = { afterRouterPath: '', query: {}, fromQrScan: false, rootOrganizationId: 'a' }
test.each([
  ['the path handed to the page', { loginPath: '/x', afterRouterPath: '/y' }, '/x'],
  ['the path remembered', { afterRouterPath: '/y', query: { redirect: '/z' } }, '/y'],
  ['the redirect of the address', { query: { redirect: '/z' } }, '/z'],
  [
    "a scanned page of the member's company",
    { fromQrScan: true, afterRouterPath: '/y', query: { organization: 'a' } },
    '/y',
  ],
  [
    'no scanned page of another company',
    { fromQrScan: true, afterRouterPath: '/y', query: { organization: 'b', redirect: '/z' } },
    '',
  ],
])('after a sign-in: %s', (_, given, address) => {
  // The last case also has a redirect, which shows that a refused scan leads to the home page and
  // does not fall back to "/z".
  expect(wantedAddress({ ...wishes, ...given })).toBe(address)
})

test('rules come from the loaded ones while a member is signed in, but for the branding', async () => {
  const loaded = { key: 'A', value: '1' }
  // The loaded rules carry the key "A" and the server's reply the key "fresh", so the returned key
  // tells the source.
  store.commit('SET_RULE_CONFIG_ALL', { A: loaded, APP_CONFIG_MSG: loaded })
  replies = { getkey: { key: 'fresh', value: '2' } }
  const read = async (key: string, useStorage?: boolean) =>
    (await store.dispatch('getRuleConfig', { key, useStorage })).key
  expect(await read('A')).toBe('fresh')
  store.commit('USER_SIGNIN', { expire: 60, tokenType: 'Bearer', accessToken: 'secret' })
  expect(await read('A')).toBe('A')
  // Passing false for `useStorage` forces a request even for a rule that is loaded.
  expect(await read('A', false)).toBe('fresh')
  expect(await read('APP_CONFIG_MSG')).toBe('fresh')
})

test('failures of several rules on a slow line give one toast, ten seconds after the last', async () => {
  vi.useFakeTimers()
  mergeLocaleMessage('zh_cn', { 'lkh.1074743': '网络不稳定' })
  // Takes the place of the interceptor from `beforeEach`, so requests fail with status 0, as on a
  // timeout.
  http.interceptors.splice(0, 1, async () => Promise.reject(toResponse(0, 'timeout', '')))
  const fail = () => store.dispatch('getWebConfByKeyAction', 'A&organizationId=1').catch(() => undefined)
  const toasts = () => document.querySelectorAll('.van-toast').length
  await fail()
  await vi.advanceTimersByTimeAsync(6000)
  await fail()
  // The second failure comes at 6 seconds. At 15.9 seconds there is still no toast, so it has
  // restarted the wait; the single toast appears by 16.1 seconds.
  await vi.advanceTimersByTimeAsync(9900)
  expect(toasts()).toBe(0)
  await vi.advanceTimersByTimeAsync(200)
  expect(toasts()).toBe(1)
  vi.useRealTimers()
})
