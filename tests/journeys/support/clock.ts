import { expect, type Page } from '@playwright/test'

/**
 * The page's clock stands still until `page.clock.runFor` moves it or `page.clock.resume` lets it go on. It jumps ten
 * seconds ahead for that, as a busy machine may take its time to stop it. A loader that fades would stand still as well,
 * and take the taps.
 */
export async function stopClock(page: Page) {
  await expect(page.locator('#eLoading')).toBeHidden()
  const now = await page.evaluate(() => Date.now())
  await page.clock.pauseAt(now + 10_000)
}
