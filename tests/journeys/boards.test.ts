/*
 * Drives the dashboards in a browser to show that one board's figures do not end up on another,
 * that feedback outlives a refusal, a reload and a lost request, and that a member without boards
 * gets an empty notice. The line helper holds back or loses a request, and platform.data shows
 * what was stored in the end.
 */
import { dashboardAPI } from '../../src/api/dashboard'
import { expect, expectToast, test } from './fixture'

test('a board shows its own figures alone, also while an earlier one is still loading, and after a reload', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn('chensiyuan')
  await open('/dashList')
  // The hold has to be in place before the click that sends the request. The function it gives
  // back lets the answer through later.
  const late = await line.hold(`${dashboardAPI.exam}/board-1`)
  const isLoading = page.locator('[aria-busy=true]')
  await page.getByRole('button', { name: '全员学习总览' }).click()
  await expect(page.getByText('累计学习人次')).toBeVisible()
  await expect(isLoading).toHaveCount(1)
  await page.goBack()

  await page.getByRole('button', { name: '培训运营月报' }).click()
  const widget = (name: string) => page.locator('article', { hasText: name }).first()
  await expect(widget('培训班')).toContainText(/\d,\d{3}\s*结业人次/)
  await expect(isLoading).toHaveCount(0)
  // Start waiting before the release, or the answer could pass unseen. The count of zero below
  // means something once the late answer has arrived.
  const answer = page.waitForResponse(response => response.url().includes('/board-1'))
  late()
  await answer
  await expect(page.getByText('累计学习人次')).toHaveCount(0)

  await page.reload()
  await expect(widget('培训班')).toContainText(/\d,\d{3}\s*结业人次/)
  await expect(widget('直播场次与时长').locator('canvas')).toBeVisible()
})

test('feedback that cannot be sent says why, and keeps its text', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn('chensiyuan')
  await open('/dashIndex/board-3')
  await page.getByRole('button', { name: '看板反馈' }).click()
  const sheet = page.getByRole('dialog', { name: '看板反馈' })
  const text = sheet.getByRole('textbox')
  const send = sheet.getByRole('button', { name: '提交' })

  await text.fill('数字对不上😀')
  await send.click()
  await expectToast(page, /表情/)
  // This text is not sent before the reload, so finding it again shows that a draft is kept.
  await text.fill('数字对不上')
  await page.reload()
  await page.getByRole('button', { name: '看板反馈' }).click()
  await expect(text).toHaveValue('数字对不上')
  await sheet.getByRole('radio', { name: '加载太慢' }).click()
  await line.loseRequest(dashboardAPI.dashReport)
  await send.click()
  await expectToast(page, /网络/)
  await expect(text).toHaveValue('数字对不上')
  await send.click()
  await expectToast(page, /感谢反馈/)
  await expect(sheet).toBeHidden()
  // Of three presses one was refused for the emoji and one was lost, so a single record may exist.
  expect(platform.data.dashboards.feedback.all()).toEqual([
    expect.objectContaining({
      dashboardId: 'board-3',
      type: 3,
      content: '数字对不上',
      memberId: 'member-02',
    }),
  ])
})

test('a member without boards is told so', async ({ page, open, signIn }) => {
  await signIn()
  await open('/dashList')
  await expect(page.getByText('暂无数据')).toBeVisible()
})
