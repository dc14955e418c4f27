/*
 * Drives lowcode pages in a browser to check what is fetched afresh and what is kept when someone
 * comes back to a page. Each test builds a page, hands it to `install` with a function that
 * answers the page's calls by name, then opens it and acts as a member. The answers close over
 * local variables such as `left`, `n` or `tasks`, so a test changes what the server says by
 * assigning to them before it returns by `lookAtHelp`, `pull` or a reload. Where it matters what
 * was sent, `lastOf` reads it from the service that `install` gives back.
 */
import type { Page } from '@playwright/test'
import {
  cards,
  component,
  field as fieldOf,
  fixed,
  from,
  loopItem,
  node,
  page as pageOf,
  pageVariable,
  reply,
  set,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import { dataKinds, type ValueRef } from '../../src/lowcode/records/references'
import { expect, expectToast } from './fixture'
import { field, lookAtHelp, press, pull, test } from './support/applications'
import { change } from './support/rows'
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
  view,
  within,
  words,
} from './support/runs'

/** Lists and their numbers on the way back, after the member has only looked around or has saved what they entered. */

const ways = { 'a look elsewhere': lookAtHelp, 'a reload': (page: Page) => page.reload() }

test('what was counted leaves the list with a pull, as each count saves itself', async ({
  page,
  open,
  install,
}) => {
  const id = from('id', [loopItem, 'id'])
  // The field stores its entry in the row under its own label, so `[loopItem, '实盘']` finds what
  // was typed. It is sent as text: 3 goes out as `"n":"3"`.
  const count = call('post', 'count', sends(id, from('n', [loopItem, '实盘'])))
  let left = ['a', 'b']
  const service = await install(
    {
      nodes: [
        cards(
          'list',
          [words('row', `货${tag('号', loopItem, 'id')}。`), input('实盘', count)],
          records('list'),
        ),
      ],
    },
    name => {
      // The count itself shortens the list: once it has come in, later answers hold b alone.
      if (name === 'count') left = ['b']
      return left.map(id => ({ id }))
    },
  )
  await open('/paasrend/app')
  await field(page, '实盘').first().fill('3')
  await field(page, '实盘').first().blur()
  // The pull has to wait for this. If it asked for the list before the count had arrived, `left`
  // would still hold both rows.
  await expect.poll(() => lastOf(service, 'count')).toBe('count {"id":"a","n":"3"}')
  await pull(page)
  await expect(page.getByText('货a。')).toBeHidden()
  await expect(page.getByText('货b。')).toBeVisible()
})

test('the total of a cart is that of its rows, also after something was added elsewhere', async ({
  page,
  open,
  install,
}) => {
  // Copies `n` of the first row into `total`. Reading row 0 is enough for a sum here because the
  // list has a single row. It runs after each successful load of the list and again after the
  // button has changed the row.
  const sum = set(to([variable, 'total'], [component, 'list', 'data', 0, 'n']))
  const id = from('id', [loopItem, 'id'])
  // Sends the page's total, not the row's own `n`, so among the button's actions it stands after
  // `sum`: the row becomes 2, the total follows, then the total is sent.
  const more = call('post', 'cart', sends(id, from('n', [variable, 'total'])))
  // What the server reports for the row. The `cart` call does not raise it, so the 2 shown after
  // the button comes from the page's own change to the row.
  let n = 1
  const service = await install(
    {
      nodes: [
        words('total', `共${tag('数', variable, 'total')}件。`),
        cards('list', [button('加一件', change(fixed('n', 2)), sum, more)], {
          ...records('list'),
          returnActions: { success: [sum] },
        }),
        button('结算', call('post', 'order', sends(from('total', [variable, 'total'])))),
      ],
      pageVisible: [view('list', 'refresh')],
      variables: ['total'],
    },
    name => (name === 'list' ? [{ id: 'a', n }] : {}),
  )
  await open('/paasrend/app')
  await expect(page.getByText('共1件。')).toBeVisible()
  await press(page, '加一件')
  await expect(page.getByText('共2件。')).toBeVisible()
  // Stands for the addition made elsewhere. 5 differs from both the 1 first loaded and the 2
  // reached on the page, so it can reach the text by a new load alone: `pageVisible` refreshes the
  // list, and its success action runs `sum`.
  n = 5
  await lookAtHelp(page)
  await expect(page.getByText('共5件。')).toBeVisible()
  await press(page, '结算')
  // The order carries the refreshed total, as text although the row holds the number 5.
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"total":"5"}')
})

// Each way of coming back gets its own pair of tests, four in all. A reload drops what the page
// held in memory, and the same expectations have to hold with and without that.
for (const [way, seeAgain] of Object.entries(ways)) {
  test(`a finished order no longer counts after ${way}, though another tab was opened`, async ({
    page,
    open,
    install,
  }) => {
    const tabOptions = ['进行中', '统计'].map(label => ({ key: label, label }))
    // The `created` call is the one thing that brings this number into the page, so seeing 1 at
    // the end means that the call was made again on the way back.
    let count = 2
    await install(
      {
        nodes: [
          words('count', `还有${tag('数', variable, 'count')}单。`),
          node('layout', 'tabs', 'tabs', {}, { tabOptions, defaultTabKey: '进行中' }),
        ],
        created: [call('post', 'orders', { outputParams: [takes('count')] })],
        variables: ['count'],
      },
      () => ({ count }),
    )
    await open('/paasrend/app')
    await expect(page.getByText('还有2单。')).toBeVisible()
    await page.getByRole('tab', { name: '统计' }).click()
    count = 1
    await seeAgain(page)
    await expect(page.getByText('还有1单。')).toBeVisible()
  })

  test(`the orders of a chosen month are counted anew after ${way}`, async ({ page, open, install }) => {
    // The month is read from the variable, so the tap on 五月 sets that variable first and runs
    // `readSum` after it.
    const ofMonth = asks('get', from('id', [variable, 'month']))
    const readSum = call('get', 'sum', { ...ofMonth, outputParams: [takes('sum')] })
    // Travels in the list's reply beside `data`, from where `responseConfig` writes it to `count`.
    // The sum comes from a call of its own, so 共12单，120元 is complete once both replies are in.
    let total = 12
    await install(
      {
        nodes: [
          words('五月', '五月', set(fixed([variable, 'month'], '5')), readSum, view('list', 'refresh')),
          words('count', `共${tag('数', variable, 'count')}单，${tag('计', variable, 'sum')}元`),
          cards('list', [words('row', `单${tag('号', loopItem, 'id')}`)], {
            ...records('list'),
            responseConfig: [to([variable, 'count'], ['total'])],
          }),
        ],
        variables: ['month', 'sum', 'count'],
      },
      name => (name === 'list' ? { code: 0, data: [{ id: 'a' }], total } : { sum: 120 }),
    )
    await open('/paasrend/app')
    await page.getByText('五月').click()
    await expect(page.getByText('共12单，120元')).toBeVisible()
    total = 11
    await seeAgain(page)
    await expect(page.getByText('共11单')).toBeVisible()
  })
}

test('who has finished the last task reads that there is none, though they have refreshed the list', async ({
  page,
  open,
  install,
}) => {
  // Builds one half of a pair: `eq` shows the notice at a total of 0, `notEq` hides it at any
  // other. With both, each reply settles the notice whatever it was before; with `show` alone it
  // would stay once shown.
  const ifTotal = (operator: string, value: string) => ({
    conditionGroup: when([[reply, 'total'], operator, '0']),
    actions: [view('暂无待办', value)],
  })
  let tasks = [{ id: 'a' }]
  await install(
    {
      nodes: [
        button('刷新', view('list', 'refresh')),
        words('暂无待办'),
        cards('list', [words('row', `任务${tag('号', loopItem, 'id')}`)], {
          ...records('list'),
          returnActions: { success: [ifTotal('eq', 'show'), ifTotal('notEq', 'hide')] },
        }),
      ],
    },
    () => ({ code: 0, data: tasks, total: tasks.length }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('暂无待办')).toBeHidden()
  // The task is still there, so this refresh brings the same row and total again. It makes this a
  // page on which the member has acted, and the return must fetch the list all the same.
  await press(page, '刷新')
  tasks = []
  await lookAtHelp(page)
  await expect(page.getByText('任务a')).toBeHidden()
  await expect(page.getByText('暂无待办')).toBeVisible()
})

test('hours that were handed in stay in their cards, though the rows have no id', async ({
  page,
  open,
  install,
}) => {
  // Sends the list's rows as one array. What was typed into a card is part of its row, under the
  // label of the field, hence `"工时":"8"` in the body.
  const all = sends(from('rows', [component, 'list', 'data'], 'ARRAY'))
  // The rows come back with `userId` and `name`, but without an `id` or any hours. An 8 seen after
  // the return was therefore kept by the page and matched to its row without an `id`.
  const service = await install(
    {
      nodes: [
        cards('list', [words('name', `人${tag('名', loopItem, 'name')}`), input('工时')], records('list')),
        button('提交', call('post', 'hours', all), tip('已提交')),
      ],
    },
    () => [{ userId: 'u1', name: '甲' }],
  )
  await open('/paasrend/app')
  await field(page, '工时').fill('8')
  await press(page, '提交')
  await expectToast(page, '已提交')
  await lookAtHelp(page)
  await expect(field(page, '工时')).toHaveValue('8')
  await press(page, '提交')
  await expect.poll(() => lastOf(service, 'hours')).toContain('"工时":"8"')
})

test('a card whose result was saved offers no second saving', async ({ page, open, install }) => {
  const result = sends(from('id', [loopItem, 'id']), from('result', [loopItem, '结果']))
  // Runs when the save has succeeded, so a failed one would leave the button in place for another
  // try.
  const success = [view('保存', 'hide'), tip('已保存')]
  const save = call('post', 'save', { ...result, returnActions: { success } })
  await install({ nodes: [cards('list', [input('结果'), button('保存', save)], records('list'))] }, () => [
    { id: 'a' },
  ])
  await open('/paasrend/app')
  await field(page, '结果').fill('合格')
  await press(page, '保存')
  await expectToast(page, '已保存')
  // The server answers with the bare `id` before and after the save. Both the text in the field
  // and the hidden button must therefore outlast the return on the page's side.
  await lookAtHelp(page)
  await expect(field(page, '结果')).toHaveValue('合格')
  await expect(page.getByRole('button', { name: '保存' })).toBeHidden()
})

test('who has removed their photo again sees the new price', async ({ page, open, install }) => {
  let price = 10
  const order = sends(from('price', [variable, 'price']), from('photo', [component, '照片']))
  await install(
    {
      nodes: [
        words('price', `单价${tag('价', variable, 'price')}元。`),
        fieldOf('uploadimg-comp', '照片', '照片'),
        button('提交', call('post', 'order', order)),
      ],
      created: [call('get', 'item', { outputParams: [takes('price')] })],
      variables: ['price'],
    },
    () => ({ price }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('单价10元。')).toBeVisible()
  await page.locator('input[type=file]').setInputFiles('public/covers/job.png')
  // `exact` is needed because 删除 job.png contains the file name too, and two matches would fail
  // the check. Waiting for this button also makes sure the photo is listed before it is removed.
  await expect(page.getByRole('button', { name: 'job.png', exact: true })).toBeVisible()
  // With the photo gone nothing entered is left to protect, so the return may fetch the price
  // again.
  await page.getByRole('button', { name: '删除 job.png' }).click()
  price = 12
  await lookAtHelp(page)
  await expect(page.getByText('单价12元。')).toBeVisible()
})

test('a store that is full by now takes no more bookings, though the member has chosen it', async ({
  page,
  open,
  install,
}) => {
  // The cache carries the choice between the two pages: 选门店 writes it, and the first page's
  // `created` call sends it as `id`.
  const store: ValueRef = [dataKinds.cache, 'store']
  // A tap stores 1 before it closes the page, so the choice is in place when the first page comes
  // back and asks again.
  const choose = pageOf(
    'choose',
    '选门店',
    [words('一店', '一店', set(fixed(store, '1')), system('closePage'))],
    { cacheList: [{ id: 'store', name: 'store', type: 'Storage' }] },
  )
  const ifFree = (operator: string, value: string) => ({
    conditionGroup: when([[reply, 'data', 'free'], operator, '0']),
    actions: [view('预约', value)],
  })
  const success = [ifFree('eq', 'hide'), ifFree('notEq', 'show')]
  // Given for a call that names a chosen store. Without a choice the call arrives as plain `store`
  // and is answered 0, so 预约 starts hidden, appears at 3 and goes again at 0.
  let free = 3
  await install(
    {
      nodes: [words('去选门店', '去选门店', openPage('choose')), button('预约', call('post', 'book'))],
      created: [call('get', 'store', { ...asks('get', from('id', store)), returnActions: { success } })],
      caches: ['store'],
      more: [choose],
    },
    name => ({ free: name === 'store' ? 0 : free }),
  )
  await open('/paasrend/app')
  await expect(page.getByRole('button', { name: '预约' })).toBeHidden()
  await page.getByText('去选门店').click()
  await page.getByText('一店').click()
  await expect(page.getByRole('button', { name: '预约' })).toBeVisible()
  free = 0
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '预约' })).toBeHidden()
})

test('after a pull the button that a list in a card has shown is still there, and the form beside it has the new fee and shift', async ({
  page,
  open,
  install,
}) => {
  const order = from('id', [loopItem, 'id'])
  const send = button('发货', call('post', 'send', sends(order)))
  // The button starts hidden, and the success of the inner `parts` list is what shows it. A pull
  // that drew the card anew without that list's action would lose it.
  send.compAttr.operator = 'hide'
  const parts = cards('parts', [words('part', '零件')], {
    ...records('parts'),
    paramsConfig: { query: [order] },
    returnActions: { success: [view('发货', 'show')] },
  })
  // Hands the form one value from the row and one from a page variable. They come from different
  // calls, `orders` and `shift`, so neither reply alone brings the form up to date.
  const form = within('form', {
    id: 'pay',
    type: 1,
    paramConfig: [from('fee', [loopItem, 'fee']), from('shift', [variable, 'shift'])],
  })
  let [fee, shift] = [100, '早']
  await install(
    {
      nodes: [cards('orders', [send, parts, form], records('orders'))],
      created: [call('get', 'shift', { outputParams: [takes('shift')] })],
      variables: ['shift'],
      more: [
        pageOf(
          'pay',
          '收费',
          [
            words(
              'due',
              `${tag('班', dataKinds.parameter, 'shift')}班收${tag('费', dataKinds.parameter, 'fee')}元`,
            ),
          ],
          {
            paramList: ['fee', 'shift'].map(name => pageVariable(name, '')),
          },
        ),
      ],
    },
    name => (name === 'shift' ? { shift } : [name.startsWith('orders') ? { id: 'a', fee } : { id: 'p' }]),
  )
  await open('/paasrend/app')
  const isWhole = async (due: string) => {
    await expect(page.getByRole('button', { name: '发货' })).toBeVisible()
    await expect(page.getByText(due)).toBeVisible()
  }
  await isWhole('收100元')
  ;[fee, shift] = [125, '晚']
  // Both values have changed by now, so 晚班收125元 needs both calls to be made again and both
  // parameters to be passed on to a form that is already open.
  await pull(page)
  await isWhole('晚班收125元')
})

test('an order that has got a part no longer says that it has none', async ({ page, open, install }) => {
  const none = words('none', '无明细')
  none.compAttr.operator = 'hide'
  // One rule shows the notice when the reply has no rows, and none hides it again. With a part in
  // the list it goes away by the card returning to its starting state, `hide`, before the new
  // reply is handled.
  const parts = cards('parts', [words('part', `零件${tag('号', loopItem, 'id')}`)], {
    ...records('parts'),
    paramsConfig: { query: [from('id', [loopItem, 'id'])] },
    returnActions: {
      success: [
        { conditionGroup: when([[reply, 'data', 'length'], 'eq', '0']), actions: [view('none', 'show')] },
      ],
    },
  })
  // The parts of order a, at first none: length 0 shows the notice. With `['p']` the length is 1
  // and the condition no longer holds.
  let ids: string[] = []
  await install({ nodes: [cards('orders', [none, parts], records('orders'))] }, name =>
    (name.startsWith('orders') ? ['a'] : ids).map(id => ({ id })),
  )
  await open('/paasrend/app')
  await expect(page.getByText('无明细')).toBeVisible()
  ids = ['p']
  await lookAtHelp(page)
  await expect(page.getByText('零件p')).toBeVisible()
  await expect(page.getByText('无明细')).toBeHidden()
})
