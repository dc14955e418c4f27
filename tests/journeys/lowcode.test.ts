import type { Locator, Page } from '@playwright/test'
import { lowcodeAPI } from '../../src/api/lowcode'
import { Refusal } from '../../platform/core/exchange'
import { pageIds } from '../../platform/data/lowcode/pages'
import { expect, expectToast, test } from './fixture'

const books = `/paasrend/${pageIds.books}`
const card = (page: Page, title: string) => page.locator('.van-swipe-cell').filter({ hasText: title })
const borrow = (card: Locator) => card.getByRole('button', { name: '借阅', exact: true })

async function enter(page: Page, open: (path: string) => Promise<void>) {
  await open('/home')
  await page.locator('nav.navigation .toggle').click()
  await page.getByRole('button', { name: '图书角' }).click()
}

test('the book corner opens from the home page, and again after a reload', async ({ page, open, signIn }) => {
  await signIn()
  await enter(page, open)
  await expect(card(page, '招聘七讲')).toBeVisible()
  await page.reload()
  await expect(card(page, '招聘七讲')).toBeVisible()
  await expect(page.getByRole('heading', { name: '图书角' })).toBeVisible()
})

test('borrowing changes one card and the count; a refusal is told and changes nothing', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const [last, gone] = data.library.books.filter(book => data.library.left(book) === 1)
  const available = data.library.available()
  await signIn()
  await open(books)
  const lastCard = card(page, last!.title)
  await borrow(lastCard).click()
  await expect(lastCard.getByText('已借完')).toBeVisible()
  await expect(borrow(lastCard)).toHaveCount(0)
  await expect(page.getByText(`可借 ${available - 1} 册`)).toBeVisible()

  // Somebody else is faster.
  data.library.lend('member-20', gone!.id, 30)
  await borrow(card(page, gone!.title)).click()
  await expectToast(page, '这本书刚刚借完了')
  await expect(card(page, gone!.title).getByText('剩 1 册')).toBeVisible()
})

test('a book opens in a sheet; the way back closes it, and the chosen time stands on the list', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await enter(page, open)
  const sheet = page.locator('.common-modal')
  await card(page, '招聘七讲').getByText('招聘七讲').click()
  await expect(sheet.getByText('打算借多久？')).toBeVisible()
  await page.goBack()
  await expect(sheet).toBeHidden()
  await expect(page).toHaveURL(new RegExp(books))

  await card(page, '铁路小史').getByText('铁路小史').click()
  await sheet.getByRole('button', { name: '60 天' }).click()
  await expect(sheet).toBeHidden()
  await expect(page.getByText('借期 60 天')).toBeVisible()
})

test('a page that is not there, not for the member or not to be had says so', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/paasrend/186200000000009999')
  await expect(page.getByText('内容不存在或已被删除')).toBeVisible()
  platform.data.failNext(lowcodeAPI.page, new Refusal(80100, 'no', 403))
  await open(books)
  await expect(page.getByText('暂无查看权限')).toBeVisible()
  platform.data.failNext(lowcodeAPI.page, new Refusal(3, 'down', 500))
  await open(books)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(card(page, '招聘七讲')).toBeVisible()
})
