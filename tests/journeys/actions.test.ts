/*
 * Builds actions in the page designer as an administrator and then uses the finished page, mostly
 * as another member in a browser page of their own. The helpers at the top and between the tests
 * work the designer's menus, value lists and dialogs; `save` has to come before the page is opened
 * for use. Results are checked on the page, in the requests it sends and in `platform.data`. The
 * last test does without the designer and inserts a page made in code.
 */
import type { Locator, Page } from '@playwright/test'
import { api, button, cards, loopItem, page as pageOf, words } from '../../platform/data/lowcode/build'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import type { ActionEntry } from '../../src/lowcode/records/actions'
import { expect, expectToast, test } from './fixture'
import { choose } from './support/kit'
import { design, canvas, panel, save } from './support/designer'
import { atDesk } from './support/screens'

/** The newest dialog of a name: one that closes may still be there. */
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name }).last()
/**
 * Within a dialog the last button of this name is taken, since its content may hold others.
 */
const ok = (within: Locator) => within.getByRole('button', { name: '确定', exact: true }).last().click()

/** Adds an action by the entries of the menu. */
async function addAction(within: Locator, ...path: string[]) {
  // The menu opens outside the element that holds the button, so its entries are looked for on the
  // whole page. All names but the last are hovered to unfold the next level, and the last is
  // clicked: 视图活动, 卡片列表, 刷新列表 means two hovers and one click.
  const page = within.page()
  await within.getByRole('button', { name: '添加活动' }).first().click()
  for (const name of path.slice(0, -1)) await page.getByRole('menuitem', { name, exact: true }).last().hover()
  await page
    .getByRole('menuitem', { name: path.at(-1), exact: true })
    .last()
    .click()
}

/** Points at a value of the page. */
async function pick(trigger: Locator, ...path: string[]) {
  // Works like `addAction`, but on the options of a value list: the leading names unfold, the last
  // one is chosen.
  const page = trigger.page()
  await trigger.click()
  for (const name of path.slice(0, -1)) await page.getByRole('option', { name, exact: true }).last().hover()
  await page
    .getByRole('option', { name: path.at(-1), exact: true })
    .last()
    .click()
}

// These are long roads, also for a machine that is ten times as slow.
test.describe.configure({ timeout: 600_000 })
test.use(atDesk)

test('a button asks, lends the ticked books and tells what the platform says; a refusal leads to the loans', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  await signIn('admin')
  await open(design(pageIds.books))
  // Selecting this button first decides where the new one goes.
  await canvas(page).getByRole('button', { name: '借阅所选' }).click()
  await page.getByRole('button', { name: '按钮', exact: true }).click()
  await panel(page).getByLabel('按钮文本').fill('问过再借')
  await addAction(panel(page), '页面活动', '显示确认弹框')

  const question = dialog(page, '确认弹窗')
  await question.getByRole('textbox', { name: '请输入确认内容' }).fill('确定借走选中的书吗？')
  await addAction(question, '网络接口')
  await question.getByRole('button', { name: '选择', exact: true }).click()
  await dialog(page, '选择接口').getByText('批量借阅', { exact: true }).click()
  await ok(dialog(page, '选择接口'))
  await question.getByRole('button', { name: '请求体参数配置' }).click()
  const params = dialog(page, '参数配置')
  await choose(params.getByLabel('ids (图书id集合)的赋值方式'), '赋动态值')
  // The ids are not fixed while designing. They are read from the ticks in the card list at the
  // moment the button is used.
  await pick(params.getByPlaceholder('选择数据来源'), '组件对象', '卡片列表', '勾选项的id集合')
  await ok(params)

  await question.getByRole('button', { name: '配置回调' }).click()
  const after = dialog(page, '接口回调事件设置')
  // The dialog opens on the branch for success, so this refresh runs after a loan that worked. The
  // actions for a failure are added under the other tab.
  await addAction(after, '视图活动', '卡片列表', '刷新列表')
  await after.getByRole('tab', { name: '执行失败' }).click()
  await addAction(after.getByRole('tabpanel', { name: '执行失败' }), '页面活动', '显示确认弹框')
  // `question` and `refusal` are the same search for the newest dialog of this name, looked up at
  // each use. While this second dialog is open, `question` would find it too; it means the outer
  // one again only after the inner one has been confirmed.
  const refusal = dialog(page, '确认弹窗')
  // Inside this test the name hides the imported `words`, which the last test needs for building
  // its page.
  const words = refusal.getByRole('textbox', { name: '请输入确认内容' })
  // The preset text is removed, so that the message consists of the platform's own words followed
  // by the typed question.
  await words.fill('')
  await pick(refusal.getByRole('button', { name: '在内容中添加动态对象数据' }), '接口对象', '提示信息')
  // The text has the cursor again once the list has gone.
  await expect(page.getByRole('listbox')).toHaveCount(0)
  // The keys go to whatever has the focus. Without this wait the text could be typed before the
  // cursor is back behind the inserted value, and get lost.
  await expect(words).toBeFocused()
  await page.keyboard.type('，要打开我的借阅吗？')
  await addAction(refusal, '页面活动', '跳转页面')
  await refusal.getByRole('button', { name: '选择', exact: true }).click()
  const pages = dialog(page, '选择页面')
  const loansPage = pages.getByText('我的借阅', { exact: true })
  await pages.getByRole('tab', { name: '数据对象' }).click()
  await pages.getByText('员工服务').click()
  await pages.getByRole('treeitem', { name: '活动报名' }).last().click()
  await expect(pages.getByRole('row', { name: '活动报名（桌面）' })).toBeVisible()
  // The tab for data objects narrows the list to the pages of one object, so the page of loans is
  // hidden there. It is found under the categories.
  await expect(loansPage).toBeHidden()
  await pages.getByRole('tab', { name: '分类' }).click()
  await loansPage.click()
  // The dialogs are confirmed from the inside out, each handing its result to the one around it.
  // Only then does saving the page include the whole chain.
  await ok(pages)
  await ok(refusal)
  await ok(after)
  await ok(question)
  await save(page)

  // The colleague has a separate page and session, so the administrator's designer stays open
  // beside it.
  const { page: reader, open: go } = await colleague('linxiao')
  const member = data.members.where({ name: 'linxiao' })[0]!
  // A function, not a number, so that `expect.poll` counts the loans afresh at each look.
  const loans = () => data.library.loans.where({ memberId: member.id }).length
  const before = loans()
  await go(`/paasrend/${pageIds.books}`)
  await reader.getByRole('button', { name: '多选' }).click()
  const marks = reader.locator('.van-swipe-cell').getByRole('checkbox')
  const lend = async () => {
    // Shortly after the first one a tap counts as the same.
    await expect(async () => {
      // `isHidden` answers at once without waiting. The button is clicked again only if the
      // question is not open yet, so a repeated round cannot hit the page behind an open question.
      const asked = reader.getByText('确定借走选中的书吗？')
      if (await asked.isHidden())
        await reader.getByRole('button', { name: '问过再借' }).click({ timeout: 1000 })
      await expect(asked).toBeVisible({ timeout: 3000 })
    }).toPass()
    await reader.getByRole('button', { name: '确定', exact: true }).last().click()
  }
  await marks.nth(0).click()
  await lend()
  await expect.poll(loans).toBe(before + 1)
  // The refresh after success also clears the ticks.
  await expect(reader.getByText('已选 0 本')).toBeVisible()

  // More than a member may have.
  await reader.getByRole('button', { name: '全选' }).click()
  // The loan of all books exceeds the limit of five, so the branch for a failure runs: the
  // platform's message, the added question and, once that is confirmed, the page of loans.
  await lend()
  await expect(reader.getByText('每人最多借 5 本，要打开我的借阅吗？')).toBeVisible()
  await reader.getByRole('button', { name: '确定', exact: true }).last().click()
  await expect(reader.getByText('向左滑动可以续借或归还')).toBeVisible()
})

/** Puts a button with a text behind the selected component. */
async function addButton(page: Page, text: string) {
  // The new button is selected at once, so the panel shows its settings, and actions added to the
  // panel next belong to it.
  await page.getByRole('button', { name: '按钮', exact: true }).click()
  await panel(page).getByLabel('按钮文本').fill(text)
}

/** Binds the action that has been added last. */
async function bind(within: Locator, kind: string, name: string) {
  const page = within.page()
  // Each action has a button to choose its target; the last of them belongs to the newest action.
  // `kind` completes the dialog's title, as in 选择接口.
  await within.getByRole('button', { name: '选择', exact: true }).last().click()
  await dialog(page, `选择${kind}`).getByText(name, { exact: true }).click()
  await ok(dialog(page, `选择${kind}`))
}

test('fixed values arrive as they were set; a formula is kept only once the platform finds it right', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.actions))
  await canvas(page).getByRole('button', { name: '赋值' }).click()
  await addButton(page, '借完且无人在读')
  await addAction(panel(page), '网络接口')
  await bind(panel(page), '接口', '统计图书')
  await panel(page).getByRole('button', { name: '查询参数配置' }).click()
  const params = dialog(page, '参数配置')
  await choose(params.getByLabel('left (剩余册数)的赋值方式'), '赋固定值')
  // Zero and, below, 否 are values that a careless check would take for empty. Both must arrive in
  // the request, as `left=0` and `inCircle=false`.
  await params.getByPlaceholder('请输入').fill('0')
  await choose(params.getByLabel('inCircle (读书会在读)的赋值方式'), '赋固定值')
  await choose(params.getByRole('combobox').last(), '否')
  await ok(params)

  await addButton(page, '连成一句')
  await addAction(panel(page), '公式计算')
  // The result of the formula is written into `title`, which is also one of its inputs.
  await pick(panel(page).getByPlaceholder('请选择').last(), '变量对象', 'title')
  await panel(page).getByRole('button', { name: '编辑公式' }).click()
  const formula = dialog(page, '设置公式')
  const input = formula.getByRole('textbox', { name: '公式' })
  // The function is inserted with its brackets and the cursor between them. The clicks on the
  // names and the typed comma therefore land inside.
  await formula.getByRole('button', { name: 'Concat' }).click()
  await formula.getByText('title', { exact: true }).click()
  await page.keyboard.type(',')
  await formula.getByText('count', { exact: true }).click()
  await expect(input).toHaveText('Concat(title,count)')
  await page.keyboard.press('End')
  // Removes the closing bracket. The formula is refused on confirming, and the dialog must stay
  // open with the faulty text so that it can be mended.
  await page.keyboard.press('Backspace')
  await ok(formula)
  await expect(page.getByText('公式有误：括号没有成对出现')).toBeVisible()
  await expect(input).toHaveText('Concat(title,count')
  // The click on the button took the focus away, so the cursor has to be put back at the end
  // before the bracket is typed.
  await input.press('End')
  await page.keyboard.type(')')
  await ok(formula)
  await expect(panel(page).getByText('Concat(title,count)')).toBeVisible()
  await save(page)

  const { page: reader, open: go } = await colleague('linxiao')
  await go(`/paasrend/${pageIds.actions}`)
  // The wait starts before the click, or a quick request could pass unseen.
  const asked = reader.waitForRequest(/book\/count/)
  await reader.getByRole('button', { name: '借完且无人在读' }).click()
  expect(new URL((await asked).url()).search).toMatch(/left=0.*inCircle=false/)
  const computed = reader.waitForResponse(/formula\/exe/)
  await reader.getByRole('button', { name: '连成一句' }).click()
  await computed
  // The button spins until the page has what the platform computed.
  await expect(reader.locator('.van-button--loading')).toHaveCount(0)
  await reader.getByRole('button', { name: '提示', exact: true }).click()
  await expectToast(reader, /《.+3》/)

  // One of its values goes.
  await canvas(page).click({ position: { x: 180, y: 620 } })
  await panel(page).getByRole('tab', { name: '数据' }).click()
  await panel(page).getByRole('button', { name: '删除count' }).click()
  await canvas(page).getByRole('button', { name: '连成一句' }).click()
  await panel(page).getByText('Concat(title,count)').click()
  // The formula keeps the name of the removed value and marks it. Confirming it unchanged must
  // fail and say which name is gone.
  await expect(dialog(page, '设置公式').getByLabel('公式', { exact: true })).toContainText(
    '【该数据不存在(count)】',
  )
  await ok(dialog(page, '设置公式'))
  await expect(page.getByText('公式中的“count”已不存在')).toBeVisible()
})

test('a component raises an event of its own, and the page that uses it answers', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open('/comp-designer/new/default?screen=mobile')
  // An event is declared on the component first. Only then can the button inside it choose that
  // event as the one to raise.
  await panel(page).getByRole('tab', { name: '组件事件' }).click()
  await panel(page).getByRole('button', { name: '添加组件事件' }).click()
  await panel(page).getByLabel('事件名称').fill('点了铃')
  await addButton(page, '按铃')
  await addAction(panel(page), '触发组件事件')
  await choose(panel(page).getByLabel('组件事件'), '点了铃')
  await save(page)
  // The address changes once the component has been stored under an id; the page that is to use it
  // is opened after that.
  await expect(page).toHaveURL(/comp-designer\/component-1/)

  await open(design(pageIds.loans))
  await page.getByRole('button', { name: '新组件' }).click()
  await panel(page).getByRole('tab', { name: '事件', exact: true }).click()
  await choose(panel(page).getByLabel('添加事件'), '点了铃')
  // The action is added within the region of this event, so it runs for this event and no other.
  await addAction(panel(page).getByRole('region', { name: '点了铃' }), '全局提示')
  // The quotation marks are part of the text and must come out unchanged in the toast.
  await dialog(page, '全局提示').getByRole('textbox', { name: '请输入提示内容' }).fill('“来了”')
  await ok(dialog(page, '全局提示'))
  await save(page)

  const { page: reader, open: go } = await colleague('linxiao')
  await go(`/paasrend/${pageIds.loans}`)
  await reader.getByRole('button', { name: '按铃' }).click()
  await expectToast(reader, '“来了”')
})

test('at a desk a workflow starts with mapped values, and a scheme leaves its file in the queue', async ({
  page,
  open,
  signIn,
  line,
  platform: { data },
}) => {
  await signIn('admin')
  await open(design(pageIds.actionsAtDesk, 'desktop'))
  await canvas(page).getByRole('button', { name: '赋值' }).click()
  await addButton(page, '推荐这本')
  await addAction(panel(page), '提交流程')

  // A list that could not be had is asked for again.
  await line.loseRequest('gwapi/v1/paas-mgr/workflow/procdef/page')
  // Opening the dialog asks for the list, and that request is the one that gets lost. The retry
  // has to work within the same dialog.
  await panel(page).getByRole('button', { name: '选择', exact: true }).click()
  const list = dialog(page, '选择流程')
  await list.getByRole('alert').getByRole('button', { name: '重试' }).click()
  await list.getByText('荐书', { exact: true }).click()
  await ok(list)
  await panel(page).getByRole('button', { name: '参数配置' }).click()
  const params = dialog(page, '参数配置')
  await choose(params.getByLabel('reason (推荐理由)的赋值方式'), '赋动态值')
  // The form's reason is tied to the variable `title`. The started workflow is expected to carry
  // the title of the first book, which is what the variable holds when the button is clicked.
  await pick(params.getByPlaceholder('选择数据来源'), '变量对象', 'title')
  await ok(params)

  await addButton(page, '排队导出')
  await addAction(panel(page), '导入导出', '导出方案')
  await bind(panel(page), '方案', '导出我的借阅（任务）')
  await save(page)

  await open(`/paasrend/${pageIds.actionsAtDesk}?screen=desktop`)
  await page.getByRole('button', { name: '推荐这本' }).click()
  // The workflow starts after the click has returned, so the count is polled before the entry is
  // read.
  await expect.poll(() => data.workflows.all().length).toBe(1)
  const [started] = data.workflows.all()
  expect(started).toMatchObject({
    processDefId: 'wish',
    formVariables: { reason: data.library.books[0]!.title },
  })
  await page.getByRole('button', { name: '排队导出' }).click()
  // This scheme makes a task instead of handing over a file directly; the finished file is then
  // looked for in the queue.
  await expect.poll(() => data.exports.all().length).toBe(1)
  await page.getByRole('button', { name: '任务队列' }).click()
  await expect(page.getByText(/我的借阅 .+csv/)).toBeVisible()

  // The click goes to a corner of the overlay, because its middle may be covered by the panel that
  // is to be closed.
  await page
    .locator('.van-overlay')
    .last()
    .click({ position: { x: 5, y: 5 } })
  const second = page.locator('.elementDcover-second')
  await page.locator('.elementDcover-first').hover()
  // Hovering over the first cover enlarges the second by a factor of 1.2, and hovering over the
  // note undoes it: the effect of one element lands on another.
  await expect(second).toHaveCSS('transform', 'matrix(1.2, 0, 0, 1.2, 0, 0)')
  await page.locator('.elementDcovers-note').hover()
  await expect(second).toHaveCSS('transform', 'none')
})

test('an answer changes one book of the list; a book opens in a sheet half as high as the screen', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  await signIn('admin')
  await open(design(pageIds.books))
  await canvas(page).getByRole('button', { name: '借阅', exact: true }).click()
  await panel(page).getByRole('button', { name: '配置回调' }).click()
  const after = dialog(page, '接口回调事件设置')
  // The action that was there is removed, and the removal confirmed. What the list shows
  // afterwards can then come only from the new assignment.
  await after.getByRole('button', { name: '删除活动' }).first().click()
  await page.getByRole('button', { name: '确认' }).click()
  await addAction(after, '赋值活动')
  const values = dialog(page, '赋值面板')
  await pick(values.getByRole('button', { name: '添加赋值项' }), '组件对象', '卡片列表', '全部数据')
  // Only one entry of the list is to be updated, so a condition has to pick it: the entry whose id
  // equals that of the book whose button was clicked. Its remaining copies come from the
  // interface's answer.
  await choose(values.getByLabel('组件对象/卡片列表/全部数据的赋值方式'), '更新子项')
  await choose(values.getByLabel('left (剩余册数)的赋值方式'), '赋动态值')
  await pick(values.getByPlaceholder('选择数据来源'), '接口对象', '返回数据', '剩余册数')
  await values.getByText('设置子项条件').click()
  const rules = dialog(page, '条件设置')
  await pick(rules.getByPlaceholder('请选择').first(), '图书id')
  await choose(rules.getByLabel('运算符'), '等于')
  await pick(rules.getByPlaceholder('请选择').last(), '当前对象', '图书id')
  await ok(rules)
  await ok(values)
  await ok(after)

  // The selected button's menu covers the end of the line.
  await canvas(page)
    .getByText('作者 · 分类')
    .click({ position: { x: 8, y: 8 } })
  // The text only helps to get at the container around it, which carries the event that opens the
  // book.
  await canvas(page).getByRole('button', { name: '选择外层容器' }).click()
  await panel(page).getByRole('tab', { name: '事件', exact: true }).click()
  await panel(page).getByRole('button', { name: '参数与弹窗' }).click()
  const jump = dialog(page, '跳转页面')
  await jump.getByRole('tab', { name: '弹窗设置' }).click()
  await choose(jump.getByLabel('弹窗大小').getByRole('combobox'), '自定义')
  // The height counts as a share of the screen: 50 gives the ratio of 0.5 that is measured at the
  // end.
  await jump.getByRole('spinbutton', { name: '高度' }).fill('50')
  await ok(jump)
  await save(page)

  const { page: reader, open: go } = await colleague('linxiao')
  await go(`/paasrend/${pageIds.books}`)
  const [first, second] = [0, 1].map(index => reader.locator('.van-swipe-cell').nth(index))
  // Both counts are taken before the loan, as the comparison needs the former state. Afterwards
  // the first book must show one copy less and the second the same number as before.
  const [left, others] = data.library.books.map(data.library.left)
  await expect(first!).toContainText(`剩 ${left} 册`)
  await first!.getByRole('button', { name: '借阅' }).click()
  await expect(first!).toContainText(`剩 ${left! - 1} 册`)
  await expect(second!).toContainText(`剩 ${others} 册`)

  await second!.getByText('电路入门二十课').click()
  const sheet = reader.locator('.common-modal')
  await expect(sheet.getByRole('heading', { name: '技术' })).toBeVisible()
  const screen = reader.viewportSize()!.height
  // The height is polled until the sheet has come to rest. Two decimals allow a deviation of less
  // than 0.005.
  await expect.poll(async () => (await sheet.boundingBox())!.height / screen).toBeCloseTo(0.5, 2)
  await sheet.getByRole('button', { name: '14 天' }).click()
  // The choice made in the sheet has to reach the page that opened it.
  await expect(reader.getByText('借期 14 天')).toBeVisible()
})

test('a card hides its own part or one of the page; the page shows and hides it in all cards', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Makes an action that shows or hides the component with the given id.
  const view = (target: string, value: string): ActionEntry => ({ type: 'setView', target, value })
  // `title` lies inside the repeated card, `above` outside it. The buttons for `title` exist both
  // in the card and on the page, so the same target is addressed from within one card and from
  // outside all of them. A page size of 3 gives the three titles counted below.
  data.pages.insert(
    pageOf('cards', '书架', [
      words('above', '上面的字'),
      button('show-all', '全部显示', [view('title', 'show')]),
      button('hide-all', '全部收起', [view('title', 'hide')]),
      cards(
        'shelf',
        [
          words('title', `书名 {${loopItem},title,书名}`),
          button('hide-own', '收起', [view('title', 'hide')]),
          button('hide-above', '收起上面', [view('above', 'hide')]),
        ],
        {
          interfaceInfo: api('get', 'book/list'),
          paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
          dataKeys: ['data', 'records'],
          pageStyle: 1,
          pageSize: 3,
        },
      ),
    ]),
  )
  await signIn()
  await open('/paasrend/cards')
  const titles = page.getByText(/^书名 /)
  await expect(titles).toHaveCount(3)
  // From inside a card the target is that card's own title, so three become two. The button on the
  // page reaches the title in each card: back to three, then down to none.
  await page.getByRole('button', { name: '收起', exact: true }).first().click()
  await expect(titles).toHaveCount(2)
  await page.getByRole('button', { name: '全部显示' }).click()
  await expect(titles).toHaveCount(3)
  await page.getByRole('button', { name: '全部收起' }).click()
  await expect(titles).toHaveCount(0)
  // The card has no part called `above`, so the action falls to the one on the page.
  await page.getByRole('button', { name: '收起上面' }).first().click()
  await expect(page.getByText('上面的字')).toHaveCount(0)
})
