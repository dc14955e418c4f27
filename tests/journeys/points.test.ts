/*
 * Checks the member's points page while answers get lost, late or out of order. Each test arms a
 * fault on `line` for one address just before the step that meets it, then looks at the page, and
 * in the exchange also at the member's live row. Records are inserted before the page opens, since
 * it has to find them there.
 */
import { pointsAPI } from '../../src/api/points'
import { expect, expectToast, test } from './fixture'

test('points become credits once, though the answer was lost, and stand among the records', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  const linxiao = platform.data.members.require('member-01')
  await signIn()
  await open('/center/learner/points?type=3')
  const exchange = page.getByRole('button', { name: '兑换', exact: true })
  await page.getByRole('button', { name: '增加' }).click()
  // The platform carries out this exchange and the client hears nothing of it. The second tap must
  // be taken for the same exchange: carried out twice, it would leave fewer than 1100 points.
  await line.loseAnswer(pointsAPI.exchange)
  await exchange.click()
  await expectToast(page, /网络/)
  await exchange.click()
  await expectToast(page, '兑换成功')
  expect(linxiao.points).toBe(1100)
  // Both numbers of the page are the new ones, and so is what is left of the month.
  await expect(page.locator('header b').first()).toHaveText('1100')
  await expect(page.getByText('可兑换学分3')).toBeVisible()
  await page.getByRole('tab', { name: '明细' }).click()
  await expect(page.getByRole('article').first()).toContainText('2 学分')

  await open('/center/learner/course/credit')
  await expect(page.getByRole('article').first()).toContainText('+2学分')
})

/** A line in the member's book. Those that it begins with belong to another year once that has changed. */
const recordOf = (businessName: string, createTime: number) => ({
  memberId: 'member-01',
  ruleName: '完成课程',
  typeStr: '学习',
  businessName,
  score: 20,
  availableScore: 1200,
  createTime,
})

test('one tap brings back all that a cut line has lost', async ({ page, open, signIn, line, platform }) => {
  platform.data.pointsBook.records.insert(recordOf('今天学完的课', Date.now()))
  await signIn()
  await line.loseRequest(pointsAPI.summary)
  await line.loseRequest(pointsAPI.history)
  await open('/center/learner/points')
  // Both the summary and the list have failed, and this single tap has to ask for both again.
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('今天学完的课')).toBeVisible()
  await expect(page.locator('header b').first()).toHaveText(/\d/)
})

test('the records are those of the year that was chosen last', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  const { records } = platform.data.pointsBook
  // Month 6 is July, far enough from New Year that no time zone can move the record into another
  // year.
  records.insert(recordOf('去年学完的课', new Date(new Date().getFullYear() - 1, 6).getTime()))
  records.insert(recordOf('今天学完的课', Date.now()))
  const ofThisYear = page.getByText('今天学完的课')
  await signIn()
  await open('/center/learner/points')
  await expect(ofThisYear).toBeVisible()
  // Holds back the answer for last year, the first one asked for, so that it arrives after this
  // year has been chosen again.
  const release = await line.holdAnswer(pointsAPI.history)
  await page.getByRole('button', { name: '去年' }).click()
  await page.getByRole('button', { name: '今年' }).click()
  await expect(ofThisYear).toBeVisible()
  // Waiting starts before the release, or the answer could pass unnoticed.
  const late = page.waitForResponse(response => response.url().includes(pointsAPI.history))
  release()
  await late
  await expect(ofThisYear).toBeVisible()
  await expect(page.getByText('去年学完的课')).toBeHidden()
})
