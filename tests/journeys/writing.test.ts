/*
 * Drives the client in a browser and checks what becomes of writing and orders when a page is
 * left, killed or opened again. Each test signs in, acts through the page, and then compares
 * either the device's own storage or the records of the platform, which the test reads and changes
 * directly through `platform.data`. Closed pages are followed by new ones of the same browser
 * context, so what one client stored is there for the next. The repeated taps send the same
 * request again and expect a single record at the end.
 */
import type { BrowserContext, Page } from '@playwright/test'
import { askBarAPI } from '../../src/api/askBar'
import { expect, expectToast, stopClock, test } from './fixture'
import { largerStore } from './support/kept'

/** What the device keeps of a member's writing. */
const keptTexts = async (page: Page) => [
  ...(await page.evaluate(() =>
    Object.entries(localStorage).flatMap(([key, text]) =>
      key.endsWith('_texts') ? Object.keys(JSON.parse(text)) : [],
    ),
  )),
  ...((await largerStore(page)).match(/"memberId":"[^"]+"/g) ?? []),
]

/**
 * The account is the key because each list is walked while signed in as that member. The path that
 * ends in `own-draw` needs a record which the test inserts before it opens any page.
 */
const editors: Record<string, string[]> = {
  wangyutong: [
    '/class/teacher/notice-form?classId=class-01',
    '/class/teacher/notice-form?id=class-notice-1',
    '/profile/initiateVote/add/class-01',
    '/profile/initiateVote/update/class-01?voteId=class-vote-1',
    '/class/teacher/draw/class-01',
    '/class/teacher/draw/class-01/own-draw',
    '/profile/scoretab/works-01/score-table-1/works-01-entry-2/true',
  ],
  linxiao: [
    '/ask/write/new/question',
    '/ask/write/edit/article/article-06',
    '/share/edit/share-02/3',
    '/sendMessage/question-04/1/qDetails',
    '/profile/mycert-form',
    '/profile/mycert-form/outside-before-4',
    '/classroom-book-form/add',
    '/activity/research/survey-02/0',
    '/knowledge/add-knowledge?file=document-01&backPageCount=-1',
  ],
}

// One journey for each, as a busy machine takes minutes for all these pages.
for (const [account, paths] of Object.entries(editors))
  test(`whoever looks into an editor and leaves has changed nothing, and nothing of it comes back: ${account}`, async ({
    page,
    platform,
    open,
    signIn,
  }) => {
    // The draw editor of `own-draw` needs a lottery with that id. It is a copy of the first one,
    // with its own id and name and tied to class-01 as not yet published.
    const { lotteries } = platform.data.shop
    const ofClass = { id: 'class-01', isPublished: false, isAgain: false }
    lotteries.insert({ ...lotteries.all()[0]!, id: 'own-draw', name: '结营抽奖', ofClass })
    await signIn(account)
    for (const path of paths) {
      await open(path)
      // Attached is enough here, as the first match may be an input that is not visible. Waiting
      // for it shows that the editor was really drawn, since an empty page would store nothing and
      // pass.
      await expect(page.locator('input, textarea, .tiptap, [role=radio]').first()).toBeAttached()
      // Answers that fill the form may come after its fields. Leaving earlier could miss text that
      // is stored because of them.
      await page.waitForLoadState('networkidle')
    }
    // Going home leaves the last editor of the list too. The storage is read once, without
    // polling, and has to be empty by then.
    await open('/home')
    expect(await keptTexts(page)).toEqual([])
  })

test('a notice is meant for the class that it was begun in; what others change meanwhile stays', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  await signIn('wangyutong')
  await open('/class/teacher/notice-form?classId=class-01')
  await expect(page.getByRole('button', { name: '新员工训练营', exact: true })).toBeVisible()
  await open('/class/teacher/notice-form?classId=class-02')
  // The same form is opened for another class right after the first. The first button that looks
  // like a class must come to show another name than the one begun with.
  await expect(page.getByRole('button', { name: /进阶|班|营/ }).first()).not.toHaveText('新员工训练营')

  // This is the platform's own record and not a snapshot: the test changes its title below, and
  // the final check reads the saved content from the same object.
  const notice = platform.data.training.notices.require('class-notice-1')
  const title = page.locator('[name=title]')
  await open('/class/teacher/notice-form?id=class-notice-1')
  await expect(title).toHaveValue(notice.title)
  await page.locator('[name=content]').fill('改过的正文')
  await open('/home')
  // The colleague's change falls between the two visits, while the device holds a changed content
  // and an untouched title. Storing the whole form would bring the old title back on saving; the
  // last check expects the new title beside the typed content.
  notice.title = '同事改过的标题'
  await open('/class/teacher/notice-form?id=class-notice-1')
  await expect(page.locator('[name=content]')).toHaveValue('改过的正文')
  await page.getByRole('button', { name: '修改', exact: true }).click()
  await expectToast(page, '保存成功')
  expect(notice).toMatchObject({ title: '同事改过的标题', content: expect.stringContaining('改过的正文') })
})

/** Ends the client once its request has arrived, before it hears of that. */
async function killAfter(page: Page, path: string, tap: () => Promise<unknown>) {
  // The route is set up before the tap, so the request can't slip past it.
  const arrived = new Promise<void>(resolve =>
    page.route(`**/${path}*`, async route => {
      // `route.fetch` sends the request on and waits for the platform's answer. Nothing passes
      // that answer to the page, so the request is still open there when the page is closed.
      await route.fetch()
      resolve()
    }),
  )
  await tap()
  await arrived
  await page.close()
}
/**
 * Pages of one context share their storage, so a new page stands for the same client started again
 * on the same device.
 */
const openAt = async (context: BrowserContext, path: string) => {
  const page = await context.newPage()
  await page.goto(`/app/wechat/#${path}`)
  return page
}

test('a client that is killed right after “发布”, many times over, has made one post', async ({
  context,
  platform,
  signIn,
}) => {
  await signIn()
  const { posts } = platform.data.ask
  const publish = (page: Page) => page.getByRole('button', { name: '发布' }).click()
  const path = '/ask/write/new/article'
  const first = await openAt(context, path)
  await first.locator('[name=title]').fill('只发一次')
  await first.locator('.tiptap').fill('正文')
  // The text reaches the larger store some time after typing. Killing the page before that would
  // leave nothing for the next one to find.
  await expect.poll(() => largerStore(first)).toContain('正文')
  await killAfter(first, askBarAPI.submitArticle, () => publish(first))
  for (let time = 0; time < 3; time++) {
    const again = await openAt(context, path)
    // The draft has to be back in the form before the tap, or the next request would not carry the
    // same post.
    await expect(again.locator('[name=title]')).toHaveValue('只发一次')
    await killAfter(again, askBarAPI.submitArticle, () => publish(again))
  }
  const last = await openAt(context, path)
  await expect(last.locator('.tiptap')).toHaveText('正文')
  await publish(last)
  await expectToast(last, '发布成功')
  // Five requests have reached the platform by now: one from the first page, three from the loop
  // and one from the last page. They must add up to one post.
  expect(posts.where({ title: '只发一次' })).toHaveLength(1)
})

test('an order that nobody saw arrive is not placed again by the next tap', async ({
  page,
  context,
  platform,
  open,
  signIn,
}) => {
  await signIn()
  const { mallOrders } = platform.data.shop
  await open('/integral-mall/order/goods-06')
  await page.getByRole('tab', { name: '自提' }).click()
  // Both choices are buttons inside the same block, and each opens a dialog that is confirmed with
  // what it offers at first.
  const field = (name: string) => page.locator('.stations').getByRole('button', { name })
  await field('自提区域').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await field('自提点').click()
  await page.getByRole('dialog').last().getByRole('button', { name: '确定' }).click()
  const order = () => page.getByRole('button', { name: '提交订单' }).click()
  // The answer is there, and the page that shows it is still on its way.
  await page.route('**/OrderResult-*.js', () => {}, { times: 3 })
  for (let time = 0; time < 3; time++) {
    // The wait starts before the tap, so that a quick request is not missed. The script of the
    // result page being asked for is the sign that the order was answered; the empty route handler
    // then leaves it hanging until the reload.
    const wanted = page.waitForRequest('**/OrderResult-*.js')
    await order()
    await wanted
    await page.reload()
  }
  // The client ends as soon as the order shows.
  await stopClock(page)
  // The three hanging routes are used up, so this fourth tap can load the result page.
  await order()
  await expect(page.getByRole('heading', { name: '兑换成功' }).last()).toBeVisible()
  await page.close()
  const again = await openAt(context, '/integral-mall/order/goods-06')
  // Playwright's clock belongs to the whole context, so the new page has to set it going again.
  await again.clock.resume()
  await again.getByRole('button', { name: '提交订单' }).click()
  await expect(again.getByRole('heading', { name: '兑换成功' }).last()).toBeVisible()
  // Three taps in the loop, one before the page was closed and one on the new page make five, and
  // a single order stands for them all.
  expect(mallOrders.where({ goodsId: 'goods-06' })).toHaveLength(1)

  // Once it was seen, the next order is another one.
  await expect
    .poll(() => again.evaluate(() => Object.values(localStorage).join()))
    .not.toContain('mall-order/goods-06')
  // The two addresses may differ in nothing but the part after `#`, which would not load the
  // client anew. The blank page in between forces a fresh start.
  await again.goto('about:blank')
  await again.goto('/app/wechat/#/integral-mall/order/goods-06')
  await expect(again.locator('fieldset')).toBeEnabled()
})
