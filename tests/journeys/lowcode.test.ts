/*
 * Drives the pages that are built from records and not from components of their own: the book
 * corner, the loans, a page of sample components, a desk and a shelf tree. The tests act in the
 * browser and compare the result with the platform's data, which they also change behind the
 * client's back to stage a refusal or a change made elsewhere. Two tests insert a page of their
 * own, which must happen before it is opened. Books are found by title through the card helper,
 * and most lists scroll inside a wrapper of the page, not with the window.
 */
import type { Locator, Page } from '@playwright/test'
import { lowcodeAPI } from '../../src/api/lowcode'
import { Refusal } from '../../platform/core/exchange'
import {
  api,
  button,
  columns,
  component,
  fixed,
  look,
  loopItem,
  node,
  page as pageOf,
  set,
  words,
} from '../../platform/data/lowcode/build'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { compNames } from '../../src/lowcode/records/nodes'
import { expect, expectToast, signInByHand, test } from './fixture'
import { expectWord } from './support/toasts'

const books = `/paasrend/${pageIds.books}`
/**
 * Finds the swipe cell by a title anywhere in its text, so a title that is part of another one
 * would match both.
 */
const card = (page: Page, title: string) => page.locator('.van-swipe-cell').filter({ hasText: title })
const borrow = (card: Locator) => card.getByRole('button', { name: '借阅', exact: true })

/**
 * Goes in through the menu on home, so that home lies before the list in the history. Tests that
 * need no such past open the address directly.
 */
async function enter(page: Page, open: (path: string) => Promise<void>) {
  await open('/home')
  await page.locator('nav.navigation .toggle').click()
  await page.getByRole('button', { name: '图书角' }).click()
}

test('the book corner opens from the home page, and again after a reload', async ({ page, open, signIn }) => {
  await signIn()
  await enter(page, open)
  await expect(card(page, '招聘七讲')).toBeVisible()
  await page.reload()
  await expect(card(page, '招聘七讲')).toBeVisible()
  await expect(page.getByRole('heading', { name: '图书角' })).toBeVisible()
})

test('borrowing changes one card and the count; a refusal is told and changes nothing', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Takes the first two books with a single copy left: one is borrowed to the end, the other is
  // lent away under the member's eyes.
  const [last, gone] = data.library.books.filter(book => data.library.left(book) === 1)
  // Has to be read before the tap, since the platform's count falls with the loan; the page must
  // then show one less than this.
  const available = data.library.available()
  await signIn()
  await open(books)
  const lastCard = card(page, last!.title)
  await borrow(lastCard).click()
  await expect(lastCard.getByText('已借完')).toBeVisible()
  await expect(borrow(lastCard)).toHaveCount(0)
  await expect(page.getByText(`可借 ${available - 1} 册`)).toBeVisible()

  // Somebody else is faster.
  data.library.lend('member-20', gone!.id, 30)
  // The page still offers the button, as nothing has told it of the other loan. The refusal comes
  // from the platform.
  await borrow(card(page, gone!.title)).click()
  await expectToast(page, '这本书刚刚借完了')
  // The card keeps showing one copy although the platform has none left: a refusal does not touch
  // the list.
  await expect(card(page, gone!.title).getByText('剩 1 册')).toBeVisible()
})

test('a book opens in a sheet; the way back closes it, and the chosen time stands on the list', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await enter(page, open)
  const sheet = page.locator('.common-modal')
  await card(page, '招聘七讲').getByText('招聘七讲').click()
  await expect(sheet.getByText('打算借多久？')).toBeVisible()
  await page.goBack()
  await expect(sheet).toBeHidden()
  // The way back has used up the sheet's step in the history and not the list's, so the address is
  // still that of the books.
  await expect(page).toHaveURL(new RegExp(books))

  await card(page, '铁路小史').getByText('铁路小史').click()
  await sheet.getByRole('button', { name: '60 天' }).click()
  await expect(sheet).toBeHidden()
  await expect(page.getByText('借期 60 天')).toBeVisible()
})

test('a page that is not there, not for the member or not to be had says so', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/paasrend/186200000000009999')
  await expect(page.getByText('内容不存在或已被删除')).toBeVisible()
  // Only the next call for a page fails. This refusal leads to the words about missing rights, the
  // one with status 500 below to a button for another try.
  platform.data.failNext(lowcodeAPI.page, new Refusal(80100, 'no', 403))
  await open(books)
  await expect(page.getByText('暂无查看权限')).toBeVisible()
  platform.data.failNext(lowcodeAPI.page, new Refusal(3, 'down', 500))
  await open(books)
  // The staged failure is used up by now, so this second request is answered as usual.
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(card(page, '招聘七讲')).toBeVisible()
})

test('on a slow line a second tap sends nothing, and the button shows that it works', async ({
  page,
  open,
  signIn,
  line,
  platform: { data },
}) => {
  await page.clock.install()
  await signIn()
  await open(books)
  // Holds the answer back until release is called, which keeps the button in its working state for
  // the steps between.
  const release = await line.hold('api/v1/saas/book/borrow')
  const button = card(page, '招聘七讲').locator('.van-button')
  await button.click()
  await expect(button.locator('.van-loading')).toBeVisible()
  // Lets three seconds of timers pass. A lock that merely ignores quick double taps for a shorter
  // time would be over, so what stops the second tap must be the open request.
  await page.clock.runFor(3000)
  // Force skips Playwright's own checks, which might wait for the button to become usable and so
  // never send the tap.
  await button.click({ force: true })
  release()
  await expectToast(page, '借阅成功，请按时归还')
  await expect(button.locator('.van-loading')).toHaveCount(0)
  // Counts in the platform's table, not on the page. A second loan that got through would make it
  // four.
  expect(data.library.loans.where({ memberId: 'member-01' })).toHaveLength(3)
})

test('ticked books stay ticked while more load, and a new list has none', async ({ page, open, signIn }) => {
  await signIn()
  await open(books)
  await expect(page.getByRole('button', { name: '我的借阅' })).toBeInViewport()
  // Finds whatever is ticked at the moment of use, so it counts the new list after the change of
  // category as well.
  const ticked = page.getByRole('checkbox', { checked: true })
  await page.getByRole('button', { name: '多选' }).click()
  await card(page, '招聘七讲').click()
  await expect(ticked).toHaveCount(1)
  // Scrolls the inner box far enough for more books to load; afterwards the tick must still be
  // there at the top.
  await page.locator('.page-container .wrapper').evaluate(box => box.scrollTo(0, 1500))
  // Attached is enough here, as the count need not be within the visible part of the scrolled
  // page.
  await expect(page.getByText('已选 1 本')).toBeAttached()
  await page.locator('.page-container .wrapper').evaluate(box => box.scrollTo(0, 0))
  await expect(card(page, '招聘七讲').getByRole('checkbox')).toBeChecked()
  await page.getByRole('button', { name: '全选' }).click()
  // Fits counts from 20 to 99, so the whole selection has to go far beyond the one book ticked by
  // hand.
  const many = page.getByText(/^已选 [2-9]\d 本/)
  await expect(many).toBeVisible()
  await page.getByRole('button', { name: '借阅所选' }).click()
  await expectToast(page, '每人最多借 5 本')
  // The refusal for more than five books leaves the selection as it was, so the member can untick
  // some and try again.
  await expect(many).toBeVisible()
  // Another category makes a new list, and with it the selection starts again from 0.
  await page.getByText('技术', { exact: true }).click()
  await expect(ticked).toHaveCount(0)
  await expect(page.getByText('已选 0 本')).toBeVisible()
})

test('a shelf that could not be had is asked for again, and nothing of the one before stays', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  await open(books)
  await expect(card(page, '招聘七讲')).toBeVisible()
  // Is set up after the first list has come, so the request that gets lost is the one for the next
  // category.
  await line.loseRequest('api/v1/saas/book/list')
  await page.getByText('技术', { exact: true }).click()
  await page.getByRole('button', { name: '加载失败，点此重试' }).click()
  await expect(card(page, '电路入门二十课')).toBeInViewport()
  await expect(card(page, '招聘七讲')).toHaveCount(0)
})

test('the way back leads to the list as it was left, with what has changed meanwhile', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await signIn()
  await enter(page, open)
  const list = page.locator('.page-container .wrapper')
  await page.getByRole('button', { name: '多选' }).click()
  await card(page, '招聘七讲').click()
  // The client hears of it with the next picture.
  await list.evaluate(async box => {
    box.scrollTo(0, 1200)
    for (let picture = 0; picture < 3; picture++) await new Promise(requestAnimationFrame)
  })
  // Void keeps the router's promise out of the result, so evaluate neither waits for the
  // navigation nor tries to hand over its value.
  await page.evaluate(path => void window.lkhVue.$router.push(path), `/paasrend/${pageIds.loans}`)
  await expect(page.getByText('林晓舟')).toBeVisible()
  // Changes the count while the list is out of sight. Coming back must bring the new number
  // together with the old tick and the old position.
  data.library.lend('member-20', data.library.books[0]!.id, 30)
  await page.goBack()
  await expect(page.getByText(`可借 ${data.library.available()} 册`)).toBeAttached()
  await expect(page.getByText('已选 1 本')).toBeAttached()
  // Asks repeatedly, as the position may be put back a little after the content is there.
  await expect.poll(() => list.evaluate(box => box.scrollTop)).toBe(1200)
})

test('the list is drawn to its last book, and only what is near stands in the document', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await signIn()
  await open(books)
  await expect(card(page, '招聘七讲')).toBeVisible()
  const last = card(page, data.library.books.at(-1)!.title)
  // The end of the list moves away as more books load, so a single jump to the bottom is not
  // enough. Each attempt scrolls to the present end until the last book comes into view.
  await expect(async () => {
    await page.locator('.page-container .wrapper').evaluate(box => box.scrollTo(0, box.scrollHeight))
    await expect(last).toBeInViewport({ timeout: 300 })
  }).toPass({ intervals: [100] })
  // By now the whole list has been passed through. A small number of cells, with the first book
  // gone from the document, shows that cells far away are removed again.
  expect(await page.locator('.van-swipe-cell').count()).toBeLessThan(60)
  await expect(card(page, '招聘七讲')).toHaveCount(0)
})

test('a loan can be extended while its rule holds, and given back', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Relies on the order of the sample data: the member's first loan may still be extended, the
  // second has been extended already and therefore offers only the return.
  const [fresh, extended] = data.library.loans.where({ memberId: 'member-01' })
  const loan = ({ bookId }: { bookId: string }) => card(page, data.library.find(bookId)!.title)
  await signIn()
  await open(`/paasrend/${pageIds.loans}`)
  await expect(loan(extended!).getByText('归还', { exact: true })).toHaveCount(1)
  await expect(loan(extended!).getByText('续借')).toHaveCount(0)
  // The buttons stand beside the card until a swipe brings them in.
  await loan(fresh!).getByText('续借').dispatchEvent('click')
  await expectToast(page, '已续借 14 天')
  // One extension is all that a loan gets, so the button disappears while the loan stays.
  await expect(loan(fresh!).getByText('续借')).toHaveCount(0)
  await loan(fresh!).getByText('归还', { exact: true }).dispatchEvent('click')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(loan(fresh!)).toHaveCount(0)
})

test('a page in place of this one or in a new tab has its parameters, also after a reload', async ({
  page,
  context,
  open,
  signIn,
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.components}`)
  // The wait for the new tab starts together with the tap, so the tab cannot open unnoticed.
  const [tab] = await Promise.all([
    context.waitForEvent('page'),
    page.getByRole('button', { name: '新标签打开' }).click(),
  ])
  await page.getByRole('button', { name: '当前页打开' }).click()
  // Both ways of opening have to pass the same parameters, and the reload shows that they do not
  // live in memory alone.
  for (const opened of [tab, page]) {
    // The page before has the book in its lists.
    await expect(opened.getByText('打算借多久？')).toBeVisible()
    await expect(opened.getByText('电路入门二十课')).toBeVisible()
    await opened.reload()
    await expect(opened.getByText('电路入门二十课')).toBeVisible()
  }
  await page.goBack()
  await expect(page.getByRole('heading', { name: '样式一览' })).toBeVisible()
})

test('nothing of a member is left for the next one in the same tab', async ({ page, open, signIn }) => {
  await signIn()
  await open(`/paasrend/${pageIds.loans}`)
  await expect(page.getByText('林晓舟')).toBeVisible()
  // Signs out through the store without a reload. The document stays the same, so anything kept in
  // memory could still show up for the next member.
  await page.evaluate(() => window.lkhVue.$store.dispatch('logout', {}))
  await signInByHand(page, 'chensiyuan')
  await expect(page).toHaveURL(/#\/home/)
  await page.evaluate(address => (location.hash = address), `/paasrend/${pageIds.loans}`)
  // The second member has no loans: a row in this list would be a leftover of the first one.
  await expect(page.getByText('暂无内容')).toBeVisible()
  await expect(page.getByText('陈思远')).toBeVisible()
})

test('in Arabic the pages run from right to left, and what has no translation stays Chinese', async ({
  page,
  open,
  signIn,
}) => {
  // Has to be set before the first page loads. A document without a real origin, such as a blank
  // one, throws on access to localStorage, hence the question about "null".
  await page.addInitScript(
    () => location.origin !== 'null' && localStorage.setItem('LanguageSelection', 'ar'),
  )
  await signIn()
  await open(books)
  // The card is still found by its Chinese title, while its button has the Arabic word: the title
  // is the part without a translation.
  await expect(card(page, '招聘七讲').getByRole('button', { name: 'استعارة' })).toBeVisible()
  await expect(page.locator('.paas-render-container')).toHaveAttribute('dir', 'rtl')
  await expect(page.getByRole('heading', { name: 'ركن الكتب' })).toBeVisible()
})

test('a page shows others inside it, components of outside libraries and what its actions work out', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.components}`)
  await expect(page.getByTitle('day 7')).toBeVisible()
  await expect(page.getByText('徒步手记')).toBeVisible()
  await page.getByRole('button', { name: '图书', exact: true }).click()
  await expect(page.getByText('打算借多久？')).toBeVisible()

  await page.getByRole('button', { name: '公式计算' }).click()
  await expect(page.getByText('结果：42')).toBeVisible()
  await page.getByRole('button', { name: '组件赋值' }).click()
  await expect(page.getByText('结果：页面数据')).toBeVisible()
  await page.getByRole('button', { name: '确认弹框' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect(page.getByText('结果：已取消')).toBeVisible()
  await page.getByRole('button', { name: '隐藏结果' }).click()
  // Looks for the beginning that all results share, so no result of any earlier action may remain
  // either.
  await expect(page.getByText('结果：')).toHaveCount(0)
})

test('rows leave as a file and come back from one, and a refusal is told beside its row', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.loans}`)
  const [file] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: '导出' }).click(),
  ])
  expect(file.suggestedFilename()).toMatch(/^我的借阅 .*\.csv$/)
  await page.getByRole('button', { name: '任务队列' }).click()
  await expect(page.getByText(file.suggestedFilename())).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).click()

  // More than one copy must be left, so that the import can lend one.
  const book = data.library.books.find(one => data.library.left(one) > 1)!
  await page.getByRole('button', { name: '导入书单' }).click()
  // One heading and two rows, of which the second names a book that does not exist. This gives one
  // success and one failure in the same file.
  const buffer = Buffer.from(`书名\n${book.title}\n没有的书`)
  await page.locator('input[type=file]').setInputFiles({ name: 'books.csv', mimeType: 'text/csv', buffer })
  await expect(page.getByText('成功 1 条，失败 1 条')).toBeVisible()
  await expect(page.getByText('没有的书: 没有这本书')).toBeVisible()
  await expect(card(page, book.title)).toBeAttached()
})

test('a workflow is filled in on a page of its own and reaches the platform', async ({
  page,
  context,
  open,
  signIn,
  platform: { data },
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.loans}`)
  const [form] = await Promise.all([
    context.waitForEvent('page'),
    page.getByRole('button', { name: '荐书' }).click(),
  ])
  await form.getByRole('button', { name: '历史' }).click()
  await form.getByRole('button', { name: '提交' }).click()
  await expect(form.getByText('已提交，谢谢').first()).toBeVisible()
  // For an array the length has to match too, so exactly one workflow may have arrived, with the
  // chosen category in it.
  expect(data.workflows.all()).toMatchObject([{ processDefId: 'wish', formVariables: { category: '历史' } }])
})

test('desktop pages have the desktop’s controls, and personal ones the company’s own libraries', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  // The query asks for the desktop form of the page and its personal use; the path alone would not
  // say either.
  await open(`/paasrend/${pageIds.desk}?screen=desktop&useType=personal`)
  await expect(page.getByText('我的书架')).toBeVisible()
  await page.getByRole('button', { name: '提示' }).click()
  await expectWord(page, '借阅台已就绪')
  await page.getByRole('button', { name: '确认' }).click()
  await page.locator('.el-message-box').getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('结果：已确定')).toBeVisible()
})

test('a list turns its pages, a row of buttons works together, and a page changes its buttons', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.components}`)
  // Keeps the search within this one list, as the same titles may stand elsewhere on the page.
  const turned = page.locator('#turned')
  await expect(turned.getByText('招聘七讲')).toBeVisible()
  await turned.getByRole('button', { name: '下一页' }).click()
  await expect(turned.getByText('铁路小史')).toBeVisible()
  await expect(turned.getByText('招聘七讲')).toBeHidden()
  await expect(turned.getByText('2 / 60')).toBeVisible()

  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, '已删除')

  await page.getByRole('button', { name: '锁定按钮' }).click()
  await expect(page.getByRole('button', { name: '已锁定' })).toBeDisabled()
})

test('bars and boxes over a page keep their place and their taps, however high they are; slides turn without one', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Builds a box 70 high whose tap hides its own text, so a text that disappears proves that the
  // tap reached this box. Without y, or with 0, no position is written and the component keeps its
  // own place.
  const above = (compName: string, name: string, y?: number) =>
    node(
      'layout',
      compName,
      name,
      {},
      {
        childList: [[words(`${name}-text`, name)]],
        click: [{ type: 'setView', target: `${name}-text`, value: 'hide' }],
        styleConfig: {
          ...look({ height: 70, ground: '#fff' }),
          ...(y && { position: { x: 40, y, relativePosition: 'left top' } }),
        },
      },
    )
  // The page puts three bars over a carousel and a column. A tap on a slide hides the centred
  // word, which later tells a tap on a slide from a turn of the slides.
  data.pages.insert(
    pageOf('above', '层次', [
      above(compNames.positioned, '定位', 200),
      above(compNames.floating, '悬浮', 400),
      above(compNames.bottomBar, '底部'),
      node(
        'layout',
        compNames.carousel,
        'slides',
        { ground: '#fff' },
        {
          childList: [[words('title', `{${loopItem},title,书名}`)]],
          interfaceInfo: api('get', 'book/list'),
          paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
          dataKeys: ['data', 'records'],
          click: [{ type: 'setView', target: 'centred', value: 'hide' }],
        },
      ),
      columns(
        'middle',
        [[words('centred', '居中')]],
        {},
        {
          childListAttr: [{ boxOptions: { height: '300px' }, flexOptions: { 'align-items': 'center' } }],
        },
      ),
    ]),
  )
  await signIn()
  await open('/paasrend/above')
  const { height } = page.viewportSize()!
  // Gives the vertical middle of a text within the window; the text has to be on the page, or
  // there is no box to measure.
  const middleOf = async (name: string) => {
    const box = await page.getByText(name, { exact: true }).boundingBox()
    return box!.y + box!.height / 2
  }
  await expect(page.getByText('招聘七讲')).toBeInViewport()
  // A bar of 70 at the lower edge begins at height - 70, so the middle of its text lies below
  // height - 75. It is asked repeatedly until the layout has settled.
  await expect.poll(() => middleOf('底部')).toBeGreaterThan(height - 75)
  // The boxes were put at 200 and 400. A precision of -1 allows less than 5 pixels of difference,
  // so 196 passes and 194 does not.
  expect((await middleOf('悬浮')) - (await middleOf('定位'))).toBeCloseTo(200, -1)
  const column = (await page.locator('.elementDmiddle').boundingBox())!
  expect(await middleOf('居中')).toBeCloseTo(column.y + column.height / 2, -1)

  await page.getByRole('button', { name: '下一页' }).click()
  await expect(page.getByText('招聘七讲')).not.toBeInViewport()
  // Turning the slides must not count as a tap on one, or the word would be hidden by now.
  await expect(page.getByText('居中')).toBeVisible()
  await page.getByText('电路入门二十课').click()
  await expect(page.getByText('居中')).toHaveCount(0)
  // Takes each bar in turn: its text must go with the tap, so neither the slides nor another bar
  // may catch it.
  for (const name of ['定位', '悬浮', '底部']) {
    await page.getByText(name, { exact: true }).click()
    await expect(page.getByText(name, { exact: true })).toHaveCount(0)
  }
})

test('a finger that rests on a shelf takes it along to another one', async ({ page, open, signIn }) => {
  await signIn('wangyutong')
  await open(`/paasrend/${pageIds.ledger}?screen=desktop`)
  const shelf = (name: string) => page.getByRole('treeitem', { name })
  // Playwright's touchscreen can only tap, so the finger that rests and moves is played through
  // the Chrome DevTools protocol, which ties this test to Chromium.
  const session = await page.context().newCDPSession(page)
  // Puts the finger 60 pixels into the row at half its height, then waits until the row is marked.
  // Only then may the next move follow, or the finger would leave before the shelf has been taken
  // along.
  async function touch(type: 'touchStart' | 'touchMove', name: string) {
    const { x, y, height } = (await shelf(name).boundingBox())!
    await session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 60, y: y + height / 2 }] })
    await expect(shelf(name)).toHaveClass(/into/)
  }
  await touch('touchStart', '南区')
  await touch('touchMove', '西区')
  await touch('touchMove', '东区')
  // A touch that ends has no points left, so the list is empty; the shelf drops where the last
  // move put it.
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  // The shelf now lies inside the other one, which is still folded, and so is out of sight until
  // the arrow is tapped.
  await expect(shelf('南区')).toHaveCount(0)
  await shelf('东区').locator('.arrow').tap()
  await expect(shelf('南区')).toHaveAttribute('aria-level', '3')
})

test('a button turns to a tab by its number', async ({ page, open, signIn, platform: { data } }) => {
  // The tabKey ties the words to the tab with the same key; both sets of words stand in one common
  // child list.
  const onTab = (tabKey: string, name: string) => words(`on-${tabKey}`, name, {}, { tabKey })
  // The keys are made from the index plus one, "1" for the first label and "2" for the second. The
  // button sets the number 2, which must therefore open the second tab and not a third.
  data.pages.insert(
    pageOf('tabs', '两页', [
      node(
        'layout',
        compNames.tabs,
        'both',
        {},
        {
          tabOptions: ['甲', '乙'].map((label, index) => ({ key: `${index + 1}`, label })),
          childList: [[onTab('1', '第一页的字'), onTab('2', '第二页的字')]],
        },
      ),
      button('on', '下一步', [set(fixed([component, 'both', 'current-tab-index'], 2))]),
    ]),
  )
  await signIn()
  await open('/paasrend/tabs')
  await expect(page.getByText('第一页的字')).toBeVisible()
  await page.getByRole('button', { name: '下一步' }).click()
  await expect(page.getByText('第二页的字')).toBeVisible()
  // A tap by hand must still work after the number was set by an action.
  await page.getByRole('tab', { name: '甲' }).click()
  await expect(page.getByText('第一页的字')).toBeVisible()
})
