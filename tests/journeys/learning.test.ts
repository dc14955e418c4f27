/*
 * Checks the learning time and the collections of a member against study records that the tests
 * clear, write or add up on the platform. One test lets a course play until a minute is recorded;
 * the others hold back answers while tabs change, to see that each tab shows only its own. What is
 * held depends on the order of steps: the first list must have loaded before the hold, or its
 * request would be caught instead.
 */
import type { Page } from '@playwright/test'
import { courseAPI } from '../../src/api/courseStudy'
import { learnedAPI } from '../../src/api/profile'
import { expect, playByClock, test } from './fixture'

/**
 * exact keeps a tab from being found by a part of its name.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })

test('a minute of a course counts in the learning time, and the course stands in its list', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // Emptied first, so that the page starts at zero and the minute below comes from this course
  // alone.
  platform.data.study.days.clear()
  await playByClock(page)
  await signIn()
  await open('/profile/learn-time')
  await expect(page.getByText('0小时0分钟').first()).toBeVisible()

  const course = '写给同事看的邮件'
  const { id } = platform.data.study.courses.all().find(({ name }) => name === course)!
  await open(`/study/course/detail/${id}`)
  await page.getByRole('button', { name: '三个要点' }).click()
  // Adds up the seconds of all records, so it does not matter how they are divided: 30 and 35 give
  // 65.
  const studied = () => platform.data.study.days.all().reduce((sum, { seconds }) => sum + seconds, 0)
  await expect
    .poll(async () => {
      // Each round moves the page's clock on by five seconds and then asks the platform, so twelve
      // rounds are a minute of page time.
      await page.clock.runFor(5000)
      return studied()
    })
    .toBeGreaterThanOrEqual(60)

  await open('/profile/learn-time')
  // One to nine minutes are accepted, since the rounds may go past sixty seconds before the sum is
  // seen; zero is not.
  await expect(page.getByText(/^0小时[1-9]分钟$/).first()).toBeVisible()
  await expect(page.getByRole('button', { name: course })).toBeVisible()
})

test('after quick changes figures, courses and label belong to the last period', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  const { days, courses } = platform.data.study
  days.clear()
  const year = new Date().getFullYear()
  const study = (day: string, courseId: string, seconds: number) =>
    days.insert({ memberId: 'member-01', courseId, day, accessWay: 1, seconds })
  // The two years differ in course and in time, 3600 seconds being one hour and 7200 two, so that
  // both figure and course tell whose answer is shown.
  study(`${year}-01-01`, 'course-17', 3600)
  study(`${year - 1}-01-01`, 'course-19', 7200)
  const nameOf = (id: string) => courses.require(id).name

  await signIn()
  await open('/home/profile')
  await page.getByRole('button', { name: '学习时长' }).click()
  await expect(page.getByText('1小时0分钟').first()).toBeVisible()
  // Held only after this year's figures have come. The hold catches the next request of each path,
  // those for last year; later ones pass, as this year's figures show while it lasts.
  const late = [
    await line.hold(learnedAPI.getLearnTimeOfRange),
    await line.hold(learnedAPI.getLearnCourseSelectTime),
  ]
  // In January this month and this year are the same days: what is held has to be of another period.
  await tab(page, '去年').click()
  await tab(page, '本月').click()
  await tab(page, '今年').click()
  await expect(page.getByText('1小时0分钟').first()).toBeVisible()
  await expect(page.getByRole('button', { name: nameOf('course-17') })).toBeVisible()

  // Listening starts before the release. The start time picks out last year's answers, as those of
  // this year come from the same paths.
  const answers = [learnedAPI.getLearnTimeOfRange, learnedAPI.getLearnCourseSelectTime].map(path =>
    page.waitForResponse(
      response => response.url().includes(path) && response.url().includes(`startTime=${year - 1}`),
    ),
  )
  late.forEach(release => release())
  // Only once both late answers are in does the unchanged page prove that they were ignored.
  await Promise.all(answers)
  await expect(tab(page, '今年')).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText('1小时0分钟').first()).toBeVisible()
  await expect(page.getByRole('button', { name: nameOf('course-19') })).toHaveCount(0)

  // Back from a course the period is still chosen; from the personal tab it begins anew.
  await tab(page, '去年').click()
  await expect(page.getByText('2小时0分钟').first()).toBeVisible()
  await page.getByRole('button', { name: nameOf('course-19') }).click()
  await expect(page.getByRole('tab', { name: '目录' })).toBeVisible()
  await page.goBack()
  await expect(tab(page, '去年')).toHaveAttribute('aria-selected', 'true')
  // This leaves the learning time altogether, unlike the step back from the course, so the next
  // visit begins with this year.
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('button', { name: '学习时长' }).click()
  await expect(tab(page, '今年')).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByRole('button', { name: nameOf('course-17') })).toBeVisible()
})

test('on a slow network each tab of the collections fills, and the way back leads to the same place', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  await open('/profile/myCollection/member-01')
  await expect(page.getByText('库存高一点还是低一点')).toBeVisible()
  // The rest of that list has come: the next request is one of another tab.
  await expect(page.getByText('没有更多了')).toBeVisible()
  const release = await line.hold(courseAPI.systemCollectUrl)
  // This tab's request stays held while the next two tabs load, which shows that they do not wait
  // for it.
  await tab(page, '专题').click()
  await tab(page, '直播').click()
  await expect(page.getByText('供应商质量沟通会')).toBeVisible()
  await tab(page, '知识').click()
  await expect(page.getByText('高空作业防护要点')).toBeVisible()
  release()
  await tab(page, '专题').click()
  await expect(page.getByText('班组长必修营')).toBeVisible()

  const last = page.getByText('金牌客服之路')
  await last.click()
  await expect(page).toHaveURL(/subject\/detail\/subject-13/)
  // Both the tab and the entry must be there again, without choosing the tab anew.
  await page.goBack()
  await expect(tab(page, '专题')).toHaveAttribute('aria-selected', 'true')
  await expect(last).toBeVisible()
})
