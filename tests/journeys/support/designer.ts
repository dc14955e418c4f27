import type { Page } from '@playwright/test'
import { expect } from '../fixture'
import { expectWord } from './toasts'

/** Where a page is designed. */
export const design = (id: string, screen = 'mobile') => `/designer/${id}/default?screen=${screen}`
/** The page under design, and the settings beside it. */
export const canvas = (page: Page) => page.locator('.design-iframe')
export const panel = (page: Page) => page.getByRole('complementary', { name: '属性' })
/** Puts a control at the end of the page. */
export const add = (page: Page, control: string) =>
  page.getByRole('button', { name: control, exact: true }).click()

/** Goes back to the page as it was saved. */
export async function discard(page: Page) {
  await page.getByRole('button', { name: '放弃修改' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '放弃修改' }).click()
  await expect(page.getByText('有未保存的修改')).toBeHidden()
}

export async function save(page: Page) {
  // The word of an earlier save would count for this one.
  await expect(page.locator('.el-message').filter({ hasText: '保存成功' })).toHaveCount(0)
  await page.getByRole('button', { name: '保存', exact: true }).click()
  await expectWord(page, '保存成功')
}
