/*
 * Plays taps, drags and steps back that arrive while the app is still moving or answering the one
 * before, and checks that they do nothing beyond it. Time is held in two ways: sheets get an
 * hour-long transition that `lead` moves by hand, other pages stand on a stopped clock. Most
 * positions are measured before the first touch, because the later ones go to bare screen
 * coordinates and must meet whatever lies there by then. Drags go through a browser debugging
 * session, which can send the single phases of a touch.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, playByClock, stopClock, test } from './fixture'
import { tapPicture } from './support/sections'

/* What a second tap meets while the first is still being answered. Elsewhere journeys do without movement. */
test.use({ contextOptions: { reducedMotion: 'no-preference' } })

/** Sheets stay on their way until the journey leads them on: a busy machine would miss it. */
const holdSheets = (page: Page) => page.addStyleTag({ content: ':root:root { --van-duration-base: 3600s }' })

/** Leads the sheet with this row on until the row is there. */
const lead = (row: Locator, share: number, isThere: () => Promise<boolean>) =>
  expect(async () => {
    // The whole step is repeated until it passes, since the sheet may not be there or may not have
    // begun to move at the first try.
    await row.page().evaluate(to => {
      for (const part of document.querySelectorAll('.van-popup, .van-overlay'))
        for (const movement of part.getAnimations()) {
          // In milliseconds. A plain movement of 3600 s is set to 1,800,000 by a share of 0.5, and
          // to 3,599,980 by a share of 1, which leaves 20 ms to run.
          const end = Number(movement.effect!.getComputedTiming().endTime)
          // The last moment passes by itself: a browser may not tell of an end that it was set to.
          movement.currentTime = Math.min(end * to, end - 20)
        }
    }, share)
    expect(await isThere()).toBe(true)
  }).toPass()

/** Taps it, and the same spot once more while it slides away. */
async function tapTwice(row: Locator) {
  const page = row.page()
  const isMoving = page.locator('.van-popup-slide-bottom-enter-active')
  // Without the enter class the sheet has come to rest, so the box measured next is where the row
  // stays.
  await lead(row, 1, async () => (await row.isVisible()) && !(await isMoving.count()))
  const { x, y, width, height } = (await row.boundingBox())!
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
  await tap()
  // The row's top has to be below its old bottom edge. The spot then belongs to something else,
  // which is what the second tap could choose by mistake.
  await lead(row, 0.5, async () => (await row.boundingBox())!.y > y + height)
  await tap()
  await lead(row, 1, () => row.isHidden())
}

test('a second tap on a sheet that closes chooses nothing else', async ({ page, open, signIn }) => {
  await signIn('wangyutong')
  await open('/classroom-book-form/add')
  // It bears the room's name, so it can be found only once the room has been chosen.
  const chosen = page.getByRole('main').getByRole('button', { name: '205 教室', exact: true })
  const entry = (name: string) => page.locator('.van-action-sheet').getByRole('button', { name })
  await holdSheets(page)
  await page.getByRole('button', { name: '请选择', exact: true }).tap()
  await tapTwice(entry('205 教室'))
  await chosen.tap()
  // Slipping from the cancel button to a room would replace the choice, so the old one must still
  // be shown afterwards.
  await tapTwice(entry('取消'))
  await expect(chosen).toBeVisible()
})

test('a second tap on the way back leads no further', async ({ page, open, signIn }) => {
  // Installed before the app is opened, so that the timers it starts are under the test's control.
  await page.clock.install()
  await signIn()
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  const arrow = page.getByRole('button', { name: '返回' })
  for (const path of ['/activity/exam', '/exam/practice/index']) {
    // Leaves home, exam and practice in the history: one step back ends at the exam, a second one
    // would end at home.
    await page.evaluate(to => window.lkhVue.$router.push(to), path)
    await expect(arrow).toBeVisible()
  }
  await stopClock(page)
  const { x, y } = (await arrow.boundingBox())!
  const tap = () => page.touchscreen.tap(x + 20, y + 20)
  await tap()
  await expect(page).toHaveURL(/activity\/exam/)
  await tap()
  await page.clock.resume()
  // A trial waits until the arrow could be clicked but doesn't click it. The address is then
  // checked on a settled page, and the real click below shows that the arrow works again.
  await arrow.click({ trial: true })
  await expect(page).toHaveURL(/activity\/exam/)
  await arrow.click()
  await expect(page).toHaveURL(/home/)
})

test('the way back, taken several times before a busy phone hears of it, closes a sheet alone', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('wangyutong')
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  const lists = ['/activity', '/activity/research', '/activity/exam']
  // Puts the form between two runs of three lists, and going back by three lands on it. The result
  // of `push` is dropped, as it would have to be serialised on its way to the test.
  for (const path of [...lists, '/classroom-book-form/add', ...lists])
    await page.evaluate(to => window.lkhVue.$router.push(to).then(() => undefined), path)
  // Pages lie ahead, too.
  await page.evaluate(() => history.go(-3))
  const room = page.locator('.van-action-sheet').getByRole('button', { name: '205 教室' })
  for (const times of [2, 3]) {
    await page.getByRole('button', { name: '请选择', exact: true }).click()
    await expect(room).toBeVisible()
    await page.evaluate(count => {
      // All steps are asked for in one go, before the page can hear of the first. In the second
      // round the form's button is needed again, so the first must not have left the form.
      for (let step = 0; step < count; step++) history.back()
    }, times)
    await expect(room).toBeHidden()
  }
  // One step has to lead to the last list before the form: closing sheets has neither used up that
  // entry nor left another in between.
  await page.goBack()
  await expect(page).toHaveURL(/activity\/exam/)
})

test('a second tap on "确认答案" passes over no verdict', async ({ page, open, signIn }) => {
  await page.clock.install()
  await signIn()
  await open('/exam/practice/index')
  await page.getByText('数据分析入门练习').click()
  await page.getByText('左右滑动，切换题目').click()
  await page.getByRole('radio', { name: '饼图' }).click()
  await stopClock(page)
  const { x, y } = (await page.getByRole('button', { name: '确认答案' }).boundingBox())!
  // Both taps fall into the same moment of the page's clock, at a point measured while the button
  // was still "确认答案".
  for (let tap = 0; tap < 2; tap++) await page.touchscreen.tap(x + 20, y + 20)
  await page.clock.resume()
  await page.getByRole('button', { name: '下一题' }).click({ trial: true })
  // Still the first of four questions: the second tap has not gone on to the next.
  await expect(page.getByText('1/4')).toBeVisible()
  await expect(page.getByText('回答错误')).toBeVisible()
})

test('a film plays on and counts when the phone has taken its line from the finger', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await playByClock(page)
  await signIn()
  await open('/study/course/detail/course-02')
  await page.getByRole('button', { name: '开始学习' }).click()
  const player = page.locator('.player')
  await expect(player.locator('.clock')).toContainText('00:01 / 03:00')
  await stopClock(page)
  await tapPicture(player)
  const { x, y, width } = (await player.getByRole('slider').boundingBox())!
  const session = await page.context().newCDPSession(page)
  // Shares are parts of the slider's width, 0.2 being a fifth from its left. A cancelled touch is
  // sent without any, since the protocol allows no points there.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchCancel', ...shares: number[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: shares.map(share => ({ x: x + width * share, y: y + 20 })),
    })
  await touch('touchStart', 0.2)
  for (const share of [0.4, 0.6, 0.8]) await touch('touchMove', share)
  await touch('touchCancel')
  // Runs 62 seconds of page time, enough for 60 to be reported. A film that stayed paused after
  // the cancelled touch would not get there.
  await page.clock.runFor(62_000)
  const own = { memberId: 'member-01', resourceId: 'course-02-resource-1' }
  const reported = () => data.study.progress.where(own)[0]?.studyTotalTime
  await expect.poll(reported).toBe(60)
})

test('"确定" takes what a wheel comes to rest at, and not where it stood before', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('wangyutong')
  await open('/class/teacher/notice-form')
  const field = page.locator('[name=businessId]')
  await field.tap()
  const wheel = page.locator('.van-picker-column')
  await expect(page.locator('.van-popup-slide-bottom-enter-active')).toHaveCount(0)
  const { x, y, height } = (await wheel.boundingBox())!
  const session = await page.context().newCDPSession(page)
  // Ways are pixels upwards from the middle of the wheel, hence the minus.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ways: number[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: ways.map(way => ({ x: x + 60, y: y + height / 2 - way })),
    })
  await touch('touchStart', 0)
  for (const way of [20, 40, 60]) await touch('touchMove', way)
  await touch('touchEnd')
  // Tapped right after the finger has left, while the wheel may still be rolling.
  await page.getByRole('button', { name: '确定' }).tap()
  await expect(wheel).toBeHidden()
  const chosen = await wheel.locator('.van-picker-column__item--selected').textContent()
  // The first entry is where the wheel stood, so this proves that the drag moved it. Roles leave
  // out hidden elements unless told otherwise, and the sheet is closed by now.
  expect(chosen).not.toBe(await wheel.getByRole('button', { includeHidden: true }).first().textContent())
  await expect(field).toContainText(chosen!)
})

test('a time that has passed is moved to one that may be chosen, at each opening', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const old = { finishTime: Date.now() - 3 * 24 * 3_600_000, status: 1 as const }
  // `Object.assign` hands back the record it has written to, so the id belongs to the very package
  // that is now three days overdue.
  const { id } = Object.assign(data.study.packages.require('package-1'), old)
  await signIn('chensiyuan')
  await open(`/center/director/send-learning-package?id=${id}`)
  // Found by the year it begins with, so that the same locator still fits after the date has
  // changed.
  const end = page.getByRole('button', { name: /^20\d\d-/ })
  const before = await end.textContent()
  await end.tap()
  // The first opening is left without a choice; the second has to offer a valid time all the same.
  await page.getByRole('button', { name: '关闭' }).tap()
  await expect(page.locator('.van-picker:visible')).toHaveCount(0)
  await end.tap()
  await page.getByRole('button', { name: '确定' }).last().tap()
  await expect(page.locator('.van-picker:visible')).toHaveCount(0)
  expect((await end.textContent())! > before!).toBe(true)
})
