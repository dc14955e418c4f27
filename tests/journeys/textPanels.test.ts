/*
 * Works in the page designer at desk size, with an admin who adds components from the palette and
 * sets them up in the panel beside the canvas. The tests cover text with inserted values, tabs,
 * menus, translations and an input with an error. In two of them the page is saved and a colleague
 * opens the published result, since the canvas shows names of values where a reader gets the
 * values themselves. The first saved page is also opened and saved again, to prove that nothing
 * shifts on the way.
 */
import type { Page } from '@playwright/test'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'
import { tick } from './support/kit'
import { design, canvas, panel, add, save } from './support/designer'
import { atDesk } from './support/screens'
import { expectWord } from './support/toasts'

/**
 * Inserts a value at the caret of the text being edited. Hovering over the kind uncovers its
 * values, and the exact name matters because one name can be part of another.
 */
async function addValue(page: Page, kind: string, name: string) {
  await panel(page).getByRole('button', { name: '在内容中添加动态对象数据' }).click()
  await page.getByRole('option', { name: kind }).hover()
  const value = page.getByRole('option', { name, exact: true })
  await value.click()
  // While the list closes, a key would bring the focus back to its button.
  await expect(value).toBeHidden()
}

test.use(atDesk)

test('a sentence keeps its values while it is written, cut, pasted and undone', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.mixed))
  await add(page, '文本')
  const box = panel(page).getByRole('textbox', { name: '文本内容' })
  // Selects the text a new component starts with, so that the first key replaces it.
  await box.press('ControlOrMeta+a')
  await box.pressSequentially('您好 ')
  await addValue(page, '系统对象', '当前用户名')
  // Braces and a tag typed by hand must stay plain characters, though the sentence also holds real
  // values. The published page is checked for the same characters.
  await page.keyboard.type('，{A} <b> ')
  await addValue(page, '系统对象', '当前用户账号')
  await expect(canvas(page).getByText('您好 当前用户名，{A} <b> 当前用户账号')).toBeVisible()
  await box.press('ControlOrMeta+a')
  await page.keyboard.press('ControlOrMeta+x')
  // An inserted value is a data element in the box, unlike typed words. Counting these elements
  // shows whether cut, undo and paste treat values as values or turn them into text.
  await expect(box.locator('data')).toHaveCount(0)
  await page.keyboard.press('ControlOrMeta+z')
  await expect(box.locator('data').first()).toHaveText('当前用户名')
  // With everything selected the paste replaces the sentence; at a bare caret it would double it,
  // and four values would be found instead of two.
  await page.keyboard.press('ControlOrMeta+a')
  await page.keyboard.press('ControlOrMeta+v')
  await expect(box.locator('data')).toHaveText(['当前用户名', '当前用户账号'])
  await save(page)

  const member = await colleague('linxiao')
  await member.open(`/paasrend/${pageIds.mixed}`)
  // The names on the canvas have become the name and account of whoever reads the page, here the
  // colleague and not the admin who wrote it.
  await expect(member.page.getByText('您好 林晓舟，{A} <b> linxiao')).toBeVisible()
  // A second look at it changes nothing.
  await open(design(pageIds.mixed))
  await canvas(page).getByText('{A} <b>').click()
  await box.press('End')
  await page.keyboard.type('！')
  await save(page)
  await member.open(`/paasrend/${pageIds.mixed}`)
  await expect(member.page.getByText('{A} <b> linxiao！')).toBeVisible()
})

test('a tab goes with the components on it, and with no others', async ({ page, open, signIn }) => {
  await signIn('admin')
  await open(design(pageIds.mixed))
  await add(page, '标签容器')
  const tabs = canvas(page).locator('.tabs')
  const addTab = panel(page).getByRole('button', { name: '添加标签' })
  await addTab.click()
  // Lands on the first tab, which is still the one shown after another has been added. The figure
  // must therefore survive when the second tab is deleted.
  await page.getByRole('button', { name: '二维码', exact: true }).dragTo(tabs.getByRole('tabpanel'))
  await tabs.getByRole('tab', { name: '标签1' }).click()
  await tick(panel(page).getByRole('radio', { name: '显示标签2' }))
  // The second tab has been made the visible one, so the rating belongs to it. It is found as a
  // group below and must go together with its tab.
  await page.getByRole('button', { name: '评分', exact: true }).dragTo(tabs.getByRole('tabpanel'))
  await expect(tabs.getByRole('group')).toBeVisible()
  await tabs.getByRole('tab', { name: '标签1' }).click()
  await panel(page).getByRole('button', { name: '删除标签2' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(tabs.getByRole('tab')).toHaveCount(1)
  await expect(tabs.getByRole('group')).toHaveCount(0)
  await expect(tabs.locator('figure')).toHaveCount(1)
  // One tab is left, so 19 clicks make 20. The click after the loop is the one that is refused,
  // and the count stays at 20.
  for (let count = 1; count < 20; count++) await addTab.click()
  await addTab.click()
  await expectWord(page, '最多可添加20个')
  await expect(tabs.getByRole('tab')).toHaveCount(20)
})

test('a menu of three levels keeps its icons and order, and opens a page from the lowest', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.mixed))
  await add(page, '菜单')
  const dialog = page.getByRole('dialog', { name: '添加菜单' })
  // The opener is the button that decides where the entry goes: at the top, or under a named
  // entry. The action is the path through the menu of actions, one name for a direct item or two
  // when the first has to be hovered to uncover the second.
  async function addEntry(name: string, opener: string, ...action: string[]) {
    await panel(page).getByRole('button', { name: opener }).click()
    await dialog.getByRole('textbox', { name: '名称' }).fill(name)
    await dialog.getByRole('button', { name: '选择图标' }).click()
    const icons = page.getByRole('dialog', { name: '图标库' })
    await icons.getByPlaceholder('请输入图标名称').fill('book-open')
    await icons.getByRole('radio', { name: 'book-open', exact: true }).click()
    await icons.getByRole('button', { name: '确定' }).click()
    await dialog.getByRole('button', { name: '添加活动' }).click()
    // A second name exists only for an action in a submenu. In this test that is the jump to a
    // page, which is why the same condition leads to the choice of a page below.
    if (action[1]) await page.getByRole('menuitem', { name: action[0] }).hover()
    await page
      .getByRole('menuitem', { name: action.at(-1) })
      .last()
      .click()
    if (action[1]) {
      await dialog.getByRole('button', { name: '选择', exact: true }).click()
      const pages = page.getByRole('dialog', { name: '选择页面' })
      await pages.getByRole('row', { name: pageIds.books }).locator('.el-radio').click()
      await pages.getByRole('button', { name: '确定' }).click()
    }
    await dialog.getByRole('button', { name: '确定' }).click()
  }
  await addEntry('馆藏', '添加菜单', '结束活动')
  await addEntry('文学', '在馆藏下添加', '结束活动')
  await addEntry('小说', '在文学下添加', '页面活动', '跳转页面')
  // The third level is the lowest, so its entry offers no button to add beneath it.
  await expect(panel(page).getByRole('button', { name: '在小说下添加' })).toHaveCount(0)
  await addEntry('活动', '添加菜单', '结束活动')
  const entries = panel(page).locator('.entry')
  // A drag can miss its target, so it is tried until the order is right. Repeating one that did
  // land is harmless, as the entry is then dropped on itself.
  await expect(async () => {
    await entries.filter({ hasText: '活动' }).locator('.grip').dragTo(entries.first(), { steps: 10 })
    await expect(entries).toHaveText(['活动', '馆藏', '文学', '小说'], { timeout: 2000 })
  }).toPass()
  await save(page)
  await page.reload()
  await canvas(page).getByRole('button', { name: '馆藏' }).click()
  // The order is read again after saving and reloading, so it comes from the stored page and not
  // from the drag. One icon for each of the four entries must have come along.
  await expect(entries).toHaveText(['活动', '馆藏', '文学', '小说'])
  await expect(entries.locator('.icon-com')).toHaveCount(4)

  const member = (await colleague('linxiao')).page
  await member.goto(`/app/wechat/#/paasrend/${pageIds.mixed}`)
  // Each click opens the next level; the last one follows the page action, and a button of the
  // chosen page appears.
  for (const name of ['馆藏', '文学', '小说']) await member.getByRole('button', { name }).click()
  await expect(member.getByRole('button', { name: '我的借阅' })).toBeVisible()
})

test('the buttons of a translation stay under the pointer while its texts are compared', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('admin')
  await open(design(pageIds.mixed))
  await add(page, '按钮')
  await panel(page).getByRole('button', { name: '多语言设置' }).first().click()
  const dialog = page.getByRole('dialog', { name: '多语言设置' })
  await dialog.getByRole('textbox', { name: '简体中文' }).fill('短')
  await dialog.getByRole('textbox', { name: '英语' }).fill('A far longer text than the Chinese one')
  // Position and size are compared as a whole, so a warning that pushed the button down by a
  // single pixel would fail the test.
  const place = () => dialog.getByRole('button', { name: '确定' }).boundingBox()
  const before = await place()
  await expect(dialog.getByText('各语言的文字长度相差较大')).toBeVisible()
  expect(await place()).toEqual(before)
})

test('translations that did not come are asked for again before anybody can write over them', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn('admin')
  await open(design(pageIds.books))
  await canvas(page).getByRole('button', { name: '我的借阅' }).click()
  // Set up once the page is open and just before the dialog asks, so that the loss falls on the
  // translations.
  await line.loseRequest('gwapi/v1/paas-mgr/page-i18n/dict/page')
  await panel(page).getByRole('button', { name: '多语言设置' }).first().click()
  const dialog = page.getByRole('dialog', { name: '多语言设置' })
  await expect(dialog.getByText('译文加载失败')).toBeVisible()
  // With empty fields open to confirmation, saving would replace stored translations nobody has
  // seen. Confirming stays locked until the retry has brought them.
  await expect(dialog.getByRole('button', { name: '确定' })).toBeDisabled()
  await dialog.getByRole('button', { name: '重试' }).click()
  await expect(dialog.getByRole('textbox', { name: '英语' })).not.toHaveValue('')
})

test('a click below an emptied input hits what it was meant for', async ({ page, open, signIn }) => {
  await signIn('admin')
  await open(design(pageIds.mixed))
  await add(page, '按钮')
  // The error about the empty text belongs to this input, and the next click takes the focus away
  // from it. If the message then moved the button between press and release, the click would be
  // lost and no dialog would open.
  await panel(page).getByRole('textbox', { name: '按钮文本' }).fill('')
  await panel(page).getByRole('button', { name: '添加条件' }).click()
  await expect(page.getByRole('dialog', { name: '条件设置' })).toBeVisible()
  await expect(panel(page).getByText('按钮文本不能为空')).toBeVisible()
})
