/*
 * Journeys through the yearly bill, a column of full-height slides. Helpers scroll to a slide by
 * its number and count the CSS animations on the shown one; the journeys check which slides there
 * are, whether they move, and whether the music keeps to the member's choice.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './fixture'

/**
 * Slides count from 0. Scrolling stops at the lower end, so a number beyond the last slide shows
 * the last one.
 */
const swipeTo = (page: Page, slide: number) =>
  page
    .locator('.slides')
    .evaluate((slides, number) => slides.scrollTo({ top: slides.clientHeight * number }), slide)
const shown = (page: Page) => page.locator('article.shown')
/** The parts of the shown slide that are coming in, or have come in since it was reached. */
const entrances = (page: Page) =>
  shown(page).evaluate(
    slide =>
      slide.getAnimations({ subtree: true }).filter(animation => animation instanceof CSSAnimation).length,
  )

test.describe('where the platform counts all that slides can tell', () => {
  test.use({ extras: true })

  test('the bill runs from slide to slide, each with its entrance, or at rest for those who want it so', async ({
    page,
    open,
    signIn,
  }) => {
    await signIn()
    await page.emulateMedia({ reducedMotion: 'no-preference' })
    await open('/profile/study-bill')
    await expect(page.getByText('回顾这一年的学习')).toBeVisible()
    await swipeTo(page, 2)
    await expect(shown(page)).toContainText(/领先 \d+% 的同事/)
    // The first slide was left and is reached again, so its entrance has to run anew.
    await swipeTo(page, 0)
    await expect(shown(page)).toContainText('回顾这一年的学习')
    await expect.poll(() => entrances(page)).toBeGreaterThan(0)

    // Set before the slide is reached, as its entrance would otherwise begin under the old
    // setting.
    await page.emulateMedia({ reducedMotion: 'reduce' })
    await swipeTo(page, 6)
    const end = page.getByText('END')
    await expect(shown(page)).toContainText('END')
    expect(await entrances(page)).toBe(0)
    // Without an entrance the text must already stand in its final state.
    await expect(end).toHaveCSS('opacity', '1')
  })
})

test('music that was switched off stays off after a visit to another app', async ({ page, open, signIn }) => {
  await signIn()
  await open('/profile/study-bill')
  const music = page.getByRole('button', { name: '背景音乐' })
  const turnAway = () => page.evaluate(() => void document.dispatchEvent(new Event('pause')))
  const comeBack = () => page.evaluate(() => void document.dispatchEvent(new Event('resume')))
  await expect(music).toHaveAttribute('aria-pressed', 'true')
  await turnAway()
  await expect(music).toHaveAttribute('aria-pressed', 'false')
  await comeBack()
  await expect(music).toHaveAttribute('aria-pressed', 'true')

  // Up to here the pause switched the music off and the return brought it back. Now the member
  // does it, and the same return must not undo that.
  await music.click()
  await expect(music).toHaveAttribute('aria-pressed', 'false')
  await turnAway()
  await comeBack()
  await swipeTo(page, 1)
  // Either number passes, for a leap year has 366 days.
  await expect(shown(page)).toContainText(/同行 36[56] 天/)
  await expect(music).toHaveAttribute('aria-pressed', 'false')

  // Nothing but the months is told: the bill is the shorter for it.
  await swipeTo(page, 2)
  await expect(shown(page)).toContainText(/[1-9][\d.]*小时/)
  // The end comes at 4 here, against 6 with the extras.
  await swipeTo(page, 4)
  await expect(shown(page)).toContainText('END')
})
