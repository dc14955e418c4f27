/*
 * Builds small low-code pages, saves something on them, and checks what they show when the member
 * comes back, once the platform's answer has changed or still stands. Each test hands `install`
 * the page and a function that answers its calls, often by their name. Variables beside that
 * function play the platform's records, so a new value means that somebody else has changed them.
 * The member then leaves and returns, pulls or reloads. Where it matters what was sent, the test
 * reads it from the service that `install` returns.
 */
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  page as pageOf,
  set,
  system as systemValue,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, press, pull, test } from './support/applications'
import { change, remove, rows } from './support/rows'
import {
  asks,
  button,
  call,
  input,
  lastOf,
  openPage,
  records,
  sends,
  system,
  takes,
  tip,
  toField,
  view,
  words,
} from './support/runs'

/** What a member has saved on a page, and what became of it elsewhere by the time they come back. */

const id = from('id', [loopItem, 'id'])
/**
 * For the record `{ id: 'a', state: '可报名' }` this reads "a：可报名。", which is the text the tests look
 * for.
 */
const state = words('state', `${tag('号', loopItem, 'id')}：${tag('态', loopItem, 'state')}。`)
/**
 * Reads the list again, for the pages that do so themselves whenever they become visible.
 */
const refresh = view('list', 'refresh')
/** Opens a page on which it is undone. */
const toUndo = words('undo', '去撤回', openPage('undo'))
/**
 * Sends the cancellation and then closes itself, in this order, so the member is back on the first
 * page after the platform has been told.
 */
const undo = pageOf('undo', '撤回', [button('撤回', call('post', 'undo'), system('closePage'))])

// The page either has no event of its own for coming back or refreshes its list by one. The card
// must follow the platform in both cases.
for (const [way, pageVisible] of Object.entries({ created: [], pageVisible: [refresh] }))
  test(`what was booked in a list can be booked again once it was cancelled elsewhere, by ${way}`, async ({
    page,
    open,
    install,
  }) => {
    // Changes the row on the page alone. The service goes on answering 可报名, so the booked state
    // lasts until the list is read again, just as if the booking had been cancelled.
    const success = [change(fixed('state', '已报名'))]
    const book = button('报名', call('post', 'book', { ...sends(id), returnActions: { success } }))
    await install(
      { nodes: [cards('list', [state, book], records('list')), toUndo], pageVisible, more: [undo] },
      () => [{ id: 'a', state: '可报名' }],
    )
    await open('/paasrend/app')
    await press(page, '报名')
    await expect(page.getByText('a：已报名。')).toBeVisible()
    await page.getByText('去撤回').click()
    await press(page, '撤回')
    await expect(page.getByText('a：可报名。')).toBeVisible()
  })

test('what was removed from a list is there once it was added again elsewhere', async ({
  page,
  open,
  install,
}) => {
  // The row is taken out on the page after the call has succeeded. The service still lists it, so
  // the next reading has to bring it back.
  const drop = call('post', 'drop', { ...sends(id), returnActions: { success: [remove] } })
  await install(
    { nodes: [cards('list', [state, button('移除', drop)], records('list')), toUndo], more: [undo] },
    () => [{ id: 'a', state: '有货' }],
  )
  await open('/paasrend/app')
  await press(page, '移除')
  await expect(page.getByText('a：有货。')).toBeHidden()
  await page.getByText('去撤回').click()
  await press(page, '撤回')
  await expect(page.getByText('a：有货。')).toBeVisible()
})

test('a menu is rated as a whole or not at all after a look elsewhere, if the page has an event for that', async ({
  page,
  open,
  install,
}) => {
  // The id goes into a variable and the rating into its field. They come from one answer, and the
  // rating sent later is made of both.
  const read = ['id', '评价'].map(code => (code === 'id' ? takes(code) : toField(code, code)))
  const rate = sends(from('id', [variable, 'id']), from('text', [component, '评价']))
  // Read at each call, so a new value here is what the next reading of the menu gets.
  let day = '周一'
  const service = await install(
    {
      nodes: [
        words('day', `${tag('日', variable, 'id')}。`),
        input('评价'),
        button('提交', call('post', 'rate', rate)),
      ],
      created: [call('get', 'menu', { outputParams: read })],
      pageVisible: [call('get', 'notices', { outputParams: [takes('count')] })],
      variables: ['id', 'count'],
    },
    name => (name === 'menu' ? { id: day, 评价: '' } : { count: 1 }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('周一。')).toBeVisible()
  await field(page, '评价').fill('好吃')
  await press(page, '提交')
  await expect.poll(() => lastOf(service, 'rate')).toBe('rate {"id":"周一","text":"好吃"}')
  day = '周二'
  await lookAtHelp(page)
  // The platform has 周二 by now, but the page keeps the menu that was rated. Were the day alone to
  // change, 好吃 would stand below a menu it was not meant for.
  await expect(page.getByText('周一。')).toBeVisible()
  // A pull asks for the whole page anew, so the day changes and the field is emptied together.
  await pull(page)
  await expect(page.getByText('周二。')).toBeVisible()
  await expect(field(page, '评价')).toHaveValue('')
})

test('who was marked for one lesson can be marked for the next', async ({ page, open, install }) => {
  // Hides the button in the card where it was tapped, after the mark was accepted.
  const mark = button('到', call('post', 'mark', { returnActions: { success: [view('到', 'hide')] } }))
  let lesson = 1
  await install({ nodes: [cards('list', [state, input('备注'), mark], records('list'))] }, () => [
    { id: 'a', state: `第${lesson}课` },
  ])
  await open('/paasrend/app')
  await press(page, '到')
  await expect(page.getByRole('button', { name: '到', exact: true })).toBeHidden()
  // The record keeps its id `a` and differs in its state alone. What was hidden for lesson 1 must
  // not be carried over to lesson 2 because the ids are equal.
  lesson = 2
  await lookAtHelp(page)
  await expect(page.getByText('a：第2课。')).toBeVisible()
  await expect(page.getByRole('button', { name: '到', exact: true })).toBeVisible()
})

test('what a field has shown in its card is there after a look elsewhere, though the field was saved', async ({
  page,
  open,
  install,
}) => {
  const note = input('备注')
  // The field starts hidden and is shown by the action of the field 结果, so its being visible is a
  // result of what was typed.
  note.compAttr.operator = 'hide'
  const keep = button('暂存', call('post', 'keep', sends(rows)), tip('已暂存'))
  let result = ''
  await install(
    { nodes: [cards('list', [input('结果', view('备注', 'show')), note], records('list')), keep] },
    name => {
      // Once saved, 不合格 comes from the platform with the list and is no longer typed by the
      // member. The field that it brought up has to stay in sight all the same.
      if (name === 'keep') result = '不合格'
      return [{ id: 'a', 结果: result }]
    },
  )
  await open('/paasrend/app')
  await field(page, '结果').fill('不合格')
  await expect(field(page, '备注')).toBeVisible()
  await press(page, '暂存')
  await expectToast(page, '已暂存')
  await lookAtHelp(page)
  await expect(field(page, '备注')).toBeVisible()
})

test('what was ordered is not ordered a second time if the page refreshes its list', async ({
  page,
  open,
  install,
}) => {
  const service = await install(
    {
      nodes: [
        cards('list', [input('数量')], records('list')),
        button('下单', call('post', 'order', sends(rows)), tip('已下单')),
      ],
      pageVisible: [refresh],
    },
    () => [{ id: 'a' }, { id: 'b' }],
  )
  await open('/paasrend/app')
  await field(page, '数量').first().fill('3')
  await press(page, '下单')
  await expectToast(page, '已下单')
  await lookAtHelp(page)
  // The sent quantity has to go when the list is refreshed, or the 3 for the first row would be
  // ordered again with the next tap.
  await expect(field(page, '数量').first()).toHaveValue('')
  await field(page, '数量').last().fill('2')
  // A second tap within 1.5 seconds doesn't count.
  await page.waitForTimeout(1600)
  await press(page, '下单')
  // The first row goes along without a quantity and the second with its 2, which is a string since
  // it was typed into a field.
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"rows":[{"id":"a"},{"id":"b","数量":"2"}]}')
})

test('a machine that a colleague has started again runs, though the member has stopped it', async ({
  page,
  open,
  install,
}) => {
  // The same call runs when the page is made and when it becomes visible, so the page itself asks
  // for the state on coming back.
  const read = call('get', 'machine', { outputParams: [toField('状态', 'state')] })
  const save = call('post', 'state', sends(from('state', [component, '状态'])))
  // The answer is 运行 whatever was posted, which stands for the colleague who starts the machine
  // again after the stop.
  const service = await install(
    { nodes: [input('状态', save)], created: [read], pageVisible: [read] },
    () => ({
      state: '运行',
    }),
  )
  await open('/paasrend/app')
  await expect(field(page, '状态')).toHaveValue('运行')
  await field(page, '状态').fill('停机')
  await field(page, '状态').blur()
  // The member may not leave before the stop was sent, or the test would show an unsaved input and
  // not a saved one.
  await expect.poll(() => lastOf(service, 'state')).toBe('state {"state":"停机"}')
  await lookAtHelp(page)
  await expect(field(page, '状态')).toHaveValue('运行')
})

test("who has agreed can't agree again, though only their role shows the button", async ({
  page,
  open,
  install,
}) => {
  const success = [view('同意', 'hide'), tip('已同意')]
  // The condition asks who the member is and not what they have done, so it holds after the
  // agreement as it did before.
  const isManager = when([[systemValue, 'account'], 'eq', 'linxiao'])
  // The service answers with an empty object. Nothing from the platform speaks against the
  // agreement, so running the `show` again on the way back must not undo what the save has hidden.
  await install(
    {
      nodes: [button('同意', call('post', 'agree', { returnActions: { success } }))],
      created: [{ conditionGroup: isManager, actions: [view('同意', 'show')] }],
    },
    () => ({}),
  )
  await open('/paasrend/app')
  await press(page, '同意')
  await expectToast(page, '已同意')
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '同意' })).toBeHidden()
})

test('a form that was sent is gone once the platform says so, though a tap has opened it', async ({
  page,
  open,
  install,
}) => {
  let isSent = false
  // Relies on `state`, so in `created` it stands after the call that reads it.
  const hide = {
    conditionGroup: when([[variable, 'state'], 'eq', '已报名']),
    actions: [view('姓名', 'hide'), view('提交', 'hide')],
  }
  const form = [
    input('姓名'),
    button('提交', call('post', 'join', sends(from('name', [component, '姓名']))), tip('已提交')),
  ]
  // Both parts of the form are hidden at first, and a tap on 我要报名 brings them up.
  for (const { compAttr } of form) compAttr.operator = 'hide'
  await install(
    {
      nodes: [words('join', '我要报名', view('姓名', 'show'), view('提交', 'show')), ...form],
      created: [call('get', 'state', { outputParams: [takes('state')] }), hide],
      variables: ['state'],
    },
    name => {
      // Stays true once the form was sent. From then on each answer says 已报名, also the one that is
      // read on coming back.
      isSent ||= name === 'join'
      return { state: isSent ? '已报名' : '可报名' }
    },
  )
  await open('/paasrend/app')
  await page.getByText('我要报名').click()
  await field(page, '姓名').fill('林晓')
  await press(page, '提交')
  await expectToast(page, '已提交')
  await lookAtHelp(page)
  // The tap has shown the button and the platform's answer hides it. The answer is the later word,
  // so the tap must not be repeated over it.
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
})

test('the receipt that is finished after a look elsewhere is the one with the goods', async ({
  page,
  open,
  install,
}) => {
  const receipt = from('receipt', [variable, 'receipt'])
  // Adds goods to the receipt in the variable and then empties the field for the next code.
  const add = call('post', 'item', {
    ...sends(receipt, from('code', [component, '货号'])),
    outputParams: [takes('count')],
    returnActions: { success: [set(fixed([component, '货号'], ''))] },
  })
  // Each `begin` opens another receipt: `r1` first, then `r2`. A page that ran it again on coming
  // back would hold an empty receipt.
  let receipts = 0
  const service = await install(
    {
      nodes: [
        input('货号'),
        button('添加', add),
        words('count', `共${tag('数', variable, 'count')}件。`),
        button('完成', call('post', 'finish', sends(receipt))),
      ],
      created: [call('post', 'begin', { outputParams: [takes('receipt')] })],
      variables: ['receipt', 'count'],
    },
    name => (name === 'begin' ? { receipt: `r${++receipts}` } : { count: 1 }),
  )
  await open('/paasrend/app')
  await field(page, '货号').fill('A1')
  await press(page, '添加')
  await expect(page.getByText('共1件。')).toBeVisible()
  await lookAtHelp(page)
  await press(page, '完成')
  // `A1` was added to `r1`, so this is the number to finish. With `r2` the goods would be left on
  // a receipt that nobody closes.
  await expect.poll(() => lastOf(service, 'finish')).toBe('finish {"receipt":"r1"}')
})

test('who has written a comment is still at the comments after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  // Runs when the detail has been read and puts the page on its first view. Run again after the
  // comment was sent, it would take the member away from the comments.
  const begin = [view('详情', 'show'), view('评论', 'hide')]
  await install(
    {
      nodes: [
        words('看评论', '看评论', view('详情', 'hide'), view('评论', 'show')),
        words('详情'),
        input('评论'),
        button('发表', call('post', 'comment', sends(from('text', [component, '评论']))), tip('已发表')),
      ],
      created: [call('get', 'detail', { returnActions: { success: begin } })],
    },
    () => ({}),
  )
  await open('/paasrend/app')
  await page.getByText('看评论').click()
  await field(page, '评论').fill('好')
  await press(page, '发表')
  await expectToast(page, '已发表')
  await lookAtHelp(page)
  await expect(field(page, '评论')).toBeVisible()
  // The match is exact because the name is looked for as part of a longer text otherwise.
  await expect(page.getByText('详情', { exact: true })).toBeHidden()
})

test('a form that was handed in is gone after a look elsewhere, and there again with a pull', async ({
  page,
  open,
  install,
}) => {
  const form = input('意见')
  const done = words('done', '谢谢参与')
  // Neither the form nor the thanks shows until the answer to `form` has decided between them.
  for (const { compAttr } of [form, done]) compAttr.operator = 'hide'
  const success = [view('意见', 'hide'), view('done', 'show')]
  // The sending itself swaps the form for the thanks. The call `form` in `created` does the
  // opposite, so the two compete when the page is read again.
  const join = call('post', 'join', {
    ...sends(from('text', [component, '意见'])),
    returnActions: { success },
  })
  await install(
    {
      nodes: [form, done, button('提交', join), words('count', `${tag('数', variable, 'count')}人。`)],
      created: [
        call('get', 'form', { returnActions: { success: [view('意见', 'show'), view('done', 'hide')] } }),
      ],
      pageVisible: [call('get', 'count', { outputParams: [takes('count')] })],
      variables: ['count'],
    },
    () => ({ count: 5 }),
  )
  await open('/paasrend/app')
  await field(page, '意见').fill('很好')
  await press(page, '提交')
  await expect(page.getByText('谢谢参与')).toBeVisible()
  // The page has its own event for coming back, which reads the count and nothing about the form.
  // The thanks therefore stay.
  await lookAtHelp(page)
  await expect(page.getByText('谢谢参与')).toBeVisible()
  await expect(field(page, '意见')).toBeHidden()
  // A pull starts the page over, `form` included, and so the member gets the form back on purpose.
  await pull(page)
  await expect(field(page, '意见')).toBeVisible()
})

test('a button that a save has hidden is there after a reload once the platform says so, though a kind was chosen', async ({
  page,
  open,
  install,
}) => {
  let state = '可报名'
  const success = [view('报名', 'hide'), tip('已报名')]
  // Hides the button for 已报名 and has no counterpart that shows it.
  const isJoined = when([[variable, 'state'], 'eq', '已报名'])
  await install(
    {
      nodes: [
        words('state', `现在${tag('态', variable, 'state')}。`),
        words('kind', '按部门', set(fixed([variable, 'kind'], '部门'))),
        button('报名', call('post', 'join', { returnActions: { success } })),
      ],
      created: [
        call('get', 'state', { outputParams: [takes('state')] }),
        { conditionGroup: isJoined, actions: [view('报名', 'hide')] },
      ],
      variables: ['state', 'kind'],
    },
    () => ({ state }),
  )
  await open('/paasrend/app')
  await press(page, '报名')
  await expectToast(page, '已报名')
  // Sets a variable that has nothing to do with the sign-up. Keeping this choice over a reload
  // must not keep the hidden button with it.
  await page.getByText('按部门').click()
  // This is not 已报名, so no condition applies after the reload. The button can be back only if the
  // page has dropped what the save had hidden.
  state = '又可报名'
  await page.reload()
  await expect(page.getByText('现在又可报名。')).toBeVisible()
  await expect(page.getByRole('button', { name: '报名' })).toBeVisible()
})

test('a course is no longer marked as a favourite once it was removed elsewhere', async ({
  page,
  open,
  install,
}) => {
  let isFavourite = false
  // The variable is set first because the call after it sends that value.
  const mark = [
    set(fixed([variable, 'mark'], '是')),
    call('post', 'mark', sends(from('mark', [variable, 'mark']))),
  ]
  await install(
    {
      nodes: [words('mark', `收藏：${tag('藏', variable, 'mark')}。`), button('收藏', ...mark)],
      created: [call('get', 'course', { outputParams: [takes('mark')] })],
      variables: ['mark'],
    },
    name => {
      if (name === 'mark') isFavourite = true
      return { mark: isFavourite ? '是' : '否' }
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('收藏：否。')).toBeVisible()
  await press(page, '收藏')
  await expect(page.getByText('收藏：是。')).toBeVisible()
  // The label changes before the call is made, so its text doesn't prove that the platform knows.
  // The test goes on when the service has noted the mark.
  await expect.poll(() => isFavourite).toBe(true)
  // On this first return the platform agrees with the page. The mark is then removed, and the
  // second return has to show that a value once confirmed can still change.
  await lookAtHelp(page)
  isFavourite = false
  await lookAtHelp(page)
  await expect(page.getByText('收藏：否。')).toBeVisible()
})

test('a remark doesn’t open an order again that a colleague has closed', async ({ page, open, install }) => {
  let order = { state: '待修', at: '' }
  const told = { outputParams: [takes('state'), takes('at')] }
  const state = from('state', [variable, 'state'])
  // Sends the state and takes back nothing but the time. That the order is 在修 is known on the page
  // from the tap alone.
  const accept = call('post', 'accept', { ...sends(state), outputParams: [takes('at')] })
  const service = await install(
    {
      nodes: [
        words('state', `现在${tag('态', variable, 'state')}${tag('时', variable, 'at')}。`),
        button('接单', set(fixed([variable, 'state'], '在修')), accept),
        input('备注'),
        button('加备注', call('post', 'remark', sends(state, from('text', [component, '备注'])))),
      ],
      created: [call('get', 'order', told)],
      variables: ['state', 'at'],
    },
    name => (name === 'accept' ? { at: '9点' } : order),
  )
  await open('/paasrend/app')
  await expect(page.getByText('现在待修。')).toBeVisible()
  await press(page, '接单')
  await expect(page.getByText('现在在修9点。')).toBeVisible()
  // The time is the same as before and the state has changed, so the page can't go by the time to
  // see that there is news.
  order = { state: '已关', at: '9点' }
  await lookAtHelp(page)
  await expect(page.getByText('现在已关9点。')).toBeVisible()
  await field(page, '备注').fill('漏水')
  await press(page, '加备注')
  // The remark carries the state along. Had the page held on to 在修 from the tap, this call would
  // open the closed order again.
  await expect.poll(() => lastOf(service, 'remark')).toBe('remark {"state":"已关","text":"漏水"}')
})

test('what a colleague has set is not set back by a reload beside a begun text, and opens no dialog', async ({
  page,
  open,
  install,
}) => {
  let volume = '1'
  // Belongs to the value 9 in the field 音量, whoever has put it there, which is why it could appear
  // for a colleague's change.
  const why = system('confirm', { type: 'warning', title: '太响了', content: '', showCancel: false })
  const service = await install(
    {
      nodes: [
        input(
          '音量',
          { conditionGroup: when([[component, '音量'], 'eq', '9']), actions: [why] },
          call('post', 'set', sends(from('volume', [component, '音量']))),
        ),
        input('留言'),
        button('发出', call('post', 'tell', sends(from('text', [component, '留言'])))),
      ],
      created: [call('get', 'room', { outputParams: [toField('音量', 'volume')] })],
    },
    () => ({ volume }),
  )
  await open('/paasrend/app')
  // Filling the field from the record runs its actions too, so the very first opening sends the 1
  // that was just read.
  await expect.poll(() => lastOf(service, 'set')).toBe('set {"volume":"1"}')
  // Marks how much was sent so far, so that this first `set` is left out of the check at the end.
  const { length } = service.sent
  // A begun text that was not sent gives the page something to keep over the reload, while the
  // volume beside it has to come from the platform.
  await field(page, '留言').fill('在吗')
  volume = '5'
  await page.reload()
  await expect(field(page, '音量')).toHaveValue('5')
  volume = '9'
  await lookAtHelp(page)
  await expect(field(page, '音量')).toHaveValue('9')
  // A dialog that has yet to open counts as hidden too, so the page has to come to rest before its
  // absence means anything.
  await calm(page)
  await expect(page.getByText('太响了')).toBeHidden()
  // Neither the 5 nor the 9 may be sent. They came from the platform, and returning them could
  // overwrite a still newer value.
  expect(service.sent.slice(length).filter(one => one.startsWith('set'))).toEqual([])
})

test('who has left a course can sign up again, though another lesson is shown', async ({
  page,
  open,
  install,
}) => {
  let signed = '否'
  const course = from('course', [variable, 'course'])
  // Lesson 1 from `created` and lesson 3 from the button both write to `title`, so whichever is
  // answered last is the one that shows.
  const lesson = (id: string) =>
    call('get', `lesson${id}`, { ...asks('get', course), outputParams: [takes('title')] })
  // Used in both directions, 是 to hide the button and 否 to show it, so any of the two answers
  // settles whether it can be seen.
  const shown = (answer: string, value: string) => ({
    conditionGroup: when([[variable, 'signed'], 'eq', answer]),
    actions: [view('报名', value)],
  })
  await install(
    {
      nodes: [
        words('title', `第${tag('课', variable, 'title')}课。`),
        button('看三', lesson('3')),
        button('报名', call('post', 'join', { returnActions: { success: [view('报名', 'hide')] } })),
      ],
      created: [
        call('get', 'course', {
          ...asks('get', course),
          outputParams: [takes('signed')],
          returnActions: { success: [shown('是', 'hide'), shown('否', 'show')] },
        }),
        lesson('1'),
      ],
      variables: ['course', 'signed', 'title'],
    },
    name => {
      if (name === 'join') signed = '是'
      // The title is the last character of the call's name, so `lesson3` gives 第3课.
      return name === 'course' ? { signed } : { title: name.slice(-1) }
    },
  )
  await open('/paasrend/app')
  await press(page, '看三')
  await expect(page.getByText('第3课。')).toBeVisible()
  await press(page, '报名')
  await expect(page.getByRole('button', { name: '报名' })).toBeHidden()
  signed = '否'
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '报名' })).toBeVisible()
  // The sign-up follows the new answer while the lesson stays as chosen. Simply repeating all of
  // `created` would end on lesson 1.
  await expect(page.getByText('第3课。')).toBeVisible()
})

test('whose sign-up was cancelled elsewhere can sign up again', async ({ page, open, install }) => {
  let signUp = ''
  // Both the reading and the sign-up put the id of their answer in the same variable, so the page
  // knows the new sign-up without asking again.
  const told = { outputParams: [to([variable, 'signUp'], ['data', 'id'])] }
  // Called for `notNull` and `isNull`, which exclude each other. They stand behind the call in
  // `created`, since they judge the id that it brings.
  const shown = (operator: string, value: string) => ({
    conditionGroup: when([[variable, 'signUp'], operator]),
    actions: [view('报名', value)],
  })
  await install(
    {
      nodes: [
        words('signUp', `单${tag('号', variable, 'signUp')}。`),
        button('报名', call('post', 'join', told), view('报名', 'hide')),
        button('取消', call('post', 'cancel', sends(from('id', [variable, 'signUp'])))),
      ],
      created: [call('get', 'signUp', told), shown('notNull', 'hide'), shown('isNull', 'show')],
      variables: ['signUp'],
    },
    name => {
      if (name === 'join') signUp = 's1'
      return { id: signUp }
    },
  )
  await open('/paasrend/app')
  await press(page, '报名')
  await expect(page.getByText('单s1。')).toBeVisible()
  // The first return finds the sign-up still there, so the button must stay hidden. The second
  // comes after the cancellation and must show it.
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '报名' })).toBeHidden()
  signUp = ''
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '报名' })).toBeVisible()
})

test('the rooms of a floor that a colleague has chosen show, though choosing one saves it', async ({
  page,
  open,
  install,
}) => {
  let floor = '1'
  const chosen = from('floor', [component, '楼层'])
  const rooms = call('get', 'rooms', {
    ...asks('get', from('id', [component, '楼层'])),
    outputParams: [takes('free')],
  })
  // The rooms are read as a consequence of saving the floor. A page that merely kept quiet about a
  // colleague's floor would go on showing the old rooms.
  const remember = call('post', 'remember', { ...sends(chosen), returnActions: { success: [rooms] } })
  // The name of the call for rooms ends in the floor: `rooms2` leaves `2` after five characters
  // and makes 201.
  const service = await install(
    {
      nodes: [words('free', `空${tag('房', variable, 'free')}。`), input('楼层', remember)],
      created: [call('get', 'floor', { outputParams: [toField('楼层', 'floor')] })],
      variables: ['free'],
    },
    name => (name.startsWith('rooms') ? { free: `${name.slice(5)}01` } : { floor }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('空101。')).toBeVisible()
  floor = '2'
  await lookAtHelp(page)
  await expect(page.getByText('空201。')).toBeVisible()
  // The rooms of floor 2 were read, yet the last floor saved is still the 1 from the first
  // opening. The colleague's choice is shown without being sent back.
  expect(lastOf(service, 'remember')).toBe('remember {"floor":"1"}')
})

test('a note that a colleague has changed shows, though its record hides a button that a save has shown', async ({
  page,
  open,
  install,
}) => {
  let note = '旧'
  const service = await install(
    {
      nodes: [
        input('备注'),
        button('提交', call('post', 'submit', sends(from('note', [component, '备注'])))),
        button(
          '保存',
          call('post', 'save', {
            ...sends(from('note', [component, '备注'])),
            returnActions: { success: [view('提交', 'show'), tip('已保存')] },
          }),
        ),
      ],
      created: [
        call('get', 'task', {
          outputParams: [toField('备注', 'note')],
          returnActions: { success: [view('提交', 'hide')] },
        }),
      ],
    },
    name => {
      // The platform takes over the saved note, so the first return below finds the page and the
      // record in agreement.
      if (name === 'save') note = '我的'
      return { note }
    },
  )
  await open('/paasrend/app')
  await expect(field(page, '备注')).toHaveValue('旧')
  await field(page, '备注').fill('我的')
  await press(page, '保存')
  await expectToast(page, '已保存')
  // The button 提交 is a point of dispute here: the save shows it and reading the record hides it.
  // Settling that must not stop the page from taking the note.
  await lookAtHelp(page)
  note = '同事的'
  await lookAtHelp(page)
  await expect(field(page, '备注')).toHaveValue('同事的')
  await press(page, '保存')
  // The field has to hold the colleague's text as its real value, for the next save sends what is
  // in it.
  await expect.poll(() => lastOf(service, 'save')).toContain('同事的')
})

test('a button that a tap has hidden before it saved is there again once the platform says so', async ({
  page,
  open,
  install,
}) => {
  // The platform lets the report be handed in before and after the save, so the condition for 是
  // applies on each reading.
  let report = { id: 'r', mayHandIn: '是' }
  // Judges the answer of `report`, which is why both uses follow that call in `created`.
  const shown = (answer: string, value: string) => ({
    conditionGroup: when([[variable, 'mayHandIn'], 'eq', answer]),
    actions: [view('提交', value)],
  })
  await install(
    {
      nodes: [
        button(
          '提交',
          set(fixed([variable, 'state'], '2')),
          view('提交', 'hide'),
          call('post', 'save', sends(from('id', [variable, 'id']), from('state', [variable, 'state']))),
        ),
      ],
      created: [
        call('get', 'report', { outputParams: ['id', 'mayHandIn'].map(takes) }),
        shown('否', 'hide'),
        shown('是', 'show'),
      ],
      variables: ['id', 'mayHandIn', 'state'],
    },
    () => report,
  )
  await open('/paasrend/app')
  await press(page, '提交')
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  // The button was hidden by the tap, ahead of the call and not upon its success. The answer 是
  // read on coming back is newer and shows it again.
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '提交' })).toBeVisible()
})
