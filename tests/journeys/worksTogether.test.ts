/*
 * Plays journeys of members whose page stays open while the records behind it change. Each test
 * installs a small low-code application together with a function that answers its calls, often by
 * the name of the interface. In many tests those answers come from local variables, and a change
 * to one of them between two steps plays the part of a colleague or of the service. The page then
 * reads again after a look elsewhere, a pull, a reload or a tap, and the test checks the screen or
 * the last body sent. Order matters throughout: the change has to precede the new read, and a hold
 * has to be set before the return that sets off the held call.
 */
import {
  cards,
  component,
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
import { dataKinds } from '../../src/lowcode/records/references'
import { expect, expectToast, signInByHand } from './fixture'
import { calm, field, lookAtHelp, pageEvents, press, pull, test } from './support/applications'
import { removes, takesRows } from './support/rows'
import {
  asks,
  button,
  calculates,
  call,
  input,
  lastOf,
  openPage,
  records,
  sends,
  takes,
  tip,
  toField,
  view,
  words,
} from './support/runs'

/** Members who work on the same records at the same time, each on a page that stays open. */

const id = from('id', [variable, 'id'])
/**
 * Reads the keys of the ticked rows as one value. With a single key left the body carries plain
 * text, as in "ids":"笔" of the order test below, and no array.
 */
const ticked = from('ids', [component, 'list', 'selectedRowKeys'])
/**
 * Spread into the options of a list, so that a tap on a row ticks it and ticked has keys to read.
 * The const keeps the literal type of 'multiple', which would otherwise widen to string.
 */
const toTick = { isOpenCheckMode: true, checkType: 'multiple' as const }
/** Shows a button only in this state. */
const shown = (name: string, state: string) => [
  view(name, 'hide'),
  { conditionGroup: when([[variable, 'state'], 'eq', state]), actions: [view(name, 'show')] },
]

// The helper shown hides a button before it tests the state, so each answer decides afresh. With
// 待处理 both buttons are hidden and 撤回 comes back; with 退回 it is 再次提交. The hard part is that the
// answer to the submit ran these actions after the first read did, and the read on return must
// still win over it.
test('a report that the workshop has sent back can be submitted again, though the answer to it had shown other buttons', async ({
  page,
  open,
  install,
}) => {
  // One object is the record for both interfaces. The answer to submit writes into it and later
  // reads return the same object, so an assignment to its state is enough to change the next read.
  // Both values start empty, so neither conditional button shows at first.
  const report = { id: '', state: '' }
  // Shared by the read and by both submit buttons, so that any of their answers fills the same
  // variables and sets the buttons by the same rule.
  const buttons = {
    outputParams: [takes('id'), takes('state')],
    returnActions: { success: [...shown('撤回', '待处理'), ...shown('再次提交', '退回')] },
  }
  const submit = (name: string) => button(name, call('post', 'submit', { ...sends(id), ...buttons }))
  await install(
    {
      nodes: [submit('提交'), button('撤回'), submit('再次提交')],
      created: [call('get', 'report', buttons)],
      variables: ['id', 'state'],
    },
    name => (name === 'submit' ? Object.assign(report, { id: 'r1', state: '待处理' }) : report),
  )
  await open('/paasrend/app')
  await press(page, '提交')
  await expect(page.getByRole('button', { name: '撤回' })).toBeVisible()
  // No call from this page makes this change, so the page has to read again to learn of it.
  report.state = '退回'
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '再次提交' })).toBeVisible()
  // Checked once the new button is there, so that the absence belongs to the new state and not to
  // a page that is still loading.
  await expect(page.getByRole('button', { name: '撤回' })).toHaveCount(0)
})

test('a visit that was let in here shows the next button once a colleague has taken it on', async ({
  page,
  open,
  install,
}) => {
  // Goes from 待到 to 已到 by the tap in this test and on to 已通知 by the assignment further down. In
  // the first state neither condition holds, so both conditional buttons stay hidden.
  let state = '待到'
  // Runs when the page is created and again after arrive. The answer to arrive is bound to nothing
  // itself, so the buttons change through this nested read.
  const read = call('get', 'visit', {
    outputParams: [takes('id'), takes('state')],
    returnActions: { success: [...shown('通知', '已到'), ...shown('签退', '已通知')] },
  })
  await install(
    {
      nodes: [
        button('签到', call('post', 'arrive', { returnActions: { success: [read] } })),
        button('通知'),
        button('签退'),
      ],
      created: [read],
      variables: ['id', 'state'],
    },
    name => {
      // Set before the answer is built, so that the read which follows the arrival already finds
      // 已到.
      if (name === 'arrive') state = '已到'
      return { id: 'v', state }
    },
  )
  await open('/paasrend/app')
  await press(page, '签到')
  await expect(page.getByRole('button', { name: '通知' })).toBeVisible()
  // Lets the page settle before the state changes. Otherwise a read that the tap set off could
  // bring the change, and the test would pass without the return having done anything.
  await calm(page)
  state = '已通知'
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '签退' })).toBeVisible()
  await expect(page.getByRole('button', { name: '通知' })).toHaveCount(0)
})

test('a report that was sent back can be submitted again, though the steps that were read after it had hidden that', async ({
  page,
  open,
  install,
}) => {
  let state = '草稿'
  // These actions can show the button but never hide it. For a state other than the two listed
  // they leave it as it was, so whatever hid it last keeps its effect.
  const isOpen = ['草稿', '退回'].map(at => ({
    conditionGroup: when([[variable, 'state'], 'eq', at]),
    actions: [view('提交', 'show')],
  }))
  // Hides the button whatever the state is. When the page is read again, the show of the report
  // has to win over this later hide, or a report in state 退回 could not be submitted.
  const steps = call('get', 'steps', {
    ...asks('get', from('report', [variable, 'id'])),
    outputParams: [takes('steps')],
    returnActions: { success: [view('提交', 'hide')] },
  })
  // Submitting leaves the state at 草稿, for which the report's own rule would show the button. Its
  // absence after the tap is therefore the work of the steps alone. The submit gets the answer
  // with the steps, too, but binds nothing from it.
  await install(
    {
      nodes: [
        words('state', `报告${tag('态', variable, 'state')}。`),
        words('steps', `共${tag('步', variable, 'steps')}步。`),
        button('提交', call('post', 'submit', { ...sends(id), returnActions: { success: [steps] } })),
      ],
      created: [
        call('get', 'report', {
          outputParams: [takes('id'), takes('state')],
          returnActions: { success: isOpen },
        }),
      ],
      variables: ['id', 'state', 'steps'],
    },
    name => (name === 'report' ? { id: 'r', state } : { steps: 2 }),
  )
  await open('/paasrend/app')
  await press(page, '提交')
  // The number of steps and the hiding come from the same answer, so the text is awaited before
  // the button is expected to be gone.
  await expect(page.getByText('共2步。')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toHaveCount(0)
  state = '退回'
  await lookAtHelp(page)
  await expect(page.getByText('报告退回。')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeVisible()
})

test('who comes back and saves at once saves the phone that a colleague has corrected', async ({
  page,
  open,
  install,
}) => {
  let phone = '138001'
  const service = await install(
    {
      nodes: [
        input('电话'),
        button('保存', call('post', 'save', sends(id, from('phone', [component, '电话'])))),
      ],
      created: [call('get', 'customer', { outputParams: [takes('id'), toField('电话', 'phone')] })],
      variables: ['id'],
    },
    () => ({ id: 'c', phone }),
  )
  await open('/paasrend/app')
  await expect(field(page, '电话')).toHaveValue('138001')
  phone = '137777'
  // Held before the return, so that the tap on 保存 falls while the phone is still being read.
  // Without this the answer could be in before the tap, and the wait would not be tested.
  const answer = service.hold('customer')
  await lookAtHelp(page)
  await press(page, '保存')
  // The save has to wait for this answer. Had it gone out at the tap, it would have carried
  // 138001.
  answer()
  // The last call is compared as one text of name and JSON body, so the order of the fields in
  // sends counts as well. It is polled because the call leaves some time after the tap.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"c","phone":"137777"}')
})

test('the sum of a begun amount stays if the platform only knows that of the old one', async ({
  page,
  open,
  install,
}) => {
  let order = { id: 'o', price: '10', amount: '1', sum: '10' }
  // Hangs on the input of the amount. The price is a mere variable here, so it has no input of its
  // own to start the calculation.
  const adds = calculates([variable, 'sum'], 'price * amount', {
    price: [variable, 'price'],
    amount: [component, '数量'],
  })
  await install(
    {
      nodes: [
        words('sum', `单价${tag('价', variable, 'price')}共${tag('计', variable, 'sum')}元。`),
        input('数量', adds),
        button('保存', call('post', 'save', sends(id, from('amount', [component, '数量'])))),
      ],
      created: [
        call('get', 'order', {
          outputParams: [...['id', 'price', 'sum'].map(takes), toField('数量', 'amount')],
        }),
      ],
      variables: ['id', 'price', 'sum'],
    },
    () => order,
  )
  await open('/paasrend/app')
  await expect(field(page, '数量')).toHaveValue('1')
  await field(page, '数量').fill('3')
  await expect(page.getByText('单价10共30元。')).toBeVisible()
  // The sum of the service fits its own amount of 1, as 12 * 1 = 12, but not the 3 that the member
  // has typed and not yet saved.
  order = { ...order, price: '12', sum: '12' }
  await lookAtHelp(page)
  // The new price is taken over while the sum stays at 10 * 3 = 30. Neither the 12 of the service
  // nor a recalculated 36 is expected at this point.
  await expect(page.getByText('单价12共30元。')).toBeVisible()
  await press(page, '保存')
  // After the save the service names the same amount as the field, so its sum fits again and is
  // taken over: 9 * 3 = 27.
  order = { ...order, price: '9', amount: '3', sum: '27' }
  await lookAtHelp(page)
  await expect(page.getByText('单价9共27元。')).toBeVisible()
})

// The two fields differ in where their value comes from: 实付 is filled by each read of an invoice,
// while 意见 is typed by the member and emptied after a decision that succeeded.
for (const [what, typed] of [
  ['amount', '实付'],
  ['opinion', '意见'],
] as const)
  test(`who has begun an ${what} for an invoice that a colleague has decided meanwhile goes on with the next one`, async ({
    page,
    open,
    install,
  }) => {
    // The head of the pile is the invoice to be decided next. A successful decision takes it off,
    // and the bare shift further down does the same for the colleague.
    const pile = [100, 200, 300].map(amount => ({ id: `i${amount}`, version: 1, amount }))
    const read = call('get', 'next', {
      outputParams: [to([variable, 'invoice'], ['data']), toField('实付', 'amount')],
    })
    const fields = [
      ...['id', 'version'].map(code => from(code, [variable, 'invoice', code])),
      from('paid', [component, '实付']),
      from('opinion', [component, '意见']),
    ]
    // The answering function refers to service before it is assigned. This works because the
    // branch for decide alone uses it, and no decision goes out before the page is open.
    const service = await install(
      {
        nodes: [
          words('now', `发票${tag('号', variable, 'invoice', 'id')}。`),
          input('实付'),
          input('意见'),
          button(
            '通过',
            call('post', 'decide', {
              ...sends(...fields),
              returnActions: { success: [set(fixed([component, '意见'], '')), read] },
            }),
          ),
        ],
        created: [read],
        variables: ['invoice'],
      },
      name => {
        if (name === 'next') return pile[0]
        // The last recorded decision is the one being answered. It succeeds if it names the head
        // of the pile, which is then taken off. Once the pile is down to i300, a body with i200
        // gets code 500 and the message.
        return lastOf(service, 'decide').includes(pile[0]!.id)
          ? pile.shift()
          : { code: 500, message: '已处理' }
      },
    )
    await open('/paasrend/app')
    await expect(page.getByText('发票i100。')).toBeVisible()
    await press(page, '通过')
    await expect(page.getByText('发票i200。')).toBeVisible()
    await calm(page)
    await field(page, typed).fill('90')
    // Now i300 is the head, while the page still shows i200 with an entry begun on it.
    pile.shift()
    await lookAtHelp(page)
    // The begun entry keeps the page on i200. Were the invoice exchanged silently, what was typed
    // for one record would stand beside another.
    await expect(page.getByText('发票i200。')).toBeVisible()
    await press(page, '通过')
    await expectToast(page, '已处理')
    await lookAtHelp(page)
    // After the refusal the page can leave i200, but with a begun entry the step to the next
    // invoice has to be confirmed.
    await page.getByText('确定').click()
    await expect(page.getByText('发票i300。')).toBeVisible()
    // A typed 90 is carried over to i300. If just the opinion was begun, 实付 takes the amount of
    // the new invoice, 300.
    await expect(field(page, '实付')).toHaveValue(typed === '实付' ? '90' : '300')
  })

// An empty array means that the list reads its rows itself. Otherwise the page reads them when it
// is created and hands them to the list. The length of this array picks the matching options of
// the list inside the test.
for (const [by, read] of Object.entries({
  'its own interface': [],
  'the page': [call('get', 'rows', { outputParams: [takesRows('items')] })],
}))
  test(`after a reload, what was ticked in a list that ${by} fills is ordered, if it is still there`, async ({
    page,
    open,
    install,
  }) => {
    let items = ['纸', '笔', '胶'].map(id => ({ id }))
    // When the page fills the list, its own interface is switched off so that there is one source
    // of rows. Otherwise the rows are looked up under data and items, so one shape of answer
    // serves both cases.
    const list = read.length
      ? { openInterfaceBind: false }
      : { ...records('rows'), dataKeys: ['data', 'items'] }
    const service = await install(
      {
        nodes: [
          cards('list', [words('row', `物${tag('名', loopItem, 'id')}`)], { ...list, ...toTick }),
          input('备注'),
          button('下单', call('post', 'order', sends(ticked, from('note', [component, '备注'])))),
        ],
        created: read,
      },
      () => ({ items }),
    )
    await open('/paasrend/app')
    await page.getByText('物纸').click()
    await page.getByText('物笔').click()
    await field(page, '备注').fill('急用')
    // Of the ticked 纸 and 笔 just 笔 is left. The reloaded page has to restore the ticks and drop
    // the one without a row, which gives "ids":"笔".
    items = items.slice(1)
    await page.reload()
    await expect(page.getByText('物胶')).toBeVisible()
    await expect(page.getByText('物纸')).toHaveCount(0)
    await press(page, '下单')
    await expect.poll(() => lastOf(service, 'order')).toBe('order {"ids":"笔","note":"急用"}')
  })

test('a form that was sent is gone once the platform says so, though the page hides it first and a tap has opened it', async ({
  page,
  open,
  install,
}) => {
  let state = '没报'
  // Tests the answer itself and not a variable of the page, so the condition depends on what the
  // latest read says.
  const isDone = when([[dataKinds.reply, 'data', 'state'], 'eq', '已报'])
  // Three actions compete for the field: the page hides it when created, the tap on 我要报 shows it,
  // and a read that says 已报 hides it. While the state is 没报 the read does nothing, so the tap has
  // the last word until the form is sent.
  await install(
    {
      nodes: [
        words('open', '我要报', view('经过', 'show')),
        input('经过'),
        button('交', call('post', 'hand', sends(from('what', [component, '经过']))), tip('已交')),
      ],
      created: [
        view('经过', 'hide'),
        call('get', 'state', {
          returnActions: { success: [{ conditionGroup: isDone, actions: [view('经过', 'hide')] }] },
        }),
      ],
    },
    name => {
      if (name === 'hand') state = '已报'
      return { state }
    },
  )
  await open('/paasrend/app')
  await page.getByText('我要报').click()
  await field(page, '经过').fill('漏水')
  await press(page, '交')
  await expectToast(page, '已交')
  // The state has been 已报 since the form was handed in, so this read meets the condition. Its hide
  // has to win over the show that the member's tap left behind.
  await lookAtHelp(page)
  await expect(field(page, '经过')).toHaveCount(0)
})

for (const [way, seeAgain] of Object.entries({ 'a look elsewhere': lookAtHelp, 'a pull': pull }))
  test(`what a search by POST has found stays by its word after ${way}`, async ({ page, open, install }) => {
    // Writes into the data of the list, the same place that the list fills from its own rows. A
    // plain refresh of those rows would therefore wipe out what the search has found.
    const find = call('post', 'find', {
      ...asks('post', from('word', [component, '搜索'])),
      outputParams: [to([component, 'list', 'data'], ['data'], 'ARRAY')],
    })
    const names = [{ id: '甲' }, { id: '乙' }]
    await install(
      {
        nodes: [
          input('搜索'),
          button('查询', find),
          cards('list', [words('row', `行${tag('名', loopItem, 'id')}`)], records('rows')),
        ],
      },
      name => (name === 'find' ? names.slice(1) : names),
    )
    await open('/paasrend/app')
    await expect(page.getByText('行甲')).toBeVisible()
    await field(page, '搜索').fill('乙')
    await press(page, '查询')
    await expect(page.getByText('行甲')).toHaveCount(0)
    await seeAgain(page)
    await expect(page.getByText('行乙')).toBeVisible()
    // 乙 is in both answers, so the absence of 甲 is what proves that the unfiltered rows have not
    // come back.
    await expect(page.getByText('行甲')).toHaveCount(0)
  })

test('nobody is asked about a claim with a number of its own because their sign-in ended', async ({
  page,
  open,
  install,
}) => {
  // Counts the reads of new, so the id in a body tells which read it came from.
  let number = 0
  // As long as this holds, a save is answered with 401. The number is still handed out, so the
  // page opens normally and the ended sign-in shows at the first submit.
  let isOver = true
  const service = await install(
    {
      nodes: [
        input('事由'),
        button('提交', call('post', 'save', sends(id, from('why', [component, '事由'])))),
      ],
      created: [call('get', 'new', { outputParams: [takes('id')] })],
      variables: ['id'],
    },
    name => (name === 'new' ? { id: `d${++number}` } : isOver ? 401 : {}),
  )
  await open('/paasrend/app')
  await field(page, '事由').fill('出差')
  await press(page, '提交')
  await signInByHand(page)
  isOver = false
  await expect(field(page, '事由')).toHaveValue('出差')
  await calm(page)
  await press(page, '提交')
  // The claim keeps d1, the number it was begun with, even if signing in made the page fetch
  // another. The second tap sends it with no question in between.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"d1","why":"出差"}')
})

test('a member is told after a reload that the rows beside their text could not be read', async ({
  page,
  open,
  install,
}) => {
  let isLost = false
  await install(
    {
      nodes: [
        cards('list', [words('row', `物${tag('名', loopItem, 'id')}`)], { openInterfaceBind: false }),
        input('备注'),
        button('下单', call('post', 'order', sends(from('note', [component, '备注'])))),
      ],
      created: [call('get', 'cart', { outputParams: [takesRows('items')] })],
    },
    () => (isLost ? 500 : { items: [{ id: '纸' }] }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('物纸')).toBeVisible()
  await field(page, '备注').fill('急用')
  // Set after the text was typed and just before the reload, so that there is an entry to restore
  // and the read that fails is the one of the reloaded page.
  isLost = true
  await page.reload()
  await expectToast(page, '操作失败，请稍后重试')
  await expect(field(page, '备注')).toHaveValue('急用')
})

test('who comes back and taps before the page has gone on to the next invoice does not approve one they have not seen', async ({
  page,
  open,
  install,
}) => {
  const pile = ['i100', 'i200']
  const service = await install(
    {
      nodes: [
        words('now', `发票${tag('号', variable, 'invoice')}。`),
        button('通过', call('post', 'decide', sends(from('id', [variable, 'invoice'])))),
      ],
      created: [call('get', 'next', { outputParams: [to([variable, 'invoice'], ['data', 'id'])] })],
      variables: ['invoice'],
    },
    () => ({ id: pile[0] }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('发票i100。')).toBeVisible()
  pile.shift()
  // Keeps i100 on the screen while i200 is already next, so the tap falls in the gap between the
  // two.
  const answer = service.hold('next')
  await lookAtHelp(page)
  await press(page, '通过')
  answer()
  await expectToast(page, '内容已更新，请确认后重新提交')
  await expect(page.getByText('发票i200。')).toBeVisible()
  // An empty text means that no such call was made. Since an absent call cannot be waited for,
  // this comes after the notice and the new invoice have appeared.
  expect(lastOf(service, 'decide')).toBe('')
})

test('a form is sent although a service hangs that only fills another field', async ({
  page,
  open,
  install,
}) => {
  const service = await install(
    {
      nodes: [
        input('余额'),
        input('备注'),
        button('提交', call('post', 'save', sends(from('note', [component, '备注'])))),
      ],
      created: [call('get', 'balance', { outputParams: [toField('余额', 'balance')] })],
    },
    () => ({ balance: '12' }),
  )
  await open('/paasrend/app')
  await expect(field(page, '余额')).toHaveValue('12')
  // The function that would release the answer is dropped, so this read never ends. The submit
  // need not wait for it because 余额 is not in its body, unlike the phone in the save further up.
  service.hold('balance')
  await field(page, '备注').fill('急用')
  await lookAtHelp(page)
  await press(page, '提交')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"note":"急用"}')
})

test('a remark goes out with the person to whom a colleague has given the task, though the service tells only their id', async ({
  page,
  open,
  install,
}) => {
  let handlerId = 'p1'
  // One path serves for writing and for reading: the answer's handlerId is put at id below the
  // variable handler, and the save takes it from there.
  const handler = [variable, 'handler', 'id']
  const service = await install(
    {
      nodes: [
        input('备注'),
        button(
          '提交',
          call('post', 'save', sends(id, from('handler', handler), from('note', [component, '备注']))),
        ),
      ],
      created: [call('get', 'task', { outputParams: [takes('id'), to(handler, ['data', 'handlerId'])] })],
      variables: ['id', 'handler'],
    },
    () => ({ id: 't', handlerId }),
  )
  await open('/paasrend/app')
  await field(page, '备注').fill('急用')
  handlerId = 'p2'
  await lookAtHelp(page)
  await press(page, '提交')
  // The page shows the handler nowhere, and the change from p1 to p2 goes out without a question
  // to the member.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"t","handler":"p2","note":"急用"}')
})

test('a claim that was saved keeps its id, though the page gets a new number each time', async ({
  page,
  open,
  install,
}) => {
  let number = 0
  const why = from('why', [component, '事由'])
  // The page's first read and the save both write to the variable id, so c1 replaces new1. The
  // read on return brings a higher number, which must not replace c1, or the submit would name a
  // claim that was never saved.
  const service = await install(
    {
      nodes: [
        input('事由'),
        button('保存', call('post', 'save', { ...sends(id, why), outputParams: [takes('id')] }), tip('已存')),
        button('提交', call('post', 'submit', sends(id, why))),
      ],
      created: [call('get', 'new', { outputParams: [takes('id')] })],
      variables: ['id'],
    },
    name => ({ id: name === 'new' ? `new${++number}` : 'c1' }),
  )
  await open('/paasrend/app')
  await field(page, '事由').fill('出差')
  await press(page, '保存')
  await expectToast(page, '已存')
  await lookAtHelp(page)
  await press(page, '提交')
  await expect.poll(() => lastOf(service, 'submit')).toBe('submit {"id":"c1","why":"出差"}')
})

test('a page that begins without a draft begins so after a reload, too, and says nothing', async ({
  page,
  open,
  install,
}) => {
  // The page deals with the failed read itself by giving id a value of its own. That makes the
  // absence of a draft an ordinary start and no error to report.
  const none = { fail: [set(fixed([variable, 'id'], '无'))] }
  await install(
    {
      nodes: [
        input('事由'),
        button('提交', call('post', 'save', sends(id, from('why', [component, '事由'])))),
      ],
      created: [call('get', 'draft', { outputParams: [takes('id')], returnActions: none })],
      variables: ['id'],
    },
    () => ({ code: 404 }),
  )
  await open('/paasrend/app')
  await field(page, '事由').fill('出差')
  await page.reload()
  await expect(field(page, '事由')).toHaveValue('出差')
  // A notice may turn up late, and a count of zero would pass at once. The page therefore has to
  // settle before the check.
  await calm(page)
  await expect(page.locator('.van-toast')).toHaveCount(0)
})

test('a device that was looked up stays though the page has another one to show next', async ({
  page,
  open,
  install,
}) => {
  let next = 'd1'
  // Shared by the page's own read and by the search, so both write the same variable and a later
  // read could overwrite what the member looked up.
  const outputParams = [takes('id')]
  const service = await install(
    {
      nodes: [
        words('device', `设备${tag('号', variable, 'id')}。`),
        input('编号'),
        button('查询', call('post', 'find', { ...sends(from('no', [component, '编号'])), outputParams })),
        button('签到', call('post', 'sign', sends(id))),
      ],
      created: [call('get', 'next', { outputParams })],
      variables: ['id'],
    },
    name => ({ id: name === 'find' ? 'd2' : next }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('设备d1。')).toBeVisible()
  await field(page, '编号').fill('2')
  await press(page, '查询')
  await expect(page.getByText('设备d2。')).toBeVisible()
  // From here the page's own read offers d3. The sign-in must still name d2, which the member
  // asked for.
  next = 'd3'
  await lookAtHelp(page)
  await press(page, '签到')
  await expect.poll(() => lastOf(service, 'sign')).toBe('sign {"id":"d2"}')
})

test('a list from which a tap has taken what is done shows what comes later', async ({
  page,
  open,
  install,
}) => {
  let rows = [{ id: '甲' }, { id: '乙' }]
  const task = [variable, 'task']
  // A tap on a row stores its id in task, which then says both what to send and which row to take
  // out once the call has succeeded.
  const done = { ...sends(from('id', task)), returnActions: { success: [removes(task)] } }
  await install(
    {
      nodes: [
        cards(
          'list',
          [words('row', `行${tag('名', loopItem, 'id')}`, set(to(task, [loopItem, 'id'])))],
          records('rows'),
        ),
        button('完成', call('post', 'done', done)),
      ],
      variables: ['task'],
    },
    () => rows,
  )
  await open('/paasrend/app')
  await page.getByText('行甲').click()
  await press(page, '完成')
  await expect(page.getByText('行甲')).toHaveCount(0)
  // Until now the service has still listed 甲, so its disappearance was the work of the removal on
  // the page. A list changed in this way must still accept new rows from its interface, here 丙.
  rows = [{ id: '乙' }, { id: '丙' }]
  await lookAtHelp(page)
  await expect(page.getByText('行丙')).toBeVisible()
})

test('who comes back and submits at once sends the sum of the new price', async ({ page, open, install }) => {
  let price = '10'
  // Attached to both inputs, so a price that arrives in 单价 has to lead to a new 合计 just as a typed
  // amount does.
  const adds = calculates([component, '合计'], 'price * amount', {
    price: [component, '单价'],
    amount: [component, '数量'],
  })
  const service = await install(
    {
      nodes: [
        input('单价', adds),
        input('数量', adds),
        input('合计'),
        button(
          '提交',
          call('post', 'save', sends(from('price', [component, '单价']), from('sum', [component, '合计']))),
        ),
      ],
      created: [call('get', 'price', { outputParams: [toField('单价', 'price')] }), call('get', 'notices')],
    },
    () => ({ price }),
  )
  await open('/paasrend/app')
  await expect(field(page, '单价')).toHaveValue('10')
  await field(page, '数量').fill('2')
  await expect(field(page, '合计')).toHaveValue('20')
  price = '12'
  const answer = service.hold('price')
  // This answer feeds no field and is never released, so the submit may wait for the price but not
  // for this.
  service.hold('notices')
  await lookAtHelp(page)
  await press(page, '提交')
  answer()
  // At the tap the fields held 10 and 20. The body has to carry the new price together with its
  // own sum, 12 * 2 = 24, and not a mixture of both.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"price":"12","sum":"24"}')
})

test('a remark about a task that was finished elsewhere is not sent for the next one before the member has seen that', async ({
  page,
  open,
  install,
}) => {
  const tasks = ['t1', 't2']
  const task = [variable, 'task']
  const service = await install(
    {
      nodes: [
        words('now', `任务${tag('号', ...task)}。`),
        words('more', '去办结', openPage('finish')),
        input('备注'),
        button('提交', call('post', 'save', sends(from('id', task), from('note', [component, '备注'])))),
      ],
      created: [call('get', 'next', { outputParams: [to(task, ['data', 'id'])] })],
      variables: ['task'],
      more: [pageOf('finish', '办结', [button('办结', call('post', 'finish'), tip('已办结'))])],
    },
    name => {
      // Finishing on the second page takes t1 off the pile, so the first page finds t2 when it
      // reads again.
      if (name === 'finish') tasks.shift()
      return { id: tasks[0] }
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('任务t1。')).toBeVisible()
  await field(page, '备注').fill('漏水')
  await page.getByText('去办结').click()
  await press(page, '办结')
  await expectToast(page, '已办结')
  // Set while the other page is still open, because going back is what starts the read.
  const answer = service.hold('next')
  await page.goBack()
  await press(page, '提交')
  answer()
  // With a begun remark the change to t2 has to be confirmed before the notice is awaited; the
  // approval further up, where nothing was typed, has no such step.
  await page.getByText('确定').click()
  await expectToast(page, '内容已更新，请确认后重新提交')
  await expect(page.getByText('任务t2。')).toBeVisible()
  expect(lastOf(service, 'save')).toBe('')
})

// With post the button saves and the read follows as its success action; with get the button is
// the read itself. Either way the fields were last filled by a tap and not by the opening of the
// page.
for (const [way, method] of Object.entries({ 'a save': 'post', 'a tap': 'get' } as const))
  test(`an order that ${way} has read again goes out with the sum of the price that it names`, async ({
    page,
    open,
    install,
  }) => {
    const order = { id: 'o', price: '300', amount: '2', sum: '600' }
    const places = { price: [component, '单价'], amount: [component, '数量'] }
    const adds = calculates([component, '合计'], 'price * amount', places)
    const read = call('get', 'order', {
      outputParams: [
        takes('id'),
        toField('数量', 'amount'),
        toField('单价', 'price'),
        toField('合计', 'sum'),
      ],
    })
    const body = sends(id, from('price', places.price), from('sum', [component, '合计']))
    const saves = call('post', 'save', { ...body, returnActions: { success: [read] } })
    const service = await install(
      {
        nodes: [
          input('数量', adds),
          input('单价', adds),
          input('合计'),
          button('再读', method === 'get' ? read : saves),
          button('提交', call('post', 'submit', body)),
        ],
        created: [read],
        variables: ['id'],
      },
      () => order,
    )
    await open('/paasrend/app')
    await expect(field(page, '合计')).toHaveValue('600')
    await press(page, '再读')
    await calm(page)
    // Only the price changes, so the record's own sum of 600 no longer fits. The body has to carry
    // 350 * 2 = 700, worked out from the price that it names.
    order.price = '350'
    await lookAtHelp(page)
    await press(page, '提交')
    await expect.poll(() => lastOf(service, 'submit')).toBe('submit {"id":"o","price":"350","sum":"700"}')
  })

test('a mark is set at once, though the page is still reading what the tap will read anew', async ({
  page,
  open,
  install,
}) => {
  const read = call('get', 'training', { outputParams: [takes('id')] })
  const service = await install(
    {
      nodes: [
        words('training', `培训${tag('号', variable, 'id')}。`),
        button('签到', call('post', 'mark', { ...sends(id), returnActions: { success: [read] } })),
      ],
      created: [read],
      variables: ['id'],
    },
    () => ({ id: 't' }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('培训t。')).toBeVisible()
  // Never released, although the id in the body is what this read would bring. The mark must go
  // out all the same, since its success action reads the training again.
  service.hold('training')
  await lookAtHelp(page)
  await press(page, '签到')
  await expect.poll(() => lastOf(service, 'mark')).toBe('mark {"id":"t"}')
})

test('the end of a course is reported with the number that the page has got last', async ({
  page,
  open,
  install,
}) => {
  let number = 0
  const study = [variable, 'study']
  // The page course fetches a number into this variable when it is created and sends it back when
  // it is destroyed, so the report carries whatever number is held at that moment.
  const service = await install(
    {
      nodes: [words('learn', '去学习', openPage('course'))],
      more: [
        pageOf(
          'course',
          '课程',
          [words('now', `第${tag('次', ...study)}次。`), words('tips', '看提示', openPage('help'))],
          { variableConfig: [pageVariable('study', '')] },
          pageEvents({
            created: [call('get', 'begin', { outputParams: [to(study, ['data', 'id'])] })],
            beforeDestroy: [call('post', 'end', sends(from('id', study)))],
          }),
        ),
      ],
    },
    () => ({ id: ++number }),
  )
  await open('/paasrend/app')
  await page.getByText('去学习').click()
  await page.getByText('第1次。').waitFor()
  await page.getByText('看提示').click()
  await page.getByText('先填再交').waitFor()
  // The return from the help page runs begin a second time, which is why the text moves on to 第2次.
  await page.goBack()
  await page.getByText('第2次。').waitFor()
  await page.goBack()
  // The number 2 of the service goes out as text. The check looks for this part alone and leaves
  // the rest of the body open.
  await expect.poll(() => lastOf(service, 'end')).toContain('"id":"2"')
})

test('a report that was corrected after a save goes out with its new balance, also after a reload', async ({
  page,
  open,
  install,
}) => {
  const report = { id: 'r', income: '200', cost: '50', rest: '150' }
  const places = { income: [component, '收入'], cost: [component, '支出'] }
  const adds = calculates([component, '结余'], 'income - cost', places)
  const all = sends(id, from('cost', places.cost), from('rest', [component, '结余']))
  const service = await install(
    {
      nodes: [
        input('收入', adds),
        input('支出', adds),
        input('结余'),
        button('保存', call('post', 'save', all), tip('已存')),
        button('提交', call('post', 'submit', all)),
      ],
      created: [
        call('get', 'report', {
          outputParams: [
            takes('id'),
            toField('收入', 'income'),
            toField('支出', 'cost'),
            toField('结余', 'rest'),
          ],
        }),
      ],
      variables: ['id'],
    },
    () => report,
  )
  await open('/paasrend/app')
  await expect(field(page, '结余')).toHaveValue('150')
  await field(page, '支出').fill('70')
  await expect(field(page, '结余')).toHaveValue('130')
  await press(page, '保存')
  await expectToast(page, '已存')
  // The answering function does not store what is saved, so the record is brought up to date by
  // hand. What is typed next is then a change on top of a saved state.
  Object.assign(report, { cost: '70', rest: '130' })
  await field(page, '支出').fill('60')
  await expect(field(page, '结余')).toHaveValue('140')
  // The service now says 70 and 130, while the member last had 60 and 200 - 60 = 140. Both begun
  // values have to survive together, or 60 would go out beside a balance of 130.
  await page.reload()
  await expect(field(page, '支出')).toHaveValue('60')
  await calm(page)
  await press(page, '提交')
  await expect.poll(() => lastOf(service, 'submit')).toBe('submit {"id":"r","cost":"60","rest":"140"}')
})

test('the sum of a begun amount stays beside it, though a colleague has changed the amount, too', async ({
  page,
  open,
  install,
}) => {
  let complaint = { id: 'k', pay: '10' }
  // Runs on input and after each successful read. The sum is a variable that the service does not
  // supply, so it has to be worked out from what the field holds.
  const add = calculates([variable, 'sum'], 'pay + 5', { pay: [component, '赔付'] })
  await install(
    {
      nodes: [
        words('sum', `共${tag('计', variable, 'sum')}元。`),
        input('赔付', add),
        button('保存', call('post', 'save', sends(id, from('pay', [component, '赔付'])))),
      ],
      created: [
        call('get', 'complaint', {
          outputParams: [takes('id'), toField('赔付', 'pay')],
          returnActions: { success: [add] },
        }),
      ],
      variables: ['id', 'sum'],
    },
    () => complaint,
  )
  await open('/paasrend/app')
  await expect(page.getByText('共15元。')).toBeVisible()
  await field(page, '赔付').fill('30')
  await expect(page.getByText('共35元。')).toBeVisible()
  // Taken over, 50 would give a sum of 55. The field keeps the begun 30, so the sum beside it has
  // to stay at 30 + 5 = 35.
  complaint = { id: 'k', pay: '50' }
  await lookAtHelp(page)
  await expect(page.getByText('共35元。')).toBeVisible()
  await expect(field(page, '赔付')).toHaveValue('30')
})

test('a complaint that was taken over here can be closed with the begun answer, though another one comes first', async ({
  page,
  open,
  install,
}) => {
  let first = { id: 'k1', state: '新' }
  const read = call('get', 'complaint', {
    outputParams: [takes('id'), takes('state')],
    returnActions: { success: [...shown('接手', '新'), ...shown('结案', '办')] },
  })
  // Taking over and closing send the same body and then read the first complaint again. When 接手 is
  // tapped the answer is still empty.
  const complaint = { ...sends(id, from('answer', [component, '答复'])), returnActions: { success: [read] } }
  const service = await install(
    {
      nodes: [
        input('答复'),
        button('接手', call('post', 'take', complaint)),
        button('结案', call('post', 'close', complaint)),
      ],
      created: [read],
      variables: ['id', 'state'],
    },
    name => {
      if (name === 'take') first = { id: 'k1', state: '办' }
      return first
    },
  )
  await open('/paasrend/app')
  await press(page, '接手')
  await expect(page.getByRole('button', { name: '结案' })).toBeVisible()
  await calm(page)
  await field(page, '答复').fill('退款')
  // A plain refresh would put k2 in id and, by its state 新, show 接手 and hide 结案. The begun answer
  // belongs to k1, so both the id and the buttons have to stay with k1.
  first = { id: 'k2', state: '新' }
  await lookAtHelp(page)
  await press(page, '结案')
  await expect.poll(() => lastOf(service, 'close')).toBe('close {"id":"k1","answer":"退款"}')
})
