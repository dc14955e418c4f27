/*
 * Plays an approver who decides on pending items in the browser, and checks what a decision leaves
 * in the list, on a stale page and in the platform's data. The first test runs two clients under
 * one account against the same item, so their order matters: the slower one must still have the
 * item open when the faster one agrees. The second follows one agreement through to the stored
 * record.
 */
import { expect, expectToast, test } from './fixture'

test('an approval leaves the to-do list once it is decided; a later decision is refused', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('chensiyuan')
  await open('/profile/myApproval')
  const row = page.getByRole('button', { name: /老厂房改造记/ })
  await row.click()
  // Names match by substring unless exact is set, so 通过 would also find 不通过.
  await expect(page.getByRole('button', { name: '通过', exact: true })).toBeVisible()

  const reason = page.getByRole('textbox')
  await page.getByRole('button', { name: '不通过' }).click()
  await reason.fill('教材还没有审过')
  await page.reload()
  await page.getByRole('button', { name: '不通过' }).click()
  await expect(reason).toHaveValue('教材还没有审过')
  await page.goBack()

  // The same director on a second phone is faster.
  const second = await colleague('chensiyuan')
  await second.open('/profile/myApproval')
  await second.page.getByRole('button', { name: /老厂房改造记/ }).click()
  await second.page.getByRole('button', { name: '通过', exact: true }).click()
  await expectToast(second.page, '操作成功')
  await second.page.getByRole('button', { name: '返回' }).click()
  await expect(second.page.getByRole('button', { name: /橱窗陈列的五个要点/ })).toBeVisible()
  await expect(second.page.getByRole('button', { name: /老厂房改造记/ })).toHaveCount(0)

  // This client still shows the item as undecided, because nothing has reloaded it since the other
  // one agreed.
  await page.getByRole('button', { name: '不通过' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('该审批已被处理')).toBeVisible()
  await expect(page.getByRole('button', { name: '通过', exact: true })).toHaveCount(0)
})

test('a live that was applied for is open to everybody once its approver has agreed', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const live = platform.data.lives.table.require('live-13')
  await signIn('chensiyuan')
  await open('/profile/myApproval')
  await page.getByRole('button', { name: /橱窗陈列的五个要点/ }).click()
  await page.getByRole('button', { name: '通过', exact: true }).click()
  await expectToast(page, '操作成功')
  expect(live.approval).toBeUndefined()
})
