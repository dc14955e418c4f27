import type { Locator, Page } from '@playwright/test'
import { expect } from '../fixture'
import { panel } from './designer'
import { handOf } from './hand'

/** An administrator who builds pages with the pointer alone. */
export function builderOf(page: Page) {
  const hand = handOf(page)
  const { press, pick } = hand
  const dialog = (name: string) => page.getByRole('dialog', { name }).last()
  /** Waits for what closes, too: it hands the focus back, which would close a menu that opens meanwhile. */
  async function ok(name: string) {
    const open = page.getByRole('dialog', { name })
    const count = await open.count()
    await press(dialog(name).getByRole('button', { name: '确定', exact: true }).last())
    await expect(open).toHaveCount(count - 1)
  }
  return {
    ...hand,
    dialog,
    ok,
    control: (name: string) =>
      page.getByRole('navigation', { name: '控件' }).getByRole('button', { name, exact: true }),
    tab: (name: string) => press(panel(page).getByRole('tab', { name, exact: true })),
    /** Chooses an entry of the select with this label. */
    async choose(within: Locator, label: string, name: string) {
      await press(
        within
          .locator('.el-select')
          .filter({ has: page.getByLabel(label) })
          .last(),
      )
      await press(page.getByRole('option', { name, exact: true }).last())
    },
    /** Binds a page or an interface; one of a later page of the list is found through its category. */
    async bind(within: Locator, kind: string, name: string, category?: string) {
      await press(within.getByRole('button', { name: '选择', exact: true }).last())
      if (category) await press(dialog(`选择${kind}`).getByText(category, { exact: true }))
      await press(dialog(`选择${kind}`).getByText(name, { exact: true }))
      await ok(`选择${kind}`)
    },
    addAction: (within: Locator, ...path: string[]) =>
      pick(within.getByRole('button', { name: '添加活动' }).first(), ...path),
  }
}
