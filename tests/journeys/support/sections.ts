import type { Page } from '@playwright/test'
import { expect } from '../fixture'

/** A section in the catalogue of a course. */
export const row = (page: Page, name: string) => page.getByRole('button', { name }).first()

/** Of two taps close together only the first counts: the row tells at once, long before the section shows. */
export const openSection = (page: Page, name: string) =>
  expect(async () => {
    await row(page, name).click()
    await expect(row(page, name)).toHaveAttribute('aria-current', 'true', { timeout: 1200 })
  }, name).toPass()
