/*
 * Takes newcomers through registration, from the form to the first sign-in, and through the cases
 * where a company's rule or a failing request gets in the way. `fillIn` does the common part and
 * stops before the SMS code, because the tests differ from there on. `REGISTER_CONFIG` is set
 * before the page opens, in the tests that need another rule.
 */
import type { Page } from '@playwright/test'
import { loginAPI } from '../../src/api/login'
import { Refusal } from '../../platform/core/exchange'
import { expect, expectToast, lastCode, signInByHand, test, watchCaptcha } from './fixture'

const submit = (page: Page) => page.getByRole('button', { name: '注册', exact: true }).click()

/** Fills the form up to the SMS code, as a newcomer of the design department. */
async function fillIn(page: Page, typeCaptcha: () => Promise<void>) {
  // The department is reached step by step within the dialog and confirmed there. Waiting for its
  // name in the form makes sure that the picker has handed it over before the boxes are filled.
  await page.getByText('请选择机构').click()
  const picker = page.getByRole('dialog')
  await picker.getByRole('button', { name: '产品研发中心' }).click()
  await picker.getByRole('button', { name: '体验设计部' }).click()
  await picker.getByRole('button', { name: '确定' }).click()
  await expect(page.locator('form')).toContainText('体验设计部')
  for (const [label, text] of [
    ['请输入账号', 'xinren'],
    ['请输入姓名', '新小人'],
    ['请输入手机号', '13911112222'],
    ['请输入密码', 'abcdefghA123'],
    ['请再次输入密码', 'abcdefghA123'],
  ] as const)
    await page.getByPlaceholder(label, { exact: true }).fill(text)
  // The captcha comes before the request for the SMS code, which depends on it. The disabled
  // countdown shows that the request was accepted, so a caller may read `lastCode` as soon as this
  // function returns.
  await typeCaptcha()
  await page.getByRole('button', { name: '获取验证码' }).click()
  await expect(page.getByRole('button', { name: /\(\d+\)/ })).toBeDisabled()
  await page.getByRole('checkbox').check()
}

test('a newcomer registers and signs in', async ({ page, open, platform }) => {
  const typeCaptcha = watchCaptcha(page, platform)
  await open('/login')
  await page
    .getByRole('button', { name: '注册' })
    .or(page.getByRole('link', { name: '注册' }))
    .click()
  await expect(page).toHaveURL(/#\/register/)
  // An empty form reports one missing entry, the account, and is not sent on.
  await submit(page)
  await expectToast(page, '请输入账号')

  await fillIn(page, typeCaptcha)
  await expect(page.getByRole('status')).toHaveText('验证码已发送至 139****2222')
  // One wrong code does not use up the right one: the next try reads it from the outbox without
  // asking for another.
  await page.getByPlaceholder('请输入短信验证码').fill('000000')
  await submit(page)
  await expectToast(page, /验证码错误/)
  await page.getByPlaceholder('请输入短信验证码').fill(lastCode(platform))

  // The account exists, whatever becomes of the question that follows.
  const rule = loginAPI.websiteHost.split('?')[0]!
  // The failure is armed only when the registration itself leaves the page. Set any earlier, it
  // could be used up by a request for the same rule made before. The path without its query is
  // what `failNext` is given.
  page.on('request', request => {
    if (request.url().endsWith(loginAPI.register)) platform.data.failNext(rule, new Refusal(3, 'down', 500))
  })
  await submit(page)
  await expectToast(page, '注册成功，请登录')
  await expect(page).toHaveURL(/#\/login$/)

  await signInByHand(page, 'xinren', 'abcdefghA123')
  await expect(page).toHaveURL(/#\/home$/)
  await expect(page.getByText('猜你喜欢')).toBeVisible()
})

test('where an administrator has to approve, the newcomer waits', async ({ page, open, platform }) => {
  // Registration is open, but each account needs approval. It exists after the form is sent, which
  // is why the sign-in below says that it is under review and not that it is unknown.
  platform.data.rules.REGISTER_CONFIG = { user_register: 1, audit_register: 1 }
  const typeCaptcha = watchCaptcha(page, platform)
  await open('/register')
  await fillIn(page, typeCaptcha)
  await page.getByPlaceholder('请输入短信验证码').fill(lastCode(platform))
  await submit(page)
  await expect(page.getByRole('heading', { name: '注册已提交' })).toBeVisible()
  await page.getByRole('button', { name: '返回登录' }).click()
  await signInByHand(page, 'xinren', 'abcdefghA123')
  await expectToast(page, '账号正在审核，通过后即可登录')
})

test('a company that takes no newcomers says so before anything is sent', async ({
  page,
  open,
  platform,
}) => {
  platform.data.rules.REGISTER_CONFIG = { user_register: 0, audit_register: 0 }
  await open('/register')
  await page.getByText('请选择机构').click()
  await expect(page.getByRole('alert')).toHaveText('该公司未开放注册')
  // Another company name withdraws the alert, since that spoke of the former company. An unknown
  // name is answered by a toast instead.
  await page.getByPlaceholder('公司名称').fill('别处学院')
  await expect(page.getByRole('alert')).toHaveCount(0)
  await page.getByText('请选择机构').click()
  await expectToast(page, '该公司不存在或未开放注册')
})

test('a failed SMS request says that it failed, and renews the captcha', async ({ page, open, platform }) => {
  const typeCaptcha = watchCaptcha(page, platform)
  await open('/register')
  // This number already belongs to a member, so the request fails on the platform although the
  // form looks right.
  await page.getByPlaceholder('请输入手机号').fill('13800000001')
  await typeCaptcha()
  await page.getByRole('button', { name: '获取验证码' }).click()
  await expectToast(page, '请求失败：该手机号已被使用')
  // After a failure the captcha has to be typed anew, and no countdown may start, so the button
  // stays usable.
  await expect(page.getByPlaceholder('请输入图中字符')).toHaveValue('')
  await expect(page.getByRole('button', { name: '获取验证码' })).toBeEnabled()
})
