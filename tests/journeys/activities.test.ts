/*
 * Walks through the activity list as a signed-in member. The first test scrolls until a card is
 * drawn, opens it, comes back and demands the card in view, which holds only if the scroll
 * position was restored. The others check the first card's layout on direct entry and the list
 * with its exam requests lost. Signing in comes before opening the page.
 */
import { activityAPI } from '../../src/api/activity'
import { expect, test } from './fixture'

test('every kind of activity opens, and the way back finds the list where it was', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/activity')
  const card = (name: string) => page.locator('[data-group]').filter({ hasText: name })
  /** Rows that are far away are not drawn. A busy machine may draw one too late: after the end it looks from the top again. */
  const find = (name: string) =>
    expect(async () => {
      if (!(await card(name).count()))
        await page.locator('.wrapper').evaluate(list => {
          // The one pixel of slack covers fractional scroll positions. With a height of 600 in
          // 2000, the end counts as reached from 1399, and the next attempt starts at 0.
          const isAtEnd = list.scrollTop + list.clientHeight >= list.scrollHeight - 1
          list.scrollTo(0, isAtEnd ? 0 : list.scrollTop + 400)
        })
      await expect(card(name)).toHaveCount(1, { timeout: 500 })
    }).toPass()
  for (const [name, address] of [
    ['安全生产月知识考试', /activity\/exam/],
    ['食堂满意度小调查', /activity\/research\/detail\/survey-01/],
    ['新员工训练营', /classdetails\/class-01/],
    ['产品夜谈', /activity\/gensee/],
  ] as const) {
    await find(name)
    await card(name).click()
    const begin = page.getByRole('button', { name: /开始考试/ })
    // Only the exam has a start button to press before its address is reached.
    if (name.endsWith('考试')) await begin.click()
    await expect(page).toHaveURL(address)
    await page.goBack()
    const leave = page.getByRole('dialog').getByRole('button', { name: '确定' })
    // Going back may bring a question first or the list at once. Either will do, and first() keeps
    // the locator valid when both are there.
    await expect(leave.or(card(name)).first()).toBeVisible()
    if (await leave.isVisible()) await leave.click()
    await expect(card(name)).toBeInViewport()
  }

  await find('线上展厅')
  await card('线上展厅').click()
  await expect(page.frameLocator('iframe').locator('body')).toContainText('上料')
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(card('线上展厅')).toBeInViewport()
})

test('the styles of a page opened by its address win over those of the blocks that it uses', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/activity')
  const card = page.locator('[data-group]').first()
  await expect(card).toBeInViewport({ ratio: 1 })
})

test('while one service is down the others’ activities show, and a tap brings the rest', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  // Both losses are set up before the page opens, so that its first requests for exams already
  // meet them.
  await line.loseRequest(activityAPI.centre.exams)
  await line.loseRequest(activityAPI.centre.exams)
  await open('/activity')
  await expect(page.getByText('食堂满意度小调查')).toBeVisible()
  const missing = page.getByRole('button', { name: '考试没有加载出来' })
  // One turn of the wheel may end short of the button, so turning and looking are repeated
  // together.
  await expect(async () => {
    await page.mouse.move(180, 500)
    await page.mouse.wheel(0, 1000)
    await expect(missing).toBeVisible({ timeout: 500 })
  }).toPass()
  await missing.click()
  await expect(missing).toBeHidden()
  await expect(page.getByText('安全生产月知识考试')).toBeVisible()
})
