/*
 * Drives the viewers for documents, pictures, sound, video, books and framed web pages through a
 * browser, in their failures as well as in plain use. The tests sign in, open a route of the
 * client and bend the network with routes or by going offline; such a change has to be in place
 * before the request that it is meant for. Those on course sections also read or alter
 * `platform.data`, the state behind the served platform, which lets study time pass without
 * waiting. `openEncrypted` puts the whole browser context behind an https address for the tests on
 * pages without encryption.
 */
import type { Locator, Page } from '@playwright/test'
import { sectionsOf } from '../../platform/data/study/courses'
import { expect, expectToast, stopClock, test, type Served } from './fixture'
import { serveLargeDocument } from './support/largeDocument'
import { underPolicy } from './support/policy'
import { openBeyond, openSection, row } from './support/sections'

/**
 * The text of a book lies in an iframe, where locators of the page itself do not reach; what is
 * sought in a book has to go through this one.
 */
const book = (page: Page) => page.frameLocator('#epub-wp iframe')

/**
 * `file` is the request that a route causes, and `shows` is a sign taken from the contents, such
 * as a page count or a length, so that a viewer that merely opens does not pass for one that has
 * read its file.
 */
const attachments = [
  {
    kind: 'a document',
    path: 'pdf/1',
    file: '**/handbook.pdf',
    shows: (page: Page) => page.getByText('1/8'),
  },
  {
    kind: 'a picture',
    path: 'picture/2',
    file: '**/picture-*',
    shows: (page: Page) => page.locator('.picture img'),
  },
  { kind: 'a sound', path: 'audio/5', file: '**/lesson.mp3', shows: (page: Page) => page.getByText('03:00') },
  {
    kind: 'a video',
    path: 'video/6',
    file: '**/lesson/index.m3u8',
    shows: (page: Page) => page.getByText('/ 03:00'),
  },
  {
    kind: 'a book',
    path: 'epub/7',
    file: '**/handbook.epub',
    shows: (page: Page) => book(page).getByText('安全工作手册').first(),
  },
]

for (const { kind, path, file, shows } of attachments)
  test(`${kind} that is missing, refused, damaged or out of reach says so, and shows at another try`, async ({
    page,
    open,
    signIn,
  }) => {
    // The handler looks at this variable at each request, so a new value changes the next answer
    // without another route: an object is given as the answer, `undefined` lets the request
    // through to the real file.
    let answer: { status: number; body?: string } | undefined
    await page.route(file, route => (answer ? route.fulfill(answer) : route.continue()))
    await signIn()
    // With 404 and 403 the status tells what is wrong. With 200 the request succeeds and the body
    // is no such file, so the failure can only come out when the viewer reads it.
    for (const [status, words] of [
      [404, '文件不存在'],
      [403, '您没有查看该文件的权限'],
      [200, '文件已损坏，无法显示'],
    ] as const) {
      answer = { status, body: 'no file of this kind' }
      await open(`/open-file/file-${path}`)
      await expect(page.getByRole('alert')).toContainText(words)
    }
    // Cleared before the tap, because the button asks for the file again and would otherwise get
    // the damaged body once more.
    answer = undefined
    await page.getByRole('button', { name: '重新加载' }).click()
    await expect(shows(page)).toBeVisible()
  })

/**
 * The user agent alone decides between the two manners here: as an iPhone the document scrolls in
 * one column, as an Android phone it is turned page by page. Hence each entry needs its own way to
 * reach a page.
 */
const manners = [
  {
    manner: 'in one column',
    agent: 'iPhone',
    turnTo: (page: Page, number: number) =>
      page.locator(`.page[data-page-number="${number}"]`).evaluate(leaf => leaf.scrollIntoView()),
  },
  {
    manner: 'page by page',
    agent: 'Android',
    async turnTo(page: Page, number: number) {
      // The hint about swiping is tapped before the first turn. From page 1 it then takes `number
      // - 1` taps, seven for page 8.
      await page.getByText('左右滑动可以翻页').click()
      for (let at = 1; at < number; at++) await page.getByRole('button', { name: '下一页' }).click()
    },
  },
]
for (const { manner, agent, turnTo } of manners)
  test(`a page that gets lost of a large document, read ${manner}, says so and comes at another try`, async ({
    page,
    open,
    signIn,
  }) => {
    const { address, line, close } = await serveLargeDocument(12)
    // An init script runs before the scripts of each page that loads, so it has to be added before
    // the sign-in navigates. The property set on `navigator` itself hides the inherited one.
    await page.addInitScript(value => Object.defineProperty(navigator, 'userAgent', { value }), agent)
    // The browser still believes that it reads `handbook.pdf`; only the place where the request
    // goes is exchanged.
    await page.route('**/handbook.pdf', route => route.continue({ url: address }))
    await signIn()
    await open('/open-file/file-pdf/1')
    const shown = (number: number) => page.locator(`.page[data-page-number="${number}"] canvas`)
    await expect(shown(1)).toBeVisible()
    // The line is cut only after page 1 has been drawn. The document is open by then, and what
    // fails is the fetching of a later page, not the opening.
    line.isLost = true
    await turnTo(page, 8)
    await expect(page.getByRole('alert')).toContainText('加载失败')
    // The line has to be back before the tap. Page 8 is then expected in view, so the second try
    // must keep the place instead of starting again at page 1.
    line.isLost = false
    await page.getByRole('button', { name: '重新加载' }).click()
    await expect(shown(8)).toBeInViewport()
    await expect(page.getByRole('alert')).toBeHidden()
    close()
  })

test('damaged pages keep nobody from the others, nor from the end of their section', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const name = '车间安全手册.pdf'
  const next = page.getByRole('button', { name: '下一页' })
  const shown = (number: number) => page.locator(`.page[data-page-number="${number}"] canvas`)
  // Of three pages the first two are damaged, each in another way, and only the third is whole. No
  // alert may keep the member from reaching it.
  const { address, close } = await serveLargeDocument(3, { 1: 'drawing', 2: 'content' })
  await page.route('**/handbook.pdf', route => route.continue({ url: address }))
  await signIn()
  await open('/study/course/detail/course-01')
  await row(page, '第二章').click()
  await openBeyond(page, name, page.getByText('1/3'))
  await page.getByText('左右滑动可以翻页').click()
  await next.click()
  await page.getByText('2/3').waitFor()
  // Left on page 2, the document has to open there again. The single tap that follows then leads
  // to page 3; had it begun at page 1, the tap would end on page 2 and the check of page 3 would
  // fail.
  await page.goBack()
  // It begins where the member has left it.
  await openBeyond(page, name, page.getByText('2/3'))
  await next.click()
  await expect(shown(3)).toBeInViewport()
  await expect(page.getByRole('alert')).toBeHidden()
  // The platform's clock jumps by 31 seconds while the document is still open, so the time counts
  // as spent in it when the way back ends the visit.
  platform.data.clockAhead += 31_000
  await page.goBack()
  await expect(row(page, name)).toContainText('已完成')
  close()
})

test('a page that is drawn slowly, or not at all while the member is in another app, is waited for', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/open-file/file-pdf/1')
  await page.getByText('左右滑动可以翻页').click()
  await stopClock(page)
  // Replaces the browser's frame requests by a list, so that no drawing that waits for a frame can
  // go on. `push` returns the new length, which serves as the number that `requestAnimationFrame`
  // has to return.
  const drawing = await page.evaluateHandle(() => {
    const held: FrameRequestCallback[] = []
    const draw = window.requestAnimationFrame
    window.requestAnimationFrame = callback => held.push(callback)
    return {
      goOn() {
        // The real function comes back along with the held callbacks. A callback that asks for a
        // further frame would otherwise land in the list again, which nobody empties a second
        // time.
        window.requestAnimationFrame = draw
        held.forEach(callback => draw(callback))
      },
    }
  })
  for (let turns = 0; turns < 3; turns++) await page.getByRole('button', { name: '下一页' }).click()
  // Lets the timers of a whole minute go off while nothing can be drawn. A time limit on drawing
  // would now raise the alert that the last line rules out.
  await page.clock.runFor(60_000)
  await drawing.evaluate(({ goOn }) => goOn())
  await page.clock.resume()
  // Three turns from page 1 end on page 4.
  await expect(page.locator('.page[data-page-number="4"] canvas')).toBeInViewport()
  await expect(page.getByRole('alert')).toBeHidden()
})

test('a document that does not load counts nothing, and two quick taps open one page', async ({
  page,
  open,
  signIn,
  platform,
  context,
}) => {
  // A function, so that each check queries the logs as they are at that moment.
  const logs = () => platform.data.study.logs.where({ sectionId: 'course-01-section-4' })
  await signIn()
  await open('/study/course/detail/course-01')
  await row(page, '第二章').click()
  // Only the first request is broken off; the later tries find the real file without the route
  // being removed.
  await page.route('**/handbook.pdf', route => route.abort(), { times: 1 })
  // Both taps may open one page only. The proof comes at the end, where a single step back must
  // already show the course.
  await row(page, '车间安全手册.pdf').dblclick()
  await expect(page.getByRole('alert')).toBeVisible()
  expect(logs()).toHaveLength(0)
  // Being offline is another failure than the broken request before it, and the alert has to name
  // the network this time. Still no log may be written.
  await context.setOffline(true)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByRole('alert')).toContainText('网络')
  expect(logs()).toHaveLength(0)
  // Nothing is tapped after the network has returned, so the viewer has to try again by itself.
  await context.setOffline(false)
  await page.getByText('1/8').waitFor()
  // Polled, since the log may reach the platform after the page shows. One entry is right in spite
  // of two taps and several tries.
  await expect.poll(() => logs().length).toBe(1)
  await page.goBack()
  await expect(page.getByRole('tab', { name: '评论' })).toBeVisible()
})

test('a book turns by swipes, its contents lead to the chapters, and nothing in it runs', async ({
  page,
  open,
  signIn,
}) => {
  await underPolicy(page)
  await signIn()
  await open('/study/epub?attachmentId=file-epub&name=安全员口袋书')
  const frame = page.locator('#epub-wp iframe')
  await expect(book(page).getByText('安全工作手册').first()).toBeVisible()
  // The computed colour is read, so this holds only if a style has taken effect within the frame.
  await expect(book(page).getByRole('heading').first()).toHaveCSS('color', 'rgb(42, 92, 192)')
  await expect(frame).not.toHaveAttribute('sandbox', /allow-scripts/)
  // Until the book stands, something lies over it.
  await expect(page.getByRole('button', { name: '目录' })).toBeVisible()

  // Playwright's own touchscreen offers taps but no swipes, so the touches are sent through the
  // DevTools protocol, which ties this test to Chromium.
  const session = await page.context().newCDPSession(page)
  // The protocol wants an empty list of points when the finger is lifted; therefore `x` may be
  // left out.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: 400 }] })
  // The finger goes from 300 to 80 in three steps, 220 pixels to the left, which turns forward.
  await touch('touchStart', 300)
  for (const x of [240, 160, 80]) await touch('touchMove', x)
  await touch('touchEnd')
  await expect(book(page).getByRole('heading', { name: '开工之前' })).toBeInViewport()

  await page.getByRole('button', { name: '目录' }).click()
  await page.getByRole('button', { name: /第四章/ }).click()
  await expect(book(page).getByRole('heading', { name: '应急处置' })).toBeInViewport()
  await page.getByRole('button', { name: '目录' }).click()
  // The contents are opened a second time to see that they mark the chapter the book now stands
  // in.
  await expect(page.getByRole('button', { name: /第四章/ })).toHaveAttribute('aria-current', 'true')

  // Held sideways, it fills the screen in the same chapter.
  await page.setViewportSize({ width: 844, height: 390 })
  // While it is laid out anew there is none.
  const height = async () => (await book(page).locator('body').boundingBox())?.height ?? Infinity
  // A missing box counts as infinitely high and so fails the comparison, which makes the poll ask
  // again instead of passing in the middle of the change.
  await expect.poll(height).toBeLessThan(390)
  await expect(book(page).getByRole('heading', { name: '应急处置' })).toBeVisible()
})

test('a page opens by what was typed, and a script never', async ({ page, open, signIn }) => {
  await page.route('http://www.example.org/**', route =>
    route.fulfill({ contentType: 'text/html', body: 'The page' }),
  )
  await signIn()
  await open('/study/CourseUrl?name=A&url=www.example.org/a')
  await expect(page.locator('iframe')).toHaveAttribute('src', 'http://www.example.org/a')
  await expect(page.frameLocator('iframe').getByText('The page')).toBeVisible()
  // A word that is no address, and one script with and without a type, since the type could lead
  // to another way of opening.
  for (const query of ['url=foo', 'url=javascript:top.hacked=1&type=h5', 'url=javascript:top.hacked=1']) {
    await open(`/study/CourseUrl?${query}`)
    await expectToast(page, '链接无效，无法打开')
    await expect(page.locator('iframe')).toHaveCount(0)
  }
  // The scripts would set `hacked` on the top window, even from within a frame, so that is where
  // to look.
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)
})

/** The client on an encrypted site, signed in. What stands at www.example.org answers without encryption alone. */
async function openEncrypted(page: Page, { data, origin }: Served) {
  const site = 'https://learn.example.org'
  const context = page.context()
  const member = data.members.where({ name: 'linxiao' })[0]!
  // Signs in without the form: a session is opened directly in the platform's data, and its token
  // goes into the cookie that the client is given.
  const value = encodeURIComponent(`Bearer__${data.sessions.open(member)}`)
  await context.addCookies([{ name: 'authorization', value, url: site }])
  await context.route(`${site}/**`, async route =>
    route.fulfill({ response: await route.fetch({ url: route.request().url().replace(site, origin) }) }),
  )
  await context.route('http://www.example.org/**', route =>
    route.fulfill({ contentType: 'text/html', body: 'The page' }),
  )
  const link = page.getByRole('button', { name: '在新页面打开' }).last()
  return {
    link,
    async open(path: string) {
      // The client's path stands behind the hash, and a change of the hash alone does not load a
      // page again. Going through a blank page makes each opening a fresh start.
      await page.goto('about:blank')
      await page.goto(`${site}/app/wechat/#${path}`)
    },
    async followLink() {
      await expect(page.getByText('www.example.org', { exact: true })).toBeVisible()
      // The waiting begins before the click and is awaited after it; begun later, it could miss a
      // window that opens at once.
      const beside = page.waitForEvent('popup')
      await link.click()
      await expect((await beside).getByText('The page')).toBeVisible()
      return beside
    },
  }
}

test('on an encrypted site, a page that is not opens beside the client, where it is studied, too', async ({
  page,
  platform,
}) => {
  const { data } = platform
  const { open, link, followLink } = await openEncrypted(page, platform)
  const name = '在线查询：劳保用品清单'
  const section = sectionsOf(data.study.courses.require('course-01')).find(one => one.name === name)!
  // Altered in the served data before the course is opened, so the client gets the address without
  // encryption from the start.
  section.url = 'http://www.example.org/a'
  await open('/study/course/detail/course-01')
  await row(page, '第二章').click()
  await openBeyond(page, name, link)
  await followLink()
  // The time passes after the link has been followed, while the section is still open in the
  // client. It has to count although the page is studied in another window.
  data.clockAhead += 31_000
  await page.goBack()
  await expect(row(page, name)).toContainText('已完成')
})

test('on an encrypted site, subjects, sections of other platforms and typed addresses offer the link to a page that is not', async ({
  page,
  platform,
}) => {
  const { study } = platform.data
  const { open, followLink } = await openEncrypted(page, platform)
  study.subjects.require('subject-08').url = 'http://www.example.org/a'
  for (const path of ['/study/subject/detail/subject-08', '/study/CourseUrl?url=www.example.org/a']) {
    await open(path)
    await followLink()
  }
  const name = '虚拟参观'
  const section = sectionsOf(study.courses.require('course-16')).find(one => one.name === name)!
  section.url = 'http://www.example.org/a'
  await open('/study/course/detail/course-16')
  await row(page, name).click()
  await followLink()
  // No time was added here, so the section is merely under way, not finished.
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(row(page, name)).toContainText('学习中')
})

test('a page that opens beside the client begins with nothing that the client keeps for its tab', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/study/CourseUrl?url=/media/pages/factory.html&type=excel')
  // A window opened by script normally starts with a copy of the session storage of its opener.
  // The marker makes sure that there is something to copy.
  await page.evaluate(() => sessionStorage.setItem('kept', 'here'))
  const opened = page.waitForEvent('popup')
  await page.getByRole('button', { name: '在新页面打开' }).click()
  const beside = await opened
  await beside.waitForURL(/factory/)
  // An empty storage and no `opener`: the new page neither inherits the client's data nor gets a
  // hold on its window.
  expect(await beside.evaluate(() => [sessionStorage.length, window.opener])).toEqual([0, null])
  // The client must not reach that by emptying its own storage for good.
  expect(await page.evaluate(() => sessionStorage.getItem('kept'))).toBe('here')
})

test('a web view with a single window keeps what its tab holds while another page stands in the place of the client', async ({
  page,
  open,
  signIn,
}) => {
  // Imitates a web view that knows one window: `open` leads the same window elsewhere and returns
  // it. It has to be in place before the client's scripts run.
  await page.addInitScript(() => {
    window.open = address => {
      location.assign(address!)
      return window
    }
  })
  await signIn()
  await open('/study/CourseUrl?url=/media/pages/factory.html&type=excel')
  await page.evaluate(() => sessionStorage.setItem('kept', 'here'))
  await page.getByRole('button', { name: '在新页面打开' }).click()
  await page.waitForURL('**/factory.html')
  // The page that took the client's place is of the same origin and reads the same session
  // storage, so this sees what the client left behind on its way out.
  expect(await page.evaluate(() => sessionStorage.getItem('kept'))).toBe('here')
})

test('without a network the phone shows what was downloaded: video, sound, document and book', async ({
  page,
  context,
  open,
  signIn,
  inShell,
  platform,
}) => {
  platform.data.study.courses.require('course-01').courseChapters[0]!.learnSequence = 0
  await inShell()
  await signIn()
  await open('/study/course/detail/course-01')
  await page.getByRole('button', { name: '下载', exact: true }).click()
  const wanted = ['六类常见风险', '班前五分钟', '车间安全手册', '安全员口袋书']
  for (const name of wanted) await page.getByRole('checkbox', { name }).click()
  await page.getByRole('button', { name: '下载所选' }).click()
  // Each download has to be complete before the network goes, or the last ones would be cut off.
  for (const name of wanted) await expect(page.getByRole('checkbox', { name })).toContainText('已下载')
  await page.mouse.click(200, 60)
  await row(page, '第二章').click()
  await context.setOffline(true)

  // In the shell a document and a book open in a reader of the phone, known by this button; it is
  // closed each time before the next section can be chosen.
  const closeReader = page.getByRole('button', { name: 'Close the reader' })
  const show = async (name: string, shown: Locator) => {
    await openSection(page, name)
    await expect(shown).toBeVisible()
  }
  await show('六类常见风险', page.getByRole('region', { name: 'Phone player' }))
  await page.getByRole('button', { name: 'Play', exact: true }).click()
  // Matches whole seconds from 1 upwards but not `0 s`, so the video must really have moved on
  // without a network.
  await expect(page.getByText(/^[1-9]\d* s$/)).toBeVisible()
  await show('班前五分钟', page.getByText('00:00 / 03:00'))
  await show('车间安全手册.pdf', closeReader)
  await closeReader.click()
  await show('安全员口袋书', closeReader)
  await closeReader.click()
})

test('the home page and a course load none of the viewers', async ({ page, open, signIn }) => {
  const heavy: string[] = []
  // Listens from before the sign-in, so that a viewer fetched early is noticed as well.
  page.on('request', request => {
    // The hash behind a name may have any letters.
    const name = request.url().replace(/-[\w-]{8}(?=\.\w+$)/, '')
    // A name like `main-aPdf12_x.js` has become `main.js` by now; with its hash it would have been
    // taken for a viewer.
    if (/pdf|photoswipe|epub/i.test(name)) heavy.push(name)
  })
  await signIn()
  await open('/home')
  await page.getByText('进入车间前的安全必修课').first().click()
  await expect(page.getByRole('tab', { name: '评论' })).toBeVisible()
  // Waits until requests have ceased, so that what is fetched late in the background counts too.
  await page.waitForLoadState('networkidle')
  expect(heavy).toEqual([])
})
