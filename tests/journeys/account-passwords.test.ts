/*
 * Covers the ways to a new password: by SMS code, by a link in an e-mail, from the reminder of an
 * initial password, and with the old password in the settings. Each way ends in a check that the
 * change counts, by a new sign-in, by the stored hash or by the heading that confirms it. Codes
 * and links are read from the platform's outbox, so a step that sends something must be finished
 * before the next one reads it.
 */
import type { Page } from '@playwright/test'
import { loginAPI } from '../../src/api/login'
import { demoPassword } from '../../platform/data/members'
import { expect, expectToast, lastCode, signInByHand, test, watchCaptcha } from './fixture'

/**
 * The name goes into the address as a query value, and its Chinese characters have to be encoded
 * there.
 */
const company = encodeURIComponent('柏岭网络学院')

/** Segments of the strength meter that are lit. */
const litSegments = (page: Page) => page.locator('.gearOne, .gearTwo, .gearThree').count()

/**
 * The first pattern fits the box with and without 新 in its label, so the helper serves both the
 * reset page and the page for an initial password. Its start and end are fixed, which keeps the
 * box for the repetition out. Without a third argument both boxes get the same text.
 */
async function typeNewPassword(page: Page, password: string, confirmation = password) {
  await page.getByPlaceholder(/^请输入(新)?密码$/).fill(password)
  await page.getByPlaceholder('请再次输入新密码').fill(confirmation)
  await page.getByRole('button', { name: '确定' }).click()
}

test('a forgotten password: by SMS code to a new one that is strong enough', async ({
  page,
  open,
  platform,
}) => {
  // The company asks for the highest of three levels; the rule has to stand before the page opens.
  platform.data.rules.PSW_FORCE_UPDATE = { pswLevelRequired: 3 }
  // Watching begins before the page is opened, so that the first captcha is not missed.
  const typeCaptcha = watchCaptcha(page, platform)
  await open(`/getpass?cname=${company}`)
  const progress = page.getByRole('progressbar')
  await expect(progress).toHaveAttribute('aria-valuenow', '25')
  const next = page.getByRole('button', { name: '下一步' })

  await page.getByPlaceholder('请输入账号').fill('nobody')
  await typeCaptcha()
  await next.click()
  // An unknown account gets a general message that does not say the account is missing. The
  // captcha is typed again for the next try.
  await expectToast(page, '暂时无法找回密码，请联系管理员')
  await page.getByPlaceholder('请输入账号').fill('linxiao')
  await typeCaptcha()
  await next.click()
  await expect(progress).toHaveAttribute('aria-valuenow', '50')
  await expect(page.getByText('138****0001')).toBeVisible()

  await page.getByRole('button', { name: '获取验证码' }).click()
  await expect(page.getByRole('button', { name: /\(\d+\)/ })).toBeDisabled()
  await page.getByPlaceholder('请输入验证码').fill('000')
  await next.click()
  await expectToast(page, '验证码错误')
  await page.getByPlaceholder('请输入验证码').fill(lastCode(platform))
  await next.click()
  await expect(progress).toHaveAttribute('aria-valuenow', '75')

  // The list is filled from here on, before the first attempt. It is still empty after both
  // refusals, which proves that the page itself stops a weak or mismatched password and sends
  // nothing.
  const resets: unknown[] = []
  page.on('request', request => {
    if (request.url().endsWith(loginAPI.resetPassword)) resets.push(request.postData())
  })
  // Nine characters of three kinds light two segments, one short of the required level. The twelve
  // characters used next have the same three kinds and light all three, so there the mismatch is
  // the only reason left.
  await typeNewPassword(page, 'abcABC123')
  await expectToast(page, '密码强度不足，贵公司要求达到“强”')
  expect(await litSegments(page)).toBe(2)
  await typeNewPassword(page, 'abcdefghA123', 'abcdefghA124')
  await expectToast(page, '两次输入的密码不一致')
  expect(await litSegments(page)).toBe(3)
  expect(resets).toEqual([])

  await typeNewPassword(page, 'abcdefghA123')
  await expect(page.getByRole('heading', { name: '密码已重置' })).toBeVisible()
  // The body is read as a form and its keys are compared in their order. The account is not among
  // them: the proof in `otp` has to tell whose password it is.
  expect(Object.keys(Object.fromEntries(new URLSearchParams(String(resets[0]))))).toEqual([
    'otp',
    'newPword',
    'companyName',
  ])
  await page.getByRole('button', { name: '登录' }).click()
  // Without arguments the helper signs in with the former password, which must no longer work.
  await signInByHand(page)
  await expectToast(page, '账号不存在或密码错误')
  await signInByHand(page, 'linxiao', 'abcdefghA123')
  await expect(page).toHaveURL(/#\/home$/)
})

test('a phone number that comes as a number leads on too, also without the address of the site', async ({
  page,
  open,
  platform,
}) => {
  // The phone number is a number here, not a text. The page has to mask it all the same, keeping
  // three digits in front and four at the end.
  const found = { id: 'member-01', phoneNumber: 13800000001 }
  platform.data.answerNext(loginAPI.recoveryMember, found, 'POST')
  const typeCaptcha = watchCaptcha(page, platform)
  await open(`/getpass?cname=${company}`)
  await page.getByPlaceholder('请输入账号').fill('linxiao')
  await typeCaptcha()
  await page.getByRole('button', { name: '下一步' }).click()
  await expect(page.getByText('138****0001')).toBeVisible()
  // The address of the site fails only from this point on, after the first step is done. The code
  // must still be requested, as the countdown shows.
  await page.route(/WEBSITE_HOST/, route => route.fulfill({ status: 500 }))
  await page.getByRole('button', { name: '获取验证码' }).click()
  await expect(page.getByRole('button', { name: /\(\d+\)/ })).toBeDisabled()
})

test('a forgotten password without a phone: only the link in the e-mail leads on', async ({
  page,
  open,
  platform,
}) => {
  const member = platform.data.members.where({ name: 'linxiao' })[0]!
  // With no phone on record the platform can only write an e-mail, so the same first step leads to
  // another second one.
  Object.assign(member, { phone: '', email: 'linxiao@bailing.example' })
  const typeCaptcha = watchCaptcha(page, platform)
  await open(`/getpass?cname=${company}`)
  await page.getByPlaceholder('请输入账号').fill('linxiao')
  await typeCaptcha()
  await page.getByRole('button', { name: '下一步' }).click()
  await expect(page.getByRole('heading', { name: '链接已发送' })).toBeVisible()
  await expect(page.getByText('li****@bailing.example')).toBeVisible()
  await expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '50')

  // The request carries no proof of identity and is sent past the page. The platform must answer
  // 400, or the link in the e-mail would not be needed at all.
  const noProof = { form: { otp: '', newPword: 'abcdefghA123', companyName: '柏岭网络学院' } }
  expect((await page.request.post(`/${loginAPI.resetPassword}`, noProof)).status()).toBe(400)

  // The newest message is taken, and the link in it runs from `http` to the next white space.
  await page.goto(
    platform.data.outbox
      .all()
      .at(-1)!
      .text.match(/http\S+/)![0],
  )
  await typeNewPassword(page, 'abcdefghA123')
  await expect(page.getByRole('heading', { name: '密码已重置' })).toBeVisible()
})

test('the reminder of an initial password leads to the page that replaces it, then to a new sign-in', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('newcomer')
  await open('/home')
  await expect(page.getByText('当前使用的是初始密码')).toBeVisible()
  await page.getByRole('button', { name: '立即修改' }).click()
  await expect(page).toHaveURL(/#\/resetPass$/)
  await typeNewPassword(page, 'abcdefghA123', 'other')
  await expectToast(page, '两次输入的密码不一致')
  await typeNewPassword(page, 'abcdefghA123')
  await expectToast(page, '初始密码修改成功')
  // Replacing the initial password ends the session, so the member has to sign in with the new
  // one.
  await expect(page).toHaveURL(/#\/login$/)
  await signInByHand(page, 'newcomer', 'abcdefghA123')
  await expect(page).toHaveURL(/#\/home$/)
  // The first look through the profile still waits.
  await expect(page.getByRole('heading', { name: '欢迎，周子墨' })).toBeVisible()
  // The reminder depends on the password being the initial one, so it must be gone now, while the
  // look through the profile is still due.
  await expect(page.getByRole('button', { name: '立即修改' })).toHaveCount(0)
})

test('a member who knows the old password changes it', async ({ page, open, signIn, platform }) => {
  await signIn()
  await open('/profile/settings')
  await page.getByRole('link', { name: '修改密码' }).click()
  await page.getByRole('button', { name: '强度规则' }).click()
  await expect(page.getByRole('dialog')).toContainText('：')
  await page.getByRole('dialog').getByRole('button').click()

  // The new password goes into both boxes, which leaves the old password and the choice of the new
  // one as the only causes of a refusal.
  const save = async (old: string, next = 'abcdefghA123') => {
    await page.getByPlaceholder('请输入原密码').fill(old)
    await page.getByPlaceholder('请输入新密码').fill(next)
    await page.getByPlaceholder('请再次输入新密码').fill(next)
    await page.getByRole('button', { name: '保存' }).click()
  }
  // The hash is kept as a value, and the member is fetched again for each comparison. Two refused
  // attempts must leave it as it was; only the third may change it.
  const before = platform.data.members.where({ name: 'linxiao' })[0]!.passwordHash
  await save('wrong')
  await expectToast(page, '原密码错误')
  await save(demoPassword, demoPassword)
  await expectToast(page, '新密码不能与原密码相同')
  expect(platform.data.members.where({ name: 'linxiao' })[0]!.passwordHash).toBe(before)
  await save(demoPassword)
  await expectToast(page, '密码修改成功')
  await expect(page).toHaveURL(/#\/profile\/settings$/)
  expect(platform.data.members.where({ name: 'linxiao' })[0]!.passwordHash).not.toBe(before)
})
