/*
 * Checks that answers which arrive after a member has moved on change nothing, and that a late
 * photo still arrives. A typical test lets the page settle, holds the answers, taps, waits until
 * the request is out and leaves; then it releases the answers, settles again and looks whether the
 * page stayed as it was. Settling before the hold keeps older requests out of it, and settling
 * after the release gives a wrong move the time to show.
 */
import type { BrowserContext, Page, Request } from '@playwright/test'
import { courseAPI } from '../../src/api/courseStudy'
import { homeAPI } from '../../src/api/home'
import { liveAPI } from '../../src/api/live'
import { trainingAPI } from '../../src/api/training'
import { expect, signInByHand, test } from './fixture'

/**
 * Matches paths that begin with api/, gwapi/ or oauth/api/ after one or more slashes, so both
 * /api/v1 and //gwapi/v1 count.
 */
const isService = ({ pathname }: URL) => /^\/+(gw)?api\/|^\/+oauth\/api/.test(pathname)
const isCode = ({ pathname }: URL) => pathname.endsWith('.js')

/** From now on the platform hears everything at once, and the phone hears its answers when the returned function is called. */
async function holdAnswers(context: BrowserContext, isHeld = isService) {
  // The promise below puts its resolver here at once, before any request can be held.
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  await context.route(isHeld, async route => {
    // Fetched before the wait, so the platform has already acted when the member leaves. A failed
    // fetch becomes undefined and is passed on as an abort after the release.
    const response = await route.fetch().catch(() => undefined)
    await isReleased
    // The page may have dropped the request in the meantime; the error of answering it then must
    // not fail the test.
    await (response ? route.fulfill({ response }) : route.abort()).catch(() => undefined)
  })
  return async () => {
    // Held requests are let go first; taking the route away then lets later ones pass without it.
    release()
    await context.unroute(isHeld)
  }
}

/**
 * Waits from now on until all that was asked for has been answered, and has led to whatever it leads to. The browser tells
 * that only once for each document.
 */
function settling(page: Page) {
  // The listeners hear only what starts after this call, which is why the tests make it before
  // signing in. Media is left out, as a stream may stay open for long.
  const underWay = new Set<Request>()
  let lastEnd = 0
  const end = (request: Request) => {
    underWay.delete(request)
    lastEnd = Date.now()
  }
  page.on('request', request => request.resourceType() !== 'media' && underWay.add(request))
  page.on('requestfinished', end)
  page.on('requestfailed', end)
  return async () => {
    // An answer may lead to a further request, so an empty set is not enough: if the last one
    // ended at 1000 ms, this holds from 1501 ms on, unless another has started.
    await expect.poll(() => !underWay.size && Date.now() - lastEnd > 500).toBe(true)
    await page.waitForFunction(() => window.lkhVue.$store.state.masks <= 0)
  }
}

/** What a member taps, the last of it in vain, and what that waits for. */
const left: [what: string, path: string, taps: string[], asks: string, isHeld?: typeof isService][] = [
  ['a course', '/home/course', ['廉洁从业十二问'], courseAPI.courseDetailUrl],
  ['a live', '/activity/gensee', ['我们怎样做需求取舍'], liveAPI.genseeCreateDetail],
  ['a class', '/home', ['新员工训练营'], trainingAPI.classCheck],
  ['a class whose code is late', '/home', ['新员工训练营'], '.js', isCode],
  ['courseware', '/study/course/detail/course-01', ['第二章', '互动课件'], courseAPI.getCourseWare],
]
for (const [what, path, taps, asks, isHeld] of left)
  test(`${what} that was tapped and given up does not open`, async ({ page, context, open, signIn }) => {
    const settled = settling(page)
    await signIn()
    await open('/profile/settings')
    await expect(page.getByText('退出登录')).toBeVisible()
    // Settings is open before this step, so a single step back from the page with the entry leads
    // there.
    await page.evaluate(to => void (location.hash = to), path)
    const entries = taps.map(text => page.getByText(text).first())
    for (const entry of entries.slice(0, -1)) await entry.click()
    await expect(entries.at(-1)!).toBeVisible()
    await settled()
    const release = await holdAnswers(context, isHeld)
    // Cuts a path at its first parameter, as an address holds a value there: a/:id is looked for
    // as a/. The wait starts before the tap, so that a quick request is not missed.
    const asked = page.waitForRequest(request => request.url().includes(asks.split(':')[0]!))
    await entries.at(-1)!.click()
    await asked
    await page.goBack()
    await expect(page).toHaveURL(/profile\/settings$/)
    await release()
    await settled()
    await expect(page).toHaveURL(/profile\/settings$/)
    await expect(page.getByText('退出登录')).toBeVisible()
  })

test('a form that was saved and left at once leads nobody back a second time', async ({
  page,
  context,
  open,
  signIn,
}) => {
  const settled = settling(page)
  await signIn()
  await open('/home/profile')
  await page
    .getByRole('button', { name: '设置' })
    .or(page.getByRole('link', { name: '设置' }))
    .click()
  await expect(page.getByText('退出登录')).toBeVisible()
  await page.evaluate(() => void (location.hash = '/feedback'))
  await page.getByRole('textbox').first().fill('找课很方便')
  const release = await holdAnswers(context)
  const asked = page.waitForRequest(request => request.url().includes(homeAPI.homeSaveUserBackDatas))
  await page.getByRole('button', { name: '提交' }).click()
  await asked
  // The member goes back once by hand. If the late answer led back too, the second check of the
  // address would no longer find the settings.
  await page.goBack()
  await expect(page).toHaveURL(/settings$/)
  await release()
  await settled()
  await expect(page).toHaveURL(/settings$/)
})

test('a photo that the phone hands over long after the member is back still arrives', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  // Installed before the page opens, so that its timers obey the test and five seconds pass at
  // once.
  await page.clock.install()
  await open('/feedback')
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '添加图片' }).click()
  const photos = await chooser
  // The window gets its focus back while no file has come yet, as when a chooser closes; the photo
  // follows only after the five seconds.
  await page.evaluate(() => void dispatchEvent(new Event('focus')))
  await page.clock.runFor(5000)
  await photos.setFiles('platform/media/covers/news-01.webp')
  await expect(page.locator('li img')).toHaveCount(1)
})

test('answers that come after a sign-out reach nothing of the next member', async ({
  page,
  context,
  open,
  signIn,
}) => {
  const settled = settling(page)
  await signIn('chensiyuan')
  await open('/home')
  await expect(page.getByText('学院资讯')).toBeVisible()
  await settled()
  const release = await holdAnswers(context)
  // The centre of a director and lecturer, a configured page, and who is asking for them.
  await page.getByText('我的', { exact: true }).click()
  await page.evaluate(() => {
    const { $store, global } = window.lkhVue
    // Not awaited, because its answer is held and the step would not end.
    void $store.dispatch('system/getIdentity', global.currentUser!.id)
  })
  await page.evaluate(() => void (location.hash = '/paasrend/books'))
  await page.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
  await expect(page).toHaveURL(/#\/login$/)
  // Released before the next sign-in, which needs answers itself; the late ones of the first
  // member arrive around it.
  await release()
  await signInByHand(page, 'linxiao')
  await page.getByText('我的', { exact: true }).click()
  await expect(page.getByText('林晓舟')).toBeVisible()
  await settled()
  await expect(page.locator('body')).not.toContainText('陈思远')
  await expect(page.getByText('我的下属')).toHaveCount(0)
  const { identity } = await page.evaluate(() => window.lkhVue.$store.state.system)
  expect(identity.supervisor).toBeFalsy()
})
