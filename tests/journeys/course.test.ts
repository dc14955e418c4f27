/*
 * Follows a member through the study of courses: playing, resuming, losing the network, opening
 * sections in order, rating and moving on to the next course. The helpers on top read and steer
 * the one media element of the page, put earlier study into the platform's tables, and read back
 * what it has recorded. Earlier study has to be in place before the course page opens, and
 * requests are gathered only from the moment requestsOf is called. Tests that measure time move
 * the page's clock by hand, so that the seconds played can be compared with the seconds counted.
 */
import type { Page, Request } from '@playwright/test'
import type { PlatformData } from '../../platform/types'
import type { StudyProgress } from '../../platform/data/study/progress'
import { courseAPI } from '../../src/api/courseStudy'
import { expect, expectToast, playByClock, signInByHand, stopClock, test } from './fixture'

/**
 * Study stored under this id is found again after signIn() without arguments.
 */
const memberId = 'member-01'
const safety = { id: 'course-01', name: '进入车间前的安全必修课' }
/**
 * For 3 this gives 'course-01-resource-3', the form of id that studied builds as well.
 */
const resource = (number: number) => `${safety.id}-resource-${number}`

/**
 * A section may be a film or a sound recording. Evaluating on this locator waits for an element
 * and fails if there are two, so the helpers below need exactly one on the page.
 */
const media = (page: Page) => page.locator('video, audio')
const position = (page: Page) => media(page).evaluate((element: HTMLMediaElement) => element.currentTime)
const playAt = (page: Page, rate: number) =>
  media(page).evaluate((element: HTMLMediaElement, speed) => void (element.playbackRate = speed), rate)
const pause = (page: Page) => media(page).evaluate((element: HTMLMediaElement) => element.pause())
/**
 * A readyState of 4 means the browser expects to play to the end without stopping to load.
 */
const expectLoaded = (page: Page) =>
  expect.poll(() => media(page).evaluate((element: HTMLMediaElement) => element.readyState)).toBe(4)
/** The media move on: an event that the client counts by. */
const nextUpdate = (page: Page) =>
  media(page).evaluate(
    (element: HTMLMediaElement) =>
      new Promise<void>(resolve => element.addEventListener('timeupdate', () => resolve(), { once: true })),
  )
/** As on many phones, nothing may start by itself. */
const refusePlay = (page: Page) =>
  page.addInitScript(() => {
    // Browsers reject with this same error when they refuse to start media without a tap. The
    // script runs in documents loaded later, so it has to be added before the page is opened.
    HTMLMediaElement.prototype.play = () => Promise.reject(new DOMException('', 'NotAllowedError'))
  })
const row = (page: Page, name: string) => page.getByRole('button', { name }).first()

/** What the platform keeps of the member's study of a section. */
const reached = ({ data }: { data: PlatformData }, number: number) =>
  data.study.progress.where({ memberId, resourceId: resource(number) })[0] as StudyProgress

/** The member has been here before. */
function studied(
  { data }: { data: PlatformData },
  courseId: string,
  number: number,
  more: Partial<StudyProgress> = {},
) {
  const resourceId = `${courseId}-resource-${number}`
  // Each call points the registration at its own section, so the last call decides where the
  // course resumes. Seeding 2 and then 1 leaves section 1 as the current one.
  data.study.registrations.once({ memberId, courseId }, { memberId, courseId, time: 0 }).currentResourceId =
    resourceId
  // This adds a record and does not look for an older one, so call it once for each section. The
  // fields in more come last and replace the defaults.
  data.study.progress.insert({
    memberId,
    courseId,
    resourceId,
    finishStatus: 1,
    lessonLocation: 0,
    completedLocation: '[]',
    completedRate: 0,
    studyTotalTime: 0,
    ...more,
  })
}

/** The requests of one path from now on. */
function requestsOf(page: Page, path: string): Request[] {
  // The array goes on growing after it is returned. Callers may empty it through its length, but a
  // new array in its place would stay empty.
  const sent: Request[] = []
  page.on('request', request => {
    // Only the path is compared, so a query after it makes no difference.
    if (new URL(request.url()).pathname.endsWith(path)) sent.push(request)
  })
  return sent
}

test('from the sign-in to the next section: each second counts, and once', async ({
  page,
  open,
  platform,
}) => {
  const registrations = requestsOf(page, courseAPI.registerStudyUrl)
  const lookups = requestsOf(page, courseAPI.courseProgressUrl)
  /** Moves the clock on until the media have passed a second. They may still be on their way. */
  const playPast = (second: number) =>
    expect
      .poll(async () => {
        // Each try moves the clock one second. evaluateAll does not wait for an element, which
        // matters after a reload: with the clock standing still, waiting for the media could hold
        // up the very steps that bring them.
        await page.clock.runFor(1000)
        return media(page).evaluateAll(([element]) => (element as HTMLMediaElement)?.currentTime)
      })
      .toBeGreaterThan(second)

  // A busy machine would leave seconds of real media out.
  await playByClock(page)
  await open('/login')
  await signInByHand(page)
  await page.getByText(safety.name).first().click()

  await row(page, '六类常见风险').click()
  await expectLoaded(page)
  // Opening and loading a section does not yet register the member. Playing does, and once.
  expect(registrations).toHaveLength(0)
  await stopClock(page)
  await page.getByRole('button', { name: '播放', exact: true }).first().click()
  await playPast(7)
  await expect.poll(() => registrations.length).toBe(1)

  const left = await position(page)
  // Emptied in place, because the listeners still write to these two arrays. What is checked below
  // belongs to the reloaded page alone.
  lookups.length = registrations.length = 0
  await page.reload()
  // The saved position may lag a little behind the one on screen. With 8.3 seconds on screen, the
  // media have to pass 7.
  await playPast(Math.floor(left) - 1)
  const faster = await position(page)
  // Playback went on from near the old position and did not leap ahead.
  expect(faster).toBeLessThan(left + 2)
  expect(registrations.map(request => request.postData())).toEqual([`courseId=${safety.id}`])
  expect(lookups.map(request => request.postDataJSON())).toEqual([
    {
      courseId: safety.id,
      resourceIds: expect.stringMatching(/^course-01-resource-1,.*,(exam-01),survey-01$/),
    },
  ])

  // Eight times as fast: the picture runs ahead, study time does not.
  await playAt(page, 8)
  // At eightfold speed the rest of the film takes an eighth of its length. From second 12, 168
  // seconds remain, which take 21 seconds of the clock.
  await page.clock.runFor(((180 - faster) / 8) * 1000)
  await page.clock.resume()
  await expect(row(page, '六类常见风险')).toContainText('已完成')
  // The stretches from before and after the reload have to join into a single one without a gap.
  expect(JSON.parse(reached(platform, 1).completedLocation)).toEqual([[0, 180]])
  // Study time follows the clock, not the picture: 12 seconds at normal speed and 21 at eightfold
  // make 33, although 180 were shown. Two seconds either way are allowed for.
  const expected = faster + (180 - faster) / 8
  expect(Math.abs(reached(platform, 1).studyTotalTime - expected)).toBeLessThan(2)

  await expect(page.locator('audio')).toHaveCount(1)
  await expect(row(page, '班前五分钟')).toHaveAttribute('aria-current', 'true')
})

test('a minute without a network: nothing is lost, and nothing counted twice', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open(`/study/course/detail/${safety.id}`)
  await row(page, '六类常见风险').click()
  await expectLoaded(page)
  // So slow that what has loaded lasts for the whole journey, on a busy machine too.
  await playAt(page, 0.1)
  await stopClock(page)
  // The wait is set up before the tap, or a quick answer could be missed. Study must have begun on
  // the platform before the clock is moved.
  const log = page.waitForResponse(`**/${courseAPI.startProgressUrl.replace(':id', '*')}`)
  await page.getByRole('button', { name: '播放', exact: true }).first().click()
  await nextUpdate(page)
  await (await log).finished()

  /** The clock moves by hand, 0.9 s at each report of the player, so that the time played is known exactly. */
  const watch = async (seconds: number) => {
    // Counting in tenths keeps the steps exact. Nine seconds are 90 tenths, ten steps of 0.9 s. A
    // length that is no multiple of 0.9 would run over: one second would take two steps, 1.8 s.
    for (let tenths = 0; tenths < seconds * 10; tenths += 9) {
      await page.clock.runFor(900)
      await nextUpdate(page)
    }
  }
  await watch(9)
  await context.setOffline(true)
  await watch(63)
  // Not even the nine seconds before the break have been reported, so there is no record at all,
  // whatever the type of reached says.
  expect(reached(platform, 1)).toBeUndefined()
  await context.setOffline(false)
  // The 9 seconds before the break and the 63 without a network arrive together as 72.
  await expect.poll(() => reached(platform, 1)?.studyTotalTime).toBe(72)
  await watch(9)
  await pause(page)
  // The pause sends what is still open: 72 and 9 more make 81.
  await expect.poll(() => reached(platform, 1).studyTotalTime).toBe(81)
  // The logs must add up to the same total, or some stretch was counted in one place and not in
  // the other.
  const counted = platform.data.study.logs.all().reduce((sum, log) => sum + log.counted, 0)
  expect(counted).toBe(reached(platform, 1).studyTotalTime)
})

test('a course studied before goes on by itself, or waits where the browser refuses', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  for (const number of [1, 2]) studied(platform, safety.id, number, { finishStatus: 2 })
  // Seeded last, so the course resumes at section 3, at second 42.
  studied(platform, safety.id, 3, { lessonLocation: 42 })
  await refusePlay(page)
  const logs = requestsOf(page, courseAPI.updateProgressUrl)
  await signIn()
  await open(`/study/course/detail/${safety.id}`)
  await expect(row(page, '随手可做的防护')).toHaveAttribute('aria-current', 'true')
  // As play is refused the position stays at exactly 42, and the button to play is offered
  // instead.
  await expect.poll(() => position(page)).toBe(42)
  await expect(page.getByRole('button', { name: '播放', exact: true }).first()).toBeVisible()
  await page.getByRole('tab', { name: '简介' }).click()
  // Changing tabs must not report any study while nothing has played. The list has been kept since
  // before the sign-in.
  expect(logs).toHaveLength(0)
  expect(reached(platform, 3).studyTotalTime).toBe(0)
})

test('a tap that comes before the progress waits for it', async ({ page, open, signIn, line, platform }) => {
  // Section 2 is seeded last and would be the one to resume. The tap on section 1 has to win over
  // it once the progress is there.
  for (const number of [1, 2]) studied(platform, safety.id, number, { finishStatus: 2, lessonLocation: 42 })
  await refusePlay(page)
  // The first request is lost, the second one answered late.
  const answer = await line.hold(courseAPI.courseProgressUrl)
  await line.loseRequest(courseAPI.courseProgressUrl)
  await signIn()
  await open(`/study/course/detail/${safety.id}`)
  await row(page, '六类常见风险').click()
  // Until now the progress was held back, so the tap came without a known position. The 00:42
  // below shows that the section waited for it and did not start from zero.
  answer()
  await expect(row(page, '班前五分钟')).toContainText('已完成')
  await expect(row(page, '六类常见风险')).toHaveAttribute('aria-current', 'true')
  await expect(page.getByText('00:42 / 03:00')).toBeVisible()
})

test('an ordered chapter opens section by section', async ({ page, open, signIn, platform }) => {
  await signIn()
  await open(`/study/course/detail/${safety.id}`)
  await row(page, '随手可做的防护').click()
  await expectToast(page, '请先完成前面的必修小节')
  // The refused section must not load its film behind the toast.
  await expect(media(page)).toHaveCount(0)

  // Sections 1 and 2 are now finished, which opens the third. Section 1 is seeded last and stands
  // at 180, the end of its film.
  studied(platform, safety.id, 2, { finishStatus: 2 })
  studied(platform, safety.id, 1, { finishStatus: 2, lessonLocation: 180 })
  await page.reload()
  await row(page, '随手可做的防护').click()
  await expect(row(page, '随手可做的防护')).toHaveAttribute('aria-current', 'true')
})

test('four stars', async ({ page, open, signIn, platform, line }) => {
  studied(platform, safety.id, 4)
  const ratings = requestsOf(page, courseAPI.submitScoreUrl)
  await signIn()
  await open(`/study/course/detail/${safety.id}`)
  await page.getByRole('tab', { name: '简介' }).click()
  await page.getByRole('button', { name: '评分' }).click()
  await page.getByRole('button', { name: '4 / 5' }).click()
  // Each star is worth two points, so four stars show as 8.0.
  await expect(page.getByRole('status').or(page.locator('output'))).toHaveText('8.0')
  await line.loseRequest(courseAPI.submitScoreUrl)
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '网络未连接，请检查网络设置')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '评分成功')
  // The lost request was sent by the page as well and is ratings[0], so the one that arrived is
  // ratings[1].
  expect(ratings[1]!.postDataJSON()).toMatchObject({ businessId: safety.id, score: 8, businessType: 1 })
  // The stored average is ten times the one shown: 85 would read 8.5. It is read after the rating
  // so that the new score is part of it.
  const { avgScore } = platform.data.study.courses.require(safety.id)
  await expect(page.getByText((avgScore! / 10).toFixed(1), { exact: true })).toBeVisible()

  await page.getByRole('button', { name: '已评分' }).click()
  await expect(page.getByRole('button', { name: '2 / 5' })).toBeDisabled()
  await expect(page.getByRole('button', { name: '提交' })).toHaveCount(0)
})

test('who leaves a film in its last stretch finds the course finished', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const course = platform.data.study.courses.require('course-04')
  const sections = course.courseChapters.flatMap(chapter => chapter.courseChapterSections)
  // Places are counted through all chapters, starting from 1, so this relies on resource ids
  // numbered in the same order.
  sections.forEach((_, place) => studied(platform, course.id, place + 1, { finishStatus: 2 }))
  const last = { memberId, resourceId: sections.at(-1)!.resourceId }
  const nearEnd = { finishStatus: 1, completedLocation: '[[0,160]]', completedRate: 89, lessonLocation: 160 }
  // The last section goes back to unfinished, with 160 seconds seen. As 89 percent, that fits a
  // film of about 180 seconds.
  Object.assign(platform.data.study.progress.where(last)[0]!, nearEnd)
  await signIn()
  await open('/study/subject/detail/subject-01')
  await row(page, course.name).click()
  await expect(page).toHaveURL(/course-04/)
  // Playback resumed at 160 and has run at least five seconds further. Leaving right after must
  // still hand in this stretch, or the list would not show the course as finished.
  await expect.poll(() => position(page)).toBeGreaterThan(165)
  await page.getByRole('button', { name: '返回' }).click()
  await expect(row(page, course.name)).toContainText('已完成')
})

test('study goes on where the member goes to a page that lets nobody in, until another device has it', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/study/course/detail/course-02')
  await page.getByRole('button', { name: '开始学习' }).click()
  await expect.poll(() => position(page)).toBeGreaterThan(0)
  // The platform has to know the studying device before the member tries to leave.
  await expect.poll(() => platform.data.study.devices.size).toBe(1)
  // The router is called directly, for a class that does not let the member in. The address stays
  // on the course and its player must survive the attempt.
  await page.evaluate(() => window.lkhVue.$router.push('/classdetails/class-99'))
  await expect(page).toHaveURL(/course-02/)
  await expect(media(page)).toBeVisible()
  await page.request.post(`${platform.origin}/demo/study`, { form: { type: 1002, member: memberId } })
  await expect(page.getByText('课程正在其他设备上学习')).toBeVisible()
})

test('the end of a subject’s course leads back to its start, or to the next one', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const ended = 'course-03'
  for (const { resourceId } of platform.data.study.courses.require(ended).courseChapters[0]!
    .courseChapterSections)
    studied(platform, ended, Number(resourceId.split('-').at(-1)), { finishStatus: 2, lessonLocation: 176 })
  // After ten seconds the question answers itself, and a busy machine may need them all for a tap.
  await page.clock.setFixedTime(new Date())
  await signIn()
  await open(`/study/course/detail/${ended}?subjectId=subject-01`)
  const next = page.getByText('即将进入下一门课程')
  await next.waitFor()
  await page.getByRole('button', { name: '重新播放' }).click()
  // Past zero and below 60 means that the film began again. Resuming would have put it at 176 or
  // later.
  await expect
    .poll(async () => {
      const second = await position(page)
      return second > 0 && second < 60
    })
    .toBe(true)
  // Its controls stay while nothing plays.
  await pause(page)
  // The slider jumps to the end, and playing from there brings the question back for its second
  // answer.
  await page.getByRole('slider').press('End')
  await page.getByRole('button', { name: '播放', exact: true }).first().click()
  await next.waitFor()
  await page.getByRole('button', { name: '立即前往' }).click()
  await expect(page).toHaveURL(/course-15/)
  await expect(
    page.getByRole('heading', { name: platform.data.study.courses.require('course-15').name }),
  ).toBeVisible()
})
