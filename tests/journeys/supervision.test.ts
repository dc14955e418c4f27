/*
 * Two browser journeys play a supervised course and answer the checks that interrupt it: a face
 * picture, a typed code and a short film. The helpers share one dialog locator, so whether a check
 * is open decides if the video may be tapped, and page time moves in steps until the next check
 * appears. Supervision itself comes from the browser's history state, which has to be in place
 * before the course page loads again. What the member did on screen is then compared with the
 * section records held by the platform.
 */
import type { Page } from '@playwright/test'
import { superviseAPI } from '../../src/api/supervise'
import { expect, expectToast, playByClock, test } from './fixture'

const pixels =
  'iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAIAAAD91JpzAAAAEElEQVR4nGP4z8AARAwQCgAf7gP9i18U1AAAAABJRU5ErkJggg=='
const photo = { name: 'me.png', mimeType: 'image/png', buffer: Buffer.from(pixels, 'base64') }
const film = { name: 'me.webm', mimeType: 'video/webm', buffer: Buffer.from('a short film') }

const question = (page: Page) => page.getByRole('dialog', { name: '确认是您本人在学习' })
const isPlaying = (page: Page) => page.locator('video').evaluate((video: HTMLVideoElement) => !video.paused)

/** Takes the picture or film that the question asks for; without a file the member changes their mind. */
async function choose(page: Page, button: string, file?: typeof photo) {
  // Listening starts before the click, since a chooser that opened during the click would
  // otherwise be missed.
  const opened = page.waitForEvent('filechooser')
  await question(page).getByRole('button', { name: button }).click()
  const chooser = await opened
  if (file) await chooser.setFiles(file)
  else await chooser.element().dispatchEvent('cancel')
}

/** A video that was begun goes on by itself, sometimes just before it is tapped, which stops it. */
async function play(page: Page) {
  const button = page.getByRole('button', { name: '播放', exact: true }).first()
  // The short timeout hands a missed tap back to the retrying caller, which looks afresh at
  // whether the video plays.
  if (!(await question(page).isVisible()) && !(await isPlaying(page))) await button.click({ timeout: 1000 })
}

/** The video plays on until the member is asked. */
const playUntil = (page: Page, words: string) =>
  expect(async () => {
    await play(page)
    // Each round gives the page two seconds of its own time but waits only 300 ms of real time for
    // the words. If a different question is open, no round can succeed, and the retries last until
    // the test times out.
    await page.clock.runFor(2000)
    await expect(question(page)).toContainText(words, { timeout: 300 })
  }, words).toPass()

/** As a supervised subject opens its course. */
async function openSupervised(page: Page, open: (path: string) => Promise<unknown>, courseId: string) {
  await open(`/study/course/detail/${courseId}`)
  await expect(page.getByRole('tab', { name: '评论' })).toBeVisible()
  await page.evaluate(() => {
    const opening = { type: 6, sourceId: 'subject-15', isSupervise: true }
    // The existing state is spread in so that its other entries survive. History state outlasts a
    // reload, so the page finds the handed-over subject when it starts again.
    history.replaceState({ ...history.state, handedOver: JSON.stringify(opening) }, '')
  })
  await page.reload()
}

test('supervised study asks who is there, in each of its ways, and a reload repeats nothing and skips nothing', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  const { sections, logs } = platform.data.study.supervision
  await playByClock(page)
  await signIn()
  await openSupervised(page, open, 'course-10')
  await page.getByRole('button', { name: '开始学习' }).click()

  // The face first: cancelled, lost, refused, and then accepted.
  await expect(question(page)).toContainText('正对镜头')
  expect(await isPlaying(page)).toBe(false)
  await choose(page, '拍照')
  await expect(question(page)).toContainText('没有拿到照片')
  await line.loseRequest(superviseAPI.uploadFile)
  await choose(page, '拍照', photo)
  await expectToast(page, '上传失败，请重试')
  await expect(question(page)).toContainText('没有拿到照片')
  // This settles one comparison only: the next picture is refused, and the same picture is
  // accepted right after.
  await page.request.post(`${platform.origin}/demo/supervision`, {
    form: { path: superviseAPI.superviseCommitFaceCompare, verdict: '3' },
  })
  await choose(page, '拍照', photo)
  await expect(question(page)).toContainText('未通过校验')
  await choose(page, '拍照', photo)
  await expect(question(page)).toBeHidden()
  await expect.poll(() => isPlaying(page)).toBe(true)
  // The bar with it goes after a while.
  await expect(page.getByRole('slider', { includeHidden: true })).toBeDisabled()

  // A code: closed unpassed it comes back with the picture.
  await playUntil(page, '请输入下面的数字')
  await question(page).getByRole('button', { name: '关闭' }).click()
  await expect(question(page)).toBeHidden()
  await playUntil(page, '请输入下面的数字')
  // Without an argument it types the digits that the dialog shows at that moment.
  const answer = async (code?: string) => {
    await question(page)
      .getByPlaceholder('请输入数字')
      .fill(code ?? (await question(page).locator('output').innerText()))
    await question(page).getByRole('button', { name: '确定' }).click()
  }
  await answer('0')
  await expect(question(page)).toContainText('未通过校验')
  // The digits change after a wrong answer.
  await expect(async () => {
    // An earlier round may have succeeded late, so the question is answered again only while it is
    // still there.
    if (await question(page).isVisible()) await answer()
    await expect(question(page)).toBeHidden({ timeout: 3000 })
  }).toPass()

  await playUntil(page, '录制至少5秒')
  await choose(page, '开始录制', film)
  await expect(question(page)).toBeHidden()
  // Only passed checks count: four tries at the face give 1, and a closed code, a wrong one and a
  // right one also give 1.
  expect(sections.all()).toMatchObject([{ faceTimes: 1, codeTimes: 1, hasFaceRecord: true }])

  await page.clock.runFor(2000)
  await page.reload()
  await expect(async () => {
    await play(page)
    expect(await isPlaying(page)).toBe(true)
  }).toPass()
  await page.clock.runFor(5000)
  await expect(question(page)).toBeHidden()
  await playUntil(page, '请输入下面的数字')
  await answer()
  await expect(question(page)).toBeHidden()
  // The code rises from 1 to 2 while the face stays at 1, so the reload kept the place in the
  // sequence.
  expect(sections.all()).toMatchObject([{ faceTimes: 1, codeTimes: 2 }])

  await page.getByRole('button', { name: '返回' }).click()
  await expect.poll(() => logs.where({ isOpen: true }).length).toBeLessThan(2)
  await expect.poll(() => sections.all()[0]!.studyTotalTime).toBeGreaterThan(45)
})

test('the next course of a supervised subject is supervised too', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { study } = platform.data
  const { sections } = study.supervision
  const own = { memberId: 'member-01', subjectId: 'subject-15' }
  const courseId = 'course-03'
  const [chapter] = study.subjects.require(own.subjectId).chapters
  chapter!.courseChapterSections[0]!.resourceId = courseId
  // Each section of the chapter is stored as finished and fully checked, so this course has
  // nothing left to ask.
  for (const { id: sectionId, resourceId } of study.courses.require(courseId).courseChapters[0]!
    .courseChapterSections) {
    const reached = {
      completedLocation: '[]',
      completedRate: 100,
      studyTotalTime: 180,
      finishStatus: 2 as const,
    }
    const { memberId } = own
    study.progress.insert({ memberId, courseId, resourceId, lessonLocation: 176, ...reached })
    const checked = { codeTimes: 2, faceTimes: 1, hasFaceRecord: true }
    sections.insert({ ...own, sectionId, ...checked, studyTotalTime: 180, reported: 0, finishStatus: 2 })
  }
  // Counted after the inserts above, so that the slice at the end holds only records which the
  // journey itself adds.
  const before = sections.all().length

  // After ten seconds the question about it answers itself, and a busy machine may need them all for a tap.
  await page.clock.setFixedTime(new Date())
  await signIn()
  await openSupervised(page, open, `${courseId}?subjectId=${own.subjectId}`)
  await page.getByRole('button', { name: '三个要点' }).click()
  await page.getByRole('button', { name: '立即前往' }).click()
  await expect(page).toHaveURL(/course-10/)
  await page.getByRole('button', { name: '开始学习' }).click()
  await expect(question(page)).toContainText('正对镜头')
  // Exactly one new record may exist, and it must carry the same member and subject although the
  // course has changed.
  expect(sections.all().slice(before)).toMatchObject([own])
})
