/*
 * Plays members' visits to low-code pages in a browser and checks that unsent changes to rows last
 * through a look elsewhere or a reload, and give way where the service knows better. A test
 * installs a page description with a function that answers its requests, changes rows, goes away,
 * then reads the shown text or the last request's body. The answering functions close over
 * variables of their test, so assigning one between two steps plays a colleague's write, which the
 * page learns with its next request. Because requests finish in their own time, steps wait for a
 * visible text or a toast before leaving.
 */
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  set,
  tag,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import { assignTypes } from '../../src/lowcode/records/params'
import type { ValueRef } from '../../src/lowcode/records/references'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, press, test } from './support/applications'
import { leaveAndReturn } from './support/away'
import { addRow, change, remove, rows } from './support/rows'
import { asks, button, call, input, lastOf, records, sends, takes, tip, words } from './support/runs'

/** Lists whose rows the member has filled in or changed, and what goes out with them later. */

const askSum = call('post', 'sum', { ...sends(rows), outputParams: [takes('sum')] })
/**
 * Reads 共18元。 once an answer with the sum 18 has been stored, so waiting for that text proves that
 * the rows went out with `askSum` and its answer came back. A page with this node has to declare
 * the variable `sum`.
 */
const sum = words('sum', `共${tag('计', variable, 'sum')}元。`)
/**
 * Sends the whole list as the page holds it at the moment of the press. The recorded body, such as
 * order {"rows":[{"id":"a"}]}, therefore shows both which rows were kept and in which order.
 */
const order = button('下单', call('post', 'order', sends(rows)))

test('an order whose amounts save themselves is the one that is submitted after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  const id = from('order', [variable, 'order'])
  // Joins the page's order number with the id and the amount of the card in which the input
  // stands, so that each amount is saved under its order.
  const item = sends(id, from('id', [loopItem, 'id']), from('amount', [loopItem, '数量']))
  // Counts how often an order was begun. The first one gets o1, so a page that began anew after
  // the look elsewhere and took that answer would submit o2, which has no amounts.
  let orders = 0
  const service = await install(
    {
      nodes: [
        cards('list', [input('数量', call('post', 'item', item))], records('list')),
        button('下单', call('post', 'submit', sends(id))),
      ],
      created: [call('post', 'begin', { outputParams: [takes('order')] })],
      variables: ['order'],
    },
    name => (name === 'begin' ? { order: `o${++orders}` } : [{ id: 'a' }]),
  )
  await open('/paasrend/app')
  await field(page, '数量').fill('3')
  await field(page, '数量').blur()
  // The amount must have reached the service under o1 before the member leaves; otherwise the last
  // check would say nothing about saved amounts.
  await expect.poll(() => lastOf(service, 'item')).toBe('item {"order":"o1","id":"a","amount":"3"}')
  await lookAtHelp(page)
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'submit')).toBe('submit {"order":"o1"}')
})

test('who was marked as absent still is after a look elsewhere, though that was handed in', async ({
  page,
  open,
  install,
}) => {
  const member = words('member', `${tag('名', loopItem, 'name')}${tag('态', loopItem, 'state')}。`)
  // Every request is answered with 出勤, even after the attendance was handed in. The 缺勤 at the end
  // can thus come only from the member's tap, not from fresh data.
  await install(
    {
      nodes: [
        cards('list', [member, button('缺勤', change(fixed('state', '缺勤')))], records('list')),
        button('提交', call('post', 'attendance', sends(rows)), tip('已提交')),
      ],
    },
    () => [{ id: 'a', name: '甲', state: '出勤' }],
  )
  await open('/paasrend/app')
  await press(page, '缺勤')
  await press(page, '提交')
  await expectToast(page, '已提交')
  await lookAtHelp(page)
  await expect(page.getByText('甲缺勤。')).toBeVisible()
})

/** Drinks whose size is chosen in their cards. */
const drinks = (...chosen: object[]) => ({
  nodes: [
    sum,
    cards(
      'list',
      [
        words('drink', `茶${tag('杯', loopItem, 'size')}。`),
        button('大杯', change(fixed('size', '大杯')), ...chosen),
      ],
      records('list'),
    ),
    order,
  ],
  variables: ['sum'],
})
/**
 * Whatever is not the list gets the sum, the order included. The list itself stays at 中杯, so a 大杯
 * in a later request must be the member's choice.
 */
const drinksAnswer = (name: string) => (name === 'list' ? [{ id: 'a', size: '中杯' }] : { sum: 18 })

test('a size that was chosen in a card is ordered after a look elsewhere, though its price was asked for', async ({
  page,
  open,
  install,
}) => {
  // Here `askSum` follows the change in the same tap, so the changed rows have already been sent
  // once when the member leaves. Having been sent for a price must not make the choice count as
  // settled.
  const service = await install(drinks(askSum), drinksAnswer)
  await open('/paasrend/app')
  await press(page, '大杯')
  await expect(page.getByText('共18元。')).toBeVisible()
  await lookAtHelp(page)
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"rows":[{"id":"a","size":"大杯"}]}')
})

test('a size that was chosen in a card is ordered after a look elsewhere and a reload', async ({
  page,
  open,
  install,
}) => {
  // Without `askSum` the tap makes the change alone. The reload then discards all that the page
  // holds in memory, so the size has to be restored from somewhere that outlives it.
  const service = await install(drinks(), drinksAnswer)
  await open('/paasrend/app')
  await press(page, '大杯')
  await expect(page.getByText('茶大杯。')).toBeVisible()
  await lookAtHelp(page)
  await page.reload()
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"rows":[{"id":"a","size":"大杯"}]}')
})

test('nobody is absent from the next lesson because they were from the last one', async ({
  page,
  open,
  install,
}) => {
  // The tuple type is needed because `lesson` is spread into `tag`, which a plain array of mixed
  // values would not allow.
  const lesson: [number, string] = [variable, 'lesson']
  // The lesson is asked for before the list is refreshed, since the roster's query carries the
  // lesson as its id. The same steps run on creation and whenever the page becomes visible, which
  // is how a return learns of the next lesson.
  const begin = [
    call('get', 'lesson', { outputParams: [takes('lesson')] }),
    { type: 'setView', target: 'list', value: 'refresh' },
  ]
  const roster = { ...records('roster'), paramsConfig: { query: [from('id', lesson)] } }
  let number = 1
  await install(
    {
      nodes: [
        words('lesson', `第${tag('课', ...lesson)}课。`),
        cards('list', [input('缺勤原因')], roster),
        button('提交', call('post', 'attendance', sends(from('lesson', lesson), rows)), tip('已提交')),
      ],
      created: begin,
      pageVisible: begin,
      variables: ['lesson'],
    },
    name => (name === 'lesson' ? { lesson: number } : [{ id: 'a' }]),
  )
  await open('/paasrend/app')
  await expect(page.getByText('第1课。')).toBeVisible()
  await calm(page)
  await field(page, '缺勤原因').fill('病假')
  await press(page, '提交')
  await expectToast(page, '已提交')
  // Set before the return, so that the request made on coming back is answered with lesson 2.
  number = 2
  await leaveAndReturn(page)
  await expect(page.getByText('第2课。')).toBeVisible()
  // Both lessons answer with a row whose id is a, so the row's id cannot tell them apart. Only the
  // lesson in the roster's query differs, and 病假 must not follow the id across it.
  await expect(field(page, '缺勤原因')).toHaveValue('')
})

/** Goods on several pages, each with an amount. */
const goods = (pageStyle: 1 | 2, pageSize: number, ...changed: object[]) =>
  cards('list', [words('row', `货${tag('号', loopItem, 'id')}。`), input('数量', ...changed)], {
    ...records('list'),
    paramsConfig: { query: [{ code: 'current' }] },
    isOpenPaging: true,
    pageStyle,
    pageSize,
  })
/**
 * Builds ids from the request's name and the row's index. The second page of the list is asked for
 * as list2, so its first row is list2-0 and cannot be mistaken for list1-0.
 */
const pageOfGoods = (name: string, pageSize: number) =>
  Array.from({ length: pageSize }, (_, index) => ({ id: `${name}-${index}` }))

test('amounts on another page of a list are ordered after a look elsewhere, though their sum was asked for', async ({
  page,
  open,
  install,
}) => {
  // With page style 1 and one row a page, 下一页 replaces the row that was typed into. The amount is
  // then out of sight both when the member leaves and when the order is sent.
  const service = await install({ nodes: [sum, order, goods(1, 1, askSum)], variables: ['sum'] }, name =>
    name === 'sum' ? { sum: 30 } : pageOfGoods(name, 1),
  )
  await open('/paasrend/app')
  await field(page, '数量').fill('3')
  await field(page, '数量').blur()
  await expect(page.getByText('共30元。')).toBeVisible()
  await press(page, '下一页')
  await expect(page.getByText('货list2-0。')).toBeVisible()
  await lookAtHelp(page)
  await press(page, '下单')
  // Looks for the first page's row alone, as rows of the other page may stand in the order, too.
  await expect.poll(() => lastOf(service, 'order')).toContain('{"id":"list1-0","数量":"3"}')
})

test('an amount far down in a list is ordered after a reload, though its sum was asked for', async ({
  page,
  open,
  install,
}) => {
  // With page style 2, further rows are added below as the member scrolls. A reload starts again
  // at the top, so the changed row is not among the first 40 that the page reads.
  const service = await install({ nodes: [sum, order, goods(2, 40, askSum)], variables: ['sum'] }, name =>
    name === 'sum' ? { sum: 30 } : pageOfGoods(name, 40),
  )
  await open('/paasrend/app')
  // Index 39 is the last of the first 40 rows, and bringing it into view loads the second page.
  // Index 40 is then that page's first row, list2-0, which the order has to contain.
  await field(page, '数量').nth(39).scrollIntoViewIfNeeded()
  await field(page, '数量').nth(40).fill('3')
  await field(page, '数量').nth(40).blur()
  await expect(page.getByText('共30元。')).toBeVisible()
  await page.reload()
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toContain('{"id":"list2-0","数量":"3"}')
})

test('who scrolls on gets further rows, though the page is still reading', async ({
  page,
  open,
  install,
}) => {
  const service = await install({ nodes: [goods(2, 40), order], created: [call('get', 'news')] }, name =>
    pageOfGoods(name, 40),
  )
  await open('/paasrend/app')
  await field(page, '数量').first().fill('3')
  // Held only once the page has opened, so the first reading is answered and a later one stays
  // open while the member scrolls. Holding it earlier would test the opening instead.
  service.hold('news')
  await lookAtHelp(page)
  await field(page, '数量').nth(39).scrollIntoViewIfNeeded()
  await expect(page.getByText('货list2-0。')).toBeVisible()
})

test('a new drink is there after a reload, though a size was chosen for another', async ({
  page,
  open,
  install,
}) => {
  let ids = ['a']
  const application = drinks()
  await install(application, () => ids.map(id => ({ id, size: '中杯' })))
  await open('/paasrend/app')
  await press(page, '大杯')
  await expect(page.getByText('茶大杯。')).toBeVisible()
  ids = ['a', 'b']
  await page.reload()
  // Drink a shows 大杯 by now, so 茶中杯。 can only be the new drink b. Both texts are needed: one
  // proves that fresh rows get in, the other that the choice was not lost for them.
  await expect(page.getByText('茶中杯。')).toBeVisible()
  await expect(page.getByText('茶大杯。')).toBeVisible()
})

test('articles that were scanned before and after a reload are all in the order, which was empty', async ({
  page,
  open,
  install,
}) => {
  const scan = (id: string) => button(id, addRow(fixed('id', id)))
  const article = words('article', `货${tag('号', loopItem, 'id')}。`)
  const nodes = [scan('a'), scan('b'), cards('list', [article], records('list')), order]
  // The service never learns of the scans and keeps answering with an empty list. An empty answer
  // must therefore not wipe out rows that were added in the page.
  const service = await install({ nodes }, () => [])
  await open('/paasrend/app')
  await press(page, 'a')
  await expect(page.getByText('货a。')).toBeVisible()
  await page.reload()
  await press(page, 'b')
  await expect(page.getByText('货b。')).toBeVisible()
  await press(page, '下单')
  // An added row goes to the front, so b, scanned last, comes before a, which was restored after
  // the reload.
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"rows":[{"id":"b"},{"id":"a"}]}')
})

/**
 * Puts the `data` of an answer into the list that `rows` refers to. That is the one `order` sends
 * and the row actions change, so a fresh answer meets the member's changes in one place.
 */
const takesRows = {
  outputParams: [
    { code: rows.rightValue as ValueRef, dataType: 'ARRAY', assignType: 2, rightValue: ['data'] },
  ],
}
/** A list that "created" fills. */
const filled = (...parts: Parameters<typeof cards>[1]) => ({
  nodes: [cards('list', parts, { openInterfaceBind: false }), order],
  created: [call('get', 'articles', takesRows)],
})

test('an entry is handed in that was added to a log which a tap has read, though colleagues write, too', async ({
  page,
  open,
  install,
}) => {
  const { nodes, created } = filled(words('entry', `条${tag('号', loopItem, 'id')}。`))
  const taps = [button('刷新', call('get', 'articles', takesRows)), button('添加', addRow(fixed('id', 'c')))]
  let ids = ['a']
  const service = await install({ nodes: [...taps, ...nodes], created }, () => ids.map(id => ({ id })))
  await open('/paasrend/app')
  await press(page, '刷新')
  await calm(page)
  await press(page, '添加')
  await expect(page.getByText('条c。')).toBeVisible()
  // The colleague's entry b is new and c is still unknown to the service. The fresh answer must
  // neither drop c nor be taken as proof that it was removed.
  ids = ['b', 'a']
  await lookAtHelp(page)
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toContain('{"id":"c"}')
})

test('what a search has found stands there after a look elsewhere, though a book was reserved in it', async ({
  page,
  open,
  install,
}) => {
  const success = [change(fixed('state', '已预约'))]
  const { nodes, created } = filled(
    words('book', `书${tag('号', loopItem, 'id')}${tag('态', loopItem, 'state')}。`),
    button('预约', call('post', 'reserve', { returnActions: { success } })),
  )
  let state = '可借'
  const word = asks('get', from('id', [component, '书名']))
  const search = button('搜索', call('get', 'found', { ...word, ...takesRows }))
  // Takes only the list out of `filled`, without its order button, and puts the search above it.
  await install({ nodes: [input('书名'), search, nodes[0]!], created }, name => {
    if (name === 'reserve') state = '已预约'
    // A search is recorded under its name followed by the word, hence found管理. It finds b, whereas
    // the request on creation brings a, so a return that fell back to the first list would show
    // 书a.
    return [{ id: name === 'found管理' ? 'b' : 'a', state }]
  })
  await open('/paasrend/app')
  await expect(page.getByText('书a可借。')).toBeVisible()
  await field(page, '书名').fill('管理')
  await press(page, '搜索')
  await expect(page.getByText('书b可借。')).toBeVisible()
  await press(page, '预约')
  await expect(page.getByText('书b已预约。')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('书b已预约。')).toBeVisible()
})

test('amounts are ordered after a look elsewhere, though their sum was asked for and a stock has changed', async ({
  page,
  open,
  install,
}) => {
  const { nodes, created } = filled(words('stock', `库存${tag('数', loopItem, 'stock')}。`), input('数量'))
  let stock = 9
  const service = await install(
    { nodes: [sum, ...nodes, button('算合计', askSum)], created, variables: ['sum'] },
    name => (name === 'sum' ? { sum: 30 } : [{ id: 'a', stock }]),
  )
  await open('/paasrend/app')
  await field(page, '数量').fill('3')
  await press(page, '算合计')
  await expect(page.getByText('共30元。')).toBeVisible()
  stock = 8
  // The first look brings the new stock, which the member never touched and which must therefore
  // follow the service. The second look checks that the typed amount also outlasts a list already
  // merged with fresh data.
  await lookAtHelp(page)
  await expect(page.getByText('库存8。')).toBeVisible()
  await lookAtHelp(page)
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toContain('"数量":"3"')
})

test('an article that was added beside a typed amount is ordered after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  const { nodes, created } = filled(words('article', `货${tag('号', loopItem, 'id')}。`), input('数量'))
  const add = button('加一件', addRow(fixed('id', 'b')))
  const service = await install({ nodes: [...nodes, add], created }, () => [{ id: 'a' }])
  await open('/paasrend/app')
  await field(page, '数量').fill('3')
  await press(page, '加一件')
  await expect(page.getByText('货b。')).toBeVisible()
  await lookAtHelp(page)
  await press(page, '下单')
  // The added b stands first and has no amount, as nothing was typed in its card. The 3 must stay
  // with a although that row has moved from first to second place.
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"rows":[{"id":"b"},{"id":"a","数量":"3"}]}')
})

test('a size that was chosen is ordered after a look elsewhere, though another drink was removed since', async ({
  page,
  open,
  install,
}) => {
  const drink = words('drink', `${tag('号', loopItem, 'id')}${tag('杯', loopItem, 'size')}。`)
  const larger = button('大杯', change(fixed('size', '大杯')))
  const id = from('id', [loopItem, 'id'])
  const drop = call('post', 'drop', { ...sends(id), returnActions: { success: [remove] } })
  let ids = ['a', 'b']
  const service = await install(filled(drink, larger, button('移除', drop)), name => {
    // The service drops b as well, so the later answer has one row fewer than the list in which
    // the size was chosen. The choice must still be found for a.
    if (name === 'drop') ids = ['a']
    return ids.map(id => ({ id, size: '中杯' }))
  })
  await open('/paasrend/app')
  await page.getByRole('button', { name: '大杯' }).first().click()
  await expect(page.getByText('a大杯。')).toBeVisible()
  await page.getByRole('button', { name: '移除' }).last().click()
  await expect(page.getByText('b中杯。')).toBeHidden()
  await lookAtHelp(page)
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"rows":[{"id":"a","size":"大杯"}]}')
})

test('a size that was chosen for a drink that was just added is ordered after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  const drink = words('drink', `${tag('号', loopItem, 'id')}${tag('杯', loopItem, 'size')}。`)
  const larger = button('大杯', change(fixed('size', '大杯')))
  const { nodes, created } = filled(drink, larger)
  const success = [addRow(fixed('id', 'b'), fixed('size', '中杯'))]
  const add = button('加一杯', call('post', 'add', { returnActions: { success } }))
  let ids = ['a']
  const service = await install({ nodes: [...nodes, add], created }, name => {
    // The service puts b in front, just as the page does with an added row. It reports 中杯 for it,
    // so the row is now known on both sides and only the later tap makes it 大杯.
    if (name === 'add') ids = ['b', 'a']
    return ids.map(id => ({ id, size: '中杯' }))
  })
  await open('/paasrend/app')
  await press(page, '加一杯')
  await expect(page.getByText('b中杯。')).toBeVisible()
  // The first button belongs to b, since the added row stands in front of a.
  await page.getByRole('button', { name: '大杯' }).first().click()
  await expect(page.getByText('b大杯。')).toBeVisible()
  await lookAtHelp(page)
  await press(page, '下单')
  await expect
    .poll(() => lastOf(service, 'order'))
    .toBe('order {"rows":[{"id":"b","size":"大杯"},{"id":"a","size":"中杯"}]}')
})

test('only who was marked as absent is so after a look elsewhere, though the list has no ids', async ({
  page,
  open,
  install,
}) => {
  // Finds the row by name because there is no id to go by: a tap in the card of 王芳 updates the
  // rows whose name equals 王芳 and sets their state to 缺勤.
  const absent = set({
    code: rows.rightValue as ValueRef,
    dataType: 'ARRAY',
    assignRules: when([['name'], 'eq', [loopItem, 'name']]),
    assignType: assignTypes.updateItems,
    children: [{ code: 'item', dataType: 'OBJECT', children: [fixed('state', '缺勤')] }],
  })
  const member = words('member', `${tag('名', loopItem, 'name')}${tag('态', loopItem, 'state')}。`)
  const send = button('提交', call('post', 'save', sends(rows)), tip('已提交'))
  await install({ nodes: [cards('list', [member, button('缺勤', absent)], records('list')), send] }, () => [
    { name: '林晓', state: '出勤' },
    { name: '王芳', state: '出勤' },
  ])
  await open('/paasrend/app')
  await page.getByRole('button', { name: '缺勤' }).last().click()
  await expect(page.getByText('王芳缺勤。')).toBeVisible()
  await press(page, '提交')
  await expectToast(page, '已提交')
  await lookAtHelp(page)
  await expect(page.getByText('王芳缺勤。')).toBeVisible()
  // Guards against the kept change landing on the wrong row, or on all of them, when nothing but
  // the name tells them apart.
  await expect(page.getByText('林晓出勤。')).toBeVisible()
})

test('an answer that is being written stays, though its question has left the list', async ({
  page,
  open,
  install,
}) => {
  const { nodes, created } = filled(words('question', `问${tag('号', loopItem, 'id')}。`), input('回答'))
  let ids = ['a', 'b']
  await install({ nodes, created }, () => ids.map(id => ({ id })))
  await open('/paasrend/app')
  await field(page, '回答').last().fill('可以')
  // Question b is gone from the answer and c has come in front. The row of b has to stay for the
  // sake of what is being typed in it, and remain the last one, where the next checks look for its
  // text.
  ids = ['c', 'a']
  await lookAtHelp(page)
  await expect(page.getByText('问b。')).toBeVisible()
  await expect(field(page, '回答').last()).toHaveValue('可以')
})

test('only finished tasks stand under the finished ones, though there is something new to do', async ({
  page,
  open,
  install,
}) => {
  const { nodes, created } = filled(words('task', `任务${tag('号', loopItem, 'id')}。`))
  const finished = [{ id: 'b' }]
  // Replaces the whole list by the finished tasks, so a is absent because of a choice of view and
  // not because it was removed.
  const choose = set({ ...fixed(rows.rightValue as ValueRef, finished), dataType: 'ARRAY' } as never)
  let ids = ['a', 'b']
  await install({ nodes: [...nodes, words('已完成', '已完成', choose)], created }, () =>
    ids.map(id => ({ id })),
  )
  await open('/paasrend/app')
  await expect(page.getByText('任务a。')).toBeVisible()
  await page.getByText('已完成').click()
  await expect(page.getByText('任务a。')).toBeHidden()
  // The fresh answer holds all three tasks. Adding what is new, as other lists do, would bring c
  // under the finished ones.
  ids = ['c', 'a', 'b']
  await lookAtHelp(page)
  await expect(page.getByText('任务b。')).toBeVisible()
  await expect(page.getByText('任务c。')).toBeHidden()
})

test('a typed amount is ordered after a look elsewhere, though another article was saved as a favourite', async ({
  page,
  open,
  install,
}) => {
  const success = [change(fixed('state', '已收藏'))]
  const like = button(
    '收藏',
    call('post', 'like', { ...sends(from('id', [loopItem, 'id'])), returnActions: { success } }),
  )
  const { nodes, created } = filled(
    words('article', `货${tag('态', loopItem, 'state')}。`),
    input('数量'),
    like,
  )
  // The answers contain neither the amount nor 已收藏, so both exist in the page alone. The saved
  // state belongs to b and the typed 3 to a, and settling the one must not discard the other.
  const service = await install({ nodes, created }, () => [{ id: 'a' }, { id: 'b' }])
  await open('/paasrend/app')
  await field(page, '数量').first().fill('3')
  await page.getByRole('button', { name: '收藏' }).last().click()
  await expect(page.getByText('货已收藏。')).toBeVisible()
  await lookAtHelp(page)
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toContain('"数量":"3"')
})

test('an article that was taken off a list is not ordered after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  const article = words('article', `货${tag('号', loopItem, 'id')}。`)
  // The service is not told of the removal and goes on answering with a and b. That b is missing
  // from the order shows that the removal itself was remembered.
  const service = await install(
    { nodes: [cards('list', [article, button('删', remove)], records('goods')), order] },
    () => [{ id: 'a' }, { id: 'b' }],
  )
  await open('/paasrend/app')
  await page.getByRole('button', { name: '删' }).last().click()
  await expect(page.getByText('货b。')).toBeHidden()
  await lookAtHelp(page)
  await press(page, '下单')
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"rows":[{"id":"a"}]}')
})

test('what was written in a card within a card is still there after a second reload', async ({
  page,
  open,
  install,
}) => {
  const send = call('post', 'done', sends(from('id', [loopItem, 'id']), from('note', [loopItem, '说明'])))
  // The inner list asks for its works with the id of the floor around it, so each floor's card has
  // a request and rows of its own.
  const works = cards('works', [words('work'), input('说明'), button('报', send)], {
    ...records('works'),
    paramsConfig: { query: [from('floor', [loopItem, 'id'])] },
  })
  // Both floors answer with the same ids w1 and w2. An id alone thus does not name a row here; the
  // floor is needed as well.
  const service = await install({ nodes: [cards('floors', [works], records('floors'))] }, name =>
    name === 'floors' ? [{ id: 'f1' }, { id: 'f2' }] : [{ id: 'w1' }, { id: 'w2' }],
  )
  await open('/paasrend/app')
  await field(page, '说明').nth(1).fill('漏水')
  // The second round matters because the text is then no longer typed but restored: it must have
  // been kept again after the first reload, not used up by it.
  for (const _ of ['once', 'twice']) {
    await page.reload()
    await expect(field(page, '说明').nth(1)).toHaveValue('漏水')
    await calm(page)
  }
  await page.getByRole('button', { name: '报' }).nth(1).click()
  await expect.poll(() => lastOf(service, 'done')).toBe('done {"id":"w2","note":"漏水"}')
})

test('what was written in a card within a card stays beside what a colleague has written there', async ({
  page,
  open,
  install,
}) => {
  const notes = ['', '']
  const works = cards('works', [words('work'), input('说明')], {
    ...records('works'),
    paramsConfig: { query: [from('floor', [loopItem, 'id'])] },
  })
  await install({ nodes: [cards('floors', [works], records('floors'))] }, name =>
    name === 'floors' ? [{ id: 'f1' }] : notes.map((note, index) => ({ id: `w${index}`, 说明: note })),
  )
  await open('/paasrend/app')
  await field(page, '说明').first().fill('漏水')
  // Changes the array in place, so the next answer has 修了 for w0 and 换灯 for w1. The member wrote
  // only in w0, so 漏水 stays there while w1 takes the colleague's note.
  notes.splice(0, 2, '修了', '换灯')
  for (const seeAgain of [lookAtHelp, () => page.reload()]) {
    await seeAgain(page)
    // Checked first because 换灯 can only come from the fresh answer. Once it shows, the check of 漏水
    // is made against merged rows and not against the old ones.
    await expect(field(page, '说明').last()).toHaveValue('换灯')
    await expect(field(page, '说明').first()).toHaveValue('漏水')
  }
})

test('an item that was added, saved and removed again is not handed in after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  let items = [{ id: 'a', name: '车' }]
  const item = words('item', `项${tag('名', loopItem, 'name')}。`)
  const service = await install(
    {
      nodes: [
        button('加一项', addRow(fixed('name', '餐'))),
        cards('list', [item, button('删', remove)], { openInterfaceBind: false }),
        button('保存', call('post', 'save', sends(rows)), tip('已保存')),
        button('提交', call('post', 'submit', sends(rows))),
      ],
      created: [call('get', 'claim', takesRows)],
    },
    name => {
      // The saved row gets the id b, which the row in the page never learns, as the answer to the
      // save is not stored. Removing the row without an id must therefore also hold for b, 餐 when
      // the list is read again.
      if (name === 'save') items = [{ id: 'b', name: '餐' }, ...items]
      return items
    },
  )
  await open('/paasrend/app')
  await press(page, '加一项')
  await expect(page.getByText('项餐。')).toBeVisible()
  await press(page, '保存')
  await expectToast(page, '已保存')
  // The added row stands first, so this removes 餐 and leaves 车.
  await page.getByRole('button', { name: '删' }).first().click()
  await expect(page.getByText('项餐。')).toHaveCount(0)
  await lookAtHelp(page)
  await press(page, '提交')
  await expect.poll(() => lastOf(service, 'submit')).toBe('submit {"rows":[{"id":"a","name":"车"}]}')
})

test('a device that a colleague has taken is shown as taken, though the member had given it back', async ({
  page,
  open,
  install,
}) => {
  let state = '闲'
  const device = words('device', `泵${tag('态', loopItem, 'state')}。`)
  // Sends the card's id and then sets the state in the page. The service's answer does not depend
  // on these requests, so what it reports is steered by `state` alone.
  const sets = (name: string, to: string) =>
    button(name, call('post', 'set', sends(from('id', [loopItem, 'id']))), change(fixed('state', to)))
  await install(
    {
      nodes: [cards('list', [device, sets('借', '用'), sets('还', '闲')], { openInterfaceBind: false })],
      created: [call('get', 'devices', takesRows)],
    },
    () => [{ id: 'a', state }],
  )
  await open('/paasrend/app')
  await press(page, '借')
  await expect(page.getByText('泵用。')).toBeVisible()
  await press(page, '还')
  await expect(page.getByText('泵闲。')).toBeVisible()
  await calm(page)
  // After 借 and 还 the row is back at 闲, just as the service first gave it, so there is no change
  // left to defend. Holding on to 闲 would hide that the pump is in use.
  state = '用'
  await lookAtHelp(page)
  await expect(page.getByText('泵用。')).toBeVisible()
})
