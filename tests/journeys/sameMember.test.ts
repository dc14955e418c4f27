/*
 * Lets another sign-in arrive in the cookie that the tabs of one browser context share, while a
 * page is open, loading or about to send, and checks for whom the page acts then. The loop over
 * `places` crosses both places with the three `ways` and adds three more journeys for each; the
 * tests below it take one case at a time. `holdQuestion` sets the order of events, since it keeps
 * back whose the sign-in is until the test wants it heard. What was filed is found in the
 * platform's records by the shared `text`.
 */
import { readFile } from 'node:fs/promises'
import type { BrowserContext, Page } from '@playwright/test'
import { Refusal } from '../../platform/core/exchange'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import type { PlatformData } from '../../platform/types'
import { homeAPI } from '../../src/api/home'
import { loginAPI } from '../../src/api/login'
import { profileAPI } from '../../src/api/profile'
import { expect, expectToast, signInByHand, test, type Phone } from './fixture'

/** Phones and computers are shared: a page acts for the member whom it was opened for, whoever signs in beside. */

const text = '二层护栏松动'

/** Where members write, on a page of ours and on a configured one, and whose the text is by then. */
const places = [
  {
    place: 'a comment',
    path: '/study/course/detail/course-01',
    // The field exists once `begin` has opened it, so `begin` has to come first here.
    field: (page: Page) => page.getByRole('textbox'),
    button: '发送',
    done: '发送成功',
    async begin(page: Page) {
      await page.getByText('评论', { exact: true }).click()
    },
    async rest(_page: Page) {},
    // One entry for each record with this text, so the list tells both who has filed it and how
    // often.
    writers: ({ comments }: PlatformData) =>
      comments.comments.where({ content: text }).map(({ memberId }) => memberId),
  },
  {
    place: 'a configured form',
    path: `/paasrend/${pageIds.hazard}`,
    field: (page: Page) => page.locator('[id="report-where"]').getByRole('textbox'),
    button: '提交',
    done: '隐患已上报',
    async begin(_page: Page) {},
    // Adds a photo and a person. Each is waited for on the page, so that the form isn't sent while
    // one is still being taken in.
    async rest(page: Page) {
      const buffer = await readFile('platform/media/covers/course-01.webp')
      const photo = { name: '一.webp', mimeType: 'image/webp', buffer }
      await page.locator('[id="report-photos"] input[type=file]').setInputFiles(photo)
      await expect(page.getByRole('button', { name: /^一.webp/ })).toBeVisible()
      await page.getByLabel('负责人').click()
      const search = page.getByRole('searchbox', { name: '搜索姓名或账号' })
      await search.fill('王雨桐')
      await search.press('Enter')
      await page.getByRole('radio', { name: '王雨桐' }).click()
      await expect(page.locator('[id="report-person"]')).toContainText('王雨桐')
    },
    writers: ({ reports }: PlatformData) => reports.where({ place: text }).map(({ memberId }) => memberId),
  },
]
type Place = (typeof places)[number]

async function write(page: Page, { begin, field, rest }: Place) {
  await begin(page)
  await field(page).fill(text)
  await rest(page)
  // Marks the document itself. A reload would lose the mark, which is how a test can tell that the
  // page was never loaded anew.
  await page.evaluate(() => (document.documentElement.dataset.stays = ''))
}
const send = (page: Page, { button }: Place) =>
  page.getByRole('button', { name: button, exact: true }).click()

/**
 * A page that is just being replaced can't be asked. It counts as having no member, and polling
 * goes on instead of failing.
 */
const member = (page: Page) =>
  page.evaluate(() => window.lkhVue?.global.currentUser?.fullName).catch(() => undefined)
const isOf = (page: Page, name: string) => expect.poll(() => member(page)).toBe(name)

/** What the client asks to learn whose a sign-in is. */
const witnesses = [homeAPI.homeFirst_URL, profileAPI.selfMessage]
/**
 * Compares the end of the path, so neither the prefix nor the query matters.
 */
const isQuestion = ({ pathname }: URL) => witnesses.some(path => pathname.endsWith(path))

/** The platform answers that from now on as it was when it was asked, and the page hears it once `answer` is called. */
async function holdQuestion(page: Page) {
  // Both functions are replaced at once, as a promise runs its callback while it is being made.
  let [ask, answer] = [() => {}, () => {}]
  const isAsked = new Promise<void>(resolve => (ask = resolve))
  const isAnswered = new Promise<void>(resolve => (answer = resolve))
  await page.route(isQuestion, async route => {
    // Fetched before waiting, so the answer speaks of the cookie as it was at the time of asking,
    // even if another has come since. `ask` follows it, so `isAsked` also means that the answer is
    // settled.
    const response = await route.fetch().catch(() => undefined)
    ask()
    await isAnswered
    // A failed fetch is passed on as a failed request. The page may have gone in the meantime, and
    // then there is nobody left to tell.
    await (response ? route.fulfill({ response }) : route.abort()).catch(() => undefined)
  })
  return { isAsked, answer: () => answer() }
}

async function signInPage(context: BrowserContext) {
  const beside = await context.newPage()
  // Another tab of the same context, hence with the same cookies.
  await beside.goto('/app/wechat/#/login')
  await expect(beside.getByPlaceholder('请输入账号')).toBeVisible()
  return beside
}

/** How somebody else comes in while a member is about to send what they have written. */
const ways: [
  way: string,
  comeIn: (step: { phone: Phone; place: Place; data: PlatformData }) => Promise<void>,
][] = [
  [
    'by the form',
    async ({ phone: { page, context }, place }) => {
      const beside = await signInPage(context)
      // Holds the questions of this page alone. The tab beside has to get its own answers to
      // finish signing in.
      const question = await holdQuestion(page)
      await signInByHand(beside, 'chensiyuan')
      await question.isAsked
      // Sent between question and answer: the page knows that something has changed, but not yet
      // who is signed in.
      await send(page, place)
      question.answer()
    },
  ],
  [
    'without a word',
    async ({ phone: { page }, place: { button }, data }) => {
      // The session is opened on the platform directly, so no other tab takes part and none can
      // announce it.
      const token = data.sessions.open(data.members.where({ name: 'chensiyuan' })[0]!)
      // Any later the page may have noticed.
      await page
        .getByRole('button', { name: button, exact: true })
        .evaluate((element: HTMLElement, value) => {
          // Cookie and click share one turn of the page, so no event can warn it in between.
          document.cookie = `authorization=${value}; Path=/`
          element.click()
        }, `Bearer__${token}`)
    },
  ],
  [
    'just after the member’s own new sign-in',
    async ({ phone, place }) => {
      const question = await holdQuestion(phone.page)
      await phone.signIn()
      await send(phone.page, place)
      await question.isAsked
      // The answer held back is already fetched and names the writer, though the cookie has become
      // somebody else's by the time it is heard. Trusting it would file the text for the wrong
      // member.
      await phone.signIn('chensiyuan')
      question.answer()
    },
  ],
]

for (const place of places) {
  for (const [way, comeIn] of ways)
    test(`${place.place} is filed in the name of nobody who signs in beside ${way}, and waits for its writer`, async ({
      page,
      open,
      signIn,
      phone,
      platform: { data },
    }) => {
      await signIn()
      await open(place.path)
      await write(page, place)
      await comeIn({ phone, place, data })
      // The page has to have changed hands first. An empty list before that could merely mean that
      // the text was still on its way.
      await isOf(page, '陈思远')
      expect(place.writers(data)).toEqual([])

      // Back as the writer, who finds the text in the field and sends it. Exactly one entry shows
      // that the first attempt was not filed late.
      await signIn()
      await open(place.path)
      await place.begin(page)
      await expect(place.field(page)).toHaveValue(text)
      await send(page, place)
      await expectToast(page, place.done)
      expect(place.writers(data)).toEqual(['member-01'])
    })

  test(`${place.place} is sent by a member who has signed in anew beside, also while the settings are out of order`, async ({
    page,
    open,
    signIn,
    platform: { data },
  }) => {
    await signIn()
    await open(place.path)
    await write(page, place)
    // This is one of the two `witnesses`, so whose the sign-in is has to be learnt from the other.
    await page.route(`**/${homeAPI.homeFirst_URL}*`, route => route.fulfill({ status: 500, json: {} }))
    await signIn()
    await send(page, place)
    await expectToast(page, place.done)
    expect(place.writers(data)).toEqual(['member-01'])
    // The mark set by `write` is still there: a new sign-in of the same member has not reloaded
    // the page.
    await expect(page.locator('html')).toHaveAttribute('data-stays')
  })

  test(`${place.place} stays in its field where nobody says whose the cookie is, and is sent once`, async ({
    page,
    open,
    signIn,
    platform: { data },
  }) => {
    await signIn()
    await open(place.path)
    await write(page, place)
    // Neither witness can be heard, so the page can't learn whose the new cookie is and must not
    // send.
    await page.route(isQuestion, route => route.abort())
    await signIn()
    await send(page, place)
    await expect(page.getByText('网络未连接').first()).toBeVisible()
    await expect(place.field(page)).toHaveValue(text)
    expect(place.writers(data)).toEqual([])
    // A route is taken away by the same function it was set with, which is why `isQuestion` is
    // passed by name.
    await page.unroute(isQuestion)
    // A tap counts for nothing until the one before has come to its end.
    await expect(async () => {
      // Each round taps once and gives the record three seconds to appear. A second record would
      // fail the length and so the test.
      await send(page, place)
      await expect.poll(() => place.writers(data), { timeout: 3000 }).toHaveLength(1)
    }).toPass()
    expect(place.writers(data)).toEqual(['member-01'])
  })

  test(`${place.place} is sent where each answer of the platform renews the sign-in`, async ({
    page,
    open,
    signIn,
    context,
    platform: { data },
  }) => {
    // Counted from the start. One load is expected in the end, the opening of the page.
    let loads = 0
    page.on('load', () => loads++)
    await signIn()
    const linxiao = data.members.where({ name: 'linxiao' })[0]!
    // Set on the context, so it covers the calls under `api` and `gwapi` of every tab in it.
    await context.route(
      ({ pathname }) => /\/(gw)?api\//.test(pathname),
      async route => {
        const response = await route.fetch().catch(() => undefined)
        if (!response) return
        // A new session of the same member each time: the cookie keeps changing while its owner
        // doesn't, so its value alone must give no cause to begin anew.
        const cookie = `authorization=${encodeURIComponent(`Bearer__${data.sessions.open(linxiao)}`)}; Path=/`
        await route
          .fulfill({ response, headers: { ...response.headers(), 'set-cookie': cookie } })
          .catch(() => undefined)
      },
    )
    await open(place.path)
    await write(page, place)
    await send(page, place)
    await expectToast(page, place.done)
    expect(place.writers(data)).toEqual(['member-01'])
    expect(loads).toBe(1)
  })
}

test('a configured form keeps its text where the cookie becomes one that is refused, also on a full device', async ({
  page,
  open,
  signIn,
}) => {
  // The second place is the configured form.
  const form = places[1]!
  await signIn()
  await open(form.path)
  await form.field(page).fill(text)
  await page.evaluate(() => {
    // Fills the storage from large to small: 4,194,304 characters first, then half as many, down
    // to one. A size that no longer fits throws and is passed over, and the smaller ones fill what
    // is left, so hardly anything can be stored afterwards.
    for (let size = 2 ** 22; size >= 1; size /= 2)
      try {
        localStorage.setItem(`room ${size}`, 'x'.repeat(size))
      } catch {
        // The rest is smaller.
      }
    // Nothing tells a page that a cookie was changed this way, so the event after it gives the
    // page an occasion to look.
    document.cookie = 'authorization=Bearer__refused; Path=/'
    dispatchEvent(new Event('pageshow'))
  })
  // Done on the page itself, which therefore has to have come to the sign-in form, and has to
  // bring the text back from there.
  await signInByHand(page)
  await expect(form.field(page)).toHaveValue(text)
})

test('a tab that still loads as somebody else signs in beside begins anew for them', async ({
  page,
  open,
  signIn,
  context,
  line,
}) => {
  await signIn()
  const beside = await signInPage(context)
  const code = 'app/wechat/assets/KnowledgeList-'
  // Held before the page is opened, and the request is awaited from before that too, as it could
  // otherwise be missed.
  const release = await line.hold(code)
  const isHeld = page.waitForRequest(`**/${code}*`)
  await open('/knowledge')
  await isHeld
  await signInByHand(beside, 'chensiyuan')
  // The code is still held here, so the page has to change hands without having finished loading.
  await isOf(page, '陈思远')
  release()
})

test('a tab that wakes up with somebody else’s sign-in begins anew for them', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/knowledge')
  await isOf(page, '林晓舟')
  await signIn('chensiyuan')
  await expect(async () => {
    // Sent anew in each round, because the page may not listen yet or may not have its answer when
    // it is first asked.
    await page.evaluate(() => void document.dispatchEvent(new Event('resume')))
    expect(await member(page)).toBe('陈思远')
  }).toPass()
})

test('an old sign-in that is refused takes away none that somebody has just got beside', async ({
  page,
  open,
  signIn,
  line,
  platform: { data },
}) => {
  await signIn()
  await open('/knowledge')
  await isOf(page, '林晓舟')
  // This answer alone: others may still be on their way.
  data.failNext(profileAPI.center, new Refusal(0, 'Sign in first', 401))
  // The order matters: the refusal is held, asked for with the old sign-in, and heard only after
  // the new one has come.
  const hear = await line.holdAnswer(profileAPI.center)
  const isAsked = page.waitForRequest(`**/${profileAPI.center}*`)
  // `void` keeps the test from waiting for an answer that it holds back itself.
  await page.evaluate(() => void window.lkhVue.$store.dispatch('getMemberCenter').catch(() => undefined))
  await isAsked
  await signIn('chensiyuan')
  hear()
  await isOf(page, '陈思远')
  // Still on its page, and not sent to the sign-in form by a refusal that concerned the old
  // cookie.
  await expect(page).toHaveURL(/#\/knowledge$/)
})

test('a configured page whose old sign-in is refused late leaves its member the new one', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.hazard}`)
  await isOf(page, '林晓舟')
  // The sign-in that the page itself works with, which may lag behind the cookie.
  const own = () => page.evaluate(() => window.lkhVue.$store.state.login.authorization)
  const old = await own()
  let refuse = () => {}
  const isRefused = new Promise<void>(resolve => (refuse = resolve))
  const people = '**/system/organization/company-orgs?*'
  // Each such request waits for `refuse` and is then answered with 401, whichever sign-in it was
  // sent with.
  await page.route(people, async route => {
    await isRefused
    await route.fulfill({ status: 401, json: { message: 'expired' } })
  })
  const isAsked = page.waitForRequest(people)
  await page.getByLabel('负责人').click()
  await isAsked
  await signIn()
  await page.evaluate(() => void dispatchEvent(new Event('pageshow')))
  // Only once the page has taken over the new sign-in does the refusal of the old one come late.
  await expect.poll(own).not.toBe(old)
  const isHeard = page.waitForResponse(people)
  refuse()
  // Waits for the whole answer, so that the checks below don't run before the page could hear it.
  await (await isHeard).finished()
  await isOf(page, '林晓舟')
  await expect(page).toHaveURL(/#\/paasrend/)
})

test('who signs out waits for no answer about the sign-in', async ({ page, open, signIn }) => {
  await signIn()
  await open('/knowledge')
  await isOf(page, '林晓舟')
  const { answer } = await holdQuestion(page)
  // A new cookie raises a question, and that question stays unanswered while the member signs out.
  await signIn()
  const isSignedOut = page.waitForRequest(`**/${loginAPI.logoutUrl}/**`)
  await page.evaluate(() => void window.lkhVue.$store.dispatch('logout', {}))
  await isSignedOut
  await expect(page).toHaveURL(/#\/login$/)
  // Lets the held request go at last; what it says must no longer be needed by then.
  answer()
})

test('who wakes the client stays signed in for another month; only a phone’s shell brings a visitor in', async ({
  page,
  open,
  signIn,
  inShell,
  context,
  platform: { origin },
}) => {
  const wake = () => page.evaluate(() => void document.dispatchEvent(new Event('resume')))
  const isSignedIn = () => page.evaluate(() => window.lkhVue.isLogin)
  await signIn()
  await open('/knowledge')
  await isOf(page, '林晓舟')
  const cookie = async () => (await context.cookies()).find(({ name }) => name === 'authorization')!
  const day = 24 * 3600
  // Cookies go by the machine's clock, also where the journeys are played on another date.
  const now = () => (performance.timeOrigin + performance.now()) / 1000
  // The value stays the same and only the lifetime is cut to seven days. Waking the client must
  // bring it above 29 again.
  const { value } = await cookie()
  const expires = now() + 7 * day
  await context.addCookies([{ name: 'authorization', value, url: origin, expires }])
  // The client hears the shell once it has started.
  const lifetime = async () => {
    await wake()
    return (await cookie()).expires - now()
  }
  await expect.poll(lifetime).toBeGreaterThan(29 * day)

  // The round without a shell comes first, since the same page is put into the shell for the
  // second.
  for (const isPhone of [false, true]) {
    await context.clearCookies({ name: 'authorization' })
    if (isPhone) await inShell()
    await open('/login')
    await expect(page.getByPlaceholder('请输入账号')).toBeVisible()
    await signIn()
    // A sign-in has come while the form is open. In the shell waking has to take it over, in a
    // plain browser the visitor stays outside.
    await expect.poll(() => wake().then(isSignedIn)).toBe(isPhone)
  }
})
