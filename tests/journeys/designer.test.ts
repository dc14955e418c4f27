import type { Page } from '@playwright/test'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'

const design = (id: string) => `/designer/${id}/default?screen=mobile`
const books = `/paasrend/${pageIds.books}`

/** The page under design, and the settings beside it. */
const canvas = (page: Page) => page.locator('.design-iframe')
const panel = (page: Page) => page.getByRole('complementary', { name: '属性' })
const save = (page: Page) => page.getByRole('button', { name: '保存', exact: true }).click()
const expectWord = (page: Page, word: string) =>
  expect(page.locator('.el-message').last()).toContainText(word)

test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false })

test('a button’s new text shows at each letter, and on every phone once it is saved', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.books))
  await canvas(page).getByRole('button', { name: '我的借阅' }).click()
  const text = panel(page).getByLabel('按钮文本')
  await text.fill('我借的')
  await expect(canvas(page).getByRole('button', { name: '我借的', exact: true })).toBeVisible()
  await text.pressSequentially('书')
  await expect(canvas(page).getByRole('button', { name: '我借的书' })).toBeVisible()
  await save(page)
  await expectWord(page, '保存成功')

  const reader = await colleague('linxiao')
  await reader.open(books)
  await expect(reader.page.getByRole('button', { name: '我借的书' })).toBeVisible()
  // The old words' translation would say something else.
  await reader.page.evaluate(() => localStorage.setItem('LanguageSelection', 'ar'))
  await reader.open(books)
  await expect(reader.page.getByRole('button', { name: '我借的书' })).toBeVisible()
})
