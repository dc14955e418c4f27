import type { Locator, Page } from '@playwright/test'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'

const design = (id: string, screen = 'mobile') => `/designer/${id}/default?screen=${screen}`
const canvas = (page: Page) => page.locator('.design-iframe')
const panel = (page: Page) => page.getByRole('complementary', { name: '属性' })
/** The newest dialog of a name: one that closes may still be there. */
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name }).last()
const ok = (within: Locator) => within.getByRole('button', { name: '确定', exact: true }).last().click()

async function save(page: Page) {
  await page.getByRole('button', { name: '保存', exact: true }).click()
  await expect(page.locator('.el-message').last()).toContainText('保存成功')
}

/** Adds an action by the entries of the menu. */
async function addAction(within: Locator, ...path: string[]) {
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
  const page = trigger.page()
  await trigger.click()
  for (const name of path.slice(0, -1)) await page.getByRole('option', { name, exact: true }).last().hover()
  await page
    .getByRole('option', { name: path.at(-1), exact: true })
    .last()
    .click()
}

/** Chooses an entry of a select by its words. */
async function choose(select: Locator, name: string) {
  await select.click({ force: true })
  await select.page().getByRole('option', { name, exact: true }).last().click()
}

test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false })

test('a button asks, lends the ticked books and tells what the platform says; a refusal leads to the loans', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  await signIn('admin')
  await open(design(pageIds.books))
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
  await pick(params.getByPlaceholder('选择数据来源'), '组件对象', '卡片列表', '勾选项的id集合')
  await ok(params)

  await question.getByRole('button', { name: '配置回调' }).click()
  const after = dialog(page, '接口回调事件设置')
  await addAction(after, '视图活动', '卡片列表', '刷新列表')
  await after.getByRole('tab', { name: '执行失败' }).click()
  await addAction(after.getByRole('tabpanel', { name: '执行失败' }), '页面活动', '显示确认弹框')
  const refusal = dialog(page, '确认弹窗')
  await refusal.getByRole('textbox', { name: '请输入确认内容' }).fill('')
  await pick(refusal.getByRole('button', { name: '在内容中添加动态对象数据' }), '接口对象', '提示信息')
  await page.keyboard.type('，要打开我的借阅吗？')
  await addAction(refusal, '页面活动', '跳转页面')
  await refusal.getByRole('button', { name: '选择', exact: true }).click()
  await dialog(page, '选择页面').getByText('我的借阅', { exact: true }).click()
  await ok(dialog(page, '选择页面'))
  await ok(refusal)
  await ok(after)
  await ok(question)
  await save(page)

  const { page: reader, open: go } = await colleague('linxiao')
  const member = data.members.where({ name: 'linxiao' })[0]!
  const loans = () => data.library.loans.where({ memberId: member.id }).length
  const before = loans()
  await go(`/paasrend/${pageIds.books}`)
  await reader.getByRole('button', { name: '多选' }).click()
  const marks = reader.locator('.van-swipe-cell').getByRole('checkbox')
  const lend = async () => {
    // Shortly after the first one a tap counts as the same.
    await expect(async () => {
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
  await expect(reader.getByText('已选 0 本')).toBeVisible()

  // More than a member may have.
  await reader.getByRole('button', { name: '全选' }).click()
  await lend()
  await expect(reader.getByText('每人最多借 5 本，要打开我的借阅吗？')).toBeVisible()
  await reader.getByRole('button', { name: '确定', exact: true }).last().click()
  await expect(reader.getByText('向左滑动可以续借或归还')).toBeVisible()
})
