/*
 * Drives a browser through the home page as members, visitors and readers of another language, and
 * checks what is shown, requested and kept. A test sets its scene first, by changing
 * `platform.data` or by routing an address to an answer of its own, and then signs in and opens an
 * address. Several route handlers read a variable of their test at each request, so assigning it
 * changes the next answer without a new route. The text found by `blocks` serves throughout as the
 * sign that the home has been drawn, and checks that something is absent or unchanged mean little
 * before it.
 */
import type { Page } from '@playwright/test'
import { homeAPI } from '../../src/api/home'
import { messageAPI } from '../../src/api/message'
import { systemAPI } from '../../src/api/system'
import { trainingAPI } from '../../src/api/training'
import { homeBlocks } from '../../platform/data/home/blocks'
import { expect, expectToast, signInByHand, test } from './fixture'

/** A service that is down for as long as the returned function has not been called. */
async function breakDown(page: Page, path: string) {
  // The star at the end lets the pattern match whatever query follows the path. The same string
  // must go to `unroute`, which finds the handler by it.
  const requests = `**/${path}*`
  await page.route(requests, route => route.fulfill({ status: 500 }))
  return () => page.unroute(requests)
}
const blocks = (page: Page) => page.getByText('猜你喜欢')

test('a member sees the company’s home', async ({ page, open, signIn, platform }) => {
  const mark = { preType: '3', text: '内部资料', open: true }
  // The rule is in place before the member signs in, so the first load of the home can already
  // read it.
  platform.data.rules.PREVENT_SCREENSHOT_CONFIG = { influence: '[]', appscreen: false, examPaper: mark }
  await signIn()
  await open('/home')

  await expect(blocks(page)).toBeVisible()
  await expect(page.locator('.carousel').first().locator('.swiper-pagination-bullet')).toHaveCount(8)
  // A key that is not there yet gives the text 'null', which parses to null instead of throwing.
  // The poll below relies on this: with `?.` it sees undefined and tries again.
  const stored = (key: string) => page.evaluate(name => JSON.parse(localStorage.getItem(name) ?? 'null'), key)
  expect((await stored('localStorage_cache_user_data')).currentUser.fullName).toBe('林晓舟')
  // Polled because the rule may be stored later than the blocks appear. The text is made of the
  // member's name, something between, and the text of the rule, in the form 林晓舟-…-内部资料.
  await expect
    .poll(async () => (await stored('COURSE_WATERMAKING'))?.examPaper.text)
    .toMatch(/^林晓舟-.+-内部资料$/)

  const tabs = page.locator('nav.tabs').last().getByRole('button')
  await expect(tabs).toHaveText(['首页', '课程', '发现', '问吧', '我的'])
  await page.getByRole('button', { name: '发现' }).click()
  await expect(page).toHaveURL(/#\/home\/discovery/)
  await tabs.last().click()
  // The page is longer than the phone.
  const settings = page.getByRole('button', { name: '设置', exact: true })
  await settings.scrollIntoViewIfNeeded()
  // A ratio of 1 asks for the whole button; the default would accept a sliver of it at the edge of
  // the screen.
  await expect(settings).toBeInViewport({ ratio: 1 })
  // A toast stays in the page when it has gone.
  await expect(page.getByText('链接无效，无法打开')).toHaveCount(0)
  await tabs.first().click()
  await expect(blocks(page)).toBeVisible()
})

test('everything is asked once, by the document as far as the last visit tells', async ({
  page,
  open,
  signIn,
}) => {
  const asked: string[] = []
  page.on('request', request => request.method() === 'GET' && asked.push(request.url()))
  await signIn()
  for (const visit of ['first', 'second']) {
    // Leaving for an empty page first makes the next opening load a new document, even though the
    // address is the same. The list is emptied after that, so requests of the page left behind do
    // not count for the visit.
    await page.goto('about:blank')
    asked.length = 0
    await open('/home')
    await expect(blocks(page)).toBeVisible()
    const reads = asked.filter(address => address.includes('/api/'))
    // Cuts the address at its `_=` parameter: `/api/x?a=1&_=5` becomes `/api/x?a=1`. Two requests
    // that differ only from there on therefore count as the same question.
    const plain = reads.map(address => address.split(/[?&]_=/)[0])
    // Keeps each address that has occurred earlier in the list. Of a, b, a the last one stays,
    // because its first position is 0 and its own is 2; an empty result means that nothing was
    // asked twice.
    expect(plain.filter((address, index) => plain.indexOf(address) !== index)).toEqual([])
    const byDocument = reads.filter(address => address.includes('_=')).join()
    // The first visit must not have the blocks among the requests marked with `_=`, the second
    // must. Both directions are checked, so a mark that is put on every request would fail the
    // first round.
    expect(byDocument.includes(homeAPI.homeTemplate)).toBe(visit === 'second')
  }
})

test('settings, rules and the choice of the home that never come hold up nobody who was here before', async ({
  page,
  open,
  signIn,
}) => {
  const silent = [
    homeAPI.homeFirst_URL,
    homeAPI.resourceConfigUrl,
    homeAPI.homeConfig,
    systemAPI.cloudFileConfig,
    systemAPI.ruleConfig,
    systemAPI.ruleConfigAll,
  ]
  await signIn()
  await open('/home')
  await expect(blocks(page)).toBeVisible()
  // The handler neither answers, continues nor aborts, so the request stays pending. That differs
  // from a status 500, which would let the page go on with its error handling.
  for (const path of silent) await page.route(`**/${path}*`, () => undefined)
  await open('/home')
  await expect(blocks(page)).toBeVisible()
  const name = () => page.evaluate(() => window.lkhVue?.global.currentUser?.fullName)
  expect(await name()).toBe('林晓舟')

  // Nothing of it is for anybody else.
  await signIn('chensiyuan')
  await open('/home')
  // Without this wait an undefined name would prove nothing, as it is also what `name` gives
  // before the application exists. Once the member counts as signed in, undefined means that the
  // former member's name was not taken over.
  await page.waitForFunction(() => window.lkhVue?.isLogin)
  expect(await name()).toBeUndefined()
  // The silent routes have to go before the home is opened again, or the new member's settings
  // would hang as well.
  await page.unrouteAll()
  await open('/home')
  await expect.poll(name).toBe('陈思远')
})

test('who reads another language sees the second edition of the home', async ({ page, open, signIn }) => {
  // An init script runs in each new document before the page's own scripts, so the language is set
  // when the application starts. An empty page has the origin 'null', where touching
  // `localStorage` throws, hence the check.
  await page.addInitScript(
    () => location.origin !== 'null' && localStorage.setItem('LanguageSelection', 'en'),
  )
  await signIn()
  await open('/home')
  await expect(page.getByRole('heading', { name: 'Academy news' })).toBeVisible()
  await page.getByRole('button', { name: 'Smart Manufacturing' }).click()
  await expect(page.getByRole('heading', { name: 'Tech circles' })).toBeVisible()
})

test('everything behind a block has a page of its own', async ({ page, open, signIn, line }) => {
  await signIn()
  await open('/home')
  // Starts from a home that is shown and ends there again, which lets the calls follow one
  // another. The wait after `goBack` matters, because the next call looks for its button on the
  // home at once.
  const leads = async (from: () => Promise<void>, to: RegExp, title: string) => {
    await from()
    await expect(page).toHaveURL(to)
    await expect(page.locator('h1', { hasText: title })).toBeVisible()
    await page.goBack()
    await expect(blocks(page)).toBeVisible()
  }
  const section = (title: string) =>
    page.locator('section', { has: page.getByRole('heading', { name: title }) })
  // Gives back a function instead of clicking, since `leads` decides when the step is taken. The
  // search stays inside one section because several have a button with this name.
  const more = (title: string) => () => section(title).getByRole('button', { name: '更多' }).click()
  await leads(more('学院资讯'), /#\/news\/.+\/0\/0/, '学院资讯')
  await leads(more('新课上架'), /#\/newAndHotList\?.*orderBy=2/, '新课上架')
  await leads(more('本周活动'), /#\/home\/more\/layout/, '本周活动')
  await leads(more('热门知识'), /#\/knowledge\?orderBy=1/, '知识')
  await leads(more('热门话题'), /#\/home\/more\/topic\/false/, '热门话题')
  await leads(() => page.getByRole('button', { name: '陈思远' }).click(), /#\/teacherPage/, '陈思远')
  await leads(
    () => page.getByText('通勤路上的四十分钟').click(),
    /artical-detail\/.+needStoreStartTime=1/,
    '通勤',
  )

  // What the home asked for on the way back arrives after the member has followed a topic.
  await page.getByText('通勤路上的四十分钟').click()
  await expect(page).toHaveURL(/artical-detail/)
  // The answer is held, and the wait for its request begun, before going back; either one set up
  // later could miss a request that the home sends as soon as it returns.
  const release = await line.holdAnswer(homeAPI.homeTopicTrueDatas)
  const marks = page.waitForRequest(`**/${homeAPI.homeTopicTrueDatas}*`)
  await page.goBack()
  await marks
  const topics = section('热门话题')
  const followed = topics.getByRole('button', { name: '已关注' })
  await expect(followed.first()).toBeVisible()
  // `count` does not wait for anything, so the line above first makes sure that a followed topic
  // is shown. Otherwise `before` could be 0 from a list still without marks.
  const before = await followed.count()
  // The exact name is needed, as 已关注 contains 关注 and would be matched too. A tap turns one button
  // into the other, so the number of followed topics grows by one.
  await topics.getByRole('button', { name: '关注', exact: true }).first().click()
  await expect(followed).toHaveCount(before + 1)
  // The wait begins before the release, so the answer cannot slip through between the two.
  const answered = page.waitForResponse(`**/${homeAPI.homeTopicTrueDatas}*`)
  release()
  await answered
  // The number is right already before the late answer is dealt with, so checking it too early
  // would pass for the wrong reason. An `homeAjaxCount` of null is taken as the sign that the home
  // has finished its requests; the new mark must still be there after that.
  await page.waitForFunction(() => window.lkhVue.$store.state.home.homeAjaxCount === null)
  await expect(followed).toHaveCount(before + 1)
})

test('the header counts what waits', async ({ page, open, signIn }) => {
  let todoCount = 0
  await page.route(`**/${messageAPI.allCounts}*`, route => route.fulfill({ json: { todoCount } }))
  await signIn()
  // 100 is the first count to be shortened, 99 the last to be written out, and 0 leaves the link
  // without text. A string given to `toHaveText` must match the whole text, so '99' would not
  // accept '99+'.
  for (const [count, badge] of [
    [100, '99+'],
    [99, '99'],
    [0, ''],
  ] as const) {
    todoCount = count
    await open('/home')
    await expect(blocks(page)).toBeVisible()
    await expect(page.getByRole('link', { name: '消息' })).toHaveText(badge)
  }
})

// Makes a separate test for each of the three requests, so a failure names the one that the page
// cannot recover from.
for (const [what, path] of [
  ['the look-up of the home page', homeAPI.homeConfig],
  ['the home configuration', homeAPI.homeIdUrl],
  ['the list of its blocks', homeAPI.homeTemplate],
] as const)
  test(`${what} cannot be read: a retry brings the page`, async ({ page, open, signIn }) => {
    await signIn()
    const repair = await breakDown(page, path)
    await open('/home')
    const retry = page.getByRole('button', { name: '重新加载' })
    await retry.waitFor()
    // The service has to be back before the tap, or the retry itself would meet the status 500.
    await repair()
    await retry.click()
    await expect(blocks(page)).toBeVisible()
  })

test('a home without items says so, one with a single block of news shows it', async ({
  page,
  open,
  signIn,
}) => {
  // Read by the handler at each request: the first opening gets an empty list, the second the
  // blocks of news assigned further down.
  let shown: object[] = []
  await page.route(`**/${homeAPI.homeTemplate}*`, route => route.fulfill({ json: shown }))
  await signIn()
  await open('/home')
  await expect(page.getByText('暂无数据')).toBeVisible()
  shown = homeBlocks['home-company']!.filter(({ moduleCode }) => moduleCode === 'news')
  await open('/home')
  await expect(page.getByText('三位同事获评年度金牌讲师')).toBeVisible()
})

test('back from what a block opened, the home stands where it was left, also when it cannot be read again', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  // The page that it opens shows the name too.
  const far = page.locator('.home').getByText('夜读：慢下来的效率')
  await expect(far).toBeVisible()
  // Blocks above it may come after it, and would move it.
  await page.waitForFunction(() => window.lkhVue.$store.state.home.homeAjaxCount === null)
  // A click scrolls its target into view when needed. Doing that before the place is measured
  // keeps the click in `thereAndBack` from moving the page after `left` was taken.
  await far.scrollIntoViewIfNeeded()
  // Rounded to whole pixels, so fractions in the layout do not make two equal places differ.
  const place = () => far.evaluate(element => Math.round(element.getBoundingClientRect().top))
  const left = await place()
  const thereAndBack = async () => {
    await far.click()
    await expect(page).toHaveURL(/artical-detail/)
    await page.goBack()
    await expect(far).toBeInViewport()
    // Polled, since the scroll position may be restored a moment after the element is there.
    await expect.poll(place).toBe(left)
  }
  await thereAndBack()
  // The function that would repair it is not kept: the service stays down to the end of the test,
  // and the home must stand in its old place without a new list.
  await breakDown(page, homeAPI.homeTemplate)
  // The toast is awaited alongside the journey, because it may have gone by the time the journey
  // has ended.
  await Promise.all([thereAndBack(), expectToast(page, '获取失败，请稍后重试')])
})

test('the company’s home pages are switched by tab or from their list, and it says which comes first', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/home')
  await page.getByRole('button', { name: '智能制造中心', exact: true }).click()
  await expect(page.getByText('老师傅开讲')).toBeVisible()
  await page.getByRole('button', { name: '切换机构' }).click()
  const list = page.locator('.van-popup')
  // Searched within the popup, as the tab of the same home page bears the same name.
  await list.getByRole('button', { name: '柏岭网络学院' }).click()
  // The second tap does not reach the tabs below.
  await list.getByRole('button', { name: '完成' }).dblclick()
  await expect(blocks(page)).toBeVisible()
  await expect(page.getByText('老师傅开讲')).toBeHidden()

  // With this setting the same address brings the other home page first, without a tap on its tab.
  platform.data.rules.DEFAULT_HOME_PAGE_CONFIGURATION = 1
  await open('/home')
  await expect(page.getByText('老师傅开讲')).toBeVisible()
})

test('a home page that shows nothing leads to the others', async ({ page, open, signIn }) => {
  let answer: object
  // Catches the blocks of one home page only, so the way back to the other one gets its real
  // answer.
  await page.route(`**/${homeAPI.homeTemplate}?homeConfigId=home-make*`, route => route.fulfill(answer))
  await signIn()
  await open('/home')
  for (const [state, reply] of [
    ['暂无数据', { json: [] }],
    ['重新加载', { status: 500 }],
  ] as const) {
    // Set before the tap that asks for the blocks. An empty list and a failure show different
    // words, but in both cases the tabs must stay within reach.
    answer = reply
    await page.getByRole('button', { name: '智能制造中心', exact: true }).click()
    await expect(page.getByText(state)).toBeVisible()
    await page.getByRole('button', { name: '柏岭网络学院', exact: true }).click()
    await expect(blocks(page)).toBeVisible()
  }
})

test('a scanned address is obeyed once, not on the way back to it', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const timeStamp = Date.now()
  // The platform's stamp and the one in the address are the same value, as the address carries
  // what the code was made with.
  platform.data.training.signs.require('class-sign-20').stamps = [timeStamp]
  let signs = 0
  // Adds 1 for a request whose address contains the path for signing, and 0 for others. It listens
  // from before the first opening, so an early one is counted too.
  page.on('request', request => void (signs += Number(request.url().includes(trainingAPI.sign))))
  await signIn()
  await open(`/home?signId=class-sign-20&classId=class-01&timeStamp=${timeStamp}`)
  await page.getByRole('dialog').getByRole('button').click()
  await page.getByRole('button', { name: '课程', exact: true }).last().click()
  await expect(page).toHaveURL(/home\/course/)
  await page.goBack()
  await expect(page).toHaveURL(/#\/home\?signId/)
  await expect(blocks(page)).toBeVisible()
  // Judged after the home is back at the scanned address: 1 is the sign from the arrival, 2 would
  // mean that the return had signed again.
  expect(signs).toBe(1)
})

test('a scanned arrival counts on the home of a sub-site, too, and a visitor signs in first', async ({
  page,
  open,
}) => {
  await open('/home?baodao=1&classId=class-01')
  await expect(page).toHaveURL(/#\/login/)
  // The wait is set up before signing in, because the report may leave before `signInByHand` has
  // returned.
  const report = page.waitForRequest(request => request.url().includes(trainingAPI.report))
  await signInByHand(page, 'zhuyuhang')
  await report
  await expect(page).toHaveURL(/#\/business-home/)
})

test('the notice comes first, then the study tasks; what is put off returns at the next start', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('wangyutong')
  await open('/home')
  const tasks = page.getByText('新的学习任务 / 已逾期的学习任务')
  await page.getByRole('button', { name: '稍后再看' }).click()
  await expect(tasks).toBeVisible()
  await page.getByRole('button', { name: '稍后' }).click()
  await page.getByRole('button', { name: '课程', exact: true }).last().click()
  await expect(page).toHaveURL(/home\/course/)
  await page.getByRole('button', { name: '首页' }).click()
  await expect(blocks(page)).toBeVisible()
  // Both were put off above, the notice first and then the tasks; coming back by the tabs within
  // one session must not bring either of them up again.
  await expect(page.locator('.pop-view')).toHaveCount(0)

  const restart = async () => {
    // Stands in for closing and starting the client: what belongs to the session is lost, while
    // `localStorage` stays.
    await page.evaluate(() => sessionStorage.clear())
    await page.reload()
  }
  await restart()
  // A client that ends before the platform has heard of it shows the notice again.
  const noted = page.waitForResponse(/insertReadStatus/)
  await page.getByRole('button', { name: '知道了' }).click()
  await noted
  await expect(tasks).toBeVisible()
  await restart()
  // This time nothing is tapped first. The notice was acknowledged, so the tasks appear by
  // themselves, and they do so again because they were merely put off.
  await expect(tasks).toBeVisible()
})

test('the last course waits above the tabs, until it is closed', async ({ page, open, signIn, platform }) => {
  platform.data.study.registrations.insert({
    memberId: 'member-01',
    courseId: 'course-02',
    currentResourceId: 'course-02-resource-2',
    time: 0,
  })
  await signIn()
  await open('/home')
  const card = page.getByRole('complementary')
  await card.getByRole('button', { name: '关闭' }).click()
  await page.getByRole('button', { name: '发现' }).click()
  await page.getByRole('button', { name: '首页' }).click()
  // A click fails when several elements match, so the card must have exactly one button here. It
  // stayed closed while the member was away, and this button brings the course back.
  await card.getByRole('button').click()
  await card.getByText('让数据开口').click()
  await expect(page).toHaveURL(/course\/detail\/course-02/)
})

test('a visitor sees the home and is asked to sign in for more', async ({ page, open }) => {
  await open('/home')
  await expect(blocks(page)).toBeVisible()
  // There is no `signIn` in this test: the home itself is open to a visitor, and the step to the
  // courses is where the login comes in.
  await page.getByRole('button', { name: '课程', exact: true }).last().click()
  await expect(page).toHaveURL(/#\/login/)
})
