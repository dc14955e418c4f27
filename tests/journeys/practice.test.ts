/*
 * Answers practices on one or two devices of the same member and checks which answers survive
 * reloads, lost requests and a client that ends. The helpers open a practice, answer its questions
 * in order and hand it in; `withoutLine` leaves answers behind on the device that the platform has
 * not heard of. Opening the practice again then shows how this draft meets the platform's latest
 * attempt: joined to it, offered to the member, or dropped. The counts in that attempt's
 * `progress` are the measure.
 */
import type { Page } from '@playwright/test'
import { activityAPI } from '../../src/api/activity'
import { Refusal } from '../../platform/core/exchange'
import type { PlatformData } from '../../platform/types'
import { expect, expectToast, test, type Phone } from './fixture'

const { practiceSubmitAnswer } = activityAPI.practice
const confirm = (page: Page) => page.getByRole('button', { name: '确认答案' }).click()
const next = (page: Page) => page.getByRole('button', { name: '下一题' }).click()

async function begin({ page, open }: Pick<Phone, 'page' | 'open'>, list = 'index') {
  await open(`/exam/practice/${list}`)
  await page.getByText('数据分析入门练习').click()
}
async function answer(page: Page, ...options: string[]) {
  for (const [place, name] of options.entries()) {
    // Moves on before each option but the first, so it starts on the question that is open and
    // ends on the last one answered, not behind it.
    if (place) await next(page)
    await page.getByRole('radio', { name }).click()
    await confirm(page)
  }
}
async function handIn(page: Page) {
  await page.getByRole('button', { name: '答题卡' }).click()
  await page.getByRole('button', { name: '交卷' }).click()
  await page.getByRole('button', { name: '确定' }).click()
}
/** Nothing of what is answered meanwhile arrives, and then the client ends. */
async function withoutLine(page: Page, work: () => Promise<unknown>) {
  const route = `**/${practiceSubmitAnswer}`
  // Set on the context and taken off after the page has gone, so that no late try of the old page
  // slips through.
  await page.context().route(route, request => request.abort())
  await work()
  // Nobody can keep back what a page sends as it goes.
  await page.evaluate(() =>
    addEventListener('visibilitychange', event => event.stopImmediatePropagation(), true),
  )
  await page.goto('about:blank')
  await page.context().unroute(route)
}
const lastAttempt = (data: PlatformData) => data.practice.attempts.where({ memberId: 'member-01' }).at(-1)
/**
 * The hint comes up the first time a device opens a practice. Later openings on the same device go
 * without this step.
 */
const passHint = (page: Page) => page.getByText('左右滑动，切换题目').click()

test('a practice outlives a reload, and what was wrong can be practised again', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await begin({ page, open })
  await passHint(page)
  await page.getByRole('radio', { name: '饼图' }).click()
  await confirm(page)
  await expect(page.getByText('回答错误')).toBeVisible()
  await expect(page.getByText('次作答，正确率')).toBeVisible()
  await next(page)
  await page.getByRole('radio', { name: '中位数' }).click()
  await confirm(page)
  await expect(page.getByText('回答正确')).toBeVisible()
  const progress = () => lastAttempt(platform.data)?.progress
  // The answer has to be with the platform before the reload, which could otherwise cut it off on
  // its way.
  await expect.poll(() => progress()?.correctNum).toBe(1)

  await page.reload()
  await expect(page.getByText('2/4')).toBeVisible()
  await expect(page.getByRole('radio', { name: '中位数' })).toBeChecked()
  await next(page)
  // Some of the right options only: wrong, with a correct part.
  await page.getByRole('checkbox', { name: '重复的行' }).click()
  await confirm(page)
  await expect(page.getByText('回答错误')).toBeVisible()

  await handIn(page)
  // Three of four questions were answered. One was right, and the rate is taken over all four: 1/4
  // is 25%.
  await expect(page.getByText('3/4')).toBeVisible()
  await expect(page.getByText('25%')).toBeVisible()
  await page.getByRole('button', { name: '查看', exact: true }).click()
  await expect(page.getByText('1/3')).toBeVisible()
  await page.goBack()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/practice\/index/)

  await page.getByRole('link', { name: '错题本' }).click()
  // Two went wrong, the first question and the one answered in part. The question left open is not
  // counted among them.
  await page.getByRole('link', { name: /数据分析入门练习\s*2/ }).click()
  await expect(page.getByText('1/2')).toBeVisible()
})

test('a practice whose saved answers are refused begins afresh', async ({ page, open, signIn, platform }) => {
  await signIn()
  // A refusal is an answer: the saved state cannot be had, so starting at question 1 is right. A
  // lost request, as in the next test, must not lead there.
  platform.data.failNext(activityAPI.practice.practiceDetail, new Refusal(3, 'broken'))
  await begin({ page, open })
  await expect(page.getByText('1/4')).toBeVisible()
})

test('who cannot reach the saved answers starts no new attempt over them, and a lost hand-in says so', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn()
  await open('/exam/practice/index')
  // Once for the list, which opens the page all the same, and once for the page.
  await line.loseRequest(activityAPI.practice.practiceDetail)
  await line.loseRequest(activityAPI.practice.practiceDetail)
  await page.getByText('安全生产十分钟').click()
  await expect(page.getByRole('button', { name: '重新加载' })).toBeVisible()
  // An attempt begun now could cover saved answers that merely could not be fetched, so there must
  // be none before the reload button has worked.
  expect(platform.data.practice.attempts.all()).toHaveLength(0)
  await page.getByRole('button', { name: '重新加载' }).click()
  await passHint(page)

  // The platform has taken the hand-in, but the client sees a failure. Handing in again must lead
  // to the result and not to an error.
  await line.loseAnswer(activityAPI.practice.submit)
  await handIn(page)
  await expectToast(page, /网络/)
  await handIn(page)
  await expect(page.getByText('练习结果')).toBeVisible()
})

for (const had of ['nothing', 'the first answer'] as const)
  test(`a practice that was answered without a line is there again, where the platform had ${had} of it`, async ({
    page,
    open,
    signIn,
    line,
    platform,
  }) => {
    const progress = () => lastAttempt(platform.data)?.progress
    const start = async () => {
      await begin({ page, open })
      await passHint(page)
    }
    await signIn()
    if (had === 'nothing')
      await withoutLine(page, async () => {
        await start()
        await answer(page, '饼图', '中位数')
      })
    else {
      await start()
      await expect.poll(progress).toBeTruthy()
      // The platform stores this answer while the client takes it for lost. If it is sent again it
      // must not count twice: wrongNum stays 1.
      await line.loseAnswer(practiceSubmitAnswer)
      await answer(page, '饼图')
      await expect.poll(() => progress()?.wrongNum).toBe(1)
      // `answer` does not move on before its first option, so the step to the second question is
      // made here.
      await next(page)
      await withoutLine(page, () => answer(page, '中位数'))
    }

    await begin({ page, open })
    // The member is asked only where the platform knew nothing of the attempt. A draft of an
    // attempt that it knows joins without a question.
    if (had === 'nothing') await page.getByRole('button', { name: '确定' }).click()
    await expect(page.getByRole('radio', { name: '中位数' })).toBeChecked()
    await page.getByRole('button', { name: '收藏' }).click()
    await expect.poll(() => [progress()?.wrongNum, progress()?.correctNum]).toEqual([1, 1])
  })

test('what a phone could not save lies over nothing that came later on another device', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  const attempt = () => lastAttempt(platform.data)
  await signIn()
  await begin({ page, open })
  await passHint(page)
  await answer(page, '折线图')
  await expect.poll(() => attempt()?.progress?.correctNum).toBe(1)
  await next(page)
  await withoutLine(page, () => answer(page, '中位数'))
  // Further on, after an hour.
  Object.assign(attempt()!.progress!, { currentIndex: 4, time: 3600 })
  await begin({ page, open })
  // The platform's place, question 4, wins over question 2, where this phone had stopped.
  await expect(page.getByText('4/4')).toBeVisible()
  await page.getByRole('button', { name: '收藏' }).click()
  // Both sides are kept: the phone's unsaved answer makes 2 right ones, and the time does not fall
  // back below the 3600 seconds of the other device.
  await expect
    .poll(() => [attempt()?.progress?.correctNum, Number(attempt()?.progress?.time) >= 3600])
    .toEqual([2, true])
  await handIn(page)
  await expect(page.getByText('练习结果')).toBeVisible()

  await begin({ page, open })
  // Waits until the latest attempt is the new one and the platform has it. The computer then
  // continues and ends this same attempt, to which the phone's draft belongs.
  await expect.poll(() => !attempt()!.isOver && attempt()!.progress).toBeTruthy()
  await withoutLine(page, () => answer(page, '饼图'))
  const computer = await colleague('linxiao')
  await begin(computer)
  await passHint(computer.page)
  await answer(computer.page, '折线图')
  await handIn(computer.page)
  await expect(computer.page.getByText('练习结果')).toBeVisible()
  // The next attempt is another one.
  await begin({ page, open })
  await expect(page.getByRole('radio', { name: '饼图' })).not.toBeChecked()
  await answer(page, '折线图')
  await expect(page.getByText('回答正确')).toBeVisible()
})

test('answers of an attempt that the platform never heard of come into the next one only if they are wanted', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn()
  await withoutLine(page, async () => {
    await begin({ page, open })
    await passHint(page)
    await answer(page, '饼图')
  })
  const computer = await colleague('linxiao')
  await begin(computer)
  await passHint(computer.page)
  await answer(computer.page, '折线图')
  await handIn(computer.page)
  await expect(computer.page.getByText('练习结果')).toBeVisible()

  await begin({ page, open })
  await page.getByRole('button', { name: '放弃草稿' }).click()
  // Giving up the draft leaves a new attempt with nothing in it, neither the phone's wrong answer
  // nor the computer's right one from the attempt before.
  await expect.poll(() => lastAttempt(platform.data)?.progress).toMatchObject({ wrongNum: 0, correctNum: 0 })
  await expect(page.getByRole('radio', { name: '饼图' })).not.toBeChecked()
  // The draft must be gone from the device too, or the reload would bring it back.
  await page.reload()
  await expect(page.getByRole('radio', { name: '折线图' })).toBeVisible()
  await expect(page.getByRole('radio', { name: '饼图' })).not.toBeChecked()
})

test('answers that never arrived can join an attempt that was begun on another device since', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn()
  await withoutLine(page, async () => {
    await begin({ page, open })
    await passHint(page)
    await answer(page, '饼图', '中位数')
  })
  const computer = await colleague('linxiao')
  await begin(computer)
  await passHint(computer.page)
  await answer(computer.page, '折线图')
  // The computer's attempt has to be known to the platform before the phone opens the practice, or
  // there would be nothing to join.
  await expect.poll(() => lastAttempt(platform.data)?.progress?.correctNum).toBe(1)

  await begin({ page, open })
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('radio', { name: '中位数' })).toBeChecked()
  await page.getByRole('button', { name: '收藏' }).click()
  // The first question was answered on both devices, and the platform's right answer stands
  // against the draft's wrong one. The second comes from the draft: 2 right, 0 wrong.
  await expect.poll(() => lastAttempt(platform.data)?.progress).toMatchObject({ wrongNum: 0, correctNum: 2 })
})

test('a book of wrong answers that has become shorter opens on one of its questions', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { book, practices } = platform.data.practice
  const practice = practices.require('practice-03')
  const entries = practice.questions
    .slice(0, 3)
    .map(({ id: questionId }) => book.insert({ memberId: 'member-01', practiceId: practice.id, questionId }))
  await signIn()
  await withoutLine(page, async () => {
    await begin({ page, open }, 'wrong')
    await passHint(page)
    await answer(page, '折线图', '中位数')
  })
  // Of three entries the first remains. The phone had stopped at the second question, a place that
  // no longer exists, so it has to open on 1/1.
  for (const { id } of entries.slice(1)) book.remove(id)
  await begin({ page, open }, 'wrong')
  await expect(page.getByText('1/1')).toBeVisible()
  await expect(page.getByRole('radio', { name: '折线图' })).toBeVisible()
})
