/*
 * Checks which actions a configured page repeats when it is pulled or seen again, and which it
 * must leave alone. Each test describes an application as data: its nodes, its variables and the
 * actions for created, pageVisible and pullRefresh. Variables and fields carry the state from one
 * event to the next. The function given to install answers by the name of the request, which may
 * end in the value asked with, such as batch2; a page that shows this name reveals what it asked
 * for. Where sending matters, service.sent is compared instead.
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
  when,
} from '../../platform/data/lowcode/build'
import { expect, expectToast } from './fixture'
import { field, lookAtHelp, pull, test } from './support/applications'
import {
  asks,
  button,
  calculates,
  call,
  input,
  lastOf,
  records,
  sends,
  tabs,
  takes,
  tip,
  toField,
  words,
} from './support/runs'

/** What a configured page does each time it is pulled or seen: it goes on from what it shows. */

const pullEvent = (...actions: object[]) => ({
  event: { eventType: 'pullRefresh', eventName: '下拉', actions },
})
/**
 * Adds 1 to what the variable holds, so it must run before the request that uses it: from '1' the
 * next request asks for batch 2.
 */
const next = calculates([variable, 'batch'], 'Add(batch, 1)', { batch: [variable, 'batch'] })

test('each pull brings the next batch', async ({ page, open, install }) => {
  const ask = asks('get', from('id', [variable, 'batch']))
  const read = call('get', 'batch', { ...ask, outputParams: [takes('name')] })
  const application = {
    nodes: [words('name', `推荐${tag('名', variable, 'name')}。`)],
    created: [set(fixed([variable, 'batch'], '1')), read],
    pullRefresh: pullEvent(next, read),
    variables: ['batch', 'name'],
  }
  await install(application, name => ({ name }))
  await open('/paasrend/app')
  // "created" asks for batch1, the first pull for batch2 and the second for batch3. If a pull also
  // ran the "created" actions again, batch would fall back to 1.
  for (const batch of ['batch1', 'batch2', 'batch3']) {
    await expect(page.getByText(`推荐${batch}。`)).toBeVisible()
    await pull(page)
  }
})

test('a pull that clears the search shows all rows', async ({ page, open, install }) => {
  const rows = {
    ...records('list'),
    paramsConfig: { query: [from('id', [component, '关键字'])] },
  }
  const refresh = { type: 'setView', target: 'list', value: 'refresh' }
  // The field is emptied before the list is refreshed, as the list takes its query from the field;
  // in the other order it would ask with 灯 once more.
  const application = {
    nodes: [
      input('关键字'),
      button('搜索', refresh),
      cards('list', [words('name', `行${tag('名称', loopItem, 'name')}。`)], rows),
    ],
    pullRefresh: pullEvent(set(fixed([component, '关键字'], '')), refresh),
  }
  await install(application, name => [{ id: 'a', name }])
  await open('/paasrend/app')
  await field(page, '关键字').fill('灯')
  await page.getByRole('button', { name: '搜索' }).click()
  await expect(page.getByText('行list灯。')).toBeVisible()
  await pull(page)
  await expect(page.getByText('行list。')).toBeVisible()
})

test('what a page does once, as it opens or is seen, is done once', async ({ page, open, install }) => {
  // Each group asks whether a variable is empty and then fills that same variable: id from the
  // answer, signed by a set after the request. The page must still hold both when it is seen
  // again, or it would draft and sign a second time.
  const application = {
    nodes: [words('state', `草稿${tag('号', variable, 'id')}，签到${tag('了', variable, 'signed')}。`)],
    created: [
      {
        conditionGroup: when([[variable, 'id'], 'isNull']),
        actions: [call('post', 'draft', { outputParams: [takes('id')] })],
      },
    ],
    pageVisible: [
      {
        conditionGroup: when([[variable, 'signed'], 'isNull']),
        actions: [call('post', 'sign'), set(fixed([variable, 'signed'], '好'))],
      },
    ],
    variables: ['id', 'signed'],
  }
  // The number comes from the requests sent so far, the present one included, so the first draft
  // is d1 and a repeated one would show another number.
  const service = await install(application, () => ({ id: `d${service.sent.length}` }))
  await open('/paasrend/app')
  await expect(page.getByText('草稿d1，')).toBeVisible()
  for (let look = 0; look < 2; look++) {
    await lookAtHelp(page)
    await expect(page.getByText('草稿d1，签到好。')).toBeVisible()
  }
  // One draft and one sign, after the opening and two looks.
  expect(service.sent).toHaveLength(2)
})

test('what a page sends as it is seen is about the room that the member has chosen', async ({
  page,
  open,
  install,
}) => {
  const room = (id: string) => set(fixed([variable, 'room'], id))
  const application = {
    nodes: [words('room', `现在${tag('号', variable, 'room')}。`), words('大厅', '大厅', room('r2'))],
    created: [room('r1')],
    pageVisible: [call('post', 'keep', sends(from('room', [variable, 'room'])))],
    variables: ['room'],
  }
  const service = await install(application, () => ({}))
  await open('/paasrend/app')
  await page.getByText('大厅').click()
  await expect(page.getByText('现在r2。')).toBeVisible()
  await lookAtHelp(page)
  // A single entry with r2: the opening sent nothing, and the look must not go back to the r1 that
  // "created" sets before it sends.
  await expect.poll(() => service.sent).toEqual(['keep {"room":"r2"}'])
  await expect(page.getByText('现在r2。')).toBeVisible()
})

test('what was done once holds nothing else back', async ({ page, open, install }) => {
  const isEmpty = (code: string) => when([[variable, code], 'isNull'])
  // This group fills the variable that its own condition tests, just as the draft does, yet its
  // request must go out again on the look, since the number of free rooms can change. Only the
  // draft is to stay done.
  const floor = [
    set(fixed([variable, 'floor'], '1')),
    call('post', 'free', { ...sends(from('floor', [variable, 'floor'])), outputParams: [takes('free')] }),
  ]
  const application = {
    nodes: [
      words('free', `空房${tag('数', variable, 'free')}间。`),
      button('预订', call('post', 'book', sends(from('id', [variable, 'id'])))),
    ],
    created: [
      {
        conditionGroup: isEmpty('id'),
        actions: [call('post', 'draft', { outputParams: [takes('id')] })],
      },
      { conditionGroup: isEmpty('floor'), actions: floor },
      {
        conditionGroup: when([[variable, 'free'], 'eq', '0']),
        actions: [{ type: 'setView', target: '预订', value: 'hide' }],
      },
    ],
    variables: ['id', 'floor', 'free'],
  }
  let free = '0'
  const service = await install(application, name => (name === 'draft' ? { id: 'd' } : { free }))
  await open('/paasrend/app')
  await expect(page.getByText('空房0间。')).toBeVisible()
  await expect(page.getByRole('button', { name: '预订' })).toBeHidden()
  free = '3'
  await lookAtHelp(page)
  await expect(page.getByText('空房3间。')).toBeVisible()
  // No action shows the button again. It has to come back because free is now '3', so the group
  // that hides it no longer applies.
  await expect(page.getByRole('button', { name: '预订' })).toBeVisible()
  expect(service.sent.filter(one => one.startsWith('draft'))).toHaveLength(1)
})

test('a list that a pull refreshes is counted anew, and nobody goes out a second time', async ({
  page,
  open,
  install,
}) => {
  let people = ['甲', '乙']
  const list = cards('list', [words('name', `人${tag('名称', loopItem, 'name')}`)], {
    ...records('people'),
    isOpenPaging: true,
    isOpenCheckMode: true,
    checkType: 'multiple',
  })
  const ids = sends(from('ids', [component, 'list', 'selectedRowKeys']))
  // The list asks for its total and its rows apart: people/count is answered with the length,
  // people with the rows. The pull must renew both for the count to go from 2 to 3.
  const service = await install(
    {
      nodes: [
        words('count', `共${tag('数', component, 'list', 'totalDataLength')}人`),
        list,
        button('派单', call('post', 'send', ids)),
      ],
      pullRefresh: pullEvent({ type: 'setView', target: 'list', value: 'refreshAll' }),
    },
    name => (name === 'people/count' ? people.length : people.map(name => ({ id: name, name }))),
  )
  await open('/paasrend/app')
  await expect(page.getByText('共2人')).toBeVisible()
  await page.getByText('人甲').click()
  await page.getByRole('button', { name: '派单' }).click()
  await expect.poll(() => lastOf(service, 'send')).toBe('send {"ids":"甲"}')
  people = ['甲', '乙', '丙']
  await pull(page)
  await expect(page.getByText('共3人')).toBeVisible()
  await page.getByText('人丙').click()
  // A second tap on the same words within 1.5 seconds doesn't count.
  await page.waitForTimeout(1600)
  await page.getByRole('button', { name: '派单' }).click()
  // 甲 was chosen and sent before the pull. If the choice outlasted the refresh, the ids would hold
  // 甲 beside 丙 and 甲 would go out twice.
  await expect.poll(() => lastOf(service, 'send')).toBe('send {"ids":"丙"}')
})

test('a page that goes back to all kinds as it is seen shows the things of all kinds', async ({
  page,
  open,
  install,
}) => {
  const read = (row: Parameters<typeof asks>[1]) =>
    call('get', 'things', { ...asks('get', row), outputParams: [takes('name')] })
  // The same actions serve created and pageVisible. The kind is set first, so that the request
  // asks with 全部 and not with the kind tapped last.
  const all = [set(fixed([variable, 'kind'], '全部')), read(from('id', [variable, 'kind']))]
  // A tap sets the kind and reads with the id of its own row, so the label and the thing shown
  // belong together: 灯 with things灯.
  const kinds = cards(
    'kinds',
    [
      words(
        'kind',
        `看${tag('类', loopItem, 'id')}`,
        set(to([variable, 'kind'], [loopItem, 'id'])),
        read(from('id', [loopItem, 'id'])),
      ),
    ],
    records('kinds'),
  )
  await install(
    {
      nodes: [kinds, words('shown', `${tag('类', variable, 'kind')}：${tag('名', variable, 'name')}。`)],
      created: all,
      pageVisible: all,
      variables: ['kind', 'name'],
    },
    name => (name === 'kinds' ? [{ id: '灯' }] : { name: decodeURI(name) }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('全部：things全部。')).toBeVisible()
  await page.getByText('看灯').click()
  await expect(page.getByText('灯：things灯。')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('全部：things全部。')).toBeVisible()
})

/** A conversation: it begins with the newest messages, and older ones come before them. */
const rowsTo = (assignType: number) => ({
  outputParams: [{ code: [component, 'list', 'data'], dataType: 'ARRAY', assignType, rightValue: ['data'] }],
})
/**
 * The list doesn't fetch rows itself; they reach it only through the actions of the page, which
 * write to its data.
 */
const messages = cards('list', [words('text', `说${tag('话', loopItem, 'name')}。`)], {
  openInterfaceBind: false,
})
const ofBatch = asks('get', from('id', [variable, 'batch']))
/**
 * The batch is raised before the request, so older messages are asked for under another name than
 * the newest ones, and the answers can tell them apart.
 */
const older = [next, call('get', 'said', { ...ofBatch, ...rowsTo(5) })]

test('older messages that a tap has loaded stay above the newest', async ({ page, open, install }) => {
  const application = {
    nodes: [words('查看更早', '查看更早', ...older), messages],
    created: [call('get', 'said', { ...ofBatch, ...rowsTo(2) })],
    variables: ['batch'],
  }
  // No batch is set at first, so the opening asks for plain said and gets 新; a name with a batch
  // behind it gets 旧.
  await install(application, name => [{ id: name, name: name === 'said' ? '新' : '旧' }])
  await open('/paasrend/app')
  await expect(page.getByText('说新。')).toBeVisible()
  await page.getByText('查看更早').click()
  // The order is checked after the tap, after the look and, below the loop, after the pull. The
  // request in "created" brings the newest message alone and must not push out the older one.
  for (const seeAgain of [lookAtHelp, pull]) {
    await expect(page.getByText(/^说/)).toHaveText(['说旧。', '说新。'])
    await seeAgain(page)
  }
  await expect(page.getByText(/^说/)).toHaveText(['说旧。', '说新。'])
})

test('whoever comes back sees the newest messages, though a pull has loaded older ones', async ({
  page,
  open,
  install,
}) => {
  let newest = '新'
  const application = {
    nodes: [messages],
    created: [set(fixed([variable, 'batch'], '1')), call('get', 'said', { ...ofBatch, ...rowsTo(2) })],
    pullRefresh: pullEvent(...older),
    variables: ['batch'],
  }
  // Only said1 is answered with the newest text, so 更新 can show only if the look asks for the
  // first batch again, although the pull had moved batch on.
  await install(application, name => [{ id: name, name: name === 'said1' ? newest : '旧' }])
  await open('/paasrend/app')
  await expect(page.getByText('说新。')).toBeVisible()
  await pull(page)
  await expect(page.getByText(/^说/)).toHaveText(['说旧。', '说新。'])
  newest = '更新'
  await lookAtHelp(page)
  await expect(page.getByText('说更新。')).toBeVisible()
  await pull(page)
  await expect(page.getByText(/^说/)).toHaveText(['说旧。', '说更新。'])
})

test('a number that a pull has shown goes back with the platform', async ({ page, open, install }) => {
  let count = 3
  const read = call('get', 'count', { outputParams: [takes('count')] })
  const application = {
    nodes: [words('count', `待批${tag('数', variable, 'count')}件`)],
    created: [read],
    pullRefresh: pullEvent(read),
    variables: ['count'],
  }
  await install(application, () => ({ count }))
  await open('/paasrend/app')
  await expect(page.getByText('待批3件')).toBeVisible()
  count = 2
  await pull(page)
  await expect(page.getByText('待批2件')).toBeVisible()
  // The third number equals the first. A page that compared the new answer only with the one from
  // its opening would see no change and leave 2 standing.
  count = 3
  await lookAtHelp(page)
  await expect(page.getByText('待批3件')).toBeVisible()
})

test('who comes back from paying is told what to do with it', async ({ page, open, install }) => {
  let state = '待付'
  // The tip hangs on the field and needs the value 已付. Nobody types it: the answer that
  // pageVisible reads must set off the field's own action.
  const toShow = { conditionGroup: when([[component, '状态'], 'eq', '已付']), actions: [tip('请出示')] }
  const read = call('get', 'state', { outputParams: [toField('状态', 'state')] })
  await install({ nodes: [input('状态', toShow)], pageVisible: [read] }, () => ({ state }))
  await open('/paasrend/app')
  await expect(page.getByText('看说明')).toBeVisible()
  // Changed only once the page is there, so that its opening can't already find the paid state.
  state = '已付'
  await lookAtHelp(page)
  await expectToast(page, '请出示')
})

test('who has only opened a tab sees the place that a colleague has changed', async ({
  page,
  open,
  install,
}) => {
  let task = { id: 't', name: '水泵', place: '东门' }
  // Both events read the same task but take different parts: created fills the field 地点,
  // pageVisible only the name. After the look both have to be new.
  const read = (...outputParams: ReturnType<typeof takes>[]) => call('get', 'task', { outputParams })
  await install(
    {
      nodes: [
        words('name', tag('名', variable, 'name')),
        tabs({ 说明: [words('tip')], 填写: [input('地点')] }),
        button('提交', call('post', 'save', sends(from('place', [component, '地点'])))),
      ],
      created: [read(toField('地点', 'place'))],
      pageVisible: [read(takes('name'))],
      variables: ['name'],
    },
    () => task,
  )
  await open('/paasrend/app')
  // Opening a tab enters nothing, so 东门 must not be kept as if the member had typed it; otherwise
  // the colleague's 西门 would stay hidden.
  await page.getByRole('tab', { name: '填写' }).click()
  await expect(field(page, '地点')).toHaveValue('东门')
  task = { id: 't', name: '风机', place: '西门' }
  await lookAtHelp(page)
  await expect(page.getByText('风机')).toBeVisible()
  await expect(field(page, '地点')).toHaveValue('西门')
})
