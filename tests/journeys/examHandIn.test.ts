/*
 * Drives handing in exam-01 through the page and compares what the member sees with the attempt
 * that the platform has stored. The tests begin the paper the same way and then disturb one thing:
 * the answer to the hand-in, the clock and the network, or a picture upload. Page and platform are
 * checked apart, since a message in the box does not prove that the stored status has moved.
 */
import { examAPI } from '../../src/api/exam'
import { leaveAndReturn } from './support/away'
import { attemptsOf, begin, box, confirm, handIn, invigilate, option } from './support/exams'
import { expect, expectToast, test } from './fixture'

test('only an answer that says so closes the paper; what a rule hands in goes again until it is taken', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // Fakes one hand-in answer and then steps aside, so that request never reaches the platform but
  // the next one does. It has to be registered before the tap that sends the request.
  const answer = (json: object) =>
    page.route(`**/${examAPI.submitPape}`, route => route.fulfill({ json }), { times: 1 })
  await signIn()
  await begin({ page, open }, 'exam-01')
  await option(page, '切断电源').click()
  await answer({ status: 0 })
  await handIn(page)
  await confirm(page).click()
  await expectToast(page, '操作失败，请稍后重试')
  await expect(box(page)).toBeHidden()
  await expect(option(page, '切断电源')).toBeChecked()
  // The platform never heard of this hand-in, so its attempt still runs.
  expect(attemptsOf(platform, 'exam-01')[0]!.status).toBe(1)

  // Questions were changed, and nobody can answer them anew.
  await answer({ status: 3, content: '[]' })
  await invigilate(page, { act: 'collect', id: attemptsOf(platform, 'exam-01')[0]!.id })
  await expect(box(page)).toContainText('监考')
  await expect.poll(() => attemptsOf(platform, 'exam-01')[0]!.status).toBeGreaterThan(3)
})

test('a phone without a network that sleeps through the end takes no more answers, unless the time is another', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  const later = 45 * 60_000
  // setSystemTime moves Date without firing timers, much as a phone finds the time when it wakes.
  const sleep = () =>
    leaveAndReturn(page, async () =>
      page.clock.setSystemTime((await page.evaluate(() => Date.now())) + later),
    )
  await signIn()
  await page.clock.install()
  await begin({ page, open }, 'exam-01')
  await option(page, '穿戴好防护用品').click()
  await context.setOffline(true)
  await sleep()
  await expect(box(page)).toContainText('本次作答已结束。当前没有网络')

  // Its clock was set, and it has not slept at all.
  await context.setOffline(false)
  await expect(box(page)).toBeHidden()
  await option(page, '切断电源').click()
  await context.setOffline(true)
  await sleep()
  await expect(box(page)).toContainText('本次作答已结束。当前没有网络')
  // The page's clock has jumped twice, 90 minutes in all, but the platform's moves by 45: the
  // first jump was a changed setting, the second is time that has passed.
  platform.data.clockAhead = later
  await context.setOffline(false)
  await expect(box(page)).toContainText('考试时间已到')
  expect(attemptsOf(platform, 'exam-01')[0]!.status).toBeGreaterThan(3)
})

test('a paper waits for its last picture, however slow it is', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  await signIn()
  await page.clock.install()
  await begin({ page, open }, 'exam-01')
  const release = await line.hold('api/v1/human/file/upload')
  const essay = page.getByRole('article').last()
  // The wait starts before the tap, or the event could be missed.
  const chooser = page.waitForEvent('filechooser')
  await essay.getByRole('button', { name: /0\/9/ }).click()
  await (await chooser).setFiles('platform/media/covers/news-01.webp')
  // Fires the timers that fall due within 31 seconds, so a shorter limit on the upload would
  // strike here.
  await page.clock.runFor(31_000)
  await handIn(page)
  await confirm(page).click()
  await expect(box(page)).toContainText('图片还在上传')
  release()
  await expect(box(page)).toContainText('交卷成功')
  const pictures = Object.values(attemptsOf(platform, 'exam-01')[0]!.answers).flatMap(
    ({ answerImageList }) => answerImageList ?? [],
  )
  // A hand-in that did not wait would leave 0 pictures, an upload counted twice would leave 2.
  expect(pictures).toHaveLength(1)
})
