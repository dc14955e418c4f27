/*
 * Follows the ways in which somebody gets into the client: links from messengers and portals, a
 * code on a computer, a face, WeCom, and a form for visitors. Most tests walk through the real
 * pages and judge by the address or the name that shows in the end. Where a page cannot tell
 * enough, they read the cookies or the outbox of the demo platform. Browser dialogs stand in for
 * the camera and the scanner, so their listeners are set before the step that opens them.
 */
import { devices } from '@playwright/test'
import { companyId } from '../../platform/data/organizations'
import { expect, expectToast, lastCode, test, watchCaptcha } from './fixture'
import { expectToastGone } from './support/toasts'

const course = '/study/course/detail/course-03'

test('members come in by messengers and portals, without a form, and to the page that was linked', async ({
  page,
}) => {
  // An empty path asks for no particular page, and the member then lands where the home buttons
  // are.
  const enter = (member: string, door: string, path = '') =>
    page.goto(`/demo/portal?member=${member}&door=${door}&page=${encodeURIComponent(path)}`)
  for (const door of ['auth', 'dingtalk-auth']) {
    await enter('linxiao', door, course)
    await expect(page, door).toHaveURL(/study\/course\/detail\/course-03/)
  }
  // Each portal brings somebody else on the same device: only that member shows.
  const doors = ['common-auth-1', 'common-auth-2', 'common-auth-3', 'common-auth-new', 'common-auth-kept']
  const names = { linxiao: '林晓舟', chensiyuan: '陈思远' }
  // Even turns bring one member and odd turns the other, so each door meets a device last used by
  // somebody else. `common-auth-kept` comes twice, at turn 4 for linxiao and at turn 7 for
  // chensiyuan.
  for (const [turn, door] of [...doors, 'free-auth', 'wechat-auth', 'common-auth-kept'].entries()) {
    const member = turn % 2 ? 'chensiyuan' : 'linxiao'
    await enter(member, door)
    await expect(page.getByRole('button', { name: '我的', exact: true }), door).toBeVisible()
    await page.goto('/app/wechat/#/home/profile')
    await expect(page.getByText(names[member]), door).toBeVisible()
  }
})

test('a link that signs nobody in says why, stores nothing, and leads to the form', async ({
  page,
  context,
}) => {
  // The messages are kept in order, and each dialog is accepted at once, because an open one would
  // hold up the page.
  const said: string[] = []
  page.on('dialog', dialog => {
    said.push(dialog.message())
    void dialog.accept()
  })
  // Company and path travel in one parameter, parted by a comma. They are encoded together, so
  // that the question mark of the path does not cut the address short.
  const wanted = encodeURIComponent(`${companyId},${course}?from=msg`)
  await page.goto(`/app/wechat/auth.html?code=used&state=${wanted}`)
  await expect(page).toHaveURL(/login\?loginPath=.*course-03/)
  await page.goto('/app/wechat/common-auth.html?companyId=nobody&ticket=x&ticketType=2')
  // The exact list shows that each of the two links spoke once, and in this order.
  await expect.poll(() => said).toEqual(['账号不存在，请联系管理员', '企业不存在'])
  await expect(page).toHaveURL(/company_id=nobody/)
  expect((await context.cookies()).filter(({ name }) => name === 'authorization')).toEqual([])

  await page.waitForLoadState()
  await page.goto('/app/wechat/oauth2-center.html?redirect_uri=https%3A%2F%2Fevil.example%2F&code=x')
  await expect(page.getByText('无法返回该应用')).toBeVisible()
})

test('the way back from the client ends at home, not on the page that asked WeChat', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  // A script opened as a document has the client's origin but does not start the client, so the
  // mark lies in the storage before the client reads it.
  await page.goto('/app/wechat/shell.js')
  await page.evaluate(() => localStorage.setItem('fromWxAuth', '2'))
  await open('/authorizedLogin')
  await expect(page).toHaveURL(/#\/home/)
})

test('the phone signs the computer beside it in, once', async ({ page, open, signIn, browser, platform }) => {
  // A page made from the browser has a context of its own, so the computer shares no cookies with
  // the phone.
  const computer = await browser.newPage({ ...devices['Desktop Chrome'], baseURL: platform.origin })
  await computer.goto('/demo/pc')
  const code = await computer.locator('code').innerText()
  await signIn()
  // The text beside the picture contains the code as a parameter. From `loginUUid=ab12&x=1` the
  // pattern would take `ab12`.
  await open(`/pclogin?id=${/loginUUid=(\w+)/.exec(code)![1]}`)
  await page.getByRole('button').filter({ hasText: /登录/ }).first().dblclick()
  await expect(computer.getByText('您好，林晓舟')).toBeVisible()
  await computer.close()
})

test('a member signs in by face, and the third wrong one leads back to the form', async ({
  page,
  open,
  signIn,
  inShell,
  context,
}) => {
  let face = 'linxiao'
  // The variable is read when a dialog opens, so assigning `face` later changes who stands before
  // the camera.
  page.on('dialog', dialog => void dialog.accept(face))
  await signIn()
  await inShell()
  await open('/recognitionSetting')
  await page.getByRole('button', { name: /录入/ }).first().click()
  await expectToast(page, '人脸已录入')

  // Only the sign-in goes. Whatever else the device has stored stays, as it would when a sign-in
  // runs out.
  await context.clearCookies({ name: 'authorization' })
  const show = () =>
    page
      .getByRole('button', { name: /人脸|刷脸|识别/ })
      .first()
      .click()
  await open('/recognition')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/recognitionLogin/)
  await show()
  await expect(page.getByRole('button', { name: '我的', exact: true })).toBeVisible()

  await context.clearCookies({ name: 'authorization' })
  face = 'somebody else'
  await open('/recognition')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/recognitionLogin/)
  for (let attempt = 0; attempt < 3; attempt++) {
    await show()
    // Until the client has heard the answer, another tap counts for nothing.
    await expectToast(page, '登录失败，请手动登录或联系管理员')
    // The toast has to be gone before the next attempt, or the old one would satisfy the next
    // check.
    await expectToastGone(page)
  }
  // The pattern minds capitals: `recognitionLogin` does not match it, so the client must really
  // have left the face page.
  await expect(page).toHaveURL(/login$/)
})

test('on a computer messengers and portals lead to its own site, also where new windows are blocked', async ({
  browser,
  platform,
}) => {
  const computer = await browser.newContext({ ...devices['Desktop Chrome'], baseURL: platform.origin })
  // A blocked window makes `window.open` return null, and the init script brings this about in
  // each page of the context.
  await computer.addInitScript(() => (window.open = () => null))
  const page = await computer.newPage()
  for (const door of ['auth', 'auth-new-window', 'common-auth-2', 'dingtalk-auth']) {
    await page.goto(`/demo/portal?member=linxiao&door=${door}`)
    const greeting = page.getByText('您好，林晓舟')
    const offer = page.getByRole('link', { name: '点击打开' })
    // `isVisible` answers at once without waiting. The test therefore first waits until either the
    // greeting or the link is there, and only then asks which one it is.
    await expect(greeting.or(offer)).toBeVisible()
    if (await offer.isVisible()) await offer.click()
    await expect(greeting, door).toBeVisible()
  }
  await computer.close()
})

test('WeCom signs in whom it is bound to, with the second factor that is due', async ({
  page,
  open,
  inShell,
  platform,
}) => {
  platform.data.members.where({ name: 'careful' })[0]!.weComId = 'demo-wecom'
  await inShell()
  await open('/login')
  await page.getByRole('link', { name: '企业微信' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('button', { name: '获取验证码' }).click()
  // The code can be read only after its message has reached the outbox, which happens some time
  // after the tap.
  await expect.poll(() => platform.data.outbox.all()).toHaveLength(1)
  await page.getByPlaceholder('请输入短信验证码').fill(lastCode(platform))
  await page.getByRole('button', { name: '确定' }).last().click()
  await expect(page.getByRole('button', { name: '我的', exact: true })).toBeVisible()
})

test('a visitor signs up once; a wrong captcha costs only the captcha', async ({ page, open, platform }) => {
  const answerCaptcha = watchCaptcha(page, platform)
  await open('/partyschool')
  // The keys are the names of the input fields. The order of the values counts too, since the
  // message at the end joins them in this order.
  const entry = { name: '欧阳-娜娜（北京）', company: '柏岭（杭州）', duty: '主任', phone: '13800000001' }
  for (const [field, text] of Object.entries(entry)) await page.locator(`input[name=${field}]`).fill(text)
  // Each new picture empties the field, and so does the first one.
  await expect(page.locator('#captchaImg')).toBeVisible()
  await page.getByPlaceholder('请输入图中字符').fill('0000')
  // The field is emptied just before.
  const renewed = page.waitForRequest(/captcha\?rid=/)
  await page.getByRole('button', { name: '提交' }).click()
  await renewed
  await answerCaptcha()
  // Two quick taps must leave a single message in the outbox. The refused captcha before must have
  // left none, and the other fields must still be filled.
  await page.getByRole('button', { name: '提交' }).dblclick()
  await expect(page).toHaveURL(/#\/login/)
  expect(platform.data.outbox.all().map(({ text }) => text)).toEqual([Object.values(entry).join('，')])
})

for (const messenger of ['DingTalk', 'LanXin'])
  test.describe(messenger, () => {
    // The messenger is told by the end of the user agent, for example `DingTalk/7.0`.
    test.use({ userAgent: `${devices['Pixel 7'].userAgent} ${messenger}/7.0` })

    test('reads codes with its own scanner', async ({ page, open, signIn }) => {
      page.on('dialog', dialog => void dialog.accept('{"businessType":0,"businessId":"course-05"}'))
      await signIn()
      await open('/home')
      await page.getByRole('button', { name: '扫一扫' }).click()
      await expect(page).toHaveURL(/course\/detail\/course-05/)
    })
  })
