/*
 * Runs pages whose opening actions read one thing while a later tap reads another into the same
 * variables, fields or list. The tests tap on to the second thing, mostly let the service answer
 * differently from then on, and go away and back with `lookAtHelp`, or pull in one case. The text
 * on the screen and the last request sent then show which values were renewed, which were kept,
 * and whether those that belong together still match.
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
import type { ParamRow } from '../../src/lowcode/records/params'
import type { ValueRef } from '../../src/lowcode/records/references'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, press, pull, test } from './support/applications'
import { takesRows } from './support/rows'
import { asks, button, call, input, lastOf, records, sends, takes, tip, words } from './support/runs'

/** What the member has chosen or gone on to is there on the way back, though the page begins with something else. */

const id = from('id', [variable, 'id'])
/** Rows that only actions fill. */
const list = cards('list', [words('row', `行${tag('名称', loopItem, 'name')}。`)], {
  openInterfaceBind: false,
})

test('who ends a task ends the one that they see, though a newer one has come', async ({
  page,
  open,
  install,
}) => {
  // Serves both the opening, which passes the variable, and a tap, which passes the row's own id.
  // Either way the answer lands in `name`, so the two compete for the same text.
  const read = (task: ValueRef) =>
    call('get', 'task', { ...asks('get', from('id', task)), outputParams: [takes('name')] })
  // The id and the name are written by two separate actions. They have to stay a pair, since the
  // buttons send the id while the member goes by the name.
  const choose = [set(to([variable, 'id'], [loopItem, 'id'])), read([loopItem, 'id'])]
  let ids = ['a', 'b']
  const service = await install(
    {
      nodes: [
        cards('tasks', [words('choose', `选${tag('号', loopItem, 'id')}`, ...choose)], records('tasks')),
        words('name', `正在看${tag('名称', variable, 'name')}。`),
        button('开始', call('post', 'begin', sends(id))),
        button('完成', call('post', 'end', sends(id))),
      ],
      created: [
        call('get', 'tasks', { outputParams: [to([variable, 'id'], ['data', 0, 'id'])] }),
        read([variable, 'id']),
      ],
      variables: ['id', 'name'],
    },
    name => (name === 'tasks' ? ids.map(id => ({ id })) : { name }),
  )
  await open('/paasrend/app')
  await page.getByText('选b').click()
  await expect(page.getByText('正在看taskb。')).toBeVisible()
  await page.getByRole('button', { name: '开始' }).click()
  await calm(page)
  // The opening actions take the id of the first row, so run anew they would now choose 'c' and
  // show 'taskc'. The member would then end a task that they never opened.
  ids = ['c', 'a', 'b']
  await lookAtHelp(page)
  await expect(page.getByText('正在看taskb。')).toBeVisible()
  await page.getByRole('button', { name: '完成' }).click()
  await expect.poll(() => lastOf(service, 'end')).toBe('end {"id":"b"}')
})

test('finished tasks stay in their tab, though there is something new to do', async ({
  page,
  open,
  install,
}) => {
  const read = (name: string) => call('get', name, { outputParams: [takesRows()] })
  let due = '电梯'
  await install({ nodes: [words('已办', '已办', read('done')), list], created: [read('todo')] }, name => [
    { id: name, name: name === 'done' ? '水泵' : due },
  ])
  await open('/paasrend/app')
  await page.getByText('已办').click()
  await expect(page.getByText('行水泵。')).toBeVisible()
  // Makes the opening read differ from what it gave before, so that there is a real change which
  // could push the finished tasks aside.
  due = '空调'
  await lookAtHelp(page)
  await expect(page.getByText('行水泵。')).toBeVisible()
})

/**
 * Points into an object that is held in a single variable. An answer replaces the object as a
 * whole, so id and views change together.
 */
const article = (field: string): ValueRef => [variable, 'article', field]
const like = button('点赞', call('post', 'like', sends(from('id', article('id')))))
// The second case adds a button that posts the article's id. It is not pressed; its presence alone
// must not change which article the member comes back to.
for (const [kind, more] of Object.entries({ 'an article': [], 'an article that can be liked': [like] }))
  test(`who has gone on to ${kind} comes back to it`, async ({ page, open, install }) => {
    const outputParams = [to([variable, 'article'], ['data'])]
    // Asks for the article after the current one. For id 1 the call's name is 'after1'; cutting
    // off five letters leaves 1, and adding 1 gives article 2.
    const next = call('get', 'after', { ...asks('get', from('id', article('id'))), outputParams })
    let views = 1
    await install(
      {
        nodes: [
          words('article', `第${tag('号', ...article('id'))}篇，${tag('数', ...article('views'))}人看过。`),
          button('下一篇', next),
          ...more,
        ],
        created: [call('get', 'first', { outputParams })],
        variables: ['article'],
      },
      name => ({ id: name === 'first' ? 1 : Number(name.slice(5)) + 1, views }),
    )
    await open('/paasrend/app')
    await expect(page.getByText('第1篇')).toBeVisible()
    await page.getByRole('button', { name: '下一篇' }).click()
    await expect(page.getByText('第2篇')).toBeVisible()
    views = 2
    await lookAtHelp(page)
    // Leaves the number of views open and insists on the article alone: a repeated opening read
    // would show '第1篇'.
    await expect(page.getByText('第2篇')).toBeVisible()
  })

test('a log is saved for the device that is shown after another was passed over', async ({
  page,
  open,
  install,
}) => {
  const outputParams = [to([variable, 'device'], ['data'])]
  // Copies the id out of the device that was just read, so it has to follow the read in `created`
  // as well as in the tap. Placed before it, the copy would be that of the former device.
  const takesId = set(to([variable, 'id'], [variable, 'device', 'id']))
  const service = await install(
    {
      nodes: [
        words('device', `设备${tag('号', variable, 'device', 'id')}。`),
        button('跳过', call('get', 'after', { ...asks('get', id), outputParams }), takesId),
        input('日志'),
        button('保存', call('post', 'save', sends(id, from('log', [component, '日志'])))),
      ],
      created: [call('get', 'first', { outputParams }), takesId],
      variables: ['device', 'id'],
    },
    name => ({ id: name === 'first' ? 1 : Number(name.slice(5)) + 1 }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('设备1。')).toBeVisible()
  await page.getByRole('button', { name: '跳过' }).click()
  await expect(page.getByText('设备2。')).toBeVisible()
  await lookAtHelp(page)
  await field(page, '日志').fill('正常')
  await page.getByRole('button', { name: '保存' }).click()
  // The id is a copy and could part from the device on the screen: repeated opening actions would
  // set it to 1. The answer holds the number 2, which the request carries as text.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"2","log":"正常"}')
  await expect(page.getByText('设备2。')).toBeVisible()
})

test('one part of the messages is shown, also after the last unread one was read there', async ({
  page,
  open,
  install,
}) => {
  const parts = ['未读消息', '全部消息', '星标消息']
  // Gives an order to each of the three parts, not just to the one that is shown, so the result
  // doesn't depend on what was visible before.
  const showsOnly = (shown: string) =>
    parts.map(target => ({ type: 'setView', target, value: target === shown ? 'show' : 'hide' }))
  // Used twice with opposite operators, so exactly one of the two opening views applies for a
  // given number of unread messages.
  const begins = (operator: string, shown: string) => ({
    conditionGroup: when([[variable, 'unread'], operator, '0']),
    actions: showsOnly(shown),
  })
  let unread = 1
  await install(
    {
      nodes: [
        words('unread', `${tag('数', variable, 'unread')}条未读`),
        button('看星标', ...showsOnly('星标消息')),
        ...parts.map(part => words(part)),
      ],
      created: [
        call('get', 'unread', { outputParams: [takes('unread')] }),
        begins('notEq', '未读消息'),
        begins('eq', '全部消息'),
      ],
      variables: ['unread'],
    },
    () => ({ unread }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('1条未读')).toBeVisible()
  await page.getByRole('button', { name: '看星标' }).click()
  await expect(page.getByText('星标消息')).toBeVisible()
  // Turns the condition round: the opening actions would now show '全部消息'. The number must be
  // renewed, while the part that the member asked for stays.
  unread = 0
  await lookAtHelp(page)
  await expect(page.getByText('0条未读')).toBeVisible()
  await expect(page.getByText('星标消息')).toBeVisible()
  // Without this check, two parts shown at the same time would go unnoticed.
  await expect(page.getByText('全部消息')).toBeHidden()
})

test('who has chosen a month sees how many records are still missing', async ({ page, open, install }) => {
  // Fills the same list as the opening call. For '5' the call's name is 'month5', which becomes
  // the name of the row.
  const month = { ...asks('get', from('id', [variable, 'month'])), outputParams: [takesRows()] }
  let missing = 2
  await install(
    {
      nodes: [
        words('missing', `还缺${tag('数', variable, 'missing')}次。`),
        words('五月', '五月', set(fixed([variable, 'month'], '5')), call('get', 'month', month)),
        list,
      ],
      created: [call('get', 'home', { outputParams: [takesRows('rows'), takes('missing')] })],
      variables: ['month', 'missing'],
    },
    name => (name === 'home' ? { rows: [{ id: 'a', name: `缺${missing}` }], missing } : [{ id: 'b', name }]),
  )
  await open('/paasrend/app')
  await expect(page.getByText('还缺2次。')).toBeVisible()
  await page.getByText('五月').click()
  await expect(page.getByText('行month5。')).toBeVisible()
  // One answer of 'home' brings both the rows and the number. After the return only the number may
  // be taken from it: the count falls to 1, but the rows of the chosen month stay.
  missing = 1
  await lookAtHelp(page)
  await expect(page.getByText('还缺1次。')).toBeVisible()
  await expect(page.getByText('行month5。')).toBeVisible()
})

for (const [way, seeAgain] of Object.entries({ 'a look': lookAtHelp, 'a pull': pull }))
  test(`the second device keeps its own place after ${way}, though the first one was moved`, async ({
    page,
    open,
    install,
  }) => {
    // Read by the answering function at each call, so altering this object alters what the service
    // knows.
    const places: Record<string, string> = { 1: '一楼', 2: '二楼' }
    const place = [component, '位置']
    // Both reads write into the '位置' field, so a repeated read of the first device would put its
    // place into the form of the second.
    const outputParams = [takes('id'), takes('name'), to(place, ['data', 'place'])]
    const save = sends(id, from('place', place), from('remark', [component, '备注']))
    const service = await install(
      {
        nodes: [
          words('name', `${tag('名称', variable, 'name')}。`),
          button('下一台', call('get', 'after', { ...asks('get', id), outputParams })),
          input('位置'),
          input('备注'),
          button('保存', call('post', 'save', save), tip('已保存')),
        ],
        created: [call('get', 'first', { outputParams })],
        variables: ['id', 'name'],
      },
      name => {
        const number = name === 'first' ? '1' : '2'
        return { id: number, name: `设备${number}`, place: places[number] }
      },
    )
    await open('/paasrend/app')
    await page.getByRole('button', { name: '下一台' }).click()
    await expect(page.getByText('设备2。')).toBeVisible()
    await field(page, '位置').fill('地下')
    await page.getByRole('button', { name: '保存' }).click()
    await expectToast(page, '已保存')
    // Changed in place, as the answering function holds on to this same object. The second device
    // gets what was just saved, and the first one moves to '大厅', so a mix-up of the two can be
    // told from the request.
    Object.assign(places, { 1: '大厅', 2: '地下' })
    await seeAgain(page)
    await field(page, '备注').fill('好')
    // A second tap on the same words within 1.5 seconds doesn't count.
    await page.waitForTimeout(1600)
    await page.getByRole('button', { name: '保存' }).click()
    // With '大厅' in it, this request would move the second device to the place of the first.
    await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"2","place":"地下","remark":"好"}')
  })

test('who has gone on to the next article and likes it still does after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  const read = { outputParams: [takes('id'), takes('liked')] }
  const next = call('get', 'next', { ...asks('get', from('id', [variable, 'id'])), ...read })
  // Runs once the like has been answered and writes into the variable that the reads fill as well,
  // so a later read could undo it.
  const success = [set(fixed([variable, 'liked'], '喜欢'))]
  const like = call('post', 'like', { ...sends(from('id', [variable, 'id'])), returnActions: { success } })
  // Rises with each answer, so no two reads give the same text. Any repeated read would replace
  // '喜欢' with a count.
  let readers = 1
  await install(
    {
      nodes: [
        words('article', `文章${tag('号', variable, 'id')}${tag('赞', variable, 'liked')}。`),
        button('下一篇', next),
        button('赞', like),
      ],
      created: [call('get', 'first', read)],
      variables: ['id', 'liked'],
    },
    name => ({ id: name === 'first' ? 'a' : 'b', liked: `${readers++}人看过` }),
  )
  await open('/paasrend/app')
  await press(page, '下一篇')
  await press(page, '赞')
  await expect(page.getByText('文章b喜欢。')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('文章b喜欢。')).toBeVisible()
})

test('an application that the page goes back to as it is seen is agreed to in its own version', async ({
  page,
  open,
  install,
}) => {
  const names = ['id', 'name', 'version', 'kind']
  // Without rows it asks for no particular task: the name is then plain 'task', which matches no
  // id, and the answer falls back to the first one. With the id 'b' the name is 'taskb', which
  // finds '乙'.
  const read = (...asked: Parameters<typeof from>[]) =>
    call('get', 'task', {
      ...asks('get', ...asked.map(row => from(...row))),
      outputParams: names.map(takes),
    })
  const tasks = [
    { id: 'a', name: '甲', version: 1, kind: '年假' },
    { id: 'b', name: '乙', version: 1, kind: '年假' },
  ]
  const service = await install(
    {
      nodes: [
        cards(
          'tasks',
          [words('choose', `选${tag('名', loopItem, 'name')}`, read(['id', [loopItem, 'id']]))],
          records('rows'),
        ),
        words('task', `申请${tag('名', variable, 'name')}，第${tag('版', variable, 'version')}版。`),
        button('同意', call('post', 'agree', sends(id, from('version', [variable, 'version'])))),
      ],
      created: [read()],
      pageVisible: [read()],
      variables: names,
    },
    name => (name === 'rows' ? tasks : (tasks.find(({ id }) => name === `task${id}`) ?? tasks[0])),
  )
  await open('/paasrend/app')
  await page.getByText('选乙').click()
  await expect(page.getByText('申请乙，第1版。')).toBeVisible()
  // Only the task that the member is about to leave gets a new version. `pageVisible` reads
  // without an id and so leads back to '甲'; a 5 in the request would therefore be a leftover of
  // '乙'.
  tasks[1]!.version = 5
  await lookAtHelp(page)
  await expect(page.getByText('申请甲，第1版。')).toBeVisible()
  await page.getByRole('button', { name: '同意' }).click()
  // Id and version have to come from the same task, or the member would agree to a version of the
  // application that they haven't seen.
  await expect.poll(() => lastOf(service, 'agree')).toBe('agree {"id":"a","version":"1"}')
})

test('a lesson that was opened keeps the mark that was set on it', async ({ page, open, install }) => {
  const lessons = [
    { lessonId: '1', title: '甲', mark: '' },
    { lessonId: '3', title: '丙', mark: '' },
  ]
  // The request calls its parameter `id`, the answer names the same value `lessonId`. Nothing but
  // the value '3' ties the opened lesson to the row that was tapped.
  const read = (...asked: ParamRow[]) =>
    call('get', 'lesson', {
      ...asks('get', ...asked),
      outputParams: [takes('lessonId'), takes('title'), takes('mark')],
    })
  const marks = call('post', 'mark', sends(from('id', [variable, 'lessonId'])))
  await install(
    {
      nodes: [
        words('title', `第${tag('课', variable, 'title')}课${tag('藏', variable, 'mark')}。`),
        cards('list', [words('row', '开丙', read(from('id', [loopItem, 'id'])))], records('lessons')),
        button('收藏', marks, set(fixed([variable, 'mark'], '已藏'))),
      ],
      created: [read()],
      variables: ['lessonId', 'title', 'mark'],
    },
    name => {
      // The mark is stored with the lesson, so reading lesson 3 again would give '已藏' too. Reading
      // without an id would lead back to '甲', which has no mark.
      if (name === 'mark') lessons[1]!.mark = '已藏'
      return name === 'lessons' ? [{ id: '3' }] : lessons[name === 'lesson3' ? 1 : 0]
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('第甲课。')).toBeVisible()
  await page.getByText('开丙').click()
  await expect(page.getByText('第丙课。')).toBeVisible()
  await press(page, '收藏')
  await expect(page.getByText('第丙课已藏。')).toBeVisible()
  await lookAtHelp(page)
  // The expected text is already there before the trip, so the check could pass too early. The
  // pause gives a late answer the time to replace it.
  await calm(page)
  await expect(page.getByText('第丙课已藏。')).toBeVisible()
})
