/*
 * Builds whole pages by hand in the designer, starting from empty ones, and then uses them as a
 * member would. An administrator adds controls, binds interfaces and sets up actions, saves, and a
 * second signed-in person opens the result under the same page id. The designer steps depend on
 * what is selected: the settings panel belongs to the component added or pressed last, so the
 * order of the presses is part of the construction. The expectations are mostly about the running
 * page.
 */
import { page as pageOf } from '../../platform/data/lowcode/build'
import { objectIds } from '../../platform/data/lowcode/objects'
import { expect, test } from './fixture'
import { builderOf } from './support/builder'
import { canvas, design, panel, save } from './support/designer'
import { choose as chooseIn } from './support/kit'
import { atComputer } from './support/screens'

// Long roads, also for a machine that is ten times as slow.
test.describe.configure({ timeout: 900_000 })
test.use(atComputer)

test('a plan in stages is built: what one of its fields says decides what shows, a button fills another', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  // Kept as a string: a number of this size would lose its last digits.
  const id = '186200000000009003'
  data.pages.insert(pageOf(id, '学习计划', []))
  const { press, write, pick, drag, control, dialog, ok, choose, addAction } = builderOf(page)
  const settings = panel(page)
  // Relies on the new control being selected as soon as it is pressed, so that the panel below is
  // already its own. Called out of turn, it would still add a field, but wherever the selection
  // happens to be.
  const addField = async (title: string) => {
    await press(control('单行文本'))
    await press(settings.getByText('自定义', { exact: true }).first())
    await write(settings.getByRole('textbox', { name: '组件标题' }), title)
  }

  await signIn('admin')
  await open(design(id))
  await press(control('阶段容器'))
  // Dragged into the column of the stage. The controls pressed after it land in the stage as well,
  // which the end of the test confirms by finding them inside a listitem.
  await drag(control('单行文本'), canvas(page).locator('[data-column]').last())
  await press(settings.getByText('自定义', { exact: true }).first())
  await write(settings.getByRole('textbox', { name: '组件标题' }), '方式')
  await addField('地点')

  await press(control('文本'))
  await write(settings.getByRole('textbox', { name: '文本内容' }), '请预订教室')
  await press(settings.getByText('满足条件时显示', { exact: true }))
  const rules = dialog('条件设置')
  // 当前对象 ties the condition to the 方式 of the same stage. That is why filling the second stage may
  // not reveal the text in the first.
  await pick(rules.getByPlaceholder('请选择').first(), '当前对象', '方式')
  await choose(rules, '运算符', '等于')
  await choose(rules, '比较值来源', '固定值')
  await write(rules.getByPlaceholder('请输入').last(), '面授')
  await ok('条件设置')

  await press(control('按钮'))
  await write(settings.getByLabel('按钮文本'), '在总部')
  await addAction(settings, '赋值活动')
  await pick(dialog('赋值面板').getByRole('button', { name: '添加赋值项' }), '当前对象', '地点')
  // The label of the row is the picked path joined by a slash, so it exists only after the pick
  // above.
  await choose(dialog('赋值面板'), '当前对象/地点的赋值方式', '赋固定值')
  await write(dialog('赋值面板').getByPlaceholder('请输入').last(), '总部大楼')
  await ok('赋值面板')
  await save(page)

  const { page: phone, open: go } = await colleague('linxiao')
  // The file runs at computer size, so the phone's size is set here, before the page is opened.
  await phone.setViewportSize({ width: 390, height: 844 })
  await go(`/paasrend/${id}`)
  // The first listitem is the stage that is there from the beginning, the second appears with
  // 添加阶段. What happens is done in the second, and the first serves as the control that must stay
  // hidden or empty.
  const first = phone.getByRole('listitem').first()
  const second = phone.getByRole('listitem').nth(1)
  await phone.getByRole('button', { name: '添加阶段' }).click()
  await second.getByRole('textbox', { name: '方式' }).fill('面授')
  await expect(second.getByText('请预订教室')).toBeVisible()
  await expect(first.getByText('请预订教室')).toBeHidden()
  await second.getByRole('button', { name: '在总部' }).click()
  await expect(second.getByRole('textbox', { name: '地点' })).toHaveValue('总部大楼')
  await expect(first.getByRole('textbox', { name: '地点' })).toHaveValue('')
})

test('a form offers what an interface has, and sends a period as its two days', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const id = '186200000000009004'
  data.pages.insert(pageOf(id, '共读报名', []))
  const { press, write, pick, control, dialog, ok, tab, choose, bind, addAction } = builderOf(page)
  const settings = panel(page)
  // A locator is looked up when it is used, so it can be made long before the dialog opens and
  // serve again later.
  const values = dialog('赋值面板')

  await signIn('admin')
  await open(design(id, 'desktop'))
  await press(control('日期区间'))
  await write(settings.getByRole('textbox', { name: '组件标题' }), '时间')
  await press(control('下拉选择'))
  await press(settings.getByText('自定义', { exact: true }).first())
  await write(settings.getByRole('textbox', { name: '组件标题' }), '图书')
  await press(control('按钮'))
  await write(settings.getByLabel('按钮文本'), '报名')
  await addAction(settings, '网络接口')
  await bind(settings, '接口', '保存读书会', '读书会')
  await press(settings.getByRole('button', { name: '请求体参数配置' }))
  // The first item names a parameter, the rest is the path to its source. 图书 needs one step, while
  // the period is one component with two values and needs a second step to 开始日期 or 结束日期.
  for (const [code, ...source] of [
    ['bookId (图书id)', '图书'],
    ['first (第一天)', '时间', '开始日期'],
    ['last (最后一天)', '时间', '结束日期'],
  ] as const) {
    await choose(dialog('参数配置'), `${code}的赋值方式`, '赋动态值')
    // The source box comes with the choice of 赋动态值 above, and last() takes the one belonging to
    // the row just switched.
    await pick(dialog('参数配置').getByPlaceholder('选择数据来源').last(), '组件对象', ...source)
  }
  await ok('参数配置')

  // Selects the page itself, so that the events tab offers 页面创建后 and the request is not attached
  // to the button.
  await press(page.getByRole('button', { name: '共读报名' }))
  await tab('事件')
  await choose(settings, '添加事件', '页面创建后')
  await addAction(settings, '网络接口')
  await bind(settings, '接口', '查询新书', '图书')
  // The options are filled in the callback, because the list of books exists only once the
  // interface has answered.
  await press(settings.getByRole('button', { name: '配置回调' }))
  await addAction(dialog('接口回调事件设置'), '赋值活动')
  await pick(values.getByRole('button', { name: '添加赋值项' }), '组件对象', '图书', '选项')
  await choose(values, '组件对象/图书/选项的赋值方式', '由列表生成')
  await pick(values.getByPlaceholder('选择数据来源').last(), '接口对象', '新书列表')
  // Each row of the answer becomes one option: its id is the value sent, its title the words
  // shown. Choosing a title below therefore has to send the matching bookId.
  for (const [code, source] of [
    ['key (选项值)', '图书id'],
    ['value (选项名称)', '书名'],
  ] as const) {
    await choose(values, `${code}的赋值方式`, '赋动态值')
    await pick(values.getByPlaceholder('选择数据来源').last(), '每行数据', source)
  }
  // The dialogs lie inside one another and are confirmed from the inside out.
  await ok('赋值面板')
  await ok('接口回调事件设置')
  await save(page)

  const { page: desk, open: go } = await colleague('linxiao')
  const records: unknown[] = []
  // Set before the page opens. The request is answered here with code 0 and does not reach the
  // platform, so the body is the thing under test.
  await desk.route('**/circle/save*', route => {
    // What was not entered may be sent as nothing.
    records.push(JSON.parse(route.request().postData()!, (_, value) => value || undefined))
    return route.fulfill({ json: { code: 0 } })
  })
  await go(`/paasrend/${id}`)
  const book = data.library.books.at(-1)!
  await chooseIn(desk.getByRole('combobox', { name: '图书' }), book.title)
  const [start, end] = [desk.getByPlaceholder('选择日期').first(), desk.getByPlaceholder('选择日期').last()]
  await start.fill('2026-03-02')
  await end.fill('2026-03-20')
  await end.press('Enter')
  // The request follows the press with some delay, so the records are polled. The expected array
  // has one entry and its length must match, so a form sent twice would fail.
  await desk.getByRole('button', { name: '报名' }).click()
  await expect
    .poll(() => records)
    .toMatchObject([{ bookId: book.id, first: '2026-03-02', last: '2026-03-20' }])
})

test('a page shows its records one by one and gives back what is ticked, to a field that asks for them', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const [list, form] = ['186200000000009005', '186200000000009006']
  data.pages.insert(pageOf(list, '选设备', []))
  // The form belongs to the hazards object, which is what lets a control be bound to its field
  // 涉及设备 further down.
  data.pages.insert({ ...pageOf(form, '报修', []), objectId: objectIds.hazards })
  const { press, write, pick, drag, control, dialog, ok, choose, bind, addAction } = builderOf(page)
  const settings = panel(page)

  await signIn('admin')
  await open(design(list))
  // The carousel repeats its content for the records of the interface, and 当前对象 in the text means
  // the record being shown. 在 and the position together give 在总装车间二层.
  await press(control('轮播'))
  await bind(settings, '接口', '查询设备', '隐患')
  await drag(control('文本'), canvas(page).locator('[data-column]').last())
  await write(settings.getByRole('textbox', { name: '文本内容' }), '在')
  await pick(settings.getByRole('button', { name: '在内容中添加动态对象数据' }), '当前对象', '位置')
  // Steps back to the page, so that the card list is added beside the carousel and not inside it.
  await press(page.getByRole('button', { name: '选设备' }))

  await press(control('卡片列表'))
  await bind(settings, '接口', '查询设备', '隐患')
  await press(settings.getByRole('switch', { name: '开启选择模式' }).locator('..'))
  await press(settings.getByText('多选', { exact: true }))
  await drag(control('文本'), canvas(page).locator('[data-column]').last())
  // Empties the text first, so a card reads just the name; the exact match on 叉车 below depends on
  // it.
  await write(settings.getByRole('textbox', { name: '文本内容' }), '')
  await pick(settings.getByRole('button', { name: '在内容中添加动态对象数据' }), '当前对象', '名称')
  await press(page.getByRole('button', { name: '选设备' }))

  await press(control('按钮'))
  await write(settings.getByLabel('按钮文本'), '选好了')
  await addAction(settings, '页面活动', '回传页面数据')
  await press(settings.getByRole('button', { name: '配置回传数据' }))
  const given = dialog('回传页面数据')
  await press(given.getByRole('button', { name: '添加回传数据' }))
  // This name is the link between the two pages: the form picks 设备 as its data template later. The
  // list page must therefore be saved before the form is designed.
  await write(given.getByRole('textbox', { name: '名称' }), '设备')
  await choose(given, '类型', '数组')
  await pick(given.getByPlaceholder('选择数据来源'), '组件对象', '卡片列表', '已选数据')
  await ok('回传页面数据')
  await save(page)

  await open(design(form))
  await press(control('对象多选'))
  await choose(settings, '绑定字段', '涉及设备（关联关系）')
  await addAction(settings, '页面活动', '跳转页面')
  await press(settings.getByRole('button', { name: '选择', exact: true }).last())
  const pages = dialog('选择页面')
  await write(pages.getByPlaceholder('页面名称'), '选设备')
  await press(pages.getByRole('button', { name: '查询' }))
  await press(pages.getByText('选设备', { exact: true }))
  await ok('选择页面')
  await choose(settings, '数据模板（来源于按钮点击事件打开的页面）', '设备')
  // Decides which part of a returned record the field displays, here the name that is looked for
  // at the end.
  await choose(settings, '展示字段', '名称')
  await save(page)

  const { page: phone, open: go } = await colleague('linxiao')
  await phone.setViewportSize({ width: 390, height: 844 })
  await go(`/paasrend/${form}`)
  await phone.getByRole('button', { name: '涉及设备' }).click()
  await expect(phone.getByText('在总装车间二层')).toBeVisible()
  await phone.getByText('叉车', { exact: true }).click()
  await phone.getByText('行车', { exact: true }).click()
  await phone.getByRole('button', { name: '选好了' }).click()
  // The button's disappearance shows that the list page has closed; the two names after it are
  // then read from the form and not from the cards.
  await expect(phone.getByRole('button', { name: '选好了' })).toBeHidden()
  await expect(phone.getByText('叉车')).toBeVisible()
  await expect(phone.getByText('行车')).toBeVisible()
})

test('a page within another one is given what the device keeps; a button asks before it forgets that', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const [inner, outer] = ['186200000000009007', '186200000000009008']
  data.pages.insert(pageOf(inner, '问候', []))
  data.pages.insert(pageOf(outer, '我的称呼', []))
  const { press, write, pick, control, dialog, ok, tab, choose, addAction } = builderOf(page)
  const settings = panel(page)
  const values = dialog('赋值面板')
  // Used for three texts in turn: the greeting, the line with the name and the question before the
  // change. It finds the button of whichever component is selected at that moment.
  const addValue = settings.getByRole('button', { name: '在内容中添加动态对象数据' })

  await signIn('admin')
  await open(design(inner))
  // The inner page comes first, since the outer one can offer 称呼 for assignment only after the
  // parameter has been saved.
  await tab('数据')
  await press(settings.getByRole('button', { name: '添加参数' }))
  await write(settings.getByLabel('参数名称'), '称呼')
  await press(control('文本'))
  await write(settings.getByRole('textbox', { name: '文本内容' }), '你好，')
  await pick(addValue, '参数对象', '称呼')
  await save(page)

  await open(design(outer))
  await tab('数据')
  await press(settings.getByRole('button', { name: '添加缓存' }))
  // The name of the cache is also the key in localStorage, as the entry written for the phone
  // below shows.
  await write(settings.getByLabel('缓存名称'), 'nick')
  await press(control('文本'))
  await write(settings.getByRole('textbox', { name: '文本内容' }), '现在叫')
  await pick(addValue, '缓存对象', 'nick')
  await press(control('按钮'))
  await write(settings.getByLabel('按钮文本'), '改名')
  await addAction(settings, '赋值活动')
  await pick(values.getByRole('button', { name: '添加赋值项' }), '缓存对象', 'nick')
  await choose(values, '缓存对象/nick的赋值方式', '赋固定值')
  await write(values.getByPlaceholder('请输入').last(), '小林')
  await ok('赋值面板')
  // The question contains nick too. It must show the old name, because the assignment waits for
  // the answer.
  await choose(settings, '功能执行是否需要确认', '是')
  await write(settings.getByRole('textbox', { name: '确认框文案' }), '不再叫')
  await pick(addValue, '缓存对象', 'nick')
  await press(control('动态页面'))
  await press(settings.getByRole('button', { name: '选择', exact: true }))
  const pages = dialog('选择页面')
  await write(pages.getByPlaceholder('页面名称'), '问候')
  await press(pages.getByRole('button', { name: '查询' }))
  await press(pages.getByText('问候', { exact: true }))
  await ok('选择页面')
  // Hands the kept value on to the inner page, whose greeting then reads 你好，林林.
  await press(settings.getByRole('button', { name: '参数配置' }))
  await choose(dialog('参数配置'), '称呼的赋值方式', '赋动态值')
  await pick(dialog('参数配置').getByPlaceholder('选择数据来源'), '缓存对象', 'nick')
  await ok('参数配置')
  await save(page)

  const { page: phone, open: go } = await colleague('linxiao')
  await phone.setViewportSize({ width: 390, height: 844 })
  // Runs before the page's own scripts at each load, so it has to be set before the page is
  // opened. A reload would also put 林林 back, which is why the renamed value is checked without
  // one.
  await phone.addInitScript(() => localStorage.setItem('nick', '林林'))
  await go(`/paasrend/${outer}`)
  await expect(phone.getByText('你好，林林')).toBeVisible()
  await phone.getByRole('button', { name: '改名' }).click()
  await expect(phone.getByText('不再叫林林')).toBeVisible()
  await phone.getByRole('button', { name: '确定' }).click()
  // The text outside the inner page follows the cache at once after the confirmation.
  await expect(phone.getByText('现在叫小林')).toBeVisible()
})
