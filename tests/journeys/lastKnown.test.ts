import type { BrowserContext } from '@playwright/test'
import { systemAPI } from '../../src/api/system'
import { expect, test } from './fixture'

// Where a member is led and what they may see waits for its answer, or goes by the last one, and is put right by a late one.

/** Each request for a rule of the company waits until the returned function is called. */
async function holdRule(context: BrowserContext, key: string) {
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  await context.route(
    ({ pathname, searchParams }) =>
      pathname.includes(systemAPI.ruleConfig.split('?')[0]!) && searchParams.get('key') === key,
    async route => {
      await isReleased
      await route.continue()
    },
  )
  return release
}

test('a company has its own class pages, and a closed community, however late it says so', async ({
  page,
  context,
  open,
  signIn,
  platform,
  line,
}) => {
  const { rules } = platform.data
  await signIn()
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  const go = (path: string) => page.evaluate(to => void window.lkhVue.$router.push(to), path)
  const ranking = '/class/rankinglist/class-01/2'
  const own = page.getByText('班级：class-01')

  rules.paasTrainSwitch = true
  let release = await line.hold(systemAPI.company)
  await go(ranking)
  await expect(page).toHaveURL(/class\/rankinglist/)
  release()
  await expect(own).toBeVisible()
  await page.goBack()
  await expect(page.getByText('猜你喜欢')).toBeVisible()

  rules.paasTrainSwitch = false
  release = await line.hold(systemAPI.company)
  await go(ranking)
  await expect(own).toBeVisible()
  release()
  await expect(own).toBeHidden()
  await expect(page).toHaveURL(/class\/rankinglist/)

  // It comes while the page itself is still on its way.
  rules.paasTrainSwitch = true
  release = await line.hold(systemAPI.company)
  const letCode = await line.hold('app/wechat/assets/ClassNoticeList')
  const isGoing = page.locator('.opening')
  await go('/class/notices/class-01')
  await expect(isGoing).toBeVisible()
  await expect(isGoing).toBeHidden()
  const answered = page.waitForResponse(`**/${systemAPI.company}*`)
  release()
  await answered
  letCode()
  await expect(own).toBeVisible()

  // The first visit of all, where nothing is known of it yet.
  release = await holdRule(context, 'KNOWLEDGE_OPERATION_CONFIG')
  await go('/knowledge-operation')
  await expect(page.locator('article').first()).toBeVisible()
  release()
  release = await holdRule(context, 'KNOWLEDGE_OPERATION_CONFIG')
  await open('/knowledge-operation')
  await expect(page.locator('article').first()).toBeVisible()
  // Only now: the request of the first visit may still be on its way.
  rules.KNOWLEDGE_OPERATION_CONFIG = { knowledgeOpenStatus: 0 }
  release()
  await expect(page.getByText('知识社区暂未开放')).toBeVisible()
})

test('the home of the own organisation stays while its rule is slow', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  platform.data.rules.DEFAULT_HOME_PAGE_CONFIGURATION = 1
  await signIn()
  await open('/home')
  await page.getByRole('button', { name: '智能制造中心', exact: true }).click()
  const own = page.getByText('老师傅开讲')
  await expect(own).toBeVisible()
  await open('/home')
  await expect(own).toBeVisible()
  const release = await holdRule(context, 'DEFAULT_HOME_PAGE_CONFIGURATION')
  await open('/home')
  await expect(own).toBeVisible()
  const answered = page.waitForResponse(/DEFAULT_HOME_PAGE_CONFIGURATION/)
  release()
  await answered
  await expect(own).toBeVisible()
})

test('a document has the company’s mark as soon as its rule is known', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  platform.data.rules.PREVENT_SCREENSHOT_CONFIG = {
    influence: '["knowledge"]',
    fileBookImag: { open: true, type: '2', preType: '1', text: '内部资料', opacityText: 50 },
  }
  const release = await holdRule(context, 'PREVENT_SCREENSHOT_CONFIG')
  await signIn()
  await open('/knowledge/detail/document-27')
  await expect(page.locator('.page[data-loaded=true]').first()).toBeVisible()
  const mark = page.locator('.watemark-wp')
  await expect(mark).toHaveCount(0)
  release()
  await expect(mark.first()).toContainText('林晓舟-内部资料')
})
