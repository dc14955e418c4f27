/*
 * Drives the study task list in a browser, first through its filters and the finished tasks, then
 * from the countdown on a card to the page it opens. The first test listens to the page's
 * requests, so a filter is checked by what was asked as well as by the cards shown. The second
 * moves a start time in the platform's data before the page loads.
 */
import type { Page } from '@playwright/test'
import { taskAPI } from '../../src/api/tasks'
import { expect, test } from './fixture'

const cards = (page: Page) => page.locator('.card.row')
const tab = (page: Page, name: string) =>
  page.locator('.filter-bar').getByRole('button', { name, exact: true })

test('a list for exams offers both kinds, and completed tasks have a list of their own', async ({
  page,
  open,
  signIn,
}) => {
  const asked: string[] = []
  page.on('request', request => {
    if (request.url().includes(taskAPI.getTaskStudyList))
      asked.push(new URL(request.url()).searchParams.get('type')!)
  })
  await signIn()
  await open('/task/study?type=3')
  await expect(cards(page).first()).toBeVisible()
  // Type 3 in the address has become 3 and 7 in the one request made so far; a second request
  // would lengthen the array and fail here.
  expect(asked).toEqual(['3,7'])
  await tab(page, '全部').click()
  await expect(page.getByRole('radio')).toHaveText(['全部', '考试', '考核考试'])
  await page.getByRole('radio', { name: '考核考试' }).click()
  await expect(cards(page)).toHaveCount(1)
  expect(asked.at(-1)).toBe('7')

  await page.getByRole('button', { name: '全部任务' }).click()
  await page.getByRole('tab', { name: '已完成' }).click()
  await expect(cards(page).filter({ hasText: '站着说清楚' })).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByRole('heading', { name: '学习任务', exact: true })).toBeVisible()
})

test('a card tells how long there is left, and leads to what is to be studied', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { courses, tasks } = platform.data.study
  // Periods begin on the half hour, which may strike meanwhile.
  tasks.where({ memberId: 'member-01', businessId: 'course-45' })[0]!.startTime = Date.now() + 2.5 * 3600_000
  await signIn()
  await open('/task/study')
  const { name } = courses.require('course-45')
  const task = cards(page).filter({ hasText: name })
  // The card may lie further down the list. A wait of one second lets a round fail quickly, so
  // that the wheel turns again.
  await expect(async () => {
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, 1500)
    await expect(task).toBeVisible({ timeout: 1000 })
  }).toPass()
  await expect(task).toContainText('3小时后开始')
  await expect(task.getByRole('progressbar')).toHaveCount(0)
  await task.click()
  await expect(page).toHaveURL(/course-45/)
})
