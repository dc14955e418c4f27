/*
 * Tries the settings: language, signing out, switches, the about page and closing the account.
 * What is kept in the browser is read from `localStorage`, what the platform keeps from
 * `platform.data`. Reloads separate a lasting change from one that only the open page knows. Where
 * a question comes first, the tests also refuse it and check that nothing has changed.
 */
import type { Page } from '@playwright/test'
import { loginAPI } from '../../src/api/login'
import { Refusal } from '../../platform/core/exchange'
import { expect, expectPicture, expectToast, test } from './fixture'

/**
 * The function runs in the browser and cannot see variables of the test, so the key is handed over
 * as an argument. The result is null when nothing is stored.
 */
const stored = (page: Page, key: string) => page.evaluate(name => localStorage.getItem(name), key)
/**
 * The search is limited to the dialog because the page beneath can have a button of the same name,
 * as with 退出登录.
 */
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click()

test.beforeEach(({ signIn }) => signIn())

test('the language changes at once and stays after a reload; cancelling changes nothing', async ({
  page,
  open,
}) => {
  await open('/home/profile')
  await page.getByRole('button', { name: '设置' }).click()
  await page.getByRole('link', { name: '语言' }).click()
  const choose = (name: string) => page.getByRole('button', { name }).click()
  await expect(page.getByRole('button', { name: '简体中文' })).toHaveAttribute('aria-pressed', 'true')
  await choose('العربية')
  await expect(page.getByRole('dialog')).toContainText('确定切换语言吗')
  // Going back while the question is open closes the question and nothing else: no language is
  // stored, and the page with the list is still there.
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(await stored(page, 'LanguageSelection')).toBeNull()
  await expect(page.getByRole('heading', { name: '语言' })).toBeVisible()

  // Used before and after the reload. Direction, class and heading are checked together, since a
  // page could be translated and still run from left to right.
  const isArabic = async () => {
    await expect(page.locator('body')).toHaveAttribute('dir', 'rtl')
    await expect(page.locator('#app > .app')).toHaveClass(/ar-lang/)
    await expect(page.getByRole('heading', { name: 'اللغة' })).toBeVisible()
  }
  await choose('العربية')
  await answer(page, '确定')
  await isArabic()
  expect(await stored(page, 'LanguageSelection')).toBe('ar')
  await page.reload()
  await isArabic()

  await choose('English')
  // The dialog itself speaks Arabic by now, so its button has to be looked for under its Arabic
  // name.
  await answer(page, 'موافق')
  await expect(page.getByRole('heading', { name: 'Language' })).toBeVisible()
  await expect(page.locator('body')).toHaveAttribute('dir', 'ltr')
  await page.goBack()
  await expect(page.getByRole('link', { name: 'Language English' })).toBeVisible()
})

test('signing out from the settings ends on the sign-in page, and stays out', async ({ page, open }) => {
  await open('/profile/settings')
  await page.getByRole('button', { name: '退出登录' }).click()
  await answer(page, '取消')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByRole('button', { name: '退出登录' }).click()
  await answer(page, '退出登录')
  await expect(page).toHaveURL(/#\/login$/)
  await page.reload()
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible()
  // The page's own state is asked as well, because the sign-in form could be on the screen while
  // the session lives on. The address of the settings must then lead back to the sign-in.
  expect(await page.evaluate(() => window.lkhVue.isLogin)).toBe(false)
  await open('/profile/settings')
  await expect(page).toHaveURL(/#\/login/)
})

test('switches are kept for the member; notifications follow the phone’s settings', async ({
  page,
  open,
  inShell,
}) => {
  await inShell()
  await open('/profile/settings')
  await expect(page.getByRole('switch', { name: '播放前提醒' })).toBeChecked()
  await page.getByRole('switch', { name: '播放前提醒' }).click()
  // The member's id is part of the key, so two members on one device do not share a switch. The
  // value is stored as text, hence 'false' in quotes.
  expect(await stored(page, 'member-01_setting_allow_wifi_playTips')).toBe('false')
  await page.reload()
  await expect(page.getByRole('switch', { name: '播放前提醒' })).not.toBeChecked()

  await page.getByRole('link', { name: '文档预览' }).click()
  await expect(page.getByRole('radio', { name: '单页模式' })).toBeChecked()
  await page.getByRole('radio', { name: '长页模式' }).click()
  expect(await stored(page, 'member-01_setting_allow_document_preview')).toBe('1')

  await open('/profile/settings/notifications')
  const notices = page.getByRole('switch')
  await expect(notices).toBeChecked()
  // The phone asks, and the member says no.
  await notices.click()
  await expect(notices).not.toBeChecked()
})

test('the about page names the version; its picture can be asked for again', async ({
  page,
  open,
  platform,
}) => {
  // The first request for the picture fails, which brings up the button to load it again; the
  // version has to show regardless.
  platform.data.failNext(loginAPI.imgConfig, new Refusal(3, 'down', 500))
  await open('/profile/settings/about')
  await expect(page.getByText('v11.5.2')).toBeVisible()
  await page.getByRole('button', { name: '重新加载' }).click()
  const picture = page.locator('.content-box img').last()
  await expect(picture).toHaveAttribute('src', /login\.webp$/)
  await expectPicture(picture)
  await page.getByRole('button', { name: '检查更新' }).click()
  await expect(page.getByRole('dialog')).toContainText('已是最新版本')
})

test('an account is closed for good after a confirmation', async ({ page, open, platform }) => {
  await open('/profile/settings/log-off')
  await expect(page.getByText('林晓舟')).toBeVisible()
  await page.getByRole('button', { name: '注销账号' }).click()
  await answer(page, '取消')
  // The field may be missing as long as the account is open, so any falsy value will do here.
  // After closing it must be exactly true.
  expect(platform.data.members.where({ name: 'linxiao' })[0]!.disabled).toBeFalsy()
  await page.getByRole('button', { name: '注销账号' }).click()
  // The dialog's last button is the one that confirms; the same dialog was cancelled just before.
  await page.getByRole('dialog').getByRole('button').last().click()
  await expectToast(page, /！/)
  await expect(page).toHaveURL(/#\/login$/)
  expect(platform.data.members.where({ name: 'linxiao' })[0]!.disabled).toBe(true)
})
