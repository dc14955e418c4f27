/*
 * These journeys play quiz games in the client and take the right answers from the platform's own
 * data, so no solution is written down here. The time for a question is set before a game is
 * entered, and tests that move time install the page's clock before the client loads. Two of them
 * cut a level down to one question, so a single answer ends the game. Replies are lost or held
 * back through `line`, which has to be told before the tap that sends the answer.
 */
import type { Page } from '@playwright/test'
import { gameAPI } from '../../src/api/game'
import type { AuthoredQuestion } from '../../platform/data/exams/questions'
import { expect, expectToast, stopClock, test } from './fixture'

/** No question runs out of time, however busy the machine is. */
const unhurried = 600

const next = (page: Page) => page.getByRole('button', { name: '下一题' }).click()

/** Answers as somebody does who knows. */
async function answer(page: Page, { type, solution, questionAttrCopys }: AuthoredQuestion) {
  // A question of type 3 is true or false, with '1' for 正确. For the others the solution is a place
  // counted from zero, so '2' picks the third option.
  const right = type === 3 ? (solution === '1' ? '正确' : '错误') : questionAttrCopys[Number(solution)]!.value
  await page.getByRole('radio', { name: right }).click()
}

test('passing a level opens the next one and moves the ranking', async ({ page, open, signIn, platform }) => {
  platform.data.games.seconds = unhurried
  await signIn()
  await open('/game')
  await expect(page.getByText('150/300')).toBeVisible()
  await expect(page.getByRole('progressbar').locator('i')).toHaveAttribute('style', /width: 50%/)
  await page.getByRole('link', { name: /闯关赛/ }).click()
  await page.getByText('产品知识大闯关').click()
  const level = (name: string) => page.locator('li').getByRole('button', { name, exact: true })
  await expect(level('1')).toBeVisible()
  // A level that is not open yet has no button, so the count of zero shows that it is locked.
  await expect(level('2')).toHaveCount(0)
  await level('1').click()
  const questions = platform.data.games.games.require('game-03').levels[0]!
  for (const [place, question] of questions.entries()) {
    await expect(page.getByText(`${place + 1}/4`)).toBeVisible()
    await answer(page, question)
    await next(page)
  }
  await expect(page.getByText('闯关成功')).toBeVisible()
  // The level adds 100 points to the 150 from the start. The ranking further down shows the same
  // 100 as the player's own.
  await expect(page.getByText('250/300')).toBeVisible()
  await page.getByRole('button', { name: '答题回顾' }).click()
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(1)
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(page.getByText('闯关成功')).toBeVisible()
  // The browser's own way back finds the map too.
  await page.goBack()
  await expect(level('2')).toHaveAttribute('aria-current', 'true')
  await page.getByRole('link', { name: '排行榜' }).click()
  await expect(page.locator('.own')).toContainText('100')
})

test('a lost reply costs neither question nor points', async ({ page, open, signIn, line, platform }) => {
  platform.data.games.seconds = unhurried
  await signIn()
  await open('/gameList/0')
  await page.getByText('产品达人五连答').click()
  await answer(page, platform.data.games.games.require('game-02').levels[0]![0]!)
  // Only the reply is lost, so the page cannot know whether its answer counted. Trying again must
  // lead to question 2 of 5 with 10 points.
  await line.loseAnswer(gameAPI.postQuestion)
  await next(page)
  await expectToast(page, /网络/)
  await page.getByRole('button', { name: /重试/ }).click()
  await expect(page.getByText('2/5')).toBeVisible()
  await expect(page.locator('.points')).toContainText('10')
})

test('who stays away misses questions, and is told how many', async ({ page, open, signIn, platform }) => {
  platform.data.games.seconds = unhurried
  await page.clock.install()
  await signIn()
  await open('/gameList/0')
  await page.getByText('安全知识快问快答').click()
  await expect(page.getByRole('timer')).toBeVisible()
  await stopClock(page)
  await page.evaluate(() => document.dispatchEvent(new Event('pause')))
  // With 600 seconds for each question this is 2,100,000 milliseconds: three questions run out,
  // and the half ends well inside the fourth. The message therefore says 3.
  await page.clock.runFor(3.5 * unhurried * 1000)
  await page.evaluate(() => document.dispatchEvent(new Event('resume')))
  await page.clock.resume()
  await expectToast(page, '离开期间错过了 3 题')
})

test('a game that was left says nothing on other pages', async ({ page, open, signIn, line, platform }) => {
  platform.data.games.seconds = unhurried
  const [questions] = platform.data.games.games.require('game-03').levels
  // This shortens the platform's own array, before the level is entered. The game then has one
  // question, shown as 1/1.
  questions!.splice(1)
  await signIn()
  await open('/game')
  await page.getByRole('link', { name: /闯关赛/ }).click()
  await page.getByText('产品知识大闯关').click()
  const level = page.locator('li').getByRole('button', { name: '1', exact: true })
  await level.click()
  await answer(page, questions![0]!)
  // The held reply would end the first game. That game is left and the level entered again, so the
  // reply arrives while a second game is on.
  const release = await line.holdAnswer(gameAPI.postQuestion)
  await next(page)
  const question = page.getByText('答题还没有结束，确定离开吗？')
  await page.goBack()
  await page.getByRole('button', { name: '确定' }).click()
  await level.click()
  await expect(page.getByText('1/1')).toBeVisible()
  await page.goBack()
  await expect(question).toBeVisible()
  // Listening starts before the release, since a response that had already passed would never be
  // caught.
  const isHeard = page.waitForResponse(response => response.url().includes(gameAPI.postQuestion))
  release()
  await isHeard
  await page.getByRole('button', { name: '取消' }).click()
  await expect(question).toBeHidden()
  await expect(page.getByText('1/1')).toBeVisible()
  await expect(page.getByText('闯关成功')).toBeHidden()
})

test('a game that ends while its player is asked about leaving shows the result, and the ways back hold', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  platform.data.games.seconds = unhurried
  const [questions] = platform.data.games.games.require('game-03').levels
  questions!.splice(1)
  await page.clock.install()
  let entered = 0
  // `Number` turns the match into 0 or 1, so `entered` counts the requests that start a game.
  page.on('request', request => void (entered += Number(request.url().includes(gameAPI.gameEnter))))
  await signIn()
  await open('/game')
  await page.getByRole('link', { name: /闯关赛/ }).click()
  await page.getByText('产品知识大闯关').click()
  const level = page.locator('li').getByRole('button', { name: '1', exact: true })
  await level.click()
  await answer(page, questions![0]!)
  await page.goBack()
  const question = page.getByText('答题还没有结束，确定离开吗？')
  await expect(question).toBeVisible()
  await stopClock(page)
  // One second more than a question lasts. The answer was chosen but 下一题 never tapped, so the end
  // of the time closes the game, and the chosen answer still counts.
  await page.clock.runFor((unhurried + 1) * 1000)
  await page.clock.resume()
  await expect(page.getByText('闯关成功')).toBeVisible()
  await expect(question).toBeHidden()
  // The dialog had stopped an earlier step back. Now one step leads to the map of levels and the
  // next to the list of games, with no result or question in between.
  await page.goBack()
  await expect(level).toBeVisible()
  await page.goBack()
  await expect(page.getByText('产品知识大闯关')).toBeVisible()
  // Who passes through the level on the way back plays no new game.
  expect(entered).toBe(1)
})
