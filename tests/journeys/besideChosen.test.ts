/*
 * Checks which values of a configured page stay and which are renewed when the member comes back
 * to it after the platform's data has changed. A test installs a small application together with a
 * function that answers its requests by name, often from a variable that the test changes midway.
 * It then taps, usually looks at another page with `lookAtHelp`, and compares the visible text or
 * the last recorded request. The change has to be made before the return, because that is when the
 * page reads again. Broadly, what a tap chose or fetched stays, and what the page had merely read
 * on its own is new.
 */
import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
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
  when,
} from '../../platform/data/lowcode/build'
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { dataKinds, type ValueRef } from '../../src/lowcode/records/references'
import { expect, expectToast, signInByHand } from './fixture'
import { calm, field, lookAtHelp, press, pull, test } from './support/applications'
import { takesRows } from './support/rows'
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

/** What a configured page shows beside what a tap has chosen or read, once the platform has something new. */

const id = from('id', [variable, 'id'])
/** Rows that only actions fill. */
const list = (...actions: object[]) =>
  cards('list', [words('row', `行${tag('号', loopItem, 'id')}。`, ...actions)], { openInterfaceBind: false })
/**
 * The target comes first and the source second: the id of the tapped row goes into the variable,
 * which `end` posts later.
 */
const choosesId = set(to([variable, 'id'], [loopItem, 'id']))
const end = button('完成', call('post', 'end', sends(id)))
/** The first task is the chosen one, unless the member taps another. */
const readTasks = (method: 'get' | 'post') =>
  call(method, 'tasks', { outputParams: [takesRows(), to([variable, 'id'], ['data', 0, 'id'])] })
const rowsOf = (ids: readonly string[]) => ids.map(id => ({ id }))

test('who ends a task ends the one that they see, though tasks are searched for by POST', async ({
  page,
  open,
  install,
}) => {
  // Used for a tapped row and for the page's start. At the start it has to come after the tasks,
  // since they put the first id into the variable that it sends. The service answers with the
  // request's own name, so the text taskb shows that b was asked for.
  const read = (task: ValueRef) =>
    call('post', 'task', { inputParams: { query: [from('id', task)] }, outputParams: [takes('name')] })
  let ids = ['a', 'b']
  const service = await install(
    {
      nodes: [
        list(choosesId, read([loopItem, 'id'])),
        words('name', `正在看${tag('名称', variable, 'name')}。`),
        button('点赞', call('post', 'like', sends(id)), tip('已点赞')),
        end,
      ],
      created: [readTasks('post'), read([variable, 'id'])],
      variables: ['id', 'name'],
    },
    name => (name === 'tasks' ? rowsOf(ids) : { name }),
  )
  await open('/paasrend/app')
  await page.getByText('行b。').click()
  await expect(page.getByText('正在看taskb。')).toBeVisible()
  await press(page, '点赞')
  await expectToast(page, '已点赞')
  // c is now the first task, so a page that simply repeated its start would put c into the
  // variable and end the wrong task. The posted like in between must not undo the choice of b
  // either.
  ids = ['c', 'a', 'b']
  await lookAtHelp(page)
  await expect(page.getByText('正在看taskb。')).toBeVisible()
  await press(page, '完成')
  await expect.poll(() => lastOf(service, 'end')).toBe('end {"id":"b"}')
})

/**
 * Shared by the next two tests, which differ in the row that is tapped: the first one, which is
 * chosen already, or the second.
 */
const chosen = { nodes: [list(choosesId), end], created: [readTasks('get')], variables: ['id'] }

test('who has chosen the first task ends that one, though a newer one has come', async ({
  page,
  open,
  install,
}) => {
  let ids = ['a', 'b']
  const service = await install(chosen, () => rowsOf(ids))
  await open('/paasrend/app')
  // The variable holds a before the tap, and the tap writes a again. The choice therefore cannot
  // be recognised by a changed value, yet it has to hold when c takes the first place.
  await page.getByText('行a。').click()
  ids = ['c', 'a', 'b']
  await lookAtHelp(page)
  await press(page, '完成')
  await expect.poll(() => lastOf(service, 'end')).toBe('end {"id":"a"}')
})

test('a newer task comes beside the one that was chosen', async ({ page, open, install }) => {
  let ids = ['a', 'b']
  const service = await install(chosen, () => rowsOf(ids))
  await open('/paasrend/app')
  await page.getByText('行b。').click()
  ids = ['c', 'a', 'b']
  await lookAtHelp(page)
  // Both halves matter: the list must be read again, so that c is there, while the variable beside
  // it keeps b.
  await expect(page.getByText('行c。')).toBeVisible()
  await press(page, '完成')
  await expect.poll(() => lastOf(service, 'end')).toBe('end {"id":"b"}')
})

test('who has refreshed their points sees how many tasks are left', async ({ page, open, install }) => {
  // The points are filled by two requests, the one at the start and the one behind the button; the
  // number of open tasks comes from the first alone. A tap that renewed the points must not keep
  // the other value of that first answer from being renewed.
  const points = takes('points')
  let home = { points: 10, todo: 2 }
  await install(
    {
      nodes: [
        words('home', `${tag('分', variable, 'points')}分，${tag('数', variable, 'todo')}件待办。`),
        button('刷新', call('get', 'points', { outputParams: [points] }), tip('已刷新')),
      ],
      created: [call('get', 'home', { outputParams: [points, takes('todo')] })],
      variables: ['points', 'todo'],
    },
    () => home,
  )
  await open('/paasrend/app')
  await expect(page.getByText('10分，2件待办。')).toBeVisible()
  await press(page, '刷新')
  await expectToast(page, '已刷新')
  home = { points: 8, todo: 1 }
  await lookAtHelp(page)
  await expect(page.getByText('1件待办。')).toBeVisible()
})

/**
 * Takes the id from the rows that the list component itself holds, so it can run only after they
 * have loaded.
 */
const firstOfRows = set(to([variable, 'id'], [component, 'list', 'data', 0, 'id']))
// The key completes the test's title and the value is the application's own part. The first
// chooses a row in the page's start, the second in what follows the list's loading; both begin
// with a.
for (const [how, application] of Object.entries({
  'was marked as read before': {
    nodes: [list(call('post', 'read'), choosesId)],
    created: [readTasks('get')],
  },
  'was chosen where the first one is chosen as the list loads': {
    nodes: [
      cards('list', [words('row', `行${tag('号', loopItem, 'id')}。`, choosesId)], {
        ...records('tasks'),
        returnActions: { success: [firstOfRows] },
      }),
    ],
  },
}))
  test(`a handover is confirmed that ${how}`, async ({ page, open, install }) => {
    let ids = ['a', 'b']
    const chosen = words('chosen', `选了${tag('号', variable, 'id')}。`)
    const service = await install(
      { ...application, nodes: [chosen, ...application.nodes, end], variables: ['id'] },
      () => rowsOf(ids),
    )
    await open('/paasrend/app')
    await expect(page.getByText('选了a。')).toBeVisible()
    await page.getByText('行b。').click()
    await expect(page.getByText('选了b。')).toBeVisible()
    // Where the list chooses as it loads, the first row becomes c. In the other case the rows stay
    // a and b, and reading them again would choose a. Either way the member's b has to go out.
    if (how.includes('loads')) ids = ['c', 'b']
    await lookAtHelp(page)
    await press(page, '完成')
    await expect.poll(() => lastOf(service, 'end')).toBe('end {"id":"b"}')
  })

test('a room is booked for the time that was searched for, though the page begins with the present', async ({
  page,
  open,
  install,
}) => {
  // The search and the booking send the same field, so both requests can be compared with the
  // typed words. The search is a request that uses the field without changing it.
  const start = sends(from('start', [component, '开始']))
  const service = await install(
    {
      nodes: [
        input('开始'),
        button('查空闲', call('post', 'free', start)),
        button('预订', call('post', 'book', start)),
      ],
      created: [call('get', 'now', { outputParams: [toField('开始', 'now')] })],
    },
    () => ({ now: String(Date.now()) }),
  )
  await open('/paasrend/app')
  // Typing waits until the present time has arrived, which could otherwise land on top of the
  // typed words. After the look elsewhere the page may ask for the time again, and the field must
  // still hold 明天10点.
  await expect(field(page, '开始')).not.toHaveValue('')
  await field(page, '开始').fill('明天10点')
  await press(page, '查空闲')
  await expect.poll(() => lastOf(service, 'free')).toBe('free {"start":"明天10点"}')
  await lookAtHelp(page)
  await press(page, '预订')
  await expect.poll(() => lastOf(service, 'book')).toBe('book {"start":"明天10点"}')
})

test('after a feeding, the next one by a colleague shows with its time', async ({ page, open, install }) => {
  // A clock time that lies some minutes back: at 12:00, 3 gives 11:57 and 1 gives 11:59.
  const minutesAgo = (count: number) => dayjs().subtract(count, 'minute').format('HH:mm')
  let last = { at: '07:30', who: '赵' }
  // The start and the tap write the same two variables, so what the tap leaves there is an answer
  // of the platform and nothing that the member typed.
  const told = { outputParams: [takes('at'), takes('who')] }
  await install(
    {
      nodes: [
        words('last', `${tag('时', variable, 'at')}由${tag('人', variable, 'who')}喂。`),
        button('喂了', call('post', 'feed', told)),
      ],
      created: [call('get', 'fed', told)],
      variables: ['at', 'who'],
    },
    name => {
      // The feeding is stored before it is answered, so later reads tell of it too, until the test
      // lets a colleague feed.
      if (name === 'feed') last = { at: minutesAgo(3), who: '我' }
      return last
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('07:30由赵喂。')).toBeVisible()
  await press(page, '喂了')
  await expect(page.getByText('由我喂。')).toBeVisible()
  // The first look finds the member's own feeding still the latest. The second must bring the
  // colleague's, so the values left by the tap may not be held on to for good.
  await lookAtHelp(page)
  last = { at: minutesAgo(1), who: '李' }
  await lookAtHelp(page)
  await expect(page.getByText(`${last.at}由李喂。`)).toBeVisible()
})

test('the speed that was tapped is ordered after a look elsewhere, though the tap has asked its price', async ({
  page,
  open,
  install,
}) => {
  // The tap sets 加急 first and asks the price second, so the quote is asked for the new speed. The
  // service always answers with speed 普通 as well, but the tap takes just the price from it.
  const speed = from('speed', [variable, 'speed'])
  const service = await install(
    {
      nodes: [
        words('speed', `速度${tag('速', variable, 'speed')}，${tag('价', variable, 'price')}元。`),
        input('面数'),
        button(
          '加急',
          set(fixed([variable, 'speed'], '加急')),
          call('post', 'quote', { ...sends(speed), outputParams: [takes('price')] }),
        ),
        button('下单', call('post', 'order', sends(speed, from('count', [component, '面数'])))),
      ],
      created: [call('get', 'usual', { outputParams: [takes('speed')] })],
      variables: ['speed', 'price'],
    },
    () => ({ speed: '普通', price: 240 }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('速度普通')).toBeVisible()
  await press(page, '加急')
  await expect(page.getByText('速度加急，240元。')).toBeVisible()
  // The start reads the usual speed 普通 into the variable that the tap has set; the order below
  // shows that 加急 was kept.
  await lookAtHelp(page)
  await press(page, '下单')
  // Compares a part of the body, because the request also carries the field for the number of
  // sides.
  await expect.poll(() => lastOf(service, 'order')).toContain('"speed":"加急"')
})

test('after a form was set back, the new price shows and goes out', async ({ page, open, install }) => {
  // The count is a field and the other two are variables; the request sends all three, so one
  // comparison covers what was reset and what was renewed.
  const count = [component, '枚数']
  let price = 61
  const service = await install(
    {
      nodes: [
        words('price', `每枚${tag('价', variable, 'price')}分。`),
        input('枚数'),
        button('重填', set(fixed(count, '40'), fixed([variable, 'broken'], '0'))),
        button(
          '记',
          call(
            'post',
            'tray',
            sends(...['price', 'broken'].map(name => from(name, [variable, name])), from('count', count)),
          ),
        ),
      ],
      created: [
        set(fixed(count, '40'), fixed([variable, 'broken'], '0')),
        call('get', 'day', { outputParams: [takes('price')] }),
      ],
      variables: ['price', 'broken'],
    },
    () => ({ price }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('每枚61分。')).toBeVisible()
  await field(page, '枚数').fill('3')
  // Writes the values with which the page starts, 40 and 0, over the typed 3. The form is then as
  // if untouched, and the price, which the tap did not set, has to follow the platform from 61 to
  // 62.
  await press(page, '重填')
  await expect(field(page, '枚数')).toHaveValue('40')
  price = 62
  await lookAtHelp(page)
  await press(page, '记')
  await expect.poll(() => lastOf(service, 'tray')).toBe('tray {"price":"62","broken":"0","count":"40"}')
})

test('who has chosen another department sees what their points are by now', async ({
  page,
  open,
  install,
}) => {
  let points = 5
  // The notice is asked for the team held in the variable, and it runs once the first answer has
  // put a team there.
  const about = asks('get', from('id', [variable, 'team']))
  const notice = call('get', 'notice', { ...about, outputParams: [takes('notice')] })
  await install(
    {
      nodes: [
        words('points', `积分${tag('分', variable, 'points')}，${tag('告', variable, 'notice')}。`),
        words('other', '看乙部门', set(fixed([variable, 'team'], '乙'))),
      ],
      created: [
        call('get', 'me', {
          outputParams: [takes('points'), takes('team')],
          returnActions: { success: [notice] },
        }),
      ],
      variables: ['points', 'team', 'notice'],
    },
    name => (name === 'me' ? { points, team: '甲' } : { notice: name }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('积分5，notice甲。')).toBeVisible()
  await page.getByText('看乙部门').click()
  // The answer that brings the new points also says team 甲 again, while the tap has chosen 乙. The
  // points must be taken from it all the same.
  points = 3
  await lookAtHelp(page)
  // The pattern ends at the comma, so which notice stands behind it is left open.
  await expect(page.getByText(/^积分3，/)).toBeVisible()
})

test('who looks at finished entries sees how many messages are unread', async ({ page, open, install }) => {
  // Rows and total are filled by the start and by the tap alike; the number of unread messages is
  // added for the start alone.
  const outputParams = [takesRows('rows'), takes('total')]
  let unread = 1
  await install(
    {
      nodes: [
        words('count', `共${tag('数', variable, 'total')}条，${tag('数', variable, 'unread')}条未读。`),
        button('已办', call('get', 'done', { outputParams })),
        list(),
      ],
      created: [call('get', 'home', { outputParams: [...outputParams, takes('unread')] })],
      variables: ['total', 'unread'],
    },
    name => ({ rows: [{ id: name }], total: name === 'home' ? unread : 7, unread }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('共1条，1条未读。')).toBeVisible()
  await press(page, '已办')
  await expect(page.getByText('共7条，1条未读。')).toBeVisible()
  // The start would now answer with total 2, unread 2 and the row home. Of these only the unread
  // count may show: total 7 and the row done belong to the list that the tap has opened.
  unread = 2
  await lookAtHelp(page)
  await expect(page.getByText('共7条，2条未读。')).toBeVisible()
  await expect(page.getByText('行done。')).toBeVisible()
})

test('the next device comes after a result for which the page has given advice', async ({
  page,
  open,
  install,
}) => {
  // The tap sets the result to 0 and then asks for advice with it, so the order of the two actions
  // decides what is asked.
  const result: ValueRef = [variable, 'result']
  const advice = call('get', 'advice', {
    ...asks('get', from('id', result)),
    outputParams: [takes('advice')],
  })
  let task = { id: '1', result: '' }
  await install(
    {
      nodes: [
        words('device', `设备${tag('号', variable, 'id')}：${tag('示', variable, 'advice')}。`),
        button('不合格', set(fixed(result, '0')), advice),
        button('提交', call('post', 'save', sends(id, from('result', result))), tip('已提交')),
      ],
      created: [call('get', 'task', { outputParams: [takes('id'), takes('result')] })],
      variables: ['id', 'result', 'advice'],
    },
    name => (name === 'task' ? task : { advice: '请停用' }),
  )
  await open('/paasrend/app')
  await press(page, '不合格')
  await expect(page.getByText('设备1：请停用。')).toBeVisible()
  await press(page, '提交')
  await expectToast(page, '已提交')
  // The next task has an empty result, just like the first before the tap. The result and the
  // advice that the tap left for device 1 must not keep device 2 from showing after the
  // submission.
  task = { id: '2', result: '' }
  await lookAtHelp(page)
  await expect(page.getByText('设备2')).toBeVisible()
})

test('a pull shows older messages, also to whoever has written one', async ({ page, open, install }) => {
  // Counts the batch up before the older messages are asked for, because the request sends the
  // batch. Nothing fills it beforehand, and the first pull asks for older1.
  const next = calculates([variable, 'batch'], 'Add(batch, 1)', { batch: [variable, 'batch'] })
  const older = call('get', 'older', {
    ...asks('get', from('id', [variable, 'batch'])),
    outputParams: [{ ...takesRows('rows'), dataType: 'ARRAY', assignType: 5 }],
  })
  // The start takes the rows alone; the read that follows a sent message takes the total too. So
  // the same list has been filled both by the page and by a tap when the pull comes.
  const said = (...more: object[]) => call('get', 'said', { outputParams: [takesRows('rows'), ...more] })
  await install(
    {
      nodes: [
        button('发送', call('post', 'say', { returnActions: { success: [said(takes('total'))] } })),
        words('total', `共${tag('数', variable, 'total')}条。`),
        list(),
      ],
      created: [said()],
      pullRefresh: { event: { eventType: 'pullRefresh', eventName: '下拉', actions: [next, older] } },
      variables: ['batch', 'total'],
    },
    name => ({ rows: [{ id: name }], total: 9 }),
  )
  await open('/paasrend/app')
  await press(page, '发送')
  await expect(page.getByText('共9条。')).toBeVisible()
  await pull(page)
  // A list of texts checks number and order: the older row stands above the one that was there,
  // and neither replaces the other.
  await expect(page.getByText(/^行/)).toHaveText(['行older1。', '行said。'])
})

test('a newer task comes beside the one that was opened', async ({ page, open, install }) => {
  // The same request serves the start, with the first task's id, and a tap, with the row's. Its
  // answer repeats the name under which it was asked, which makes taskb visible proof.
  const read = (task: ValueRef) =>
    call('get', 'task', { ...asks('get', from('id', task)), outputParams: [takes('name')] })
  let ids = ['a', 'b']
  await install(
    {
      nodes: [
        list(choosesId, read([loopItem, 'id'])),
        words('name', `正在看${tag('名称', variable, 'name')}。`),
        end,
      ],
      created: [readTasks('get'), read([variable, 'id'])],
      variables: ['id', 'name'],
    },
    name => (name === 'tasks' ? rowsOf(ids) : { name }),
  )
  await open('/paasrend/app')
  await page.getByText('行b。').click()
  await expect(page.getByText('正在看taskb。')).toBeVisible()
  // Reading the tasks again offers c as the first id, and the start would then ask for its name.
  // The list has to take in c while the opened task stays b.
  ids = ['c', 'a', 'b']
  await lookAtHelp(page)
  await expect(page.getByText('行c。')).toBeVisible()
  await expect(page.getByText('正在看taskb。')).toBeVisible()
})

test('the first page of a form is as it was after a new sign-in', async ({ page, open, install }) => {
  // This tap would put the field into the cache, but the test never makes it. What is back after
  // the sign-in is therefore the field's own text.
  const next = [set(to([dataKinds.cache, 'why'], [component, '事由'])), openPage('help')]
  await install({ nodes: [input('事由'), button('下一步', ...next)], caches: ['why'] }, () => ({}))
  await open('/paasrend/app')
  await field(page, '事由').fill('出差')
  // void makes the function return nothing, so evaluate does not wait for the action's promise.
  await page.evaluate(() => void window.lkhVue.$store.dispatch('signInExpired'))
  await signInByHand(page)
  await expect(field(page, '事由')).toHaveValue('出差')
})

const price = from('price', [variable, 'price'])
const takesPrice = { outputParams: [takes('price')] }
// Three ways to ask times two ways to come back make six tests. A row gives the further values to
// send, where the answer goes, and the actions that follow; in the last one the answer lands in a
// variable of its own and is then copied into the price.
for (const [how, more, told, behind] of [
  ['for', [], takesPrice, []],
  ['for with the whole form', [price], takesPrice, []],
  [
    'for and taken over afterwards',
    [],
    { outputParams: [takes('quote')] },
    [set(to([variable, 'price'], [variable, 'quote']))],
  ],
] as const)
  for (const [way, seeAgain, sent] of [
    ['goes out after a look elsewhere', lookAtHelp, '{"hour":"15点","price":"210"}'],
    ['is gone with its hour after a reload', (page: Page) => page.reload(), '{"hour":"11点","price":"120"}'],
  ] as const)
    test(`a price that was asked ${how} ${way}`, async ({ page, open, install }) => {
      // Hour and price belong together: 210 was quoted for 15点. After a look elsewhere both must
      // stay, and after a reload both must come from the start, 11点 with 120. A mixture such as
      // 15点 with 120 would be a wrong booking.
      let usual = { price: 100, hour: '10点' }
      const hour = from('hour', [component, '钟点'])
      const service = await install(
        {
          nodes: [
            words('price', `${tag('价', variable, 'price')}元。`),
            input('钟点'),
            button('算价', call('post', 'quote', { ...sends(hour, ...more), ...told }), ...behind),
            button('预约', call('post', 'order', sends(hour, price))),
          ],
          created: [
            call('get', 'usual', {
              outputParams: [takes('price'), toField('钟点', 'hour')],
            }),
          ],
          variables: ['price', 'quote'],
        },
        name => (name === 'quote' ? { price: 210, quote: 210 } : usual),
      )
      await open('/paasrend/app')
      await expect(page.getByText('100元。')).toBeVisible()
      await field(page, '钟点').fill('15点')
      await press(page, '算价')
      await expect(page.getByText('210元。')).toBeVisible()
      // Changes both values of the start, so the request shows for each of them whether it was
      // kept or read again.
      usual = { price: 120, hour: '11点' }
      await seeAgain(page)
      await press(page, '预约')
      await expect.poll(() => lastOf(service, 'order')).toBe(`order ${sent}`)
    })

test('a rate that has changed shows while the work goes on, whose buttons a tap has swapped', async ({
  page,
  open,
  install,
}) => {
  let [state, rate] = ['停', 100]
  // The two buttons are opposites: with true 开工 is hidden and 收工 shown, with false the other way
  // round.
  const swap = (isOn: boolean) => [view('开工', isOn ? 'hide' : 'show'), view('收工', isOn ? 'show' : 'hide')]
  // The page's start has two such branches with contrary operators, so exactly one swap runs for a
  // state.
  const ifState = (operator: string, isOn: boolean) => ({
    conditionGroup: when([[variable, 'state'], operator, '在干']),
    actions: swap(isOn),
  })
  const begun = { outputParams: [takes('state')], returnActions: { success: swap(true) } }
  const service = await install(
    {
      nodes: [
        words('rate', `现在${tag('态', variable, 'state')}，每时${tag('价', variable, 'rate')}元。`),
        button('开工', call('post', 'start', begun)),
        button('收工', call('post', 'stop', sends(from('rate', [variable, 'rate'])))),
      ],
      created: [
        call('get', 'job', {
          outputParams: [takes('state'), takes('rate')],
          returnActions: { success: [ifState('eq', true), ifState('notEq', false)] },
        }),
      ],
      variables: ['state', 'rate'],
    },
    name => {
      // Starting changes the stored state, so the start's own request agrees with the tap from
      // then on and leads to the same buttons.
      if (name === 'start') state = '在干'
      return { state, rate }
    },
  )
  await open('/paasrend/app')
  await press(page, '开工')
  await expect(page.getByText('现在在干，每时100元。')).toBeVisible()
  rate = 120
  await lookAtHelp(page)
  await expect(page.getByText('每时120元。')).toBeVisible()
  // This tap needs the swapped buttons to have outlasted the look, and its request shows that the
  // rate behind them is the new 120 and no longer 100.
  await press(page, '收工')
  await expect.poll(() => lastOf(service, 'stop')).toBe('stop {"rate":"120"}')
})

/**
 * The copy goes into the field 地点. The page's start sends a request of the same name but puts the
 * answer into a variable, so the two can differ later.
 */
const copied = { outputParams: [toField('地点', 'place')] }
const lastOfTeam = call('get', 'last', { ...asks('get', from('team', [component, '班组'])), ...copied })
const copy = call('get', 'last', { ...asks('get', from('id', [loopItem, 'id'])), ...copied })
// `take` names the button to press. It is absent where the team field carries the action itself,
// and the defaults leave the other parts empty.
for (const [how, { team = [], more = [], take }] of Object.entries<{
  team?: object[]
  more?: ComponentNode[]
  take?: string
}>({
  'with a tap': { more: [button('同上条', lastOfTeam)], take: '同上条' },
  'as its team was typed': { team: [lastOfTeam] },
  'from a row': { more: [cards('list', [button('照抄', copy)], records('entries'))], take: '照抄' },
}))
  test(`what was copied from an entry ${how} goes out as it was copied, though a colleague has changed it`, async ({
    page,
    open,
    install,
  }) => {
    let last = '东区'
    const report = sends(from('place', [component, '地点']), from('n', [component, '数量']))
    const service = await install(
      {
        nodes: [
          words('last', `上一条${tag('地', variable, 'place')}。`),
          input('班组', ...team),
          input('地点'),
          input('数量'),
          button('报数', call('post', 'report', report)),
          ...more,
        ],
        created: [call('get', 'last', { outputParams: [takes('place')] })],
        variables: ['place'],
      },
      name => (name === 'entries' ? [{ id: 'a' }] : { place: last }),
    )
    await open('/paasrend/app')
    await expect(page.getByText('上一条东区。')).toBeVisible()
    await field(page, '班组').fill('甲')
    // Leaving the field completes the entry. In the case without a button, filling in and leaving
    // 班组 is all that brings the place in.
    await field(page, '班组').blur()
    if (take) await press(page, take)
    await expect(field(page, '地点')).toHaveValue('东区')
    last = '西区'
    await lookAtHelp(page)
    // The text proves that the last entry was read again. The field beside it must keep 东区, as
    // copied, although 西区 is what the platform now says.
    await expect(page.getByText('上一条西区。')).toBeVisible()
    await field(page, '数量').fill('13')
    await press(page, '报数')
    await expect.poll(() => lastOf(service, 'report')).toBe('report {"place":"东区","n":"13"}')
  })

test('the notice and the count of the chosen kind are new after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  let notice = '戴帽'
  // The start sets the kind to 全部 and then asks for the notice with it; the tap sets another kind
  // and asks nothing.
  const kind = from('kind', [variable, 'kind'])
  const head = call('get', 'head', { ...asks('get', kind), outputParams: [takes('notice')] })
  await install(
    {
      nodes: [
        words('head', `看${tag('类', variable, 'kind')}，${tag('告', variable, 'notice')}。`),
        button('只看急', set(fixed([variable, 'kind'], '急'))),
      ],
      created: [set(fixed([variable, 'kind'], '全部')), head],
      variables: ['kind', 'notice'],
    },
    () => ({ notice }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('看全部，戴帽。')).toBeVisible()
  await press(page, '只看急')
  // Reading again has to renew the notice without letting the start put 全部 back in place of 急.
  notice = '穿鞋'
  await lookAtHelp(page)
  await expect(page.getByText('看急，穿鞋。')).toBeVisible()
})

test('the guest who was just served stays on the page, though the number for the next one is empty', async ({
  page,
  open,
  install,
}) => {
  const number = [component, '电话']
  // Asked by a tap and not by the page's start, with whatever the number field holds at that
  // moment.
  const find = { ...asks('get', from('id', number)), outputParams: [takes('name')] }
  await install(
    {
      nodes: [
        words('guest', `来宾${tag('名', variable, 'name')}。`),
        input('电话'),
        button('查人', call('get', 'guest', find)),
        button('发牌', call('post', 'give', sends(from('number', number))), set(fixed(number, ''))),
      ],
      variables: ['name'],
    },
    name => ({ name: name === 'guest139' ? '孔' : '查无此人' }),
  )
  await open('/paasrend/app')
  await field(page, '电话').fill('139')
  await press(page, '查人')
  await expect(page.getByText('来宾孔。')).toBeVisible()
  // The number is sent first and emptied second; the other way round, an empty one would go out.
  await press(page, '发牌')
  await expect(field(page, '电话')).toHaveValue('')
  // Asking again with the emptied field would be answered with 查无此人, since only guest139 has a
  // name. The guest on the page must therefore stay as found.
  await lookAtHelp(page)
  // The right text is there already, so checking at once could pass before a late answer replaced
  // it.
  await calm(page)
  await expect(page.getByText('来宾孔。')).toBeVisible()
})

test('the reading at which a run began stays, though the counter goes on', async ({
  page,
  open,
  install,
}) => {
  let at = '200'
  // One request, kept under two names: the start stores the reading in `now`, the tap in `start`.
  // The name of the request does not tell whether a value may be renewed; the variable does.
  const counter = (code: string) =>
    call('get', 'counter', { outputParams: [to([variable, code], ['data', 'at'])] })
  const service = await install(
    {
      nodes: [
        words('counter', `现在${tag('数', variable, 'now')}，起${tag('起', variable, 'start')}。`),
        button('开机', counter('start')),
        button('报工', call('post', 'run', sends(from('start', [variable, 'start'])))),
      ],
      created: [counter('now')],
      variables: ['now', 'start'],
    },
    () => ({ at }),
  )
  await open('/paasrend/app')
  await press(page, '开机')
  await expect(page.getByText('现在200，起200。')).toBeVisible()
  // The look reads 220 into `now`, while `start` keeps the 200 of the tap and goes out with the
  // report.
  at = '220'
  await lookAtHelp(page)
  await expect(page.getByText('现在220，起200。')).toBeVisible()
  await press(page, '报工')
  await expect.poll(() => lastOf(service, 'run')).toBe('run {"start":"200"}')
})

test('a text that a tap has written for the member goes out, though a colleague has saved another', async ({
  page,
  open,
  install,
}) => {
  let text = ''
  // The same field is filled by the message at the start and by the text that the tap asks for.
  const fills = { outputParams: [toField('短信', 'text')] }
  const service = await install(
    {
      nodes: [
        input('关键词'),
        input('短信'),
        button('代写', call('post', 'write', { ...sends(from('word', [component, '关键词'])), ...fills })),
        button('保存', call('post', 'save', sends(id, from('text', [component, '短信'])))),
      ],
      created: [call('get', 'message', { outputParams: [takes('id'), ...fills.outputParams] })],
      variables: ['id'],
    },
    name => (name === 'write' ? { text: '粽子，祝您安康' } : { id: 'c1', text }),
  )
  await open('/paasrend/app')
  await field(page, '关键词').fill('粽子')
  await press(page, '代写')
  await expect(field(page, '短信')).toHaveValue('粽子，祝您安康')
  // The start would now fill the field with the colleague's words. The text that the tap fetched
  // stands in the field as if the member had typed it, and has to be saved unchanged.
  text = '老王写的'
  await lookAtHelp(page)
  await press(page, '保存')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"c1","text":"粽子，祝您安康"}')
})

test('the price of today goes out with an address that was chosen before it changed', async ({
  page,
  open,
  install,
}) => {
  let price = 6
  // Id and name are set together from one row, so the address shown and the address sent stay the
  // same one.
  const choose = [choosesId, set(to([variable, 'name'], [loopItem, 'name']))]
  const service = await install(
    {
      nodes: [
        words('price', `寄到${tag('名', variable, 'name')}，运费${tag('价', variable, 'price')}。`),
        cards('list', [words('row', `址${tag('名', loopItem, 'name')}`, ...choose)], records('places')),
        button('买', call('post', 'buy', sends(id, from('price', [variable, 'price'])))),
      ],
      created: [call('get', 'usual', { outputParams: [takes('id'), takes('name'), takes('price')] })],
      variables: ['id', 'name', 'price'],
    },
    name => (name === 'places' ? [{ id: 'b', name: '单位' }] : { id: 'a', name: '家里', price }),
  )
  await open('/paasrend/app')
  await page.getByText('址单位').click()
  await expect(page.getByText('寄到单位，运费6。')).toBeVisible()
  // The start's answer also names address a, 家里. Only the price 9 may be taken from it, since b
  // was chosen and the tap never touched the price.
  price = 9
  await lookAtHelp(page)
  await expect(page.getByText('寄到单位，运费9。')).toBeVisible()
  await press(page, '买')
  await expect.poll(() => lastOf(service, 'buy')).toBe('buy {"id":"b","price":"9"}')
})

test('new comments show, though the member has marked their topic', async ({ page, open, install }) => {
  // The topic is stored as one object and the tap changes a single member of it, the mark. The
  // comments are asked for with the id from the same object, so they depend on a value that the
  // tap has partly altered.
  let comments = 1
  await install(
    {
      nodes: [
        words('count', `评论${tag('数', variable, 'count')}条，${tag('标', variable, 'topic', 'mark')}。`),
        words('mark', '标记', set(fixed([variable, 'topic', 'mark'], '已标记'))),
        button('保存', call('post', 'save', sends(from('mark', [variable, 'topic', 'mark'])))),
      ],
      created: [
        call('get', 'topic', {
          outputParams: [to([variable, 'topic'], ['data'])],
          returnActions: {
            success: [
              call('get', 'comments', {
                ...asks('get', from('id', [variable, 'topic', 'id'])),
                outputParams: [takes('count')],
              }),
            ],
          },
        }),
      ],
      variables: ['topic', 'count'],
    },
    name => (name === 'topic' ? { id: 't', mark: '未标记' } : { count: comments }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('评论1条，未标记。')).toBeVisible()
  // exact is needed because 未标记 contains 标记.
  await page.getByText('标记', { exact: true }).click()
  await expect(page.getByText('评论1条，已标记。')).toBeVisible()
  // The topic is still 未标记 on the platform, as nothing was saved. The count must rise to 2 while
  // the page goes on showing the member's own mark.
  comments = 2
  await lookAtHelp(page)
  await expect(page.getByText('评论2条，已标记。')).toBeVisible()
})
