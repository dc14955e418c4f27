/*
 * Builds a small room booking application in the page designer and then uses it as two colleagues.
 * Three empty pages are inserted and filled in turn: a picker that hands back a room, a form that
 * loads and saves a booking, and a list that opens the form. The second half runs on those saved
 * pages, with RoomService answering their calls. The steps refer to variables, fields and
 * parameters by the names typed earlier, so their order and spelling matter. Through
 * service.before the test refuses or delays single calls.
 */
import { page as pageOf } from '../../platform/data/lowcode/build'
import { expect, test } from './fixture'
import { builderOf } from './support/builder'
import { canvas, design, panel, save } from './support/designer'
import { offerRooms, RoomService } from './support/rooms'
import { atComputer } from './support/screens'
import { expectWord } from './support/toasts'

// A long road, also for a machine that is ten times as slow.
test.describe.configure({ timeout: 1_200_000 })
test.use(atComputer)
offerRooms()
/**
 * The ids are fixed because addresses are formed from them, both for designing a page and for
 * opening the finished one under /paasrend/.
 */
const ids = { rooms: '186200000000009021', form: '186200000000009022', list: '186200000000009023' }

test('rooms are booked on pages built with the pointer: nothing is lost, doubled or written to another booking', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  data.pages.insert(pageOf(ids.rooms, '选会议室', []))
  data.pages.insert(pageOf(ids.form, '填写预订', []))
  data.pages.insert(pageOf(ids.list, '全部预订', []))
  const { press, write, pick, drag, control, dialog, ok, tab, choose, bind, addAction } = builderOf(page)
  const settings = panel(page)
  const [values, params, jump] = [dialog('赋值面板'), dialog('参数配置'), dialog('跳转页面')]
  const callbacks = dialog('接口回调事件设置')
  // Adding a control also brings up its settings, so the text typed next belongs to the new
  // button. Actions added afterwards go to that button as well.
  const addButton = async (text: string) => {
    await press(control('按钮'))
    await write(settings.getByLabel('按钮文本'), text)
  }
  // The title is more than a label. Later steps find the field by it in value paths such as 组件对象,
  // 会议室, and on the finished page it names the textbox.
  const addField = async (title: string) => {
    await press(control('单行文本'))
    await press(settings.getByText('自定义', { exact: true }).first())
    await write(settings.getByRole('textbox', { name: '组件标题' }), title)
  }
  // The fixed text is written first and the values are added behind it, which is why 合计 with the
  // sum reads 合计30.5 on the finished page.
  const addText = async (text: string, ...shown: (readonly string[])[]) => {
    await write(settings.getByRole('textbox', { name: '文本内容' }), text)
    for (const path of shown)
      await pick(settings.getByRole('button', { name: '在内容中添加动态对象数据' }), ...path)
  }
  const addVariable = async (name: string) => {
    await press(settings.getByRole('button', { name: '添加变量' }))
    await write(settings.getByLabel('变量名称').last(), name)
  }
  /** Rows of an open dialog, each with its source. */
  const assign = async (within: typeof values, rows: readonly (readonly [string, ...string[]])[]) => {
    // The first entry names the target and the rest is the path to its source. For 'id (预订编号)' the
    // label looked for is 'id (预订编号)的赋值方式', and 参数对象, 编号 is then picked. The source box is taken
    // with last(), so the rows have to be worked through one at a time.
    for (const [name, ...source] of rows) {
      await choose(within, `${name}的赋值方式`, '赋动态值')
      await pick(within.getByPlaceholder('选择数据来源').last(), ...source)
    }
  }
  const target = (within: typeof values, ...path: string[]) =>
    pick(within.getByRole('button', { name: '添加赋值项' }), ...path)
  // The callback dialog is left open at the end. The caller adds its actions to callbacks and has
  // to close the dialog itself before going on.
  const call = async (name: string, kind: string, ...rows: (readonly [string, ...string[]])[]) => {
    await addAction(settings, '网络接口')
    await bind(settings, '接口', name, '会议室')
    await press(settings.getByRole('button', { name: `${kind}参数配置` }))
    await assign(params, rows)
    await ok('参数配置')
    await press(settings.getByRole('button', { name: '配置回调' }))
  }
  const toPage = async (name: string) => {
    await addAction(settings, '页面活动', '跳转页面')
    await press(settings.getByRole('button', { name: '选择', exact: true }).last())
    await write(dialog('选择页面').getByPlaceholder('页面名称'), name)
    await press(dialog('选择页面').getByRole('button', { name: '查询' }))
    await press(dialog('选择页面').getByText(name, { exact: true }))
    await ok('选择页面')
  }
  await signIn('admin')

  // The rooms to choose from. The chosen one goes back to the page before.
  await open(design(ids.rooms, 'desktop'))
  await tab('数据')
  for (const name of ['房号', '房名']) await addVariable(name)
  await press(control('卡片列表'))
  await bind(settings, '接口', '查询会议室', '会议室')
  await drag(control('文本'), canvas(page).locator('[data-column]').last())
  await addText('', ['当前对象', '名称'])
  await addButton('选它')
  await addAction(settings, '赋值活动')
  // A target is added before its source can be chosen. For 房号 the row is called 变量对象/房号 and takes
  // 会议室id from the card that was pressed.
  for (const [name, from] of [
    ['房号', '会议室id'],
    ['房名', '名称'],
  ] as const) {
    await target(values, '变量对象', name)
    await assign(values, [[`变量对象/${name}`, '当前对象', from]])
  }
  await ok('赋值面板')
  await addAction(settings, '页面活动', '回传页面数据')
  await press(settings.getByRole('button', { name: '配置回传数据' }))
  const given = dialog('回传页面数据')
  // The form's jump refers to these names later: 房名 goes into its field 会议室 and 房号 into its
  // variable of the same name.
  for (const name of ['房号', '房名']) {
    await press(given.getByRole('button', { name: '添加回传数据' }))
    await write(given.getByRole('textbox', { name: '名称' }).last(), name)
    await pick(given.getByPlaceholder('选择数据来源').last(), '变量对象', name)
  }
  await ok('回传页面数据')
  await save(page)

  // The form. With a number it begins with that booking.
  await open(design(ids.form, 'desktop'))
  await tab('数据')
  await press(settings.getByRole('button', { name: '添加参数' }))
  await write(settings.getByLabel('参数名称'), '编号')
  // The room's number has no field on the form. The picker or a loaded booking sets this variable,
  // and saving sends it as roomId.
  await addVariable('房号')
  await addField('会议室')
  await addField('事由')
  await addButton('换会议室')
  await toPage('选会议室')
  await press(settings.getByRole('button', { name: '参数与弹窗' }))
  await press(jump.getByRole('tab', { name: '回传数据' }))
  for (const [kind, name, from] of [
    ['组件对象', '会议室', '房名'],
    ['变量对象', '房号', '房号'],
  ] as const) {
    await target(jump, kind, name)
    await assign(jump, [[`${kind}/${name}`, from]])
  }
  await ok('跳转页面')
  await press(page.getByRole('button', { name: '填写预订' }))
  await press(control('表单表格'))
  await write(settings.getByRole('textbox', { name: '组件标题' }), '服务')
  await press(settings.getByRole('button', { name: '添加列', exact: true }))
  await press(dialog('列配置').getByRole('button', { name: '选择字段' }))
  const fields = dialog('字段选择')
  await write(fields.getByPlaceholder('请输入字段名称'), '人均预算')
  await press(fields.getByRole('button', { name: '查询' }))
  await press(fields.getByText('人均预算', { exact: true }).first())
  await ok('字段选择')
  // The switch role sits on an input that Element Plus draws without any size, so the pointer
  // needs the element around it.
  await press(dialog('列配置').getByRole('switch', { name: '可编辑', exact: true }).locator('..'))
  await ok('列配置')
  await press(page.getByRole('button', { name: '填写预订' }))
  await press(control('文本'))
  // One path serves both the text under the table and the total that is sent, so what is shown and
  // what is stored come from the same sum.
  const sum = ['组件对象', '服务', '列汇总数据', '人均预算', '求和值'] as const
  await addText('合计', sum)
  await addButton('提交')
  await call(
    '保存预订',
    '请求体',
    ['id (预订编号)', '参数对象', '编号'],
    ['roomId (会议室id)', '变量对象', '房号'],
    ['room (会议室)', '组件对象', '会议室'],
    ['topic (事由)', '组件对象', '事由'],
    ['total (合计)', ...sum],
  )
  // Closing belongs to the callback and not to the button's own actions, so that a refused save
  // leaves the form open with its content.
  await addAction(callbacks, '页面活动', '关闭当前页面')
  await ok('接口回调事件设置')
  // The page itself is selected again, because the event added next belongs to the page and not to
  // the submit button.
  await press(page.getByRole('button', { name: '填写预订' }))
  await tab('事件')
  await choose(settings, '添加事件', '页面创建后')
  // A new booking has no 编号. Without this condition the form would ask for the details of a
  // booking that does not exist yet.
  await press(settings.getByRole('button', { name: '添加条件' }))
  await pick(dialog('条件设置').getByPlaceholder('请选择').first(), '参数对象', '编号')
  await choose(dialog('条件设置'), '运算符', '不为空')
  await ok('条件设置')
  await call('预订详情', '查询', ['id (预订编号)', '参数对象', '编号'])
  await addAction(callbacks, '赋值活动')
  // 房号 is loaded beside the two visible fields. If it were left out, changing just the topic would
  // send the booking back without its room number.
  for (const [kind, name, from] of [
    ['组件对象', '会议室', '会议室'],
    ['组件对象', '事由', '事由'],
    ['变量对象', '房号', '会议室id'],
  ] as const) {
    await target(values, kind, name)
    await assign(values, [[`${kind}/${name}`, '接口对象', '返回数据', from]])
  }
  await ok('赋值面板')
  await ok('接口回调事件设置')
  await save(page)

  // The list. Its form is a pop-up for a new booking, and a page in its place for a change.
  await open(design(ids.list, 'desktop'))
  await press(control('卡片列表'))
  await bind(settings, '接口', '查询预订', '会议室')
  await drag(control('文本'), canvas(page).locator('[data-column]').last())
  await addText('', ['当前对象', '事由'], ['当前对象', '状态'])
  // Works on the button added just before. Both 修改 and 同意 get the rule, so a booking that has been
  // agreed to shows neither.
  const whileWaiting = async () => {
    await press(settings.getByText('满足条件时显示', { exact: true }))
    const rules = dialog('条件设置')
    await pick(rules.getByPlaceholder('请选择').first(), '当前对象', '状态')
    await choose(rules, '运算符', '等于')
    await choose(rules, '比较值来源', '固定值')
    await press(rules.locator('.el-select').last())
    await press(page.getByRole('option', { name: '待审批' }).last())
    await ok('条件设置')
  }
  await addButton('修改')
  await whileWaiting()
  await toPage('填写预订')
  await choose(settings, '打开方式', '当前页打开')
  await press(settings.getByRole('button', { name: '参数与弹窗' }))
  await choose(jump, '编号的赋值方式', '动态赋值')
  await pick(jump.getByPlaceholder('选择数据来源'), '当前对象', '预订编号')
  await ok('跳转页面')
  await addButton('同意')
  await whileWaiting()
  await call('同意预订', '请求体', ['id (预订编号)', '当前对象', '预订编号'])
  await addAction(callbacks, '视图活动', '卡片列表', '刷新列表')
  await ok('接口回调事件设置')
  // Leaves the card and returns to the page. The list is empty at first, so a button inside a card
  // could not be pressed for the first booking.
  await press(page.getByRole('button', { name: '全部预订' }))
  await addButton('新预订')
  await toPage('填写预订')
  await press(settings.getByRole('button', { name: '参数与弹窗' }))
  await press(jump.getByRole('tab', { name: '关闭之后' }))
  // The refresh brings the new booking into the list once the pop-up has closed. The test later
  // looks for its card without opening the list again.
  await addAction(jump, '视图活动', '卡片列表', '刷新列表')
  await ok('跳转页面')
  await save(page)

  const service = new RoomService()
  const { page: desk, context, open: go } = await colleague('linxiao')
  // Calls are answered per browser context, so the service has to be attached before the page is
  // opened. The second colleague gets the same service and therefore the same bookings.
  await service.answerFor(context)
  await desk.setViewportSize({ width: 1280, height: 800 })
  const list = `/paasrend/${ids.list}?screen=desktop`
  // Finds a card by a text on it, which works for rooms in the picker as well as for bookings in
  // the list.
  const booking = (within: typeof desk, topic: string) => within.locator('.card-item', { hasText: topic })
  const topic = desk.getByRole('textbox', { name: '事由' })
  const submit = desk.getByRole('button', { name: '提交' })

  // What was refused stays, and is booked once.
  await go(list)
  await desk.getByRole('button', { name: '新预订' }).click()
  await desk.getByRole('button', { name: '换会议室' }).click()
  await booking(desk, '银杏厅').getByRole('button', { name: '选它' }).click()
  await topic.fill('周会')
  // The new row is expected to take the focus by itself, so the amounts are typed without a click.
  // Tab leaves the cell, and 10 and 20.5 add up to 30.5.
  for (const amount of ['10', '20.5']) {
    await desk.getByRole('button', { name: '新增' }).click()
    await expect(desk.locator('td.active input')).toBeFocused()
    await desk.keyboard.type(amount)
    await desk.keyboard.press('Tab')
  }
  await expect(desk.getByText('合计30.5')).toBeVisible()
  // An object given back here replaces the service's answer, while undefined lets the call go its
  // normal way.
  service.before = async path => (path === 'booking/save' ? { code: 1, message: '已被预订' } : undefined)
  await submit.click()
  await expectWord(desk, '已被预订')
  await expect(desk.getByText('已被预订')).toBeHidden()
  service.before = async () => undefined
  await submit.click()
  await expect(booking(desk, '周会')).toContainText('待审批')
  // For an array toMatchObject compares the length too, so a second booking left by the refused
  // attempt would fail here.
  expect(service.bookings).toMatchObject([{ roomId: 'room-2', room: '银杏厅', topic: '周会', total: 30.5 }])

  // The first one's record comes after that of the second.
  service.bookings.push({ id: 'other', roomId: 'room-1', room: '海棠厅', topic: '面试', state: '待审批' })
  await go(list)
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  // Holds back the details of 周会 and lets those of 面试 through, so the older answer arrives when
  // the other booking is already on the form.
  service.before = async (path, query) => {
    if (path === 'booking' && query.get('id') !== 'other') await isReleased
  }
  const asked = desk.waitForRequest('**/rooms/booking?*')
  await booking(desk, '周会').getByRole('button', { name: '修改' }).click()
  // Going back before the request is under way would leave no late answer to test.
  await asked
  await desk.goBack()
  await booking(desk, '面试').getByRole('button', { name: '修改' }).click()
  await expect(topic).toHaveValue('面试')
  release()
  await topic.fill('二次面试')
  await submit.click()
  // Had the late answer reached the open form, the new topic could have been saved with the room
  // or the number of the first booking. 周会 must still be as it was.
  await expect
    .poll(() => service.bookings.map(one => [one.room, one.topic]))
    .toEqual([
      ['银杏厅', '周会'],
      ['海棠厅', '二次面试'],
    ])

  // A colleague agrees, and taps twice while the answer takes its time.
  const other = await colleague('wangyutong')
  await service.answerFor(other.context)
  await other.page.setViewportSize({ width: 1280, height: 800 })
  let agreed = 0
  service.before = async path => {
    if (path !== 'booking/agree') return
    agreed++
    // The second of delay keeps the first call open while the second tap of the double click
    // lands. The counter shows whether that tap sent another call.
    await new Promise(resolve => setTimeout(resolve, 1000))
  }
  await other.open(list)
  await booking(other.page, '周会').getByRole('button', { name: '同意' }).dblclick()
  await expect(booking(other.page, '周会')).toContainText('已同意')
  expect(agreed).toBe(1)
  await go(list)
  await expect(booking(desk, '周会')).toContainText('已同意')
  await expect(booking(desk, '周会').getByRole('button')).toHaveCount(0)
  await expect(booking(desk, '二次面试').getByRole('button', { name: '同意' })).toBeVisible()
})
