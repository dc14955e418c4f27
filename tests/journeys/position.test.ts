import { expect, test } from './fixture'

test('the position’s manual opens as a document, and one step back leaves both tabs', async ({
  page,
  open,
  signIn,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name })
  await signIn()
  await open('/home/profile')
  await page.getByRole('button', { name: '岗位学习' }).click()
  await expect(tab('学习进度')).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText('认识岗位')).toBeVisible()

  await page.getByRole('link', { name: '岗位说明书' }).click()
  await expect(page.locator('canvas').first()).toBeVisible()
  await page.goBack()
  for (const name of ['岗位学习', '学习进度', '岗位学习']) {
    await tab(name).click()
    await expect(tab(name)).toHaveAttribute('aria-selected', 'true')
  }
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('可用积分')).toBeVisible()
})
