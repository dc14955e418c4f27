import type { Page } from '@playwright/test'
import { expect, expectToast, test } from './fixture'

const thread = (page: Page) => page.getByRole('feed')
const rows = (page: Page) => thread(page).getByRole('article')

test.beforeEach(async ({ page, open, signIn }) => {
  await signIn()
  await open('/study/course/detail/course-01')
  await page.getByText('评论', { exact: true }).click()
  await expect(rows(page)).toHaveCount(8)
})

test('a long thread shows each comment once, whatever others write and delete meanwhile', async ({
  page,
  platform,
}) => {
  const { comments } = platform.data.comments
  const [first, second, third, fourth, ...rest] = comments.where({ businessId: 'course-01' })
  comments.remove(third!.id)
  comments.remove(fourth!.id)
  const content = '顺便说一句<iframe src="https://example.com"></iframe>'
  comments.insert({ ...third!, id: undefined, content, createTime: Date.now() })

  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded()
    await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 300 })
  }).toPass()
  const texts = [first!, second!, { content: '顺便说一句' }, ...rest].map(({ content: text }) => text)
  await expect(rows(page).locator('.rich-text')).toHaveText(texts)
  await expect(thread(page).locator('iframe')).toHaveCount(0)
})

test('a member comments, answers and deletes', async ({ page }) => {
  const field = page.getByRole('textbox')
  await field.fill('学完就用上了')
  await page.getByRole('button', { name: '发送' }).click()
  await expectToast(page, '发送成功')
  const own = rows(page).nth(2)
  await expect(own).toContainText('学完就用上了')

  await own.click()
  await expect(page).toHaveURL(/\/reply/)
  // What the page shows is not in its address.
  await page.reload()
  await field.fill('补充一句')
  await field.press('Enter')
  await expect(page.getByRole('heading', { name: '回复 1' })).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()

  await page.getByText('评论', { exact: true }).click()
  await expect(own.getByRole('button', { name: '回复' })).toHaveText('1')
  await own.getByRole('button', { name: '更多' }).click()
  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(rows(page).getByText('学完就用上了')).toHaveCount(0)
})

test('the way back closes a sheet before it leaves the page', async ({ page }) => {
  await rows(page).first().click()
  await expect(page).toHaveURL(/\/reply/)
  await page.getByRole('button', { name: '更多' }).first().click()
  const report = page.getByRole('button', { name: '举报' })
  await expect(report).toBeVisible()
  await page.goBack()
  await expect(report).toBeHidden()
  await expect(page).toHaveURL(/\/reply/)
  await page.goBack()
  await expect(page).toHaveURL(/course\/detail/)
})

test('back from the replies, the thread stands where it was left', async ({ page }) => {
  const far = rows(page).nth(12)
  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded()
    await expect(far).toBeVisible({ timeout: 300 })
  }).toPass()
  await far.scrollIntoViewIfNeeded()
  await far.click()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(far).toBeInViewport()
})
