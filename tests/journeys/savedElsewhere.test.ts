/*
 * Installs small configured applications, begins a form, changes the data behind it and comes
 * back, then checks what the page shows and sends. Each application is answered by a function that
 * keeps counters or records beside it, so a number in a sentence or a request tells which reading
 * it came from. Two rules pull against each other: what was typed has to stay, and what was read
 * has to be fresh unless it belongs to the typed text. `ways` lists how a page is seen again, and
 * `lastOf` gives the last request of a name.
 */
import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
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
import { dataKinds, type ValueRef } from '../../src/lowcode/records/references'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, pageEvents, press, pull, test } from './support/applications'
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

/** Begun forms whose page has something new to send, as rows were added elsewhere or a number is given out each time. */

const question = (page: Page) => page.getByText('页面内容已更新')
/**
 * The order counts: tests that take `slice(0, 2)` leave out the reload, which alone begins the
 * client anew.
 */
const ways = Object.entries({
  'a look': lookAtHelp,
  'a pull': pull,
  'a reload': (page: Page) => page.reload(),
})

/** An expense report: its rows are added on a page of their own, and its total goes out with the reason. */
function report() {
  // The total is 100 for each row, so it starts at 100 and reads 200 and 300 after one and two
  // additions.
  let rows = 1
  // Names put in here are answered with 500 until they are taken out again. A test can change it
  // while the page is open.
  const failing = new Set<string>()
  const hand = sends(from('why', [component, '事由']), from('total', [variable, 'total']))
  return {
    failing,
    application: {
      nodes: [
        words('total', `共${tag('计', variable, 'total')}元。`),
        input('事由'),
        words('add', '加一笔', openPage('row')),
        button('报销', call('post', 'hand', hand)),
      ],
      created: [call('get', 'sum', { outputParams: [takes('total')] })],
      variables: ['total'],
      more: [pageOf('row', '一笔', [button('加入', call('post', 'row'), system('closePage'))])],
    },
    // A row is counted before the failure is looked up, so `row` would add one even if it were to
    // fail. A failing `sum` changes nothing.
    answer(name: string) {
      if (name === 'row') rows++
      return failing.has(name) ? 500 : { total: rows * 100 }
    },
  }
}
/**
 * Ends when the link is back in sight, that is, when the page of the row has closed itself.
 */
async function addRow(page: Page) {
  await page.getByText('加一笔').click()
  await press(page, '加入')
  await expect(page.getByText('加一笔')).toBeVisible()
}

// Rows are added before and after the second look, so the total changes twice beside the same
// begun reason. The last one, 300, must go out without a question.
for (const [way, seeAgain] of ways)
  test(`nobody is asked about their text because rows are added after ${way}`, async ({
    page,
    open,
    install,
  }) => {
    const { application, answer } = report()
    const service = await install(application, answer)
    await open('/paasrend/app')
    await field(page, '事由').fill('出差')
    await addRow(page)
    await expect(page.getByText('共200元。')).toBeVisible()
    await seeAgain(page)
    // A second tap on the same words within 1.5 seconds doesn't count.
    await page.waitForTimeout(1600)
    await addRow(page)
    await expect(page.getByText('共300元。')).toBeVisible()
    await calm(page)
    await expect(question(page)).toBeHidden()
    await press(page, '报销')
    await expect.poll(() => lastOf(service, 'hand')).toBe('hand {"why":"出差","total":"300"}')
  })

for (const [way, seeAgain] of ways)
  test(`a total that could not be read on the way back comes with ${way}`, async ({
    page,
    open,
    install,
  }) => {
    const { application, answer, failing } = report()
    await install(application, answer)
    await open('/paasrend/app')
    await expect(page.getByText('共100元。')).toBeVisible()
    await field(page, '事由').fill('出差')
    // The row itself is saved, but the total can't be read on the way back. The platform stands at
    // 200 while the page has no way to know.
    failing.add('sum')
    await addRow(page)
    await calm(page)
    // Nothing is added from here on: the next look alone has to fetch what was missed.
    failing.clear()
    await seeAgain(page)
    await expect(page.getByText('共200元。')).toBeVisible()
    await expect(field(page, '事由')).toHaveValue('出差')
  })

test('a receipt that saves itself on its own page counts beside a begun reason', async ({
  page,
  open,
  install,
}) => {
  const { application, answer } = report()
  // This page has no button. Its field carries the call, so leaving the field is what saves the
  // row.
  const receipt = pageOf('row', '一笔', [
    input('金额', call('post', 'row', sends(from('n', [component, '金额'])))),
  ])
  await install({ ...application, more: [receipt] }, answer)
  await open('/paasrend/app')
  await expect(page.getByText('共100元。')).toBeVisible()
  await field(page, '事由').fill('出差')
  await page.getByText('加一笔').click()
  await field(page, '金额').fill('100')
  // Entering the amount is not the end of it: the call is tied to the change, and leaving the
  // field completes that.
  await field(page, '金额').blur()
  await calm(page)
  // Left by the browser's own way back, without `closePage`, and the total has to be read again
  // all the same.
  await page.goBack()
  await expect(page.getByText('共200元。')).toBeVisible()
})

test('nobody is asked about their text because the clock has gone on', async ({ page, open, install }) => {
  const { application, answer } = report()
  const now = (ahead: number) => dayjs().add(ahead, 'minute').format('YYYY-MM-DD HH:mm')
  // The time is given in whole minutes. Going from two minutes ago to now makes the second reading
  // differ from the first, however fast the test runs.
  let ahead = -2
  const hand = sends(from('why', [component, '事由']), from('at', [variable, 'at']))
  // What follows the spread takes the place of the report's own nodes, events and variables. `sum`
  // is therefore not read here, and the time is the one thing that changes.
  const service = await install(
    {
      ...application,
      nodes: [
        words('at', `填于${tag('时', variable, 'at')}。`),
        ...application.nodes,
        button('交', call('post', 'report', hand)),
      ],
      created: [call('get', 'now', { outputParams: [takes('at')] })],
      variables: ['at', 'total'],
    },
    name => (name === 'now' ? { at: now(ahead) } : answer(name)),
  )
  await open('/paasrend/app')
  await expect(page.getByText(`填于`)).toBeVisible()
  await field(page, '事由').fill('出差')
  ahead = 0
  await addRow(page)
  await calm(page)
  await expect(question(page)).toBeHidden()
  await press(page, '交')
  // Only the beginning is compared, since the time that follows it depends on when the test runs.
  await expect.poll(() => lastOf(service, 'report')).toContain('{"why":"出差"')
})

// An empty reason is tried as well: the field has been touched, but there is nothing in it to
// keep.
for (const text of ['', '出差'])
  test(`who submits at once after adding a row sends the new total, with the reason "${text}"`, async ({
    page,
    open,
    install,
  }) => {
    const { application, answer } = report()
    const service = await install(application, answer)
    await open('/paasrend/app')
    await expect(page.getByText('共100元。')).toBeVisible()
    // What was deleted again is no text to ask about.
    await field(page, '事由').fill('出')
    await field(page, '事由').fill(text)
    // Holds the new total back until the button has been pressed. Sent from what the page knows at
    // that moment, the report would still say 100.
    const release = service.hold('sum')
    await addRow(page)
    await press(page, '报销')
    release()
    await expect.poll(() => lastOf(service, 'hand')).toContain('"total":"200"')
  })

for (const [way, seeAgain] of ways)
  test(`a form whose token has expired can be sent after ${way}`, async ({ page, open, install }) => {
    // Counts the tokens given out: `t1`, `t2` and so on, a new one for each reading.
    let token = 0
    // The highest number that is no longer accepted; 0 lets all of them pass.
    let expired = 0
    const save = sends(from('why', [component, '事由']), from('token', [variable, 'token']))
    const service = await install(
      {
        nodes: [
          input('事由'),
          button('提交', call('post', 'save', { ...save, returnActions: { success: [tip('已提交')] } })),
        ],
        created: [call('get', 'token', { outputParams: [takes('token')] })],
        variables: ['token'],
      },
      name => {
        if (name === 'token') return { token: `t${++token}` }
        // Reads the number from the request that is being answered, which is the last one noted.
        // After `expired` becomes 1, a body with `"t1"` is refused and one with `"t2"` accepted.
        const isValid = Number(/"t(\d+)"/.exec(service.sent.at(-1)!)![1]) > expired
        return isValid ? {} : { code: 4009, message: '表单已过期' }
      },
    )
    await open('/paasrend/app')
    await field(page, '事由').fill('出差')
    await calm(page)
    // Every token given so far expires, so the form can be sent only if the page fetches another.
    expired = token
    await press(page, '提交')
    await expect(page.getByText('表单已过期')).toBeVisible()
    await seeAgain(page)
    await calm(page)
    await page.waitForTimeout(1600)
    // Goes out with the token of the second look. The text was kept, and nobody was asked to
    // choose between it and the new page.
    await press(page, '提交')
    await expectToast(page, '已提交')
    await expect(question(page)).toHaveCount(0)
  })

test('a comment stays with its post, though the post has more views each time', async ({
  page,
  open,
  install,
}) => {
  // Which post the platform answers with. The test changes it later, as if the page had moved on
  // to another.
  let id = 'p1'
  let views = 0
  // Gives the reference to one field of the post that is kept in a single variable.
  const post = (field: string): [number, string, string] => [variable, 'post', field]
  const comment = sends(
    from('id', post('id')),
    from('views', post('views')),
    from('text', [component, '评论']),
  )
  const service = await install(
    {
      nodes: [
        words('views', `${tag('数', ...post('views'))}人看过`),
        input('评论'),
        button('发表', call('post', 'comment', comment)),
      ],
      created: [call('get', 'post', { outputParams: [to([variable, 'post'], ['data'])] })],
      variables: ['post'],
    },
    () => ({ id, views: ++views }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('1人看过')).toBeVisible()
  await field(page, '评论').fill('写得好')
  await lookAtHelp(page)
  // The views have gone on, so the page has taken the new reading of the same post beside the
  // begun comment.
  await expect(page.getByText('1人看过')).toBeHidden()
  // Now the reading is of another post. Taking it over would put the comment under `p2`, though it
  // was written for `p1`.
  id = 'p2'
  await lookAtHelp(page)
  await press(page, '发表')
  await expect.poll(() => lastOf(service, 'comment')).toContain('"id":"p1"')
})

test('a page that begins a draft makes no second one beside a begun text, or if it has an event for coming back', async ({
  page,
  open,
  install,
}) => {
  let drafts = 0
  // Creating the page also creates a record, so running this again is not a mere reading: each
  // call leaves another draft behind.
  const draft = call('post', 'draft', { outputParams: [takes('id'), takes('no')] })
  const nodes = [words('no', `单号${tag('号', variable, 'no')}。`)]
  const hand = call('post', 'hand', sends(from('id', [variable, 'id']), from('why', [component, '事由'])))
  // The second page begins a draft too, but has no field to type in. What sets it apart is its
  // event for becoming visible again.
  const visit = pageOf(
    'visit',
    '排队',
    [...nodes, words('rules', '看规则', openPage('help'))],
    { variableConfig: ['id', 'no'].map(id => pageVariable(id, '')) },
    pageEvents({ created: [draft], pageVisible: [call('get', 'ahead')] }),
  )
  await install(
    {
      nodes: [...nodes, input('事由'), button('提交', hand), words('visit', '去排队', openPage('visit'))],
      created: [draft],
      variables: ['id', 'no'],
      more: [visit],
    },
    name => (name === 'draft' ? { id: `d${++drafts}`, no: `BX${drafts}` } : {}),
  )
  await open('/paasrend/app')
  await expect(page.getByText('单号BX1。')).toBeVisible()
  await field(page, '事由').fill('出差')
  await lookAtHelp(page)
  await pull(page)
  // Neither the look nor the pull may run the creation again while a reason is begun.
  expect(drafts).toBe(1)
  await page.getByText('去排队').click()
  // This page is new, so its own draft is right and is the second one in all.
  await expect(page.getByText('单号BX2。')).toBeVisible()
  await page.getByText('看规则').click()
  await expect(page.getByText('先填再交')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('看规则')).toBeVisible()
  await calm(page)
  await expect(page.getByText('单号BX2。')).toBeVisible()
  // Coming back from the rules runs the event for that and not the creation, which would have made
  // `BX3`.
  expect(drafts).toBe(2)
})

for (const [way, seeAgain] of ways.slice(0, 2))
  test(`the next application stays whole after ${way}, though the one before has changed`, async ({
    page,
    open,
    install,
  }) => {
    // Each application has its own version, so that a mix of one's id with the other's version
    // would show.
    const versions: Record<string, number> = { a1: 1, a2: 1 }
    // The same reading serves twice: with a fixed id when the page is created, and with the id in
    // `next` after an agreement.
    const read = (row: Parameters<typeof asks>[1]) =>
      call('get', 'one', {
        ...asks('get', row),
        outputParams: ['id', 'version', 'next'].map(code => takes(code)),
      })
    const agree = sends(from('id', [variable, 'id']), from('version', [variable, 'version']))
    const success = [read(from('id', [variable, 'next']))]
    const service = await install(
      {
        nodes: [
          words('id', `申请${tag('号', variable, 'id')}，第${tag('版', variable, 'version')}版。`),
          button('同意并看下一件', call('post', 'agree', { ...agree, returnActions: { success } })),
        ],
        created: [read(fixed('id', 'a1'))],
        variables: ['id', 'version', 'next'],
      },
      name => {
        // Answers with the version before and then raises it, so `a1` stands at 2 once it has been
        // agreed to.
        if (name === 'agree') return { version: versions.a1++ }
        // The name is `one` with the id right behind it: `onea1` gives `a1`.
        const id = name.slice(3)
        return { id, version: versions[id], next: 'a2' }
      },
    )
    await open('/paasrend/app')
    await expect(page.getByText('申请a1，第1版。')).toBeVisible()
    await press(page, '同意并看下一件')
    await expect(page.getByText('申请a2，第1版。')).toBeVisible()
    // Running the creation again would bring back `a1`, now in its second version. The page has to
    // stay with `a2`, which the button has led it to.
    await seeAgain(page)
    await page.waitForTimeout(1600)
    await press(page, '同意并看下一件')
    await expect.poll(() => lastOf(service, 'agree')).toBe('agree {"id":"a2","version":"1"}')
  })

test('an order has its newest version after a reload elsewhere, where its amount was saved', async ({
  page,
  open,
  install,
}) => {
  // Raised by each `save`. The answer to that call still carries the number before.
  let version = 1
  // Run by a tap on a card and not by creating the page. After a reload it has to be repeated with
  // the row it was tapped on, as nothing else would fetch the order.
  const read = call('get', 'order', {
    ...asks('get', from('id', [loopItem, 'id'])),
    outputParams: [takes('id'), takes('version')],
  })
  const values = ['id', 'version'].map(code => from(code, [variable, code]))
  const confirm = sends(...values, from('note', [component, '备注']))
  const amount = pageOf('amount', '数量', [input('数量'), button('保存', call('post', 'save'), tip('存了'))])
  const service = await install(
    {
      nodes: [
        words('version', `第${tag('版', variable, 'version')}版。`),
        cards('orders', [words('one', '看单', read)], records('orders')),
        words('change', '改数量', openPage('amount')),
        input('备注'),
        button('确认', call('post', 'confirm', confirm)),
      ],
      variables: ['id', 'version'],
      more: [amount],
    },
    name =>
      name === 'orders' ? [{ id: 'a' }] : name === 'save' ? { version: version++ } : { id: 'a', version },
  )
  await open('/paasrend/app')
  await page.getByText('看单').click()
  await expect(page.getByText('第1版。')).toBeVisible()
  await field(page, '备注').fill('急')
  await page.getByText('改数量').click()
  await press(page, '保存')
  await expectToast(page, '存了')
  // Reloaded on the page of the amount, so the order's page has to be built anew on the way back,
  // with its note and the chosen order.
  await page.reload()
  await expect(field(page, '数量')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('第2版。')).toBeVisible()
  await press(page, '确认')
  // Version 2 with the old note: what was typed is kept, while the number that the reload made
  // stale is not.
  await expect.poll(() => lastOf(service, 'confirm')).toBe('confirm {"id":"a","version":"2","note":"急"}')
})

/** A car that is chosen on another page, and taken over from a cache. */
const chosen: ValueRef = [dataKinds.cache, 'car']
/**
 * `event` decides when the chosen car is taken over: when the page is created, or each time it
 * comes into sight. Nothing happens while the cache holds none. Otherwise the car is copied first,
 * then its plate is read, and `more` runs last.
 */
const booking = (event: 'created' | 'pageVisible', ...more: object[]) => ({
  nodes: [
    words('plate', `车牌${tag('牌', variable, 'plate')}。`),
    words('choose', '去选车', openPage('cars')),
    input('去哪'),
    button(
      '预订',
      call('post', 'book', sends(from('car', [variable, 'car']), from('plate', [variable, 'plate']))),
      set(fixed([variable, 'car'], ''), fixed([variable, 'plate'], ''), fixed([component, '去哪'], '')),
    ),
  ],
  [event]: [
    {
      conditionGroup: when([chosen, 'notNull']),
      actions: [
        set(to([variable, 'car'], chosen)),
        call('get', 'car', { ...asks('get', from('id', chosen)), outputParams: [takes('plate')] }),
        ...more,
      ],
    },
  ],
  variables: ['car', 'plate'],
  caches: ['car'],
  more: [
    pageOf(
      'cars',
      '车',
      ['1', '2'].map(id => words(id, `选车${id}`, set(fixed(chosen, id)), system('closePage'))),
      { cacheList: [{ id: 'car', name: 'car', type: 'Storage' as const }] },
    ),
  ],
})
/**
 * The name is `car` with the id behind it, so `car2` gives the plate 粤2.
 */
const plateOf = (name: string) => ({ plate: `粤${name.slice(3)}` })

for (const [way, seeAgain] of ways.slice(0, 2))
  test(`the next booking begins without a car, also after ${way}`, async ({ page, open, install }) => {
    // The cache is emptied once the car has been taken over, so the variables alone still know it.
    const service = await install(booking('created', set(fixed(chosen, ''))), plateOf)
    await open('/paasrend/app')
    await page.getByText('去选车').click()
    await page.getByText('选车1').click()
    await expect(page.getByText('车牌粤1。')).toBeVisible()
    await field(page, '去哪').fill('机场')
    await press(page, '预订')
    await expect.poll(() => lastOf(service, 'book')).toBe('book {"car":"1","plate":"粤1"}')
    // An empty plate leaves these words: the form has been cleared after the booking.
    await expect(page.getByText('车牌。')).toBeVisible()
    await seeAgain(page)
    await page.waitForTimeout(1600)
    await press(page, '预订')
    // Seeing the page again must not bring back the car of the booking before, neither from the
    // cache nor from what the page remembers.
    await expect.poll(() => lastOf(service, 'book')).toBe('book {"car":"","plate":""}')
  })

for (const event of ['created', 'pageVisible'] as const)
  test(`another car counts though the client was loaded anew while it was chosen: ${event}`, async ({
    page,
    open,
    install,
  }) => {
    // Here nothing empties the cache: car 1 stays in it until the other choice replaces it.
    const service = await install(booking(event), plateOf)
    await open('/paasrend/app')
    await page.getByText('去选车').click()
    await page.getByText('选车1').click()
    await expect(page.getByText('车牌粤1。')).toBeVisible()
    await field(page, '去哪').fill('机场')
    await page.waitForTimeout(1600)
    await page.getByText('去选车').click()
    await expect(page.getByText('选车2')).toBeVisible()
    // The client forgets its pages while the list of cars is open. The form behind it is built
    // anew, and has to join the text from before with the car chosen after.
    await page.reload()
    await page.getByText('选车2').click()
    await expect(page.getByText('车牌粤2。')).toBeVisible()
    await expect(field(page, '去哪')).toHaveValue('机场')
    await press(page, '预订')
    await expect.poll(() => lastOf(service, 'book')).toBe('book {"car":"2","plate":"粤2"}')
  })

test('after a reload, a plan that was saved for now is as a colleague has changed it since', async ({
  page,
  open,
  install,
}) => {
  // The record as the platform holds it. It is replaced twice: by saving for now, and then by the
  // colleague.
  let plan = { id: '1', text: '先报警', version: 1 }
  const text = from('text', [component, '内容'])
  const save = {
    ...sends(from('version', [variable, 'version']), text, from('why', [component, '原因'])),
    outputParams: [takes('version')],
  }
  await install(
    {
      nodes: [
        words('version', `第${tag('版', variable, 'version')}版。`),
        input('内容'),
        input('原因'),
        button('暂存', call('post', 'keep', save)),
        button('提交', call('post', 'submit', save)),
      ],
      created: [
        call('get', 'plan', {
          outputParams: [takes('id'), takes('version'), toField('内容', 'text')],
        }),
      ],
      variables: ['id', 'version'],
    },
    name => {
      // Saving for now stores the text and raises the version to 2, so from then on the text is no
      // longer the page's alone.
      if (name === 'keep') plan = { ...plan, text: '先拉闸', version: 2 }
      return plan
    },
  )
  await open('/paasrend/app')
  await expect(field(page, '内容')).toHaveValue('先报警')
  await field(page, '内容').fill('先拉闸')
  await field(page, '原因').fill('演习')
  await press(page, '暂存')
  await expect(page.getByText('第2版。')).toBeVisible()
  // Changed on the platform, unnoticed by the open page.
  plan = { ...plan, text: '先疏散', version: 3 }
  await page.reload()
  await expect(page.getByText('第3版。')).toBeVisible()
  // The text typed before was already saved, so the newer one takes its place. Keeping the old
  // text beside version 3 would undo the colleague's change at the next submit.
  await expect(field(page, '内容')).toHaveValue('先疏散')
})

test('an explanation goes out for its task as a whole, where the page copies what it has read', async ({
  page,
  open,
  install,
}) => {
  // What the platform gives as the current task, until the test moves on to another.
  let task = { id: '1', name: '水泵' }
  const explanation = sends(
    from('task', [variable, 'taskId']),
    from('name', [variable, 'taskName']),
    from('text', [component, '说明']),
  )
  // The events run in order: the task is read first and then copied into two variables. The
  // request is made of the copies, so these have to stay with the text as much as the task itself.
  const service = await install(
    {
      nodes: [input('说明'), button('提交', call('post', 'explain', explanation))],
      created: [
        call('get', 'task', { outputParams: [to([variable, 'task'], ['data'])] }),
        set(
          to([variable, 'taskId'], [variable, 'task', 'id']),
          to([variable, 'taskName'], [variable, 'task', 'name']),
        ),
      ],
      variables: ['task', 'taskId', 'taskName'],
    },
    () => task,
  )
  await open('/paasrend/app')
  await field(page, '说明').fill('漏水')
  task = { id: '2', name: '风机' }
  await lookAtHelp(page)
  await calm(page)
  await press(page, '提交')
  // Number, name and text all belong to the first task. A new id with the old text would explain
  // the leak of a pump for a fan.
  await expect.poll(() => lastOf(service, 'explain')).toBe('explain {"task":"1","name":"水泵","text":"漏水"}')
})
