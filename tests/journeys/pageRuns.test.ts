/*
 * Plays runs of actions in a browser while their answers come late, in another order or as
 * failures, and checks both what the page shows and what was sent. Pages go into the platform's
 * data before they are opened, and where a test makes calls of its own, `serve` answers them from
 * a function that gets the call's name. `service.sent` lists the calls in order, a posted one with
 * its body, and `service.hold` keeps an answer back until the function it returns is called. A
 * hold is placed before the step that triggers the call, and `sent` is polled before the test goes
 * on, so that the call is surely under way.
 */
import {
  cards,
  component,
  from,
  loopItem,
  page as pageOf,
  pageVariable,
  parameter,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import { Refusal } from '../../platform/core/exchange'
import { lowcodeAPI } from '../../src/api/lowcode'
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, expectToast, test } from './fixture'
import {
  asks,
  button,
  calculates,
  call,
  input,
  openPage,
  own,
  pullDown,
  records,
  sends,
  serve,
  system,
  tip,
  toField,
  words,
} from './support/runs'

/** What a run of actions may touch, and when: answers come late here, in another order, or to a page that was left. */

test('of records that are opened one after the other the last one stays, and saving waits for it', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The id comes from the tapped card's record, and the answer fills the two fields of the form.
  const load = call('get', 'device', {
    inputParams: { query: [from('id', [loopItem, 'id'])] },
    outputParams: ['id', 'name'].map(code => toField(code, code)),
  })
  // Sends what stands in the fields, so the body shows which record the form held when the save
  // went out.
  const save = call('post', 'save', sends(...['id', 'name'].map(code => from(code, [component, code]))))
  data.pages.insert(
    pageOf('devices', '设备', [
      cards('list', [words('open', `看${tag('名称', loopItem, 'name')}`, load)], {
        interfaceInfo: own('get', 'list'),
        dataKeys: ['data'],
        isOpenPaging: false,
      }),
      input('id'),
      input('name'),
      button('保存', save),
    ]),
  )
  const devices = ['甲', '乙', '丙'].map((name, index) => ({ id: `${index}`, name }))
  // The id is part of the name: "device1" ends in 1 and gets the second record. Only the last
  // character is read, which does for ids of one digit.
  const service = await serve(page, name => {
    if (name === 'list') return devices
    return name === 'save' ? { done: true } : devices[Number(name.at(-1))]
  })
  await signIn()
  await open('/paasrend/devices')
  const name = page.getByRole('textbox', { name: 'name' })
  // Both answers are held before the first tap, so the two loads are open at the same time.
  const [first, second] = [service.hold('device0'), service.hold('device1')]
  await page.getByText('看甲').click()
  await expect.poll(() => service.sent.at(-1)).toBe('device0')
  await page.getByText('看乙').click()
  await expect.poll(() => service.sent.at(-1)).toBe('device1')
  await page.getByRole('button', { name: '保存' }).click()
  // The save is tapped while the loads are open; the loading mark shows that it waits instead of
  // sending the empty fields.
  await expect(page.locator('.van-button--loading')).toBeVisible()
  second()
  // Only the second load has been answered by now. The save goes out with its record and does not
  // wait for the first, which has been overtaken.
  await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"1","name":"乙"}')
  // The wait is registered before the answer is let go, or the response could pass unseen.
  const answered = page.waitForResponse('**/own/device?*id=0')
  first()
  await (await answered).finished()
  // A timer's turn in the page gives the handlers of the late answer a chance to run. Without it
  // the name could be checked before the stale record had any chance to overwrite it.
  await page.evaluate(() => new Promise(resolve => setTimeout(resolve)))
  await expect(name).toHaveValue('乙')
})

test('who has left a page is neither led away nor held up by what it still does', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The call asks for a loading sign, which must not go on covering the page that the member
  // returns to.
  const send = call('post', 'send', { isShowLoading: true })
  data.pages.insert(
    pageOf('start', '开始', [button('去申请', openPage('form')), button('说一声', tip('在这里'))]),
  )
  // Behind the call stand a tip and two actions that navigate. After the member has left, the tip
  // may still appear, but closing and opening would lead them away from the page they are on.
  data.pages.insert(
    pageOf('form', '申请', [button('提交', send, tip('已提交'), system('closePage'), openPage('form'))]),
  )
  const service = await serve(page, () => ({ done: true }))
  await signIn()
  await open('/paasrend/start')
  await page.getByRole('button', { name: '去申请' }).click()
  const answer = service.hold('send')
  await page.getByRole('button', { name: '提交' }).click()
  // Going back before the call has left would test a run that never started.
  await expect.poll(() => service.sent).toHaveLength(1)
  await page.goBack()
  await page.getByRole('button', { name: '说一声' }).click()
  // The button can be tapped and answers while the call is still held, so nothing blocks the page.
  await expectToast(page, '在这里')
  answer()
  await expectToast(page, '已提交')
  await expect(page.getByRole('button', { name: '去申请' })).toBeVisible()
  await expect(page).toHaveURL(/paasrend\/start/)
})

test('the way back shows what was done on the page before, and keeps what was entered', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The list fetches its own records, whereas the count below is fetched by the page's created
  // event. Coming back has to refresh both.
  const list = cards('list', [words('leave', `请假${tag('状态', loopItem, 'state')}`, openPage('leave'))], {
    interfaceInfo: own('get', 'leaves'),
    dataKeys: ['data'],
    isOpenPaging: false,
  })
  const count = call('get', 'count', { outputParams: [to([variable, 'count'], ['data', 'left'], 'INTEGER')] })
  data.pages.insert(
    pageOf(
      'leaves',
      '请假单',
      [input('备注'), words('left', `待批${tag('数量', variable, 'count')}`), list],
      { variableConfig: [pageVariable('count', 0)] },
      { pageEvents: [{ eventType: 'created', actions: [count] }] },
    ),
  )
  data.pages.insert(pageOf('leave', '请假', [button('同意', call('post', 'agree'), system('closePage'))]))
  let isAgreed = false
  // The function returns what the page finds under `data`: the list reads it through `dataKeys`,
  // the count through the path data, left.
  const service = await serve(page, name => {
    if (name === 'agree') isAgreed = true
    return name === 'leaves'
      ? [{ id: '1', state: isAgreed ? '已同意' : '审批中' }]
      : { left: isAgreed ? 0 : 1 }
  })
  await signIn()
  await open('/paasrend/leaves')
  await expect(page.getByText('待批1')).toBeVisible()
  await page.getByText('请假审批中').click()
  await page.getByRole('button', { name: '同意' }).click()
  await expect(page.getByText('请假已同意')).toBeVisible()
  await expect(page.getByText('待批0')).toBeVisible()

  // The answer is turned back by hand so that the second return has something new to show;
  // otherwise a stale list would look just like a fresh one.
  isAgreed = false
  await page.getByRole('textbox', { name: '备注' }).fill('下周再看')
  // Of two taps close together only the first counts.
  await expect(async () => {
    // The tap may be one of those that do not count, so tap and outcome are tried again together.
    // The short limit keeps a tap on a text that is gone from using up the test's time.
    await page.getByText('请假已同意').click({ timeout: 1000 })
    await expect(page.getByRole('button', { name: '同意' })).toBeVisible({ timeout: 5000 })
  }).toPass()
  // This time the browser's own way back is taken instead of the page's closing action. The list
  // must be read anew while the typed remark stays.
  await page.goBack()
  await expect(page.getByText('请假审批中')).toBeVisible()
  await expect(page.getByRole('textbox', { name: '备注' })).toHaveValue('下周再看')
  // One count on opening and one for each of the two returns. A fourth would mean that a return
  // reads twice.
  expect(service.sent.filter(one => one === 'count')).toHaveLength(3)
})

test('a text runs its actions once at a time, however often it is tapped', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  data.pages.insert(pageOf('gift', '礼物', [words('领取', '点此领取', call('post', 'take'), tip('领到了'))]))
  const service = await serve(page, () => ({ done: true }))
  await signIn()
  await page.clock.install()
  await open('/paasrend/gift')
  // The answer is held through all three taps, so the first run is still open when the second and
  // third arrive.
  const answer = service.hold('take')
  for (let tap = 0; tap < 3; tap++) {
    await page.getByText('点此领取').click()
    // A second of page time lies between the taps, so they are not dropped merely for being close
    // together. What holds them off is the run that is still open.
    await page.clock.runFor(1000)
  }
  answer()
  await expectToast(page, '领到了')
  expect(service.sent).toHaveLength(1)
})
test('a form whose record cannot be read is no empty form', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const load = call('get', 'one', { outputParams: [toField('姓名', 'name')] })
  data.pages.insert(
    pageOf(
      'person',
      '资料',
      [input('姓名'), button('保存', call('post', 'save', sends(from('name', [component, '姓名']))))],
      {},
      {
        pageEvents: [{ eventType: 'created', actions: [load] }],
      },
    ),
  )
  let isDown = true
  // While the service is down the function yields false, and the page then shows that loading
  // failed; afterwards it yields the record.
  const service = await serve(page, () => !isDown && { name: '林晓' })
  await signIn()
  const late = service.hold('one')
  await open('/paasrend/person')
  // The call must be out before the field is looked for, since a field is also hidden on a page
  // that has not begun.
  await expect.poll(() => service.sent).toHaveLength(1)
  const name = page.getByRole('textbox', { name: '姓名' })
  await expect(name).toBeHidden()
  late()
  await expect(page.getByText('加载失败，请稍后重试')).toBeVisible()
  // Here the field must be absent altogether. If it could be filled in, a save might overwrite a
  // record that nobody had seen.
  await expect(name).toHaveCount(0)
  // The service has to recover before the tap, as the button runs the failed load again at once.
  isDown = false
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(name).toHaveValue('林晓')
  await page.getByRole('button', { name: '保存' }).click()
  await expect.poll(() => service.sent.at(-1)).toBe('save {"name":"林晓"}')
})

test('a page that is pulled down begins once more, and keeps what was entered', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Holds for the first answer alone. On turn 1 the text "more" is hidden; on turn 2 no action
  // touches it, so it shows again only if the pull has put the page's view back to its beginning.
  const isFirst = when([[9, 'data', 'turn'], 'eq', 1, 'INTEGER'])
  const count = call('get', 'count', {
    outputParams: [to([variable, 'turn'], ['data', 'turn'], 'INTEGER')],
    returnActions: {
      success: [{ conditionGroup: isFirst, actions: [{ type: 'setView', target: 'more', value: 'hide' }] }],
    },
  })
  const settings = { variableConfig: [pageVariable('turn', 0)], pullRefresh: { openAutoRefresh: true } }
  const texts = [words('turn', `第${tag('轮', variable, 'turn')}轮`), words('more', '又来一轮')]
  data.pages.insert(
    pageOf('turns', '轮次', [...texts, input('备注')], settings, {
      pageEvents: [{ eventType: 'created', actions: [count] }],
    }),
  )
  let turn = 0
  // The counter rises with each call, so the number on the page tells how often the page has
  // begun.
  await serve(page, () => ({ turn: ++turn }))
  await signIn()
  await open('/paasrend/turns')
  await expect(page.getByText('第1轮')).toBeVisible()
  await expect(page.getByText('又来一轮')).toBeHidden()
  await pullDown(page)
  await expect(page.getByText('第2轮')).toBeVisible()
  await expect(page.getByText('又来一轮')).toBeVisible()
  // Typed after the first pull and checked after the second, so the entry has to outlive a whole
  // new beginning in which the variable is read again.
  await page.getByRole('textbox', { name: '备注' }).fill('还没写完')
  await pullDown(page)
  await expect(page.getByText('第3轮')).toBeVisible()
  await expect(page.getByRole('textbox', { name: '备注' })).toHaveValue('还没写完')
})

test('a pull neither welcomes again nor turns a list back', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const count = call('get', 'count', { outputParams: [to([variable, 'turn'], ['data', 'turn'])] })
  // Runs in the created event right after the count. A pull repeats the count but must not open
  // this page a second time.
  const welcome = {
    type: 'setSystemAction' as const,
    subType: 'jumpPage' as const,
    params: { jumpWay: 1, targetPage: { id: 'welcome', type: 1 } },
  }
  const goods = cards('goods', [words('name', `货品${tag('名称', loopItem, 'name')}`)], {
    interfaceInfo: own('get', 'goods'),
    dataKeys: ['data'],
    paramsConfig: { query: [{ code: 'current', dataType: 'INTEGER' }] },
    isOpenPaging: true,
    pageSize: 1,
    pageStyle: 1,
  })
  const settings = { variableConfig: [pageVariable('turn', 0)], pullRefresh: { openAutoRefresh: true } }
  data.pages.insert(pageOf('welcome', '欢迎', [words('welcome', '欢迎光临')]))
  data.pages.insert(
    pageOf('shop', '货架', [words('turn', `第${tag('轮', variable, 'turn')}轮`), goods], settings, {
      pageEvents: [{ eventType: 'created', actions: [count, welcome] }],
    }),
  )
  let turn = 0
  // The list gets the same single record whichever page it asks for, so only the page number can
  // tell whether a pull has turned it back.
  await serve(page, name => (name === 'count' ? { turn: ++turn } : [{ id: '1', name: '椅子' }]))
  await signIn()
  await open('/paasrend/shop')
  const greeting = page.getByText('欢迎光临')
  await expect(greeting).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(greeting).toBeHidden()
  await pullDown(page)
  await expect(page.getByText('第2轮')).toBeVisible()
  await page.getByRole('button', { name: '下一页' }).click()
  await expect(page.getByText('2 / 3')).toBeAttached()
  await pullDown(page)
  // The new turn shows that the pull has taken effect. Checked earlier, the unchanged page number
  // and the missing greeting would prove nothing.
  await expect(page.getByText('第3轮')).toBeVisible()
  await expect(page.getByText('2 / 3')).toBeAttached()
  await expect(greeting).toBeHidden()
})

test('who pulls a page down while it still sends is led on once it is sent', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Leading on belongs to the call's success actions, so it depends on the answer, which arrives
  // here only after the page has begun anew.
  const join = call('post', 'join', { returnActions: { success: [openPage('joined')] } })
  const read = call('get', 'turn', { outputParams: [to([variable, 'turn'], ['data', 'turn'])] })
  data.pages.insert(pageOf('joined', '好了', [words('joined', '已经报名')]))
  data.pages.insert(
    pageOf(
      'join',
      '报名',
      [button('报名', join)],
      { variableConfig: [pageVariable('turn', 0)], pullRefresh: { openAutoRefresh: true } },
      { pageEvents: [{ eventType: 'created', actions: [read] }] },
    ),
  )
  const service = await serve(page, () => ({}))
  await signIn()
  await open('/paasrend/join')
  const answer = service.hold('join')
  await page.getByRole('button', { name: '报名' }).click()
  // The read on opening and the join make two calls; the pull reads once more and makes three.
  // Only then is the join answered, so its run spans the pull.
  await expect.poll(() => service.sent).toHaveLength(2)
  await pullDown(page)
  await expect.poll(() => service.sent).toHaveLength(3)
  answer()
  await expect(page.getByText('已经报名')).toBeVisible()
})

test('what is chosen on a page beside a form comes into it; a pop-up makes way for what it opens', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // What this page hands back is its variable under the code "name". The page that holds it
  // decides where the value goes.
  data.pages.insert(
    pageOf('choice', '选设备', [button('选它', system('setReturn'))], {
      variableConfig: [pageVariable('name', '投影仪', 'SHORT_TEXT')],
      returnParams: [from('name', [variable, 'name'])],
    }),
  )
  // Serves twice: as the page the test starts from, and later as the page opened out of the
  // pop-up.
  data.pages.insert(
    pageOf('help', '说明', [words('help', '先填再交', tip('看过了')), button('去借', openPage('borrow'))]),
  )
  data.pages.insert(pageOf('pop', '补充', [input('补充'), button('看说明', openPage('help'))]))
  // Puts the returned "name" into the field 设备 of the surrounding form. No other field is mapped,
  // so the reason typed before the choice has to stay.
  const pageInfo = { id: 'choice', type: 1, returnConfig: [to([component, '设备'], ['name'])] }
  data.pages.insert(
    pageOf('borrow', '借用', [
      input('事由'),
      input('设备'),
      { type: 'base', compName: 'dynamic-page', client: 1, compAttr: { uid: 'beside', label: '', pageInfo } },
      button('补充说明', system('jumpPage', { jumpWay: 1, targetPage: { id: 'pop', type: 1 } })),
    ]),
  )
  await signIn()
  await open('/paasrend/help')
  await page.getByRole('button', { name: '去借' }).click()
  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  await field('事由').fill('开会')
  await page.getByRole('button', { name: '选它' }).click()
  await expect(field('设备')).toHaveValue('投影仪')
  await expect(field('事由')).toHaveValue('开会')

  await page.getByRole('button', { name: '补充说明' }).click()
  await field('补充').fill('下午用')
  await page.getByRole('button', { name: '看说明' }).click()
  // The click needs the text to be uncovered, so it would fail if the pop-up still lay above the
  // page it opened.
  await page.getByText('先填再交').click()
  await expectToast(page, '看过了')
  // The first step back returns to the pop-up with its entry kept, the second closes it and leaves
  // the form below as it was.
  await page.goBack()
  await expect(field('补充')).toHaveValue('下午用')
  await page.goBack()
  await expect(field('补充')).toHaveCount(0)
  await expect(field('事由')).toHaveValue('开会')
})

test('each card shows its own record on the page within it', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  data.pages.insert(
    pageOf('inner', '设备', [words('inner', `编号${tag('编号', parameter, 'id')}`)], {
      paramList: [{ id: 'id', name: 'id', dataType: 'SHORT_TEXT' }],
    }),
  )
  // The parameter is taken from the record of the card around the page: the card of record a
  // passes "a", and its inner page shows 编号a. Sharing one parameter would make both cards read
  // alike.
  const pageInfo = { id: 'inner', type: 1, paramConfig: [from('id', [loopItem, 'id'])] }
  const inner = {
    type: 'base',
    compName: 'dynamic-page',
    client: 1,
    compAttr: { uid: 'in', label: '', pageInfo },
  }
  data.pages.insert(
    pageOf('outer', '设备', [
      cards('list', [inner as ComponentNode], {
        interfaceInfo: own('get', 'list'),
        dataKeys: ['data'],
        isOpenPaging: false,
      }),
    ]),
  )
  await serve(page, () => [{ id: 'a' }, { id: 'b' }])
  await signIn()
  await open('/paasrend/outer')
  // A list of texts fixes number and order as well, so each record must appear once and in its
  // place.
  await expect(page.getByText(/^编号/)).toHaveText(['编号a', '编号b'])
})

test('nothing is filed without the number that the platform counts', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const number = input('编号')
  // Turns the plain input into a field whose value the platform counts; the test never types into
  // it.
  number.compAttr.fieldDetail = {
    dataType: 'AUTO_NUMBER',
    attrVals: { fieldPath: 'reading.circle.number' },
  }
  const save = call('post', 'save', sends(from('number', [component, '编号'])))
  data.pages.insert(pageOf('numbered', '登记', [number, button('保存', save, tip('已登记'))]))
  const service = await serve(page, () => ({ done: true }))
  // Makes the next request for a number fail. It is called twice, once for the request on opening
  // and once for the one that the save makes.
  const fail = () => data.failNext(lowcodeAPI.autoNumber, new Refusal(3, 'down', 500))
  await signIn()
  await page.clock.install()
  fail()
  const refused = page.waitForResponse('**/saas/auto-number*')
  await open('/paasrend/numbered')
  // The second failure is armed only after the first has been used up, so that it meets the
  // request of the save.
  await refused
  fail()
  await page.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '加载失败，请稍后重试')
  await page.clock.runFor(3000)
  await page.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '已登记')
  // One save in all: the refused tap sent nothing, not even a record with an empty number, which
  // the pattern would reject too.
  expect(service.sent).toHaveLength(1)
  expect(service.sent[0]).toMatch(/save \{"number":"\w+/)
})

test('of two taps that add to a total both count and are sent, whichever answer comes first', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The names in the formula are bound to paths, the total to the page's variable and the price to
  // the tapped card's record.
  const add = calculates([variable, 'total'], 'Add(total, price)', {
    total: [variable, 'total'],
    price: [loopItem, 'price'],
  })
  // Stands before the sum in the card's actions, so the sum waits for this answer. The id joins
  // the name, which makes the call for a "stocka".
  const stock = call('get', 'stock', asks('get', from('id', [loopItem, 'id'])))
  data.pages.insert(
    pageOf(
      'cart',
      '购物车',
      [
        words('total', `共${tag('合计', variable, 'total')}元`),
        cards('list', [words('add', `买${tag('名称', loopItem, 'id')}`, stock, add)], records('list')),
        button('下单', call('post', 'order', sends(from('total', [variable, 'total'])))),
      ],
      { variableConfig: [pageVariable('total', 0)] },
    ),
  )
  const service = await serve(page, name =>
    name === 'list'
      ? [
          { id: 'a', price: 3 },
          { id: 'b', price: 4 },
        ]
      : { stock: 1 },
  )
  await signIn()
  await open('/paasrend/cart')
  const late = service.hold('stocka')
  await page.getByText('买a').click()
  await expect.poll(() => service.sent).toContain('stocka')
  await page.getByText('买b').click()
  // Tap b overtakes tap a: 0 + 4 = 4 while the stock of a is still held.
  await expect(page.getByText('共4元')).toBeVisible()
  await page.getByRole('button', { name: '下单' }).click()
  // The order was tapped with 4 on the page, yet it waits for the open run of a.
  await expect(page.locator('.van-button--loading')).toBeVisible()
  late()
  // The total is read when the sum runs, not when the card was tapped: 4 + 3 = 7. A total
  // remembered from the tap would give 0 + 3 and lose b.
  await expect(page.getByText('共7元')).toBeVisible()
  await expect.poll(() => service.sent.at(-1)).toBe('order {"total":"7"}')
})

test('who waits for a save is told that it was refused, though they have signed in again meanwhile', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const save = call('post', 'save', sends(from('what', [component, '经过'])))
  data.pages.insert(pageOf('report', '上报', [input('经过'), button('提交', save)]))
  // A bare number stands for the status of the answer, so the save is refused for want of a valid
  // sign-in.
  const service = await serve(page, () => 401)
  await signIn()
  await open('/paasrend/report')
  const what = page.getByRole('textbox', { name: '经过' })
  await what.fill('漏水')
  const refuse = service.hold('save')
  await page.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => service.sent).toHaveLength(1)
  // Reads the sign-in that the open page holds, and hides the imported `own` within this test.
  const own = () => page.evaluate(() => window.lkhVue.$store.state.login.authorization)
  const old = await own()
  await signIn()
  await page.evaluate(() => void dispatchEvent(new Event('pageshow')))
  // The page takes over the new sign-in after the event, not at once. Only when it differs from
  // the old one is the refusal let go, so it reaches a page that is signed in again.
  await expect.poll(own).not.toBe(old)
  refuse()
  await expectToast(page, '操作失败，请稍后重试')
  await expect(what).toHaveValue('漏水')
})

test('what is asked for in a stage finds it where it stands by then', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Writes into the record of the stage in which it was asked for, not to a fixed place on the
  // page.
  const price = call('get', 'price', { outputParams: [to([loopItem, '单价'], ['data', 'price'])] })
  const stages = {
    type: 'layout',
    compName: 'stage-container',
    client: 1,
    compAttr: {
      uid: 'plan',
      label: '阶段',
      childList: [[input('商品', price), input('单价')]],
      typeVal: '1',
    },
  } as ComponentNode
  const save = call('post', 'save', sends(from('plan', [component, 'plan', 'code'], 'ARRAY')))
  data.pages.insert(pageOf('plan', '计划', [stages, button('提交', save)]))
  const service = await serve(page, () => ({ price: '12' }))
  await signIn()
  await open('/paasrend/plan')
  await page.getByRole('button', { name: '添加阶段' }).click()
  const late = service.hold('price')
  // Of the two stages the second is filled in, so the price is asked for by the one at index 1.
  await page.getByRole('textbox', { name: '商品' }).nth(1).fill('椅子')
  await expect.poll(() => service.sent).toHaveLength(1)
  // Deleting the first stage moves the asking one from index 1 to 0 while its answer is held.
  // Written to the old index, the price would miss the stage that is left.
  await page.getByRole('button', { name: '删除' }).first().click()
  await page.getByRole('dialog').getByRole('button', { name: '删除' }).click()
  await expect(page.getByRole('textbox', { name: '商品' })).toHaveCount(1)
  // Tapped before the price is released, so the save has to wait for it; sent at once, it would
  // lack the 12.
  await page.getByRole('button', { name: '提交' }).click()
  late()
  await expect(page.getByRole('textbox', { name: '单价' })).toHaveValue('12')
  // The stages are sent as a nested list, so the pattern looks for the price anywhere in the body.
  await expect.poll(() => service.sent.at(-1)).toMatch(/^save .*"单价":"12"/)
})
