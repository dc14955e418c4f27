/*
 * Runs the home actions against a client served by a demo platform and checks what ends up in the
 * store. An interceptor looks up each request's path in `replies` and passes the request on when
 * there is no entry, so a test overrides single answers and leaves the rest to the platform.
 * Replies, client and platform are new for each test, while language and interceptor are set once.
 * Failures are ordered from the platform with `failNext`.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { homeAPI } from '@/api/home'
import { shareAPI } from '@/api/share'
import { systemAPI } from '@/api/system'
import { http } from '@/commons/http/client'
import { toResponse } from '@/commons/http/response'
import { useLanguage } from '@/commons/texts/i18n'
import { Refusal } from '../../../platform/core/exchange'
import { serveClient } from '../../../tests/servedClient'

let served: Awaited<ReturnType<typeof serveClient>>
/** Replies of our own, by path; everything else comes from the demo platform. */
let replies: Record<string, unknown>

beforeAll(async () => {
  await useLanguage('zh_cn')
  // Pushed once for all tests, but it reads `replies` anew at each request, so assigning a new
  // object takes effect at once. Because the entry is awaited, a test can store a promise there
  // and hold an answer back until it resolves it.
  http.interceptors.push(async (request, next) =>
    request.url in replies ? toResponse(200, 'OK', await replies[request.url]) : next(request),
  )
})
beforeEach(async () => {
  replies = {}
  served = await serveClient()
})
afterEach(() => served.platform.close())

const home = () => served.store.state.home
function load(homeConfigId: string) {
  served.store.commit('HOME_EMPTY_ALL_DATAS')
  return served.store.dispatch('getHomeTemplate', { homeConfigId, organization: 'org-make' })
}
/**
 * Waits for exactly 0. The count may also be null, and that would not end the wait.
 */
const ended = () => vi.waitUntil(() => home().homeAjaxCount === 0)

test('every block counts once towards the end of loading, a failed one too, and full lists never do', async () => {
  served.platform.data.failNext(homeAPI.homeTeacherBillBoardUrl, new Refusal(3, 'down', 500))
  served.platform.data.failNext(homeAPI.homeLayoutDatas_special, new Refusal(3, 'down', 500))
  await load('home-company')
  // Loading resolves before any block has counted, so the running count still equals the saved
  // total. The two full lists are then asked for while blocks are open; if they counted too, the
  // count would reach 0 too early.
  expect(home().homeAjaxCount).toBe(home().homeAjaxCountSave)
  const more = { size: 3, dataRange: 0 }
  await served.store.dispatch('getHomeRankMore', { regionCode: 'topic', ...more })
  await served.store.dispatch('getHomeRank', { regionCode: 'rank-topic', type: 'more', index: 0 })
  await ended()
  expect(home().homeBigBannerDatas).toHaveLength(8)
  // The failed billboard leaves an empty list and still lets the count reach 0.
  expect(home().homeTeacherBillBoradDatas).toEqual([])
})

test('blocks of a home page that the member has left do not show on the next one', async () => {
  let answer!: (items: object[]) => void
  // The hot topics of the first page stay open until `answer` is called, which happens after the
  // second page has been loaded.
  replies[homeAPI.homeHotTopic_URL] = new Promise(resolve => (answer = resolve))
  await load('home-company')
  await load('home-make')
  const { homeAjaxCount } = home()
  answer([{ id: 'late', name: 'late' }])
  await ended()
  // The count was read just before the late answer. Being above 0, it shows that the answer
  // arrived while the new page was still loading, which is the case where a mix-up could happen.
  expect(homeAjaxCount).toBeGreaterThan(0)
  expect(Object.values(home().homeHotDatas)).toEqual([])
})

test('nor does their list, when it comes late', async () => {
  let answer!: (blocks: object[]) => void
  const asked = vi.fn(() => new Promise(resolve => (answer = resolve)))
  // A getter runs only when the reply is read, not for the `in` check, so a call of `asked` proves
  // that the first page's request has arrived.
  replies = Object.defineProperty({}, homeAPI.homeTemplate, { get: asked })
  const left = load('home-company')
  await vi.waitUntil(() => asked.mock.calls.length)
  // The first request already holds its promise, so emptying the replies affects only the second
  // load, which gets its list from the platform.
  replies = {}
  await load('home-make')
  const shown = home().homeSortDatas
  answer([{ id: 'late', moduleCode: 'news' }])
  await left
  // Compares by identity: even an equal list written again by the late answer would fail.
  expect(home().homeSortDatas).toBe(shown)
  await ended()
})

test('tabs stand in their order and lead where this client has their pages', async () => {
  const outside = 'https://www.example.com/a?b=1'
  const urls = ['/home', '/home/new', '/match/index', '/home/other', outside]
  // `sort` falls from 9 to 5 along the list, so the expected order is the reverse: the outside
  // address with 5 comes first and `/home` with 9 last. The fourth tab's name decides its target,
  // `/home/discovery`.
  const tabs = urls.map((url, index) => ({ id: url, url, name: index === 3 ? '发现' : url, sort: 9 - index }))
  replies[homeAPI.homeBottomSetUrl] = { content: JSON.stringify([{ bottom: tabs }]) }
  served.store.commit('HOME_HOME_NEW_ID', 'company')
  const shown = async (businessBool: boolean) => {
    await served.store.dispatch('setBottomNav', { homeConfigId: 'home-1', businessBool })
    return home().homeBottomNavConfig.map(({ url, businessId, bool }) => [url, businessId, bool])
  }
  const others = [
    [`/home/jumpOut/${encodeURIComponent(outside)}`],
    ['/home/discovery'],
    ['/home/match/index'],
  ].map(row => [...row, undefined, undefined])
  expect(await shown(false)).toEqual([
    ...others,
    ['/home/new', 'company', undefined],
    ['/home', undefined, undefined],
  ])
  // For a business home the id comes from the dispatched `homeConfigId` instead of the committed
  // `company`, and `/home` turns into `/business-home`. The other three tabs stay the same.
  expect(await shown(true)).toEqual([
    ...others,
    ['/home/new', 'home-1', true],
    ['/business-home', undefined, undefined],
  ])
})

test("a home without a skin wears the company's built-in one", async () => {
  replies[homeAPI.cloudInfo] = { liveSupply: 3, skin: 2 }
  await served.store.dispatch('getSkinPeeler', { homeConfigId: 'home-1' })
  // The skin is stored as JSON text. Without an entry, reading `themeColor` from null would throw
  // and fail the test.
  expect(JSON.parse(localStorage.getItem('skinPeeler')!).themeColor).toBe('#CA2532')
  expect(served.store.state.activityHome.liveSwitch).toBe(false)
})

test('the cloud storage of a company goes before the standard one', async () => {
  // The values are encoded twice: each is JSON text inside a JSON object. `unreadable` cannot be
  // parsed, and the expected results below have no value for it.
  const configs = (values: object) =>
    JSON.stringify({
      ...Object.fromEntries(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)])),
      unreadable: '{a',
    })
  replies[systemAPI.cloudFileConfig] = {
    saas: { configs: configs({ a: 'own' }), cloudFileOpen: '1' },
    standard: { configs: configs({ a: 'standard', b: [1] }) },
  }
  const settings = await served.store.dispatch('getSettingApi')
  // `a` is in both storages and the company's `own` wins; `b` is only in the standard one and is
  // taken from there.
  expect(settings.cloudFileConfig!.configs).toEqual({ a: 'own', b: [1] })
  expect(settings.standardFileConfig!.configs).toEqual({ a: 'standard', b: [1] })
  expect(settings.cloudFileOpenFlag).toBe(true)
  expect(settings.organization!.name).toBe('柏岭网络学院')
})

test('share templates are found by their code, the later of two', async () => {
  replies[shareAPI.templates] = ['one', 'two'].map(content => ({ code: 'bar', content }))
  expect(await served.store.dispatch('getShareTemplate')).toEqual({ bar: { code: 'bar', content: 'two' } })
  // The own reply has to go first, otherwise the interceptor would answer and the ordered failure
  // would never be reached.
  delete replies[shareAPI.templates]
  served.platform.data.failNext(shareAPI.templates, new Refusal(3, 'down', 500))
  // The action rejects with the message from the response body, not with the whole response.
  await expect(served.store.dispatch('getShareTemplate')).rejects.toBe('down')
})
