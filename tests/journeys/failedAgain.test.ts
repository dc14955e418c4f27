/*
 * Runs small configured pages against a service whose answers the test can change, fail with a
 * number such as 500, or hold back, and checks which words, values and hidden parts survive when
 * the page is seen again. A test builds an application from nodes, created actions and variables,
 * installs it with a function that answers requests by name, opens it and waits for the first good
 * state. Then a local variable that the answering function reads is changed, and the page is
 * looked at again or pulled. The order matters: the change has to come before the second look, or
 * the page would get the old answers.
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
import { rows } from './support/rows'
import {
  button,
  calculates,
  call,
  input,
  pullDown,
  records,
  sends,
  tabs,
  takes,
  tip,
  toField,
  words,
} from './support/runs'

/** What a configured page keeps when it is seen again and some of its requests fail, or are slow. */

test('a request that fails keeps only what it has brought itself', async ({ page, open, install }) => {
  // Two kinds of effect are set up side by side. The hint and the hidden 预订 follow from a
  // condition on left, while sky and the hidden 下单 come from the weather request itself. Only the
  // second kind may outlive a failure of weather.
  const application = {
    nodes: [
      words(
        'coupon',
        `券${tag('数', variable, 'left')}张${tag('示', variable, 'hint')}，${tag('天', variable, 'sky')}。`,
      ),
      button('预订', call('post', 'book')),
      button('下单', call('post', 'order')),
    ],
    created: [
      call('get', 'coupon', { outputParams: [takes('left')] }),
      {
        conditionGroup: when([[variable, 'left'], 'eq', '1']),
        actions: [set(fixed([variable, 'hint'], '可用')), { type: 'setView', target: '预订', value: 'hide' }],
      },
      call('get', 'weather', {
        outputParams: [takes('sky')],
        returnActions: { success: [{ type: 'setView', target: '下单', value: 'hide' }] },
      }),
    ],
    variables: ['left', 'hint', 'sky'],
  }
  // The answers read left at the time of the request, so one assignment changes both requests:
  // with '1' both succeed, with '0' coupon answers 0 and weather fails.
  let left = '1'
  await install(application, name => (name === 'weather' && left === '0' ? 500 : { left, sky: '晴' }))
  await open('/paasrend/app')
  await expect(page.getByText('券1张可用，晴。')).toBeVisible()
  left = '0'
  await lookAtHelp(page)
  // The sky is still 晴 from the first run, as weather failed this time. The word 可用 is gone,
  // because coupon did answer and 0 does not meet the condition eq 1.
  await expect(page.getByText('券0张，晴。')).toBeVisible()
  await expect(page.getByRole('button', { name: '预订' })).toBeVisible()
  // This was hidden by the success action of weather. That action does not run again after the
  // 500, so the button is hidden only if the page keeps what the request did before.
  await expect(page.getByRole('button', { name: '下单' })).toBeHidden()
})

test('what comes after a failed request is kept if the page then stops', async ({ page, open, install }) => {
  // The order of the created actions is the point: me comes first and stops the rest when it
  // fails, so in the second run weather is not even asked. Its sky must be kept although there is
  // no failed weather request to tie it to.
  const application = {
    nodes: [words('state', `${tag('称', variable, 'name')}，${tag('天', variable, 'sky')}。`)],
    created: [
      call('get', 'me', {
        outputParams: [takes('name')],
        returnActions: { fail: [{ type: 'stopActions' }] },
      }),
      call('get', 'weather', { outputParams: [takes('sky')] }),
    ],
    variables: ['name', 'sky'],
  }
  let isLost = false
  await install(application, () => (isLost ? 500 : { name: '王芳', sky: '晴' }))
  await open('/paasrend/app')
  await expect(page.getByText('王芳，晴。')).toBeVisible()
  // From here on a request gets 500, so both the name and the sky below can only stem from the
  // first run.
  isLost = true
  await lookAtHelp(page)
  await expect(page.getByText('王芳，晴。')).toBeVisible()
})

test('a task that is done goes if the service says that there is none', async ({ page, open, install }) => {
  // The id that the button sends is the variable that the page shows, so keeping or clearing it
  // decides which task an answer would go to.
  const id = from('id', [variable, 'id'])
  // The first created action empties the id before the task is asked for. A second run therefore
  // starts by clearing what is shown, and the old id has to be put back when the request fails.
  const application = {
    nodes: [
      words('id', `任务${tag('号', variable, 'id')}。`),
      input('意见'),
      button('同意', call('post', 'agree', sends(id, from('note', [component, '意见']))), tip('已同意')),
    ],
    created: [set(fixed([variable, 'id'], '')), call('get', 'task', { outputParams: [takes('id')] })],
    variables: ['id'],
  }
  // Typed for both kinds of answer: an object is what the service says, a bare number is a request
  // that fails.
  let answer: object | number = { id: 't1' }
  await install(application, () => answer)
  await open('/paasrend/app')
  await expect(page.getByText('任务t1。')).toBeVisible()
  await field(page, '意见').fill('好')
  await page.getByRole('button', { name: '同意' }).click()
  await expectToast(page, '已同意')
  // The line is lost for a moment.
  answer = 500
  await lookAtHelp(page)
  await expect(page.getByText('任务t1。')).toBeVisible()
  // Here the service does answer, and says that there is no task. Unlike the 500 before, this must
  // not bring back t1: the id stays at the '' set by the first action, and the words shrink to 任务。
  answer = { code: 404, message: '暂无任务' }
  await lookAtHelp(page)
  await expect(page.getByText('任务。')).toBeVisible()
})

// The same test runs for both ways of seeing a page again, each with the event that belongs to it.
// The event's actions are placed under pageVisible or pullRefresh accordingly.
for (const [way, event, seeAgain] of [
  ['a look', 'pageVisible', lookAtHelp],
  ['a pull', 'pullRefresh', pullDown],
] as const)
  test(`${way} shows what has come, though the event for it still waits`, async ({ page, open, install }) => {
    // The request that the event waits for. Its answer is held below and not released in this
    // test, so the event is still unfinished when the new name has to appear.
    const notice = call('get', 'notice', { outputParams: [takes('notice')] })
    const actions = [notice]
    const onPull = { event: { eventType: 'pullRefresh', eventName: '下拉', actions } }
    const application = {
      nodes: [
        words('name', `设备${tag('称', variable, 'name')}。`),
        cards('list', [words('row', `行${tag('称', loopItem, 'name')}。`)], records('list')),
      ],
      created: [call('get', 'task', { outputParams: [takes('name')] })],
      variables: ['name', 'notice'],
      ...(event === 'pageVisible'
        ? { pageVisible: actions }
        : { pullRefresh: { openAutoRefresh: true, ...onPull } }),
    }
    let name = '水泵'
    const service = await install(application, one => (one === 'list' ? [{ id: 'a', name }] : { name }))
    await open('/paasrend/app')
    await expect(page.getByText('设备水泵。')).toBeVisible()
    name = '电梯'
    // Both holds must be in place before the page is seen again. The function returned for notice
    // is dropped, while the one for task is kept to let that answer through later.
    service.hold('notice')
    const task = service.hold('task')
    await seeAgain(page)
    // The list is not held, so its new row comes first and shows that the second run has begun
    // while task is still waiting.
    await expect(page.getByText('行电梯。')).toBeVisible()
    // Later than the page looks for what has come.
    await page.waitForTimeout(2500)
    task()
    await expect(page.getByText('设备电梯。')).toBeVisible()
  })

test('the number of a list in a closed tab stays', async ({ page, open, install }) => {
  // The total of a list's answer goes into a variable named like the list, so the count in the
  // words above the tabs depends on a list that may be closed.
  const list = (uid: string) => {
    const total = { responseConfig: [to([variable, uid], ['total'])] }
    return cards(uid, [words(`row ${uid}`, `行${tag('称', loopItem, 'name')}`)], {
      ...records(uid),
      ...total,
    })
  }
  const application = {
    nodes: [
      words('count', `待办${tag('数', variable, 'todo')}件。`),
      tabs({ 待办: [list('todo')], 已办: [list('done')] }),
    ],
    variables: ['todo', 'done'],
  }
  // A row is named after the request that brought it, so 行done below shows that the list of the
  // second tab was loaded. The total is 3 for both lists.
  await install(application, name => ({ code: 0, data: [{ id: 'a', name }], total: 3 }))
  await open('/paasrend/app')
  await expect(page.getByText('待办3件。')).toBeVisible()
  await page.getByRole('tab', { name: '已办' }).click()
  await expect(page.getByText('行done')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('待办3件。')).toBeVisible()
})

test('what follows from a task stays with the task that a begun text is about', async ({
  page,
  open,
  install,
}) => {
  // Wraps actions in a condition on the kind of task, so that one created list serves both kinds:
  // 抄表 asks for a reading, 清洁 changes the hint and hides the input.
  const isKind = (kind: string, ...actions: object[]) => ({
    conditionGroup: when([[variable, 'kind'], 'eq', kind]),
    actions,
  })
  // The reading is sent together with the id in the variable. If the id moved on to t2 while 120
  // stays in the input, the reading of one task would be saved for the other.
  const report = sends(from('id', [variable, 'id']), from('value', [component, '读数']))
  const application = {
    nodes: [
      words('task', `${tag('类', variable, 'kind')}：${tag('示', variable, 'hint')}。`),
      input('读数'),
      button('提交', call('post', 'save', report)),
    ],
    created: [
      call('get', 'task', { outputParams: [takes('id'), takes('kind')] }),
      isKind('抄表', set(fixed([variable, 'hint'], '请填读数'))),
      isKind('清洁', set(fixed([variable, 'hint'], '请打扫')), {
        type: 'setView',
        target: '读数',
        value: 'hide',
      }),
    ],
    variables: ['id', 'kind', 'hint'],
  }
  let task = { id: 't1', kind: '抄表' }
  await install(application, () => task)
  await open('/paasrend/app')
  await expect(page.getByText('抄表：请填读数。')).toBeVisible()
  await field(page, '读数').fill('120')
  // The next answer is a task of the other kind. Taken over in part, it would show 请打扫 or hide the
  // input with the typed 120; the page has to stay with t1 as a whole.
  task = { id: 't2', kind: '清洁' }
  await lookAtHelp(page)
  await expect(page.getByText('抄表：请填读数。')).toBeVisible()
  await expect(field(page, '读数')).toHaveValue('120')
})

test('a stock that could not be read for a moment comes beside a begun order', async ({
  page,
  open,
  install,
}) => {
  let isLost = false
  // The same request runs when the page is created and when it becomes visible. Its fail action
  // writes 未知 over the number, so a failure is visible in the words.
  const stock = call('post', 'stock', {
    outputParams: [takes('stock')],
    returnActions: { fail: [set(fixed([variable, 'stock'], '未知'))] },
  })
  const take = sends(from('count', [component, '数量']), from('stock', [variable, 'stock']))
  await install(
    {
      nodes: [
        words('stock', `库存${tag('数', variable, 'stock')}。`),
        input('数量'),
        button('领用', call('post', 'take', take)),
      ],
      created: [stock],
      pageVisible: [stock],
      variables: ['stock'],
    },
    () => (isLost ? 500 : { stock: 5 }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('库存5。')).toBeVisible()
  isLost = true
  await lookAtHelp(page)
  await expect(page.getByText('库存未知。')).toBeVisible()
  // The order is begun while the stock reads 未知. The 5 that comes with the next look has to
  // replace that word, even though a text is being entered.
  await field(page, '数量').fill('2')
  isLost = false
  await lookAtHelp(page)
  await expect(page.getByText('库存5。')).toBeVisible()
})

test('what a search has found stays while the line is lost', async ({ page, open, install }) => {
  const shows = (value: string) => ({ type: 'setView', target: '没有找到', value })
  // On failure this search clears the result and shows 没有找到. If a look repeats it without a line,
  // those actions would wipe out the 5 that the member has found.
  const search = call('get', 'stock', {
    inputParams: { query: [from('id', [component, '编号'])] },
    outputParams: [takes('found')],
    returnActions: { success: [shows('hide')], fail: [set(fixed([variable, 'found'], '')), shows('show')] },
  })
  let isLost = false
  await install(
    {
      nodes: [
        input('编号'),
        button('查询', search),
        words('found', `库存${tag('数', variable, 'found')}件。`),
        words('没有找到'),
      ],
      variables: ['found'],
    },
    () => (isLost ? 500 : { found: 5 }),
  )
  await open('/paasrend/app')
  await field(page, '编号').fill('7')
  await page.getByRole('button', { name: '查询' }).click()
  await expect(page.getByText('库存5件。')).toBeVisible()
  isLost = true
  await lookAtHelp(page)
  await expect(page.getByText('库存5件。')).toBeVisible()
  await expect(page.getByText('没有找到')).toBeHidden()
})

test('a list that cannot be read says so only after a pull, if the member has written in it', async ({
  page,
  open,
  install,
}) => {
  const failure = '操作失败，请稍后重试'
  // Read when a request for the list arrives, so the first load brings one row to write in and
  // later ones fail.
  let isLost = false
  await install(
    {
      nodes: [
        cards('list', [input('数量')], records('parts')),
        button('提交', call('post', 'save', sends(rows))),
      ],
    },
    name => (name.startsWith('parts') && isLost ? 500 : [{ id: 1 }]),
  )
  await open('/paasrend/app')
  await field(page, '数量').fill('3')
  isLost = true
  await lookAtHelp(page)
  // A look is not something the member asked the list for, so its failure stays silent. The pull
  // below is, and gets the toast; in both cases the typed 3 must stay.
  await expect(page.getByText(failure)).toBeHidden()
  await pull(page)
  await expectToast(page, failure)
  await expect(field(page, '数量')).toHaveValue('3')
})

test('a fee is added once, though the record could not be read at first', async ({ page, open, install }) => {
  let isLost = true
  // Adds 5 to whatever total holds, so running it twice on the same variable would give 10.
  const fee = calculates([variable, 'total'], '总+5', { 总: [variable, 'total'] })
  await install(
    {
      nodes: [words('total', `共${tag('计', variable, 'total')}元。`), input('地点')],
      created: [fee, call('get', 'order', { outputParams: [toField('地点', 'place')] })],
      variables: ['total'],
    },
    () => (isLost ? 500 : { place: '东门' }),
  )
  await open('/paasrend/app')
  const retry = page.getByRole('button', { name: '重新加载' })
  await expect(retry).toBeVisible()
  isLost = false
  // The fee stands before the failing request in created, and the retry runs created again. 共5元
  // means that the second run started from an empty total, not from the 5 of the first.
  await retry.click()
  await expect(field(page, '地点')).toHaveValue('东门')
  await expect(page.getByText('共5元。')).toBeVisible()
})
