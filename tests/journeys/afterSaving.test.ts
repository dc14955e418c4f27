/*
 * Each test builds a small page from fields, texts, buttons and requests, installs it with a
 * function that plays the service, and then types, saves and leaves or reloads. The answers often
 * read a variable of the test when they are made, so assigning it midway stands for a change made
 * elsewhere. What must survive is input not yet sent. What was sent, or can be read anew, must not
 * return in its old form. The proof is either what the page shows or the last entry in the list of
 * sent requests.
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
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, pull, test } from './support/applications'
import {
  asks,
  button,
  calculates,
  call,
  input,
  openPage,
  records,
  sends,
  system,
  takes,
  tip,
  toField,
  words,
} from './support/runs'

/** What a configured page shows after some of its values were saved, and others only asked about. */

const note = sends(from('note', [component, '备注']))
/**
 * The tests that use this button never press it. It gives the remark a request that would send it,
 * so the typed text counts as unsent.
 */
const saveNote = button('提交', call('post', 'save', note))

test('a reload brings back nobody who was chosen for a task that was sent', async ({
  page,
  open,
  install,
}) => {
  // The name in the field is only for show; the request takes the person from the variable. Both
  // have to be emptied, or a new task would silently go to the old person.
  const task = sends(from('why', [component, '事由']), from('who', [variable, 'who']))
  const nodes = [
    input('事由'),
    input('负责人'),
    words('chen', '选陈工', set(fixed([component, '负责人'], '陈工'), fixed([variable, 'who'], 'p2'))),
    button('派工', call('post', 'task', task), tip('已派工')),
  ]
  const service = await install({ nodes, variables: ['who'] }, () => ({ done: true }))
  await open('/paasrend/app')
  await field(page, '事由').fill('修灯')
  await page.getByText('选陈工').click()
  await expect(field(page, '负责人')).toHaveValue('陈工')
  await page.getByRole('button', { name: '派工' }).click()
  await expectToast(page, '已派工')
  await page.reload()
  await expect(field(page, '负责人')).toHaveValue('')
  await field(page, '事由').fill('修门')
  await page.getByRole('button', { name: '派工' }).click()
  // The empty field alone would not prove that the hidden variable was cleared. The request does:
  // it has the new reason and an empty person.
  await expect.poll(() => service.sent.at(-1)).toBe('task {"why":"修门","who":""}')
})

test('a reload brings back a reading that was saved beside one that was not', async ({
  page,
  open,
  install,
}) => {
  // The row's button sends only its own id and reading, while the button below the list would send
  // the rows as a whole. Saving one row therefore leaves the list itself unsent.
  const reading = sends(from('id', [loopItem, 'id']), from('value', [loopItem, '读数']))
  const card = [
    words('name', `行${tag('名称', loopItem, 'name')}`),
    input('读数'),
    button('存', call('post', 'one', reading), tip('已存')),
  ]
  const all = sends(from('rows', [component, 'list', 'data'], 'ARRAY'))
  const nodes = [cards('list', card, records('list')), button('完成', call('post', 'all', all))]
  await install({ nodes }, () => ['甲', '乙'].map(name => ({ id: name, name })))
  await open('/paasrend/app')
  const readingOf = (name: string) =>
    page.locator('.card-item', { hasText: `行${name}` }).getByRole('textbox')
  await readingOf('甲').fill('10')
  // The first button belongs to 甲, the first name in the answer. The reading of 乙 is typed only
  // after that save, so it was never sent.
  await page.getByRole('button', { name: '存' }).first().click()
  await expectToast(page, '已存')
  await readingOf('乙').fill('20')
  await page.reload()
  await expect(readingOf('乙')).toHaveValue('20')
  // The saved reading has to come back too: the service's answer holds only id and name, so
  // nothing else could fill it, and the whole list would go out without it.
  await expect(readingOf('甲')).toHaveValue('10')
})

test('a remark stays with its record after the next page has only checked it', async ({
  page,
  open,
  install,
}) => {
  // This page receives the remark as a parameter, posts it for a check and closes itself. The
  // remark is thus sent once, though not by the button that saves it with its record.
  const check = pageOf(
    'check',
    '查重',
    [button('查重', call('post', 'check', sends(from('note', [parameter, 'note']))), system('closePage'))],
    { paramList: [pageVariable('note', '')] },
  )
  const { params } = openPage('check')
  const toCheck = system('jumpPage', {
    ...params,
    targetPage: { id: 'check', type: 1, paramConfig: [from('note', [component, '备注'])] },
  })
  const read = call('get', 'task', { outputParams: [takes('id'), takes('name')] })
  const result = sends(from('id', [variable, 'id']), from('note', [component, '备注']))
  const nodes = [
    words('name', `设备${tag('名称', variable, 'name')}`),
    input('备注'),
    button('去查重', toCheck),
    button('提交', call('post', 'save', result)),
  ]
  // The service answers with whatever this variable holds at that moment, so the assignment below
  // makes the next read bring another record.
  let task = { id: '1', name: '水泵' }
  const service = await install(
    { nodes, created: [read], variables: ['id', 'name'], more: [check] },
    () => task,
  )
  await open('/paasrend/app')
  await expect(page.getByText('设备水泵')).toBeVisible()
  await field(page, '备注').fill('漏水')
  await page.getByRole('button', { name: '去查重' }).click()
  await page.getByRole('button', { name: '查重', exact: true }).click()
  await expect(page.getByText('看说明')).toBeVisible()
  await calm(page)
  task = { id: '2', name: '电梯' }
  await lookAtHelp(page)
  await page.getByRole('button', { name: '提交' }).click()
  // Had the page taken over record 2, the remark about the pump would have been saved for the
  // lift. Id and remark have to stay a pair.
  await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"1","note":"漏水"}')
})

test('a pull sends what it has to, though something was typed', async ({ page, open, install }) => {
  // Counts the sync requests. The list's answer carries the count, so the row tells how many syncs
  // came before it was read: 0 on opening, 1 after the pull.
  let synced = 0
  const refresh = { type: 'setView', target: 'list', value: 'refresh' }
  // The list is refreshed only in the success branch of the sync. Read earlier, it would still
  // show the count of 0.
  const sync = call('post', 'sync', { returnActions: { success: [refresh] } })
  const pullRefresh = { event: { eventType: 'pullRefresh', eventName: '下拉', actions: [sync] } }
  const nodes = [
    cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`)], records('list')),
    input('备注'),
    saveNote,
  ]
  await install({ nodes, pullRefresh }, name =>
    name === 'list' ? [{ id: 'a', name: `第${synced}次` }] : { synced: ++synced },
  )
  await open('/paasrend/app')
  await expect(page.getByText('行第0次')).toBeVisible()
  await field(page, '备注').fill('漏水')
  await pull(page)
  await expect(page.getByText('行第1次')).toBeVisible()
  await expect(field(page, '备注')).toHaveValue('漏水')
})

test('a new price makes a new sum from the amount that the member has entered', async ({
  page,
  open,
  install,
}) => {
  let price = 5
  // The same request serves the opening of the page and the field, and always takes the amount
  // from the field.
  const askSum = call('get', 'sum', {
    ...asks('get', from('id', [component, '数量'])),
    outputParams: [to([variable, 'sum'], ['data', 'sum'])],
  })
  const nodes = [
    input('数量', askSum),
    words('sum', `合计${tag('计', variable, 'sum')}元`),
    button(
      '购买',
      call('post', 'buy', sends(from('amount', [component, '数量']), from('sum', [variable, 'sum']))),
      tip('已购买'),
    ),
  ]
  // The order counts: the amount is set to 1 first, so that the first sum is asked for 1.
  const created = [set(fixed([component, '数量'], '1')), askSum]
  // The id is joined to the request's name, so "sum3" gives 3 after its first three letters are
  // cut off, and 5 times 3 makes 15.
  await install({ nodes, created, variables: ['sum'] }, name => ({ sum: price * Number(name.slice(3)) }))
  await open('/paasrend/app')
  await expect(page.getByText('合计5元')).toBeVisible()
  await field(page, '数量').fill('3')
  await field(page, '数量').blur()
  await expect(page.getByText('合计15元')).toBeVisible()
  await page.getByRole('button', { name: '购买' }).click()
  await expectToast(page, '已购买')
  price = 7
  await lookAtHelp(page)
  // 21 is the new price of 7 times the entered 3. Had the opening's amount of 1 been put back, the
  // sum would be 7.
  await expect(page.getByText('合计21元')).toBeVisible()
})

test('a late first answer still comes if the one after it has failed', async ({ page, open, install }) => {
  const read = call('get', 'task', { outputParams: [to([variable, 'name'], ['data', 'name'])] })
  const nodes = [words('name', `设备${tag('名称', variable, 'name')}。`)]
  let asked = 0
  const service = await install({ nodes, created: [read], variables: ['name'] }, () =>
    ++asked > 1 ? { name: '水泵' } : 500,
  )
  // The hold has to be in place before the page opens, or the first answer would be through
  // already. Calling the returned function lets it go.
  const late = service.hold('task')
  await open('/paasrend/app')
  // The first request must have gone out before the hold is replaced, or it would be the one that
  // doesn't wait.
  await expect.poll(() => service.sent.length).toBe(1)
  // The next request doesn't wait, and fails.
  service.hold('task')()
  await lookAtHelp(page)
  await expect.poll(() => asked).toBeGreaterThan(0)
  late()
  await expect(page.getByText('设备水泵。')).toBeVisible()
})

// Both ways take the page and nothing else, so one body can run with either.
for (const [way, seeAgain] of [
  ['a reload', (page: Page) => page.reload()],
  ['a look elsewhere', lookAtHelp],
] as const)
  test(`the next task comes after ${way}, though a reason for a refusal was begun`, async ({
    page,
    open,
    install,
  }) => {
    const id = from('id', [variable, 'id'])
    // Two texts go to two different requests. Only the agreement is sent, so the begun reason is
    // still unsent when the next task arrives, and must not hold the old task in place.
    const nodes = [
      words('id', `任务${tag('号', variable, 'id')}。`),
      input('原因'),
      input('意见'),
      button('退回', call('post', 'refuse', sends(id, from('why', [component, '原因'])))),
      button('同意', call('post', 'agree', sends(id, from('note', [component, '意见']))), tip('已同意')),
    ]
    const read = call('get', 'task', { outputParams: [to([variable, 'id'], ['data', 'id'])] })
    let task = 't1'
    await install({ nodes, created: [read], variables: ['id'] }, () => ({ id: task }))
    await open('/paasrend/app')
    await expect(page.getByText('任务t1。')).toBeVisible()
    await field(page, '原因').fill('图')
    await field(page, '意见').fill('好')
    await page.getByRole('button', { name: '同意' }).click()
    await expectToast(page, '已同意')
    task = 't2'
    await seeAgain(page)
    // The task's id is part of what the refusal would send. As it changes from t1 to t2, the
    // member has to be told that the content is new.
    await expect(page.getByText('页面内容已更新')).toBeVisible()
    await expect(page.getByText('任务t2。')).toBeVisible()
  })

test('a page that is open twice on the way keeps the text of the first one', async ({
  page,
  open,
  install,
}) => {
  // The link opens the page's own id, so two entries of the history show the same page with the
  // same field. Text kept by page id alone would appear in both.
  await install(
    { nodes: [input('备注'), saveNote, words('再开一个', '再开一个', openPage('app'))] },
    () => ({}),
  )
  await open('/paasrend/app')
  await field(page, '备注').fill('漏水')
  await page.getByText('再开一个').click()
  await expect(field(page, '备注')).toHaveValue('')
  // The reload happens on the second entry and clears the client's memory. The first entry's text
  // must therefore have been kept elsewhere, and apart from the second's.
  await page.reload()
  await expect(field(page, '备注')).toHaveValue('')
  await page.goBack()
  await expect(field(page, '备注')).toHaveValue('漏水')
})

test('a fee is not added to an amount that was typed and saved', async ({ page, open, install }) => {
  // The result goes back into the field that it is calculated from, so every further run adds 5
  // again. An empty amount gives 5; the typed 100 would become 105.
  const fee = calculates([component, '金额'], 'Add(amount, 5)', { amount: [component, '金额'] })
  const save = call('post', 'save', sends(from('amount', [component, '金额'])))
  await install({ nodes: [input('金额'), button('提交', save, tip('已存'))], created: [fee] }, () => ({}))
  await open('/paasrend/app')
  await expect(field(page, '金额')).toHaveValue('5')
  await field(page, '金额').fill('100')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '已存')
  await lookAtHelp(page)
  await expect(field(page, '金额')).toHaveValue('100')
})

test('what was looked up by POST stays on the way back', async ({ page, open, install }) => {
  // Both requests write to the same variable: the GET on opening brings 9, the lookup by POST
  // brings 5. Whichever ran last decides what is shown.
  const stock = { outputParams: [to([variable, 'stock'], ['data', 'stock'])] }
  const find = call('post', 'find', { ...sends(from('number', [component, '编号'])), ...stock })
  const nodes = [
    words('stock', `还有${tag('数', variable, 'stock')}个。`),
    input('编号'),
    button('查询', find),
  ]
  await install({ nodes, created: [call('get', 'stock', stock)], variables: ['stock'] }, name => ({
    stock: name === 'stock' ? 9 : 5,
  }))
  await open('/paasrend/app')
  await expect(page.getByText('还有9个。')).toBeVisible()
  await field(page, '编号').fill('b')
  await page.getByRole('button', { name: '查询' }).click()
  await expect(page.getByText('还有5个。')).toBeVisible()
  await lookAtHelp(page)
  // Running only the opening's GET again on the way back would put 9 in place of the result that
  // the member looked up.
  await expect(page.getByText('还有5个。')).toBeVisible()
})

test('a list that the page has put into check mode is so after a reload', async ({ page, open, install }) => {
  const nodes = [
    input('备注'),
    saveNote,
    cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`)], records('list')),
  ]
  // Check mode is set by an action of the opening, not by the list's data. Restoring the typed
  // remark must not lead to this action being left out.
  const created = [{ type: 'setView', target: 'list', value: 'switchToCheckMode' }]
  await install({ nodes, created }, () => [{ id: 'a', name: '甲' }])
  await open('/paasrend/app')
  await expect(page.getByRole('checkbox')).toBeVisible()
  await field(page, '备注').fill('漏水')
  await page.reload()
  await expect(field(page, '备注')).toHaveValue('漏水')
  await expect(page.getByRole('checkbox')).toBeVisible()
})

test('a like brings no question beside a comment that is begun', async ({ page, open, install }) => {
  // Gives the path to one field of the post. The return type keeps it a tuple of three, which the
  // spread into tag needs.
  const post = (field: string): [number, string, string] => [variable, 'post', field]
  // The whole answer goes into one variable, so a new count of likes replaces the object that also
  // holds the id the comment will send.
  const read = call('get', 'post', { outputParams: [to([variable, 'post'], ['data'])] })
  const comment = sends(from('id', post('id')), from('text', [component, '评论']))
  const nodes = [
    words('likes', `${tag('数', ...post('likes'))}人赞过`),
    input('评论'),
    button('赞', call('post', 'like', sends(from('id', post('id')))), tip('已赞')),
    button('发表', call('post', 'comment', comment)),
  ]
  let likes = 3
  await install({ nodes, created: [read], variables: ['post'] }, () => ({ id: 'p1', likes }))
  await open('/paasrend/app')
  await expect(page.getByText('3人赞过')).toBeVisible()
  await field(page, '评论').fill('写得')
  await page.getByRole('button', { name: '赞' }).click()
  await expectToast(page, '已赞')
  likes = 4
  await lookAtHelp(page)
  await expect(page.getByText('4人赞过')).toBeVisible()
  // Unlike a change of task, only the likes went from 3 to 4. The id that goes out with the
  // comment is still p1, so there is nothing to tell the member.
  await expect(page.getByText('页面内容已更新')).toHaveCount(0)
})

// In the second case the service knows no number, so the field starts empty and a later read would
// empty it again.
for (const [what, number] of [
  ['a changed number', '139'],
  ['a first number', ''],
])
  test(`${what} stays after a code was asked for`, async ({ page, open, install }) => {
    const phone = from('phone', [component, '手机号'])
    const read = call('get', 'me', { outputParams: [toField('手机号', 'phone')] })
    const nodes = [
      input('手机号'),
      button('获取验证码', call('post', 'code', sends(phone)), tip('已发送')),
      button('保存', call('post', 'save', sends(phone))),
    ]
    const service = await install({ nodes, created: [read] }, () => ({ phone: number }))
    await open('/paasrend/app')
    await expect(field(page, '手机号')).toHaveValue(number)
    await field(page, '手机号').fill('138')
    await page.getByRole('button', { name: '获取验证码' }).click()
    await expectToast(page, '已发送')
    await lookAtHelp(page)
    await page.getByRole('button', { name: '保存' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('save {"phone":"138"}')
  })

test('an order that was sent does not come back after a reload, though its address was looked up', async ({
  page,
  open,
  install,
}) => {
  // The answer is the request's name with the id joined to it, so the street shown tells which id
  // was asked for: "address1" or "address2".
  const readAddress = call('get', 'address', {
    ...asks('get', from('id', [variable, 'id'])),
    outputParams: [to([variable, 'street'], ['data', 'street'])],
  })
  const order = sends(from('note', [component, '备注']), from('street', [variable, 'street']))
  const nodes = [
    words('street', `送到${tag('街', variable, 'street')}。`),
    words('公司', '送公司', set(fixed([variable, 'id'], '2')), readAddress),
    input('备注'),
    button('下单', call('post', 'order', order), tip('已下单')),
  ]
  const created = [set(fixed([variable, 'id'], '1')), readAddress]
  await install({ nodes, created, variables: ['id', 'street'] }, name => ({ street: name }))
  await open('/paasrend/app')
  await expect(page.getByText('送到address1。')).toBeVisible()
  await page.getByText('送公司').click()
  await expect(page.getByText('送到address2。')).toBeVisible()
  await field(page, '备注').fill('两箱水')
  await page.getByRole('button', { name: '下单' }).click()
  await expectToast(page, '已下单')
  await page.reload()
  // The reload starts afresh with address 1. A kept address 2 would mean that part of the sent
  // order had been restored, and the looked-up street must not count as unsent input.
  await expect(page.getByText('送到address1。')).toBeVisible()
  await expect(field(page, '备注')).toHaveValue('')
})

test('a pull shows what a top-up has changed beside a begun order', async ({ page, open, install }) => {
  // The order would send the balance together with the amount. The balance is still the service's
  // to tell, so the pull has to renew it while the typed 2 stays.
  const order = sends(from('amount', [component, '数量']), from('balance', [variable, 'balance']))
  const nodes = [
    words('balance', `余额${tag('额', variable, 'balance')}元。`),
    input('数量'),
    input('充值额'),
    button('充值', call('post', 'topUp', sends(from('sum', [component, '充值额']))), tip('已充值')),
    button('下单', call('post', 'order', order)),
  ]
  const read = call('get', 'balance', { outputParams: [to([variable, 'balance'], ['data', 'balance'])] })
  let balance = 80
  await install({ nodes, created: [read], variables: ['balance'] }, () => ({ balance }))
  await open('/paasrend/app')
  await expect(page.getByText('余额80元。')).toBeVisible()
  await field(page, '数量').fill('2')
  await field(page, '充值额').fill('100')
  await page.getByRole('button', { name: '充值' }).click()
  await expectToast(page, '已充值')
  // The service here does no sums: the test itself sets 80 plus the topped-up 100.
  balance = 180
  await pull(page)
  await expect(page.getByText('余额180元。')).toBeVisible()
  await expect(field(page, '数量')).toHaveValue('2')
})

test('a comment that was posted does not come back beside text for another button', async ({
  page,
  open,
  install,
}) => {
  // Both requests call their value "text", but each takes it from its own field. What was sent has
  // to be tracked by field, not by that shared name.
  const nodes = [
    input('评论'),
    button('发表', call('post', 'comment', sends(from('text', [component, '评论']))), tip('已发表')),
    input('建议'),
    button('提建议', call('post', 'advice', sends(from('text', [component, '建议'])))),
  ]
  await install({ nodes }, () => ({}))
  await open('/paasrend/app')
  await field(page, '评论').fill('好看')
  await page.getByRole('button', { name: '发表' }).click()
  await expectToast(page, '已发表')
  // Typed after the comment went out, so at the reload one field is unsent and the other is done
  // with.
  await field(page, '建议').fill('多些图')
  await page.reload()
  await expect(field(page, '建议')).toHaveValue('多些图')
  await expect(field(page, '评论')).toHaveValue('')
})

for (const where of ['in the response', 'behind it'])
  test(`who has cancelled a place elsewhere can book again: shown ${where}`, async ({
    page,
    open,
    install,
  }) => {
    let state = 'free'
    const shows = (target: string, value: string) => ({ type: 'setView', target, value })
    // Makes one conditional step for each state: "free" shows the button to book and hides the one
    // to cancel, "booked" does the reverse. The inner name hides the test's own variable.
    const buttons = ['free', 'booked'].map(state => ({
      conditionGroup: when([[variable, 'state'], 'eq', state]),
      actions: [
        shows('预约', state === 'free' ? 'show' : 'hide'),
        shows('取消', state === 'free' ? 'hide' : 'show'),
      ],
    }))
    const read = { outputParams: [to([variable, 'state'], ['data', 'state'])] }
    // After a booking the page changes its variable and both buttons itself, without another read.
    // These changes have to give way when a later read says "free" again.
    const booked = [set(fixed([variable, 'state'], 'booked')), shows('预约', 'hide'), shows('取消', 'show')]
    // The two cases differ in where the conditions run: as separate steps after the read, or
    // inside its success branch, where the new state is certain to be there.
    await install(
      {
        nodes: [
          button('预约', call('post', 'book', { returnActions: { success: booked } })),
          button('取消', call('post', 'cancel')),
        ],
        created:
          where === 'behind it'
            ? [call('get', 'state', read), ...buttons]
            : [call('get', 'state', { ...read, returnActions: { success: buttons } })],
        variables: ['state'],
      },
      () => ({ state }),
    )
    await open('/paasrend/app')
    await page.getByRole('button', { name: '预约' }).click()
    await expect(page.getByRole('button', { name: '取消' })).toBeVisible()
    state = 'free'
    await lookAtHelp(page)
    await expect(page.getByRole('button', { name: '预约' })).toBeVisible()
    await expect(page.getByRole('button', { name: '取消' })).toBeHidden()
  })

test('who has chosen a part of the page stays there, though the number that decides about it has changed', async ({
  page,
  open,
  install,
}) => {
  let unread = 3
  const shows = (target: string, value: string) => ({ type: 'setView', target, value })
  const read = call('get', 'unread', { outputParams: [to([variable, 'unread'], ['data', 'unread'])] })
  // Any number but 0 opens the page on the unread part. Both 3 and 2 meet this, so running the
  // step again would undo the member's choice.
  const begin = {
    conditionGroup: when([[variable, 'unread'], 'notEq', '0']),
    actions: [shows('未读消息', 'show'), shows('全部消息', 'hide')],
  }
  await install(
    {
      nodes: [
        words('unread', `${tag('数', variable, 'unread')}条未读`),
        button('看全部', shows('未读消息', 'hide'), shows('全部消息', 'show')),
        words('未读消息'),
        words('全部消息'),
      ],
      created: [read, begin],
      variables: ['unread'],
    },
    () => ({ unread }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('3条未读')).toBeVisible()
  await page.getByRole('button', { name: '看全部' }).click()
  await expect(page.getByText('全部消息')).toBeVisible()
  unread = 2
  await lookAtHelp(page)
  // The new number shows that the page did read again. Only then do the next two checks prove that
  // the chosen part outlasted a fresh answer.
  await expect(page.getByText('2条未读')).toBeVisible()
  await expect(page.getByText('全部消息')).toBeVisible()
  await expect(page.getByText('未读消息')).toBeHidden()
})

test('what a script has opened after a tap is not opened again on the way back', async ({
  page,
  open,
  install,
}) => {
  // Calls the page script's function by its name. That function is empty here, so nothing really
  // opens and the test can count requests instead.
  const leave = {
    type: 'setCustomCode',
    event: { actionData: [{ eventType: 'click', actions: [{ actionFunc: 'leave' }] }] },
  }
  // The script runs in the success branch of this request, so asking again on the way back would
  // also run it again.
  const address = {
    ...asks('get', from('id', [component, '工号'])),
    outputParams: [to([variable, 'address'], ['data', 'address'])],
    returnActions: { success: [leave] },
  }
  const entry = pageOf(
    'entry',
    '外部',
    [input('工号'), button('进入', call('get', 'sso', address)), words('help2', '看规则', openPage('help'))],
    { variableConfig: [pageVariable('address', '')] },
    { pageActions: 'function leave() {}' },
  )
  const service = await install({ nodes: [], more: [entry] }, () => ({ address: 'https://example.com' }))
  await open('/paasrend/entry')
  await field(page, '工号').fill('7')
  await page.getByRole('button', { name: '进入' }).click()
  // One entry, the name with the typed 7 joined to it, shows that the tap has sent its request
  // before the page is left.
  await expect.poll(() => service.sent).toEqual(['sso7'])
  await page.getByText('看规则').click()
  await expect(page.getByText('先填再交')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('看规则')).toBeVisible()
  await calm(page)
  // This looks once and doesn't wait, unlike the poll above, so it comes after the page has been
  // given time for a second request.
  expect(service.sent).toEqual(['sso7'])
})
