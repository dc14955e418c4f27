import type { Page } from '@playwright/test'
import type { PlatformData } from '../../platform/data'
import { sectionsOf } from '../../platform/data/study/courses'
import { subjectAPI } from '../../src/api/subject'
import { expect, expectToast, test } from './fixture'

const memberId = 'member-01'
const section = (page: Page, name: string) => page.locator('.section').filter({ hasText: name })

/** The member has finished a course. */
function finish({ data: { study } }: { data: PlatformData }, courseId: string) {
  for (const { resourceId } of sectionsOf(study.courses.require(courseId))) {
    const known = study.progress.where({ memberId, resourceId })[0]
    if (known) known.finishStatus = 2
    else
      study.progress.insert({
        memberId,
        courseId,
        resourceId,
        finishStatus: 2,
        lessonLocation: 0,
        completedLocation: '[]',
        completedRate: 100,
        studyTotalTime: 180,
      })
  }
}

test('an unfinished course of the first chapter holds back the third, until it is finished', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  finish(platform, 'course-01')
  await signIn()
  await open('/study/subject/detail/subject-01')
  await section(page, '好好说话').click()
  await expect(page.getByRole('dialog')).toContainText('请先完成前面章节的必修内容')
  await page.getByRole('dialog').getByRole('button').click()

  await section(page, '新员工第一周指南').click()
  await expect(page).toHaveURL(/course-04/)
  finish(platform, 'course-04')
  await page.getByRole('button', { name: '返回' }).click()
  await expect(section(page, '新员工第一周指南')).toContainText('已完成')
  await section(page, '好好说话').click()
  await expect(page).toHaveURL(/course-03/)
})

test('two quick taps register once and open one page', async ({ page, open, signIn, platform }) => {
  const registrations: string[] = []
  page.on('request', request => {
    if (request.url().endsWith(subjectAPI.newSubjectRegisterUrl)) registrations.push(request.postData()!)
  })
  await signIn()
  await open('/study/subject/index')
  await open('/study/subject/detail/subject-06')
  const first = page.locator('.section').first()
  await first.dblclick()
  await expect(page).toHaveURL(/course\/detail/)
  expect(registrations).toEqual(['subjectId=subject-06'])
  expect(platform.data.study.subjectRegistrations.where({ memberId, subjectId: 'subject-06' })).toHaveLength(
    1,
  )
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/subject-06/)
})

test('a paid subject lets its trial course be watched, and nothing of it counts', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { registrations, subjectRegistrations, logs, subjects } = platform.data.study
  const counted = () => [registrations.all().length, subjectRegistrations.all().length, logs.all().length]
  const before = counted()
  await signIn()
  await open('/study/subject/detail/subject-02')
  await section(page, '非财务人员的财务课').click()
  await expect(page.getByRole('dialog')).toContainText('59')
  await page.getByRole('button', { name: '暂不购买' }).click()

  await section(page, '敏捷看板').click()
  await page.locator('video').waitFor()
  await expect
    .poll(() => page.locator('video').evaluate(video => (video as HTMLVideoElement).played.length))
    .toBe(1)
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/subject-02/)
  expect(counted()).toEqual(before)

  subjects.require('subject-02').price = { tipStatus: 1 }
  await section(page, '非财务人员的财务课').click()
  await page.getByRole('button', { name: '暂不购买' }).click()
  await expectToast(page, '已解锁，可以开始学习')
  await section(page, '非财务人员的财务课').click()
  await expect(page).toHaveURL(/course-14/)
})

test('a subject that is a link leads back to where it was opened', async ({ page, open, signIn }) => {
  await signIn()
  await open('/study/subject/index')
  await page.locator('.study-row').filter({ hasText: '行业公开课' }).click()
  await expect(page).toHaveURL(/CourseUrl/)
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/study\/subject\/index/)
})
