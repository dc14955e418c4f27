/*
 * Follows the ways into the client from outside: share links, notifications, scanned codes and the
 * address that a messenger opens. What the client finds at its start, be it a cookie, a session
 * entry or a replaced script, is put in place before the page opens. The journeys then check the
 * address the member ends up at, also when a sign-in comes between. Those that call `inShell` run
 * with the simulated phone, whose calls can be read from `window.demoShell`.
 */
import { devices, type BrowserContext } from '@playwright/test'
import { companyId } from '../../platform/data/organizations'
import { trainingAPI } from '../../src/api/training'
import { expect, signInByHand, test } from './fixture'

/**
 * Gives the names of the phone's calls in their order, without their arguments.
 */
const calls = (page: import('@playwright/test').Page) =>
  page.evaluate(() => window.demoShell.calls.map(({ name }) => name))

/** Has the phone start the client by a share link ("link") or a notification ("push"). */
const launch = (context: BrowserContext, by: string) =>
  context.addCookies([
    {
      name: 'demo-launch',
      value: encodeURIComponent(JSON.stringify({ by, type: '1', id: 'course-03' })),
      domain: '127.0.0.1',
      path: '/',
    },
  ])

// Only the user agent is taken from each device, so the same journey runs once as an Android phone
// and once as an iPhone.
for (const phone of ['Pixel 7', 'iPhone 15'])
  test.describe(phone, () => {
    test.use({ userAgent: devices[phone]!.userAgent })

    test('share links and notifications open their item, once', async ({
      page,
      open,
      signIn,
      inShell,
      context,
    }) => {
      await inShell()
      await signIn()
      // Each round sets the cookie anew. The first opening of the home page leads to the course;
      // the second has to stay at home, because the launch has been used up.
      for (const by of ['link', 'push']) {
        await launch(context, by)
        await open('/home')
        await expect(page).toHaveURL(/course\/detail\/course-03/)
        await open('/home')
        await expect(page.getByText('猜你喜欢')).toBeVisible()
        await expect(page).toHaveURL(/#\/home$/)
      }
      // The tags are set at some point after the start, so the list of calls is read until they
      // turn up.
      await expect.poll(() => calls(page)).toContain('push.setTagsWithAlias')
    })
  })

test('a visitor who follows a share link signs in, and finds the course', async ({
  page,
  open,
  inShell,
  context,
}) => {
  await inShell()
  await launch(context, 'link')
  await open('/home')
  await expect(page).toHaveURL(/#\/login/)
  // They may look around first.
  await page.goBack()
  await page.getByText('好好说话：跨部门沟通的五个习惯').first().click()
  await signInByHand(page)
  // The sign-in ends at course-03, the item of the share link, although the visitor went back and
  // looked around in between.
  await expect(page).toHaveURL(/#\/study\/course\/detail\/course-03/)
  await expect(page.getByRole('button', { name: '开始学习' })).toBeVisible()
})

test('a scanned code opens what it names', async ({ page, open, signIn, inShell }) => {
  await inShell()
  await signIn()
  await open('/home')
  // The simulated scanner asks for its result in a browser dialog. The handler has to be there
  // before the click, since Playwright dismisses dialogs that nobody listens for.
  page.on('dialog', dialog => dialog.accept('{"businessType":0,"businessId":"course-05"}'))
  await page.getByRole('button', { name: '扫一扫' }).click()
  await expect(page).toHaveURL(/course\/detail\/course-05/)
})

test("a messenger scans by its company's own script", async ({ page, open, signIn, context }) => {
  await signIn()
  // This scanner returns an address instead of JSON; the client has to take the course from its
  // query.
  const scanner =
    "window.lkhAppScanQRCode = async () => 'https://site/qrScan?businessType=1&businessId=course-05'"
  await context.route('**/bridge/callScanBridge-c1.js*', route =>
    route.fulfill({ contentType: 'text/javascript', body: scanner }),
  )
  // The company `c1` in this entry is the one in the name of the script above, so the route
  // answers the request for it.
  await context.addInitScript(() =>
    sessionStorage.setItem('freeAuthAppScan', '{"qrSwitch":"1","companyId":"c1"}'),
  )
  await open('/home')
  await page.getByRole('button', { name: '扫一扫' }).click()
  await expect(page).toHaveURL(/course\/detail\/course-05/)
})

test("a code read by the phone's camera opens after the sign-in that it needs", async ({ page, open }) => {
  const code = (organization: string) =>
    `/qrScan?businessId=course-05&businessType=1&organization=${organization}`
  await open(code(companyId))
  // The organization goes along into the sign-in address, so the member signs in at the company
  // that the code belongs to.
  await expect(page).toHaveURL(/#\/login\?fromQrScan=true&organization=/)
  await signInByHand(page)
  await expect(page).toHaveURL(/course\/detail\/course-05/)

  // The member is signed in by now, but at another company than the code names. They are offered a
  // change of account instead of the course.
  await open(code('another-company'))
  await page.getByRole('button', { name: '切换账号' }).click()
  await expect(page).toHaveURL(/#\/login\?fromQrScan=true&organization=another-company$/)
})

test("a class code that the phone's camera read signs in, though its request gets lost", async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  const { signs, signIns } = platform.data.training
  const { id, classId, stamps } = signs.where({ name: '今日签到' })[0]!
  // The stamp is added to those of the sign-in, so that the platform knows the one that the code
  // carries.
  const stamp = platform.data.now()
  stamps.push(stamp)
  await signIn()
  await line.loseRequest(trainingAPI.sign)
  await open(`/qrScan?businessType=8&businessId=${classId}&signId=${id}&timeStamp=${stamp}`)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page).toHaveURL(/#\/home$/)
  await expect(page.getByText('签到成功')).toBeVisible()
  // The lost request and its repetition add up to one entry for this member, not two and not none.
  expect(signIns.where({ signId: id, memberId: 'member-01' })).toHaveLength(1)
})

test('a messenger hands its member over to a page', async ({ page, open, signIn }) => {
  // The path arrives encoded and without its first slash; `message%2Fdetails%2F9` becomes
  // `/message/details/9` in the sign-in address. Once signed in, the same address leads straight
  // there.
  await open('/qrScan?autoPath=message%2Fdetails%2F9')
  await expect(page).toHaveURL(/#\/login\?loginPath=\/message\/details\/9$/)
  await signIn()
  await open('/qrScan?autoPath=message%2Fdetails%2F9')
  await expect(page).toHaveURL(/#\/message\/details\/9$/)
})
