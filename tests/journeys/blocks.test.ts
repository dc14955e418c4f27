/*
 * Tries out shared interface blocks in a real browser, from paged lists and filters to uploads,
 * sharing and a framed page. The client is built once per worker into a temporary folder, and
 * `platform` serves that build to the pages. Tests act on the page through locators, and some also
 * reach behind it: they change or read `platform.data` on the server side, or replace the answers
 * of `window.demoShell` inside the page. Where a passing state has to be seen, the page's clock is
 * stopped first and resumed afterwards.
 */
import { execFileSync } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Locator, Page } from '@playwright/test'
import { servePlatform } from '../../platform/serve'
import { expect, expectPicture, expectToast, stopClock, test as base } from './fixture'

/** The shared blocks are on a page that only the development build has. */
const test = base.extend<object, { developmentClient: string }>({
  developmentClient: [
    // eslint-disable-next-line no-empty-pattern
    async ({}, use) => {
      // Each worker gets a folder name of its own, so two builds can't overwrite each other.
      const folder = await mkdtemp(join(tmpdir(), 'client-'))
      const options = ['--outDir', folder, '--emptyOutDir', '--logLevel', 'error', '--bypass-lock']
      // This blocks until the build has ended and throws if it fails, so no test starts on a
      // broken client. Vite would build for production by default; the variable set here takes
      // precedence.
      execFileSync('npx', ['vite', 'build', ...options], {
        env: { ...process.env, NODE_ENV: 'development' },
      })
      // Everything after `use` is teardown. The server depends on this folder, so it is closed
      // before the folder is removed.
      await use(folder)
      await rm(folder, { recursive: true })
    },
    // All other journeys run meanwhile.
    { scope: 'worker', timeout: 600_000 },
  ],
  platform: async ({ developmentClient }, use) => {
    const platform = await servePlatform(developmentClient)
    await use(platform)
    await platform.close()
  },
})
// Keeps the tests of this file in order in one worker, even if the configuration asks for full
// parallelism; otherwise several workers would each pay for a build. A failed test still costs a
// new worker, and with it a new build.
test.describe.configure({ mode: 'default' })

/** A finger in the middle of the screen. */
async function finger(page: Page) {
  // Raw touch input goes through the DevTools protocol, which only Chromium offers.
  const session = await page.context().newCDPSession(page)
  // `touchEnd` passes no heights, and so sends the empty list of points that the protocol expects
  // when the last finger lifts.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map(y => ({ x: 195, y })) })
  return {
    press: (y: number) => touch('touchStart', y),
    async drag(from: number, to: number) {
      // The end is exclusive and the way leads only downwards: `drag(200, 250)` sends 200, 210,
      // 220, 230 and 240. With `from` at or beyond `to`, nothing is sent.
      for (let y = from; y < to; y += 10) await touch('touchMove', y)
    },
    release: () => touch('touchEnd'),
  }
}

/** Scrolls on until the row is drawn, and no further, however long a busy machine takes to look. */
async function scrollTo(row: Locator) {
  const list = row.page().locator('.wrapper')
  await expect(async () => {
    // `count()` answers at once without waiting. The short wait below gives new rows time to
    // appear before the next try scrolls another 400 pixels.
    if (!(await row.count())) await list.evaluate(box => box.scrollBy(0, 400))
    await expect(row).toBeAttached({ timeout: 100 })
  }).toPass()
  await row.evaluate(link => {
    const box = link.closest('.wrapper')!
    // The part of the row below the box's lower edge. With the row ending at 700.4 and the box at
    // 640, 60.4 pixels are hidden and the list moves by 61; a row already in view gives zero or
    // less and moves nothing.
    const hidden = link.getBoundingClientRect().bottom - box.getBoundingClientRect().bottom
    box.scrollBy(0, Math.max(0, Math.ceil(hidden)))
  })
}

test('a list of 25 asks for three pages and then says that it ends', async ({ page, open }) => {
  await open('/blocks/PagedList')
  const list = page.locator('[data-state="25 rows"]')
  const end = list.getByText('没有更多了')
  await expect(list.getByText('10. ')).toBeAttached()
  await expect(async () => {
    // The height is read anew on every try, because each page that arrives makes the list longer.
    await list.locator('.wrapper').evaluate(box => box.scrollTo(0, box.scrollHeight))
    await expect(end).toBeInViewport({ timeout: 200 })
  }).toPass()
  await expect(list.getByText('25. ')).toBeInViewport()
  // The `$` is what rules out a fourth request: "1, 2, 3, 4" would still be found by the locator
  // but fail here.
  await expect(page.getByText('Pages asked for: 1, 2, 3')).toHaveText(/1, 2, 3$/)
})

test('a failed load offers another try, at first and further down', async ({ page, open }) => {
  await open('/blocks/PagedList')
  const list = page.locator('[data-state="Every other load fails"]')
  // The first load fails and this second one succeeds, so the third, set off by scrolling to the
  // end, fails again and brings up the other retry button.
  await list.getByRole('button', { name: '重新加载' }).click()
  await expect(list.getByText('1. ')).toBeVisible()
  const retry = list.getByRole('button', { name: '加载失败，点此重试' })
  await list.locator('.wrapper').evaluate(box => box.scrollTo(0, box.scrollHeight))
  await retry.click()
  await expect(list.getByText('20. ')).toBeAttached()
})

for (const [name, row] of [
  ['a page that was kept', '20. '],
  ['a page that is built anew', '21. '],
] as const)
  test(`the way back from a row finds its old place: ${name}`, async ({ page, open }) => {
    await open('/blocks/PagedListPage')
    const link = page.getByRole('link', { name: row })
    await scrollTo(link)
    // Measured before the click, with the row already fully in view; otherwise the click itself
    // might scroll the list and spoil the comparison.
    const place = await link.boundingBox()
    await link.click()
    // Going back before the row's own page has replaced the list would leave the wrong page.
    await expect(link).toBeHidden()
    await page.goBack()
    await expect.poll(() => link.boundingBox()).toEqual(place)
  })

test('a tab that begins anew at its top is found there again', async ({ page, open }) => {
  await open('/blocks/PagedListPage')
  const rows = page.locator('.wrapper')
  await scrollTo(page.getByRole('link', { name: '20. ' }))
  const isLoaded = () => expect(page.locator('#eLoading')).toBeHidden()
  for (const tab of ['Two', 'One']) {
    await isLoaded()
    await page.getByText(tab).click()
  }
  // The anchor matters: a plain "2. " would match "12. " and "22. " as well.
  const second = page.getByRole('link', { name: /^2\. / })
  await expect(second).toBeInViewport()
  await isLoaded()
  await second.click()
  await expect(second).toBeHidden()
  await page.goBack()
  await expect(second).toBeVisible()
  const restsAt = await rows.evaluate(async box => {
    let top = box.scrollTop
    // Waits for 20 animation frames in a row without movement. Any change sets the count back to
    // 0, so a late jump to the old scroll position is caught rather than missed.
    for (let still = 0; still < 20; still = box.scrollTop === top ? still + 1 : 0) {
      top = box.scrollTop
      await new Promise(requestAnimationFrame)
    }
    return top
  })
  expect(restsAt).toBe(0)
})

test('pulling a list down loads it anew', async ({ page, open }) => {
  await open('/blocks/PagedListPage')
  await expect(page.getByRole('link', { name: '1. ' }).first()).toBeVisible()
  await expect(page.locator('#eLoading')).toBeHidden()
  const { press, drag, release } = await finger(page)
  await press(200)
  // The finger stays down between the two drags, so both make up one pull: the first stops at 240,
  // the second goes on to 350 and passes the point where the text changes.
  await drag(200, 250)
  await expect(page.getByText('下拉刷新')).toBeVisible()
  await drag(250, 360)
  await expect(page.getByText('松开刷新')).toBeVisible()
  // Stopped before the finger lifts, so that the loading text can't come and go unseen.
  await stopClock(page)
  await release()
  await expect(page.getByText('加载中')).toBeVisible()
  await page.clock.resume()
  await expect(page.getByText('加载中')).toBeHidden()
})

test('chosen filters show as chips, and go one by one or all at once', async ({ page, open }) => {
  await open('/blocks/ListFilterBox')
  const chips = page.locator('.chips button')
  const result = page.locator('pre')
  const openSheet = () => page.getByRole('button', { name: 'Open' }).first().click()

  await openSheet()
  await page.getByRole('radio', { name: '必修' }).click()
  await page.getByRole('radio', { name: '已完成' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // A list of texts checks number and order too, so a surplus chip would fail.
  await expect(chips).toHaveText(['必修', '已完成'])
  await expect(result).toHaveText(/"type": 1,\s+"status": 2/)

  // Removing one chip puts its own field back to 0 and must leave the other alone: `type` goes
  // from 1 to 0 while `status` stays 2.
  await chips.first().click()
  await expect(chips).toHaveText(['已完成'])
  await expect(result).toHaveText(/"type": 0,\s+"status": 2/)

  await openSheet()
  await page.getByRole('button', { name: '重置' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(chips).toHaveCount(0)
  await expect(result).toHaveText(/"type": 0,\s+"status": 0/)
})

test('the search runs a second after the last letter', async ({ page, open }) => {
  // Installed before the page opens, so that the page's timers run on this clock from the start.
  await page.clock.install()
  await open('/blocks/SearchBox')
  const field = page.getByRole('searchbox').first()
  const heard = page.locator('output')
  await expect(field).toBeVisible()
  await stopClock(page)
  await field.pressSequentially('ab')
  await page.clock.runFor(900)
  await field.pressSequentially('c')
  // By now 1800 ms have passed since "ab" but only 900 since "c". Silence here proves that a new
  // letter restarts the wait; the next 100 ms complete the second.
  await page.clock.runFor(900)
  await expect(heard).toBeEmpty()
  await page.clock.runFor(100)
  await expect(heard).toHaveText('search abc')
})

test('a photo picked in a browser is uploaded and shown', async ({ page, open, signIn }) => {
  await signIn()
  await open('/blocks/UploadFiles')
  // The wait has to begin before the click, or the event could be missed; it is awaited only
  // afterwards.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Up to three' }).click()
  const photo = 'platform/media/covers/course-02.webp'
  // The same file twice must still count as two pictures.
  await (await chooser).setFiles([photo, photo])
  const pictures = page.locator('img.picked')
  await expect(pictures).toHaveCount(2)
  await expectPicture(pictures.first())
})

test('the phone picks, uploads to the cloud, and may fail', async ({
  page,
  open,
  signIn,
  inShell,
  platform,
}) => {
  platform.data.files.isCloud = true
  await signIn()
  await inShell()
  await open('/blocks/UploadFiles')
  const pick = page.getByRole('button', { name: 'One photo' })
  await pick.click()
  const picture = page.locator('img.picked')
  await expectPicture(picture)

  // Replaced in the running page, so the first pick succeeds and the second fails. The earlier
  // picture must not stay behind.
  await page.evaluate(() => (window.demoShell.answers['MediaPlugin.initUi'] = () => '0'))
  await pick.click()
  await expectToast(page, '上传失败，请重试')
  await expect(picture).toHaveCount(0)
})

test('the share sheet shares, counts, copies and says when WeChat is missing', async ({
  page,
  context,
  open,
  signIn,
  inShell,
  platform,
}) => {
  // The page writes to the clipboard and the test reads it back, so both rights are needed.
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn()
  await inShell()
  await open('/blocks/SocialSharing')
  const openSheet = () => page.getByRole('button', { name: '分享到' }).click()
  await openSheet()
  await expect(page.getByText('复制链接')).toBeHidden()
  await page.getByRole('button', { name: '朋友圈' }).click()
  // The share reaches the server some time after the click, hence the polling. The list must hold
  // exactly one entry, though that entry may have further fields.
  await expect
    .poll(() => platform.data.shares.all())
    .toMatchObject([{ itemId: 'subject-1', businessType: 2, target: 3, clientType: 1 }])

  await page.evaluate(() => (window.demoShell.answers['weChat.isInstalled'] = () => false))
  await openSheet()
  await page.getByRole('button', { name: '朋友圈' }).click()
  await expectToast(page, /微信/)

  await page.getByRole('button', { name: 'Share', exact: true }).click()
  await page.getByRole('button', { name: '复制链接' }).click()
  await expectToast(page, '复制成功')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('subjectDetail?id=subject-1')
  // Still the one share from the start: neither the attempt without WeChat nor the copied link was
  // counted.
  expect(platform.data.shares.all()).toHaveLength(1)
})

test('a framed page hears that it closes, and cannot lead the client away', async ({ page, open }) => {
  const heard: string[] = []
  // Console messages of embedded frames arrive here too, which is how the framed page reports back
  // to the test.
  page.on('console', message => heard.push(message.text()))
  await open('/blocks/IframeView')
  await page.getByRole('button', { name: 'With a title' }).click()
  await expect(page.frameLocator('iframe').locator('h1')).toBeVisible()
  // The lookup doesn't wait and gives null for a frame that isn't there, so the heading has to be
  // visible first.
  const frame = page.frame({ name: 'myIframe' })!
  await frame.evaluate(() => {
    addEventListener('message', ({ data }) => console.log(`closing: ${data.data.msg}`))
    const link = document.createElement('a')
    // `_top` aims at the whole window. Had the link worked, the client would be gone and the close
    // button below could not be found.
    Object.assign(link, { href: 'about:blank', target: '_top' })
    link.click()
  })
  // The page has half a second to hear it.
  await stopClock(page)
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(page.locator('output')).toHaveText('cancel')
  await expect.poll(() => heard).toContain('closing: close')
  await page.clock.resume()
  await expect(page.locator('iframe')).toBeHidden()
})

test('documents come to the phone, and open', async ({ page, open, signIn, inShell }) => {
  await signIn()
  await inShell()
  await open('/blocks/Documents')
  const overlay = page.getByRole('status').filter({ hasText: '%' })
  // The function runs in the browser and can't see the test's variables, so the pace is handed
  // over as an argument.
  const setPace = (pace: number) => page.evaluate(given => window.demoShell.setPhone({ pace: given }), pace)

  // Nobody sees it count on a fast line.
  await setPace(1000)
  await page.getByRole('button', { name: 'Download the document' }).click()
  // Matches 1% to 99% only, so the overlay must be caught midway, neither at 0% nor at 100%.
  await expect(overlay).toHaveText(/^[1-9]\d?%$/)
  await setPace(15)
  await expect(page.getByText('file-pdf handbook.pdf')).toBeVisible()
  await expect(overlay).toBeHidden()

  await page.getByRole('button', { name: 'Read the e-book' }).click()
  await page.getByRole('button', { name: 'Close the reader' }).click()
  await expect(overlay).toBeHidden()
})

test('a film of a submitted work shows over the page, and the way back closes it', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/blocks')
  await page.getByText('Viewers', { exact: true }).click()
  await page.getByRole('button', { name: 'A video' }).click()
  await expect(page.locator('video')).toBeVisible()
  await page.goBack()
  await expect(page.locator('video')).toHaveCount(0)
  // The button is still there, so going back closed only the film and did not leave the page
  // beneath it.
  await expect(page.getByRole('button', { name: 'A video' })).toBeVisible()
})
