/*
 * Walks through signing in and out: password, SMS code, captcha, second factor, the choice of a
 * company, sign-ins that have run out, and several tabs at once. The tests act on the form, then
 * ask three places for the outcome: the address, the client's own state through window.lkhVue, and
 * the platform's records. Where the order of events matters, a request is held by a promise and
 * released at a chosen moment, or the browser's clock is stopped and moved by hand. Waits for a
 * request or an answer are set up before the step that causes it.
 */
import type { Page } from '@playwright/test'
import { encipher } from '../../platform/core/cipher'
import { Refusal } from '../../platform/core/exchange'
import { demoPassword } from '../../platform/data/members'
import { homeAPI } from '../../src/api/home'
import { loginAPI } from '../../src/api/login'
import { systemAPI } from '../../src/api/system'
import { fillStorage } from './support/kept'
import { expect, expectToast, lastCode, signInByHand, stopClock, test, typeAccount } from './fixture'

/**
 * The name must match exactly, since a part of it would also fit other buttons that contain these
 * characters.
 */
const submit = (page: Page) => page.getByRole('button', { name: '登录', exact: true }).click()
const accept = (page: Page) => page.getByRole('checkbox').check()

/** Something that no page here asks for by itself. In the browser. */
const askForRule = () =>
  window.lkhVue.$store
    .dispatch('getRuleConfig', { key: 'KNOWLEDGE_OPERATION_CONFIG', useStorage: false })
    .then(
      () => true,
      () => false,
    )

async function isSignedIn(page: Page) {
  // The client puts itself on the window as it starts, so asking right after a load would fail
  // without this wait.
  await page.waitForFunction(() => 'lkhVue' in window)
  return page.evaluate(() => window.lkhVue.isLogin)
}

test('by password: back to the wanted page, in after a reload, out after the sign-out', async ({
  page,
  open,
  line,
}) => {
  await open('/knowledge')
  await typeAccount(page)
  await submit(page)
  // The agreement is checked before anything else, and the typed account stays in the form for the
  // second try.
  await expectToast(page, '请先阅读并同意协议')
  await accept(page)
  // The home is there for a second only: a look at the address may come too late for it.
  const home = page.waitForURL(/#\/home$/)
  await submit(page)
  await home
  await expect(page).toHaveURL(/#\/knowledge$/)

  await page.reload()
  await expect(page).toHaveURL(/#\/knowledge$/)
  // The question marks are needed because the poll may ask while the page is still starting.
  const memberName = () => page.evaluate(() => window.lkhVue?.global.currentUser?.fullName)
  await expect.poll(memberName).toBe('林晓舟')

  // Other requests may be refused before the answer about the sign-out arrives: that alone signs nobody out.
  const release = await line.holdAnswer(loginAPI.logoutUrl)
  // The client waits five seconds for it, which a busy machine may need for all this.
  await page.evaluate(
    () => void Object.defineProperty(XMLHttpRequest.prototype, 'timeout', { value: 0, writable: true }),
  )
  // The promise is dropped inside the page. Waiting for it here would block the test, as the
  // answer to the sign-out is held until the release below.
  await page.evaluate(() => void window.lkhVue.$store.dispatch('logout', {}))
  const isKnown = () =>
    page.evaluate(() =>
      window.lkhVue.$store.dispatch('getMemberCenter').then(
        () => true,
        () => false,
      ),
    )
  // The poll ends once the platform refuses the old token, which shows that the sign-out has been
  // carried out there.
  await expect.poll(isKnown).toBe(false)
  // The refusal alone has not ended the sign-in on the device; that happens after the answer is
  // released.
  expect(await isSignedIn(page)).toBe(true)
  release()
  await expect(page).toHaveURL(/#\/login$/)
  await page.reload()
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible()
  // Coming back to the foreground must not revive a sign-in that was ended.
  await page.evaluate(() => document.dispatchEvent(new Event('resume')))
  expect(await isSignedIn(page)).toBe(false)
  await open('/knowledge')
  await expect(page).toHaveURL(/#\/login/)
})

test('the password is neither stored, nor logged, nor shown', async ({ page, open }) => {
  const logged: string[] = []
  // The listener is there before the first page opens, so messages from the start of the client
  // are caught, too.
  page.on('console', message => logged.push(message.text()))
  await open('/login')
  // A refused password is tried first, because the way through an error message could keep or log
  // it as well.
  await typeAccount(page, 'linxiao', 'Wrong-secret')
  await accept(page)
  await submit(page)
  await expectToast(page, '账号不存在或密码错误')
  await typeAccount(page)
  await submit(page)
  await expect(page).toHaveURL(/#\/home$/)
  const kept = await page.evaluate(async () => {
    const { commit: _, ...record } = window.lkhVue.$store.state as unknown as Record<string, unknown>
    return JSON.stringify([{ ...localStorage }, { ...sessionStorage }, document.cookie, record])
  })
  // Both passwords are searched for in every console message and in one text made of both
  // storages, the cookies and the client's record.
  for (const text of [...logged, kept]) expect(text).not.toMatch(new RegExp(`Wrong-secret|${demoPassword}`))
})

test('a hotline that is a number closes no door', async ({ page, open, platform }) => {
  // The hotline is a number here where a text would be usual, so code that treats it as a string
  // would fail while the form is built.
  platform.data.rules.APP_CONFIG_MSG = { logo: 'media/brand/logo.svg', msgThree: 4008200000 }
  // What the form does not wait for shows the next time.
  await expect(async () => {
    await open('/login')
    // The short limit lets an attempt give up after five seconds, and toPass then opens the form
    // again.
    await expect(page.getByText('4008200000')).toBeVisible({ timeout: 5000 })
  }).toPass()
  await signInByHand(page)
  await expect(page).toHaveURL(/#\/home$/)
})

test('says why a sign-in is refused', async ({ page, open, context }) => {
  await open('/login')
  await accept(page)
  // The agreement stays accepted during the loop, so every refusal comes from the account itself.
  for (const [account, reason] of [
    ['yuanshan', '企业已过期'],
    ['disabled', '账号已禁用，请联系管理员'],
  ] as const) {
    await typeAccount(page, account)
    await submit(page)
    await expectToast(page, reason)
  }
  await context.setOffline(true)
  // The form still holds the last account. The message about the network shows that this attempt
  // did not reach the platform.
  await submit(page)
  await expectToast(page, '网络未连接，请检查网络设置')
  await context.setOffline(false)
  await typeAccount(page)
  await submit(page)
  await expect(page).toHaveURL(/#\/home$/)
})

test('by SMS code, with a countdown that goes on in the background', async ({ page, open, platform }) => {
  // The two switches decide which ways the form offers and in which order; the code comes first
  // here.
  Object.assign(platform.data.rules.LOGIN_PAGE_CONFIG as object, {
    style: 'style-2',
    switch: true,
    switch2: false,
  })
  // The clock is installed before the page opens, so that the timers of the client run on it from
  // the start.
  await page.clock.install()
  await open('/login')
  await expect(page.getByRole('tab')).toHaveText(['验证码登录', '密码登录'])
  const send = page.getByRole('button', { name: '获取验证码' })
  const phone = page.getByPlaceholder('请输入手机号')
  await phone.fill('1380000')
  await send.click()
  await expectToast(page, '手机号格式不正确')
  // An invalid number is turned down in the form, so no message has left the platform.
  expect(platform.data.outbox.all()).toEqual([])

  // As phones copy it from a contact.
  await phone.fill('')
  // The text arrives in one piece, as when pasted. The country code and the spaces must go, which
  // leaves the eleven digits 13800000001.
  await page.keyboard.insertText('+86 138 0000 0001')
  await expect(phone).toHaveValue('13800000001')
  await stopClock(page)
  await send.click()
  await expect(page.getByRole('button', { name: '(60)' })).toBeDisabled()
  // A page in the background sleeps: its clock jumps, its timers run once.
  await page.clock.fastForward(25_000)
  // 60 less 25 is 35. The count has to be worked out from the clock, because one that goes down by
  // one at each timer run would stand near 59.
  await expect(page.getByRole('button', { name: '(35)' })).toBeVisible()

  await page.getByPlaceholder('请输入验证码').fill(lastCode(platform))
  await accept(page)
  await submit(page)
  await expect(page).toHaveURL(/#\/home$/)
  expect(await isSignedIn(page)).toBe(true)
})

test('with a picture captcha, renewed after a wrong answer', async ({ page, open, platform }) => {
  platform.data.rules.ACCOUNT_LOGIN_CAPTCHA = 1
  // The keys are collected in the order of the requests, so the second one belongs to the renewed
  // picture.
  const keys: string[] = []
  page.on('request', request => {
    const key = new URL(request.url()).searchParams.get('captchaKey')
    if (key) keys.push(key)
  })
  await open('/login')
  await typeAccount(page)
  await accept(page)
  const captcha = page.getByPlaceholder('请输入图中字符')
  await expect(page.locator('#captchaImg')).toBeVisible()
  await captcha.fill('????')
  await submit(page)
  await expectToast(page, '验证码错误')
  await expect(captcha).toHaveValue('')
  // One key comes from opening the form and one from the refused attempt; more would mean that
  // pictures are fetched for nothing.
  await expect.poll(() => keys.length).toBe(2)
  // The request is seen when it leaves, which may be before the platform has made the captcha.
  // Reading the solution without this wait could find none.
  await expect.poll(() => platform.data.captchas.peek(keys[1]!)).toBeTruthy()
  await captcha.fill(platform.data.captchas.peek(keys[1]!)!)
  await submit(page)
  await expect(page).toHaveURL(/#\/home$/)
})

test('an account of an outside authority signs in there', async ({ page, open }) => {
  const asked: string[] = []
  // Paths of POST requests are noted from the start, to see afterwards which address took the
  // sign-in.
  page.on('request', request => request.method() === 'POST' && asked.push(new URL(request.url()).pathname))
  await open('/login')
  // The rule that brings the other ways to sign in names the authority, too.
  await expect(page.getByRole('link', { name: '企业微信' })).toBeVisible()
  await typeAccount(page, 'partner')
  await accept(page)
  await submit(page)
  await expect(page).toHaveURL(/#\/home$/)
  // Reaching the home page is not enough: the request must have gone to the address meant for
  // outside accounts.
  expect(asked).toContainEqual(expect.stringMatching(/outside-login$/))
})

test('who is quicker than the rules of the form signs in by them all the same', async ({ page, open }) => {
  // The promise runs its function at once, so release is the real one before the page opens. The
  // empty function only satisfies the type until then.
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  await page.route(/LOGIN_PAGE_CONFIG/, async route => {
    await isReleased
    await route.continue()
  })
  await open('/login')
  await typeAccount(page, 'partner')
  await accept(page)
  await submit(page)
  // A mask shows that the sign-in has begun and is waiting. Releasing the rules earlier would not
  // test a member who is quicker than they are.
  await page.waitForFunction(() => window.lkhVue.$store.state.masks > 0)
  release()
  await expect(page).toHaveURL(/#\/home$/)
})

test('what the form asked for takes nobody’s place who has signed in meanwhile', async ({
  page,
  open,
  line,
}) => {
  // The form asks for this while nobody is signed in, and its answer is kept back until somebody
  // is.
  const release = await line.holdAnswer(systemAPI.cloudFileConfig)
  await open('/login')
  await signInByHand(page)
  await expect(page).toHaveURL(/#\/home$/)
  const memberName = () => page.evaluate(() => window.lkhVue.global.currentUser?.fullName)
  await expect.poll(memberName).toBe('林晓舟')
  const isHeard = page.waitForResponse(`**/${systemAPI.cloudFileConfig}*`)
  release()
  // The body has to arrive completely, since the client can act on the answer no earlier than
  // that.
  await (await isHeard).finished()
  // The record would be kept as soon as this answer is read.
  await page.evaluate(() => new Promise(requestAnimationFrame))
  // One frame later the name must still be there; a late answer that overwrote the record would
  // have removed it.
  expect(await memberName()).toBe('林晓舟')
})

test('with an SMS code as second factor', async ({ page, open, platform }) => {
  await page.clock.install()
  await open('/login')
  await typeAccount(page, 'careful')
  await accept(page)
  await submit(page)
  const factor = page.getByRole('dialog')
  await expect(factor).toContainText('安全验证')
  // The password alone signs nobody in. Neither the client's state nor the storage may say
  // otherwise before the second factor is passed.
  expect(await isSignedIn(page)).toBe(false)
  expect(await page.evaluate(() => localStorage.getItem('cache_login_key'))).toBeNull()

  const asked = page.waitForRequest(/dynamic-password/)
  await stopClock(page)
  await factor.getByRole('button', { name: '获取验证码' }).click()
  // The request has to carry the mark of the attempt that was begun, besides saying that the code
  // is for a second factor.
  expect((await asked).postDataJSON()).toMatchObject({ factorLogin: true, factorMark: expect.any(String) })
  await expect(factor.getByRole('button', { name: '(45)' })).toBeDisabled()
  // Unlike a jump of the clock, this runs each timer in its turn, so the countdown passes through
  // every second down to its end.
  await page.clock.runFor(45_000)
  await expect(factor.getByRole('button', { name: '获取验证码' })).toBeEnabled()

  // The blanks around the code stand for a careless paste and must not make it wrong.
  await factor.getByRole('textbox').fill(` ${lastCode(platform)} `)
  await factor.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/#\/home$/)
  expect(await isSignedIn(page)).toBe(true)
})

test('with the password as second factor', async ({ page, open }) => {
  await open('/login')
  await typeAccount(page, 'vault')
  await accept(page)
  await submit(page)
  const factor = page.getByRole('dialog')
  await expect(factor.getByPlaceholder('请输入密码')).toHaveAttribute('type', 'password')
  await factor.getByPlaceholder('请输入密码').fill('Wrong-secret')
  await factor.getByRole('button', { name: '确定' }).click()
  // The dialog stays open after the refusal, so the second try needs no return to the form.
  await expectToast(page, '账号不存在或密码错误')
  await factor.getByPlaceholder('请输入密码').fill(demoPassword)
  await factor.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/#\/home$/)
})

test('a company name switches to its site, never to one that is not allowed', async ({
  page,
  open,
  platform,
}) => {
  // This site is known to the platform under a name, but the client has not been told to allow its
  // origin.
  platform.data.sites['别处学院'] = 'http://elsewhere.example/'
  const lookups: string[] = []
  page.on('request', request => {
    const name = new URL(request.url()).searchParams.get('companyName')
    if (name) lookups.push(name)
  })
  await page.clock.install()
  await open('/login')
  const company = page.getByPlaceholder('公司名称')
  const stored = (key: string) => page.evaluate(name => localStorage.getItem(name), key)

  // The form begins with a company name in the field, so it is emptied before the letters are
  // typed.
  await company.fill('')
  // However slow the machine is, the letters follow each other quickly.
  await stopClock(page)
  for (const letter of '远山物流学院') {
    await company.pressSequentially(letter)
    // Each letter follows after 100 milliseconds of the page's clock, which is too soon for a
    // lookup to start between them.
    await page.clock.runFor(100)
  }
  await page.clock.resume()
  await expect.poll(() => stored('_app_url_temp_changeCompanyName')).toBe('1')
  // One lookup with the whole name proves that the six letters did not each ask the platform.
  expect(lookups).toEqual(['远山物流学院'])
  expect(await stored('_app_url_temp_root')).toBe(`${platform.origin}/`)

  await company.fill('别处学院')
  // The mark of a change falls back to 0, and the stored root still names the first site: the
  // foreign address was not taken over.
  await expect.poll(() => stored('_app_url_temp_changeCompanyName')).toBe('0')
  expect(await stored('_app_url_temp_root')).toBe(`${platform.origin}/`)

  await page.reload()
  // After the reload the client looks up the name it was delivered with, not the refused one.
  await expect.poll(() => lookups.at(-1)).toBe('柏岭网络学院')
  await company.fill('柏岭网络学院')
  await typeAccount(page)
  await accept(page)
  await submit(page)
  await expect(page).toHaveURL(/#\/home$/)
})

test('the site of another company signs in by its own rules', async ({ page, open, platform }) => {
  const site = 'https://elsewhere.example'
  platform.data.sites['别处学院'] = `${site}/`
  // The start page is altered on its way to the browser: the other origin is allowed, and no
  // company is preset, so that the choice in the form decides.
  await page.route('**/app/wechat/', async route => {
    const response = await route.fetch()
    const body = (await response.text())
      .replace('siteOrigins: []', `siteOrigins: ['${site}']`)
      .replace(/companyName = '[^']*'/, "companyName = ''")
      .replace(/companyId = '[^']*'/, "companyId = ''")
    await route.fulfill({ response, body })
  })
  // Rules that only the other company has. Showing a captcha is the visible sign that they are in
  // force.
  const answers: Record<string, object> = {
    ACCOUNT_LOGIN_CAPTCHA: { value: '1' },
    AGREEMENT_RULE: { value: '{"isOwn":1}' },
  }
  await page.route(`${site}/**`, route => {
    const { pathname, searchParams } = new URL(route.request().url())
    // A rule is given only to a request that names the new company. With the id of the first one
    // the answer is an empty object, and no captcha would appear.
    const rule = searchParams.get('organizationId') === 'elsewhere' && answers[searchParams.get('key')!]
    const isSetting = pathname.endsWith(homeAPI.homeFirst_URL)
    // The site has another origin than the page, so the browser would withhold the answers without
    // the header below.
    return route.fulfill({
      headers: { 'access-control-allow-origin': '*' },
      json: isSetting ? { organization: { id: encipher('elsewhere') } } : rule || {},
    })
  })
  await open('/login')
  const captcha = page.getByPlaceholder('请输入图中字符')
  // The first site's rules are read.
  await expect(page.getByRole('link', { name: '企业微信' })).toBeVisible()
  // This counts for something only after the first rules have been read, which the link above has
  // shown.
  await expect(captcha).toHaveCount(0)
  await page.getByPlaceholder('公司名称').fill('别处学院')
  await expect(captcha).toBeVisible()
  // The ways to sign in that the first company offered must go, instead of being mixed with those
  // of the second.
  await expect(page.getByRole('link', { name: '企业微信' })).toHaveCount(0)
  // Its agreements need no word of their own: they are accepted with the sign-in.
  const accepted = () => page.evaluate(() => localStorage.getItem('agencyConfigLocal'))
  await expect.poll(accepted).toBe('{"isOwn":1}')
  // The chosen site has to be remembered: after the reload its captcha and its name are there
  // again without any typing.
  await page.reload()
  await expect(captcha).toBeVisible()
  await expect(page.getByPlaceholder('公司名称')).toHaveValue('别处学院')
})

test('a sign-in that the server no longer takes leads to the sign-in page, once', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/knowledge')
  await expect(page.locator('.content-box')).toBeVisible()
  // The platform's clock goes eight days ahead, past the life of the sign-in, while the device
  // knows nothing of it.
  platform.data.clockAhead += 8 * 24 * 3600_000
  // Two requests are refused at the same time, and allSettled keeps their failures from ending the
  // test. The second refusal must not replace the wanted path with that of the sign-in page.
  await page.evaluate(() =>
    Promise.allSettled([1, 2].map(() => window.lkhVue.$store.dispatch('getRASSettingAction'))),
  )
  await expect(page).toHaveURL(/#\/login\?redirect=\/knowledge$/)
  await expectToast(page, '登录已过期，请重新登录')
  // The cookie has to go as well, or the next start would begin with the dead token.
  expect(await page.evaluate(() => document.cookie)).not.toContain('authorization')

  // The same at the start of the client.
  await page.evaluate(() => localStorage.removeItem('user_logout_state'))
  await signIn()
  // The new sign-in was given at the later time, so the clock needs another eight days to outrun
  // it.
  platform.data.clockAhead += 8 * 24 * 3600_000
  // This time the refusal meets the client while it starts, and the wanted path must be kept all
  // the same.
  await open('/knowledge')
  await expect(page).toHaveURL(/#\/login\?redirect=\/knowledge$/)
  await expectToast(page, '登录已过期，请重新登录')
})

test('a link whose item does not open without the sign-in leads there after it', async ({
  page,
  open,
  context,
  platform,
}) => {
  // The platform does not know this token, but its cookie lets the client start as if somebody
  // were signed in.
  await context.addCookies([{ name: 'authorization', value: 'Bearer__forgotten', url: platform.origin }])
  await open('/knowledge/detail/document-01')
  await expect(page).toHaveURL(/login\?redirect=\/knowledge\/detail\/document-01$/)
  await signInByHand(page)
  await expect(page).toHaveURL(/#\/knowledge\/detail\/document-01$/)
})

test('whoever begins at the sign-in or comes by a portal, with an old sign-in, still gets where they wanted', async ({
  page,
  open,
  context,
  platform,
}) => {
  for (const path of ['/login?redirect=/knowledge', '/bgi-login?loginPath=/knowledge']) {
    // The cookie is set in each round, because the sign-in of the round before has replaced it
    // with a valid one.
    await context.addCookies([{ name: 'authorization', value: 'Bearer__forgotten', url: platform.origin }])
    await open(path)
    await expectToast(page, '登录已过期，请重新登录')
    await signInByHand(page)
    // The path is given as a message, so a failure tells which of the two addresses it belongs to.
    await expect(page, path).toHaveURL(/#\/knowledge$/)
  }
})

test('settings that fail to load after the sign-in can be loaded again', async ({ page, open, platform }) => {
  // The form reads them, too.
  const read = page.waitForResponse(`**/${homeAPI.homeFirst_URL}*`)
  await open('/login')
  // The form's own read must be over before the failure is ordered. Otherwise that read would use
  // it up, and the one after the sign-in would succeed.
  await read
  await typeAccount(page)
  await accept(page)
  platform.data.failNext(homeAPI.homeFirst_URL, new Refusal(3, 'Busy', 503))
  await submit(page)
  // The dialog says that the sign-in itself has worked, so loading again needs no password.
  await expect(page.getByRole('dialog')).toContainText('已登录')
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page).toHaveURL(/#\/home$/)
})

// Each entry becomes a test of its own: undefined breaks the connection, and a number is sent back
// as the status of the answer.
for (const [what, answer] of [
  ['does not answer', undefined],
  ['has forgotten the token', 401],
] as const)
  test(`a sign-out ends the sign-in on the device when the server ${what}`, async ({
    page,
    open,
    signIn,
    context,
  }) => {
    await signIn()
    await open('/knowledge')
    await expect.poll(() => isSignedIn(page)).toBe(true)
    await context.route(/logout/, route =>
      answer ? route.fulfill({ status: answer, json: {} }) : route.abort(),
    )
    // The action must come to an end in both cases, as a rejected promise would fail the test at
    // this line.
    await page.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
    await expect(page).toHaveURL(/#\/login$/)
    expect(await isSignedIn(page)).toBe(false)
  })

test('whoever signs out or in does so in all tabs', async ({ page, open, signIn, context }) => {
  await signIn()
  await open('/study/course/detail/course-01')
  await expect(page.getByText('评论', { exact: true })).toBeVisible()

  // The same member in another tab changes nothing but the token: what this one waits for still comes.
  await page.evaluate(() => (document.documentElement.dataset.stays = ''))
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  // The request leaves with the old token and is held until the other tab has changed it. It must
  // not be dropped then, as the member is the same.
  await page.route(/key=KNOWLEDGE_OPERATION_CONFIG/, async route => {
    await isReleased
    await route.continue()
  })
  // There is no await here, since the answer comes only after the release further down.
  const heard = page.evaluate(askForRule)
  // A second page of the same context shares cookies and storage with the first, as tabs of one
  // browser do.
  const beside = await context.newPage()
  await beside.goto('/app/wechat/#/login')
  await signInByHand(beside)
  await expect(beside).toHaveURL(/#\/home$/)
  const token = () => window.lkhVue.$store.state.login.authorization
  // Equal tokens show that the first tab has taken over the new sign-in.
  await expect.poll(() => page.evaluate(token)).toBe(await beside.evaluate(token))
  // The mark lives in the document and would be lost in a reload, so finding it proves that the
  // page has stayed.
  await expect(page.locator('html')).toHaveAttribute('data-stays')
  release()
  expect(await heard).toBe(true)

  await beside.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
  // The sign-out reaches the first tab, which notes the course it showed. That is where the
  // sign-in of another member in the second tab brings it back.
  await expect(page).toHaveURL(/login\?redirect=\/study/)
  await signInByHand(beside, 'chensiyuan')
  await expect(page).toHaveURL(/#\/study.*course-01$/)
  await page.waitForFunction(() => window.lkhVue?.global.currentUser?.fullName === '陈思远')
})

test('nothing that was asked with another member’s sign-in is heard', async ({
  page,
  open,
  signIn,
  context,
}) => {
  await signIn()
  await open('/knowledge')
  await expect.poll(() => isSignedIn(page)).toBe(true)
  const beside = await context.newPage()
  await beside.goto('/app/wechat/#/login')
  // The form must be ready before the trap below is set, so that the sign-in can follow without
  // delay.
  await expect(beside.getByPlaceholder('请输入账号')).toBeVisible()

  let answer = () => {}
  const isAnswered = new Promise<void>(resolve => (answer = resolve))
  const question = `**/${homeAPI.homeFirst_URL}*`
  // Only the first tab is held. The second one asks the same question during its sign-in and gets
  // its answer.
  await page.route(question, async route => {
    await isAnswered
    await route.continue()
  })
  const isAsked = page.waitForRequest(question)
  await signInByHand(beside, 'chensiyuan')
  // The first tab has noticed the other member and asks anew, which is the moment when a further
  // question must not be heard.
  await isAsked
  // A reload destroys the page's functions and makes evaluate fail, and that failure is turned
  // into the expected text. An answer that was heard would give true or false instead.
  const heard = page.evaluate(askForRule).catch(() => 'the page has gone')
  // The wait for the load starts before the release, which may bring the reload at once.
  const isNew = page.waitForEvent('load')
  answer()
  await isNew
  expect(await heard).toBe('the page has gone')
})

test('a device whose storage is full lets members in, and opens their courses', async ({ page, open }) => {
  // A script opened by itself has the same origin as the client but does not start it, so the
  // storage can be filled before the client writes to it.
  await page.goto('/app/wechat/shell.js')
  await fillStorage(page)
  await open('/login')
  await signInByHand(page)
  await expect(page).toHaveURL(/#\/home$/)
  await open('/study/course/detail/course-01')
  await expect(page.getByText('评论', { exact: true })).toBeVisible()
  // The change of members is played as well, since a full storage must not leave the record of the
  // first one in place.
  await page.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
  await expect(page).toHaveURL(/#\/login$/)
  await signInByHand(page, 'chensiyuan')
  await expect(page).toHaveURL(/#\/home$/)
  // After the reload the name has to be the second member's, although nothing new may have fitted
  // into the storage.
  await page.reload()
  const name = () => page.evaluate(() => window.lkhVue?.global.currentUser?.fullName)
  await expect.poll(name).toBe('陈思远')
})

test('whoever signs in next sees nothing of the member before, not for a moment', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  await page.getByText('我的', { exact: true }).click()
  await expect(page.getByText('林晓舟')).toBeVisible()
  await page.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
  await expect(page).toHaveURL(/#\/login$/)

  // The page that is left may stand until the form does.
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible()
  // The last two characters are enough to find both the full name and the short form that replaces
  // a photo.
  await expect(page.locator('body')).not.toContainText('晓舟')

  // The picture of a member without a photo is the end of the name.
  await page.evaluate(() => {
    // A check from outside could miss a name that shows for a moment only. This one runs at the
    // changes of the page and leaves a mark that stays after the name is gone.
    const look = () => {
      if (document.body.textContent!.includes('晓舟')) document.documentElement.dataset.seen = 'the other one'
    }
    // Changed text is observed as well as added elements, because a name may be replaced inside an
    // element that remains.
    const changes = { subtree: true, childList: true, characterData: true }
    new MutationObserver(look).observe(document.body, changes)
  })
  await typeAccount(page, 'chensiyuan')
  await accept(page)
  await submit(page)
  await page.getByText('我的', { exact: true }).click()
  // The home names its lecturers, too.
  await expect(page).toHaveURL(/home\/profile/)
  await expect(page.getByText('陈思远')).toBeVisible()
  // The mark is looked for last, when the second member's profile is up and the whole way to it
  // has been observed.
  await expect(page.locator('html')).not.toHaveAttribute('data-seen')
})
