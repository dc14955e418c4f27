/*
 * Drives the page designer through whole journeys: an administrator signs in, opens a page or a
 * component for design, works on the canvas and in the settings panel, and then saves, reloads or
 * gives the work up. What counts is what remains afterwards, seen in the same tab, in a second tab
 * of the same browser context, or by a `colleague` in a session of their own. Pages that need a
 * special shape are put into `platform.data` before the designer opens them. Outcomes arrive late,
 * so the steps wait for a toast, a note or a text before the next one relies on them.
 */
import { type Page } from '@playwright/test'
import {
  api,
  button as buttonOf,
  columns,
  component,
  field,
  from,
  notBefore,
  page as pageOf,
  shownWhen,
  titled,
  words,
} from '../../platform/data/lowcode/build'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { compNames } from '../../src/lowcode/records/nodes'
import { expect, test } from './fixture'
import { leaveAndReturn } from './support/away'
import { builderOf } from './support/builder'
import { choose } from './support/kit'
import { design, canvas, discard, panel } from './support/designer'
import { atComputer } from './support/screens'
import { expectWord } from './support/toasts'

/**
 * The address where the page is used; `design(pageIds.books)` gives the one where it is edited.
 */
const books = `/paasrend/${pageIds.books}`
/**
 * It only clicks. A caller that needs the outcome waits for the toast, or for the note about
 * unsaved changes to go. Without `exact` the name would also match longer ones that contain it.
 */
const save = (page: Page) => page.getByRole('button', { name: '保存', exact: true }).click()

test.use(atComputer)

test('a button’s new text shows at each letter, and on every phone once it is saved', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.books))
  await canvas(page).getByRole('button', { name: '我的借阅' }).click()
  const text = panel(page).getByLabel('按钮文本')
  // `fill` replaces the whole text in one go, while `pressSequentially` below adds to its end, so
  // the canvas has to follow both kinds of input.
  await text.fill('我借的')
  // `exact` matters here: without it a button named 我借的书 would match as well, and the step from
  // one text to the next would prove nothing.
  await expect(canvas(page).getByRole('button', { name: '我借的', exact: true })).toBeVisible()
  await text.pressSequentially('书')
  await expect(canvas(page).getByRole('button', { name: '我借的书' })).toBeVisible()
  await save(page)
  await expectWord(page, '保存成功')

  const reader = await colleague('linxiao')
  await reader.open(books)
  await expect(reader.page.getByRole('button', { name: '我借的书' })).toBeVisible()
  // The old words' translation would say something else.
  await reader.page.evaluate(() => localStorage.setItem('LanguageSelection', 'ar'))
  // The page is opened again so that the client starts with the language just put into the
  // storage; the edited text has to stay as it was typed.
  await reader.open(books)
  await expect(reader.page.getByRole('button', { name: '我借的书' })).toBeVisible()
})

/** Adds an action to the first event of the open panel, by the entries of its menu. */
async function addAction(page: Page, ...path: (string | RegExp)[]) {
  await panel(page).getByRole('button', { name: '添加活动' }).first().click()
  // The entries before the last are only hovered, which opens their submenus. For 视图活动, 可以隐藏的布局,
  // 隐藏 that means two hovers and one click.
  for (const name of path.slice(0, -1)) await page.getByRole('menuitem', { name }).hover()
  // Names match by part, so 隐藏 also finds the entry 可以隐藏的布局 that is still open. The entry of the
  // innermost menu comes last in the document, hence `last()`.
  await page
    .getByRole('menuitem', { name: path.at(-1) })
    .last()
    .click()
}

test('a button gets its text, hides a layout while a condition holds, and a control comes by a drag', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.practice))
  // This save is refused because the button has no text yet. The refusal also brings up the
  // settings of that button, which is why the next step can fill the panel without a click on the
  // canvas.
  await save(page)
  await expectWord(page, '按钮文本')
  await panel(page).getByLabel('按钮文本').fill('隐藏布局')

  await panel(page).getByRole('button', { name: '添加条件' }).click()
  const dialog = page.getByRole('dialog', { name: '条件设置' })
  await dialog.getByPlaceholder('请选择').first().click()
  // Hovering the group opens its entries; only then can the variable `isOn` be picked.
  await page.getByRole('option', { name: '变量对象' }).hover()
  await page.getByRole('option', { name: 'isOn' }).click()
  await choose(dialog.getByLabel('运算符'), '属于')
  await choose(dialog.getByLabel('比较值来源'), '固定值')
  // 属于 compares with a list, and each Enter adds one value to it. The condition then holds while
  // `isOn` is either 半开 or 开.
  for (const value of ['半开', '开']) {
    await dialog.getByPlaceholder('请输入').fill(value)
    await page.keyboard.press('Enter')
  }
  await dialog.getByRole('button', { name: '确定' }).click()
  await expect(panel(page).getByText('条件1')).toBeVisible()
  // The action goes to the first event of the button, the same one that has just got the
  // condition, so the layout is hidden only while that condition holds.
  await addAction(page, '视图活动', '可以隐藏的布局', '隐藏')

  await page.getByRole('button', { name: '文本', exact: true }).dragTo(canvas(page).getByText('右栏'))
  // Columns count from 0, so the one with 右栏 is column 1. Looking inside it shows that the new
  // text landed there and not merely somewhere on the page.
  await expect(canvas(page).locator('[data-column="1"]').getByText('文本内容')).toBeVisible()
  await save(page)
  await expectWord(page, '保存成功')

  const reader = (await colleague('linxiao')).page
  await reader.goto(`/app/wechat/#/paasrend/${pageIds.practice}`)
  await expect(reader.getByText('文本内容')).toBeVisible()
  await reader.getByRole('button', { name: '切换开关' }).click()
  // A click that comes before the switch has reached one of the two values hides nothing. Click
  // and look are therefore repeated together until the layout is gone.
  await expect(async () => {
    await reader.getByRole('button', { name: '隐藏布局' }).click()
    await expect(reader.getByText('左栏')).toBeHidden({ timeout: 3000 })
  }).toPass()
})

test('work outlasts a reload and a lost line, and nobody writes over a colleague’s unasked', async ({
  page,
  open,
  signIn,
  line,
  colleague,
}) => {
  // The component is found by the text 样式一览 that it shows on the canvas. Its title is another
  // setting, so this text still finds it after the title has changed.
  const rename = async (on: Page, name: string) => {
    await canvas(on).getByText('样式一览').click()
    await panel(on).getByLabel('组件标题').fill(name)
  }
  await signIn('admin')
  await open(design(pageIds.loans))
  await rename(page, '一览')
  // Nothing has been saved so far: the title that is there after the reload comes from the work
  // kept on the device.
  await page.reload()
  await canvas(page).getByText('样式一览').click()
  await expect(panel(page).getByLabel('组件标题')).toHaveValue('一览')

  // Only one request is lost. The first save fails and leaves the work as it is, so the second one
  // can send it without any new edit.
  await line.loseRequest('gwapi/v1/paas-mgr/designer/page')
  await save(page)
  await expectWord(page, '保存失败')
  await save(page)
  await expectWord(page, '保存成功')

  // Both windows belong to the same account, so being the same member does not spare the later
  // save its question.
  const other = await colleague('admin')
  await other.page.setViewportSize({ width: 1440, height: 900 })
  await other.open(design(pageIds.loans))
  // Both windows now hold changes to the same saved page, titled 一览. The first window saves 全部, so
  // the save from the other is based on an old page: it gets the offer to load the latest one, and
  // taking it gives up 总览.
  await rename(other.page, '总览')
  await rename(page, '全部')
  await save(page)
  // The first save has to be through before the other window tries its own, or it would be open
  // which of the two comes second.
  await expect(page.getByText('有未保存的修改')).toHaveCount(0)
  await save(other.page)
  await other.page.getByRole('button', { name: '载入最新页面' }).click()
  // The old page stands there until the new one has come.
  await expect(async () => {
    await canvas(other.page).getByText('样式一览').click()
    await expect(panel(other.page).getByLabel('组件标题')).toHaveValue('全部', { timeout: 1000 })
  }).toPass()

  // Who comes back to unsaved work hears of what was saved since before working on.
  await rename(page, '清单')
  await expect(page.getByText('有未保存的修改')).toBeVisible()
  // The tab leaves the client altogether, so it cannot hear of the colleague's save while that
  // happens.
  await page.goto('about:blank')
  await rename(other.page, '书单')
  await save(other.page)
  // A locator looks for its element only when it is used, so it can be made here while the tab
  // shows an empty page.
  const title = panel(page).getByLabel('组件标题')
  await open(design(pageIds.loans))
  // Going on keeps the own title 清单 although 书单 has been saved in the meantime.
  await page.getByRole('button', { name: '继续编辑' }).click()
  await canvas(page).getByText('样式一览').click()
  await expect(title).toHaveValue('清单')
  await page.reload()
  // The canvas has to be there first, since a button counts as hidden on a page that is not drawn
  // yet. The question was answered for this saved state and does not come up again after a reload.
  await expect(canvas(page).getByText('样式一览')).toBeVisible()
  await expect(page.getByRole('button', { name: '载入最新页面' })).toBeHidden()
  // A further save by the colleague makes the earlier answer void: the next reload asks again, and
  // this time the own work is dropped for 总单.
  await rename(other.page, '总单')
  await save(other.page)
  await page.reload()
  await page.getByRole('button', { name: '载入最新页面' }).click()
  await expect(page.getByText('有未保存的修改')).toBeHidden()
  await canvas(page).getByText('样式一览').click()
  await expect(title).toHaveValue('总单')
})

test('a container with something in it asks before it goes; what was changed can be given up for the saved page', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The page is a row with one column that holds a text, which gives a container that is not
  // empty.
  data.pages.insert(pageOf('shelf', '书架', [columns('row', [[words('sign', '新书')]])]))
  const sign = canvas(page).getByText('新书')
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await signIn('admin')
  await open(design('shelf'))
  await sign.click()
  // The click on the canvas selected the text itself; this moves the selection to the row around
  // it, which is what gets deleted.
  await press('选择外层容器')
  await press('删除')
  await press('取消')
  await press('删除')
  // The question is open for the second time. That the text is still there shows that neither
  // cancelling nor asking has removed anything.
  await expect(sign).toBeVisible()
  await press('确认')
  await expect(sign).toBeHidden()

  // The deletion was never saved, yet it outlasts the reload as unsaved work.
  await page.reload()
  await expect(page.getByText('有未保存的修改')).toBeVisible()
  await expect(sign).toBeHidden()
  await discard(page)
  await expect(sign).toBeVisible()
  // One more reload shows that the given-up work has left the device too, and not just the canvas.
  await page.reload()
  await expect(sign).toBeVisible()
})

test('two tabs with one page keep their work apart, also after both were closed', async ({
  page,
  context,
  open,
  signIn,
}) => {
  const rename = async (on: Page, name: string) => {
    await canvas(on).getByText('样式一览').click()
    await panel(on).getByLabel('组件标题').fill(name)
  }
  const expectName = async (on: Page, name: string) => {
    await canvas(on).getByText('样式一览').click()
    await expect(panel(on).getByLabel('组件标题')).toHaveValue(name)
  }
  // The `open` fixture is not used for the further tabs, so they need the address in full.
  const address = `/app/wechat/#${design(pageIds.loans)}`
  await signIn('admin')
  await open(design(pageIds.loans))
  await rename(page, '第一')
  const second = await context.newPage()
  await second.goto(address)
  // The second tab starts with the saved title, not with the unsaved 第一 that the first tab keeps
  // in the same storage.
  await expectName(second, '样式一览')
  await rename(second, '第二')
  // Tabs share what the device keeps, and hear of each other's changes a moment later.
  await expect.poll(() => page.evaluate(() => Object.values(localStorage).join())).toContain('第二')
  // This save makes the page under the second tab's work an old one. That is why the second tab
  // has to choose 继续编辑 after its reload.
  await save(page)
  await expectWord(page, '保存成功')
  await second.reload()
  await second.getByRole('button', { name: '继续编辑' }).click()
  await expectName(second, '第二')
  await page.close()
  await second.close()

  // No open tab holds 第二 any more, so a new tab takes it up. The work of the first tab was saved
  // and leaves nothing to take over.
  const third = await context.newPage()
  await third.goto(address)
  await expectName(third, '第二')
})

test('a component whose condition reads a deleted one is named before the page is saved', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const choice = field(compNames.radio, 'use', '用途', { options: [{ key: '1', value: '其他' }] })
  // This field is shown only while the one with the uid `use` has the value 1. Deleting that one
  // leaves the condition pointing at nothing.
  const more = field(compNames.textArea, 'more', '说明', shownWhen([[component, 'use'], 'eq', '1', 'RADIO']))
  data.pages.insert(pageOf('with-rule', '设备', [choice, more]))
  await signIn('admin')
  await open(design('with-rule'))
  await canvas(page).getByText('用途').click()
  await canvas(page).getByRole('button', { name: '删除' }).click()
  await save(page)
  await expectWord(page, '【说明】显示条件引用的数据已被删除')
  // The refused save also selects the component with the broken condition: its title stands in the
  // panel without a click on the canvas.
  await expect(panel(page).getByRole('textbox', { name: '组件标题' })).toHaveValue('说明')
})

test('a tree that opens level by level is saved as it comes', async ({ page, open, signIn }) => {
  const { press, control, bind } = builderOf(page)
  await signIn('admin')
  await open(design(pageIds.mixed))
  await press(control('目录树'))
  await bind(panel(page), '接口', '查询书架位置', '图书')
  // The control itself is drawn around its input.
  await panel(page).getByRole('switch', { name: '启用数据懒加载' }).locator('..').click()
  // A first level appears with the switch, and the save after it goes through with that level
  // untouched.
  await expect(panel(page).getByText('1 级')).toBeVisible()
  await save(page)
  await expectWord(page, '保存成功')
})

test('a component is put together, tried and used on a page; its copies work apart from it', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('admin')
  await open('/comp-designer/new/default?screen=mobile')
  await page.getByRole('button', { name: '按钮', exact: true }).click()
  await panel(page).getByLabel('按钮文本').fill('收起')
  await page.getByRole('button', { name: '文本', exact: true }).click()
  await canvas(page).getByRole('button', { name: '收起' }).click()
  // The pattern fixes only the beginning of the entry, so it still matches if something follows
  // the word 文本.
  await addAction(page, '视图活动', /^文本/, '隐藏')
  // The button runs its action on the canvas, too. The hidden text leaves a strip in its place,
  // and as the action hides and does not toggle, repeated clicks do no harm.
  await expect(async () => {
    await canvas(page).getByRole('button', { name: '收起' }).click()
    await expect(canvas(page).locator('.node-strip')).toBeVisible({ timeout: 3000 })
  }).toPass()
  await save(page)
  await expectWord(page, '保存成功')
  // The first save gives the component an id of its own, and the address moves from `new` to it.
  await expect(page).toHaveURL(/comp-designer\/component-1/)
  // This second text is never saved; giving the work up has to bring back the component as it was
  // saved, with its button.
  await page.getByRole('button', { name: '文本', exact: true }).click()
  await discard(page)
  await expect(canvas(page).getByRole('button', { name: '收起' })).toBeVisible()

  await open(design(pageIds.loans))
  // The component is put on the page twice. Waiting for the count after each click keeps the
  // second from starting before the first copy is there.
  for (const count of [1, 2]) {
    await page.getByRole('button', { name: '新组件' }).click()
    await expect(canvas(page).getByRole('button', { name: '收起' })).toHaveCount(count)
  }
  await save(page)
  await expectWord(page, '保存成功')
  await open(`/paasrend/${pageIds.loans}`)
  await expect(page.getByText('文本内容')).toHaveCount(2)
  // With two copies, two texts are visible. The button of the last one hides its own text and
  // leaves one; copies that shared their targets would leave none.
  await page.getByRole('button', { name: '收起' }).last().click()
  await expect(page.getByText('文本内容')).toHaveCount(1)
})

test('a control that is added below the window comes into view, marked as the selected one', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('admin')
  await open(design(pageIds.components))
  // The top of the page is in view at first, so finding the new control in view later means that
  // the canvas has scrolled to it.
  await expect(canvas(page).getByText('布局', { exact: true })).toBeInViewport()
  await page.getByRole('button', { name: '下拉选择', exact: true }).click()
  // A new control gets a number after its name, which also tells it from the entry of the same
  // name in the list of controls.
  await expect(canvas(page).getByText(/^下拉选择\d+/)).toBeInViewport()
  await expect(canvas(page).getByRole('button', { name: '快速复制' })).toBeInViewport()
})

test('a component trades places with its neighbour', async ({ page, open, signIn }) => {
  await signIn('admin')
  await open(design(pageIds.components))
  await canvas(page).locator('[data-uid="button-bar"]').click()
  // The selector means whatever stands directly after the bar, so it finds another element once
  // the order changes. The order begins as every-button, button-bar, lists; moving the bar up puts
  // every-button behind it, and moving it down brings lists back.
  const next = canvas(page).locator('[data-uid="button-bar"] + [data-uid]')
  await expect(next).toHaveAttribute('data-uid', 'lists')
  await page.getByRole('button', { name: '上移' }).click()
  await expect(next).toHaveAttribute('data-uid', 'every-button')
  await page.getByRole('button', { name: '下移' }).click()
  await expect(next).toHaveAttribute('data-uid', 'lists')
})

test('a bar’s functions are dragged into order, and one is taken out of view', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('admin')
  await open(design(pageIds.components))
  const bar = canvas(page).locator('[data-uid="button-bar"]')
  const buttons = bar.getByRole('button')
  await expect(buttons).toHaveText(['保存', '删除', '更多'])
  await bar.click()
  // Each row is named by its function and by its delete control, as in 更多 删除功能. The bare word 删除
  // would match every row, so the name is given up to the end.
  const grip = (name: string) =>
    panel(page)
      .getByRole('button', { name: `${name} 删除功能` })
      .locator('.grip')
  // The drag is done by single mouse steps, because the order has to be checked while the button
  // is still held down.
  await grip('更多').hover()
  await page.mouse.down()
  // The first move only takes the row up.
  await expect(async () => {
    await grip('删除').hover()
    await expect(panel(page).locator('.grip + .name')).toHaveText(['保存', '更多', '删除'], { timeout: 2000 })
  }).toPass()
  await page.mouse.up()
  // The canvas takes over the order from the panel once the row is let go.
  await expect(buttons).toHaveText(['保存', '更多', '删除'])
  // The row opens the settings of its function, where the switch takes it out of view. The other
  // two keep their new order.
  await panel(page).getByRole('button', { name: /^保存/ }).click()
  await panel(page).getByRole('switch', { name: '显示' }).first().press('Space')
  await expect(buttons).toHaveText(['更多', '删除'])
})

test('only administrators reach the designer, by its address or by Ctrl and F12', async ({
  page,
  context,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(`/paasrend/${pageIds.loans}`)
  await expect(page.getByText('向左滑动')).toBeVisible()
  // The wait for the new tab starts before the keys are pressed; started afterwards, it could miss
  // a tab that opens at once.
  const [tab] = await Promise.all([context.waitForEvent('page'), page.keyboard.press('Control+F12')])
  await expect(canvas(tab).getByText('向左滑动')).toBeVisible()

  const member = await colleague('linxiao')
  // A narrow window gets a request for a wider one instead of the designer, so the size is set to
  // make sure that the refusal is about the member.
  await member.page.setViewportSize({ width: 1440, height: 900 })
  await member.open(design(pageIds.loans))
  await expect(member.page.getByText('只有管理员可以设计页面')).toBeVisible()
  await member.page.getByText('查看页面').click()
  await expect(member.page.getByText('向左滑动')).toBeVisible()
})

test('what a page sends or hands back is missed before it is saved, also where it went into a stage', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const count = field(compNames.textInput, 'count', '数量')
  // The button sends the value of `count` as the parameter `name`. It lies outside the stage that
  // holds the field.
  const send = [{ type: 'setInterface', interfaceInfo: api('post', 'hazard/save') } as const]
  const inputParams = { body: [from('name', [component, 'count'])] }
  const button = buttonOf('send', '提交', [{ ...send[0], inputParams } as never])
  // A titled container is turned into a stage by giving it another `compName`; its only content is
  // the field that the button reads.
  const stage = { ...titled('stage', '阶段', [[count]]), compName: compNames.stage }
  data.pages.insert(pageOf('in-stage', '领用', [stage, button]))
  const equipment = data.pages.require(pageIds.equipment)
  // The list is taken out of the stored page while what refers to it stays, so the page is already
  // broken when the designer opens it.
  equipment.pageInfor = equipment.pageInfor.filter(({ compAttr }) => compAttr.uid !== 'equipment-list')

  await signIn('admin')
  // On the first page the field still exists, but inside the stage, and the save treats it like a
  // deleted one. The second page really lacks its component.
  for (const [id, fault] of [
    ['in-stage', '参数name引用的数据已被删除'],
    [pageIds.equipment, '引用的数据已被删除'],
  ] as const) {
    await open(design(id))
    await save(page)
    await expectWord(page, fault)
  }
})

test('a window that was narrow for a moment shows what has been saved, and nobody else is named for it', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('admin')
  await open(design(pageIds.loans))
  const name = panel(page).getByRole('textbox', { name: '组件标题' })
  const hint = canvas(page).getByText('向左滑动可以续借或归还')
  await hint.click()
  await name.fill('提示一')
  await save(page)
  // At this width the designer gives way to a notice. Back at 1440 the component is selected anew,
  // and its title has to be the saved 提示一 and not the one from before.
  await page.setViewportSize({ width: 900, height: 900 })
  await expect(page.getByText('请使用更宽的窗口')).toBeVisible()
  await page.setViewportSize({ width: 1440, height: 900 })
  await hint.click()
  await expect(name).toHaveValue('提示一')
  await name.fill('提示二')
  await save(page)
  // The second save goes through without an offer to load a newer page: the member's own earlier
  // save is not taken for somebody else's.
  await expectWord(page, '保存成功')
})

test('a function that was changed and cancelled is the old one when it is opened again', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('admin')
  await open(design(pageIds.loans))
  await canvas(page).getByText('书名').click()
  const outer = page.getByRole('button', { name: '选择外层容器' })
  // Around the title lie its columns, around those the list.
  await outer.click()
  await outer.click()
  const entry = panel(page).getByRole('button', { name: '续借', exact: true })
  await entry.click()
  const dialog = page.getByRole('dialog').filter({ hasText: '功能名称' })
  const name = dialog.getByLabel('功能名称')
  await name.fill('删除全部')
  await dialog.getByRole('button', { name: '取消' }).click()
  // The entry is still found by its exact old name, so the cancelled name has reached neither the
  // list nor, as the next line shows, the dialog.
  await entry.click()
  await expect(name).toHaveValue('续借')
})

test('a limit by a deleted field stays until another one is picked, and the save names it', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // No field of this page has the uid `gone`, so the limit is broken from the start. The field
  // `first` is there as one that could be picked instead.
  const last = field(compNames.date, 'last', '最后一天', { dateRange: notBefore('gone') })
  data.pages.insert(pageOf('dates', '日期', [field(compNames.date, 'first', '第一天'), last]))
  await signIn('admin')
  await open(design('dates'))
  await canvas(page).getByText('最后一天').click()
  await expect(panel(page).getByPlaceholder('已被删除，请重新选择')).toBeVisible()
  // Looking at the broken limit is not a change. It must not be dropped silently, which would
  // count as unsaved work.
  await expect(page.getByText('有未保存的修改')).toBeHidden()
  // An edit to another setting gives the save something to do and leaves the limit as it is, so
  // the save still names it.
  await panel(page).getByRole('textbox', { name: '组件标题' }).fill('最后')
  await save(page)
  await expectWord(page, '可选日期范围引用的数据已被删除')
})

test('Enter saves the name of a copied action, and leaves the dialog closed', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('admin')
  await open(design(pageIds.books))
  await canvas(page).getByRole('button', { name: '我的借阅' }).click()
  await panel(page).getByRole('button', { name: '复制活动' }).click()
  const dialog = page.getByRole('dialog', { name: '复制活动配置' })
  await dialog.getByLabel('复制项名称').fill('看借阅')
  await page.keyboard.press('Enter')
  // The dialog is looked at only after the toast. A dialog that the same key press had opened
  // again would be seen then.
  await expectWord(page, '复制成功')
  await expect(dialog).toBeHidden()
})

test('where browsers tell nothing of other tabs, work that another one saves over is still unsaved work', async ({
  page,
  context,
  open,
  signIn,
}) => {
  // This takes the Web Locks API from every page of the context before its own scripts run, so it
  // has to come before the first page is opened. Without it a tab cannot learn through locks which
  // other tabs are open.
  await context.addInitScript(() => Object.defineProperty(Navigator.prototype, 'locks', { value: undefined }))
  // Waiting for the note makes sure that the designer has taken the change before the tab is left
  // or the other one goes on.
  const rename = async (tab: Page, before: string, text: string) => {
    await canvas(tab).getByRole('button', { name: before }).click()
    await panel(tab).getByLabel('按钮文本').fill(text)
    await expect(tab.getByText('有未保存的修改')).toBeVisible()
  }
  await signIn('admin')
  await open(design(pageIds.books))
  const other = await context.newPage()
  await other.goto(`/app/wechat/#${design(pageIds.books)}`)
  await expect(canvas(other).getByText('书名')).toBeVisible()
  await rename(page, '我的借阅', '我借的')
  // The other tab changes a different button of the same page and saves while this one is away.
  // The unsaved 我借的 has to be there on the return, and again after a reload.
  await leaveAndReturn(page, async () => {
    await rename(other, '读书会', '书友会')
    await save(other)
    await expectWord(other, '保存成功')
  })
  await expect(page.getByText('有未保存的修改')).toBeVisible()
  await page.reload()
  await expect(canvas(page).getByRole('button', { name: '我借的' })).toBeVisible()
})
