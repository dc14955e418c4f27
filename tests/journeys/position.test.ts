/*
 * Walks through the learning plan of the member's position, its chapters, the map of other
 * positions and the manual. The tests act as the member does, by tabs, links and steps back, and
 * the first one finishes a course by changing the platform's rows while that course is open.
 * Coming back must then show the new state.
 */
import { positionAPI } from '../../src/api/position'
import { expect, test } from './fixture'

test('two taps open the next course of the position, and back from it the plan has moved on', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  const next = '图表别骗人：六种常见误导'
  const row = page.locator('.chapters').getByRole('button', { name: next })
  const progress = page.getByRole('progressbar', { name: '学习进度' })
  await signIn()
  await open('/home/profile')
  await page.getByRole('button', { name: '岗位学习' }).click()
  // The other tab's request stays open until the end of the test. The member's own plan has to
  // show and work although that answer is still owed.
  const release = await line.hold(positionAPI.devPositionList)
  await page.getByRole('tab', { name: '发展岗位' }).click()
  await page.getByRole('tab', { name: '我的岗位' }).click()
  await expect(progress).toHaveAttribute('aria-valuenow', '57')
  await page.getByRole('button', { name: '第 2 章' }).click()
  await expect(row).toContainText('学习中')

  await page.getByRole('button', { name: `继续学习 ${next}` }).click()
  await expect(page).toHaveURL(/course-23/)
  // Marks all parts of the course as finished in the live rows, in place of studying them. The
  // plan learns of it only by asking again on the way back.
  for (const part of platform.data.study.progress.where({ memberId: 'member-01', courseId: 'course-23' }))
    part.finishStatus = 2
  await page.goBack()
  await expect(row).toContainText('已完成')
  // From 57 to 71 is one course more in seven: 4/7 is 57.1 percent and 5/7 is 71.4.
  await expect(progress).toHaveAttribute('aria-valuenow', '71')
  release()

  await page.getByRole('link', { name: '能力模型' }).click()
  // The item's text must begin with a number other than zero.
  await expect(page.getByRole('listitem').filter({ hasText: '数据分析' })).toHaveText(/^\s*[1-9]/)
})

test('a chapter stays shut until all before it is finished; other positions can be looked at', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/profile/jobs/job')
  await page.getByRole('button', { name: '第 3 章' }).click()
  await page.getByRole('button', { name: /五个为什么，问到根上/ }).click()
  await expect(page.getByText('请先完成前面章节的必修内容')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()

  await page.getByRole('link', { name: '岗位地图' }).click()
  await page.getByRole('button', { name: /交互设计师/ }).click()
  await page.getByRole('button', { name: '学习计划' }).click()
  await expect(page.getByRole('heading', { name: '交互设计师' })).toBeVisible()
  await expect(page.getByText('3/6')).toBeVisible()
})

test('the position’s manual opens as a document, and one step back leaves both tabs', async ({
  page,
  open,
  signIn,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name })
  await signIn()
  await open('/home/profile')
  await page.getByRole('button', { name: '岗位学习' }).click()
  await expect(tab('岗位学习')).toHaveAttribute('aria-selected', 'true')
  await tab('学习进度').click()

  await page.getByRole('link', { name: '岗位说明书' }).click()
  await expect(page.locator('canvas').first()).toBeVisible()
  await page.goBack()
  // Changing tabs several times must add nothing to the way back: the single tap on return below
  // still has to leave the page.
  for (const name of ['岗位学习', '学习进度', '岗位学习']) {
    await tab(name).click()
    await expect(tab(name)).toHaveAttribute('aria-selected', 'true')
  }
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('可用积分')).toBeVisible()
})
