/*
 * Works with the ledger, the loans and the order form of a library, and with the designer in which
 * these pages are changed. The tests read the platform's `library` data to know what a table
 * should show, and also change it directly, behind the back of an open page. The helpers for
 * table, rows and shelves give locators that are looked up at each use, so they hold through
 * paging, sorting and reloads. Tests of the designer sign in as `admin`, pick something on the
 * canvas, set it in the panel and save; only then does a colleague open the page and see the
 * result.
 */
import type { Locator, Page } from '@playwright/test'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'
import { choose } from './support/kit'
import { design, canvas, panel, save } from './support/designer'
import { atDesk } from './support/screens'
import { expectWord } from './support/toasts'

const desktop = (id: string) => `/paasrend/${id}?screen=desktop`
const ledger = desktop(pageIds.ledger)
const order = desktop(pageIds.order)

const table = (page: Page) => page.locator('[id="ledger"]')
/**
 * Rows of the body only, so that the first one is a loan and not the headings.
 */
const rows = (page: Page) => table(page).locator('tbody').getByRole('row')
const shelf = (page: Page, name: string | RegExp) => page.getByRole('treeitem', { name })
/**
 * The arrow opens a shelf, whereas a click on the entry itself narrows the table to it.
 */
const openShelf = (entry: Locator) => entry.locator('.arrow').click()
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
/**
 * Exact, since 2 would otherwise fit 24 as well.
 */
const turnTo = (page: Page, number: number) =>
  table(page).locator('.el-pager').getByText(String(number), { exact: true }).click()

test.use(atDesk)

test('a larger page size begins with the first page', async ({ page, open, signIn }) => {
  await signIn('wangyutong')
  await open(ledger)
  await turnTo(page, 24)
  // At 50 rows a page, page 24 begins with 23 × 50 + 1 = 1151.
  await expect(rows(page).first()).toContainText('1151')
  await expect(table(page)).toHaveAttribute('aria-busy', 'false')
  await table(page).locator('.el-pagination__sizes').click()
  // With 200 to a page the 1200 loans fill only six pages, so page 24 no longer exists.
  await page.getByRole('option', { name: '200' }).click()
  await expect(rows(page).first().getByRole('cell', { name: '1', exact: true })).toBeVisible()
  await expect(table(page)).toHaveAttribute('aria-busy', 'false')
  await expect(table(page).locator('.el-pager .is-active')).toHaveText('1')
})

test('the keeper finds loans by shelf and order, and reminds those ticked on two pages; a refusal keeps the ticks', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const { library } = data
  await signIn('wangyutong')
  await open(ledger)
  await expect(table(page)).toContainText('共 1200 条')
  await shelf(page, '东区').click()
  await expect(rows(page).first()).toContainText('东区')
  // Rows of 东区 could have stood first before the click too; the changed total shows that the table
  // was really narrowed.
  await expect(table(page)).not.toContainText('共 1200 条')

  // The order holds for all pages, not for the one that is shown.
  await shelf(page, '图书角').click()
  await expect(table(page)).toContainText('共 1200 条')
  const byDue = page.getByRole('columnheader', { name: '应还日期' })
  // Two presses are needed to arrive at the descending order.
  await byDue.getByRole('button').click()
  await byDue.getByRole('button').click()
  await expect(byDue).toHaveAttribute('aria-sort', 'descending')
  // The same loan may stand first in both orders, and no page can be turned until the new one is there.
  await expect(table(page)).toHaveAttribute('aria-busy', 'false')
  // Sorted in a copy, so that the order of the list `all()` returned is left alone. This is the
  // order expected over all 1200 loans.
  const newest = [...library.loans.all()].sort((one, other) => other.due - one.due)
  await expect(rows(page).first()).toContainText(library.find(newest[0]!.bookId)!.title)

  await rows(page).nth(0).getByRole('checkbox').check()
  await turnTo(page, 2)
  // Row 51 opens the second page. Without this wait the next tick could land on the first page and
  // take back the one just set.
  await expect(rows(page).first()).toContainText('51')
  await rows(page).nth(0).getByRole('checkbox').check()
  await expect(table(page)).toContainText('已选 2 项')
  const [ticked] = library.loans.where({ id: newest[0]!.id })
  // The book comes back behind the page's back, so the page still offers a loan that the platform
  // will refuse.
  library.giveBack(ticked!)
  await press(page, '批量操作')
  await page.getByRole('menuitem', { name: '批量提醒' }).click()
  await expectWord(page, '所选的借阅中有已归还的')
  await expect(table(page)).toContainText('已选 2 项')
  // The refusal covers the whole selection: the other loan, which was still out, is not reminded
  // either.
  expect(library.loans.all().some(({ reminded }) => reminded)).toBe(false)

  // Puts the same loan back among those that are out. The ticks were kept, so the same two can be
  // sent again without touching the rows.
  library.past.remove(ticked!.id)
  library.loans.insert(ticked!)
  await press(page, '批量操作')
  await page.getByRole('menuitem', { name: '批量提醒' }).click()
  // The click returns before the platform has done its work, so the data is polled.
  await expect.poll(() => library.loans.all().filter(({ reminded }) => reminded).length).toBe(2)

  // A column that stays in place while the table scrolls sideways has an inset; `auto` means that
  // it scrolls along.
  await expect(page.getByRole('columnheader', { name: '书名' })).not.toHaveCSS('inset-inline-start', 'auto')
  // On a phone the title would leave no room for what stands behind it.
  await page.setViewportSize({ width: 390, height: 844 })
  await expect(page.getByRole('columnheader', { name: '书名' })).toHaveCSS('inset-inline-start', 'auto')
})

test('a returned book leaves the reader’s phone, and can be borrowed again', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const { library } = data
  // A book with one copy left: lending it takes the last one, and after the return the count has
  // to be 1 again.
  const book = library.books.find(one => library.left(one) === 1)!
  library.lend('member-01', book.id, 30)
  const reader = await colleague('linxiao')
  await reader.page.setViewportSize({ width: 390, height: 844 })
  await reader.open(`/paasrend/${pageIds.loans}`)
  await expect(reader.page.getByText(book.title)).toBeVisible()

  await signIn('wangyutong')
  await open(ledger)
  // Reader and title together, since either alone may fit other loans.
  const row = rows(page).filter({ hasText: '林晓舟' }).filter({ hasText: book.title })
  // The question can be seen though the table filled the screen.
  await page.getByRole('button', { name: '全屏' }).click()
  await expect(page.getByRole('button', { name: '退出全屏' })).toBeVisible()
  await row.getByRole('button', { name: '归还' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(row).toContainText('已归还')
  expect(library.left(book)).toBe(1)
  await reader.page.reload()
  // Some loan has to be on the screen first. A page that is still empty would pass the next check
  // for the wrong reason.
  await expect(reader.page.getByText(/前归还/).first()).toBeVisible()
  await expect(reader.page.getByText(book.title)).toHaveCount(0)

  // A member without the right to edit sees no operations.
  await reader.page.setViewportSize({ width: 1440, height: 900 })
  await reader.open(ledger)
  // Waits for the rows, because the checks that follow look for things that are absent.
  await expect(rows(reader.page).first()).toContainText('林晓舟')
  await expect(table(reader.page)).not.toContainText('138000')
  await expect(reader.page.getByRole('columnheader', { name: '操作' })).toHaveCount(0)
  await expect(reader.page.getByRole('button', { name: '批量操作' })).toHaveCount(0)
})

test('shelves come as they are opened, each below its own; a moved one stands there for others too', async ({
  page,
  open,
  signIn,
  line,
  colleague,
}) => {
  await signIn('wangyutong')
  await open(ledger)
  await expect(shelf(page, '南区')).toBeVisible()
  // The first attempt to open fails. The shelf must stay closed, so that the same arrow can ask
  // again.
  await line.loseRequest('api/v1/saas/shelf/list')
  await openShelf(shelf(page, '南区'))
  await expectWord(page, '网络未连接')
  await expect(shelf(page, '南区')).toHaveAttribute('aria-expanded', 'false')

  // The first one's answer comes last.
  const release = await line.holdAnswer('api/v1/saas/shelf/list')
  await openShelf(shelf(page, '南区'))
  await openShelf(shelf(page, '西区'))
  const racks = page.getByRole('treeitem', { name: /号书架/ })
  // These seven belong to 西区, and 南区 brings its own seven after the release.
  await expect(racks).toHaveCount(7)
  release()
  await expect(racks).toHaveCount(14)

  const names = () => page.getByRole('treeitem').allInnerTexts()
  // 西区 stands above 南区, so its racks have the places 0 to 6 and the first rack of 南区 is at 7.
  const rackOfSouth = () => racks.nth(7)
  await rackOfSouth().dragTo(shelf(page, '东区'))
  // 東区 is not yet opened, so the moved rack disappears from view: 14 become 13. Opening it then
  // shows its own seven and the new one, 13 + 8 = 21.
  await expect(racks).toHaveCount(13)
  await openShelf(shelf(page, '东区'))
  await expect(racks).toHaveCount(21)
  const after = await names()
  // Between the two names lie the eight racks of 东区, which puts 西区 nine places further on. A rack
  // hung below the wrong area would change this.
  expect(after.indexOf('西区') - after.indexOf('东区')).toBe(9)

  // A closed area takes nothing.
  await racks.first().dragTo(shelf(page, '北区'))
  expect(await names()).toEqual(after)

  const other = await colleague('chensiyuan')
  await other.page.setViewportSize({ width: 1440, height: 900 })
  await other.open(ledger)
  await openShelf(shelf(other.page, '东区'))
  // Only 东区 is opened here, so all eight are its own, the moved one included.
  await expect(other.page.getByRole('treeitem', { name: /号书架/ })).toHaveCount(8)
})

test('an order adds up while it is typed, names what is wrong, goes out once and comes back as entered', async ({
  page,
  open,
  signIn,
  line,
  platform: { data },
}) => {
  const { orders } = data.library
  // Has to come before the page is opened, so that the page's timers follow this clock and
  // `pressAgain` can move it on.
  await page.clock.install()
  /** A button drops a second press within 1.5 seconds. */
  const pressAgain = async (name: string) => {
    await page.clock.fastForward(1500)
    await press(page, name)
  }
  await signIn()
  await open(order)
  const wishes = page.locator('[id="wishes"]')
  /** By the keyboard alone: each Tab leads to the next cell. */
  async function addLine(title: string, copies: string, amount: string) {
    await wishes.getByRole('button', { name: '新增' }).click()
    for (const text of [title, copies, amount]) {
      // Each round waits until a cell has the focus, then replaces what is in it. The value is
      // checked before Tab, so that no stroke is lost on the way to the next cell.
      await expect(wishes.locator('td.active input')).toBeFocused()
      await page.keyboard.press('ControlOrMeta+A')
      await page.keyboard.type(text)
      await expect(wishes.locator('td.active input')).toHaveValue(text)
      await page.keyboard.press('Tab')
    }
  }
  await addLine('灯塔之外', '2', '0.1')
  await addLine('麦田笔记', '3', '0.2')
  // 0.1 + 0.2 gives 0.30000000000000004 in plain floating point, so the sum has to be rounded. The
  // amounts are added as they are, not multiplied by the copies.
  await expect(page.getByText('共 2 行，5 册，0.3 元')).toBeVisible()
  // Three decimals, one more than the form accepts.
  await addLine('山城来信', '1', '12.345')

  await press(page, '提交购书单')
  await expectWord(page, '[想买的书] 金额应为数字，最多两位小数')
  expect(orders.all()).toHaveLength(0)
  const wrong = wishes.getByText('12.345')
  await wrong.click()
  await page.keyboard.press('ControlOrMeta+A')
  await page.keyboard.type('12.5')
  // The corrected line now counts: 2 + 3 + 1 = 6 copies and 0.3 + 12.5 = 12.8.
  await expect(page.getByText('共 3 行，6 册，12.8 元')).toBeVisible()

  const picked = page.locator('[id="titles"]')
  // Ticks titles by their place in the list, counted from 0. It ends only when the dialog is gone,
  // so the next call cannot meet the old one.
  async function pick(...places: number[]) {
    await pressAgain('选择书目')
    const books = page.locator('[id="book-choice"]')
    for (const place of places) await books.locator('tbody').getByRole('checkbox').nth(place).check()
    await pressAgain('加入购书单')
    await expect(books).toHaveCount(0)
  }
  await pick(0, 1)
  await expect(picked.getByRole('button', { name: '删除' })).toHaveCount(2)
  // Place 1 was taken already, so only place 2 is added and two titles become three.
  await pick(1, 2)
  await expectWord(page, '内容已存在，已自动过滤，请勿重复添加')
  await expect(picked.getByRole('button', { name: '删除' })).toHaveCount(3)

  // The answer gets lost; sent again it is still one order.
  await line.loseAnswer('api/v1/saas/order/save')
  await pressAgain('提交购书单')
  await expectWord(page, '网络未连接')
  // The order did arrive and only its answer was lost, so the page cannot know and has to send
  // again.
  expect(orders.all()).toHaveLength(1)
  await pressAgain('提交购书单')
  await expectWord(page, '购书单已提交')
  expect(orders.all()).toHaveLength(1)

  const shown = () => page.locator('.form-table tbody').allInnerTexts()
  const before = await shown()
  await page.reload()
  await expect(wishes).toContainText('山城来信')
  // The rows may come in bit by bit after the reload, so they are read until they match.
  await expect.poll(shown).toEqual(before)
})

const ok = (within: Locator) => within.getByRole('button', { name: '确定', exact: true }).last().click()

test('a new column and a heading over three others stand in the ledger once they are saved', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.ledger, 'desktop'))
  await canvas(page).getByText('位置', { exact: true }).click()
  await panel(page).getByRole('button', { name: '添加列', exact: true }).click()
  const column = page.getByRole('dialog', { name: '列配置' })
  await choose(column.getByLabel('字段', { exact: true }), '作者')
  // The name is filled in from the chosen field. Waiting for it keeps the dialog from being
  // confirmed too early.
  await expect(column.getByLabel('列名称')).toHaveValue('作者')
  await ok(column)

  await panel(page).getByRole('button', { name: '添加聚合列' }).click()
  const heading = page.getByRole('dialog', { name: '聚合列名称' })
  await heading.getByLabel('名称').fill('日期')
  await ok(heading)
  const inside = panel(page).locator('[data-inside]').first()
  // A drag may miss its target, so it is tried again until the heading holds one column more: 1,
  // 2, then 3. The short limit on the count lets the next attempt begin soon.
  for (const [index, name] of ['借出日期', '应还日期', '提醒日期'].entries())
    await expect(async () => {
      const grip = panel(page).getByTitle(name, { exact: true }).locator('.grip')
      await grip.dragTo(inside, { steps: 10 })
      await expect(inside.getByRole('listitem')).toHaveCount(index + 1, { timeout: 2000 })
    }).toPass()
  await save(page)

  const keeper = await colleague('wangyutong')
  await keeper.page.setViewportSize({ width: 1440, height: 900 })
  await keeper.open(ledger)
  await expect(keeper.page.getByRole('columnheader', { name: '日期', exact: true })).toHaveAttribute(
    'colspan',
    '3',
  )
  await expect(keeper.page.getByRole('columnheader', { name: '作者' })).toBeVisible()
})

test('a swipe button for overdue loans stands on these alone; an interface without a list is refused', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const { library } = data
  const [late, other] = library.loans.where({ memberId: 'member-01' })
  // Changed in the data before the reader opens the page. One loan is now three days overdue, and
  // the other stays as it was, for comparison.
  late!.due = Date.now() - 3 * 86_400_000
  await signIn('admin')
  await open(design(pageIds.loans, 'mobile'))
  await canvas(page).getByText('没有更多了').click()
  await panel(page).getByRole('button', { name: '选择', exact: true }).click()
  const interfaces = page.getByRole('dialog', { name: '选择接口' })
  await interfaces.getByText('借阅图书', { exact: true }).click()
  await ok(interfaces)
  await expectWord(page, '所选接口无列表数据')
  // The refused interface must not replace the one chosen before.
  await expect(panel(page).getByRole('textbox', { name: '接口' })).toHaveValue('查询我的借阅')

  await panel(page).locator('.base-box').getByRole('button', { name: '添加功能' }).click()
  const button = page.getByRole('dialog', { name: '左滑操作按钮' })
  await button.getByLabel('功能名称').fill('说明原因')
  await button.getByRole('switch', { name: '满足条件时显示' }).press('Space')
  const rules = page.getByRole('dialog', { name: '条件设置' })
  await rules.getByPlaceholder('请选择').first().click()
  // The fields of the object appear only while the pointer rests on it.
  await page.getByRole('option', { name: '当前对象' }).hover()
  await page.getByRole('option', { name: '归还日期' }).click()
  await choose(rules.getByLabel('运算符'), '小于')
  await choose(rules.getByLabel('比较值来源'), '固定值')
  // This is the date in UTC, which may be a day off the local one. A loan three days late lies
  // before either.
  const today = new Date().toISOString().slice(0, 10)
  await rules.getByRole('combobox').last().fill(today)
  await page.keyboard.press('Enter')
  await ok(rules)
  await ok(button)
  await save(page)

  const reader = await colleague('linxiao')
  await reader.page.setViewportSize({ width: 390, height: 844 })
  await reader.open(`/paasrend/${pageIds.loans}`)
  const card = (bookId: string) =>
    reader.page.locator('.card-item').filter({ hasText: library.find(bookId)!.title })
  // Attached is enough, as nothing is swiped here and the button need not be in view.
  await expect(card(late!.bookId).getByRole('button', { name: '说明原因' })).toBeAttached()
  // Shows that this card has its buttons, so that the missing one below is not merely late.
  await expect(card(other!.bookId).getByRole('button', { name: '归还' })).toBeAttached()
  await expect(card(other!.bookId).getByRole('button', { name: '说明原因' })).toHaveCount(0)
})

test('all columns are managed side by side: one goes, one starts by a condition; a ledger is summed up', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  await signIn('admin')
  await open(design(pageIds.order, 'desktop'))
  await canvas(page).getByText('想买的书').click()
  await panel(page).getByText('管理全部列').click()
  const manager = page.getByRole('dialog', { name: '管理全部列' })
  await manager.getByRole('switch', { name: '显示需要日期' }).press('Space')
  // The rule built here reads: where 册数 equals 1, the amount starts at 30.
  await choose(manager.getByLabel('金额（元）默认值'), '条件')
  await manager.getByText('设置条件').click()
  const starts = page.getByRole('dialog', { name: '条件默认值' })
  await starts.getByRole('button', { name: '添加条件' }).click()
  const rules = page.getByRole('dialog', { name: '条件设置' })
  await rules.getByPlaceholder('请选择').first().click()
  await page.getByRole('option', { name: '当前对象' }).hover()
  await page.getByRole('option', { name: '册数' }).click()
  await choose(rules.getByLabel('运算符'), '等于')
  await choose(rules.getByLabel('比较值来源'), '固定值')
  await rules.getByRole('spinbutton').fill('1')
  await ok(rules)
  await starts.getByText('固定值', { exact: true }).click()
  await starts.getByRole('spinbutton').fill('30')
  await ok(starts)
  await ok(manager)
  await save(page)

  await open(design(pageIds.ledger, 'desktop'))
  await canvas(page).getByText('位置', { exact: true }).click()
  // Other boxes of the panel may have a button of the same name, so the box is found by its
  // heading.
  await panel(page)
    .locator('.base-box')
    .filter({ hasText: '列汇总' })
    .getByRole('button', { name: '添加功能' })
    .click()
  const sum = page.getByRole('dialog', { name: '列汇总配置' })
  await choose(sum.getByRole('combobox').first(), '逾期天数')
  await choose(sum.getByRole('combobox').last(), '求和')
  await ok(sum)
  await save(page)

  const keeper = await colleague('wangyutong')
  await keeper.page.setViewportSize({ width: 1440, height: 900 })
  await keeper.open(order)
  const wishes = keeper.page.locator('[id="wishes"]')
  await wishes.getByRole('button', { name: '新增' }).click()
  // Nothing has been typed: the new line starts with one copy, which meets the condition.
  await expect(wishes.getByLabel('金额（元）：30')).toBeVisible()
  await expect(wishes.getByRole('columnheader', { name: '需要日期' })).toHaveCount(0)

  // Three are three days late; the newest loans come first.
  const day = 86_400_000
  // `from` is set to now for the first three, which brings them onto the first page. The sum
  // covers that page alone: 3 × 3 days is 9, and loans due tomorrow add nothing.
  for (const [place, loan] of data.library.loans.all().entries())
    Object.assign(
      loan,
      place < 3 ? { from: Date.now(), due: Date.now() - 3 * day } : { due: Date.now() + day },
    )
  await keeper.open(ledger)
  await expect(table(keeper.page).locator('tfoot')).toHaveText(/^本页\s*9$/)
})
