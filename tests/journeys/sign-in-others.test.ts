/*
 * Covers the ways into the client beside the plain form: WeChat in the phone app, the app's
 * keyboard, the start picture with its guide, changed agreements, and a sign-in begun elsewhere.
 * The tests arrange the platform's rules and member records first and then open the page that
 * reads them. What must outlast a page, such as the start picture or the accepted agreements, is
 * looked up in localStorage.
 */
import { demoPassword } from '../../platform/data/members'
import { companyId } from '../../platform/data/organizations'
import { expect, expectPicture, expectToast, stopClock, test, watchCaptcha } from './fixture'

test('by WeChat inside the phone app, once it is bound to an account', async ({
  page,
  open,
  inShell,
  platform,
  line,
}) => {
  Object.assign(platform.data.rules.LOGIN_PAGE_CONFIG as object, { weChatLogin: 1 })
  platform.data.rules.ACCOUNT_LOGIN_CAPTCHA = 1
  const typeCaptcha = watchCaptcha(page, platform)
  // Taking the binding away makes this WeChat identity unknown, so the sign-in has to ask which
  // account it belongs to.
  platform.data.members.where({ weChatId: 'demo-wechat' })[0]!.weChatId = undefined
  await inShell()
  await open('/login')
  const weChat = page.getByRole('button', { name: '微信' })
  // The first tap fails on the line, and the same button must work again right after it.
  await line.loseRequest('oauth/api/v1/wechat/login')
  await weChat.click()
  await expectToast(page, '网络未连接，请检查网络设置')
  await weChat.click()
  await expect(page).toHaveURL(/#\/wechatLogin\?code=demo-wechat/)
  await expect(page.getByRole('link', { name: '注册' })).toHaveAttribute('href', /wechatCode=demo-wechat/)

  await page.getByPlaceholder('请输入账号').fill('vault')
  const password = page.getByPlaceholder('请输入密码')
  const bind = page.getByRole('button', { name: '绑定并登录' })
  await password.fill('Wrong-secret')
  await typeCaptcha()
  // Listening starts before the tap, because a refused attempt fetches a new captcha at once. The
  // old one is of no use for the next try.
  const renewed = page.waitForRequest(/captchaKey=/)
  await bind.click()
  await expectToast(page, '账号不存在或密码错误')
  await renewed
  await password.fill(demoPassword)
  await typeCaptcha()
  await bind.click()
  // Binding does not get round the second factor of the account, which is asked for before the
  // home page opens.
  const factor = page.getByRole('dialog')
  await factor.getByPlaceholder('请输入密码').fill(demoPassword)
  await factor.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/#\/home$/)

  // Without the second factor, the next tap on WeChat leads straight home and shows that the
  // binding was stored.
  platform.data.members.where({ name: 'vault' })[0]!.secondFactor = undefined
  await page.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
  await weChat.click()
  await expect(page).toHaveURL(/#\/home$/)
  expect(await page.evaluate(() => window.lkhVue.global.currentUser.name)).toBe('vault')
})

test("the phone app's own keyboard types at the caret", async ({ page, open }) => {
  await open('/login')
  const account = page.getByPlaceholder('请输入账号')
  await account.fill('linxiao')
  // The caret stands between lin and xiao, so typing ab must give linabxiao and not add the
  // letters at the end.
  await account.evaluate((field: HTMLInputElement) => field.setSelectionRange(3, 3))
  await page.evaluate(() => window.updateInputValue('ab'))
  await expect(account).toHaveValue('linabxiao')
  await expect(account).toBeFocused()
  expect(await account.evaluate((field: HTMLInputElement) => field.selectionStart)).toBe(4)
})

test('the phone app begins with the start picture, and with the guide once', async ({
  page,
  open,
  signIn,
  inShell,
}) => {
  await signIn()
  await inShell()
  await open('/home')
  const kept = () => page.evaluate(() => localStorage.getItem('start_img'))
  // The picture is fetched while the home page is open and shown at the next start, so the test
  // waits until it is stored.
  await expect.poll(kept).toMatch(/^demo-phone:.*start_imgs/)
  await page.clock.install()
  // With the clock standing still, the countdown moves only by the steps given below and not with
  // the speed of the machine.
  await stopClock(page)
  await open('/')
  await expect(page).toHaveURL(/#\/startAD$/)
  const picture = page.locator('.advert img')
  await expectPicture(picture)
  const skip = page.getByRole('button', { name: '跳过' })
  await expect(skip).toHaveText('跳过 5s')
  await expect(page.locator('body')).toHaveClass(/hide-safe-area/)
  await page.clock.runFor(3000)
  await expect(skip).toHaveText('跳过 2s')
  await page.clock.runFor(1000)
  await expect(page).toHaveURL(/#\/guide$/)
  await expect(page.locator('body')).not.toHaveClass(/hide-safe-area/)

  await expect(page.getByRole('heading', { name: '随时随地学习' })).toBeInViewport()
  await page.getByRole('button', { name: '和同事一起进步' }).click()
  await page.clock.runFor(1000)
  await page.getByRole('button', { name: '开始使用' }).click()
  await expect(page).toHaveURL(/#\/home$/)
  // The guide has been seen by now, so the start picture leads directly to the home page.
  await open('/startAD')
  await skip.click()
  await expect(page).toHaveURL(/#\/home$/)
})

test('changed agreements ask again, and are kept whole when accepted', async ({ page, open, platform }) => {
  await open('/login')
  const accepted = () => page.evaluate(() => localStorage.getItem('agencyConfigLocal'))
  // The first visit stores the agreements without a dialog; without that record the changed rule
  // below would have nothing to differ from.
  await expect.poll(accepted).toBeTruthy()
  const changed = { zh_cn: { isAppUserCustom: 1, appUserCustomDataFilePath: 'default/terms.html' }, en: {} }
  platform.data.rules.AGREEMENT_RULE = changed
  await page.reload()
  await expect(page.getByRole('dialog')).toContainText('协议更新')
  const terms = `${platform.origin}/default/terms.html`
  // The rule holds a relative path, and the link must lead to it on the platform's own origin.
  await expect(page.getByRole('dialog').getByRole('link').first()).toHaveAttribute('href', terms)
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The whole rule is stored, the empty entry for en included, so that the next comparison finds
  // no difference.
  expect(JSON.parse((await accepted())!)).toEqual(changed)

  // Whoever comes back from WeChat is asked to accept the same.
  await open(`/authorizedLogin?companyId=${companyId}`)
  await expect(page.getByRole('link', { name: '用户协议' })).toHaveAttribute('href', terms)
})

test('a sign-in begun elsewhere ends without a form', async ({ page, open, signIn }) => {
  await open('/bgi-login?loginPath=/knowledge')
  // Without a sign-in the wanted path travels on to the form; with one, the same link goes
  // straight to it.
  await expect(page).toHaveURL(/#\/login\?loginPath=\/knowledge$/)
  await signIn()
  await open('/bgi-login?loginPath=/knowledge')
  await expect(page).toHaveURL(/#\/knowledge$/)
})
