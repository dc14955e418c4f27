/*
 * Each test changes what the platform answers between two visits and then checks that one request
 * carries values that fit each other. An answer function closes over a local variable or array, so
 * changing that local decides what the next reading gets. The usual path is: install a configured
 * page, open it, fill or save something, change the local, come back by a look at the help page or
 * a pull, press the button, and read the last request body. The local has to change before the
 * return, because the new reading happens on the way back.
 */
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  page as pageOf,
  set,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, pull, test } from './support/applications'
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
  words,
} from './support/runs'

/** What goes out together belongs together, after a look at another page or a pull. */

test('the next task comes with its own version, however slow that is', async ({ page, open, install }) => {
  // The answer function below reads this at each request. Setting it to 't2' later gives the next
  // reading another task, without a second install.
  let task = 't1'
  const id = from('id', [variable, 'id'])
  // Both values come from page variables, but two different requests fill them. They can therefore
  // belong to different tasks for a moment, and this test is about that moment.
  const agree = sends(id, from('version', [variable, 'version']))
  // The version is asked for with the task's id, and the answer takes the last two letters of the
  // request's name: 'versiont2' gives 't2'. So a version shows which task it was read for.
  const service = await install(
    {
      nodes: [
        words('task', `任务${tag('号', variable, 'id')}，版本${tag('版', variable, 'version')}。`),
        button('同意', call('post', 'agree', agree)),
      ],
      created: [
        call('get', 'task', { outputParams: [takes('id')] }),
        call('get', 'version', { ...asks('get', id), outputParams: [takes('version')] }),
      ],
      variables: ['id', 'version'],
    },
    name => (name === 'task' ? { id: task } : { version: name.slice(-2) }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('任务t1，版本t1。')).toBeVisible()
  task = 't2'
  // Holds back only the version of the second task. The task itself can arrive and be shown while
  // the variable for the version may still contain 't1'.
  const late = service.hold('versiont2')
  await lookAtHelp(page)
  // What has come is shown every two seconds.
  await expect(page.getByText('任务t2')).toBeVisible()
  // The tap comes while the version is still held. A request sent at once could pair t2 with t1;
  // releasing the answer afterwards lets the right pair go out.
  await page.getByRole('button', { name: '同意' }).click()
  late()
  await expect.poll(() => lastOf(service, 'agree')).toBe('agree {"id":"t2","version":"t2"}')
})

test('the sum of an order is that of its rows', async ({ page, open, install }) => {
  // One array feeds both the rows and the sum in an answer, at 100 for each name. One name gives
  // 100 and two give 200, so sum and rows agree within any single answer.
  let goods = ['笔']
  // The order mixes three sources: a variable set from the list's answer, a field typed by hand,
  // and the list's own rows.
  const order = sends(
    from('sum', [variable, 'sum']),
    from('note', [component, '备注']),
    from('rows', [component, 'list', 'data'], 'ARRAY'),
  )
  const service = await install(
    {
      nodes: [
        words('sum', `合计${tag('计', variable, 'sum')}元。`),
        input('备注'),
        cards('list', [words('row', `行${tag('名称', loopItem, 'name')}。`)], {
          ...records('list'),
          responseConfig: [to([variable, 'sum'], ['sum'])],
        }),
        button('下单', call('post', 'order', order)),
      ],
      variables: ['sum'],
    },
    () => ({ code: 0, data: goods.map(name => ({ id: name, name })), sum: goods.length * 100 }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('合计100元。')).toBeVisible()
  // Typing before the return puts something on the page that a new reading must work around: the
  // note is the member's, the rows and the sum are the platform's.
  await field(page, '备注').fill('急')
  goods = ['笔', '纸']
  await lookAtHelp(page)
  // The new sum on the page shows that the second answer has come, so the tap cannot use the first
  // one. The row that was added must then be in the order as well.
  await expect(page.getByText('合计200元。')).toBeVisible()
  await page.getByRole('button', { name: '下单' }).click()
  await expect.poll(() => lastOf(service, 'order')).toContain('"name":"纸"')
})

// The same journey runs once for each way of coming back, and the key of the entry ends the test's
// title.
for (const [way, again] of Object.entries({ look: lookAtHelp, pull }))
  test(`a reading that was saved in its card goes out with the whole round after a ${way}`, async ({
    page,
    open,
    install,
  }) => {
    // Saving sends one card, so id and reading come from the loop item. The button at the end
    // sends the rows of the whole list instead.
    const save = sends(from('id', [loopItem, 'id']), from('value', [loopItem, '读数']))
    const card = [
      words('name', `行${tag('名称', loopItem, 'name')}`),
      input('读数'),
      button('存', call('post', 'one', { ...save, returnActions: { success: [tip('已存')] } })),
    ]
    const finish = call('post', 'all', sends(from('rows', [component, 'list', 'data'], 'ARRAY')))
    const service = await install(
      { nodes: [cards('list', card, records('list')), button('完成', finish)] },
      name => (name === 'list' ? [{ id: 'a', name: '水泵' }] : {}),
    )
    await open('/paasrend/app')
    await field(page, '读数').fill('11')
    await page.getByRole('button', { name: '存' }).click()
    await expectToast(page, '已存')
    // The list's answer has no reading in it, neither before nor after. The 11 in the last request
    // can only come from what the client kept for the row with id 'a' over the new reading.
    await again(page)
    await page.getByRole('button', { name: '完成' }).click()
    await expect
      .poll(() => lastOf(service, 'all'))
      .toBe('all {"rows":[{"id":"a","name":"水泵","读数":"11"}]}')
  })

test('a field that was emptied after sending stays so', async ({ page, open, install }) => {
  // After a successful sending the page itself puts '0' into the field. This value comes from the
  // page's actions, not from typing or from an answer.
  const success = [tip('已报销'), set(fixed([component, '车费'], '0'))]
  const expense = { ...sends(from('fare', [component, '车费'])), returnActions: { success } }
  // The answer to this reading is written straight into the field, and it is always '5'. A second
  // reading that was applied blindly would replace what the success action has set.
  const read = call('get', 'fare', { outputParams: [toField('车费', 'fare')] })
  await install(
    { nodes: [input('车费'), button('报销', call('post', 'expense', expense))], created: [read] },
    () => ({
      fare: '5',
    }),
  )
  await open('/paasrend/app')
  await expect(field(page, '车费')).toHaveValue('5')
  await field(page, '车费').fill('100')
  await page.getByRole('button', { name: '报销' }).click()
  await expectToast(page, '已报销')
  await lookAtHelp(page)
  // Three values tell the sources apart: 5 is read, 100 is typed and 0 is set after sending. A 5
  // here would mean that the return has overwritten the field.
  await expect(field(page, '车费')).toHaveValue('0')
})

for (const [way, seeAgain] of Object.entries({ look: lookAtHelp, pull })) {
  test(`a scanned code goes out with the newest version of its list, after a ${way}`, async ({
    page,
    open,
    install,
  }) => {
    let version = 1
    // Appears as the first action of the scan field: it takes the field's value into the variable
    // 'codes' as an object with a code. It has to come before the action that resets the field, or
    // there would be nothing left to take.
    const add = set({
      code: [variable, 'codes'],
      dataType: 'ARRAY',
      assignType: 6,
      children: [
        { code: 'item', dataType: 'OBJECT', assignType: 2, children: [from('code', [component, '扫码'])] },
      ],
    })
    const save = sends(from('codes', [variable, 'codes'], 'ARRAY'), from('version', [variable, 'version']))
    const service = await install(
      {
        nodes: [
          words('version', `第${tag('版', variable, 'version')}版。`),
          input('扫码', add, set(fixed([component, '扫码'], ''))),
          button('保存', call('post', 'save', save)),
        ],
        created: [call('get', 'list', { outputParams: [takes('version')] })],
        variables: ['codes', 'version'],
      },
      () => ({ version }),
    )
    await open('/paasrend/app')
    await expect(page.getByText('第1版。')).toBeVisible()
    await field(page, '扫码').fill('A1')
    // The reset is the field's second action. Waiting for it makes sure that the code was taken
    // before the version changes and the page is left.
    await expect(field(page, '扫码')).toHaveValue('')
    version = 2
    await seeAgain(page)
    await page.getByRole('button', { name: '保存' }).click()
    // The answer holds the number 2, while the request carries the text "2".
    await expect.poll(() => lastOf(service, 'save')).toContain('"version":"2"')
  })

  test(`a log that was saved for one shift doesn't go out for the next one, after a ${way}`, async ({
    page,
    open,
    install,
  }) => {
    let id = 's1'
    // Id and log are filled by the same answer, but the log can also be typed. If only the id
    // followed the new shift, the words for s1 would go out under s2.
    const save = sends(from('id', [variable, 'id']), from('log', [component, '日志']))
    const service = await install(
      {
        nodes: [
          words('shift', `班次${tag('号', variable, 'id')}。`),
          input('日志'),
          button('保存', call('post', 'save', { ...save, returnActions: { success: [tip('已保存')] } })),
        ],
        created: [call('get', 'shift', { outputParams: [takes('id'), toField('日志', 'log')] })],
        variables: ['id'],
      },
      () => ({ id, log: '' }),
    )
    await open('/paasrend/app')
    await expect(page.getByText('班次s1。')).toBeVisible()
    await field(page, '日志').fill('早上巡查')
    await page.getByRole('button', { name: '保存' }).click()
    // The toast marks the log as saved. From here on the typed words no longer need to be kept
    // against a new reading.
    await expectToast(page, '已保存')
    // A second tap on the same words within 1.5 seconds doesn't count.
    await page.waitForTimeout(1600)
    id = 's2'
    await seeAgain(page)
    await expect(page.getByText('班次s2。')).toBeVisible()
    await page.getByRole('button', { name: '保存' }).click()
    // The whole body is compared, so neither the old id nor the words of the first shift can slip
    // through.
    await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"s2","log":""}')
  })

  test(`the hint fits what a search has found, after a ${way}`, async ({ page, open, install }) => {
    let count = 0
    // Builds an action that runs only if the count compares with '0' in the given way. With 'eq'
    // and 'notEq' exactly one of the two hints applies to a count: 0 takes the first, 2 the
    // second.
    const hint = (operator: string, text: string) => ({
      conditionGroup: when([[variable, 'count'], operator, '0']),
      actions: [set(fixed([variable, 'hint'], text))],
    })
    const find = {
      ...asks('get', from('id', [component, '名称'])),
      outputParams: [takes('count')],
    }
    // The button's actions stand in order: the search fills the count, then the two hints test it.
    // Placed before the search, they would judge the count of the previous one.
    await install(
      {
        nodes: [
          input('名称'),
          button('查询', call('get', 'find', find), hint('eq', '没有找到'), hint('notEq', '请选择')),
          words('found', `${tag('数', variable, 'count')}件，${tag('提示', variable, 'hint')}。`),
        ],
        variables: ['count', 'hint'],
      },
      () => ({ count }),
    )
    await open('/paasrend/app')
    await field(page, '名称').fill('水泵')
    await page.getByRole('button', { name: '查询' }).click()
    await expect(page.getByText('0件，没有找到。')).toBeVisible()
    count = 2
    await seeAgain(page)
    // Nobody taps the search again. The new count shows that it was repeated on the return, and
    // the new hint that the conditions after it were evaluated again, too.
    await expect(page.getByText('2件，请选择。')).toBeVisible()
  })

  test(`goods that were added elsewhere go out beside a typed amount, after a ${way}`, async ({
    page,
    open,
    install,
  }) => {
    // The answer function returns this very array and adds to it when 'add' is called, so the next
    // reading of the list has two rows.
    const goods = [{ id: 'a', name: '白纸' }]
    const shop = pageOf('shop', '商店', [button('加墨盒', call('post', 'add'), system('closePage'))])
    const service = await install(
      {
        nodes: [
          cards('goods', [words('name', tag('名称', loopItem, 'name')), input('数量')], records('goods')),
          words('more', '再加商品', openPage('shop')),
          button('下单', call('post', 'order', sends(from('goods', [component, 'goods', 'data'], 'ARRAY')))),
        ],
        more: [shop],
      },
      name => {
        if (name === 'add') goods.push({ id: 'b', name: '墨盒' })
        return goods
      },
    )
    await open('/paasrend/app')
    await field(page, '数量').fill('3')
    await page.getByText('再加商品').click()
    await page.getByRole('button', { name: '加墨盒' }).click()
    // Exact, because the button that adds the goods contains the same word. The second card must
    // be there before its amount can be filled.
    await expect(page.getByText('墨盒', { exact: true })).toBeVisible()
    // The amounts are typed at different times: 3 before the second row existed, 1 after it. Both
    // must outlast the return, each with its own row.
    await field(page, '数量').nth(1).fill('1')
    await seeAgain(page)
    await calm(page)
    await page.getByRole('button', { name: '下单' }).click()
    await expect.poll(() => lastOf(service, 'order')).toContain('"name":"墨盒","数量":"1"')
    expect(lastOf(service, 'order')).toContain('"name":"白纸","数量":"3"')
  })
}
