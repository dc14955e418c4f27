/*
 * Each test puts a page of its own on the platform with `install`: nodes, the actions they run,
 * and a function that answers the page's calls by their names. Taps and typing then change rows,
 * fields or what is shown, and the page is left and seen again, reloaded or pulled. The checks
 * tell which changes outlive that and where the platform's newer data takes over. Where the
 * answering function closes over local variables, assigning one between two steps makes the
 * platform say something new. Such an assignment has to wait until the earlier answer is in, or
 * the page would get the new one too soon.
 */
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  page as pageOf,
  set,
  tag,
  to,
  variable,
} from '../../platform/data/lowcode/build'
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, press, pull, test } from './support/applications'
import { addRow, change, rows, takesRows } from './support/rows'
import {
  asks,
  button,
  call,
  input,
  lastOf,
  records,
  sends,
  takes,
  tip,
  view,
  within,
  words,
} from './support/runs'

/** Lists that "created" fills, and in which taps show or add something else. */

const fills = { outputParams: [takesRows()] }
/**
 * A row `{ id: '甲', likes: 1 }` reads 甲赞1。 here. The closing mark ends the number, so a search for
 * 乙赞5。 cannot be met by 乙赞50。.
 */
const article = words('article', `${tag('名', loopItem, 'id')}赞${tag('赞', loopItem, 'likes')}。`)

test('an invoice that was recognised is in the claim after a look elsewhere, though it was refused and a price has changed', async ({
  page,
  open,
  install,
}) => {
  // The success action ignores what the call answers and adds a row with nothing but an id. In the
  // claim this row is therefore exactly `{"id":"b"}`, which the last check looks for.
  const recognise = call('post', 'recognise', { returnActions: { success: [addRow(fixed('id', 'b'))] } })
  const invoice = words('invoice', `票${tag('号', loopItem, 'id')}${tag('价', loopItem, 'price')}元。`)
  const hand = button('提交', call('post', 'claim', sends(rows)))
  // Both are read anew at each call. The price goes from 1 to 2 before the look elsewhere, so a
  // draft that is read again differs from the rows on the page while row b is known to the page
  // alone.
  let price = 1
  let isRefused = true
  const service = await install(
    {
      nodes: [button('识别', recognise), cards('list', [invoice], { openInterfaceBind: false }), hand],
      created: [call('get', 'draft', fills)],
    },
    name => (name.startsWith('claim') && isRefused ? { code: 1, message: '缺少项目' } : [{ id: 'a', price }]),
  )
  await open('/paasrend/app')
  await press(page, '识别')
  await expect(page.getByText('票b')).toBeVisible()
  await press(page, '提交')
  await expectToast(page, '缺少项目')
  isRefused = false
  price = 2
  await lookAtHelp(page)
  await expect(page.getByText('票b')).toBeVisible()
  await press(page, '提交')
  await expect.poll(() => lastOf(service, 'claim')).toContain('{"id":"b"}')
})

test('a name that was recognised in a stage is there after a look elsewhere, though the draft was saved before', async ({
  page,
  open,
  install,
}) => {
  // One path serves both ways: the draft sends the stages from here, and the draft that is read
  // when the page is created goes back to the same place.
  const stages = [component, '人员', 'code']
  const draft = sends(from('people', stages, 'ARRAY'))
  const recognise = call('post', 'recognise', { outputParams: [to([loopItem, '姓名'], ['data', 'name'])] })
  let people: { formData: Record<string, string> }[] = []
  // One answer serves the three calls. Recognising takes `name` from it, the first read takes
  // `people`, and saving the draft takes nothing.
  const service = await install(
    {
      nodes: [
        {
          type: 'layout',
          compName: 'stage-container',
          client: 1,
          compAttr: {
            uid: '人员',
            label: '人员',
            childList: [[input('证件'), input('姓名'), button('识别', recognise)]],
            typeVal: '1',
          },
        } as ComponentNode,
        button('暂存', call('post', 'draft', draft), tip('已存')),
      ],
      created: [call('get', 'draft', { outputParams: [to(stages, ['data', 'people'])] })],
    },
    () => ({ name: '王芳', people }),
  )
  await open('/paasrend/app')
  await field(page, '证件').fill('110')
  await press(page, '暂存')
  await expectToast(page, '已存')
  // `lastOf` gives the name of the call, a space and the body, so `slice(6)` cuts "draft " and
  // leaves the JSON. The platform now returns the stage as it was saved, which was before 王芳 was
  // recognised. Reading it again on the way back must not empty the name.
  people = JSON.parse(lastOf(service, 'draft').slice(6)).people
  await press(page, '识别')
  await expect(field(page, '姓名')).toHaveValue('王芳')
  await lookAtHelp(page)
  await expect(field(page, '姓名')).toHaveValue('王芳')
})

// The same journey runs for a read without parameters and for a POST with two of them, since both
// fill the list with fewer rows than "created" did.
for (const [what, method, word] of [
  ['favourites', 'get', []],
  ['search results', 'post', [from('word', [component, '书名']), from('writer', [component, '作者'])]],
] as const)
  test(`${what} stand there after a look elsewhere, though one of them was liked`, async ({
    page,
    open,
    install,
  }) => {
    // A like changes the row on the page only once the platform has accepted it, and the list is
    // not asked for again.
    const like = button(
      '赞',
      call('post', 'like', {
        ...sends(from('id', [loopItem, 'id'])),
        returnActions: { success: [change(fixed('likes', 1))] },
      }),
    )
    let likes = 0
    await install(
      {
        nodes: [
          input('书名'),
          input('作者'),
          button('只看这些', call(method, 'chosen', { ...asks(method, ...word), ...fills })),
          cards('list', [article, like], { openInterfaceBind: false }),
        ],
        created: [call('get', 'articles', fills)],
      },
      name => {
        // The like is noted before the answer is made, so later reads agree with the changed row.
        // The answer depends on the name of the call alone: "chosen" gives one row whatever the
        // search fields hold, and other calls give both.
        if (name.startsWith('like')) likes = 1
        const chosen = { id: '甲', likes }
        return name.startsWith('chosen') ? [chosen] : [chosen, { id: '乙', likes: 5 }]
      },
    )
    await open('/paasrend/app')
    await expect(page.getByText('乙赞5。')).toBeVisible()
    await field(page, '作者').fill('甲')
    await field(page, '作者').fill('')
    await field(page, '书名').fill('管理')
    await press(page, '只看这些')
    await expect(page.getByText('乙赞5。')).toBeHidden()
    await press(page, '赞')
    await expect(page.getByText('甲赞1。')).toBeVisible()
    // If the return showed the answer of "created" instead of the chosen rows, 乙 would be back.
    // That is why its absence is checked along with the like.
    await lookAtHelp(page)
    await expect(page.getByText('甲赞1。')).toBeVisible()
    await expect(page.getByText('乙赞5。')).toBeHidden()
  })

/**
 * The same action is used twice: once it waits for the success of a call, once the button runs it
 * directly.
 */
const adds = addRow(fixed('id', '丁'))
for (const [what, action] of [
  ['more was read', call('get', 'more', { returnActions: { success: [adds] } })],
  ['one was added', adds],
] as const)
  test(`what a search has found stands there after a look elsewhere, though ${what}`, async ({
    page,
    open,
    install,
  }) => {
    // 丁 is also the fourth row of the full list. While the search shows 乙 alone, the added 丁 is
    // new to the list on the page, though the platform knows it already.
    const goods = ['甲', '乙', '丙', '丁'].map(id => ({ id }))
    const search = { ...asks('get', from('id', [component, '词'])), ...fills }
    await install(
      {
        nodes: [
          input('词'),
          button('查询', call('get', 'search', search)),
          button('更多', action),
          cards('list', [words('good', `货${tag('名', loopItem, 'id')}。`)], records('goods')),
        ],
      },
      name => (name === 'goods' ? goods : [goods[1]]),
    )
    await open('/paasrend/app')
    await expect(page.getByText(/^货/)).toHaveText(['货甲。', '货乙。', '货丙。', '货丁。'])
    await field(page, '词').fill('乙')
    await press(page, '查询')
    await expect(page.getByText(/^货/)).toHaveText(['货乙。'])
    await press(page, '更多')
    // An added row goes to the top. `toHaveText` with an array compares number and order too, so a
    // full list, a lost row or a row added twice would fail here.
    await expect(page.getByText(/^货/)).toHaveText(['货丁。', '货乙。'])
    await lookAtHelp(page)
    await expect(page.getByText(/^货/)).toHaveText(['货丁。', '货乙。'])
  })

test('a list that a pull refreshes shows all rows again, though one that a search has found was changed', async ({
  page,
  open,
  install,
}) => {
  // The search fills the list with 乙 alone, whatever word is sent. Neither answer of the platform
  // has a `mark`, so 已藏 can come only from what the page remembers.
  const search = { ...asks('get', from('id', [component, '词'])), ...fills }
  await install(
    {
      nodes: [
        input('词'),
        button('查询', call('get', 'search', search)),
        cards(
          'list',
          [
            words('good', `货${tag('名', loopItem, 'id')}${tag('藏', loopItem, 'mark')}。`),
            button(
              '收藏',
              change(fixed('mark', '已藏')),
              call('post', 'mark', sends(from('id', [loopItem, 'id']))),
            ),
          ],
          records('goods'),
        ),
      ],
      pullRefresh: { event: { actions: [view('list', 'refresh')] } },
    },
    name => (name === 'goods' ? [{ id: '甲' }, { id: '乙' }] : [{ id: '乙' }]),
  )
  await open('/paasrend/app')
  await field(page, '词').fill('乙')
  await press(page, '查询')
  await expect(page.getByText(/^货/)).toHaveText(['货乙。'])
  await press(page, '收藏')
  await expect(page.getByText(/^货/)).toHaveText(['货乙已藏。'])
  await calm(page)
  await lookAtHelp(page)
  await expect(page.getByText(/^货/)).toHaveText(['货乙已藏。'])
  // The pull is a wish for fresh data, unlike the look elsewhere before it. It ends the search and
  // drops the local mark, so both rows return as the platform has them.
  await pull(page)
  await expect(page.getByText(/^货/)).toHaveText(['货甲。', '货乙。'])
})

test('a draw is not repeated by a look elsewhere, though the page reads the last prize at the same address', async ({
  page,
  open,
  install,
}) => {
  // Reading and drawing have the same address and fill the same variable; only the method tells
  // them apart.
  const takesPrize = { outputParams: [takes('prize')] }
  // The prize is numbered by the draws sent so far: the read at the start gives 第0个 and the tap
  // 第1个. A draw repeated on return would give 第2个. The function may use `service` because it runs
  // only when a call comes in, after `install` has returned.
  const service = await install(
    {
      nodes: [
        words('prize', `奖品${tag('奖', variable, 'prize')}。`),
        button('抽奖', call('post', 'draw', takesPrize)),
      ],
      created: [call('get', 'draw', takesPrize)],
      variables: ['prize'],
    },
    () => ({ prize: `第${service.sent.filter(one => one.startsWith('draw ')).length}个` }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('奖品第0个。')).toBeVisible()
  await press(page, '抽奖')
  await expect(page.getByText('奖品第1个。')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('奖品第1个。')).toBeVisible()
})

test('a dish that was rated in its card says so after a look elsewhere', async ({ page, open, install }) => {
  const done = words('已评')
  const success = [view('提交', 'hide'), view('已评', 'show')]
  const rate = button(
    '提交',
    call('post', 'rate', { ...sends(from('stars', [loopItem, '星级'])), returnActions: { success } }),
  )
  // Both start hidden. Typing a rating shows 提交, and the success of the call swaps it for 已评, all
  // within the one card.
  for (const { compAttr } of [done, rate]) compAttr.operator = 'hide'
  let stars = ''
  await install(
    { nodes: [cards('list', [input('星级', view('提交', 'show')), rate, done], records('list'))] },
    name => {
      // From the rating on, the row carries 5 where it carried an empty text. A list that is read
      // again thus brings a changed row, and its card still has to show 已评.
      if (name.startsWith('rate')) stars = '5'
      return [{ id: 'a', 星级: stars }]
    },
  )
  await open('/paasrend/app')
  await field(page, '星级').fill('5')
  await press(page, '提交')
  await expect(page.getByText('已评')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('已评')).toBeVisible()
})

test('targets without ids are those of the platform after a pull that refreshes them', async ({
  page,
  open,
  install,
}) => {
  // The rows have a `userId` and no `id`, so nothing named `id` links a row that was typed into
  // with the one that comes later. After the pull the count of the platform has to win: 完成2。 in
  // place of 完成1。.
  let done = 1
  const target = words('target', `完成${tag('完成', loopItem, 'done')}。`)
  await install(
    {
      nodes: [
        cards('list', [target, input('目标')], records('list')),
        button('保存', call('post', 'save', sends(rows)), tip('已保存')),
      ],
      pullRefresh: { event: { actions: [view('list', 'refresh')] } },
    },
    () => [{ userId: 'u', done }],
  )
  await open('/paasrend/app')
  await field(page, '目标').fill('5')
  await press(page, '保存')
  await expectToast(page, '已保存')
  done = 2
  await pull(page)
  await expect(page.getByText('完成2。')).toBeVisible()
})

test('replies stand there after a look elsewhere, though the own message was added before it was sent', async ({
  page,
  open,
  install,
}) => {
  const message = words('message', `说${tag('文', loopItem, 'text')}。`)
  // The row is added before the call goes out, so it has a text but no id. The platform's own row
  // for the same message later comes with id 0.
  const say = [addRow(fixed('text', '你好')), call('post', 'message', sends(fixed('text', '你好')))]
  let texts: string[] = []
  await install(
    {
      nodes: [cards('list', [message], records('list')), button('发送', ...say)],
      pageVisible: [view('list', 'refresh')],
    },
    () => texts.map((text, id) => ({ id, text })),
  )
  await open('/paasrend/app')
  await press(page, '发送')
  await expect(page.getByText('说你好。')).toBeVisible()
  texts = ['你好', '请坐']
  await lookAtHelp(page)
  // Waiting for 请坐 first makes sure that the refreshed list is in. Only then does a count of one
  // prove that the page's own 你好 gave way to the platform's, since before the refresh there was
  // one as well.
  await expect(page.getByText('说请坐。')).toBeVisible()
  await expect(page.getByText('说你好。')).toHaveCount(1)
})

test('a row that was added and is being filled in stays, though each card saves itself', async ({
  page,
  open,
  install,
}) => {
  // The save in each card sends that row's own sum. It is never tapped here, so the platform does
  // not learn of the added row or of the 30 typed into it.
  const save = call('post', 'save', sends(from('sum', [loopItem, '金额'])))
  let price = 1
  await install(
    {
      nodes: [
        button('添加', addRow(fixed('id', 'new'))),
        cards('list', [article, input('金额'), button('保存', save)], records('list')),
      ],
    },
    () => [{ id: '甲', likes: price }],
  )
  await open('/paasrend/app')
  await press(page, '添加')
  await field(page, '金额').first().fill('30')
  // The next read brings 甲 with another number and no row "new". The added row, which is the first
  // in the list, has to stay on top with its text all the same.
  price = 2
  await lookAtHelp(page)
  await expect(field(page, '金额').first()).toHaveValue('30')
})

const seen = from('seen', [component, '所见'])
const of = asks('get', from('who', [variable, 'who']))

test('the people of a customer are those of the one that an opened order has by now', async ({
  page,
  open,
  install,
}) => {
  const success = [view('people', 'refresh')]
  // The calls form a chain: `who` asks for the order, the order sets `firm`, and only its success
  // refreshes the people, who are asked for by `firm`. A refresh that ran earlier would ask for
  // the former customer.
  const order = call('get', 'order', { ...of, outputParams: [takes('firm')], returnActions: { success } })
  const asked = asks('get', from('id', [variable, 'firm'])).inputParams
  let firm = '甲'
  await install(
    {
      nodes: [
        words('order', '看单', order),
        words('firm', `客户${tag('名', variable, 'firm')}。`),
        cards('people', [words('one', `人${tag('名', loopItem, 'id')}。`)], {
          ...records('people'),
          paramsConfig: asked,
        }),
      ],
      created: [set(fixed([variable, 'who'], 'a'))],
      variables: ['who', 'firm'],
    },
    name => (name === 'order' ? { firm } : [{ id: name.slice(6) }]),
  )
  await open('/paasrend/app')
  await page.getByText('看单').click()
  await expect(page.getByText('人甲。')).toBeVisible()
  // From here the same order belongs to 乙. Both the customer and the people have to follow, though
  // nobody taps 看单 again.
  firm = '乙'
  await lookAtHelp(page)
  await expect(page.getByText('客户乙。')).toBeVisible()
  await expect(page.getByText('人乙。')).toBeVisible()
})

test('a form that an answer has chosen for the next lift is there after a reload, with its text', async ({
  page,
  open,
  install,
}) => {
  // This action puts the page "check" into the empty place that `within` keeps under the name
  // "form".
  const form = {
    type: 'setView',
    target: 'form',
    value: 'switchPage',
    data: { params: { targetPage: { id: 'check', type: 1 } } },
  }
  // It runs when the page is created and again after each finished lift, so the form is chosen by
  // an answer and not by a tap.
  const read = call('get', 'duty', { outputParams: [takes('lift')], returnActions: { success: [form] } })
  let lift = 1
  await install(
    {
      nodes: [
        words('lift', `梯${tag('号', variable, 'lift')}。`),
        within('form', {}),
        button('下一台', call('post', 'done', { returnActions: { success: [read] } })),
      ],
      created: [read],
      variables: ['lift'],
      more: [pageOf('check', '检查', [input('所见'), button('记录', call('post', 'log', sends(seen)))])],
    },
    name => ({ lift: name.startsWith('done') ? ++lift : lift }),
  )
  await open('/paasrend/app')
  await press(page, '下一台')
  // The text may be typed only when lift 2 is shown, as it has to belong to that lift's form when
  // the reload brings the form back.
  await expect(page.getByText('梯2。')).toBeVisible()
  await field(page, '所见').fill('异响')
  await page.reload()
  await expect(field(page, '所见')).toHaveValue('异响')
})

test('what a colleague has ticked is not saved again in the name of who sees it', async ({
  page,
  open,
  install,
}) => {
  // A change of the field saves the row and then refreshes the list. A value that arrives with
  // such a refresh must not count as a change made here, or it would be saved once more.
  const check = call('post', 'check', {
    ...sends(from('id', [loopItem, 'id']), from('state', [loopItem, 'state'])),
    returnActions: { success: [view('list', 'refresh')] },
  })
  const points = [
    { id: '门', state: '' },
    { id: '窗', state: '' },
  ]
  const service = await install(
    { nodes: [cards('list', [input('state', check)], records('points'))] },
    name => {
      if (name === 'check') points[0]!.state = '好'
      return points
    },
  )
  await open('/paasrend/app')
  await field(page, 'state').first().fill('好')
  await field(page, 'state').first().blur()
  await expect.poll(() => lastOf(service, 'check')).toBe('check {"id":"门","state":"好"}')
  await calm(page)
  // Here the colleague's tick exists on the platform alone; the page learns of it from the next
  // read.
  points[1]!.state = '坏'
  await lookAtHelp(page)
  await expect(field(page, 'state').last()).toHaveValue('坏')
  await calm(page)
  // The last save is still the one for 门. Had the arriving 坏 set off the action of the field, a
  // save for 窗 would stand here.
  expect(lastOf(service, 'check')).toBe('check {"id":"门","state":"好"}')
})

test('a form that a tap has opened in a card stays after a look elsewhere, though another card has come, and what was folded stays folded', async ({
  page,
  open,
  install,
}) => {
  const form = {
    type: 'setView',
    target: 'form',
    value: 'switchPage',
    data: { params: { targetPage: { id: 'repair', type: 1, paramConfig: [from('id', [loopItem, 'id'])] } } },
  }
  // The call belongs to the card it is tapped in: it asks with that row's id, and its success
  // opens the form and unfolds `more` in the same card.
  const read = call('get', 'fault', {
    ...asks('get', from('id', [loopItem, 'id'])),
    outputParams: [takes('fault')],
    returnActions: { success: [form, view('more', 'show')] },
  })
  const more = words('more', '朝南')
  more.compAttr.operator = 'hide'
  const panels = [{ id: '1' }]
  await install(
    {
      nodes: [
        cards(
          'list',
          [button('查看', read), button('收起', view('more', 'hide')), more, within('form', {})],
          records('panels'),
        ),
      ],
      variables: ['fault'],
      more: [
        pageOf('repair', '处理', [
          input('做法'),
          button('存', call('post', 'log', sends(from('how', [component, '做法'])))),
        ]),
      ],
    },
    name => (name.startsWith('panels') ? panels : { fault: '积灰' }),
  )
  await open('/paasrend/app')
  await press(page, '查看')
  await expect(page.getByText('朝南')).toBeVisible()
  await field(page, '做法').fill('冲洗')
  await press(page, '收起')
  // The new panel comes first and moves panel 1 to the second place. Anything kept by position
  // instead of by row would turn up in the wrong card.
  panels.unshift({ id: '2' })
  await lookAtHelp(page)
  await expect(page.getByRole('button', { name: '查看' })).toHaveCount(2)
  await expect(field(page, '做法')).toHaveValue('冲洗')
  // Running the success actions of 查看 once more would bring the form back but also unfold 朝南,
  // which was folded after it. So the order of the taps has to be respected as well.
  await expect(page.getByText('朝南')).toBeHidden()
})
