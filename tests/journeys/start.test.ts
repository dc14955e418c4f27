/*
 * Follows the client from its start to a usable page, and through what can get in the way: no
 * sign-in, code that does not arrive, a lost network, and maintenance. Missing code is made by
 * routing script files, maintenance by `platform.data.rules.SERVICING`, where 1 begins it and 0
 * ends it. Recovery tests share an order: cause the trouble, wait for its notice, lift the cause,
 * then tap. Lifting it later would make the tap meet the same trouble again.
 */
import type { Locator } from '@playwright/test'
import { systemAPI } from '../../src/api/system'
import { startPages } from '../../src/app/startPages'
import { expect, expectToast, test } from './fixture'
import { underPolicy } from './support/policy'
import { expectToastGone } from './support/toasts'

const scripts = /\/assets\/.*\.js$/

test('a visitor is sent to the sign-in and a member is not', async ({ page, open, signIn }) => {
  await open('/knowledge')
  await expect(page).toHaveURL(/#\/login\?redirect=\/knowledge/)
  await signIn()
  await open('/knowledge')
  await expect(page).toHaveURL(/#\/knowledge$/)
})

test('a page whose code does not come says so and can be asked for again', async ({
  page,
  context,
  open,
  signIn,
}) => {
  await signIn()
  // Scripts that finished loading for the home are remembered and let through afterwards. Only new
  // ones are aborted, so the client itself still starts while the code of the settings page stays
  // away.
  const known = new Set<string>()
  page.on('requestfinished', request => known.add(request.url()))
  await open('/home')
  await expect(page.getByText('学院资讯')).toBeVisible()
  await page.route(scripts, route => (known.has(route.request().url()) ? route.fallback() : route.abort()))
  await open('/profile/settings')
  const retry = page.getByRole('button', { name: '重新加载' })
  await expect(retry).toBeVisible()
  await page.unroute(scripts)
  await retry.click()
  await expect(page.getByText('退出登录')).toBeVisible()

  // Earlier toasts have to be gone, or an old one could pass for the answer to this tap. The
  // console wait is registered before the click so that the failure is not missed, and the network
  // returns at the end because callers tap the same target again.
  const tapOffline = async (target: Locator) => {
    await expect(target).toBeVisible()
    await expectToastGone(page)
    await context.setOffline(true)
    // What the page itself loads says the same in a toast, and sooner.
    const failure = page.waitForEvent('console', message => message.text().startsWith('page:'))
    await target.click()
    await failure
    await expectToast(page, '网络未连接，请检查网络设置')
    await context.setOffline(false)
  }
  await open('/home')
  await expect(page.getByText('学院资讯')).toBeVisible()
  const own = page.getByText('我的', { exact: true })
  await tapOffline(own)
  await own.click()
  await expect(page.getByText('意见反馈')).toBeVisible()

  const settings = page.getByRole('link', { name: '设置' }).or(page.getByRole('button', { name: '设置' }))
  await tapOffline(settings)
  await settings.click()
  await expect(page.getByText('退出登录')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('意见反馈')).toBeVisible()
})

// Registers one test for each pattern; the pattern in the title keeps the two names distinct.
for (const file of [/\/index-[^/]*\.js$/, /\/zh_cn-[^/]*\.js$/])
  test(`a client that starts without ${file.source} says so, and starts at another try`, async ({
    page,
    open,
  }) => {
    await underPolicy(page)
    await page.route(file, route => route.abort())
    await open('/login')
    const retry = page.getByRole('button', { name: '重新加载' })
    await expect(retry).toBeVisible()
    await page.unroute(file)
    await retry.click()
    await expect(page.getByPlaceholder('请输入账号')).toBeVisible()
  })

test('the sign-in form stands alone; other pages open from it by name and by address', async ({
  page,
  open,
}) => {
  const form = page.getByPlaceholder('请输入账号')
  // `void` keeps `evaluate` from waiting for the navigation, which the checks after `go` await by
  // what is shown.
  const leave: (() => Promise<unknown>)[] = [
    () => page.evaluate(() => void window.lkhVue.$router.push({ name: 'home-index' })),
    () => page.evaluate(() => void (location.hash = '#/home?name=a')),
  ]
  const knowsHome = () => page.evaluate(() => window.lkhVue.$router.hasRoute('home-index'))
  for (const [index, go] of leave.entries()) {
    await open('/login')
    await expect(form).toBeVisible()
    // The home's route must not be registered yet, or opening it by name would prove nothing. It
    // is checked in both rounds, since the first one has already visited the home.
    expect(await knowsHome()).toBe(false)
    await go()
    await expect(page.getByText('学院资讯')).toBeVisible()
    // Only the second way, at index 1, carries a query, and it has to survive the move.
    if (index) await expect(page).toHaveURL(/#\/home\?name=a/)
    await page.goBack()
    await expect(form).toBeVisible()
  }
})

test('what a start waits for is asked once, and the form counts as shown', async ({ page, open }) => {
  const asked: string[] = []
  // Cuts the `_` parameter and whatever follows it, so `/a?x=1&_=17` becomes `/a?x=1` and the
  // comparison by ending can match.
  page.on('request', request => asked.push(request.url().replace(/[?&]_=.*/, '')))
  await open('/login')
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible()
  const company = await page.evaluate(() => window.companyId)
  const reads = startPages.find(({ name }) => name === 'login')!.reads!
  // Exactly one request is required: none would mean that the list of reads is out of step with
  // the start, two that something was asked again.
  for (const read of reads)
    expect(asked.filter(address => address.endsWith(read.replace(':company', company)))).toHaveLength(1)
  const paints = () => page.evaluate(() => performance.getEntriesByName('first-contentful-paint').length)
  await expect.poll(paints).toBe(1)
})

test('a page that is long in coming is waited for, not tapped for again', async ({ page, open, signIn }) => {
  await signIn()
  await open('/home')
  await expect(page.getByText('学院资讯')).toBeVisible()
  // The executor runs at once, so `comes` is the real resolver before the route can be hit.
  // Scripts wait on this one promise; after it resolves, later ones pass without delay.
  let comes = () => {}
  const late = new Promise<void>(resolve => (comes = resolve))
  await page.route(scripts, async route => {
    await late
    await route.continue()
  })
  await page.getByText('我的', { exact: true }).click()
  await expect(page.getByText('加载中')).toBeVisible()
  comes()
  await expect(page.getByText('意见反馈')).toBeVisible()
  await expect(page.getByText('加载中')).toHaveCount(0)
})

test('while the platform is looked after the client says so, and then goes on where it was', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  await signIn()
  platform.data.rules.SERVICING = 1
  await open('/study/course/detail/course-03')
  const notice = page.getByRole('button', { name: '系统维护中' })
  // Requests of the start say it too.
  const refusal = page.waitForResponse(response => response.url().includes(systemAPI.languageList))
  // The first tap is made while maintenance still lasts, so it has to be refused and leave the
  // notice in place for the second.
  await notice.click()
  expect((await refusal).status()).toBe(503)
  await expectToast(page, '系统维护中')
  platform.data.rules.SERVICING = 0
  await notice.click()
  await expect(page).toHaveURL(/course-03$/)
  await expect(page.getByText('目录', { exact: true })).toBeVisible()
})

test('maintenance asks nobody whether they want to leave, and costs no word', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/activity/research/survey-01/0')
  const daily = page.getByRole('radio', { name: '每天' })
  await daily.click()
  platform.data.rules.SERVICING = 1
  // Sends a request from the open page, so that maintenance is met without leaving the half-filled
  // form. The rejection is expected and swallowed, and nothing waits for it.
  await page.evaluate(() => void window.lkhVue.$store.dispatch('getRASSettingAction').catch(() => undefined))
  const notice = page.getByRole('button', { name: '系统维护中' })
  await expect(notice).toBeVisible()
  platform.data.rules.SERVICING = 0
  await notice.click()
  await expect(daily).toBeChecked()
})

test('who has to sign in after maintenance comes back to their page', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/knowledge/detail/document-01')
  await expect(page.getByRole('button', { name: '返回' })).toBeVisible()
  platform.data.rules.SERVICING = 1
  await page.evaluate(() => void window.lkhVue.$store.dispatch('getRASSettingAction').catch(() => undefined))
  const notice = page.getByRole('button', { name: '系统维护中' })
  await expect(notice).toBeVisible()
  // Eight days (691,200,000 ms) are added before maintenance ends, so the first request that gets
  // through already meets a sign-in that has run out. In the reverse order the page could come
  // back while it still held.
  platform.data.clockAhead += 8 * 24 * 3600_000
  platform.data.rules.SERVICING = 0
  await notice.click()
  await expect(page).toHaveURL(/#\/login\?redirect=\/knowledge\/detail\/document-01$/)
})
