/*
 * Walks a member through the message centre, a notice's page and the to-do list, and compares what
 * separate places show of one state: rows, badges and the count on the 消息 link. Requests are
 * counted by method or address, which tells one call from two where the screen would look the
 * same. Expected figures rest on the records the platform starts with, and later steps of a test
 * build on earlier ones, so their order matters.
 */
import type { Page } from '@playwright/test'
import { messageAPI } from '../../src/api/message'
import { expect, expectToast, test } from './fixture'

const row = (page: Page, text: string) => page.getByRole('button', { name: text })
/**
 * The whole text of the link has to be the bare count, because the first test turns it into a
 * number and later compares it as text with that number less 2.
 */
const waiting = (page: Page) => page.getByRole('link', { name: '消息' }).innerText()
const badge = (page: Page, name: string) =>
  page.locator('.list-row', { hasText: name }).locator('.badge').innerText()

test('a member reads one notice and deletes another: list, index and header agree, also after a reload', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  // The count arrives after the page does. Read too early, an empty text would become 0 and the
  // test would wait for -2 at the end.
  await expect.poll(() => waiting(page)).toMatch(/\d/)
  const before = Number(await waiting(page))
  await page.getByRole('link', { name: '消息' }).click()
  await expect.poll(() => badge(page, '通知')).toBe('4')

  await row(page, '通知').click()
  await row(page, '智能制造中心开放日安排').click()
  await expect(page.getByRole('heading', { name: '智能制造中心开放日安排' })).toBeVisible()
  await page.goBack()
  await expect(row(page, '智能制造中心开放日安排')).toBeVisible()
  await expect(row(page, '智能制造中心开放日安排').locator('.unread')).toHaveCount(0)

  await page.getByRole('button', { name: '编辑' }).click()
  await page.getByRole('checkbox').first().click()
  const asked: string[] = []
  // The listener starts after the notice was read, so what is collected here stems from the
  // deletion and not from opening the notice.
  page.on('request', request => request.method() === 'PUT' && asked.push(request.url()))
  const remove = page.getByRole('button', { name: '删除(1)' })
  // Two quick taps ask once.
  await remove.evaluate((button: HTMLElement) => (button.click(), button.click()))
  await page.getByRole('button', { name: '确定' }).click()
  await expect(row(page, '安全生产月知识考试')).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(asked).toHaveLength(1)

  await page.goBack()
  // Of the 4 unread notices one was read and one was deleted, which leaves 2. The header falls by
  // the same 2, from whatever total it had.
  await expect.poll(() => badge(page, '通知')).toBe('2')
  await page.goBack()
  await expect.poll(() => waiting(page)).toBe(String(before - 2))
  await page.reload()
  await expect.poll(() => waiting(page)).toBe(String(before - 2))
  await open('/notice')
  await expect(row(page, '为你安排了课程')).toBeVisible()
  await expect(row(page, '安全生产月知识考试')).toHaveCount(0)
})

test('without a choice nothing is marked; a choice of all reads all that are loaded', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/my')
  await page.getByRole('button', { name: '编辑' }).click()
  // The way back ends the choosing first.
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('button', { name: '编辑' }).click()
  let asked = 0
  page.on('request', request => void (asked += Number(request.method() === 'PUT')))
  // With nothing chosen this tap must send nothing. After 全选 the button carries the number 6, and
  // one PUT covers all six.
  await page.getByRole('button', { name: '标为已读' }).click()
  await page.getByRole('button', { name: '全选' }).click()
  expect(asked).toBe(0)
  await page.getByRole('button', { name: '标为已读(6)' }).click()
  await expect(page.getByRole('button', { name: '编辑' })).toBeVisible()
  expect(asked).toBe(1)
  // The wait is set up before the page opens, or the answer could pass before anyone listens.
  const counted = page.waitForResponse(`**/${messageAPI.atCount}*`)
  await open('/message')
  expect(await (await counted).json()).toEqual({ num: 0 })
  await expect(page.locator('.list-row', { hasText: '@我的' }).locator('.badge')).toHaveCount(0)
})

test('a notice shows its wide table and pictures, leads to its item, and runs no script', async ({
  page,
  open,
  signIn,
  context,
  platform,
}) => {
  const [notice] = platform.data.messages.notices.where({ subject: '智能制造中心开放日安排' })
  // Added to the stored notice before the page loads it. If the link ran, the title would become
  // "script", which the later comparison of titles would show.
  notice!.content += `<a href="javascript:document.title='script'">这里</a>`
  await signIn()
  await open('/message/details/2')
  const picture = page.locator('.article img')
  // naturalWidth stays 0 until the picture has loaded, so this tells a shown picture from an empty
  // frame.
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)
  const overflow = () => page.locator('.body').evaluate(body => body.scrollWidth - body.clientWidth)
  expect(await overflow()).toBe(0)
  await picture.click()
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  const title = await page.title()
  const opened = context.waitForEvent('page')
  await page.getByRole('link', { name: '开放日指南' }).click()
  await expect((await opened).getByRole('heading', { name: '开放日指南' })).toBeVisible()
  await page.getByText('这里', { exact: true }).click()
  expect(await page.title()).toBe(title)
  await expect(page).toHaveURL(/message\/details\/2$/)

  await open('/message/details/3')
  await page.getByRole('button', { name: '立即前往' }).click()
  await expect(page).toHaveURL(/course\/detail\/course-01/)

  // A colleague's notice is not there for anybody else.
  await open('/message/details/1000')
  await expectToast(page, '获取新闻详情失败')
})

test('tabs of the to-do list keep their own rows on a slow line, and ask once', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn('chensiyuan')
  // The homework answer is held back while the member moves on to other tabs. Released later, its
  // rows must not land in the tab that is open then.
  const release = await line.hold(messageAPI.homeMessageAuditWorks_URL)
  let surveys = 0
  page.on('request', request => void (surveys += Number(request.url().includes('satisfied-research'))))
  await open('/agency')
  await expect(row(page, '食堂满意度小调查').first()).toBeVisible()
  await page.getByRole('tab', { name: '作业' }).click()
  await page.getByRole('tab', { name: '岗位认证' }).click()
  await expect(row(page, '设备工程师')).toBeVisible()
  const late = page.waitForResponse(`**/${messageAPI.homeMessageAuditWorks_URL}*`)
  release()
  await late
  await page.getByRole('tab', { name: '调研' }).click()
  await expect(row(page, '食堂满意度小调查').first()).toBeVisible()
  await expect(row(page, '课程作业')).toHaveCount(0)
  await page.getByRole('tab', { name: '作业' }).click()
  await expect(row(page, '拍下你身边的一处隐患').first()).toBeVisible()
  expect(surveys).toBe(1)

  // Another page settles a row: it is found by its item, wherever it stands by now.
  await page.getByRole('tab', { name: '调研' }).click()
  await page.evaluate(() =>
    window.lkhVue.$store.commit('MESSAGE_UPDATE_AGENCY_ROW', {
      tab: 0,
      index: 2,
      id: 'survey-02-class-02',
      changes: { finishStatus: 1 },
    }),
  )
  await expect(row(page, '班组长管理能力提升班')).toContainText('已填写')
  await expect(page.getByText('未填写')).toHaveCount(2)

  await row(page, '储备干部班').click()
  await expectToast(page, '班级已结束，无法填写')
})

test('a survey answered from the to-do list is settled there on return', async ({ page, open, signIn }) => {
  await signIn()
  await open('/agency')
  const row = page.getByRole('button', { name: /年度培训需求调研/ })
  await expect(row).toContainText('未填写')
  await row.click()
  await page.getByText('左右滑动，切换题目').click()
  // Choosing the answer is enough to hand the survey in; no button is pressed before 提交成功 appears.
  await page.getByRole('radio', { name: '不打算参加' }).click()
  await page.getByText('提交成功').waitFor()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(row).toContainText('已填写')
})
