/*
 * Checks that days and times in the app follow the clock, over night and across time zones. The
 * browser's clock is moved with Playwright while the test process keeps real time, so expected
 * dates are computed here and then looked for on the page or in its requests. A night is played by
 * moving the clock and then sending a resume event.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './fixture'

const hour = 3_600_000
/**
 * Uses the time zone of the test process. Months count from 0, hence the + 1: 5 March 2026 gives
 * 2026-03-05.
 */
const nameOf = (time: number) => {
  const day = new Date(time)
  const two = (part: number) => String(part).padStart(2, '0')
  return `${day.getFullYear()}-${two(day.getMonth() + 1)}-${two(day.getDate())}`
}

/** A day of the calendar. Tasks may name it, too. */
const dayOf = (page: Page, time: number) => page.getByRole('button', { name: nameOf(time), exact: true })

/** The phone lies aside until the next morning. */
async function sleep(page: Page) {
  // Setting the time fires no timers, so the resume event below is what gives the page a reason to
  // look at the clock.
  await page.clock.setSystemTime(Date.now() + 24 * hour)
  await page.evaluate(() => void document.dispatchEvent(new Event('resume')))
}

test('the stages of a class say on which day a lesson is', async ({ page, open, signIn }) => {
  await signIn()
  await open('/classdetails/class-01')
  const stage = page.getByRole('button', { name: /第四阶段/ })
  await stage.click()
  const lesson = page.getByRole('article').filter({ hasText: '结营分享会' })
  await expect(lesson.locator('time')).toHaveText(/\d+-\d+ \d\d:\d\d – \d\d:\d\d$/)
})

test('a day that was today moves along overnight, and a chosen one stays', async ({ page, open, signIn }) => {
  await signIn()
  await page.clock.install()
  await open('/class/calendar/class-01')
  const day = (time: number) => dayOf(page, time)
  const [today, tomorrow] = [Date.now(), Date.now() + 24 * hour]
  await expect(day(today)).toHaveAttribute('aria-pressed', 'true')
  // Waiting starts before the night, because a request sent during sleep would otherwise be
  // missed.
  const asked = page.waitForRequest(request => request.url().includes(nameOf(tomorrow)))
  await sleep(page)
  await asked
  await expect(day(tomorrow)).toHaveAttribute('aria-pressed', 'true')
  await expect(day(tomorrow)).toHaveClass(/today/)

  // Brings the browser back from tomorrow, where the first half left it.
  await page.clock.setSystemTime(Date.now())
  await open('/home/center')
  const cell = (time: number) => page.locator(`[data-day="${nameOf(time)}"]`)
  await expect(cell(today)).toHaveAttribute('aria-pressed', 'true')
  await page.getByText('我的学习').click()
  await expect(cell(today)).toBeHidden()
  await page.clock.setSystemTime(tomorrow)
  await page.goBack()
  await expect(cell(tomorrow)).toHaveAttribute('aria-pressed', 'true')
})

test('the learning time of this year reaches to this morning', async ({ page, open, signIn, platform }) => {
  await signIn()
  await page.clock.install()
  await open('/profile/learn-time')
  await expect(page.getByRole('tab', { name: '今年' })).toBeVisible()
  // The platform has to reach the next day too, so that its idea of this morning agrees with the
  // browser's.
  platform.data.clockAhead = 24 * hour
  const asked = page.waitForRequest(request => request.url().includes(nameOf(Date.now() + 24 * hour)))
  await sleep(page)
  await asked
})

test.describe('far west of the company', () => {
  test.use({ timezoneId: 'America/New_York' })
  // The offset is positive west of Greenwich; a machine at UTC+8 gives -480 and runs the test.
  test.skip(new Date().getTimezoneOffset() > 0, 'The demo company lives by the clock of this machine.')

  test('a lesson of the company’s next morning stands at this evening', async ({
    page,
    open,
    signIn,
    platform,
  }) => {
    const today = new Intl.DateTimeFormat('en-CA', { timeZone: 'America/New_York' }).format()
    const lesson = platform.data.training.activities.find(({ classId }) => classId === 'class-01')!
    // 25 hours after midnight UTC is 01:00 UTC on the next day: 20:00 in New York in winter, 21:00
    // in summer. The end, two hours later, is 22:00 or 23:00, hence the two digits in the
    // patterns.
    const startTime = Date.parse(`${today}T00:00Z`) + 25 * hour
    Object.assign(lesson, { businessName: '早课', startTime, endTime: startTime + 2 * hour })
    const shown = page.getByRole('article').filter({ hasText: '早课' }).locator('time')
    await signIn()
    await open('/classdetails/class-01')
    await expect(shown.first()).toHaveText(/^2[01]:00 – 2[23]:00$/)
    await open('/class/calendar/class-01')
    // The calendar is pressed on the company's next date, yet the lesson reads 今天, since in New
    // York it is still today. Noon keeps the computed date the same for machines from UTC to
    // UTC+11.
    await dayOf(page, Date.parse(`${today}T12:00Z`) + 24 * hour).click()
    await expect(shown).toHaveText(/^今天 2[01]:00 – 2[23]:00$/)
  })
})
