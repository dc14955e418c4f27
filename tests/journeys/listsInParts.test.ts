/*
 * Checks what becomes of typed amounts, marks and ticks when their list is out of sight, read
 * again or followed by other data. Each test installs an application with a function that answers
 * its requests by name; a query value is joined to that name, as in parts1. Changing the variable
 * behind that function between two steps plays the part of data that has moved on. What counts is
 * mostly the last request of a kind, compared as text, so the order of its fields and the quotes
 * around typed numbers matter.
 */
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  set,
  tag,
  to,
  variable,
} from '../../platform/data/lowcode/build'
import { expect } from './fixture'
import { calm, field, lookAtHelp, press, test } from './support/applications'
import { rows } from './support/rows'
import {
  button,
  call,
  input,
  lastOf,
  records,
  sends,
  tabs,
  takes,
  toField,
  view,
  words,
} from './support/runs'

/** Lists of which only a part is shown, on a tab, on a page or for a search, and lists that show the details of another. */

const row = words('row', `行${tag('号', loopItem, 'id')}。`)
/**
 * An id is all that most services here return; names, amounts and marks come from the page.
 */
const rowsOf = (ids: readonly string[]) => ids.map(id => ({ id }))
const ticks = { isOpenCheckMode: true, checkType: 'multiple' } as const
/**
 * Sends the rows of the list together with what was typed into them.
 */
const send = button('交', call('post', 'send', sends(rows)))

// In the second case a created action fills 送到, and a change of that field refreshes the goods.
// That refresh must not wipe the amount typed on the other tab.
for (const [what, address, created] of [
  ['', input('送到'), []],
  [
    ', though its preset store refreshes the goods',
    input('送到', view('list', 'refresh')),
    [set(fixed([component, '送到'], '总部'))],
  ],
] as const)
  test(`amounts are sent from another tab after a reload there${what}`, async ({ page, open, install }) => {
    const list = cards('list', [input('数量')], records('goods'))
    const parts = tabs({ 货品: [list], 地址: [address] })
    const service = await install({ nodes: [parts, send], created: [...created] }, () => rowsOf(['a']))
    await open('/paasrend/app')
    await field(page, '数量').fill('3')
    await page.getByRole('tab', { name: '地址' }).click()
    await field(page, '送到').fill('一楼')
    // The reload happens on the address tab, so the list is not in view when it is sent. Its
    // amount has to come from what was kept.
    await page.reload()
    await calm(page)
    await press(page, '交')
    await expect.poll(() => lastOf(service, 'send')).toBe('send {"rows":[{"id":"a","数量":"3"}]}')
  })

test('the next goods are weighed anew after a reload on another tab', async ({ page, open, install }) => {
  const list = cards('list', [input('公斤')], records('goods'))
  // Paying is followed by a refresh, which begins the next weighing.
  const pay = button('付钱', call('post', 'pay', sends(rows)), view('list', 'refresh'))
  const service = await install({ nodes: [tabs({ 称重: [list], 卖家: [input('姓名')] }), pay] }, () =>
    rowsOf(['a']),
  )
  await open('/paasrend/app')
  await field(page, '公斤').fill('3')
  await page.getByRole('tab', { name: '卖家' }).click()
  await field(page, '姓名').fill('老张')
  await page.reload()
  await calm(page)
  await press(page, '付钱')
  // The first payment still takes the weight from before the reload.
  await expect.poll(() => lastOf(service, 'pay')).toBe('pay {"rows":[{"id":"a","公斤":"3"}]}')
  await calm(page)
  await page.getByRole('tab', { name: '称重' }).click()
  // What was restored for the hidden list must not come back after the refresh: the next goods
  // start empty.
  await expect(field(page, '公斤')).toHaveValue('')
})

test('a document is saved again with its rows after a reload on another tab', async ({
  page,
  open,
  install,
}) => {
  const list = cards('list', [input('数量')], records('goods'))
  const parts = tabs({ 货品: [list], 收件: [input('姓名')] })
  // One request carries the rows of one tab and the name of the other, so both have to be at hand
  // whichever tab is open.
  const save = call('post', 'save', sends(rows, from('name', [component, '姓名'])))
  const service = await install({ nodes: [parts, button('保存', save, view('list', 'refresh'))] }, () =>
    rowsOf(['a']),
  )
  await open('/paasrend/app')
  await field(page, '数量').fill('3')
  await page.getByRole('tab', { name: '收件' }).click()
  await field(page, '姓名').fill('王')
  await press(page, '保存')
  await expect.poll(() => lastOf(service, 'save')).toContain('"name":"王"')
  // The save and its refresh are over, and now only the name is changed. The second save must
  // still send the amount 3 beside the new name, though its list is on the other tab.
  await field(page, '姓名').fill('汪')
  await page.reload()
  await calm(page)
  await press(page, '保存')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"rows":[{"id":"a","数量":"3"}],"name":"汪"}')
})

test('an amount that was begun stays, though the next order comes with its usual store', async ({
  page,
  open,
  install,
}) => {
  let number = '1'
  // Changing the store refreshes the goods, so a store that arrives with an order can set off a
  // refresh as well.
  const store = input('仓库', view('list', 'refresh'))
  const save = sends(from('id', [variable, 'id']), from('store', [component, '仓库']), rows)
  // Writes the store of the order's answer into the field that the user can also fill in.
  const usual = toField('仓库', 'store')
  await install(
    {
      nodes: [
        words('order', `单${tag('号', variable, 'id')}。`),
        store,
        cards('list', [input('数量')], records('goods')),
        button('保存', call('post', 'save', save), view('list', 'refresh')),
      ],
      created: [call('get', 'order', { outputParams: [takes('id'), usual] })],
      variables: ['id'],
    },
    name => (name === 'goods' ? rowsOf(['a']) : { id: number, store: '南仓' }),
  )
  await open('/paasrend/app')
  await field(page, '仓库').fill('北仓')
  await calm(page)
  await field(page, '数量').fill('3')
  await press(page, '保存')
  // After the save and its refresh the amount is empty, which tells the finished order from the
  // one begun next.
  await expect(field(page, '数量')).toHaveValue('')
  // From here on the service answers with order 2, while the page still shows order 1.
  number = '2'
  await field(page, '数量').fill('4')
  await lookAtHelp(page)
  await press(page, '确定')
  await expect(page.getByText('单2。')).toBeVisible()
  await calm(page)
  // Order 2 brings 南仓 where 北仓 was typed. The 4 was begun after the save, so it must outlast this
  // change of store, unlike the 3 before it.
  await expect(field(page, '数量')).toHaveValue('4')
})

test('a remark in a card within a card stays while another page of cards is read', async ({
  page,
  open,
  install,
}) => {
  const works = cards('works', [words('work'), input('说明')], records('works'))
  const pages = { isOpenPaging: true, pageStyle: 1, pageSize: 1 }
  // One floor a page, so turning the page takes the whole outer card away together with the list
  // inside it.
  const floors = { ...records('floors'), paramsConfig: { query: [{ code: 'current' }] }, ...pages }
  await install({ nodes: [cards('floors', [row, works], floors)] }, name => {
    // A count of 2 with one record a page makes two pages. For floors1 the rest of the name after
    // six letters is the page, and it becomes the row's id.
    if (name.includes('count')) return { code: 0, data: 2 }
    return rowsOf([name === 'works' ? 'w' : name.slice(6)])
  })
  await open('/paasrend/app')
  // Both floors hold a work with the id w, so the remark belongs to the work and its floor
  // together.
  await field(page, '说明').fill('漏水')
  await press(page, '下一页')
  await expect(page.getByText('行2。')).toBeVisible()
  await press(page, '上一页')
  await expect(page.getByText('行1。')).toBeVisible()
  await calm(page)
  await expect(field(page, '说明')).toHaveValue('漏水')
})

test('a mark stays with its paper if that has moved to the next page meanwhile', async ({
  page,
  open,
  install,
}) => {
  let papers = ['c', 'b', 'a']
  const pages = {
    paramsConfig: { query: [{ code: 'current' }] },
    isOpenPaging: true,
    pageStyle: 1,
    pageSize: 1,
  }
  // The name papers2 asks for page 2, which is the paper at index 1.
  const service = await install(
    { nodes: [cards('list', [row, input('分')], { ...records('papers'), ...pages }), send] },
    name =>
      name.includes('count')
        ? { code: 0, data: papers.length }
        : rowsOf([papers[Number(name.slice(6)) - 1]!]),
  )
  await open('/paasrend/app')
  await field(page, '分').fill('9')
  await press(page, '下一页')
  await expect(page.getByText('行b。')).toBeVisible()
  // A new paper in front moves the rest on by one: c goes from page 1 to page 2, where b was.
  papers = ['d', ...papers]
  await lookAtHelp(page)
  // The list is still on page 2 and now shows c. The 9 has to follow the id of its paper, not the
  // page or the place where it was typed.
  await expect(page.getByText('行c。')).toBeVisible()
  await expect(field(page, '分')).toHaveValue('9')
  await press(page, '交')
  await expect.poll(() => lastOf(service, 'send')).toBe('send {"rows":[{"id":"c","分":"9"}]}')
})

test('who was ticked stays so, though the next name is typed but not searched for', async ({
  page,
  open,
  install,
}) => {
  const people = cards('list', [row], {
    ...records('people'),
    paramsConfig: { query: [from('id', [component, '姓名'])] },
    ...ticks,
  })
  const invite = sends(from('ids', [component, 'list', 'selectedRowKeys']))
  const service = await install(
    { nodes: [input('姓名'), people, button('邀请', call('post', 'invite', invite))] },
    name => rowsOf(name === 'people' ? ['王', '李'] : ['李']),
  )
  await open('/paasrend/app')
  await page.getByText('行王。').click()
  await field(page, '姓名').fill('李')
  await lookAtHelp(page)
  await press(page, '邀请')
  // Read for 李, the list would no longer hold 王. The tick stays, as nobody has asked for that
  // search.
  await expect.poll(() => lastOf(service, 'invite')).toBe('invite {"ids":"王"}')
})

test('the lines are those of the first order, which another list has opened', async ({
  page,
  open,
  install,
}) => {
  let orders = ['a', 'b']
  // The answer of one list puts the id of its first record into the variable, and then the other
  // list is refreshed. The lines depend on that order, since their query reads the variable.
  const opensFirst = {
    responseConfig: [to([variable, 'id'], ['data', 0, 'id'])],
    returnActions: { success: [view('lines', 'refresh')] },
  }
  const lines = { ...records('lines'), paramsConfig: { query: [from('id', [variable, 'id'])] } }
  await install(
    {
      nodes: [
        words('order', `单${tag('号', variable, 'id')}。`),
        cards('orders', [words('one', '单')], { ...records('orders'), ...opensFirst }),
        cards('lines', [row], lines),
      ],
      variables: ['id'],
    },
    name => rowsOf(name === 'orders' ? orders : [name]),
  )
  await open('/paasrend/app')
  await expect(page.getByText('行linesa。')).toBeVisible()
  // The first order is gone, so the variable and the lines both have to move on to b.
  orders = ['b']
  await lookAtHelp(page)
  await expect(page.getByText('单b。')).toBeVisible()
  await expect(page.getByText('行linesb。')).toBeVisible()
})

test('who has ticked nothing reads that, also after a reload', async ({ page, open, install }) => {
  const count = words('count', `选了${tag('数', component, 'list', 'selectedDataLength')}行。`)
  await install({ nodes: [count, cards('list', [row], { ...records('goods'), ...ticks })] }, () =>
    rowsOf(['a']),
  )
  await open('/paasrend/app')
  // No tick has to read as 0 and not as a gap in the sentence.
  await expect(page.getByText('选了0行。')).toBeVisible()
  await page.reload()
  await expect(page.getByText('选了0行。')).toBeVisible()
})

test('the parts of the last order are not sent with the next one', async ({ page, open, install }) => {
  let order = { id: '1' }
  // The order's id is stored before the parts are refreshed, as their query needs it.
  const opens = { outputParams: [takes('id')], returnActions: { success: [view('parts', 'refresh')] } }
  const parts = { ...records('parts'), paramsConfig: { query: [from('id', [variable, 'id'])] }, ...ticks }
  const save = sends(from('id', [variable, 'id']), from('parts', [component, 'parts', 'selectedRowKeys']))
  const service = await install(
    {
      nodes: [
        words('order', `单${tag('号', variable, 'id')}。`),
        cards('parts', [row], parts),
        button('领料', call('post', 'save', save)),
      ],
      created: [call('get', 'order', opens)],
      variables: ['id'],
    },
    name => (name.startsWith('parts') ? rowsOf([name === 'parts1' ? 'a' : 'b']) : order),
  )
  await open('/paasrend/app')
  await page.getByText('行a。').click()
  await press(page, '领料')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"1","parts":"a"}')
  // From now on the parts are those of order 2, which has b and no longer a.
  order = { id: '2' }
  await lookAtHelp(page)
  await page.getByText('行b。').click()
  await press(page, '领料')
  // The tick on a belonged to order 1. Had it been carried over, both parts would be sent with
  // order 2.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"2","parts":"b"}')
})
