/*
 * Settles which writer of a value wins on a configured page: the member, the answer of a service
 * or the page's own actions. The tests build a page from nodes and calls, and `install` serves it
 * together with a function that answers by the name of the service. `service.hold` keeps an answer
 * back until the function it returns is called, so the order of a race is fixed and not left to
 * timing. `service.sent` lists the requests as text, and many tests end there, since a saved
 * record shows whether fields and variables still belong together.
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
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, expectToast, signInByHand } from './fixture'
import { field, lookAtHelp, pull, test } from './support/applications'
import {
  asks,
  button,
  call,
  input,
  openPage,
  own,
  popUp,
  pullDown,
  records,
  sends,
  takes,
  tip,
  toField,
  within,
  words,
} from './support/runs'

/** Each value of a configured page knows who wrote it last: the member comes before the page, the later act before the earlier one. */

/** Chooses the record of a card. */
const choose = set(to([variable, 'id'], [loopItem, 'id']), to([component, '设备'], [loopItem, 'name']))

// A page can be filled by either method, so the races below are run with both.
for (const method of ['get', 'post'] as const) {
  test(`what was typed while ${method} was under way is sent, beside what the answer brought`, async ({
    page,
    open,
    install,
  }) => {
    // Tied to the field 商品: entering the goods asks for the price and the place, and the answer
    // writes both fields.
    const read = call(method, 'goods', {
      ...asks(method, from('name', [component, '商品'])),
      outputParams: ['单价', '送到'].map(uid => toField(uid, uid)),
    })
    const fields = ['商品', '单价', '送到'].map(uid => from(uid, [component, uid]))
    const nodes = [
      input('商品', read),
      input('单价'),
      input('送到'),
      button('提交', call('post', 'order', sends(...fields))),
    ]
    // The answer carries a value for both fields, but only the price may arrive: 总部 comes after
    // the member has typed another place.
    const service = await install({ nodes }, () => ({ 单价: '100', 送到: '总部' }))
    await open('/paasrend/app')
    const answer = service.hold('goods')
    await field(page, '商品').fill('椅子')
    // The question has to be out before the place is typed, so that the typing falls between
    // question and answer.
    await expect.poll(() => service.sent).toHaveLength(1)
    await field(page, '送到').fill('三楼会议室')
    await page.getByRole('button', { name: '提交' }).click()
    // The button is busy, yet the read is still the only request. The order must wait for it, or
    // it would leave without the price.
    await expect(page.locator('.van-button--loading')).toBeVisible()
    expect(service.sent).toHaveLength(1)
    answer()
    await expect
      .poll(() => service.sent.at(-1))
      .toBe('order {"商品":"椅子","单价":"100","送到":"三楼会议室"}')
  })

  test(`of records that ${method} reads one after the other the last one stays, and is saved`, async ({
    page,
    open,
    install,
  }) => {
    // The id is set at once by the tap, the keeper only by the answer. That is how the two could
    // come to belong to different records.
    const see = (id: string) =>
      button(
        `查看${id}`,
        set(fixed([variable, 'id'], id)),
        call(method, `device-${id}`, { outputParams: [toField('保管人', 'keeper')] }),
      )
    const save = call(
      'post',
      'save',
      sends(from('id', [variable, 'id']), from('keeper', [component, '保管人'])),
    )
    const nodes = [see('a'), see('b'), input('保管人'), button('保存', save)]
    // The service answers with its own name, so the field tells which of the two answers has
    // filled it.
    const service = await install({ nodes, variables: ['id'] }, name => ({ keeper: name }))
    await open('/paasrend/app')
    const first = service.hold('device-a')
    await page.getByRole('button', { name: '查看a' }).click()
    await page.getByRole('button', { name: '查看b' }).click()
    await expect(field(page, '保管人')).toHaveValue('device-b')
    // Waits until the late answer has arrived completely before saving. Otherwise the test could
    // pass just because the answer of the first record was still on its way.
    const answered = page.waitForResponse('**/own/device-a*')
    first()
    await (await answered).finished()
    await page.getByRole('button', { name: '保存' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"b","keeper":"device-b"}')
  })

  test(`a form that ${method} fills stands once its record is there`, async ({ page, open, install }) => {
    // Writes through a success action with a condition instead of `outputParams`; the form has to
    // wait for a read that fills it in this way too.
    const read = call(method, 'room', {
      returnActions: {
        success: [
          {
            conditionGroup: when([[9, 'data', 'place'], 'notNull']),
            actions: [set(to([component, '位置'], [9, 'data', 'place']))],
          },
        ],
      },
    })
    const service = await install({ nodes: [input('位置')], created: [read] }, () => ({ place: '三楼' }))
    // Held before the page opens, because the read is sent as the page is created.
    const answer = service.hold('room')
    await open('/paasrend/app')
    await expect.poll(() => service.sent).toHaveLength(1)
    await expect(field(page, '位置')).toBeHidden()
    answer()
    await expect(field(page, '位置')).toHaveValue('三楼')
  })

  test(`of two cards tapped quickly each one is sent with what ${method} has read for it`, async ({
    page,
    open,
    install,
  }) => {
    const price = call(method, 'price', {
      ...asks(method, from('id', [loopItem, 'id'])),
      outputParams: [to([variable, 'price'], ['data', 'price'])],
    })
    const cart = call('post', 'cart', sends(from('id', [variable, 'id']), from('price', [variable, 'price'])))
    const add = words('add', '加购', set(to([variable, 'id'], [loopItem, 'id'])), price, cart)
    const nodes = [cards('list', [add], records('list'))]
    // One promise holds back both price requests, so that the second tap falls before the first
    // answer and both are let go together.
    let release = () => {}
    const isReleased = new Promise<void>(resolve => (release = resolve))
    const service = await install({ nodes, variables: ['id', 'price'] }, name =>
      name === 'list' ? [{ id: 'a' }, { id: 'b' }] : { done: true },
    )
    await page.route('**/own/price*', async route => {
      const request = route.request()
      // A GET carries the id in its address, a POST in its body; `postDataJSON` gives null without
      // a body, hence the optional access.
      const id = new URL(request.url()).searchParams.get('id') ?? request.postDataJSON()?.id
      await isReleased
      await route.fulfill({ json: { code: 0, data: { price: `价格${id}` } } })
    })
    await open('/paasrend/app')
    // Each tap is followed by the wait for its request. The second one then sets the variable `id`
    // to `b` while the price for `a` is still awaited; were the two runs to share their variables,
    // both carts would speak of the same card.
    for (const index of [0, 1]) {
      const asked = page.waitForRequest('**/own/price*')
      await page.getByText('加购').nth(index).click()
      await asked
    }
    release()
    // Sorted, since the order in which the two carts leave does not matter.
    await expect
      .poll(() => service.sent.filter(one => one.startsWith('cart')).sort())
      .toEqual(['cart {"id":"a","price":"价格a"}', 'cart {"id":"b","price":"价格b"}'])
  })
}

test('neither the way back nor a pull chooses in place of the member', async ({ page, open, install }) => {
  // As soon as the list is read, its success action chooses the first device. Together with the
  // read of 旧设备 below, it is a writer that comes again with each new reading.
  const list = cards('list', [words('choose', '选这个', choose)], {
    ...records('devices'),
    returnActions: { success: [set(to([variable, 'id'], [9, 'data', 0, 'id']))] },
  })
  const save = call('post', 'save', sends(from('id', [variable, 'id']), from('name', [component, '设备'])))
  const read = call('get', 'mine', { outputParams: [toField('设备', 'name')] })
  const devices = [
    { id: 'a', name: '投影仪' },
    { id: 'b', name: '打印机' },
  ]
  const service = await install(
    { nodes: [input('设备'), button('保存', save), list], created: [read], variables: ['id'] },
    name => (name === 'devices' ? devices : { name: '旧设备' }),
  )
  await open('/paasrend/app')
  await expect(field(page, '设备')).toHaveValue('旧设备')
  await page.getByText('选这个').nth(1).click()
  await expect(field(page, '设备')).toHaveValue('打印机')
  await lookAtHelp(page)
  // Counts both readings: one each at the opening, two after the way back, three after the pull.
  // Waiting for them makes sure that the rivals of the member's choice were really asked again
  // before the save.
  const asked = (count: number) =>
    expect
      .poll(() => ['devices', 'mine'].map(name => service.sent.filter(one => one === name).length))
      .toEqual([count, count])
  await asked(2)
  await pullDown(page)
  await asked(3)
  await page.getByRole('button', { name: '保存' }).click()
  // The second card was chosen, so `a` or 旧设备 here would mean that a new reading has overwritten
  // the member.
  await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"b","name":"打印机"}')
})

test('a pull only reads: a field that saves by itself keeps its text', async ({ page, open, install }) => {
  const read = call('get', 'sign', { outputParams: [toField('签名', 'sign')] })
  // The call belongs to the field itself, so a change of its value can send a save without any
  // button.
  const save = call('post', 'save', sends(from('sign', [component, '签名'])))
  const application = {
    nodes: [input('签名', save), within('in', { id: 'inner', type: 1 })],
    created: [read],
    more: [pageOf('inner', '内页', [input('说明')])],
  }
  const service = await install(application, () => ({ sign: '天天向上' }))
  await open('/paasrend/app')
  await expect(field(page, '签名')).toHaveValue('天天向上')
  const reads = () => service.sent.filter(one => one === 'sign').length
  await pullDown(page)
  await expect.poll(reads).toBe(2)
  await field(page, '说明').fill('写在里面')
  // This answer still carries the old signature and is let go only after the member has typed a
  // new one, so that it comes too late on purpose.
  const late = service.hold('sign')
  await pullDown(page)
  await expect.poll(reads).toBe(3)
  await field(page, '签名').fill('三楼漏水')
  late()
  // The head of the pull is empty once the pull is over. Looking at the fields earlier could find
  // them right only because the answer had not been used yet.
  await expect(page.locator('.van-pull-refresh__head > *')).toHaveCount(0)
  await expect(field(page, '签名')).toHaveValue('三楼漏水')
  await expect(field(page, '说明')).toHaveValue('写在里面')
  // A pull that emptied the field before filling it again would make it save `null`; not one such
  // request may have gone out.
  expect(service.sent.filter(one => one.includes('null'))).toEqual([])
})

test('a service that fills nothing of a form holds it up neither as it hangs nor as it fails', async ({
  page,
  open,
  install,
}) => {
  // The answer goes into a variable and into no field, so the form has no reason to wait for it.
  const weather = call('get', 'weather', { outputParams: [to([variable, 'weather'], ['data', 'now'])] })
  const send = call('post', 'send', {
    ...sends(from('what', [component, '故障'])),
    returnActions: {
      success: [set({ code: [component, '故障'], assignType: 3 })],
    },
  })
  const nodes = [input('故障'), button('提交', send, tip('已报修'))]
  const service = await install({ nodes, created: [weather], variables: ['weather'] }, () => ({ now: '晴' }))
  // The returned function is dropped, so the weather never comes. The field has to take text all
  // the same.
  service.hold('weather')
  await open('/paasrend/app')
  await field(page, '故障').fill('灯不亮')
  const answer = service.hold('send')
  await page.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => service.sent.at(-1)).toBe('send {"what":"灯不亮"}')
  // Typed between the sending and its answer. The success action aims at the same field, but these
  // words were not part of what was sent and have to stay.
  await field(page, '故障').fill('灯不亮，水也漏')
  answer()
  await expectToast(page, '已报修')
  await expect(field(page, '故障')).toHaveValue('灯不亮，水也漏')
})

test('what a tap has filled in survives the end of the sign-in', async ({ page, open, install }) => {
  const rows = [
    from('id', [variable, 'id']),
    from('what', [component, '设备']),
    from('why', [component, '事由']),
  ]
  const nodes = [
    input('设备'),
    input('事由', set(fixed([component, '设备'], '另一个'))),
    button('提交', call('post', 'save', sends(...rows))),
    cards('list', [words('choose', '选它', choose)], records('devices')),
  ]
  let isSignedIn = false
  // The list can be read at any time; other services answer 401 until the sign-in is done.
  const service = await install({ nodes, variables: ['id'] }, name =>
    name === 'devices' ? [{ id: 'b', name: '打印机' }] : isSignedIn ? { done: true } : 401,
  )
  await open('/paasrend/app')
  await field(page, '事由').fill('开会用')
  await expect(field(page, '设备')).toHaveValue('另一个')
  await page.getByText('选它').click()
  await expect(field(page, '设备')).toHaveValue('打印机')
  // This first save meets the 401 and leads to the sign-in with the form filled.
  await page.getByRole('button', { name: '提交' }).click()
  await signInByHand(page)
  isSignedIn = true
  await expect(field(page, '事由')).toHaveValue('开会用')
  await page.getByRole('button', { name: '提交' }).click()
  // The device must still be 打印机. Were the action of the reason field to run again after the
  // return, 另一个 would stand here beside the id of the printer.
  await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"b","what":"打印机","why":"开会用"}')
})

test('a record that is refused is no empty form; one that does not exist yet is begun', async ({
  page,
  open,
  install,
}) => {
  const read = call('get', 'mine', { outputParams: [toField('名称', 'name')] })
  // Read at each request, so the same service first refuses and later reports that there is no
  // record.
  let answer: unknown = { code: 51000, message: '系统繁忙' }
  await install({ nodes: [input('名称')], created: [read] }, () => answer)
  await open('/paasrend/app')
  await expect(page.getByText('加载失败，请稍后重试')).toBeVisible()
  // With an empty form in its place, the member could write over a record that exists but could
  // not be read.
  await expect(field(page, '名称')).toHaveCount(0)
  // Now the service says that nothing is there yet, and an empty form is the right beginning.
  answer = 404
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(field(page, '名称')).toBeVisible()
})

test('what was entered is there again after the phone has discarded the page, or maintenance has begun', async ({
  page,
  open,
  install,
}) => {
  const read = call('get', 'mine', { outputParams: [toField('名称', 'name')] })
  const save = button('提交', call('post', 'save', sends(from('place', [component, '位置']))), tip('已提交'))
  // A page before the form, so that the way back and a new entry can be tried at the end.
  const more = [pageOf('start', '开始', [button('上报', openPage('app'))])]
  await install({ nodes: [input('名称'), input('位置'), save], created: [read], more }, () => ({
    name: '隐患',
  }))
  await open('/paasrend/start')
  const report = page.getByRole('button', { name: '上报' })
  await report.click()
  const place = field(page, '位置')
  await place.fill('三楼')
  // A reload stands for the phone discarding the page: what the page held in memory is gone, and
  // the text must come from somewhere that outlasts it.
  await page.reload()
  await expect(place).toHaveValue('三楼')
  await expect(field(page, '名称')).toHaveValue('隐患')

  await place.fill('三楼东侧')
  // Leaves for the maintenance page and returns by the path kept in `redirect`. Both steps use
  // `replace`, which adds nothing to the history, so the way back further down still leads to the
  // start page.
  await page.evaluate(() => {
    const { $router } = window.lkhVue
    const { fullPath } = $router.currentRoute.value
    void $router.replace({ name: 'servicing', query: { redirect: fullPath } })
  })
  await page.locator('.servicing').waitFor()
  await page.evaluate(() => {
    const { $router } = window.lkhVue
    void $router.replace(String($router.currentRoute.value.query.redirect))
  })
  await expect(place).toHaveValue('三楼东侧')

  // What was sent is the platform's, and another report begins with nothing.
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '已提交')
  // Two ways to begin another report: a reload, and a new entry from the start page. In both the
  // name is read again, while the place that was sent must not return. The local `open` hides the
  // fixture of that name.
  for (const open of [() => page.reload(), () => page.goBack().then(() => report.click())]) {
    await open()
    await expect(field(page, '名称')).toHaveValue('隐患')
    await expect(place).toHaveValue('')
  }
})

test('the late answer of a closed pop-up leads nowhere', async ({ page, open, install }) => {
  // Three actions in a row: send, tell, open the help page. The last two wait for the answer,
  // which comes only after the pop-up has been closed.
  const pop = pageOf('pop', '补充', [button('提交', call('post', 'send'), tip('已提交'), openPage('help'))])
  const service = await install(
    { nodes: [input('备注'), button('补充说明', popUp('pop'))], more: [pop] },
    () => ({
      done: true,
    }),
  )
  await open('/paasrend/app')
  await page.getByRole('button', { name: '补充说明' }).click()
  const answer = service.hold('send')
  const send = page.getByRole('button', { name: '提交' })
  await send.click()
  await expect.poll(() => service.sent).toHaveLength(1)
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(send).toHaveCount(0)
  answer()
  // The message still appears, because the sending did succeed; only the step to another page is
  // dropped.
  await expectToast(page, '已提交')
  // Writing in the page below shows that it is still there and in use before the absence of the
  // help text is checked.
  await field(page, '备注').fill('还在写')
  await expect(page.getByText('先填再交')).toHaveCount(0)
})

test('a tree whose entries open pages shows all of them after the way back', async ({
  page,
  open,
  install,
}) => {
  // Written out as a plain object and cast further down. Choosing an entry sets off its `change`
  // action, which opens the help page, so the tree is left with an entry chosen.
  const tree = {
    type: 'list',
    compName: 'catalogue-tree',
    client: 1,
    compAttr: {
      uid: 'kinds',
      label: '类别',
      interfaceInfo: own('get', 'kinds/tree'),
      iconList: [],
      selectType: 1,
      checkType: 'radio',
    },
    actionModel: { actionData: [{ eventType: 'change', actions: [openPage('help')] }] },
  }
  const kinds = [
    { id: 'k1', title: '安全' },
    { id: 'k2', title: '质量' },
  ]
  const service = await install({ nodes: [tree as ComponentNode] }, name => name === 'kinds/tree' && kinds)
  await open('/paasrend/app')
  await page.getByText('质量').click()
  await expect(page.getByText('先填再交')).toBeVisible()
  await page.goBack()
  await expect.poll(() => service.sent).toHaveLength(2)
  // The second question is the same as the first: the entry chosen before must not narrow what is
  // read after the way back.
  expect(service.sent).toEqual(['kinds/tree', 'kinds/tree'])
  await expect(page.getByText('质量')).toBeVisible()
})

test('a number that the member only passes through gets its answer, and sends it', async ({
  page,
  open,
  install,
}) => {
  const read = call('get', 'price', { outputParams: [toField('单价', '单价')] })
  // An ordinary input turned into a number field, which has to take a numeric answer and deal with
  // being entered and left empty.
  const price = { ...input('单价'), compName: 'number' }
  const send = call('post', 'order', sends(from('单价', [component, '单价'])))
  const nodes = [input('商品', read), price, button('提交', send)]
  const service = await install({ nodes }, () => ({ 单价: 100 }))
  await open('/paasrend/app')
  const answer = service.hold('price')
  await field(page, '商品').fill('椅子')
  await expect.poll(() => service.sent).toHaveLength(1)
  // The field gains and loses the focus with nothing typed. If that counted as an entry by the
  // member, the answer that follows would be refused and no price sent.
  await field(page, '单价').focus()
  await field(page, '商品').focus()
  answer()
  await page.getByRole('button', { name: '提交' }).click()
  // The service gives the number 100, and the field sends it as text.
  await expect.poll(() => service.sent.at(-1)).toBe('order {"单价":"100"}')
})

test('the way back shows news where a pull has, and once what the page itself adds', async ({
  page,
  open,
  install,
}) => {
  const read = call('get', 'count', { outputParams: [to([variable, 'count'], ['data', 'count'])] })
  // It would write the number, but finds none.
  const look = call('get', 'new', {
    returnActions: {
      success: [
        {
          conditionGroup: when([[9, 'data', 'count'], 'notNull']),
          actions: [set(to([variable, 'count'], [9, 'data', 'count']))],
        },
      ],
    },
  })
  // On its creation the page itself adds an entry 全部 to the data of the list. When the list is
  // read again, this has to happen again, but never on top of an entry that is already there.
  const addFirst = set({
    code: [component, 'list', 'data'],
    dataType: 'ARRAY',
    assignType: 6,
    children: [{ code: 'item', dataType: 'OBJECT', assignType: 2, children: [fixed('name', '全部')] }],
  })
  const application = {
    nodes: [
      words('count', `共${tag('件数', variable, 'count')}件`),
      words('新到', '新到', look),
      cards('list', [words('name', `物品${tag('名称', loopItem, 'name')}`)], records('things')),
    ],
    created: [read, addFirst],
    variables: ['count'],
    pullRefresh: { event: { eventType: 'pullRefresh', eventName: '下拉', actions: [read] } },
  }
  // Grows with each reading of `count`: 1 at the opening, 2 after the pull, 3 after the way back.
  let count = 0
  const service = await install(application, name => {
    if (name === 'things') return [{ id: '1', name: '椅子' }]
    // The answer of `new` has no count, so the condition fails and nothing is written. The tap
    // must not pass for a later writer of the number, or the 3 would be refused after the way
    // back.
    return name === 'new' ? {} : { count: ++count }
  })
  await open('/paasrend/app')
  const names = page.getByText(/^物品/)
  await expect(names).toHaveText(['物品全部', '物品椅子'])
  await pullDown(page)
  await expect(page.getByText('共2件')).toBeVisible()
  await page.getByText('新到').click()
  await expect.poll(() => service.sent).toContain('new')
  await lookAtHelp(page)
  await expect(page.getByText('共3件')).toBeVisible()
  // The list has to be read a second time before the names are compared, since that is when 全部
  // could be missing or stand twice.
  await expect.poll(() => service.sent.filter(one => one === 'things')).toHaveLength(2)
  await expect(names).toHaveText(['物品全部', '物品椅子'])
})

test('a sum follows the part that came last, whoever has asked for it first', async ({
  page,
  open,
  install,
}) => {
  const price = call('get', 'price', { outputParams: [toField('单价', 'price')] })
  const sum = call('get', 'sum', {
    ...asks('get', from('id', [component, '单价'])),
    outputParams: [toField('合计', 'sum')],
  })
  // The same call hangs on the quantity and on the price, so a change of either asks for the sum.
  const nodes = [input('商品', price), input('数量', sum), input('单价', sum), input('合计')]
  // The sum is the name under which it was asked for, which shows whether the price was known:
  // `sum` without it, `sum5` with a price of 5.
  const service = await install({ nodes }, name => ({ price: '5', sum: name }))
  await open('/paasrend/app')
  const answer = service.hold('price')
  await field(page, '商品').fill('椅子')
  await expect.poll(() => service.sent).toEqual(['price'])
  await field(page, '数量').fill('3')
  await expect(field(page, '合计')).toHaveValue('sum')
  // Only now does the price arrive, and its field asks for the sum again. The earlier result,
  // asked for by the quantity, must give way.
  answer()
  await expect(field(page, '合计')).toHaveValue('sum5')
})

test('a pull shows the page within that its answer chooses now, unless something was entered in the one before', async ({
  page,
  open,
  install,
}) => {
  // Two inner pages of the same build, `step-0` for 申请 and `step-1` for 进度, each with its own
  // field and its own variable `sent`.
  const more = ['申请', '进度'].map((name, index) =>
    pageOf(
      `step-${index}`,
      name,
      [
        words(`shown-${index}`, `现在${name}`),
        input(name),
        button(
          '提交',
          call('post', 'send', sends(from('text', [component, name]))),
          set(to([variable, 'sent'], [component, name])),
          tip('已提交'),
        ),
      ],
      { variableConfig: [pageVariable('sent', '')] },
    ),
  )
  // One condition for each page: if the answer's step equals its name, the place `in` switches to
  // it. The step 进度, for example, leads to `step-1`.
  const choices = more.map(({ id, name }) => {
    const params = { targetPage: { id, type: 1 } }
    const show = { type: 'setView' as const, target: 'in', value: 'switchPage', data: { params } }
    return { conditionGroup: when([[9, 'data', 'step'], 'eq', name]), actions: [show] }
  })
  const read = call('get', 'step', { returnActions: { success: choices } })
  let step = '申请'
  await install({ nodes: [within('in', {})], created: [read], more }, () => ({ step }))
  await open('/paasrend/app')
  await expect(page.getByText('现在申请')).toBeVisible()
  step = '进度'
  await pullDown(page)
  await expect(page.getByText('现在进度')).toBeVisible()
  await expect(page.getByText('现在申请')).toBeHidden()
  await field(page, '进度').fill('已送审')
  // The service now chooses the other page, but text stands in this one that has not been sent;
  // switching would lose it.
  step = '申请'
  await pull(page)
  await expect(field(page, '进度')).toHaveValue('已送审')
  // Once sent, the text no longer holds the page, and the next pull may follow the answer.
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '已提交')
  await pullDown(page)
  await expect(page.getByText('现在申请')).toBeVisible()
})

test('the free places are new, though another time was typed than the one that comes with them', async ({
  page,
  open,
  install,
}) => {
  // Both values of the answer come from this: with 1 there are 8 places and the time 10:01, with 2
  // there are 7 and 10:02.
  let minute = 1
  await install(
    {
      nodes: [
        words('free', `余${tag('数', variable, 'free')}位。`),
        input('时间'),
        button('预约', call('post', 'book', sends(from('at', [component, '时间'])))),
      ],
      created: [call('get', 'hall', { outputParams: [takes('free'), toField('时间', 'now')] })],
      variables: ['free'],
    },
    () => ({ free: 9 - minute, now: `10:0${minute}` }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('余8位。')).toBeVisible()
  // The member now owns the time, but not the number that comes in the same answer. If the whole
  // answer were refused for the sake of one field, the page would go on showing 8 places.
  await field(page, '时间').fill('11:30')
  minute = 2
  await lookAtHelp(page)
  await expect(page.getByText('余7位。')).toBeVisible()
  await expect(field(page, '时间')).toHaveValue('11:30')
})
