/*
 * Journeys through subjects, which bundle courses into chapters, and through courses opened from
 * them or by a shared address. They cover what is locked, paid, on trial, for computers only or
 * open to visitors, and count the platform's registrations and logs where nothing may be recorded.
 * Progress is made by writing into the platform's data rather than by watching, often while a
 * course is open; the page has to notice it when the member returns.
 */
import type { Page } from '@playwright/test'
import type { PlatformData } from '../../platform/types'
import { sectionsOf } from '../../platform/data/study/courses'
import { paymentAPI } from '../../src/api/payments'
import { subjectAPI } from '../../src/api/subject'
import { expect, expectToast, test } from './fixture'

/**
 * Has to be the member whom signIn signs in, or the progress written by finish would belong to
 * someone else.
 */
const memberId = 'member-01'
/**
 * Matches on any text within the section, so a name must not occur in two sections of one page.
 */
const section = (page: Page, name: string) => page.locator('.section').filter({ hasText: name })

/** The member has finished a course. */
function finish({ data: { study } }: { data: PlatformData }, courseId: string) {
  // Known progress is changed in place and only missing progress inserted, so finishing a course
  // twice leaves one record per section. The page learns of it only when it next asks.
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
  // With course-01 done, course-04 is what still holds the third chapter back.
  finish(platform, 'course-01')
  await signIn()
  await open('/study/subject/detail/subject-01')
  await section(page, '好好说话').click()
  await expect(page.getByRole('dialog')).toContainText('请先完成前面章节的必修内容')
  await page.getByRole('dialog').getByRole('button').click()

  await section(page, '新员工第一周指南').click()
  await expect(page).toHaveURL(/course-04/)
  // Finished while its page is open: the subject must ask for the progress again on return, not
  // show what it knew before.
  finish(platform, 'course-04')
  await page.getByRole('button', { name: '返回' }).click()
  await expect(section(page, '新员工第一周指南')).toContainText('已完成')
  await section(page, '好好说话').click()
  await expect(page).toHaveURL(/course-03/)
})

test('a required link, which the phone app shows above the subject, opens what follows it', async ({
  page,
  open,
  signIn,
  inShell,
  platform,
}) => {
  // The first chapter is cut down to its link, now required, so that opening the link is the one
  // thing the next chapter waits for. This has to happen before the page loads its chapters.
  const [first] = platform.data.study.subjects.require('subject-01').chapters
  const link = first!.courseChapterSections.find(({ url }) => url)!
  first!.courseChapterSections = [{ ...link, required: 1 }]
  await inShell()
  await signIn()
  await open('/study/subject/detail/subject-01')
  const next = section(page, '进入车间前的安全必修课')
  const lock = next.getByLabel('未解锁')
  await expect(lock).toBeVisible()
  // What else is known of the courses may come later than the order.
  await page.route(`**/${subjectAPI.subCourse}`, () => {})
  // The request for the subject's courses now gets no answer at all, since its handler does
  // nothing. The lock must open without it.
  await section(page, link.name).click()
  await expect(lock).toBeHidden()
  await next.click()
  await expect(page).toHaveURL(/course-01/)
})

test('two quick taps register once and open one page', async ({ page, open, signIn, platform }) => {
  // Requests are gathered as well as records: a second request that the platform ignored would
  // leave no trace in its data.
  const registrations: string[] = []
  page.on('request', request => {
    if (request.url().endsWith(subjectAPI.newSubjectRegisterUrl)) registrations.push(request.postData()!)
  })
  await signIn()
  // Puts another page beneath the subject in the history.
  await open('/study/subject/index')
  await open('/study/subject/detail/subject-06')
  const first = page.locator('.section').first()
  await first.dblclick()
  await expect(page).toHaveURL(/course\/detail/)
  expect(registrations).toEqual(['subjectId=subject-06'])
  expect(platform.data.study.subjectRegistrations.where({ memberId, subjectId: 'subject-06' })).toHaveLength(
    1,
  )
  // One step must lead back to the subject. Had both taps opened the course, a second copy of it
  // would still lie in between.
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
  // A function, so that the numbers are taken afresh each time; the first call comes before the
  // visit and gives the numbers to compare with.
  const counted = () => [registrations.all().length, subjectRegistrations.all().length, logs.all().length]
  const before = counted()
  await signIn()
  await open('/study/subject/detail/subject-02')
  await section(page, '非财务人员的财务课').click()
  await expect(page.getByRole('dialog')).toContainText('59')
  await page.getByRole('button', { name: '暂不购买' }).click()

  await section(page, '敏捷看板').click()
  await page.locator('video').waitFor()
  // The list of played ranges stays empty until the video has really run.
  await expect
    .poll(() => page.locator('video').evaluate(video => (video as HTMLVideoElement).played.length))
    .toBeGreaterThan(0)
  // The page asks for the price again when it shows. The course has asked for it, too.
  const asked = page.waitForRequest(`**/${paymentAPI.goodsPrice}*`)
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/subject-02/)
  // The answer is awaited before the price changes below. Otherwise this request might already
  // bring the new price, and the dialog would not come again.
  await (await asked).response()
  expect(counted()).toEqual(before)

  // The open page still goes by the old price, so the next tap shows the dialog once more.
  // Declining leads to the news that the subject is unlocked, and the tap after that opens the
  // course.
  subjects.require('subject-02').price = { tipStatus: 1 }
  await section(page, '非财务人员的财务课').click()
  await page.getByRole('button', { name: '暂不购买' }).click()
  await expectToast(page, '已解锁，可以开始学习')
  await section(page, '非财务人员的财务课').click()
  await expect(page).toHaveURL(/course-14/)
})

test('what can be tried opens also while the company’s rule on payments is on its way', async ({
  page,
  open,
  signIn,
}) => {
  // A promise runs its function at once, so the real release is in place before the route can be
  // asked. The empty one only satisfies the type.
  let answerRule = () => {}
  const isReleased = new Promise<void>(resolve => (answerRule = resolve))
  // The request is held back, not refused; it goes on to the platform once released.
  await page.route(/KNOWLEDGE_OPERATION_PAY_CONFIG/, async route => {
    await isReleased
    await route.continue()
  })
  await signIn()
  await open('/study/subject/detail/subject-02')
  await section(page, '敏捷看板').waitFor()
  // The tap follows at once, when the answer may not have reached the page yet.
  answerRule()
  await section(page, '敏捷看板').click()
  await page.locator('video').waitFor()
})

test('a subject that is a link leads back to where it was opened', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The newest stands first.
  platform.data.study.subjects.require('subject-08').shelveTime = Date.now()
  await signIn()
  await open('/study/subject/index')
  await page.locator('.card.row').filter({ hasText: '行业公开课' }).click()
  await expect(page).toHaveURL(/CourseUrl/)
  // Waits until the frame has loaded, so that going back is tried with the linked page really in
  // place.
  await expect(page.frameLocator('iframe').locator('body')).not.toBeEmpty()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/study\/subject\/index/)
})

test('the level map tells what is locked, and celebrates a passed level once', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/study/subject/detail/subject-03')
  // The address of the detail page leads on to the map for this subject.
  await expect(page).toHaveURL(/subject\/game\/subject-03/)
  await page.getByRole('button', { name: '第 3 章' }).click()
  await expectToast(page, '请先完成前面章节的必修内容')
  await page.getByRole('button', { name: '第 1 章' }).click()
  await section(page, '访谈用户时少说话').click()
  await expect(page).toHaveURL(/course-42/)
  // course-42 completes the first level, and the map must find that out on return and celebrate
  // it.
  finish(platform, 'course-42')
  await page.getByRole('button', { name: '返回' }).click()
  const passed = page.getByRole('dialog', { name: '恭喜通关' })
  await expect(passed).toContainText('第 1 章')
  await passed.getByRole('button', { name: '继续学习' }).click()
  await expect(passed).toHaveCount(0)

  await page.getByRole('button', { name: '第 2 章' }).click()
  await section(page, '门店服务').click()
  await expect(page).toHaveURL(/course\/detail/)
  await page.getByRole('button', { name: '返回' }).click()
  // One of seven levels is passed. This is awaited first because the map has then been drawn; a
  // missing dialog would prove nothing on a page still loading.
  await expect(page.getByText('1/7')).toBeVisible()
  await expect(passed).toHaveCount(0)
})

test('a shared course opens everything, and the platform hears of nothing', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { registrations, logs } = platform.data.study
  // Only the growth counts here, as the platform may hold registrations from the start, whereas
  // the logs must be empty.
  const before = registrations.all().length
  await signIn()
  await open('/study/course/preview/course-01/5')
  await page.getByRole('button', { name: '随手可做的防护' }).first().click()
  await page.locator('video').waitFor()
  await page.getByRole('button', { name: '第二章' }).click()
  // A burst of taps opens what its first one asked for: a tap that comes too soon is made again.
  const tapUntil = (name: string, isOpen: () => Promise<boolean>) =>
    expect(async () => {
      // A retry looks first, as the tap before it may have worked late; a second tap could then
      // hit something on the page just opened.
      if (await isOpen()) return
      await page.getByRole('button', { name }).first().click({ timeout: 3000 })
      await expect.poll(isOpen, { timeout: 3000 }).toBe(true)
    }).toPass()
  const close = page.getByRole('button', { name: '关闭' })
  await tapUntil('疏散路线图', () => close.isVisible())
  await close.click()
  await tapUntil('车间安全手册', async () => page.url().includes('CoursePDF'))
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/course\/preview/)
  expect([registrations.all().length, logs.all()]).toEqual([before, []])
})

test('what is for computers only says so, and one step leads out', async ({ page, open, signIn }) => {
  await signIn()
  for (const [path, text] of [
    ['/study/resources/course/course-60/org', '仅支持在电脑上学习'],
    ['/study/resources/subject/subject-23', '该专题不适配在APP上学习'],
  ] as const) {
    await open('/study/subject/index')
    // The cards show that the app is running, which the push through its router needs.
    await page.locator('.card.row').first().waitFor()
    // Goes through the router instead of loading the address, so the list stays beneath in the
    // history. The single step back must reach it, with no redirect left in between.
    await page.evaluate(to => void window.lkhVue.$router.push(to), path)
    await expect(page.getByText(text)).toBeVisible()
    await page.getByRole('button', { name: '返回' }).click()
    await expect(page).toHaveURL(/study\/subject\/index/)
  }
})

test('a visitor watches a course before it is published, without any question', async ({
  page,
  open,
  platform,
}) => {
  // Nobody signs in here: the address has to work for a visitor.
  await open('/preview/course/detail/course-01')
  await page.getByRole('button', { name: '六类常见风险' }).first().click()
  await page.getByRole('button', { name: '播放', exact: true }).first().click()
  // More than a second must have played, so the video is running and did not merely start.
  await expect
    .poll(() => page.locator('video').evaluate(video => (video as HTMLVideoElement).currentTime))
    .toBeGreaterThan(1)
  // Checked only after that second, which gives a question time to appear.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(platform.data.study.logs.all()).toEqual([])
})

test('the pictures of a subject open as an album, also after a reload', async ({ page, open, signIn }) => {
  await signIn()
  await open('/study/subject/detail/subject-01')
  await page.getByRole('tab', { name: '简介' }).click()
  await page.getByRole('button', { name: '相册' }).click()
  await expect(page).toHaveURL(/study\/subject\/album/)
  // The album was opened from the subject's page, and what that page handed over in memory is gone
  // now. The pictures must be found again without it.
  await page.reload()
  await page.getByRole('button', { name: '小组复盘' }).click()
  // The tapped picture is the third of four, so the viewer has to open at it and not at the first.
  await expect(page.getByRole('dialog').getByText('3/4')).toBeVisible()
})
