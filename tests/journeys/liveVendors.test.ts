/*
 * Checks that lives behave alike whichever vendor's room they run in, inside the phone app's shell
 * and in a plain browser. A table of rooms feeds one shared test; the others look at opening and
 * closing, iPhones, page loads and repeated messages. `inShell` is called before the page is
 * opened, and whether the phone's own room is in use shows in the element that `nativeRoom` finds.
 * `say` and `ask` both go through `write`, which opens the right tab first, so they can follow
 * each other in any order.
 */
import { devices, type Page } from '@playwright/test'
import { expect, expectToast, test } from './fixture'

const tab = (page: Page, name: RegExp) => page.getByRole('tab', { name })
const nativeRoom = (page: Page) => page.getByLabel('Phone live room')

async function write(page: Page, tabName: RegExp, text: string) {
  await tab(page, tabName).click()
  const field = page.locator('textarea:visible')
  await field.fill(text)
  await field.press('Enter')
}
const say = (page: Page, text: string) => write(page, /聊天/, text)
const ask = (page: Page, text: string) => write(page, /问答/, text)

/**
 * `inApp` says whether the shell opens a room of its own for this live. The second supplier's
 * stays a web page even there.
 */
const rooms = [
  { name: "the platform's own room", path: '/activity/genseeQN/live-01', id: 'live-01', inApp: true },
  { name: "the vendor's room", path: '/activity/gensee/live-05', id: 'live-05', inApp: true },
  { name: "the second supplier's room", path: '/activity/vhall/live-07', id: 'live-07', inApp: false },
]

for (const { name, path, id, inApp } of rooms) {
  test(`${name} is the same in the phone app and in a browser`, async ({
    page,
    open,
    signIn,
    inShell,
    colleague,
    platform,
  }) => {
    await signIn()
    await inShell()
    const other = await colleague('wangyutong')
    await open(path)
    await other.open(path)
    // A slow machine may take longer to open a room than the client waits with a message.
    await expect(inApp ? nativeRoom(page) : page.getByText(/^[1-9]\d*人$/)).toBeVisible()
    await say(page, '我在手机应用里')
    await tab(other.page, /聊天/).click()
    await expect(other.page.getByText('我在手机应用里', { exact: true })).toBeVisible()
    await say(other.page, '我在浏览器里')
    // Each text must stand once on each phone, so a sender's own message may not appear a second
    // time when the room sends it round.
    for (const phone of [page, other.page])
      for (const text of ['我在手机应用里', '我在浏览器里'])
        await expect(phone.getByText(text, { exact: true })).toHaveCount(1)

    await ask(page, '能回看吗？')
    await expectToast(page, '提问已发送')
    await tab(other.page, /问答/).click()
    for (const phone of [page, other.page]) await expect(phone.getByText('能回看吗？')).toBeVisible()

    const live = platform.data.lives.table.require(id)
    const room = platform.data.lives.roomOf(live)
    room.callSignIn('课堂签到', 60)
    for (const phone of [page, other.page]) await phone.getByRole('button', { name: '签到' }).click()
    await expect.poll(() => room.signIn!.signed.size).toBe(2)
    // Leaves through the router, without a reload, so the page itself has to close the native room
    // on its way out.
    await page.evaluate(() => window.lkhVue.$router.push('/home'))
    await expect(nativeRoom(page)).toHaveCount(0)
  })
}

for (const vendor of ['own', 'gensee'] as const) {
  test(`the phone's room (${vendor}) opens when the wait is over, and closes with the live`, async ({
    page,
    open,
    signIn,
    inShell,
    platform,
  }) => {
    const live = platform.data.lives.table.require('live-04')
    // Changed before the page is opened, because vendor and path must agree: `own` goes with
    // `genseeQN`, `gensee` with `gensee`.
    live.vendor = vendor
    await signIn()
    await inShell()
    await open(`/activity/${vendor === 'own' ? 'genseeQN' : 'gensee'}/live-04`)
    await expect(page.getByText(/距开播/)).toBeVisible()
    live.startedAt = platform.data.now()
    await expect(nativeRoom(page)).toBeVisible()
    await say(page, '终于等到了')
    await expect(page.getByText('终于等到了', { exact: true })).toHaveCount(1)
    live.endedAt = platform.data.now()
    platform.data.lives.roomOf(live).end()
    await page.getByRole('button', { name: '关闭', exact: true }).click()
    await expect(nativeRoom(page)).toHaveCount(0)
    await expect(page).toHaveURL(/#\/home$/)
  })
}

test.describe('on an iPhone', () => {
  test.use({ userAgent: devices['iPhone 14'].userAgent })

  test("what has gone out leaves its field, and the others' questions are counted", async ({
    page,
    open,
    signIn,
    inShell,
    colleague,
  }) => {
    await signIn()
    await inShell()
    const other = await colleague('wangyutong')
    for (const phone of [{ page, open }, other]) await phone.open('/activity/gensee/live-05')
    await expect(nativeRoom(page)).toBeVisible()
    await ask(page, '能回看吗？')
    await expect(page.locator('textarea:visible')).toHaveValue('')
    await say(page, '大家好')
    await expect(page.locator('textarea:visible')).toHaveValue('')
    await ask(other.page, '几点结束？')
    // Two questions were asked, but the member's own does not count, hence 1. The `say` before has
    // left the chat tab open, so the other's question arrives while the questions are out of
    // sight.
    await expect(tab(page, /问答/)).toHaveText('问答 1')
  })
})

test('each live in the vendor’s room has a load of the page to itself, also from the list', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/activity/gensee/live-05')
  await page.waitForFunction(() => window.GS)
  // The mark sits on an object in the page's memory. It outlasts a change of route and is lost
  // when the document is loaded anew.
  await page.evaluate(() => void Object.assign(window.GS!, { isUsed: true }))
  for (const path of ['/activity/gensee', '/activity/gensee/live-05'])
    await page.evaluate(to => window.lkhVue.$router.push(to), path)
  // While the page loads `GS` is missing and the wait goes on; it ends when a `GS` without the
  // mark is there, which takes a fresh load.
  await page.waitForFunction(() => window.GS && !('isUsed' in window.GS))
})

test("a member's own words show once, whether the vendor's web room repeats them or not", async ({
  page,
  open,
  signIn,
}) => {
  let repeats = true
  await page.exposeFunction('repeats', () => repeats)
  // Runs before the page's own scripts, so the setter is in place when the vendor's script assigns
  // `window.GS`. It keeps a version whose `join` returns a channel with `bind` replaced and the
  // rest unchanged.
  await page.addInitScript(() => {
    let vendor: typeof window.GS
    Object.defineProperty(window, 'GS', {
      get: () => vendor,
      set({ join }: NonNullable<typeof window.GS>) {
        const joinQuietly: typeof join = options => {
          const channel = join(options)
          const bind: typeof channel.bind = (event, listener) =>
            channel.bind(event, async message => {
              // Asks the test anew for each chat message, so `repeats` can change while the room
              // is open. Other events go through without asking.
              if (event !== 'chat' || (await (window as any).repeats())) listener(message)
            })
          return { ...channel, bind }
        }
        vendor = { join: joinQuietly }
      },
    })
  })
  await signIn()
  await open('/activity/gensee/live-05')
  const said = page.getByText('收到', { exact: true })
  // The index gives the count: 0, 1 and 2 lead to 1, 2 and 3 messages. As the words are the same
  // each time, a page that simply dropped equal texts would fall short.
  for (const [times, isRepeated] of [true, false, false].entries()) {
    repeats = isRepeated
    await say(page, '收到')
    await expect(page.locator('textarea:visible')).toHaveValue('')
    await expect(said).toHaveCount(times + 1)
  }
})
