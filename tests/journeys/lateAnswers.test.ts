import type { BrowserContext, Page, Request } from '@playwright/test'
import { courseAPI } from '../../src/api/courseStudy'
import { homeAPI } from '../../src/api/home'
import { liveAPI } from '../../src/api/live'
import { trainingAPI } from '../../src/api/training'
import { expect, signInByHand, test } from './fixture'
import { row } from './support/sections'

/** From now on the platform hears everything at once, and the phone hears its answers when the returned function is called. */
async function holdAnswers(context: BrowserContext) {
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  const isService = ({ pathname }: URL) => /^\/+(gw)?api\/|^\/+oauth\/api/.test(pathname)
  await context.route(isService, async route => {
    const response = await route.fetch().catch(() => undefined)
    await isReleased
    await (response ? route.fulfill({ response }) : route.abort()).catch(() => undefined)
  })
  return async () => {
    release()
    await context.unroute(isService)
  }
}

/**
 * Waits from now on until all that was asked for has been answered, and has led to whatever it leads to. The browser tells
 * that only once for each document.
 */
function settling(page: Page) {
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
    await expect.poll(() => !underWay.size && Date.now() - lastEnd > 500).toBe(true)
    await page.waitForFunction(() => window.lkhVue.$store.state.masks <= 0)
  }
}

const left: [what: string, list: string, item: string | RegExp, asks: string][] = [
  ['a course', '/home/course', '廉洁从业十二问', courseAPI.courseDetailUrl],
  ['a live', '/activity/gensee', '我们怎样做需求取舍', liveAPI.genseeCreateDetail],
  ['a class', '/home', '新员工训练营', trainingAPI.classCheck],
]
for (const [what, list, item, asks] of left)
  test(`${what} that was tapped and given up does not open`, async ({ page, context, open, signIn }) => {
    const settled = settling(page)
    await signIn()
    await open('/profile/settings')
    await expect(page.getByText('退出登录')).toBeVisible()
    await page.evaluate(path => void (location.hash = path), list)
    const entry = page.getByText(item).first()
    await expect(entry).toBeVisible()
    await settled()
    const release = await holdAnswers(context)
    const asked = page.waitForRequest(request => request.url().includes(asks.split(':')[0]!))
    await entry.click()
    await asked
    await page.goBack()
    await expect(page).toHaveURL(/profile\/settings$/)
    await release()
    await settled()
    await expect(page).toHaveURL(/profile\/settings$/)
    await expect(page.getByText('退出登录')).toBeVisible()
  })

test('courseware of a course that the member has left does not open', async ({
  page,
  context,
  open,
  signIn,
}) => {
  const settled = settling(page)
  await signIn()
  await open('/profile/settings')
  await expect(page.getByText('退出登录')).toBeVisible()
  await page.evaluate(() => void (location.hash = '/study/course/detail/course-01'))
  await row(page, '第二章').click()
  await settled()
  const release = await holdAnswers(context)
  const asked = page.waitForRequest(request => request.url().includes(courseAPI.getCourseWare.split(':')[0]!))
  await row(page, '互动课件').click()
  await asked
  await page.goBack()
  await expect(page).toHaveURL(/profile\/settings$/)
  await release()
  await settled()
  await expect(page).toHaveURL(/profile\/settings$/)
})

test('a class whose code came after the member had left does not open', async ({
  page,
  context,
  open,
  signIn,
}) => {
  const settled = settling(page)
  await signIn()
  await open('/profile/settings')
  await expect(page.getByText('退出登录')).toBeVisible()
  await page.evaluate(() => void (location.hash = '/home'))
  const entry = page.getByText('新员工训练营').first()
  await expect(entry).toBeVisible()
  await settled()
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  await context.route('**/*.js', route => isReleased.then(() => route.continue()))
  const wanted = page.waitForRequest('**/*.js')
  await entry.click()
  await wanted
  await page.goBack()
  await expect(page).toHaveURL(/profile\/settings$/)
  release()
  await settled()
  await expect(page).toHaveURL(/profile\/settings$/)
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
  await page.goBack()
  await expect(page).toHaveURL(/settings$/)
  await release()
  await settled()
  await expect(page).toHaveURL(/settings$/)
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
    void $store.dispatch('system/getIdentity', global.currentUser!.id)
  })
  await page.evaluate(() => void (location.hash = '/paasrend/books'))
  await page.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
  await expect(page).toHaveURL(/#\/login$/)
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
