import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  reply,
  set,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, press, test } from './support/applications'
import { asks, button, call, input, lastOf, records, sends, takes, tip, view, words } from './support/runs'

/** What the member has chosen or handed in on a configured page goes out as they see it, and once. */

const id = from('id', [variable, 'id'])
/**
 * Put on a row, this copies the clicked row's id into the variable that the id parameter above
 * reads, so a click on row 15 makes a later request carry "15".
 */
const choosesId = set(to([variable, 'id'], [loopItem, 'id']))
/** Rows that only actions fill. */
const list = (more: object = {}, ...actions: object[]) =>
  cards('list', [words('row', `行${tag('号', loopItem, 'id')}。`, ...actions)], {
    openInterfaceBind: false,
    ...more,
  })
/**
 * Fills the list from an action's reply, which is why list switches openInterfaceBind off unless a
 * test overrides it.
 */
const takesRows = to([component, 'list', 'data'], ['data'])
/**
 * Keeps the given order, and tests rely on it: the path data, 0, id yields the first id passed in.
 */
const rowsOf = (ids: readonly string[]) => ids.map(id => ({ id }))

test('a claim that was sent back can be handed in again, and only the member does so', async ({
  page,
  open,
  install,
}) => {
  // Each condition acts only when it holds, so the page needs both: eq hides the button and notEq
  // brings it back. They stand after the claim call in created because they test the state which
  // that call stores.
  const ifState = (operator: string, value: string) => ({
    conditionGroup: when([[variable, 'state'], operator, '审批中']),
    actions: [view('提交', value)],
  })
  const claim = sends(id, from('why', [component, '事由']))
  const returnActions = { success: [view('提交', 'hide')] }
  let state = '草稿'
  // A save is answered with 审批中 whatever it carries, but the save in created takes only the id, so
  // the state first shown comes from the claim call.
  const service = await install(
    {
      nodes: [
        words('state', `现在${tag('态', variable, 'state')}。`),
        input('事由'),
        button('提交', call('post', 'save', { ...claim, outputParams: [takes('state')], returnActions })),
      ],
      created: [
        call('post', 'save', { outputParams: [takes('id')] }),
        call('get', 'claim', { outputParams: [takes('state')] }),
        ifState('eq', 'hide'),
        ifState('notEq', 'show'),
      ],
      variables: ['id', 'state'],
    },
    name => (name === 'save' ? { id: 'c1', state: '审批中' } : { state }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('现在草稿。')).toBeVisible()
  await field(page, '事由').fill('出差')
  await press(page, '提交')
  await expect(page.getByText('现在审批中。')).toBeVisible()
  // Two visits are needed: the first finds the claim still pending, the second finds it returned,
  // and only then must the button hidden by the successful save reappear.
  state = '审批中'
  await lookAtHelp(page)
  state = '退回'
  await lookAtHelp(page)
  // The page also posts save from created, without the reason, so counting all saves would be
  // wrong; only those containing the typed text are the member's.
  expect(service.sent.filter(one => one.includes('出差'))).toHaveLength(1)
  await expect(page.getByText('现在退回。')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeVisible()
})

test('an hour that is taken by now is offered no more, though the member has chosen another one', async ({
  page,
  open,
  install,
}) => {
  let hours = ['9', '15']
  // On load the variable id takes the first hour, here 9, and a click on a row overwrites it.
  // Default and choice thus share one variable.
  const service = await install(
    {
      nodes: [list({}, choosesId), button('预约', call('post', 'book', sends(id)))],
      created: [call('get', 'hours', { outputParams: [takesRows, to([variable, 'id'], ['data', 0, 'id'])] })],
      variables: ['id'],
    },
    () => rowsOf(hours),
  )
  await open('/paasrend/app')
  await page.getByText('行15。').click()
  // Hour 9 is gone and 10 now leads, so taking the default again would set id to 10, while the
  // chosen 15 is still offered and has to survive.
  hours = ['10', '15']
  await lookAtHelp(page)
  // Waiting for row 10 proves that the new list has arrived before the booking is pressed;
  // otherwise the test could pass on the old data.
  await expect(page.getByText('行10。')).toBeVisible()
  await press(page, '预约')
  await expect.poll(() => lastOf(service, 'book')).toBe('book {"id":"15"}')
})

test('who looks at marked tasks sees that none is left to do', async ({ page, open, install }) => {
  const tab = (name: string) => set(fixed([variable, 'tab'], name))
  // The count is served as a number and compared with the text '0'. With 1 the notEq branch
  // selects 待办; with 0 the eq branch would select 已办.
  const ifTodo = (operator: string, name: string) => ({
    conditionGroup: when([[reply, 'data', 'todo'], operator, '0']),
    actions: [tab(name)],
  })
  const success = [ifTodo('eq', '已办'), ifTodo('notEq', '待办')]
  // The tab name travels as the id parameter, so the button must set the tab before it calls list,
  // or the read would ask for the previous tab.
  const read = { ...asks('get', from('id', [variable, 'tab'])), outputParams: [takesRows] }
  let todo = 1
  await install(
    {
      nodes: [
        words('tab', `${tag('页', variable, 'tab')}，还有${tag('数', variable, 'todo')}件。`),
        button('星标', tab('星标'), call('get', 'list', read)),
        list(),
      ],
      created: [call('get', 'count', { outputParams: [takes('todo')], returnActions: { success } })],
      variables: ['tab', 'todo'],
    },
    name => (name === 'count' ? { todo } : rowsOf(['a'])),
  )
  await open('/paasrend/app')
  await expect(page.getByText('待办，还有1件。')).toBeVisible()
  await press(page, '星标')
  await expect(page.getByText('行a。')).toBeVisible()
  // The next count would switch the tab to 已办, yet the member opened 星标 themselves: the number has
  // to drop to 0 while the tab stays.
  todo = 0
  await lookAtHelp(page)
  await expect(page.getByText('星标，还有0件。')).toBeVisible()
})

test('a ticked task that was decided elsewhere leaves the list', async ({ page, open, install }) => {
  const ids = from('ids', [component, 'list', 'selectedRowKeys'])
  let tasks = ['a', 'b']
  await install(
    {
      nodes: [
        list({ isOpenCheckMode: true, checkType: 'multiple' }),
        button('同意', call('post', 'agree', sends(ids))),
      ],
      created: [call('post', 'tasks', { outputParams: [takesRows] })],
    },
    () => rowsOf(tasks),
  )
  await open('/paasrend/app')
  await page.getByText('行a。').click()
  await expect(page.getByRole('checkbox').first()).toBeChecked()
  // Row a is ticked but no longer served. Keeping a member's choice must not go so far as to keep
  // a row that the new reply lacks.
  tasks = ['b']
  await lookAtHelp(page)
  await expect(page.getByText('行a。')).toBeHidden()
})

test('the hours are those of the day that stands above them, on a page that begins with today as it is seen', async ({
  page,
  open,
  install,
}) => {
  const day = from('id', [variable, 'day'])
  // The day and its name are set before the call, because the request reads the day variable. For
  // '5' the reply callback receives hours5 and echoes it, so the text shows which day was asked
  // for.
  const show = (id: string, name: string) => [
    set(fixed([variable, 'day'], id), fixed([variable, 'name'], name)),
    call('get', 'hours', { ...asks('get', day), outputParams: [takes('hours')] }),
  ]
  // The same actions stand in created and pageVisible, so today's values can be set both when the
  // page starts and when it is seen again.
  await install(
    {
      nodes: [
        button('五', ...show('5', '周五')),
        words('hours', `${tag('天', variable, 'name')}：${tag('时', variable, 'hours')}。`),
        button('预订', call('post', 'book', sends(day))),
      ],
      created: show('1', '今天'),
      pageVisible: show('1', '今天'),
      variables: ['day', 'name', 'hours'],
    },
    hours => ({ hours }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('今天：hours1。')).toBeVisible()
  await press(page, '五')
  await expect(page.getByText('周五：hours5。')).toBeVisible()
  await lookAtHelp(page)
  // Either day is accepted, but the pattern rejects a mixed pair such as 今天：hours5, where the
  // heading and the hours belong to different days.
  await expect(page.getByText(/^(今天：hours1|周五：hours5)。$/)).toBeVisible()
})

test('who has ticked the first free hour books that one, though an earlier one is free by now', async ({
  page,
  open,
  install,
}) => {
  // One path serves as target and source: the reply writes the first hour's id here, and the
  // booking request reads it from here.
  const ticked = [component, 'list', 'selectedRowKeys'] as const
  let hours = ['10', '11']
  const service = await install(
    {
      nodes: [
        list({
          ...records('hours'),
          openInterfaceBind: true,
          isOpenCheckMode: true,
          checkType: 'single',
          responseConfig: [to([...ticked], ['data', 0, 'id'])],
        }),
        button('预订', call('post', 'book', sends(from('hour', [...ticked])))),
      ],
    },
    () => rowsOf(hours),
  )
  await open('/paasrend/app')
  // Row 10 is also the one that the reply has preselected, so the value alone can't tell the
  // member's tick from the default.
  await page.getByText('行10。').click()
  // With 9 in front, the response mapping would now select 9, whereas the booking must still carry
  // 10.
  hours = ['9', '10', '11']
  await lookAtHelp(page)
  await expect(page.getByText('行9。')).toBeVisible()
  await press(page, '预订')
  await expect.poll(() => lastOf(service, 'book')).toBe('book {"hour":"10"}')
})

test('a remark goes out for the repair that it was begun for, the second one in a row', async ({
  page,
  open,
  install,
}) => {
  const next = call('get', 'next', { outputParams: [takes('id')] })
  const done = sends(id, from('note', [component, '备注']))
  // The remark is emptied before the next repair is fetched, so text written for repair a doesn't
  // stand under repair b.
  const success = [set(fixed([component, '备注'], '')), next]
  let repair = 'a'
  const service = await install(
    {
      nodes: [
        words('id', `维修${tag('号', variable, 'id')}。`),
        input('备注'),
        button('完成', call('post', 'done', { ...done, returnActions: { success } })),
      ],
      created: [next],
      variables: ['id'],
    },
    () => ({ id: repair }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('维修a。')).toBeVisible()
  // This must precede the press, since the success actions fetch the next repair and have to
  // receive b.
  repair = 'b'
  await press(page, '完成')
  await expect(page.getByText('维修b。')).toBeVisible()
  await field(page, '备注').fill('漏水')
  // A fresh read would now bring urgent, but the remark was begun under b, so both the heading and
  // the request must stay with b.
  repair = 'urgent'
  await lookAtHelp(page)
  await expect(page.getByText('维修b。')).toBeVisible()
  // A second tap on the same words within 1.5 seconds doesn't count.
  await page.waitForTimeout(1600)
  await press(page, '完成')
  await expect.poll(() => lastOf(service, 'done')).toBe('done {"id":"b","note":"漏水"}')
})

test('who has urged a task ends that one, though the page now begins with another', async ({
  page,
  open,
  install,
}) => {
  // Copies one field from a row into the variable of the same name. With loopItem it reads the
  // clicked row; with variable and 'first' it reads the object stored in first, which is why
  // created fetches first before copying.
  const choose = (code: string, ...row: [number, ...string[]]) => to([variable, code], [...row, code])
  let ids = ['a', 'b']
  const service = await install(
    {
      nodes: [
        cards(
          'list',
          [
            words(
              'row',
              `行${tag('号', loopItem, 'id')}。`,
              set(choose('id', loopItem), choose('name', loopItem)),
            ),
          ],
          records('tasks'),
        ),
        words('name', `正在看${tag('名', variable, 'name')}。`),
        button('催办', call('post', 'urge', sends(id)), tip('已催办')),
        button('完成', call('post', 'end', sends(id))),
      ],
      created: [
        call('get', 'first', { outputParams: [to([variable, 'first'], ['data'])] }),
        set(choose('id', variable, 'first'), choose('name', variable, 'first')),
      ],
      variables: ['first', 'id', 'name'],
    },
    name => {
      // Built anew for each request, so a later change of ids shows in both replies: first gets a
      // single task, the list gets them all.
      const tasks = ids.map(id => ({ id, name: `任务${id}` }))
      return name === 'first' ? tasks[0] : tasks
    },
  )
  await open('/paasrend/app')
  await page.getByText('行b。').click()
  await expect(page.getByText('正在看任务b。')).toBeVisible()
  await press(page, '催办')
  await expectToast(page, '已催办')
  // Task c now leads and would become the default. The urging already sent b's id, but that must
  // not end the choice: the name shown and the final request both stay with b.
  ids = ['c', 'a', 'b']
  await lookAtHelp(page)
  await expect(page.getByText('正在看任务b。')).toBeVisible()
  await press(page, '完成')
  await expect.poll(() => lastOf(service, 'end')).toBe('end {"id":"b"}')
})

test('a claim is handed in once, though the page has begun its draft in the same way', async ({
  page,
  open,
  install,
}) => {
  // The button and created post to the same save endpoint and store the same output; what sets
  // them apart is the reason that the member's call carries.
  const claim = { ...sends(from('why', [component, '事由'])), outputParams: [takes('state')] }
  const service = await install(
    {
      nodes: [
        words('state', `现在${tag('态', variable, 'state')}。`),
        input('事由'),
        button('提交', call('post', 'save', claim), tip('已提交')),
      ],
      created: [call('post', 'save', { outputParams: [takes('state')] })],
      variables: ['state'],
    },
    () => ({ state: '草稿' }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('现在草稿。')).toBeVisible()
  await field(page, '事由').fill('出差')
  await press(page, '提交')
  // The toast comes after the post in the button's actions, so waiting for it lets the submission
  // go through before the page is left.
  await expectToast(page, '已提交')
  await lookAtHelp(page)
  expect(service.sent.filter(one => one.includes('出差'))).toHaveLength(1)
})

test('who has ticked an hour sees how many are free', async ({ page, open, install }) => {
  const ticked = [component, 'list', 'selectedRowKeys'] as const
  let hours = ['9', '10']
  // The mapping takes two values from one reply: the preselected hour from data and the count from
  // total. The reply is therefore written out with total beside data.
  await install(
    {
      nodes: [
        words('count', `还有${tag('数', variable, 'count')}个。`),
        list({
          ...records('hours'),
          openInterfaceBind: true,
          isOpenCheckMode: true,
          checkType: 'single',
          responseConfig: [to([...ticked], ['data', 0, 'id']), to([variable, 'count'], ['total'])],
        }),
        button('预订', call('post', 'book', sends(from('hour', [...ticked])))),
      ],
      variables: ['count'],
    },
    () => ({ code: 0, data: rowsOf(hours), total: hours.length }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('还有2个。')).toBeVisible()
  await page.getByText('行10。').click()
  // The tick on 10 has to hold off a new default, but not the rest of the reply: the count must
  // still go from 2 to 3.
  hours = ['8', '9', '10']
  await lookAtHelp(page)
  await expect(page.getByText('还有3个。')).toBeVisible()
})

test('who joins while the page still reads its comments has joined', async ({ page, open, install }) => {
  const success = [set(fixed([variable, 'state'], '已报名'))]
  const service = await install(
    {
      nodes: [
        words('state', `现在${tag('态', variable, 'state')}。`),
        button('报名', call('post', 'join', { returnActions: { success } })),
        cards('list', [words('comment', tag('言', loopItem, 'text'))], records('comments')),
      ],
      created: [call('get', 'state', { outputParams: [takes('state')] })],
      variables: ['state'],
    },
    name => (name === 'comments' ? [{ id: 'a', text: '好课' }] : { state: '可报名' }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('好课')).toBeVisible()
  // Holding back the comments keeps the page's reading unfinished while the member presses the
  // button. The state call keeps answering 可报名, which could overwrite the 已报名 set on success.
  const release = service.hold('comments')
  await lookAtHelp(page)
  await press(page, '报名')
  await expect(page.getByText('现在已报名。')).toBeVisible()
  release()
  // The expected text already stands before the release, so an immediate check would pass without
  // proof; the waits give late replies time to change it.
  await calm(page)
  await calm(page)
  await expect(page.getByText('现在已报名。')).toBeVisible()
})
