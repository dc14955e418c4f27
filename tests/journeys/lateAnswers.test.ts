import type { BrowserContext, Page } from '@playwright/test'
import { homeAPI } from '../../src/api/home'
import { expect, signInByHand, test } from './fixture'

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

/** All that was asked for has been answered, and has led to whatever it leads to. */
async function settled(page: Page) {
  await page.waitForLoadState('networkidle')
  await page.waitForFunction(() => window.lkhVue.$store.state.masks <= 0)
}

const left: [what: string, list: string, item: string | RegExp][] = [
  ['a course', '/home/course', '廉洁从业十二问'],
  ['a live', '/activity/gensee', '我们怎样做需求取舍'],
  ['a class', '/home', '新员工训练营'],
]
for (const [what, list, item] of left)
  test(`${what} that was tapped and given up does not open`, async ({ page, context, open, signIn }) => {
    await signIn()
    await open('/profile/settings')
    await expect(page.getByText('退出登录')).toBeVisible()
    await page.evaluate(path => void (location.hash = path), list)
    const entry = page.getByText(item).first()
    await expect(entry).toBeVisible()
    await settled(page)
    const release = await holdAnswers(context)
    const asked = page.waitForRequest(/\/api\//)
    await entry.click()
    await asked
    await page.goBack()
    await expect(page).toHaveURL(/profile\/settings$/)
    await release()
    await settled(page)
    await expect(page).toHaveURL(/profile\/settings$/)
    await expect(page.getByText('退出登录')).toBeVisible()
  })

test('a form that was saved and left at once leads nobody back a second time', async ({
  page,
  context,
  open,
  signIn,
}) => {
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
  await settled(page)
  await expect(page).toHaveURL(/settings$/)
})

test('answers that come after a sign-out reach nothing of the next member', async ({
  page,
  context,
  open,
  signIn,
}) => {
  await signIn('chensiyuan')
  await open('/home')
  await expect(page.getByText('学院资讯')).toBeVisible()
  await settled(page)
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
  await settled(page)
  await expect(page.locator('body')).not.toContainText('陈思远')
  await expect(page.getByText('我的下属')).toHaveCount(0)
  const { identity } = await page.evaluate(() => window.lkhVue.$store.state.system)
  expect(identity.supervisor).toBeFalsy()
})
