import type { Locator } from '@playwright/test'

/*
 * The desktop kit lays what it draws over the real control. A click there, and not a forced one, waits until nothing moves
 * or covers it any more.
 */

/** Opens a select by its combobox. */
export const openSelect = (select: Locator) =>
  select.locator('xpath=ancestor::*[contains(@class, "el-select__wrapper")]').click()

/** Chooses an entry of a select by its words. */
export async function choose(select: Locator, name: string | RegExp) {
  await openSelect(select)
  await select.page().getByRole('option', { name, exact: true }).last().click()
}

/** Ticks a radio of either kit. */
export const tick = (radio: Locator) =>
  radio.locator('xpath=ancestor-or-self::*[self::label or self::button][1]').click()
