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
