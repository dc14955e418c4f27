import type { Locator, Page } from '@playwright/test'
import { expect } from '../fixture'

/** A section in the catalogue of a course. */
export const row = (page: Page, name: string) => page.getByRole('button', { name }).first()

/** Of two taps close together only the first counts: the row tells at once, long before the section shows. */
export const openSection = (page: Page, name: string) =>
  expect(async () => {
    await row(page, name).click()
    await expect(row(page, name)).toHaveAttribute('aria-current', 'true', { timeout: 1200 })
  }, name).toPass()

/** The same for a section that opens over the course, or on a page of its own, where `shown` is. */
export const openBeyond = (page: Page, name: string, shown: Locator) =>
  expect(async () => {
    if (!(await shown.isVisible())) await row(page, name).click({ timeout: 1200 })
    await expect(shown).toBeVisible({ timeout: 5000 })
  }, name).toPass()

/** While something plays its controls leave after a moment. A tap on the picture brings them back. */
export const tapPicture = (player: Locator) => player.locator('.touch').click({ position: { x: 40, y: 60 } })

/** Taps a control over the picture until `shown` is there: some go with the tap that they have heard. */
export const tapControl = (player: Locator, name: string, shown: Locator) =>
  expect(async () => {
    if (await shown.isVisible()) return
    const control = player.getByRole('button', { name, exact: true })
    if (await control.isHidden()) await tapPicture(player)
    await control.click({ timeout: 1000 })
    await expect(shown).toBeVisible({ timeout: 5000 })
  }, name).toPass()
