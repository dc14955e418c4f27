/*
 * Drives small configured pages in a browser and checks which values survive when a page is seen
 * again: those the member typed or those the service holds by now. A test installs a page with its
 * nodes, the actions that run on creation and a function that answers the page's calls by name,
 * then opens it. That function reads variables of the test at call time, so assigning to one
 * changes the next answer without touching the page. The order is therefore install, open, act,
 * change the answer, look again, and only then assert. Results are read from the page or from the
 * last body that the service received under a call's name.
 */
import type { Page } from '@playwright/test'
import {
  cards,
  component,
  field as formField,
  fixed,
  from,
  loopItem,
  page as pageOf,
  pageVariable,
  set,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import { compNames } from '../../src/lowcode/records/nodes'
import type { ParamRow } from '../../src/lowcode/records/params'
import { expect, expectToast, signInByHand } from './fixture'
import { calm, field, lookAtHelp, press, pull, test } from './support/applications'
import {
  asks,
  button,
  calculates,
  call,
  input,
  lastOf,
  popUp,
  records,
  sends,
  system,
  tabs,
  takes,
  tip,
  toField,
  words,
} from './support/runs'

/** Configured pages that are seen again when nothing is left to save: the member has saved it, or changed nothing. */

const id = from('id', [variable, 'id'])
const save = call('post', 'save', sends(id, from('why', [component, '事由'])))
// The two rows differ in what carries the save: in the first it hangs on the field and leaving the
// field sends it, in the second it hangs on a button. `keep` is the step that sets it off, so the
// rest of the test can be the same for both.
for (const [way, nodes, keep] of [
  ['has saved itself', [input('事由', save)], (page: Page) => field(page, '事由').blur()],
  ['was saved', [input('事由'), button('暂存', save)], (page: Page) => press(page, '暂存')],
] as const)
  test(`a claim that ${way} is the one that is submitted after a look elsewhere`, async ({
    page,
    open,
    install,
  }) => {
    // Counts the drafts, so a second call to `draft` would be answered with d2. Both bodies below
    // must carry d1, which shows that the claim that was saved and the one that is submitted are
    // the same.
    let drafts = 0
    const service = await install(
      {
        nodes: [...nodes, button('提交', call('post', 'submit', sends(id)))],
        created: [call('post', 'draft', { outputParams: [takes('id')] })],
        variables: ['id'],
      },
      name => (name === 'draft' ? { id: `d${++drafts}` } : {}),
    )
    await open('/paasrend/app')
    await field(page, '事由').fill('出差')
    await keep(page)
    // Wait for the save to arrive before looking elsewhere, since the case is about a page with
    // nothing left to save. The recorded text is the call's name, a space and the body as JSON.
    await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"d1","why":"出差"}')
    await lookAtHelp(page)
    await press(page, '提交')
    await expect.poll(() => lastOf(service, 'submit')).toBe('submit {"id":"d1"}')
  })

test('who has only touched a phone number sees the address that a colleague has corrected', async ({
  page,
  open,
  install,
}) => {
  const read = [toField('电话', 'phone'), toField('地址', 'address')]
  const both = sends(from('phone', [component, '电话']), from('address', [component, '地址']))
  let address = '一楼'
  await install(
    {
      nodes: [input('电话'), input('地址'), button('保存', call('post', 'save', both))],
      created: [call('get', 'customer', { outputParams: read })],
    },
    () => ({ phone: '138', address }),
  )
  await open('/paasrend/app')
  await expect(field(page, '电话')).toHaveValue('138')
  // The field is changed and then put back to the 138 that was loaded. It has been touched, yet
  // holds nothing of the member's own, so it must not keep the corrected address from showing.
  await field(page, '电话').fill('1380')
  await field(page, '电话').fill('138')
  address = '二楼'
  await lookAtHelp(page)
  await expect(field(page, '地址')).toHaveValue('二楼')
})

test('a ticket whose state was saved in a pop-up shows what a colleague has done since', async ({
  page,
  open,
  install,
}) => {
  // One row serves twice: it names the value that the pop-up sends with its call and the one that
  // it returns. The returned `state` is then written to the variable of the same name on the page
  // below, through `returnConfig`.
  const state = from('state', [variable, 'state'])
  const success = [system('setReturn')]
  const handle = pageOf(
    'handle',
    '处理',
    [button('确定', call('post', 'handle', { ...sends(state), returnActions: { success } }))],
    { variableConfig: [pageVariable('state', '处理中')], returnParams: [state] },
  )
  let ticket = { state: '待处理', who: '王工' }
  await install(
    {
      nodes: [
        words('ticket', `${tag('态', variable, 'state')}，${tag('人', variable, 'who')}。`),
        button('处理', popUp('handle', { returnConfig: [to([variable, 'state'], ['state'])] })),
      ],
      created: [call('get', 'ticket', { outputParams: [takes('state'), takes('who')] })],
      variables: ['state', 'who'],
      more: [handle],
    },
    () => ticket,
  )
  await open('/paasrend/app')
  await expect(page.getByText('待处理，王工。')).toBeVisible()
  await press(page, '处理')
  await press(page, '确定')
  // The service still answers 待处理 at this point, so 处理中 can only have come back from the pop-up.
  await expect(page.getByText('处理中，王工。')).toBeVisible()
  // First the service catches up with what the page already shows, and a look finds no difference.
  // The second look then meets a ticket that differs in both values. The whole object can be
  // replaced because the answer function reads `ticket` anew on every call.
  ticket.state = '处理中'
  await lookAtHelp(page)
  ticket = { state: '已完成', who: '李工' }
  await lookAtHelp(page)
  await expect(page.getByText('已完成，李工。')).toBeVisible()
})

test('a new notice opens after a new sign-in, though a list was hidden before', async ({
  page,
  open,
  install,
}) => {
  // The condition reads the variable that the call to `notice` fills, so in `created` that call
  // has to stand before the group that opens the pop-up.
  const isNew = when([[variable, 'notice'], 'notNull'])
  let notice = ''
  await install(
    {
      nodes: [button('收起', { type: 'setView', target: '待办', value: 'hide' }), words('待办')],
      created: [
        call('get', 'notice', { outputParams: [takes('notice')] }),
        { conditionGroup: isNew, actions: [popUp('notice')] },
      ],
      variables: ['notice'],
      more: [pageOf('notice', '通知', [words('明天停电')])],
    },
    () => ({ notice }),
  )
  await open('/paasrend/app')
  await press(page, '收起')
  await expect(page.getByText('待办')).toBeHidden()
  // Set before the sign-in expires, so that a reading made after the new sign-in finds the notice.
  notice = 'n1'
  // Playwright waits for a promise that the callback returns. `void` drops the one from
  // `dispatch`, so the test goes on to the sign-in instead of waiting for the action to end.
  await page.evaluate(() => void window.lkhVue.$store.dispatch('signInExpired'))
  await signInByHand(page)
  await expect(page.getByText('明天停电')).toBeVisible()
})

for (const [way, seeAgain] of Object.entries({
  'a look': lookAtHelp,
  'a reload': (page: Page) => page.reload(),
}))
  test(`an amount that was typed in a card is ordered after ${way}, though its sum was asked for`, async ({
    page,
    open,
    install,
  }) => {
    // The whole data of the list goes out, and the same parameters serve the sum and the order.
    // The typed amount has thus already been sent once when the page is seen again, but merely to
    // be added up.
    const rows = sends(from('rows', [component, 'list', 'data'], 'ARRAY'))
    const sum = call('post', 'sum', { ...rows, outputParams: [takes('sum')] })
    const service = await install(
      {
        nodes: [
          words('sum', `共${tag('计', variable, 'sum')}元。`),
          cards('list', [input('数量', sum)], records('list')),
          button('下单', call('post', 'order', rows)),
        ],
        variables: ['sum'],
      },
      name => (name === 'sum' ? { sum: 30 } : [{ id: 'a', 数量: '1' }]),
    )
    await open('/paasrend/app')
    await expect(field(page, '数量')).toHaveValue('1')
    await field(page, '数量').fill('3')
    await field(page, '数量').blur()
    await expect(page.getByText('共30元。')).toBeVisible()
    await seeAgain(page)
    await expect(field(page, '数量')).toHaveValue('3')
    await press(page, '下单')
    // The row may carry more than the amount, such as its id, so just this part of the body is
    // compared.
    await expect.poll(() => lastOf(service, 'order')).toContain('"数量":"3"')
  })

test('an order that says in a dialog that it was saved has its newest version after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  const amount = [component, '数量']
  // The button of the dialog writes to the field after the save has succeeded. This leaves 1 in
  // the field where 5 was sent, a difference that the page's own action made and not the member.
  const ok = { text: '好', actions: [set(fixed(amount, '1'))] }
  const done = system('confirm', { type: 'success', title: '已保存', content: '', showCancel: false, ok })
  let version = 1
  await install(
    {
      nodes: [
        words('version', `第${tag('版', variable, 'version')}版。`),
        input('数量'),
        button('保存', {
          ...call('post', 'save', sends(from('amount', amount), from('version', [variable, 'version']))),
          returnActions: { success: [done] },
        }),
      ],
      created: [call('get', 'order', { outputParams: [takes('version')] })],
      variables: ['version'],
    },
    () => ({ version }),
  )
  await open('/paasrend/app')
  await field(page, '数量').fill('5')
  await press(page, '保存')
  await press(page, '好')
  // Shows that the dialog's action has run, so the looks that follow start from a finished save.
  await expect(field(page, '数量')).toHaveValue('1')
  // The loop has no declaration of its own: it assigns to the outer `version`, which the answer
  // function reads. Two rounds are needed to show that the page still takes over new versions
  // after it has done so once.
  for (version of [2, 3]) {
    await lookAtHelp(page)
    await expect(page.getByText(`第${version}版。`)).toBeVisible()
  }
})

test('a note that was saved shows what a colleague has made of it, though a rank was chosen since', async ({
  page,
  open,
  install,
}) => {
  // This object answers all calls of the page, whatever their name. It has to be replaced before
  // the button is pressed, as the call to `note` takes its new state from the same answer.
  let task = { note: '', state: '新', rank: '低' }
  await install(
    {
      nodes: [
        input('备注'),
        button(
          '存备注',
          call('post', 'note', {
            ...sends(from('note', [component, '备注'])),
            outputParams: [takes('state')],
          }),
        ),
        words('task', `${tag('态', variable, 'state')}，等级${tag('级', variable, 'rank')}。`),
        button('加急', set(fixed([variable, 'rank'], '高'))),
        button('存等级', call('post', 'rank', sends(from('rank', [variable, 'rank'])))),
      ],
      created: [
        call('get', 'task', {
          ...asks('get', from('id', [variable, 'id'])),
          outputParams: [toField('备注', 'note'), takes('state'), takes('rank')],
        }),
      ],
      variables: ['state', 'rank', 'id'],
    },
    () => task,
  )
  await open('/paasrend/app')
  await expect(page.getByText('新，等级低。')).toBeVisible()
  await field(page, '备注').fill('漏水')
  task = { note: '漏水', state: '已报', rank: '低' }
  await press(page, '存备注')
  await expect(page.getByText('已报，等级低。')).toBeVisible()
  await lookAtHelp(page)
  // The rank is set on the page but not stored, so the service goes on answering 低. The last look
  // must therefore mix both sides: note and state from the service, 高 from the page.
  await press(page, '加急')
  task = { note: '漏水，已关阀', state: '已修', rank: '低' }
  await lookAtHelp(page)
  await expect(field(page, '备注')).toHaveValue(task.note)
  await expect(page.getByText('已修，等级高。')).toBeVisible()
})

test('an address stays that was only calculated with, though the price has changed', async ({
  page,
  open,
  install,
}) => {
  let price = 8
  // The sum and the order send the same two values. Having sent the address for the sum must not
  // count as having saved it: the service still suggests 总部, while 分店 has to go out with the
  // order.
  const all = sends(from('to', [component, '送到']), from('price', [variable, 'price']))
  const suggested = toField('送到', 'address')
  const service = await install(
    {
      nodes: [
        words('price', `单价${tag('价', variable, 'price')}元，共${tag('计', variable, 'sum')}元。`),
        input('送到'),
        button('算总价', call('post', 'sum', { ...all, outputParams: [takes('sum')] })),
        button('订水', call('post', 'order', all)),
      ],
      created: [call('get', 'water', { outputParams: [takes('price'), suggested] })],
      variables: ['price', 'sum'],
    },
    () => ({ price, address: '总部', sum: 24 }),
  )
  await open('/paasrend/app')
  await expect(field(page, '送到')).toHaveValue('总部')
  await field(page, '送到').fill('分店')
  await press(page, '算总价')
  await expect(page.getByText('共24元。')).toBeVisible()
  price = 9
  await lookAtHelp(page)
  await expect(page.getByText('单价9元')).toBeVisible()
  await press(page, '订水')
  // The new price came from the service and the address from the member. The price was answered as
  // the number 9 and goes out as text.
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"to":"分店","price":"9"}')
})

test('a reading goes out as it was typed, though it was the same as the last one, which was corrected since', async ({
  page,
  open,
  install,
}) => {
  let last = 5
  const service = await install(
    {
      nodes: [input('压力'), button('存', call('post', 'check', sends(from('bar', [component, '压力']))))],
      created: [call('get', 'hydrant', { outputParams: [toField('压力', 'last')] })],
    },
    () => ({ last }),
  )
  await open('/paasrend/app')
  await expect(field(page, '压力')).toHaveValue('5')
  // Emptying the field first makes the second step a real change, although it ends at the 5 that
  // was loaded. Unlike the phone number above, this value is changed by the service afterwards,
  // and the typed 5 must win over the 7.
  for (const text of ['', '5']) await field(page, '压力').fill(text)
  last = 7
  await lookAtHelp(page)
  await press(page, '存')
  await expect.poll(() => lastOf(service, 'check')).toBe('check {"bar":"5"}')
})

test('an hour that was typed stays though its price was asked for and another one is suggested by now', async ({
  page,
  open,
  install,
}) => {
  let hour = '9点'
  const crane = sends(from('hour', [component, '钟点']), from('fee', [variable, 'fee']))
  const service = await install(
    {
      nodes: [
        input('钟点'),
        words('fee', `共${tag('费', variable, 'fee')}元。`),
        button(
          '算价',
          call('post', 'fee', { ...sends(crane.inputParams.body[0]!), outputParams: [takes('fee')] }),
        ),
        button('预订', call('post', 'crane', crane)),
      ],
      created: [call('get', 'free', { outputParams: [toField('钟点', 'hour')] })],
      variables: ['fee'],
    },
    () => ({ hour, fee: 85 }),
  )
  await open('/paasrend/app')
  await expect(field(page, '钟点')).toHaveValue('9点')
  await field(page, '钟点').fill('15点')
  await press(page, '算价')
  await expect(page.getByText('共85元。')).toBeVisible()
  // The next reading suggests 11点. The hour 15点 has been sent for its price but not booked, so it
  // still belongs to the member and has to be in the booking.
  hour = '11点'
  await lookAtHelp(page)
  await press(page, '预订')
  await expect.poll(() => lastOf(service, 'crane')).toBe('crane {"hour":"15点","fee":"85"}')
})

// Each row pairs what is typed with another way of writing the same value. Months count from zero
// in `Date`, so the third row is midnight on 1 January 2027 in local time.
for (const [what, typed, written] of [
  ['a number', '12', 12],
  ['a day with its first second', '2027-01-01', '2027-01-01 00:00:00'],
  ['a day in milliseconds', '2027-01-01', new Date(2027, 0, 1).getTime()],
  ['an amount with its decimals', '1300', '1300.00'],
] as const)
  test(`nobody is asked because the platform writes ${what} where a field has its text`, async ({
    page,
    open,
    install,
  }) => {
    // Empty at first, so the opening reading has no value for the field. The key is added after
    // the save, as if the service had stored the typed value in its own notation.
    const branch: { since?: string | number } = {}
    const since = toField('从', 'since')
    const save = sends(from('since', [component, '从']), from('memo', [component, '备注']))
    await install(
      {
        nodes: [input('从'), input('备注'), button('保存', call('post', 'save', save))],
        created: [call('get', 'branch', { outputParams: [since] })],
      },
      name => (name === 'save' ? {} : branch),
    )
    await open('/paasrend/app')
    await field(page, '从').fill(typed)
    await press(page, '保存')
    branch.since = written
    // An unsaved memo gives the page something to lose. If 12 and "12" were taken for different
    // values, the look would find a conflict with it and the message below could appear.
    await field(page, '备注').fill('漏水')
    await lookAtHelp(page)
    await expect(field(page, '备注')).toHaveValue('漏水')
    // `toBeHidden` also holds for text that is not on the page at all. The check of the memo
    // stands before it.
    await expect(page.getByText('页面内容已更新')).toBeHidden()
  })

test('a remark that was saved and then deleted again stays deleted', async ({ page, open, install }) => {
  let note = ''
  const service = await install(
    {
      nodes: [input('备注'), button('保存', call('post', 'save', sends(from('note', [component, '备注']))))],
      created: [call('get', 'sheet', { outputParams: [toField('备注', 'note')] })],
    },
    name => (name === 'sheet' ? { note } : {}),
  )
  await open('/paasrend/app')
  await field(page, '备注').fill('漏水')
  await press(page, '保存')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"note":"漏水"}')
  // From here the service answers with the saved remark, while the field has been cleared. An
  // emptied field must count as an edit like any other, or the look would bring 漏水 back.
  note = '漏水'
  await field(page, '备注').fill('')
  await lookAtHelp(page)
  await expect(field(page, '备注')).toHaveValue('')
})

/** Calculates price times amount when the amount is left. */
function amountOf(price: [number, string]) {
  // 价 and 数 in the formula are names that the object after it ties to their sources. The price may
  // come from a page variable or a field, while the amount is read from its field. With a price of
  // 5 and no amount, the sum becomes 0.
  const sum = calculates([variable, 'sum'], '价*数', { 价: price, 数: [component, '数量'] })
  const actionModel = { actionData: [{ eventType: 'blur', actions: [sum] }] }
  return { ...input('数量'), actionModel }
}
const sumWords = words('sum', `共${tag('计', variable, 'sum')}元。`)

// The same path is used to store the answered price, to calculate with it and to send it, so one
// entry moves the price entirely from a variable to a field. Without the cast the array would be
// typed as a list of mixed values and not as the pair that `amountOf` takes.
for (const [where, price] of Object.entries({
  'the page': [variable, 'price'] as [number, string],
  'a field': [component, '单价'] as [number, string],
}))
  test(`a new price is in ${where}, though a sum was made of the empty amount`, async ({
    page,
    open,
    install,
  }) => {
    let now = 5
    const order = sends(from('price', price), from('sum', [variable, 'sum']))
    const service = await install(
      {
        nodes: [sumWords, input('单价'), amountOf(price), button('下单', call('post', 'order', order))],
        created: [call('get', 'price', { outputParams: [to(price, ['data', 'price'])] })],
        variables: ['price', 'sum'],
      },
      () => ({ price: now }),
    )
    await open('/paasrend/app')
    // Focus and blur without typing are enough to run the calculation. The sum of 0 is then a
    // value that the page has written itself, and it must not make the page hold on to the old
    // price of 5.
    await field(page, '数量').focus()
    await field(page, '数量').blur()
    await expect(page.getByText('共0元。')).toBeVisible()
    now = 6
    await lookAtHelp(page)
    await press(page, '下单')
    await expect.poll(() => lastOf(service, 'order')).toContain('"price":"6"')
  })

test('a ticket has its new state, though its amount was touched', async ({ page, open, install }) => {
  let state = '待审'
  const amount = toField('数量', 'amount')
  const values = ['state', 'sum', 'price'].map(code => from(code, [variable, code]))
  await install(
    {
      nodes: [
        words('state', `状态${tag('态', variable, 'state')}。`),
        sumWords,
        amountOf([variable, 'price']),
        button('保存', call('post', 'save', sends(...values))),
      ],
      created: [call('get', 'one', { outputParams: [takes('state'), takes('price'), takes('sum'), amount] })],
      variables: ['state', 'price', 'sum'],
    },
    () => ({ state, price: 5, sum: 50, amount: 10 }),
  )
  await open('/paasrend/app')
  await expect(field(page, '数量')).toHaveValue('10')
  await field(page, '数量').focus()
  await field(page, '数量').blur()
  // The sum is 50 before and after the calculation, so there is no new text to wait for.
  await calm(page)
  state = '已审'
  await lookAtHelp(page)
  await expect(page.getByText('状态已审。')).toBeVisible()
})

test('the hour that was booked stays chosen, though it is taken now', async ({ page, open, install }) => {
  const hours = [{ key: '9', value: '九点' }]
  // Writes the answered list into the options of the select, not into its value. The call hangs on
  // the teacher's field, so the select gets its hours from there and not on creation.
  const free = {
    code: [component, '时段', 'attr:options'],
    dataType: 'ARRAY',
    assignType: 2,
    rightValue: ['data'],
  }
  const read = call('get', 'free', {
    ...asks('get', from('who', [component, '老师'])),
    outputParams: [free as ParamRow],
  })
  await install(
    {
      nodes: [
        input('老师', read),
        formField(compNames.select, '时段', '时段', {}),
        button('预约', call('post', 'book', sends(from('hour', [component, '时段'])))),
      ],
    },
    name => (name === 'free' ? [...hours] : {}),
  )
  await open('/paasrend/app')
  await field(page, '老师').fill('林')
  await press(page, '时段')
  await page.getByRole('option', { name: '九点' }).click()
  await press(page, '预约')
  // Leaves the service without a free hour. The select must go on showing 九点 although a new list
  // would no longer contain it.
  hours.pop()
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '时段' })).toContainText('九点')
})

// The second value names the field that is filled in after the pull, and 备注 also makes the test
// change tabs first. With its tab open the date moves on to the new day; with its tab closed the
// save carries the day before.
for (const [who, where, day] of [
  ['that stayed open', '司机', '2027-03-02'],
  ['whose tab with the day is closed', '备注', '2027-03-01'],
] as const)
  test(`a register ${who} has the day ${day} after a pull the next morning`, async ({
    page,
    open,
    install,
  }) => {
    const date = formField(compNames.date, '日期', '日期', { defaultValue: 'currDate,0,d' })
    const save = sends(from('day', [component, '日期']))
    const service = await install(
      {
        nodes: [
          tabs({ 登记: [date, input('司机')], 其他: [input('备注')] }),
          button('保存', call('post', 'save', save)),
        ],
      },
      () => ({}),
    )
    // The clock has to be in place before the page opens, since the date starts from the current
    // day. It begins on 1 March at 18:00, and fifteen hours later it is 09:00 on 2 March, so
    // midnight has passed once.
    await page.clock.install({ time: new Date(2027, 2, 1, 18) })
    await open('/paasrend/app')
    await expect(page.getByText('2027-03-01')).toBeVisible()
    if (where === '备注') await page.getByRole('tab', { name: '其他' }).click()
    await page.clock.fastForward('15:00:00')
    await pull(page)
    await field(page, where).fill('王')
    await press(page, '保存')
    await expect.poll(() => lastOf(service, 'save')).toBe(`save {"day":"${day}"}`)
  })

test('a refused save brings the newest version, though the page has saved an earlier one', async ({
  page,
  open,
  install,
}) => {
  let version = 1
  const all = [from('version', [variable, 'version']), from('tone', [component, '音量'])]
  const service = await install(
    {
      nodes: [
        words('version', `第${tag('版', variable, 'version')}版。`),
        input('音量'),
        button('保存', call('post', 'save', { ...sends(...all), outputParams: [takes('version')] })),
      ],
      created: [call('get', 'bell', { outputParams: [takes('version')] })],
      variables: ['version'],
    },
    name => {
      if (name === 'bell') return { version }
      // Accepts a save only if it carries the current version. The first sends 1, is accepted and
      // raises the version to 2. Once the test sets 3, the next save still sends 2 and is refused.
      // The closing quote in the pattern keeps 1 from matching 10. `service` can be used here
      // because the function runs for `save` only after `install` has returned.
      const isOld = !lastOf(service, 'save').includes(`"version":"${version}"`)
      return isOld ? { code: 500, message: '请刷新' } : { version: ++version }
    },
  )
  await open('/paasrend/app')
  await field(page, '音量').fill('4')
  await press(page, '保存')
  await expect(page.getByText('第2版。')).toBeVisible()
  await lookAtHelp(page)
  await field(page, '音量').fill('5')
  version = 3
  await page.waitForTimeout(1600)
  await press(page, '保存')
  // The refused save must have gone out before the pull. Its tone of 5 was not stored, so the pull
  // may bring version 3 but has to leave the field alone.
  await expect.poll(() => lastOf(service, 'save')).toContain('"tone":"5"')
  await pull(page)
  await expect(page.getByText('第3版。')).toBeVisible()
  await expect(field(page, '音量')).toHaveValue('5')
})

test('a driver who was entered stays for the next load, though the fee has changed', async ({
  page,
  open,
  install,
}) => {
  let fee = 30
  const driver = toField('司机', 'driver')
  const all = [
    from('fee', [variable, 'fee']),
    from('driver', [component, '司机']),
    from('tons', [component, '吨数']),
  ]
  // Runs when the load has been accepted and empties the tons alone. The driver stays in the field
  // for the next load, although the service keeps suggesting 老周.
  const clear = set(fixed([component, '吨数'], ''))
  const service = await install(
    {
      nodes: [
        words('fee', `每吨${tag('费', variable, 'fee')}元。`),
        input('司机'),
        input('吨数'),
        button('过磅', call('post', 'load', { ...sends(...all), returnActions: { success: [clear] } })),
      ],
      created: [call('get', 'fee', { outputParams: [takes('fee'), driver] })],
      variables: ['fee'],
    },
    () => ({ fee, driver: '老周' }),
  )
  await open('/paasrend/app')
  await field(page, '司机').fill('小王')
  await field(page, '吨数').fill('3')
  await press(page, '过磅')
  // Wait until the field has been emptied, or the action could still wipe out the 4 that is typed
  // further down.
  await expect(field(page, '吨数')).toHaveValue('')
  fee = 45
  await lookAtHelp(page)
  // The new fee has to be on the page before the second load is sent, as its body takes the fee
  // from the variable: 45, with the driver of the first load.
  await expect(page.getByText('每吨45元。')).toBeVisible()
  await field(page, '吨数').fill('4')
  await press(page, '过磅')
  await expect.poll(() => lastOf(service, 'load')).toBe('load {"fee":"45","driver":"小王","tons":"4"}')
})

test('a colleague’s newer reading shows after a reload beside a begun hint, though the member has published one before', async ({
  page,
  open,
  install,
}) => {
  let wind = 3
  const all = ['风力', '提示'].map(name => from(name, [component, name]))
  await install(
    {
      nodes: [
        input('风力'),
        input('提示'),
        button('发布', call('post', 'publish', sends(...all)), tip('已发布')),
      ],
      created: [call('get', 'board', { outputParams: [toField('风力', 'wind')] })],
    },
    () => ({ wind }),
  )
  await open('/paasrend/app')
  await expect(field(page, '风力')).toHaveValue('3')
  await field(page, '风力').fill('5')
  await press(page, '发布')
  // The tip stands after the call in the button's actions. Waiting for it lets the publishing go
  // first, before the service's reading changes to 7.
  await expectToast(page, '已发布')
  wind = 7
  await field(page, '提示').fill('大风')
  // Two fields part ways here: the wind was published as 5 and gives way to the newer 7, while the
  // hint has not been sent since it was typed and must outlast the reload.
  await page.reload()
  await expect(field(page, '风力')).toHaveValue('7')
  await expect(field(page, '提示')).toHaveValue('大风')
})

test('a picture that is replaced after it was saved stays, and nobody is asked', async ({
  page,
  open,
  install,
}) => {
  let profile = { id: 'm', photo: '' }
  // One path serves both directions: the id of the picture is read from here for the save and
  // written here from the answer.
  const photo = [component, '照片', 'detail', 'id'] as [number, ...string[]]
  const service = await install(
    {
      nodes: [
        formField(compNames.pictures, '照片', '照片', { type: 0 }),
        button('保存', call('post', 'save', sends(id, from('photo', photo)))),
      ],
      created: [call('get', 'profile', { outputParams: [takes('id'), to(photo, ['data', 'photo'])] })],
      variables: ['id'],
    },
    name => {
      // Cutting off five characters removes `save` and the space, which leaves the body as JSON.
      // The service thus remembers the picture that was really sent and answers with it from then
      // on.
      if (name === 'save') profile = { id: 'm', photo: JSON.parse(lastOf(service, 'save').slice(5)).photo }
      return profile
    },
  )
  const chooses = async (name: string) => {
    await page.locator('input[type=file]').setInputFiles(`public/covers/${name}.png`)
    await expect(page.getByRole('button', { name: `删除 ${name}.png` })).toBeVisible()
  }
  await open('/paasrend/app')
  await chooses('job')
  await press(page, '保存')
  await expect.poll(() => profile.photo).not.toBe('')
  // The second picture is not saved, so the service still answers with the first. The look has to
  // keep the newer choice without opening a dialog about the difference.
  await chooses('class')
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '删除 class.png' })).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a temperature that was corrected and saved comes back with its patient after a reload beside a begun report', async ({
  page,
  open,
  install,
}) => {
  let patient = { id: 'p2', temperature: '38', note: '咳嗽' }
  const choose = set(to([variable, 'patient'], [loopItem, 'id']))
  const read = call('get', 'patient', {
    ...asks('get', from('id', [variable, 'patient'])),
    outputParams: [toField('体温', 'temperature'), toField('记录', 'note')],
  })
  const body = [
    from('patient', [variable, 'patient']),
    from('temperature', [component, '体温']),
    from('note', [component, '记录']),
  ]
  const service = await install(
    {
      nodes: [
        cards('list', [words('row', `床${tag('号', loopItem, 'id')}`, choose, read)], records('patients')),
        input('体温'),
        input('记录'),
        button('保存', call('post', 'save', sends(...body))),
        input('交班说明'),
        button('交班', call('post', 'hand', sends(from('text', [component, '交班说明'])))),
      ],
      variables: ['patient'],
    },
    name => {
      // Lays the saved values over the old ones, so a later reading returns 37.7 instead of 38.
      if (name === 'save') patient = { ...patient, ...JSON.parse(lastOf(service, 'save').slice(5)) }
      return name === 'patients' ? [{ id: 'p2' }] : patient
    },
  )
  await open('/paasrend/app')
  await page.getByText('床p2').click()
  await expect(field(page, '体温')).toHaveValue('38')
  await field(page, '体温').fill('37.7')
  await press(page, '保存')
  await expect.poll(() => patient.temperature).toBe('37.7')
  // This text is not handed over before the reload, so the page has something unsaved to bring
  // back along with the patient.
  await field(page, '交班说明').fill('先写着')
  await page.reload()
  await expect(field(page, '交班说明')).toHaveValue('先写着')
  await field(page, '记录').fill('吃药')
  await press(page, '保存')
  // No row is clicked after the reload. The body is right only if the chosen patient, the
  // corrected temperature and the newly typed note belong together again: p2, 37.7 and 吃药.
  await expect
    .poll(() => lastOf(service, 'save'))
    .toBe('save {"patient":"p2","temperature":"37.7","note":"吃药"}')
})
