/*
 * Walks a browser through the homes, lists and previews of sub-sites and checks what a member ends
 * up seeing. The fixture supplies the levers: `signIn` picks the member, `open` goes to a route of
 * the client, `platform.data` changes what the platform holds, and `line` holds back or loses
 * requests. A lever is set before the step whose requests it should meet. Tests that prove nothing
 * was asked again start recording only after the first load, so their lists hold just the requests
 * of the way back.
 */
import { canvasAPI } from '../../src/api/canvas'
import { homeAPI } from '../../src/api/home'
import { siteListAPI } from '../../src/api/siteLists'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, expectToast, test } from './fixture'
import { pathWith } from '../../src/commons/http/pathWith'

test('a member starts on the home of the own team and finds it as it was left', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('zhuyuhang')
  await open('/home')
  await expect(page).toHaveURL(/#\/business-home\?id=branch-1/)
  const list = page.locator('.study-list-page')
  await list.scrollIntoViewIfNeeded()
  await list.getByRole('button', { name: '发布时间降序' }).click()
  await page.getByRole('radio', { name: '浏览量降序' }).click()
  await expect(list.getByText(/学分/).first()).toBeVisible()
  const far = list.getByText('好好说话：跨部门沟通的五个习惯')
  // The title may not be in the list yet, so an attempt scrolls to the end and looks for it. The
  // 500 ms limits keep a miss short, so that the next scroll comes soon.
  await expect(async () => {
    await list.locator('.end').scrollIntoViewIfNeeded({ timeout: 500 })
    await expect(far).toBeAttached({ timeout: 500 })
  }).toPass()
  await far.evaluate(element => element.scrollIntoView({ block: 'center' }))
  const place = () => far.evaluate(element => Math.round(element.getBoundingClientRect().top))
  // Rows that are drawn for the first time may still move it until it is tapped.
  const tapped = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        // The promise resolves only on the tap, so it is started without `await` and read after
        // the click. The capture phase on `document` runs before handlers on the row itself, so
        // the position is taken while the list still stands.
        const note = ({ target }: Event) =>
          resolve(Math.round((target as Element).getBoundingClientRect().top))
        document.addEventListener('click', note, { capture: true, once: true })
      }),
  )
  await far.click()
  const left = await tapped
  await expect(page).toHaveURL(/course\/detail/)
  // Recording starts on the detail page. A request for page 1 on the way back would mean that the
  // list began anew; later pages may be asked for.
  const asked: string[] = []
  page.on('request', request => asked.push(request.url()))
  await page.goBack()
  await expect(far).toBeInViewport()
  // The position may settle after the row is already in view, so it is polled until its rounded
  // top equals the one at the tap.
  await expect.poll(place).toBe(left)
  await expect(list.getByRole('button', { name: '浏览量降序' })).toBeVisible()
  expect(asked.filter(address => /branch-study-list.*page=1&/.test(address))).toEqual([])
})

test('of three sub-sites that are tapped in a row, the last one shows, with its own tabs and colours', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  await open('/business-home?id=branch-3')
  await expect(page.getByRole('heading', { name: '新课上架' })).toBeVisible()
  // Both requests have to be held before the first `go`; otherwise their answers could arrive in
  // order and the test would prove nothing.
  const releases = [
    await line.hold(pathWith(canvasAPI.homebusinessConUrl, { id: 'branch-2' })),
    await line.hold(`${homeAPI.homeIdUrl}`),
  ]
  const go = (id: string) =>
    page.evaluate(to => window.lkhVue.$router.replace({ path: '/business-home', query: { id: to } }), id)
  await go('branch-2')
  await go('branch-4')
  await go('branch-1')
  await expect(page.getByRole('heading', { name: '本周必做' })).toBeVisible()
  // The held answers arrive only now, with branch-1 on screen. The checks that follow fail if a
  // late one replaces its tabs or title.
  for (const release of releases) release()
  await expect(page.locator('nav.tabs').last().getByRole('button')).toHaveText([
    '首页',
    '活动',
    '资料',
    '成长',
    '我的',
  ])
  await expect(page.locator('header strong')).toHaveText('总装一车间')
  await expect(page.getByRole('heading', { name: '改善方法课' })).toBeHidden()
})

test('the way back from the company’s home to a page of a sub-site finds that one’s tabs', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('zhuyuhang')
  await open('/home')
  const tab = (name: string) => page.locator('nav.tabs').last().getByRole('button', { name })
  await tab('活动').click()
  await expect(page).toHaveURL(/branchList/)
  await page.evaluate(() => window.lkhVue.$router.push({ name: 'home-index', query: { id: 'home-1' } }))
  // The company's own tab has to show first; without this wait the last check could pass on tabs
  // that had never changed.
  await expect(tab('问吧')).toBeVisible()
  await page.goBack()
  await expect(tab('活动')).toBeVisible()
})

test('a sub-site’s home shows what is its own, and its items open by way of it', async ({
  page,
  open,
  signIn,
}) => {
  // A request sent before its wait is registered would be missed, so all three waits stand ahead
  // of the sign-in and the opening.
  const news = page.waitForRequest(`**/${homeAPI.homeNew_URL}?*organizationId=org-line*`)
  const topics = page.waitForRequest(`**/${homeAPI.homeHotTopic_URL}?*organizationId=org-line*`)
  const entered = page.waitForRequest(
    request => request.url().includes('gensee/access') && !!request.postData()?.includes('branch-1'),
  )
  await signIn('zhuyuhang')
  await open('/business-home?id=branch-1')
  await Promise.all([news, topics])
  // Narrowed to the block with this heading, so that a button of the same name elsewhere on the
  // home is not tapped instead.
  const ofWeek = page.locator('section').filter({ has: page.getByRole('heading', { name: '本周必做' }) })
  await ofWeek.getByRole('button', { name: /产品夜谈/ }).click()
  await entered
})

test('a closed sub-site says so; one that cannot be reached offers another try', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  await open('/business-home?id=branch-4')
  await expect(page.getByText('暂无该站点的访问权限')).toBeVisible()
  // Set after branch-4 has answered, so the loss falls on the access check of branch-2. No later
  // step lifts it; the retry has to get through by itself.
  await line.loseRequest(canvasAPI.validateBranchHome)
  await open('/business-home?id=branch-2')
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByRole('heading', { name: '改善方法课' })).toBeVisible()
})

test('a bad block never costs the others', async ({ page, open, signIn, platform }) => {
  const canvas = platform.data.layouts.canvases.require('canvas-maintenance')
  const layout = JSON.parse(canvas.layout)
  const settings = { showComponentName: true, componentName: '坏掉的' }
  // The bad entries go to the front, so the sound blocks have to be drawn in spite of what
  // precedes them. They fail in different ways: an entry without attributes, a `null`, a number
  // where a list belongs, and a last one that is well formed but meets the failing request below.
  layout.renderList.unshift(
    { unknown: { name: 'button', compAttr: {} } },
    { bare: { name: 'ActivityPanel' } },
    null,
    {
      broken: {
        name: 'AppRecommend',
        compAttr: {},
        extraParam: { ...settings, layoutStyle: '2', recommendList: 7 },
      },
    },
    { failing: { name: 'AppLecturer', compAttr: {}, extraParam: { ...settings, componentName: '讲师' } } },
  )
  canvas.layout = JSON.stringify(layout)
  await page.route(`**/${homeAPI.homeTeacherBillBoardUrl}*`, route => route.fulfill({ status: 500 }))
  // The default member is turned away from branch-4, so this test needs an account that may enter.
  await signIn('chensiyuan')
  await open('/business-home?id=branch-4')
  await expect(page.getByRole('heading', { name: '维护课程' })).toBeVisible()
  await expect(page.getByRole('heading', { name: '设备手册' })).toBeAttached()
  // The locator is strict, so this line also fails if a second block offers a retry.
  await expect(page.getByRole('button', { name: '重新加载' })).toBeAttached()
  await expect(page.locator('.cube-item')).toHaveCount(6)
})

test('covers keep their shape before their turn to load, however long the name', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const canvas = platform.data.layouts.canvases.require('canvas-workshop')
  const name = '食堂满意度小调查'
  // The replacement works on the JSON text, which holds because the name has no character that
  // needs escaping. Eight characters twelve times over make a name of 96.
  canvas.layout = canvas.layout.replaceAll(name, name.repeat(12))
  await signIn()
  await open('/business-home?id=branch-1')
  const covers = page.locator('.cube-item').filter({ hasText: '车间推荐' }).locator('.card .cover')
  // `evaluateAll` measures what is there without waiting. With no covers the difference below
  // would be `-Infinity` and pass, so the six are awaited first.
  await expect(covers).toHaveCount(6)
  const heights = await covers.evaluateAll(all => all.map(cover => cover.getBoundingClientRect().height))
  // Less than one pixel leaves room for fractions: 80.2 and 80.6 count as the same height, 80 and
  // 81 do not.
  expect(Math.max(...heights) - Math.min(...heights)).toBeLessThan(1)
})

test('the search of a sub-site’s page finds what its lists hold, and the way back asks for nothing', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('zhuyuhang')
  await open('/home/branchList/branch-1/canvas-activities')
  await expect(page.locator('.activity').first()).toBeVisible()
  await page.getByRole('button', { name: '搜索' }).click()
  await expect(page).toHaveURL(/fullSearch\/all/)
  // The route lives in the fragment of the address, where `URL.searchParams` would not see its
  // query, so the query is cut out by hand.
  const [, query] = page.url().split('?')
  // `get` takes off one layer of percent encoding and `decodeURIComponent` a second: `%257B`
  // becomes `%7B` and then `{`.
  const titles = JSON.parse(decodeURIComponent(new URLSearchParams(query).get('titleParams')!))
  expect(titles).toEqual({ exam: '考试', class: expect.any(String), gensee: '直播', activity: '调研' })
  const asked: string[] = []
  page.on('request', request => asked.push(request.url()))
  await page.goBack()
  await expect(page.locator('.activity').first()).toBeVisible()
  expect(asked.filter(address => /canvas|branch-activity|resource-pool/.test(address))).toEqual([])
})

test('two quick taps book a live once, and it can be entered when its countdown ends', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The clock has to be replaced before the page loads, or the countdown would run on timers that
  // `fastForward` cannot move.
  await page.clock.install()
  await signIn()
  await open('/branchList/branch-1/canvas-people')
  const live = page.getByRole('listitem').filter({ hasText: '十分钟学会写会议纪要' })
  // Shortly before midnight it is one of tomorrow's.
  const { startTime } = platform.data.lives.table.all().find(({ subject }) => subject.includes('会议纪要'))!
  // `getMonth` counts from 0, so 5 March gives 2 + 1 and 5, the tab `3/5`. The day is read in the
  // time zone of the test process, which has to match the browser's.
  const day = new Date(startTime)
  await page.getByRole('tab', { name: `${day.getMonth() + 1}/${day.getDate()}` }).click()
  const sent: string[] = []
  page.on(
    'request',
    request => request.method() === 'POST' && /live\/new/.test(request.url()) && sent.push(request.url()),
  )
  // Requests are counted only after the label has changed, so that the booking has had time to be
  // sent.
  await live.locator('.action').dblclick()
  await expect(live.locator('.action')).toHaveText('已预约')
  expect(sent).toHaveLength(1)
  // Platform and browser have to move by the same 41 minutes (2,460,000 ms). The platform goes
  // first, so whatever the page asks when its timers fire is answered at the new time.
  platform.data.clockAhead = 41 * 60_000
  await page.clock.fastForward('41:00')
  await expect(live.locator('.action')).toHaveText('进入直播')
})

test('all sub-sites stand behind their block', async ({ page, open, signIn, line }) => {
  await signIn()
  await line.loseRequest(homeAPI.homeMoreBranchShow_URL)
  await open('/branchShowMore?homeConfigId=home-make&title=班组专区')
  await page.getByRole('button', { name: '重新加载' }).click()
  await page.getByText('质量改善小组').click()
  await expect(page.getByRole('heading', { name: '改善方法课' })).toBeVisible()
  await page.goBack()
  await expect(page.getByText('仓储物流班')).toBeVisible()
})

test('a preview shows the layout; the member stays who they are, and a new tab knows nothing of it', async ({
  page,
  open,
  signIn,
  context,
}) => {
  await signIn()
  await page.goto('/demo/layouts')
  const form = page.locator('form', { hasText: 'canvas-maintenance' })
  const layout = form.getByRole('textbox')
  await layout.fill((await layout.inputValue()).replace('维护课程', '待发布的课程'))
  await form.getByRole('button').click()
  await page.getByRole('link', { name: '设备维护站' }).click()
  // Closed to this member, open to the administrator.
  await expect(page.getByRole('heading', { name: '待发布的课程' })).toBeVisible()
  expect(page.url()).not.toContain('token')
  // A reload drops what the page holds in memory, so the preview has to outlast it by other means.
  await page.reload()
  await expect(page.getByRole('heading', { name: '待发布的课程' })).toBeVisible()

  const address = page.url()
  const stored = await page.evaluate(() => JSON.stringify(localStorage))
  expect(stored).not.toContain('陈思远')
  // A second page of the same context shares cookies and local storage with the first. The refusal
  // shows that the preview travels by neither of them, nor by the address.
  const other = await context.newPage()
  await other.goto(address)
  await expect(other.getByText('暂无该站点的访问权限')).toBeVisible()
  await open('/home/profile')
  await expect(page.getByText('林晓舟').first()).toBeVisible()
})

test('previewed pages of the centre give way to the member’s own', async ({ page, open, signIn }) => {
  await signIn()
  await page.goto('/demo/layouts')
  await page.getByRole('link', { name: 'Page centre center-company' }).click()
  const pages = page.getByRole('tab', { name: /^(我的学习|班主任|讲师|专家|我的团队)$/ })
  await expect(pages).toHaveCount(5)
  await page.evaluate(() => window.lkhVue.$router.push('/home/ask'))
  await expect(page).toHaveURL(/home\/ask/)
  await page.evaluate(() => window.lkhVue.$router.push('/home/center'))
  // An absence is found at once on a page that is still empty, so the member's own centre is
  // awaited before the tabs are counted.
  await expect(page.getByText('学习任务')).toBeVisible()
  await expect(pages).toHaveCount(0)

  await page.goto('/demo/layouts')
  await page.getByRole('link', { name: 'Page centre center-portal' }).click()
  await expect(page.getByText('招聘七讲')).toBeVisible()
  await open(`/paasrend/${pageIds.loans}`)
  await expect(page.getByText('林晓舟')).toBeVisible()
})

test('a pull without a network keeps the home that is shown', async ({ page, open, signIn }) => {
  await signIn()
  await open('/business-home?id=branch-2')
  const title = page.getByRole('heading', { name: '改善方法课' })
  await expect(title).toBeVisible()
  // Set only once the home is drawn, so that the refresh is what fails.
  await page.route('**/api/**', route => route.abort())
  await page.locator('.app-home-page .wrapper').evaluate(async list => {
    const touch = (type: string, clientY: number) => {
      const point = new Touch({ identifier: 1, target: list, clientX: 180, clientY })
      // At `touchend` no finger is left on the screen, so `touches` is empty and the lifted point
      // stands only in `changedTouches`.
      const touches = type === 'touchend' ? [] : [point]
      const track = list.querySelector('.van-pull-refresh__track')!
      track.dispatchEvent(
        new TouchEvent(type, { touches, changedTouches: [point], bubbles: true, cancelable: true }),
      )
    }
    touch('touchstart', 200)
    // Ten moves run from 200 to 470, a pull of 270 px. The frame awaited after them lets the page
    // take in the pull before the release.
    for (let y = 200; y < 500; y += 30) touch('touchmove', y)
    await new Promise(done => requestAnimationFrame(done))
    touch('touchend', 500)
  })
  await expectToast(page, /网络/)
  await expect(title).toBeVisible()
})

test('a sub-site’s list names the kind that its service did not answer, and shows the others', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('zhuyuhang')
  // The route reads this flag at each request, so setting it to false brings the service back
  // without removing the route.
  let isDown = true
  await page.route(`**/${siteListAPI.exams}*`, route => (isDown ? route.abort() : route.continue()))
  await open('/home/branchList/branch-1/canvas-activities')
  await expect(page.locator('.activity').first()).toBeVisible()
  const missing = page.getByRole('button', { name: '考试没有加载出来' })
  // The wheel acts on what lies under the pointer, so the mouse is placed over the page first.
  // Scrolling repeats because the notice may appear only further down.
  await expect(async () => {
    await page.mouse.move(180, 500)
    await page.mouse.wheel(0, 1000)
    await expect(missing).toBeVisible({ timeout: 2000 })
  }).toPass()
  isDown = false
  await missing.click()
  await expect(missing).toBeHidden()
})
