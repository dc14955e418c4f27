/*
 * Builds a form in the designer as admin and fills it in as a colleague, so that the saved
 * settings are proved by what the form does. One choice decides whether an explanation shows; this
 * condition is saved, read back after a reload, changed and saved again before the colleague opens
 * the page. The colleague's save requests are caught in the browser and collected, and the test
 * compares them with what was entered.
 */
import { type Locator } from '@playwright/test'
import { page as pageOf } from '../../platform/data/lowcode/build'
import { expect, test } from './fixture'
import { builderOf } from './support/builder'
import { canvas, design, panel, save } from './support/designer'
import { atComputer } from './support/screens'

// A long road, also for a machine that is ten times as slow.
test.describe.configure({ timeout: 600_000 })
test.use(atComputer)

test('a form asks for more after one of its own choices; each device that is entered keeps its own words', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const id = '186200000000009002'
  data.pages.insert(pageOf(id, '设备登记', []))
  const { press, write, pick, control, dialog, ok, choose, bind, addAction } = builderOf(page)
  const settings = panel(page)
  const addField = async (kind: string, title: string) => {
    await press(control(kind))
    await press(settings.getByText('自定义', { exact: true }).first())
    await write(settings.getByRole('textbox', { name: '组件标题' }), title)
  }
  const rules = dialog('条件设置')
  const compareWith = async (before: Locator, name: string) => {
    await press(before)
    await press(page.getByRole('option', { name, exact: true }).last())
  }

  await signIn('admin')
  await open(design(id))
  await addField('单行文本', '设备')
  await addField('单选', '用途')
  const uses = ['上课', '会议', '其他']
  // The textboxes are numbered from 1 while entries() counts from 0, so 上课 at index 0 goes into
  // 选项1.
  for (const [index, use] of uses.entries())
    await write(settings.getByRole('textbox', { name: `选项${index + 1}`, exact: true }), use)
  await addField('多行文本', '说明')
  await press(settings.getByText('满足条件时显示', { exact: true }))
  await pick(rules.getByPlaceholder('请选择').first(), '组件对象', '用途')
  await choose(rules, '运算符', '等于')
  await choose(rules, '比较值来源', '固定值')
  await compareWith(rules.locator('.universal-input .el-select'), '其他')
  await ok('条件设置')

  await press(control('按钮'))
  await write(settings.getByLabel('按钮文本'), '登记')
  await addAction(settings, '网络接口')
  await bind(settings, '接口', '上报隐患', '隐患')
  await press(settings.getByRole('button', { name: '请求体参数配置' }))
  for (const [code, title] of [
    ['place (隐患位置)', '设备'],
    ['number (编号)', '用途'],
    ['text (说明)', '说明'],
  ] as const) {
    await choose(dialog('参数配置'), `${code}的赋值方式`, '赋动态值')
    await pick(dialog('参数配置').getByPlaceholder('选择数据来源').last(), '组件对象', title)
  }
  await ok('参数配置')
  await save(page)

  // The reload drops what the designer holds in memory, so the condition read below comes from
  // what was saved. It then moves from 其他 to 会议.
  await page.reload()
  await press(canvas(page).getByText('说明', { exact: true }))
  await press(settings.getByText('编辑条件', { exact: true }))
  const compared = rules.locator('.universal-input .el-select')
  await expect(compared).toContainText('其他')
  await compareWith(compared, '会议')
  await ok('条件设置')
  await save(page)

  const { page: phone, open: go } = await colleague('linxiao')
  const records: unknown[] = []
  // The route must stand before the first entry; it answers the request itself, so the record
  // doesn't travel on to the platform.
  await phone.route('**/hazard/save*', route => {
    // What was not entered may be sent as nothing.
    records.push(JSON.parse(route.request().postData()!, (_, value) => value || undefined))
    return route.fulfill({ json: { code: 0 } })
  })
  const explanation = phone.getByRole('textbox', { name: '说明' })
  const enter = async (device: string, use: string, words?: string) => {
    await go(`/paasrend/${id}`)
    await phone.getByRole('textbox', { name: '设备' }).fill(device)
    // Checked before a use is chosen: if the 会议 of the first entry were still set, the explanation
    // would show at once for the second device.
    await expect(explanation).toBeHidden()
    await phone.getByRole('radio', { name: use }).click()
    if (words) await explanation.fill(words)
    else await expect(explanation).toBeHidden()
    await phone.getByRole('button', { name: '登记' }).click()
  }
  await enter('投影仪', '会议', '年会')
  // A choice is sent by its place, not by its words: 会议 is the second option and gives '2', 其他 the
  // third and gives '3'.
  await expect.poll(() => records).toEqual([{ place: '投影仪', number: '2', text: '年会' }])
  await enter('音箱', '其他')
  // The absent text key shows that 年会 didn't pass from the first device to this one.
  await expect.poll(() => records.slice(1)).toEqual([{ place: '音箱', number: '3' }])
})
