/*
 * Plays pages on which records follow one another or are sent again, where taps choose values,
 * open further pages and hide buttons. Each test installs a page with a function that acts as the
 * service, and local variables decide what the next read answers. The question that recurs is
 * whether the page, after a look elsewhere or a reload, takes the record that the service offers
 * now or stays with the one the member has moved on to. The name that the function gets may carry
 * an asked value at its end, as entry二 does.
 */
import type { Page } from '@playwright/test'
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  page as pageOf,
  pageVariable,
  parameter,
  set,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import type { ParamRow } from '../../src/lowcode/records/params'
import type { ValueRef } from '../../src/lowcode/records/references'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, press, test } from './support/applications'
import {
  asks,
  button,
  call,
  input,
  lastOf,
  openPage,
  popUp,
  records,
  sends,
  system,
  takes,
  tip,
  toField,
  view,
  words,
} from './support/runs'

/** Records that are sent one after another or once more, on configured pages where taps choose values and hide buttons. */

const id = from('id', [variable, 'id'])
/**
 * Reads by GET and stores each named value of the answer in the page variable of the same name.
 */
const reads = (name: string, ...codes: string[]) => call('get', name, { outputParams: codes.map(takes) })
/**
 * Judges the variable state as it stands when the action is reached, so it has to come after the
 * read that brings the state.
 */
const ifState = (operator: string, state: string, ...actions: object[]) => ({
  conditionGroup: when([[variable, 'state'], operator, state]),
  actions,
})

test('the next task comes whole after a kind was chosen for the last one', async ({
  page,
  open,
  install,
}) => {
  const kind = words('kind', `选${tag('类', loopItem, 'id')}`, set(to([variable, 'kind'], [loopItem, 'id'])))
  // The service knows nothing of the chosen kind: its tasks come with an empty one. The value 漏水
  // that the tap has put into the variable must not hold back task 2 once task 1 was submitted.
  let task = { id: '1', name: '水泵', kind: '' }
  await install(
    {
      nodes: [
        words('task', `任务${tag('号', variable, 'id')}：${tag('名', variable, 'name')}。`),
        cards('kinds', [kind], records('kinds')),
        button('提交', call('post', 'save', sends(id, from('kind', [variable, 'kind']))), tip('已提交')),
      ],
      created: [reads('task', 'id', 'name', 'kind')],
      variables: ['id', 'name', 'kind'],
    },
    name => (name === 'kinds' ? [{ id: '漏水' }] : task),
  )
  await open('/paasrend/app')
  await expect(page.getByText('任务1：水泵。')).toBeVisible()
  await page.getByText('选漏水').click()
  await press(page, '提交')
  await expectToast(page, '已提交')
  task = { id: '2', name: '电梯', kind: '' }
  await lookAtHelp(page)
  await expect(page.getByText('任务2：电梯。')).toBeVisible()
})

test('a ticket that was made urgent has its newest version after a comment on it', async ({
  page,
  open,
  install,
}) => {
  // Sends the version along with the priority, so a page that stayed at version 1 after the
  // comment would save with an outdated one.
  const ticket = sends(id, from('priority', [variable, 'priority']), from('version', [variable, 'version']))
  let version = 1
  await install(
    {
      nodes: [
        words('version', `第${tag('版', variable, 'version')}版。`),
        button('加急', set(fixed([variable, 'priority'], '加急'))),
        button('评论', openPage('comment')),
        button('保存', call('post', 'save', ticket)),
      ],
      created: [reads('ticket', 'id', 'priority', 'version')],
      variables: ['id', 'priority', 'version'],
      more: [pageOf('comment', '评论', [button('发表', call('post', 'comment'), system('closePage'))])],
    },
    name => {
      // Commenting raises the version from 1 to 2, while the service still answers 普通. The page
      // has to take the new version although its own priority says 加急 and is not saved yet.
      if (name === 'comment') version++
      return { id: '1', priority: '普通', version }
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('第1版。')).toBeVisible()
  await press(page, '加急')
  await press(page, '评论')
  await press(page, '发表')
  await expect(page.getByText('第2版。')).toBeVisible()
})

// Two ways of coming back and three outcomes give six tests. In two of the outcomes the state is
// 草稿 before and after, so the read brings nothing new and the button still has to appear again.
for (const [way, seeAgain] of [
  ['a look elsewhere', lookAtHelp],
  ['a reload', (page: Page) => page.reload()],
] as const)
  for (const [what, next, answer] of [
    ['was sent back', '退回', {}],
    ['was withdrawn', '草稿', {}],
    ['did not arrive', '草稿', 500],
  ] as const)
    test(`an application that ${what} can be submitted again after ${way}, though its button hides first`, async ({
      page,
      open,
      install,
    }) => {
      let state = '草稿'
      // The button hides before the call and whatever its outcome, so nothing in the submit itself
      // brings it back; the two conditions in created do, once they are run again.
      const service = await install(
        {
          nodes: [
            words('state', `现在${tag('态', variable, 'state')}。`),
            button('提交', view('提交', 'hide'), call('post', 'submit', sends(id))),
          ],
          created: [
            reads('state', 'id', 'state'),
            ifState('eq', '审批中', view('提交', 'hide')),
            ifState('notEq', '审批中', view('提交', 'show')),
          ],
          variables: ['id', 'state'],
        },
        name => (name === 'submit' ? answer : { id: '1', state }),
      )
      await open('/paasrend/app')
      await expect(page.getByText('现在草稿。')).toBeVisible()
      await press(page, '提交')
      await expect.poll(() => lastOf(service, 'submit')).toBe('submit {"id":"1"}')
      await calm(page)
      state = next
      await seeAgain(page)
      await expect(page.getByText(`现在${next}。`)).toBeVisible()
      await expect(page.getByRole('button', { name: '提交' })).toBeVisible()
    })

// Where the taps send nothing, the requests do not tell which order they belong to; the page has
// to get by with what it has read.
for (const [what, sent] of [
  ['its id', sends(id)],
  ['nothing', {}],
] as const)
  test(`the next order can be accepted after the last one was ended, where taps send ${what}`, async ({
    page,
    open,
    install,
  }) => {
    const accepted = [view('接单', 'hide'), view('完成', 'show')]
    let order = '1'
    await install(
      {
        nodes: [
          words('order', `订单${tag('号', variable, 'id')}。`),
          button('接单', call('post', 'take', { ...sent, returnActions: { success: accepted } })),
          button('完成', call('post', 'done', sent), tip('已完成')),
        ],
        created: [
          reads('next', 'id', 'state'),
          ifState('eq', '待接', view('接单', 'show'), view('完成', 'hide')),
          ifState('notEq', '待接', ...accepted),
        ],
        variables: ['id', 'state'],
      },
      () => ({ id: order, state: '待接' }),
    )
    await open('/paasrend/app')
    await expect(page.getByText('订单1。')).toBeVisible()
    await press(page, '接单')
    await press(page, '完成')
    await expectToast(page, '已完成')
    // Both orders are answered with 待接, so the id is all that differs. The condition for 待接 has to
    // run again to undo what the success of the take has done to the two buttons.
    order = '2'
    await lookAtHelp(page)
    await expect(page.getByText('订单2。')).toBeVisible()
    await expect(page.getByRole('button', { name: '接单' })).toBeVisible()
    await expect(page.getByRole('button', { name: '完成' })).toBeHidden()
  })

/**
 * Stores the whole data of the answer in one variable, from which the id is then read by a path.
 */
const pass = (name: string, returnActions = {}) =>
  call('get', name, { outputParams: [to([variable, 'pass'], ['data'])], returnActions })

test('who goes on to the next pass stays there after a look elsewhere, though the last one is approved now', async ({
  page,
  open,
  install,
}) => {
  const approve = call('post', 'approve', {
    ...sends(from('id', [variable, 'pass', 'id'])),
    returnActions: { success: [pass('next')] },
  })
  let state = '待批'
  await install(
    {
      nodes: [words('pass', `第${tag('号', variable, 'pass', 'id')}张。`), button('同意', approve)],
      created: [pass('first')],
      variables: ['pass'],
    },
    name => {
      if (name.startsWith('approve')) state = '已批'
      // After the approval the first read still answers, with pass 1 and the state 已批. That answer
      // differs from the earlier one, yet it must not push out pass 2, which the member was led
      // to.
      return name === 'first' ? { id: 1, state } : { id: 2, state: '待批' }
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('第1张。')).toBeVisible()
  await press(page, '同意')
  await expect(page.getByText('第2张。')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('第2张。')).toBeVisible()
})

test('a remark is saved for the tender that a tap has brought after the last save', async ({
  page,
  open,
  install,
}) => {
  let next = 't1'
  const read = reads('next', 'id')
  const service = await install(
    {
      nodes: [
        words('tender', `标${tag('号', variable, 'id')}。`),
        input('评语'),
        button('交评', call('post', 'mark', sends(id, from('note', [component, '评语']))), tip('已交')),
        button('下一份', read, set(fixed([component, '评语'], ''))),
      ],
      created: [read],
      variables: ['id'],
    },
    () => ({ id: next }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('标t1。')).toBeVisible()
  await field(page, '评语').fill('可靠')
  await press(page, '交评')
  await expectToast(page, '已交')
  next = 't2'
  await press(page, '下一份')
  await expect(page.getByText('标t2。')).toBeVisible()
  await field(page, '评语').fill('便宜')
  // From here on a read would bring t9. The remark 便宜 was typed for t2, so neither the shown
  // tender nor the id in the request may change under it.
  next = 't9'
  await lookAtHelp(page)
  // Leaves time for a late change of the record, which the request after it would then show.
  await page.waitForTimeout(1600)
  await press(page, '交评')
  await expect.poll(() => lastOf(service, 'mark')).toBe('mark {"id":"t2","note":"便宜"}')
})

test('the next machine begins with the usual result, though the last one was broken and a message is begun', async ({
  page,
  open,
  install,
}) => {
  let number = '1'
  const result = toField('结果', 'result')
  const check = call('post', 'check', {
    ...sends(id, from('result', [component, '结果'])),
    returnActions: { success: [set(fixed([component, '备注'], ''))] },
  })
  const service = await install(
    {
      nodes: [
        words('machine', `机${tag('号', variable, 'id')}。`),
        input('结果'),
        input('备注'),
        button('保存', check, tip('已保存')),
        input('留言'),
        button('发出', call('post', 'tell', sends(from('text', [component, '留言'])))),
      ],
      created: [call('get', 'machine', { outputParams: [takes('id'), result] })],
      variables: ['id'],
    },
    () => ({ id: number, result: '正常' }),
  )
  await open('/paasrend/app')
  await expect(field(page, '结果')).toHaveValue('正常')
  await field(page, '结果').fill('坏了')
  await press(page, '保存')
  await expectToast(page, '已保存')
  await expect.poll(() => lastOf(service, 'check')).toBe('check {"id":"1","result":"坏了"}')
  // Machine 2 comes with the same 正常 that machine 1 had, so the result in the answer does not look
  // new. The saved 坏了 has to give way to it nevertheless, while the 留言 begun next is not part of
  // that save.
  number = '2'
  await field(page, '留言').fill('下班')
  await lookAtHelp(page)
  await expect(page.getByText('机2。')).toBeVisible()
  await expect(field(page, '结果')).toHaveValue('正常')
})

// The id reaches the variable either by the tap, before the call, or with the answer to it. In
// both cases the page must know that case 3 was opened by the member.
for (const [whose, { chosen, told }] of Object.entries({
  'its row': { chosen: [set(to([variable, 'id'], [loopItem, 'id']))], told: [] },
  'the answer': { chosen: [], told: [takes('id')] },
}))
  test(`a case that was opened with the id of ${whose} stays after a look elsewhere, though the first one is done now`, async ({
    page,
    open,
    install,
  }) => {
    const facts = toField('案情', 'facts')
    const opens = call('post', 'case', {
      ...asks('post', from('id', [loopItem, 'id'])),
      outputParams: [...told, takes('name'), facts],
    })
    const row = words('row', `开${tag('号', loopItem, 'id')}`, ...chosen, opens)
    let next = { id: '1', name: '租约', facts: '房屋' }
    await install(
      {
        nodes: [
          words('case', `${tag('名', variable, 'name')}（${tag('号', variable, 'id')}）。`),
          input('案情'),
          cards('list', [row], records('cases')),
          button('答复', call('post', 'answer', sends(id, from('facts', [component, '案情'])))),
        ],
        created: [call('get', 'next', { outputParams: [takes('id'), takes('name'), facts] })],
        variables: ['id', 'name'],
      },
      name =>
        name === 'cases' ? [{ id: '3' }] : name === 'case' ? { id: '3', name: '欠款', facts: '三月' } : next,
    )
    await open('/paasrend/app')
    await expect(page.getByText('租约（1）。')).toBeVisible()
    await page.getByText('开3').click()
    await expect(page.getByText('欠款（3）。')).toBeVisible()
    // The start of the page would now bring case 2. The member has opened case 3 and stays there.
    next = { id: '2', name: '商标', facts: '注册' }
    await lookAtHelp(page)
    await expect(page.getByText('欠款（3）。')).toBeVisible()
  })

const empty = set(fixed([component, '评分'], ''))
// The field is emptied either among the success actions, right after the next id was read, or as a
// step of its own behind the save.
for (const [when, { success, after }] of Object.entries({
  'with the next one': { success: [empty], after: [] },
  afterwards: { success: [], after: [empty] },
}))
  test(`who rates the next person finds no marks of the last one there, where the field is emptied ${when}`, async ({
    page,
    open,
    install,
  }) => {
    const of = asks('get', from('who', [variable, 'who']))
    const marks = { outputParams: [toField('评分', 'marks')] }
    const rate = call('post', 'rate', {
      ...sends(id, from('marks', [component, '评分'])),
      returnActions: { success: [reads('next', 'id'), ...success] },
    })
    let given = ''
    await install(
      {
        nodes: [
          words('person', `第${tag('号', variable, 'id')}位。`),
          input('评分'),
          button('提交', rate, ...after),
        ],
        created: [
          set(fixed([variable, 'who'], 'a')),
          { ...reads('person', 'id'), ...of },
          call('get', 'marks', { ...of, ...marks }),
        ],
        variables: ['who', 'id'],
      },
      name => {
        // Once rated, the service answers the reads that start the page with id 1 and marks of 90.
        // Taken in again after the look elsewhere, they would bring back the first person or put
        // those marks beside the second.
        if (name.startsWith('rate')) given = '90'
        return { id: name === 'next' ? 2 : 1, marks: given }
      },
    )
    await open('/paasrend/app')
    await field(page, '评分').fill('90')
    await press(page, '提交')
    await expect(page.getByText('第2位。')).toBeVisible()
    await lookAtHelp(page)
    await expect(page.getByText('第2位。')).toBeVisible()
    await expect(field(page, '评分')).toHaveValue('')
  })

test('a ticket and its log are both new after a look elsewhere, though a tap has read them', async ({
  page,
  open,
  install,
}) => {
  const of = asks('get', from('who', [variable, 'who']))
  // Both reads hang on the same value of who and are used in three places: at the start, in
  // pageVisible and after 接单.
  const both = [
    { ...reads('ticket', 'state'), ...of },
    { ...reads('log', 'remark'), ...of },
  ]
  let [state, remark] = ['处理中', '已派单']
  await install(
    {
      nodes: [
        words('ticket', `${tag('态', variable, 'state')}，${tag('注', variable, 'remark')}。`),
        button('接单', call('post', 'accept', { returnActions: { success: both } }), tip('已接单')),
      ],
      created: [set(fixed([variable, 'who'], 'a')), ...both],
      pageVisible: both,
      variables: ['who', 'state', 'remark'],
    },
    () => ({ state, remark }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('处理中，已派单。')).toBeVisible()
  await press(page, '接单')
  await expectToast(page, '已接单')
  ;[state, remark] = ['已完成', '修好了']
  await lookAtHelp(page)
  await expect(page.getByText('已完成，修好了。')).toBeVisible()
})

test('the next task stays if it has come after a form that the last one had opened', async ({
  page,
  open,
  install,
}) => {
  const read = (name: string) => reads(name, 'id', 'title')
  const done = pageOf('done', '完成', [button('办好了', call('post', 'done'), system('setReturn'))])
  // The read of the next task is run when the form returns, so task 2 comes in behind the tap that
  // had read task 1.
  const form = popUp('done', { returnActions: [read('next')] })
  await install(
    {
      nodes: [
        words('task', `${tag('号', variable, 'id')}${tag('名', variable, 'title')}。`),
        cards(
          'list',
          [
            words('row', `办${tag('号', loopItem, 'id')}`, {
              ...read('task'),
              ...asks('get', from('id', [loopItem, 'id'])),
              returnActions: { success: [form] },
            }),
          ],
          records('tasks'),
        ),
      ],
      variables: ['id', 'title'],
      more: [done],
    },
    name => (name === 'tasks' ? [{ id: 1 }] : { id: name === 'next' ? 2 : 1, title: '修灯' }),
  )
  await open('/paasrend/app')
  await page.getByText('办1').click()
  await press(page, '办好了')
  await expect(page.getByText('2修灯。')).toBeVisible()
  // The page has no created actions that would read a task. If the tap's own read were repeated
  // after the look elsewhere, task 1 would be back.
  await lookAtHelp(page)
  await expect(page.getByText('2修灯。')).toBeVisible()
})

for (const where of ['first', 'second'])
  test(`after a report on two pages was sent, a reload of the ${where} one begins the next report`, async ({
    page,
    open,
    install,
  }) => {
    // Sends whatever id the page holds, takes the one from the answer and then opens the second
    // page. For a fresh report the id is empty.
    const begin = call('post', 'begin', {
      ...sends(id, from('place', [component, '地点'])),
      outputParams: [takes('id')],
      returnActions: { success: [openPage('end')] },
    })
    const end = pageOf('end', '措施', [
      input('措施'),
      button('上报', call('post', 'report'), system('closePage')),
    ])
    const service = await install(
      { nodes: [input('地点'), button('下一页', begin)], variables: ['id'], more: [end] },
      () => ({ id: 'c1' }),
    )
    await open('/paasrend/app')
    await field(page, '地点').fill('仓库')
    await press(page, '下一页')
    await field(page, '措施').fill('铺垫')
    if (where === 'second') await page.reload()
    await press(page, '上报')
    await expect(field(page, '地点')).toBeVisible()
    if (where === 'first') await page.reload()
    await field(page, '地点').fill('车间')
    await press(page, '下一页')
    // The service has given c1 to the first report. Sent again, it would tie 车间 to the report
    // about 仓库, so the id has to be empty.
    await expect.poll(() => lastOf(service, 'begin')).toBe('begin {"id":"","place":"车间"}')
  })

test('after a reload the first page still has its text, though the second one has kept a draft', async ({
  page,
  open,
  install,
}) => {
  // Hands the place to the second page, where it is a parameter and no longer the field of the
  // first one.
  const next = {
    jumpWay: 3,
    targetPage: { id: 'end', type: 1, paramConfig: [from('place', [component, '地点'])] },
  }
  const keep = call(
    'post',
    'keep',
    sends(from('place', [parameter, 'place']), from('what', [component, '措施'])),
  )
  const end = pageOf('end', '措施', [input('措施'), button('暂存', keep, tip('存了'))], {
    paramList: [pageVariable('place', '')],
  })
  await install(
    { nodes: [input('地点'), button('下一页', system('jumpPage', next))], more: [end] },
    () => ({}),
  )
  await open('/paasrend/app')
  await field(page, '地点').fill('仓库')
  await press(page, '下一页')
  await field(page, '措施').fill('铺垫')
  // Saves the place too, but from the second page. The first one has sent nothing itself, so 仓库 is
  // still unsaved there and must outlast the reload.
  await press(page, '暂存')
  await expectToast(page, '存了')
  await page.goBack()
  await page.reload()
  await expect(field(page, '地点')).toHaveValue('仓库')
})

test('after a reload the chosen day of a diary is still open, though it saves itself', async ({
  page,
  open,
  install,
}) => {
  const entry = { outputParams: [takes('day'), toField('学了', 'learnt')] }
  const keep = sends(from('day', [variable, 'day']), from('learnt', [component, '学了']))
  // The same read as at the start, with the id of the tapped row added; for 二 the service hears
  // entry二.
  const day = call('get', 'entry', { ...entry, ...asks('get', from('id', [loopItem, 'id'])) })
  const service = await install(
    {
      nodes: [
        words('day', `写周${tag('几', variable, 'day')}。`),
        cards('days', [words('one', `看周${tag('几', loopItem, 'id')}`, day)], records('days')),
        input('学了', call('post', 'keep', keep)),
      ],
      created: [call('get', 'entry', entry)],
      variables: ['day'],
    },
    name =>
      name === 'days' ? [{ id: '一' }, { id: '二' }] : { day: name === 'entry二' ? '二' : '一', learnt: '' },
  )
  await open('/paasrend/app')
  await field(page, '学了').fill('焊接')
  await field(page, '学了').blur()
  await page.getByText('看周二').click()
  // Nothing was typed for this day: the read emptied the field of 焊接, and that change alone set
  // off its save. So the last thing sent before the reload is a save of 二, which must not count as
  // being done with that day.
  await expect.poll(() => lastOf(service, 'keep')).toBe('keep {"day":"二","learnt":""}')
  await page.reload()
  await expect(page.getByText('写周二。')).toBeVisible()
  // The read at the start answers 一. Looking again once the page has settled shows that this
  // answer did not replace 二 after all.
  await calm(page)
  await expect(page.getByText('写周二。')).toBeVisible()
})

test('who has corrected the number of a box that a colleague has counted is asked and goes on with the next one', async ({
  page,
  open,
  install,
}) => {
  const count: ValueRef = [component, '件数']
  let next = { id: '甲', count: 3 }
  await install(
    {
      nodes: [
        words('box', `数${tag('箱', variable, 'id')}。`),
        input('件数'),
        button('记', call('post', 'count', sends(from('id', [variable, 'id']), from('count', count)))),
      ],
      created: [call('get', 'next', { outputParams: [takes('id'), to(count, ['data', 'count'])] })],
      variables: ['id'],
    },
    name => (name === 'next' ? next : { code: 1, message: '已有人数过' }),
  )
  await open('/paasrend/app')
  await expect(field(page, '件数')).toHaveValue('3')
  await field(page, '件数').fill('5')
  // Changed before the tap, as if a colleague had counted box 甲 meanwhile. The save is refused
  // with a code and a message, and the typed 5 stays a draft for a box that is no longer offered.
  next = { id: '乙', count: 8 }
  await press(page, '记')
  await expectToast(page, '已有人数过')
  await page.getByText('看说明').click()
  await expect(page.getByText('先填再交')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('页面内容已更新，保留您填写的内容吗？')).toBeVisible()
  await page.getByRole('button', { name: '放弃草稿' }).click()
  await expect(page.getByText('数乙。')).toBeVisible()
  await expect(field(page, '件数')).toHaveValue('8')
})

test('the batch that was entered stays for the next box, though a colleague has used another one', async ({
  page,
  open,
  install,
}) => {
  const batch: ValueRef = [component, '批号']
  const box = sends(
    from('siteId', [variable, 'site']),
    from('batch', batch),
    from('count', [component, '箱数']),
  )
  let last = 'B1'
  const service = await install(
    {
      nodes: [
        input('批号'),
        input('箱数'),
        button(
          '记',
          call('post', 'box', { ...box, returnActions: { success: [set(fixed([component, '箱数'], ''))] } }),
        ),
      ],
      created: [
        set(fixed([variable, 'site'], 's1')),
        call('get', 'last', {
          ...asks('get', from('siteId', [variable, 'site'])),
          outputParams: [to(batch, ['data', 'last'])],
        }),
      ],
      variables: ['site'],
    },
    () => ({ last }),
  )
  await open('/paasrend/app')
  await expect(field(page, '批号')).toHaveValue('B1')
  await field(page, '批号').fill('B7')
  await field(page, '箱数').fill('1')
  await press(page, '记')
  await expect(field(page, '箱数')).toHaveValue('')
  // The start of the page would now fill in C1. 批号 was sent with the first box but not emptied on
  // success as 箱数 was, so B7 is still the member's value and goes with the second box.
  last = 'C1'
  await lookAtHelp(page)
  await field(page, '箱数').fill('2')
  await press(page, '记')
  await expect.poll(() => lastOf(service, 'box')).toBe('box {"siteId":"s1","batch":"B7","count":"2"}')
})

test('after a save and a reload, the next number has no remark of the last one', async ({
  page,
  open,
  install,
}) => {
  let number = 1
  const next = call('get', 'number', { outputParams: [takes('number')] })
  const all = [
    from('number', [variable, 'number']),
    ...['车主', '备注'].map(one => from(one, [component, one])),
  ]
  // Empties 车主 and not 备注, so after the save 旧车 has not been cleared by any action when number 2
  // arrives.
  const returnActions = { success: [set(fixed([component, '车主'], '')), next] }
  const service = await install(
    {
      nodes: [
        words('number', `牌${tag('号', variable, 'number')}。`),
        input('车主'),
        input('备注'),
        button('登记', call('post', 'plate', { ...sends(...all), returnActions })),
      ],
      created: [next],
      variables: ['number'],
    },
    name => {
      if (name === 'plate') number++
      return { number }
    },
  )
  await open('/paasrend/app')
  await field(page, '车主').fill('王')
  await field(page, '备注').fill('旧车')
  await press(page, '登记')
  await expect(page.getByText('牌2。')).toBeVisible()
  // The reload must not restore 旧车 as a draft: it was sent with number 1 and has no place on
  // number 2.
  await page.reload()
  await expect(page.getByText('牌2。')).toBeVisible()
  await field(page, '车主').fill('李')
  await press(page, '登记')
  await expect.poll(() => lastOf(service, 'plate')).toContain('李')
  expect(lastOf(service, 'plate')).not.toContain('旧车')
})

test('who has gone on to the next job stays there, though the last one can no longer be read', async ({
  page,
  open,
  install,
}) => {
  let isDone = false
  const save = call('post', 'save', {
    ...sends(id),
    returnActions: { success: [reads('next', 'id', 'name')] },
  })
  const service = await install(
    {
      nodes: [words('job', `在${tag('名', variable, 'name')}。`), button('存并下一家', save)],
      created: [reads('job', 'id', 'name')],
      variables: ['id', 'name'],
    },
    name => {
      if (name === 'next') return { id: '2', name: '乙宅' }
      // Once a save has come in, this stays true, so the first job answers with an empty object
      // from then on, while next is answered above and still brings 乙宅.
      isDone ||= name === 'save'
      return isDone ? {} : { id: '1', name: '甲宅' }
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('在甲宅。')).toBeVisible()
  await press(page, '存并下一家')
  await expect(page.getByText('在乙宅。')).toBeVisible()
  // Coming back runs the read of the first job, which has no id or name any more. An empty answer
  // must not wipe out what the page shows.
  await lookAtHelp(page)
  await calm(page)
  await expect(page.getByText('在乙宅。')).toBeVisible()
  await press(page, '存并下一家')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"2"}')
})

// The page has to notice the next file by its key, whether that is called id or taskId.
for (const key of ['id', 'taskId'])
  test(`after a colleague has finished a file, the next one comes beside a begun fee, where its key is ${key}`, async ({
    page,
    open,
    install,
  }) => {
    let next = { [key]: '1', who: '孙家', fee: '' }
    const fee = from('fee', [component, '收费'])
    await install(
      {
        nodes: [
          words('file', `正办${tag('谁', variable, 'who')}。`),
          input('收费'),
          button('办结', call('post', 'done', sends(from(key, [variable, key]), fee))),
        ],
        created: [
          call('get', 'file', {
            outputParams: [takes(key), takes('who'), toField('收费', 'fee')],
          }),
        ],
        variables: [key, 'who'],
      },
      name => (name === 'done' ? { code: 1, message: '已办结' } : next),
    )
    await open('/paasrend/app')
    await expect(page.getByText('正办孙家。')).toBeVisible()
    await field(page, '收费').fill('150')
    // File 2 brings a fee of its own while 150 is typed for file 1. The test asks for the new file
    // to show and leaves open what the fee field holds.
    next = { [key]: '2', who: '李家', fee: '300' }
    await press(page, '办结')
    await expectToast(page, '已办结')
    await lookAtHelp(page)
    await expect(page.getByText('正办李家。')).toBeVisible()
  })

test('after a reload, the next file has nothing of the last one, though two buttons save it', async ({
  page,
  open,
  install,
}) => {
  const files = [
    { id: 'f1', income: '20', next: 'f2' },
    { id: 'f2', income: '21', next: '' },
  ]
  // The asked row is a fixed f1 at the start and the variable next on the button, which thus walks
  // from one file to the one it names.
  const read = (from: ParamRow) =>
    call('get', 'file', {
      ...asks('get', from),
      outputParams: [takes('id'), takes('next'), toField('收入', 'income')],
    })
  const file = sends(id, from('income', [component, '收入']), from('text', [component, '意见']))
  const service = await install(
    {
      nodes: [
        words('file', `在${tag('号', variable, 'id')}。`),
        input('收入'),
        input('意见'),
        button('暂存', call('post', 'keep', file)),
        button('存并下一户', call('post', 'done', file), read(from('id', [variable, 'next']))),
      ],
      created: [read(fixed('id', 'f1'))],
      variables: ['id', 'next'],
    },
    name => {
      if (name === 'done') files[0]!.income = '25'
      // The asked id is appended to the name, so filef2 is the read of the second file; the other
      // calls, saves included, get the first one.
      return files[name === 'filef2' ? 1 : 0]!
    },
  )
  await open('/paasrend/app')
  await expect(field(page, '收入')).toHaveValue('20')
  await field(page, '收入').fill('25')
  await press(page, '存并下一户')
  await expect(page.getByText('在f2。')).toBeVisible()
  await field(page, '意见').fill('车多')
  // Started anew, the page would read f1, but the member is at f2 with 车多 typed and not sent.
  await page.reload()
  await expect(field(page, '意见')).toHaveValue('车多')
  await calm(page)
  await press(page, '暂存')
  // 21 is what f2 had in store. The 25 typed for f1 was sent with 存并下一户 and must not come back as
  // a draft, although 暂存 sends the same fields and was not pressed until now.
  await expect.poll(() => lastOf(service, 'keep')).toBe('keep {"id":"f2","income":"21","text":"车多"}')
})
