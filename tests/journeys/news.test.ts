/*
 * Follows a member through the news list and back, then sends addresses to the jumpOut route and
 * reads in window.demoShell what reached the shell.
 */
import { expect, expectToast, test } from './fixture'
import { expectToastGone } from './support/toasts'

test('the news of a home are browsed by category, and the list stands where it was left', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  const block = page.locator('section', { has: page.getByRole('heading', { name: '学院资讯' }) })
  await block.getByRole('button', { name: '更多' }).click()
  await page.getByRole('tab', { name: '学院公告' }).click()
  await expect(page.getByText('节能改造一年')).toBeHidden()
  await page.getByText('三位同事获评年度金牌讲师').last().click()
  await expect(page).toHaveURL(/newDetails/)
  await page.goBack()
  await expect(page.getByRole('tab', { name: '学院公告' })).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText('三位同事获评年度金牌讲师').last()).toBeVisible()
})

test('an outside address opens beside the client, whole; others are refused', async ({
  page,
  open,
  signIn,
  inShell,
}) => {
  await signIn()
  await inShell()
  await open('/ask')
  await expect(page.getByRole('tab').first()).toBeVisible()
  const jump = (address: string) =>
    page.evaluate(
      to =>
        window.lkhVue.$router.push({ path: `/jumpOut/${encodeURIComponent(to)}`, query: { name: '资料' } }),
      address,
    )
  // Already holds escapes: decoded once too often, 50%25 would turn into 50% and the comparison
  // with the untouched address would fail.
  const address = 'https://bailing.example/a?b=50%25&c=1&d=%E4%B8%AD'
  await jump(address)
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(window.demoShell.calls)))
    .toContain(JSON.stringify(address))
  for (const refused of ['javascript:alert(1)//http://a.b', 'mailto:a@bailing.example', 'http://localhost']) {
    // The toast is awaited while the jump runs, as it may be gone by the time the jump has ended.
    // It must have vanished before the next round, or the old one would answer for the next
    // address.
    await Promise.all([expectToast(page, '链接无效，无法打开'), jump(refused)])
    await expectToastGone(page)
  }
  await expect(page).toHaveURL(/#\/ask$/)
})
