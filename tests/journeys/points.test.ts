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
  await line.loseAnswer(pointsAPI.exchange)
  await exchange.click()
  await expectToast(page, /兑换失败/)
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

test('one tap brings back all that a cut line has lost', async ({ page, open, signIn, line }) => {
  await signIn()
  await line.loseRequest(pointsAPI.summary)
  await line.loseRequest(pointsAPI.history)
  await open('/center/learner/points')
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('灭火器、消火栓和逃生门')).toBeVisible()
  await expect(page.locator('header b').first()).toHaveText(/\d/)
})

test('the records are those of the year that was chosen last', async ({ page, open, signIn, line }) => {
  await signIn()
  await open('/center/learner/points')
  await expect(page.getByText('灭火器、消火栓和逃生门')).toBeVisible()
  const release = await line.holdAnswer(pointsAPI.history)
  await page.getByRole('button', { name: '去年' }).click()
  await page.getByRole('button', { name: '今年' }).click()
  await expect(page.getByText('灭火器、消火栓和逃生门')).toBeVisible()
  const late = page.waitForResponse(response => response.url().includes(pointsAPI.history))
  release()
  await late
  await expect(page.getByText('灭火器、消火栓和逃生门')).toBeVisible()
  await expect(page.getByText('搬运不伤腰')).toBeHidden()
})
