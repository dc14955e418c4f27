import type { Locator, Page } from '@playwright/test'
import { expect, test } from './fixture'

/* What a second tap meets while the first is still being answered. Elsewhere journeys do without movement. */
test.use({ contextOptions: { reducedMotion: 'no-preference' } })

/** Sheets stay on their way until the journey leads them on: a busy machine would miss it. */
const holdSheets = (page: Page) => page.addStyleTag({ content: ':root:root { --van-duration-base: 3600s }' })

/** Leads the sheet with this row on until the row is there. */
const lead = (row: Locator, share: number, isThere: () => Promise<boolean>) =>
  expect(async () => {
    await row.page().evaluate(to => {
      for (const part of document.querySelectorAll('.van-popup, .van-overlay'))
        for (const movement of part.getAnimations())
          movement.currentTime = Number(movement.effect!.getComputedTiming().endTime) * to
    }, share)
    expect(await isThere()).toBe(true)
  }).toPass()

/** Taps it, and the same spot once more while it slides away. */
async function tapTwice(row: Locator) {
  const page = row.page()
  const isMoving = page.locator('.van-popup-slide-bottom-enter-active')
  await lead(row, 1, async () => (await row.isVisible()) && !(await isMoving.count()))
  const { x, y, width, height } = (await row.boundingBox())!
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
  await tap()
  await lead(row, 0.5, async () => (await row.boundingBox())!.y > y + height)
  await tap()
  await lead(row, 1, () => row.isHidden())
}

test('a second tap on a sheet that closes chooses nothing else', async ({ page, open, signIn }) => {
  await signIn('wangyutong')
  await open('/classroom-book-form/add')
  const chosen = page.getByRole('main').getByRole('button', { name: '205 教室', exact: true })
  const entry = (name: string) => page.locator('.van-action-sheet').getByRole('button', { name })
  await holdSheets(page)
  await page.getByRole('button', { name: '请选择', exact: true }).tap()
  await tapTwice(entry('205 教室'))
  await chosen.tap()
  await tapTwice(entry('取消'))
  await expect(chosen).toBeVisible()
})
