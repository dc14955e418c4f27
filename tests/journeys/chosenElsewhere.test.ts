/*
 * Plays through low-code pages whose member goes on to another page, picks a value there and comes
 * back. A test installs a page description together with a function that answers its calls, opens
 * '/paasrend/app', acts, and judges by the text shown or by the requests that the service
 * recorded. The cache reference `picked` links the two pages: the choosing page fills it, and the
 * page before reads it in `created`, in `pageVisible` or when it sends something. Many answers
 * hang on local variables that change between two visits, so the result tells whether a value was
 * read anew or kept.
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
  when,
} from '../../platform/data/lowcode/build'
import { dataKinds, type ValueRef } from '../../src/lowcode/records/references'
import { expect } from './fixture'
import { calm, field, lookAtHelp, pageEvents, press, test } from './support/applications'
import { choose, choosing, picked, toChoose } from './support/choosing'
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
  toField,
  words,
} from './support/runs'

/** What a member chooses on the next page, which leaves it in a cache for the page before. */

/** The page takes the choice over once. */
const takesOver = (...actions: object[]) => ({
  conditionGroup: when([picked, 'notNull']),
  actions: [...actions, set(fixed(picked, ''))],
})

// The field holds '江南大道' when the member leaves. On the way back `picked` is '甲', so the 'notNull'
// condition holds and the action writes '甲' over the typed text. This is the one kind of return on
// which typed text has to give way: the page itself puts the choice into that same field.
test('a choice replaces what was typed before it', async ({ page, open, install }) => {
  // The parameter is bound to the field and not to a variable, so the request shows what the field
  // really holds at the tap, not merely what is drawn.
  const order = sends(from('address', [component, '地址']))
  const service = await install(
    {
      nodes: [input('地址'), toChoose, button('下单', call('post', 'order', order))],
      pageVisible: [takesOver(set(to([component, '地址'], picked)))],
      ...choosing,
    },
    () => ({}),
  )
  await open('/paasrend/app')
  await field(page, '地址').fill('江南大道')
  await choose(page, '甲')
  await expect(field(page, '地址')).toHaveValue('甲')
  await page.getByRole('button', { name: '下单' }).click()
  // The click resolves before the request is recorded, hence the poll.
  await expect.poll(() => service.sent.at(-1)).toBe('order {"address":"甲"}')
})

// The same read hangs on either event, because both have to see the value that was chosen while
// the page was covered.
for (const event of ['created', 'pageVisible'])
  test(`"${event}" reads the customer who was chosen beside a begun remark`, async ({
    page,
    open,
    install,
  }) => {
    // A get reaches the answering function with the id joined to its name: for '甲' it is
    // 'customer甲', which comes back as `data.name` and gives the expected '客户customer甲。'.
    // `takesOver` appends its emptying step after this read, so the read still finds the choice.
    const read = call('get', 'customer', {
      ...asks('get', from('id', picked)),
      outputParams: [to([variable, 'name'], ['data', 'name'])],
    })
    // The two values come from different sources, a variable that the return renews and a field
    // that it must leave alone.
    const visit = sends(from('name', [variable, 'name']), from('note', [component, '备注']))
    const service = await install(
      {
        nodes: [
          words('who', `客户${tag('名', variable, 'name')}。`),
          input('备注'),
          toChoose,
          button('提交', call('post', 'visit', visit)),
        ],
        [event]: [takesOver(read)],
        variables: ['name'],
        ...choosing,
      },
      name => ({ name }),
    )
    await open('/paasrend/app')
    await choose(page, '甲')
    await expect(page.getByText('客户customer甲。')).toBeVisible()
    // Nothing is chosen on this trip and the cache has been emptied by now, so the second customer
    // below can come only from the second choice.
    await lookAtHelp(page)
    // Typed before the second choice, so that the return has to change the customer and keep the
    // remark at the same time.
    await field(page, '备注').fill('要发票')
    await choose(page, '乙')
    await expect(page.getByText('客户customer乙。')).toBeVisible()
    await page.getByRole('button', { name: '提交' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('visit {"name":"customer乙","note":"要发票"}')
  })

test('a booking goes to the chosen store, though another one is the nearest by now', async ({
  page,
  open,
  install,
}) => {
  // Counts every answer that is given, so a repeated read of the nearest store would bring a new
  // name, such as '第2家' after '第1家'.
  let asked = 0
  const service = await install(
    {
      nodes: [
        words('store', `门店${tag('名', variable, 'store')}。`),
        toChoose,
        button('预约', call('post', 'book', sends(from('store', [variable, 'store'])))),
      ],
      created: [call('get', 'near', { outputParams: [takes('store')] })],
      pageVisible: [takesOver(set(to([variable, 'store'], picked)))],
      variables: ['store'],
      ...choosing,
    },
    () => ({ store: `第${++asked}家` }),
  )
  await open('/paasrend/app')
  // The number is left open, since it only matters that some nearest store was shown before the
  // choice.
  await expect(page.getByText(/门店第.家。/)).toBeVisible()
  await choose(page, '甲')
  // Two actions write the same variable: the answer to `near` and the set in `pageVisible`. Should
  // the first one run again on the return, its answer may come in after the set, and the chosen
  // store has to win even then.
  await expect(page.getByText('门店甲。')).toBeVisible()
  await page.getByRole('button', { name: '预约' }).click()
  // Looks for the newest 'book' entry instead of the last entry overall, as a read of the nearest
  // store may be recorded around it.
  await expect.poll(() => lastOf(service, 'book')).toBe('book {"store":"甲"}')
})

// The order within `created` carries the rule: the fee is first set to '0' for everyone and then
// raised to '10' if the choice is '甲'. The other way round, the default would wipe out the 10.
// Nothing empties `picked` here, so the condition can be judged again on a later return.
test('the fee is that of the way that was chosen last, beside a begun remark', async ({
  page,
  open,
  install,
}) => {
  const order = sends(from('fee', [variable, 'fee']), from('note', [component, '备注']))
  const service = await install(
    {
      nodes: [
        words('fee', `运费${tag('费', variable, 'fee')}元。`),
        input('备注'),
        toChoose,
        button('提交', call('post', 'order', order)),
      ],
      created: [
        set(fixed([variable, 'fee'], '0')),
        { conditionGroup: when([picked, 'eq', '甲']), actions: [set(fixed([variable, 'fee'], '10'))] },
      ],
      variables: ['fee'],
      ...choosing,
    },
    () => ({}),
  )
  await open('/paasrend/app')
  await choose(page, '甲')
  await expect(page.getByText('运费10元。')).toBeVisible()
  await field(page, '备注').fill('轻放')
  await choose(page, '乙')
  // For '乙' the condition fails, so the 10 can fall back to 0 only if the plain set that stands
  // before it takes effect again. The remark that was typed in between must not prevent that.
  await expect(page.getByText('运费0元。')).toBeVisible()
  await page.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"fee":"0","note":"轻放"}')
})

test('a finished task no longer counts for the chosen department, whose number is read by POST', async ({
  page,
  open,
  install,
}) => {
  // The answering function reads this at each call, so a change here shows only after a new
  // request.
  let count = 3
  await install(
    {
      nodes: [words('count', `还有${tag('数', variable, 'count')}件。`), toChoose],
      created: [call('post', 'summary', { ...sends(from('team', picked)), outputParams: [takes('count')] })],
      variables: ['count'],
      ...choosing,
    },
    () => ({ count }),
  )
  await open('/paasrend/app')
  await choose(page, '甲')
  await expect(page.getByText('还有3件。')).toBeVisible()
  // Changed once the 3 is on the screen. The next trip brings no new choice, so '还有2件。' proves
  // that the POST was sent again just because the page was seen again.
  count = 2
  await lookAtHelp(page)
  await expect(page.getByText('还有2件。')).toBeVisible()
})

test('a list follows the filter that was chosen, though the page begins without one', async ({
  page,
  open,
  install,
}) => {
  // The list's own request takes the choice as its id, so the row's name tells which filter was
  // used: 'list' without one, 'list甲' with '甲'.
  const rows = { ...records('list'), paramsConfig: { query: [from('id', picked)] } }
  await install(
    {
      nodes: [toChoose, cards('list', [words('row', `行${tag('名称', loopItem, 'name')}。`)], rows)],
      created: [set(fixed(picked, ''))],
      pageVisible: [{ type: 'setView', target: 'list', value: 'refresh' }],
      ...choosing,
    },
    name => [{ id: 'a', name }],
  )
  await open('/paasrend/app')
  await expect(page.getByText('行list。')).toBeVisible()
  await choose(page, '甲')
  await expect(page.getByText('行list甲。')).toBeVisible()
  // `created` empties the filter and `pageVisible` refreshes the list. If the emptying took effect
  // once more on this return, the refreshed row would read '行list。' again.
  await lookAtHelp(page)
  await expect(page.getByText('行list甲。')).toBeVisible()
})

test('a list that was filtered begins with its first page', async ({ page, open, install }) => {
  // With 6 rows in total and 2 to a page there are three pages, so '下一页' can be pressed. The codes
  // `current` and `pageSize` have no source of their own here; the page number shows up in the
  // row's name, as in 'list2'.
  const rows = {
    ...records('list'),
    dataKeys: ['data', 'rows'],
    tableTotalConfig: ['data', 'total'],
    paramsConfig: { query: [from('kind', picked), { code: 'current' }, { code: 'pageSize' }] },
    isOpenPaging: true,
    pageSize: 2,
    pageStyle: 1,
  }
  await install(
    {
      nodes: [toChoose, cards('list', [words('row', `行${tag('名称', loopItem, 'name')}。`)], rows)],
      ...choosing,
    },
    name => ({ rows: ['a', 'b'].map(id => ({ id: id + name, name })), total: 6 }),
  )
  await open('/paasrend/app')
  await page.getByRole('button', { name: '下一页' }).click()
  // Both rows of a page bear the same name, and Playwright rejects a locator with two matches in
  // such an expectation, hence `first()`.
  await expect(page.getByText('行list2。').first()).toBeVisible()
  await choose(page, '乙')
  // The second page of the old list says nothing about the filtered one, which may be shorter, so
  // the new filter has to start at page 1.
  await expect(page.getByText('行list1。').first()).toBeVisible()
})

// The booking is a POST that changes something, so unlike a read it must not be repeated.
// `takesOver` sees to that: it books only while a code is there and empties the cache afterwards.
test('a code that was scanned on the next page is booked once', async ({ page, open, install }) => {
  const book = call('post', 'book', {
    ...sends(from('code', picked)),
    outputParams: [to([variable, 'result'], ['data', 'result'])],
  })
  const service = await install(
    {
      nodes: [words('result', `结果${tag('果', variable, 'result')}。`), toChoose],
      created: [takesOver(book)],
      variables: ['result'],
      ...choosing,
    },
    () => ({ result: '已入库' }),
  )
  await open('/paasrend/app')
  await choose(page, '甲')
  await expect(page.getByText('结果已入库。')).toBeVisible()
  await lookAtHelp(page)
  // Compares the whole record and not just its end. A booking without a code at the first opening,
  // or a second one after the look elsewhere, would show up as an extra entry.
  expect(service.sent).toEqual(['book {"code":"甲"}'])
})

test('a customer who could not be read at first comes with the next look', async ({
  page,
  open,
  install,
}) => {
  // This read has no condition, and nothing empties `picked` after it. The choice therefore
  // outlasts a failed read and is still there to be asked for again.
  const read = call('get', 'phone', {
    ...asks('get', from('id', picked)),
    outputParams: [to([variable, 'phone'], ['data', 'phone'])],
  })
  const visit = sends(from('phone', [variable, 'phone']), from('note', [component, '备注']))
  // While this is true, the service answers with status 500 in place of the data.
  let isLost = false
  const service = await install(
    {
      nodes: [
        words('phone', `电话${tag('号', variable, 'phone')}。`),
        input('备注'),
        toChoose,
        button('提交', call('post', 'visit', visit)),
      ],
      created: [read],
      variables: ['phone'],
      ...choosing,
    },
    name => (isLost ? 500 : { phone: name }),
  )
  await open('/paasrend/app')
  await choose(page, '甲')
  await expect(page.getByText('电话phone甲。')).toBeVisible()
  await field(page, '备注').fill('要发票')
  // Covers just the return with '乙', whose read fails. The page is then left with a new choice but
  // without the phone that belongs to it.
  isLost = true
  await choose(page, '乙')
  isLost = false
  // No choice is made on this trip, so 'phone乙' has to come from the one that still lies in the
  // cache. The begun remark must not hold the page back from asking.
  await lookAtHelp(page)
  await expect(page.getByText('电话phone乙。')).toBeVisible()
  await page.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => service.sent.at(-1)).toBe('visit {"phone":"phone乙","note":"要发票"}')
})

test('a begun remark stays with its task though an inspector was chosen', async ({ page, open, install }) => {
  // Replaced further down, so a repeated read of the task would bring 't2' with another name.
  let task = { id: 't1', name: '电梯' }
  // Joins three sources in one request: the task's id as read, the typed remark and the chosen
  // companion. The test is about which of them may change on the return.
  const save = sends(
    from('id', [variable, 'id']),
    from('note', [component, '备注']),
    from('who', [variable, 'who']),
  )
  const service = await install(
    {
      nodes: [
        words('name', `设备${tag('名', variable, 'name')}。`),
        words('who', `陪同${tag('人', variable, 'who')}。`),
        input('备注'),
        toChoose,
        button('提交', call('post', 'save', save)),
      ],
      created: [
        call('get', 'task', { outputParams: [takes('id'), takes('name')] }),
        set(to([variable, 'who'], picked)),
      ],
      variables: ['id', 'name', 'who'],
      ...choosing,
    },
    name => (name === 'task' ? task : {}),
  )
  await open('/paasrend/app')
  await expect(page.getByText('设备电梯。')).toBeVisible()
  await field(page, '备注').fill('电梯门异响')
  // A colleague has done this one meanwhile, and the next one is due.
  task = { id: 't2', name: '水泵' }
  await choose(page, '甲')
  await expect(page.getByText('陪同甲。')).toBeVisible()
  await page.getByRole('button', { name: '提交' }).click()
  // Had the id become 't2', a remark about the lift's door would be saved for the pump. So the
  // task is kept as it was when the remark was begun, while `who` still takes the new choice.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"t1","note":"电梯门异响","who":"甲"}')
})

// The nearest store is written into the same cache that the choice goes to. In the first case the
// page also empties that cache before reading, and the answer stays '总店'; in the second it empties
// nothing, but the answer turns into '东店'. `as const` keeps each row a tuple, so `title` is typed
// as text and not as text or boolean.
for (const [title, clears, later] of [
  ['a page that empties its cache and reads the nearest store keeps the chosen one', true, '总店'],
  ['the chosen store stays though another one is the nearest by now', false, '东店'],
] as const)
  test(title, async ({ page, open, install }) => {
    let nearest = '总店'
    const service = await install(
      {
        nodes: [
          words('notice', `公告${tag('告', variable, 'notice')}。`),
          toChoose,
          input('备注'),
          button('下单', call('post', 'order', sends(from('store', picked)))),
        ],
        created: [
          ...(clears ? [set(fixed(picked, ''))] : []),
          call('get', 'nearest', { outputParams: [to(picked, ['data', 'name'])] }),
        ],
        pageVisible: [call('get', 'notice', { outputParams: [takes('notice')] })],
        variables: ['notice'],
        ...choosing,
      },
      name => (name === 'nearest' ? { name: nearest } : { notice: '无' }),
    )
    await open('/paasrend/app')
    // The first answer must have landed before anything is chosen. A late one would write '总店'
    // over '乙' and make the outcome a matter of timing.
    await expect.poll(() => service.sent).toContain('nearest')
    await calm(page)
    await choose(page, '乙')
    // Set between the choice and the next trip, so only the return from the help page could bring
    // in the other store.
    nearest = later
    await lookAtHelp(page)
    await page.getByRole('button', { name: '下单' }).click()
    await expect.poll(() => lastOf(service, 'order')).toBe('order {"store":"乙"}')
  })

test('the price is that of the customer who was chosen last', async ({ page, open, install }) => {
  // Sends customer and price together, so that a new customer with the former one's price would be
  // seen in the request.
  const order = sends(from('customer', [variable, 'customer']), from('price', [variable, 'price']))
  // The answer depends on the body of the request, which is already recorded when the function
  // runs: a 'price' request that contains '乙' gets '20元', another one '10元'.
  const service = await install(
    {
      nodes: [
        words('price', `客户${tag('名', variable, 'customer')}，价格${tag('价', variable, 'price')}。`),
        toChoose,
        button('下单', call('post', 'order', order)),
      ],
      created: [
        set(to([variable, 'customer'], picked)),
        call('post', 'price', { ...asks('post', from('customer', picked)), outputParams: [takes('price')] }),
      ],
      variables: ['customer', 'price'],
      ...choosing,
    },
    name => (name === 'price' ? { price: lastOf(service, 'price').includes('乙') ? '20元' : '10元' } : {}),
  )
  await open('/paasrend/app')
  await choose(page, '甲')
  await expect(page.getByText('客户甲，价格10元。')).toBeVisible()
  await choose(page, '乙')
  // Waits for the name alone, as the price comes from a separate call and may still be on its way;
  // the pause after it lets that call end before the order is sent.
  await expect(page.getByText('客户乙')).toBeVisible()
  await calm(page)
  await page.getByRole('button', { name: '下单' }).click()
  await expect.poll(() => lastOf(service, 'order')).toBe('order {"customer":"乙","price":"20元"}')
})

test('an order goes out though a statistic of the page hangs', async ({ page, open, install }) => {
  const service = await install(
    {
      nodes: [
        words('stats', `本月${tag('数', variable, 'stats')}单。`),
        input('地址'),
        toChoose,
        button('下单', call('post', 'order', sends(from('address', [component, '地址'])))),
      ],
      created: [
        set(to([component, '地址'], picked)),
        call('get', 'stats', { outputParams: [takes('stats')] }),
      ],
      variables: ['stats'],
      ...choosing,
    },
    () => ({ stats: '3' }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('本月3单。')).toBeVisible()
  // From here on the answer to 'stats' is held back until `release` is called. The first one was
  // let through, so the page has been complete once.
  const release = service.hold('stats')
  // The held answer is released even if an expectation fails, so that no request is left hanging
  // when the test ends.
  try {
    await choose(page, '甲')
    await expect(field(page, '地址')).toHaveValue('甲')
    // The address is set before the hanging call in `created`, and the tap needs nothing from it.
    // Neither may wait for the statistic.
    await page.getByRole('button', { name: '下单' }).click()
    await expect.poll(() => lastOf(service, 'order')).toBe('order {"address":"甲"}')
  } finally {
    release()
  }
})

test('a corrected phone stays though there is no notice today', async ({ page, open, install }) => {
  const service = await install(
    {
      nodes: [
        words('notice', `公告${tag('告', variable, 'notice')}。`),
        input('电话'),
        toChoose,
        button('提交', call('post', 'visit', sends(from('phone', [component, '电话'])))),
      ],
      pageVisible: [
        call('get', 'notice', { outputParams: [takes('notice')] }),
        {
          conditionGroup: when([picked, 'notNull']),
          actions: [
            call('get', 'phone', {
              ...asks('get', from('id', picked)),
              outputParams: [toField('电话', 'phone')],
            }),
          ],
        },
      ],
      variables: ['notice'],
      ...choosing,
    },
    name => (name === 'notice' ? { code: 404, message: '暂无公告' } : { phone: `1380${name}` }),
  )
  await open('/paasrend/app')
  await choose(page, '甲')
  // The notice is answered with code 404 and stands before the phone, so this also shows that the
  // failed call doesn't stop the actions after it. The value is '1380' plus the call's name,
  // 'phone甲'.
  await expect(field(page, '电话')).toHaveValue('1380phone甲')
  await field(page, '电话').fill('13912345678')
  // Nothing empties `picked`, so the condition holds again on this return, and a repeated read
  // would put '1380phone甲' back over the corrected number.
  await lookAtHelp(page)
  await page.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => lastOf(service, 'visit')).toBe('visit {"phone":"13912345678"}')
})

for (const way of ['is raised', 'rises with a part that is added elsewhere'])
  test(`the total beside a chosen address: ${way}`, async ({ page, open, install }) => {
    let total = '10'
    const order = sends(from('address', [variable, 'address']), from('total', [variable, 'total']))
    // Posts first and closes its page afterwards, which brings the member back to the total.
    const add = words('加一件', '加一件', call('post', 'add'), system('closePage'))
    const service = await install(
      {
        nodes: [
          words('total', `送到${tag('址', variable, 'address')}，共${tag('计', variable, 'total')}元。`),
          toChoose,
          words('去加购', '去加购', openPage('goods')),
          button('下单', call('post', 'order', order)),
        ],
        created: [
          set(to([variable, 'address'], picked)),
          call('get', 'total', { outputParams: [takes('total')] }),
        ],
        variables: ['address', 'total'],
        caches: choosing.caches,
        more: [...choosing.more, pageOf('goods', '商品', [add])],
      },
      name => {
        // The total rises as the POST is answered, so a read after the return finds 20 whereas one
        // from before it found 10.
        if (name === 'add') total = '20'
        return { total }
      },
    )
    await open('/paasrend/app')
    await choose(page, '甲')
    await expect(page.getByText('送到甲，共10元。')).toBeVisible()
    if (way === 'is raised') {
      total = '20'
      await lookAtHelp(page)
    } else {
      await page.getByText('去加购').click()
      await page.getByText('加一件').click()
      await expect(page.getByText('去加购')).toBeVisible()
      await calm(page)
    }
    await expect(page.getByText('送到甲，共20元。')).toBeVisible()
    // The check for zero matches below would pass at once if the message were merely late, so the
    // page has to settle first.
    await calm(page)
    // The member has typed nothing that could be kept.
    await expect(page.getByText('页面内容已更新')).toHaveCount(0)
    await page.getByRole('button', { name: '下单' }).click()
    await expect.poll(() => lastOf(service, 'order')).toBe('order {"address":"甲","total":"20"}')
  })

test('a choice counts beside a list that taps fill', async ({ page, open, install }) => {
  const read = call('get', 'shop', {
    ...asks('get', from('id', picked)),
    outputParams: [to([variable, 'name'], ['data', 'name'])],
  })
  // This list has no request of its own, and no action here fills it. It only has to stand beside
  // the name, which must still follow the choice: 'shop甲' without its first four letters gives
  // '送甲店。'.
  const goods = cards('goods', [words('one', '货')], { openInterfaceBind: false })
  await install(
    {
      nodes: [words('name', `送${tag('名', variable, 'name')}店。`), goods, toChoose],
      created: [read],
      variables: ['name'],
      ...choosing,
    },
    name => ({ name: name.slice(4) }),
  )
  await open('/paasrend/app')
  await choose(page, '甲')
  await expect(page.getByText('送甲店。')).toBeVisible()
})

test('a typed price stays though another page has stored the price of the day as it opened', async ({
  page,
  open,
  install,
}) => {
  // Both pages refer to the same stored entry: 'prices' writes it when it opens, and the weighing
  // page copies it into its field in `created`.
  const day: ValueRef = [dataKinds.cache, 'day']
  const caches = [{ id: 'day', name: 'day', type: 'Storage' as const }]
  const prices = call('get', 'prices', { outputParams: [to(day, ['data', 'price'])] })
  let price = 26
  const service = await install(
    {
      nodes: [
        input('单价'),
        words('粮价', '粮价', openPage('prices')),
        button('过磅', call('post', 'load', sends(from('price', [component, '单价'])))),
      ],
      created: [set(to([component, '单价'], day))],
      caches: ['day'],
      more: [
        pageOf(
          'prices',
          '今日粮价',
          [words('today', `今日${tag('价', dataKinds.cache, 'day')}元`)],
          { cacheList: caches },
          pageEvents({ created: [prices] }),
        ),
      ],
    },
    () => ({ price }),
  )
  await open('/paasrend/app')
  // The first round types nothing, so the field takes over the stored 26. In the second the member
  // types 25 while the price is already 27; the other page shows and stores the 27, yet the field
  // must keep the 25.
  for (const typed of ['', '25']) {
    if (typed) await field(page, '单价').fill(typed)
    await page.getByText('粮价').click()
    await expect(page.getByText(`今日${price}元`)).toBeVisible()
    await page.goBack()
    await expect(field(page, '单价')).toHaveValue(typed || '26')
    // Raised after each round, so that in the second one the stored price differs both from what
    // was typed and from what the field held before.
    price = 27
  }
  await calm(page)
  await press(page, '过磅')
  await expect.poll(() => lastOf(service, 'load')).toBe('load {"price":"25"}')
})
