/*
 * Installs small configured pages, each with a script named load, and checks what stands in them
 * after a look at the help page or a reload. A test builds its page with pageOf, installs it with
 * a function that answers its requests, opens it and compares fields, texts or sent requests
 * before and after coming back. The answers read local variables at each request, so changing one
 * between two looks plays a change on the platform's side. At stake is which values must be read
 * anew and which a member or a script has put there and must find again.
 */
import type { Page } from '@playwright/test'
import {
  cards,
  component,
  from,
  loopItem,
  page as pageOf,
  pageVariable,
  tag,
  to,
  variable,
} from '../../platform/data/lowcode/build'
import { expect } from './fixture'
import { calm, field, lookAtHelp, pageEvents, press, test } from './support/applications'
import { rows, takesRows } from './support/rows'
import { button, call, input, lastOf, openPage, records, sends, toField, words } from './support/runs'

/** Configured pages with a company's own script, which may write at once, late, or again and again. */

/** Runs the script of the page. */
const load = {
  type: 'setCustomCode' as const,
  event: { actionData: [{ eventType: 'click', actions: [{ actionFunc: 'load', params: '{}' }] }] },
}

// The entries differ in when and how 单价 is written, and in whether the caller gets a promise to
// wait for. Two of them go through an intermediate value, '…' or an empty text, which must not be
// what remains. The last assigns to saasData directly, without calling setSaasData.
for (const [when, script] of Object.entries({
  'at once': `page.setSaasData({ ...page.saasData, 单价: '7' })`,
  'with its answer': `return fetch('/saas/own/price').then(reply => reply.json()).then(({ data }) =>
    page.setSaasData({ ...page.saasData, 单价: data.price }))`,
  'after it has ended': `fetch('/saas/own/price').then(reply => reply.json()).then(({ data }) =>
    page.setSaasData({ ...page.saasData, 单价: data.price }))`,
  'after a sign that it is loading': `page.setSaasData({ ...page.saasData, 单价: '…' })
    fetch('/saas/own/price').then(reply => reply.json()).then(({ data }) =>
      setTimeout(() => page.setSaasData({ ...page.saasData, 单价: data.price }), 300))`,
  'after it has emptied it': `const fields = page.saasData
    fields.单价 = ''
    return fetch('/saas/own/price').then(reply => reply.json()).then(({ data }) =>
      page.setSaasData({ ...fields, 单价: data.price }))`,
  'straight into the page': `return fetch('/saas/own/price').then(reply => reply.json()).then(({ data }) => {
    page.saasData.单价 = data.price })`,
}))
  for (const phone of ['138', ''])
    test(`what a script of the company writes ${when} is there after a look elsewhere, ${phone ? 'with all beside it' : 'also alone'}`, async ({
      page,
      open,
      install,
    }) => {
      // With '138' a request for the phone number runs beside the script, so the script's copy of
      // saasData may be older than that answer and must not wipe out 电话. With '', which is falsy,
      // created holds the script alone and 电话 stays empty.
      const sender = call('get', 'sender', { outputParams: [toField('电话', 'phone')] })
      const created = [load, ...(phone ? [sender] : [])]
      const parcel = pageOf(
        'parcel',
        '寄件',
        [input('电话'), input('单价'), words('help2', '看说明', openPage('help'))],
        {},
        { ...pageEvents({ created }), pageActions: `function load(_, page) { ${script} }` },
      )
      let price = '7'
      await install({ nodes: [], more: [parcel] }, () => ({ price, phone }))
      await open('/paasrend/parcel')
      const isShown = async () => {
        await expect(field(page, '单价')).toHaveValue(price)
        await expect(field(page, '电话')).toHaveValue(phone)
      }
      await isShown()
      await lookAtHelp(page)
      await isShown()
      // The script that writes at once has a fixed '7'; the others ask for the price. Their field
      // shows 7 on opening, 7 after the first look and 8 after the second, so a kept value must
      // not hide a new one.
      if (when !== 'at once') price = '8'
      await lookAtHelp(page)
      await isShown()
    })

test('of the timers that a script starts each time only the last one counts', async ({
  page,
  open,
  install,
}) => {
  // Each run of load starts an interval that writes its own number every 40 ms and is not cleared
  // by the script. The counter on window outlasts the look, so the first run writes 1 and the
  // second 2; if both timers still counted, the text would change back and forth.
  const clock = pageOf(
    'clock',
    '计时',
    [words('time', `第${tag('次', variable, 'time')}次。`), words('help2', '看说明', openPage('help'))],
    { variableConfig: [pageVariable('time', '')] },
    {
      ...pageEvents({ created: [load] }),
      pageActions: `function load(_, page) {
        const time = (window.times = (window.times ?? 0) + 1)
        setInterval(() => page.setVarMap({ list: 'variableConfig', id: 'time', value: time }), 40)
      }`,
    },
  )
  await install({ nodes: [], more: [clock] }, () => ({}))
  await open('/paasrend/clock')
  await expect(page.getByText('第1次。')).toBeVisible()
  await lookAtHelp(page)
  await expect(page.getByText('第2次。')).toBeVisible()
  // count() answers at once instead of waiting, and a single check could fall between two writes
  // of the old timer, hence twenty in a row.
  for (let look = 0; look < 20; look++) expect(await page.getByText('第1次。').count()).toBe(0)
})

test('what a script reads for a tap is read again by "pageVisible"', async ({ page, open, install }) => {
  const progress = pageOf(
    'progress',
    '进度',
    [
      words('done', `学了${tag('课', variable, 'done')}课。`),
      button('刷新', load),
      words('help2', '看说明', openPage('help')),
    ],
    { variableConfig: [pageVariable('done', '')] },
    {
      ...pageEvents({ created: [load], pageVisible: [load] }),
      pageActions: `function load(_, page) {
        fetch('/saas/own/done').then(reply => reply.json()).then(({ data }) =>
          page.setVarMap({ list: 'variableConfig', id: 'done', value: data.done }))
      }`,
    },
  )
  let done = 1
  await install({ nodes: [], more: [progress] }, () => ({ done }))
  await open('/paasrend/progress')
  await expect(page.getByText('学了1课。')).toBeVisible()
  done = 2
  await press(page, '刷新')
  await expect(page.getByText('学了2课。')).toBeVisible()
  // The tap has already replaced 1 by 2. If the page took that for something to keep, it would
  // still say 2 after the look, although pageVisible reads 3.
  done = 3
  await lookAtHelp(page)
  await expect(page.getByText('学了3课。')).toBeVisible()
})

/**
 * A look leaves the document alive, while a reload ends it, so after a reload the amounts must
 * come from somewhere that outlasts the page's memory.
 */
const ways = {
  'a look elsewhere': lookAtHelp,
  'a reload': async (page: Page) => {
    await page.reload()
    await calm(page)
  },
}
// Two ways by two fillers give four tests. Either the list reads items by its own settings, or
// those are empty and an action in "created" puts the rows in.
for (const [way, seeAgain] of Object.entries(ways))
  for (const [filler, { list, created }] of Object.entries({
    'the list': { list: records('items'), created: [] },
    '"created"': { list: {}, created: [call('get', 'items', { outputParams: [takesRows()] })] },
  }))
    test(`amounts that a script has put into the rows of ${filler} are sent after ${way}`, async ({
      page,
      open,
      install,
    }) => {
      // The script writes usual into 数量 in the rows themselves and then hands over a deep copy of
      // all fields, so the rows on the page are no longer the objects that were read.
      const box = pageOf(
        'box',
        '药箱',
        [
          cards('list', [input('数量')], list),
          button('全按标准', load),
          button('交', call('post', 'check', sends(rows))),
          words('help2', '看说明', openPage('help')),
        ],
        {},
        {
          ...pageEvents({ created }),
          pageActions: `function load(_, page) {
            page.saasData.list.data.forEach(row => { row['数量'] = row.usual })
            page.setSaasData(JSON.parse(JSON.stringify(page.saasData)))
          }`,
        },
      )
      const service = await install({ nodes: [], more: [box] }, () => [{ id: 'a', usual: '5' }])
      await open('/paasrend/box')
      await expect(field(page, '数量')).toBeVisible()
      await press(page, '全按标准')
      await expect(field(page, '数量')).toHaveValue('5')
      // The answer for items holds usual but no 数量, and load runs only by its button, so the '5'
      // that is sent afterwards must have been kept.
      await seeAgain(page)
      await press(page, '交')
      await expect.poll(() => lastOf(service, 'check')).toContain('"数量":"5"')
    })

// The first script reckons from a field that it leaves alone: 130 - 100 = 30, however often it
// runs. The second divides the field it also writes: 200 / 10 = 20, but a second run over the same
// row would give 2. It therefore has to meet freshly read rows, or not run again on the old ones.
for (const [what, { script, days }] of Object.entries({
  'adds to the rows': { script: 'list.data.map(row => ({ ...row, days: row.until - 100 }))', days: 30 },
  'changes in the rows themselves': {
    script: 'list.data.map(row => Object.assign(row, { days: row.days / 10 }))',
    days: 20,
  },
}))
  test(`what the script of a list ${what} stands there once after a look elsewhere`, async ({
    page,
    open,
    install,
  }) => {
    const send = call('post', 'warn', sends(from('days', [loopItem, 'days'])))
    const visas = pageOf(
      'visas',
      '签证',
      [
        cards('list', [words('days', `剩${tag('天', loopItem, 'days')}天。`, send), input('经办')], {
          ...records('visas'),
          returnActions: { success: [load] },
        }),
        words('help2', '看说明', openPage('help')),
      ],
      {},
      {
        pageActions: `function load(_, page) {
          const { list } = page.saasData
          page.setSaasData({ ...page.saasData, list: { ...list, data: ${script} } })
        }`,
      },
    )
    const visa = { until: 130, days: 200 }
    await install({ nodes: [], more: [visas] }, () => ['a', 'b'].map(id => ({ id, ...visa })))
    await open('/paasrend/visas')
    await expect(page.getByText(`剩${days}天。`)).toHaveCount(2)
    // Two looks with nothing entered, then one with 王 to keep: the days must hold in both cases.
    // The count of 2 also fails if rows are doubled.
    for (const text of ['', '', '王']) {
      await field(page, '经办').first().fill(text)
      await lookAtHelp(page)
      await expect(page.getByText(`剩${days}天。`)).toHaveCount(2)
      await expect(field(page, '经办').first()).toHaveValue(text)
    }
  })

test('new rows show after each look elsewhere, though a script copies all fields as the page opens', async ({
  page,
  open,
  install,
}) => {
  // The script changes nothing, yet it writes every field, the rows of the list included. If that
  // copy were kept like something a member had entered, the old rows would cover the new ones.
  const tasks = pageOf(
    'tasks',
    '任务',
    [
      cards('list', [words('task', `做${tag('名', loopItem, 'id')}。`)], records('tasks')),
      words('help2', '看说明', openPage('help')),
    ],
    {},
    {
      ...pageEvents({ created: [load] }),
      pageActions: `function load(_, page) { page.setSaasData(JSON.parse(JSON.stringify(page.saasData))) }`,
    },
  )
  const all = ['a']
  await install({ nodes: [], more: [tasks] }, () => all.map(id => ({ id })))
  await open('/paasrend/tasks')
  await expect(page.getByText('做a。')).toBeVisible()
  for (const id of ['b', 'c']) {
    // The answer maps over this same array, so the next read brings the added row.
    all.push(id)
    await lookAtHelp(page)
    await expect(page.getByText(`做${id}。`)).toBeVisible()
  }
})

test('the time that a script counts goes on beside a begun answer after a look elsewhere', async ({
  page,
  open,
  install,
}) => {
  // load clears the earlier interval before it starts another, and window.time goes on from its
  // last number, so one timer counts on across the look.
  const quiz = pageOf(
    'quiz',
    '测验',
    [
      words('time', `用时${tag('时', variable, 'time')}。`),
      input('答案'),
      button(
        '交',
        call('post', 'quiz', sends(from('text', [component, '答案']), from('time', [variable, 'time']))),
      ),
      words('help2', '看说明', openPage('help')),
    ],
    { variableConfig: [pageVariable('time', '')] },
    {
      ...pageEvents({ created: [load] }),
      pageActions: `function load(_, page) {
        clearInterval(window.clock)
        window.clock = setInterval(() => {
          window.time = (window.time ?? 0) + 1
          page.setVarMap({ list: 'variableConfig', id: 'time', value: window.time })
        }, 200)
      }`,
    },
  )
  await install({ nodes: [], more: [quiz] }, () => ({}))
  await open('/paasrend/quiz')
  // Keeps only the digits, so 用时12。 gives 12. Without digits Number('') is 0, and the poll below
  // waits for the first count.
  const time = async () => Number((await page.getByText('用时').innerText()).replace(/\D/g, ''))
  await expect.poll(time).toBeGreaterThan(0)
  await field(page, '答案').fill('甲')
  await lookAtHelp(page)
  const first = await time()
  // At 200 ms a count, this needs six more counts, or about 1.2 seconds, so one late write can't
  // pass for a running clock.
  await expect.poll(time).toBeGreaterThan(first + 5)
})

test('the address that a colleague has corrected shows, though a script has saved a phone number', async ({
  page,
  open,
  install,
}) => {
  let address = '东街'
  // Pairs each field with its place in the answer: 电话 takes data.phone and 地址 takes data.address.
  const taken = ['电话', '地址'].map((name, at) => to([component, name], ['data', ['phone', 'address'][at]!]))
  const app = pageOf(
    'customer',
    '客户',
    [input('电话'), input('地址'), button('存档', load), words('help2', '看说明', openPage('help'))],
    {},
    {
      ...pageEvents({ created: [call('get', 'customer', { outputParams: taken })] }),
      pageActions: `function load(_, page) {
        return fetch('/saas/own/save', { method: 'POST', body: JSON.stringify(page.saasData) })
      }`,
    },
  )
  const service = await install({ nodes: [], more: [app] }, () => ({ phone: '1', address }))
  await open('/paasrend/customer')
  await expect(field(page, '地址')).toHaveValue('东街')
  await field(page, '电话').fill('2')
  await press(page, '存档')
  await expect.poll(() => lastOf(service, 'save')).toContain('东街')
  // The script has sent both fields, but only 电话 was typed. The next answer holds phone '1' and
  // address 西街: the typed '2' must stand against it, while 东街 must give way.
  address = '西街'
  await lookAtHelp(page)
  await expect(field(page, '地址')).toHaveValue('西街')
  await expect(field(page, '电话')).toHaveValue('2')
})

test('the tax that a script has reckoned goes out with its price beside a begun size', async ({
  page,
  open,
  install,
}) => {
  let price = 100
  const names = ['单价', '含税价', '尺寸']
  // The price comes before load in "created", because the script doubles what it finds in the
  // field: 100 * 2 = 200.
  const offer = pageOf(
    'offer',
    '报价',
    [
      ...names.map(name => input(name)),
      button('报价', call('post', 'offer', sends(...names.map(name => from(name, [component, name]))))),
      words('help2', '看说明', openPage('help')),
    ],
    {},
    {
      ...pageEvents({
        created: [call('get', 'price', { outputParams: [toField('单价', 'price')] }), load],
      }),
      pageActions: `function load(_, page) {
        page.setSaasData({ ...page.saasData, 含税价: String(page.saasData.单价 * 2) })
      }`,
    },
  )
  const service = await install({ nodes: [], more: [offer] }, () => ({ price }))
  await open('/paasrend/offer')
  await expect(field(page, '含税价')).toHaveValue('200')
  await field(page, '尺寸').fill('2米')
  // Only 尺寸 is entered by hand and has to stay. The price is read anew as 120 and the script must
  // follow with 120 * 2 = 240; a kept 200 would go out beside a price it doesn't belong to.
  price = 120
  await lookAtHelp(page)
  await calm(page)
  await press(page, '报价')
  await expect.poll(() => lastOf(service, 'offer')).toBe('offer {"单价":"120","含税价":"240","尺寸":"2米"}')
})
