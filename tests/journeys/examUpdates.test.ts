/*
 * Makes leaving exam-01 fatal and then shows that a failed picture viewer or a new release of the
 * client never counts as leaving. The first test cuts off the viewer's code and checks that the
 * page was not loaded anew. The second publishes an update at different moments and speeds and
 * carries the exam through to the hand-in. A stored switchTimes of 0 is the proof in both.
 */
import type { Page } from '@playwright/test'
import type { PlatformData } from '../../platform/types'
import { attemptsOf, begin, box, confirm, handIn, option } from './support/exams'
import { expect, test } from './fixture'
import { publishNext, publishSlowly } from './support/release'

/** Whoever leaves this exam loses it. Nothing that the client does by itself is a departure. */
test.use({ extras: true })

/**
 * Matches the script that holds the picture viewer, whatever else its file name contains.
 */
const viewer = /\/assets\/[^/]*photoswipe[^/]*\.js$/i

/**
 * Has to run before the exam is begun, so that the paper comes with the limit and the picture.
 * With 0 allowed, a single departure would take the paper.
 */
function forbidDepartures({ exams }: PlatformData) {
  const exam = exams.exams.require('exam-01')
  exam.allowSwitchTimes = 0
  exam.questions[0]!.content += '<p><img alt="现场" src="/media/covers/course-01.webp"></p>'
}
const lookAtPicture = (page: Page) => page.getByRole('img', { name: '现场' }).click()
const retry = (page: Page) => page.locator('.photos').getByRole('button', { name: '重新加载' })
/**
 * timeOrigin is set anew for each document that loads, so an equal value proves that the page was
 * not reloaded.
 */
const startOf = (page: Page) => page.evaluate(() => performance.timeOrigin)

test('a picture that does not open on a poor line offers another try, and the paper stays', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  forbidDepartures(platform.data)
  await signIn()
  await begin({ page, open }, 'exam-01')
  await option(page, '切断电源').click()
  const start = await startOf(page)
  await page.route(viewer, route => route.abort())
  await lookAtPicture(page)
  for (let tries = 0; tries < 3; tries++) {
    // Each try has to send a request of its own. If a tap merely repeated the earlier failure,
    // this wait would run into its time limit.
    const isLost = page.waitForEvent('requestfailed')
    await retry(page).click()
    await isLost
  }
  await expect(retry(page)).toBeVisible()
  // The line is good again, and the same button must now succeed without a reload.
  await page.unroute(viewer)
  await retry(page).click()
  await expect(page.locator('.photos .pswp__img').first()).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).click()
  expect(await startOf(page)).toBe(start)
  await expect(option(page, '切断电源')).toBeChecked()
  const [attempt] = attemptsOf(platform, 'exam-01')
  expect(attempt).toMatchObject({ switchTimes: 0 })
  expect(attempt!.submitTime).toBeUndefined()
})

/** Where the member is as the update comes, and the code of the page that follows. */
const places = { 'the details': /\/ExamPage-/, 'the paper': /\/ExamRecord-/ }

// Makes four tests: each of the two places with a quick and with a slow update.
for (const [place, nextPage] of Object.entries(places))
  for (const isSlow of [false, true])
    test(`${isSlow ? 'a rolling update' : 'an update'} on ${place} of an exam is no departure`, async ({
      page,
      context,
      open,
      signIn,
      platform,
    }) => {
      forbidDepartures(platform.data)
      await page.clock.install()
      // A slow update returns a function that completes it; a quick one is done at once and
      // returns undefined. That is why the calls below use ?. on the result.
      const update = async () =>
        isSlow ? publishSlowly(context, nextPage) : void (await publishNext(context))
      await signIn()
      await open('/activity/basic/exam/exam-01')
      const start = box(page).getByRole('button', { name: /开始考试/ })
      await expect(start).toBeVisible()
      const isOnPaper = place === 'the paper'
      // On the details page the update comes before the exam starts, on the paper only after an
      // answer is given.
      const finish = isOnPaper ? undefined : await update()
      await start.click()
      // Either view may follow: the paper, or the start button again if the client has reloaded
      // itself.
      await finish?.(option(page, '切断电源').or(start))
      // A client that has started anew asks again before the time runs.
      await expect(async () => {
        if (await start.isVisible()) await start.click({ timeout: 1000 })
        await option(page, '切断电源').click({ timeout: 2000 })
      }).toPass()
      const finishAfter = isOnPaper ? await update() : undefined
      if (isOnPaper) {
        // The viewer is opened after the update, when its code may have to be fetched from a
        // release that has been replaced.
        await lookAtPicture(page)
        await page.getByRole('button', { name: '关闭' }).click()
        await expect(option(page, '切断电源')).toBeChecked()
      }
      await handIn(page)
      await confirm(page).click()
      await expect(box(page)).toContainText('交卷成功')
      await confirm(page).click()
      const answers = page.getByRole('button', { name: '查看答卷' })
      await finishAfter?.(answers)
      await answers.click()
      await expect(option(page, '切断电源')).toBeChecked()
      // One attempt without a departure, even where start had to be tapped twice.
      expect(attemptsOf(platform, 'exam-01')).toMatchObject([{ switchTimes: 0 }])
    })
