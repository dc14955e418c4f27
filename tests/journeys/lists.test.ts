/*
 * Builds small low-code pages around one or more lists, answers their requests from the test, and
 * checks which records appear and where a list ends. The services differ in the shape of their
 * answers, in totals, page lengths, ids and order. Pages are inserted into data.pages before they
 * are opened under /paasrend/, and one path usually names the page, the list and the service
 * alike. Where requests matter, a counter or log outside the route handler is reset before the
 * step that is measured. The last test has no service: an action writes rows into a form table on
 * the desktop.
 */
import type { Page } from '@playwright/test'
import {
  button,
  cards,
  columns,
  component,
  from,
  loopItem,
  node,
  page as pageOf,
  pageVariable,
  set,
  tag,
  to,
  variable,
  words,
} from '../../platform/data/lowcode/build'
import { onDesktop } from '../../platform/data/lowcode/pages/more'
import { compNames } from '../../src/lowcode/records/nodes'
import { expect, test } from './fixture'
import { atDesk } from './support/screens'

/**
 * Names and ids run on from first: records(2, 5) gives 货品5 and 货品6. Later pages can so be told
 * from earlier ones by their numbers.
 */
const records = (count: number, first = 0) =>
  Array.from({ length: count }, (_, index) => ({
    id: `goods-${first + index}`,
    name: `货品${first + index}`,
  }))

/** A company's own service, with an answer of its own at each path. */
const serve = (page: Page, answers: Record<string, (current: number) => object>) =>
  page.route(/\/saas\/goods\//, route => {
    // What follows /goods/ picks the answer, and a path without one gets a 404. A request without
    // current hands 0 to the answer, since Number(null) is 0.
    const { pathname, searchParams } = new URL(route.request().url())
    const answer = answers[pathname.split('/goods/')[1]!]
    return answer
      ? route.fulfill({ json: answer(Number(searchParams.get('current'))) })
      : route.fulfill({ status: 404 })
  })
/**
 * The path serves as the list's id and as the end of its request address. The binding is spread
 * last and replaces whole keys: an interfaceInfo in it has to bring its own address and method.
 */
const goods = (path: string, binding: object = {}) =>
  cards(path, [words(`${path}-name`, tag('名称', loopItem, 'name'), { height: 60 })], {
    interfaceInfo: { reqUri: `goods/${path}`, reqMethod: 'get', type: 3 },
    isOpenPaging: false,
    ...binding,
  })
/**
 * Counts names within one list, so several lists on a page do not mix. An attribute selector takes
 * the id as it is, without the escaping that a # selector may need.
 */
const shown = (page: Page, path: string) => page.locator(`[id="${path}"]`).getByText(/^货品/)

test('a list shows what a service answers, whatever it says beside; a refusal is one', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Five shapes of answer: nested rows, a bare array, a code of 200, more rows than a page holds,
  // and a refusal.
  await serve(page, {
    described: () => ({ code: 0, data: { rows: records(3) } }),
    plain: () => records(3),
    odd: () => ({ code: 200, items: records(3) }),
    whole: () => ({ code: 0, items: records(12) }),
    refused: () => ({ code: 51000, message: '不行' }),
  })
  const row = { code: 'name', dataType: 'SHORT_TEXT' }
  // Describes an answer whose rows lie under data.rows. The list that gets this description has no
  // dataKeys to find them by.
  const reply = [
    { code: 'data', dataType: 'OBJECT', children: [{ code: 'rows', dataType: 'ARRAY', children: [row] }] },
  ]
  const described = { reqUri: 'goods/described', reqMethod: 'get', type: 3, resBody: JSON.stringify(reply) }
  data.pages.insert(
    pageOf('answers', '货品', [
      goods('described', { interfaceInfo: described }),
      goods('plain'),
      goods('odd', { dataKeys: ['items'] }),
      goods('refused', { dataKeys: ['items'] }),
      goods('whole', { dataKeys: ['items'], isOpenPaging: true, pageSize: 10 }),
    ]),
  )
  await signIn()
  await open('/paasrend/answers')
  for (const path of ['described', 'plain', 'odd']) await expect(shown(page, path)).toHaveCount(3)
  await expect(page.locator('[id="refused"]')).toContainText('加载失败')
  // This service knows no pages.
  await expect(shown(page, 'whole')).toHaveCount(12)
  // The page size is 10, but all 12 came with the first answer. Reaching the end must bring the
  // closing words and not a second page.
  await shown(page, 'whole').last().scrollIntoViewIfNeeded()
  await expect(page.locator('[id="whole"]')).toContainText('没有更多了')
})

test('a scrolled list ends where nothing new comes, however long its pages are', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // One record is pinned above the first page; the ten best are always the same.
  await serve(page, {
    // Page 1 gives 0 to 10, page 2 starts at 10 * 2 - 9 = 11, page 3 at 21, and page 4 ends with
    // 31 and 32: 33 records. Counting in tens would miss that shift by one.
    pinned: current => ({
      code: 0,
      items: current === 1 ? records(11) : records(current < 4 ? 10 : 2, 10 * current - 9),
    }),
    // Page 2 repeats page 1. A full page alone is therefore no sign that more will follow.
    best: () => ({ code: 0, items: records(10) }),
  })
  // Declares current as a request parameter; the pinned service reads it to tell the pages apart.
  const query = { paramsConfig: { query: [{ code: 'current', dataType: 'INTEGER' }] } }
  for (const path of ['pinned', 'best'])
    data.pages.insert(
      pageOf(path, '货品', [
        goods(path, { dataKeys: ['items'], isOpenPaging: true, pageSize: 10, ...query }),
      ]),
    )
  await signIn()
  for (const [path, count] of [
    ['pinned', 33],
    ['best', 10],
  ] as const) {
    await open(`/paasrend/${path}`)
    // A scroll may only bring the next page, so scrolling is repeated until the closing words
    // appear. The short wait within keeps each round brief.
    await expect(async () => {
      await shown(page, path).last().scrollIntoViewIfNeeded()
      await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 500 })
    }).toPass()
    // The last record has to be there exactly once: 货品32 for the first list and 货品9 for the
    // second.
    await expect(page.getByText(`货品${count - 1}`, { exact: true })).toHaveCount(1)
  }
})

test('a scrolled list goes on where its records have no ids, or have grown meanwhile, and ends where all came at once', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Goes up with each row sent, so the same record never looks the same twice. Without an id, a
  // comparison of whole rows would take a repeated row for a new one.
  let views = 0
  // In grown, page 2 repeats 0 to 19 while the total rises from 40 to 60; page 3 then brings 20 to
  // 39 and page 4 is empty. A list that stopped at the first page without news would miss half of
  // them.
  const answers: Record<string, (current: number) => object> = {
    // Once the first page is read, twenty new ones come in front.
    grown: current => ({
      rows: records(current < 4 ? 20 : 0, Math.max(0, current - 2) * 20),
      total: current > 1 ? 60 : 40,
    }),
    whole: () => ({ rows: records(40).map(row => ({ ...row, id: undefined, views: views++ })) }),
  }
  // All rows of such a service share one useless id, so they cannot be told apart by it. The pages
  // hold 20, 20 and 5 rows, and the last is 货品44. The empty text gives the path of-.
  for (const id of [null, 0, ''])
    answers[`of-${id}`] = current => ({
      rows: records(current < 3 ? 20 : 5, (current - 1) * 20).map(row => ({ ...row, id })),
      total: 45,
    })
  await serve(
    page,
    Object.fromEntries(
      Object.entries(answers).map(([path, answer]) => [
        path,
        current => ({ code: 0, data: answer(current) }),
      ]),
    ),
  )
  const binding = {
    dataKeys: ['data', 'rows'],
    paramsConfig: { query: [{ code: 'current', dataType: 'INTEGER' }] },
    isOpenPaging: true,
    pageSize: 20,
  }
  // The service called whole sends no total, so its list is not told where to find one.
  for (const path of Object.keys(answers))
    data.pages.insert(
      pageOf(path, '货品', [
        goods(path, { ...binding, ...(path !== 'whole' && { tableTotalConfig: ['data', 'total'] }) }),
      ]),
    )
  await signIn()
  for (const path of Object.keys(answers)) {
    await open(`/paasrend/${path}`)
    await expect(async () => {
      await shown(page, path).last().scrollIntoViewIfNeeded()
      await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 500 })
    }).toPass()
    // The two named lists end at 39; the others have 45 records and end at 44.
    const last = { grown: 39, whole: 39 }[path] ?? 44
    await expect(page.getByText(`货品${last}`, { exact: true })).toHaveCount(1)
  }
})

test('a scrolled list asks little and shows each record once, however its service counts and orders, also after a refresh', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Counts requests, so that a list which shows the right records but keeps on asking fails too.
  let asked = 0
  // Without ids a list has no key to go by, only the contents of its rows.
  const nameless = records(45).map(({ name }) => ({ name }))
  const answers: Record<string, (current: number) => object> = {
    whole: () => ({ rows: records(12) }),
    best: () => ({ rows: records(10), total: 1000 }),
    // The same twelve in another order each time: page 1 gives 1 to 11 and then 0, page 2 gives 2
    // to 11 and then 0 and 1. The first answer already holds all of them.
    mixed: current => ({ rows: [...records(12 - current, current), ...records(current)] }),
    // Its pages are twice as long as what it is asked for.
    longer: current => ({ rows: nameless.slice(current * 20 - 20, current * 20) }),
  }
  await serve(
    page,
    Object.fromEntries(
      Object.entries(answers).map(([path, answer]) => [
        path,
        current => {
          asked++
          return { code: 0, data: answer(current) }
        },
      ]),
    ),
  )
  const binding = {
    dataKeys: ['data', 'rows'],
    tableTotalConfig: ['data', 'total'],
    paramsConfig: { query: [{ code: 'current', dataType: 'INTEGER' }] },
    isOpenPaging: true,
    pageSize: 10,
  }
  // Prints the list's own count of loaded records, which would show repeats that were loaded.
  const counted = (path: string) => words('count', `共${tag('数量', component, path, 'loadedDataLength')}件`)
  for (const path of Object.keys(answers))
    data.pages.insert(pageOf(path, '货品', [counted(path), goods(path, binding)]))
  await signIn()
  for (const [path, count] of Object.entries({ whole: 12, best: 10, mixed: 12, longer: 45 })) {
    await open(`/paasrend/${path}`)
    // The second round runs on the refreshed list, so a count that adds the old records to the new
    // ones would be noticed.
    for (const _ of ['opened', 'refreshed']) {
      asked = 0
      await expect(async () => {
        await shown(page, path).last().scrollIntoViewIfNeeded()
        await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 500 })
      }).toPass()
      await expect(page.getByText(`共${count}件`)).toBeAttached()
      // The 45 records of longer take three answers of up to twenty; the bound leaves room for one
      // request more.
      expect(asked).toBeLessThan(5)
      await page.evaluate(uid => window.lkhPaaS!.resetTable![uid]!('refresh'), path)
    }
  }
})

test('a service’s own longer pages are turned whole; a refreshed list asks once for all that it shows', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Notes page and size of each request: 1/50 is the first page at fifty records.
  const asked: string[] = []
  await page.route(/\/saas\/goods\//, route => {
    const { pathname, searchParams } = new URL(route.request().url())
    const [current, wanted] = ['current', 'pageSize'].map(name => Number(searchParams.get(name)))
    asked.push(`${current}/${wanted}`)
    // turned gives 20 whatever is asked, cut gives at most 40, and scrolled falls through to the
    // size asked for. Asked for 1/50, cut answers 40 of its 45 records.
    const size = { turned: 20, cut: Math.min(wanted!, 40) }[pathname.split('/').at(-1)!] ?? wanted!
    const rows = records(45).slice((current! - 1) * size, current! * size)
    return route.fulfill({ json: { code: 0, data: { rows, total: 45 } } })
  })
  const binding = {
    dataKeys: ['data', 'rows'],
    tableTotalConfig: ['data', 'total'],
    paramsConfig: { query: ['current', 'pageSize'].map(code => ({ code, dataType: 'INTEGER' })) },
    isOpenPaging: true,
    pageSize: 10,
  }
  data.pages.insert(pageOf('turned', '货品', [goods('turned', { ...binding, pageStyle: 1 })]))
  for (const path of ['scrolled', 'cut']) data.pages.insert(pageOf(path, '货品', [goods(path, binding)]))
  await signIn()
  await open('/paasrend/turned')
  // With twenty a page, 45 records make three pages, ending at 19, 39 and 44. Pages counted by the
  // configured ten would come to five.
  for (const [number, last] of [19, 39, 44].entries()) {
    await expect(page.getByText(`${number + 1} / 3`)).toBeAttached()
    await expect(page.getByText(`货品${last}`, { exact: true })).toBeAttached()
    // The third page is the last, so there is no turning after it.
    if (number < 2) await page.getByRole('button', { name: '下一页' }).click()
  }

  // Fifty is five pages of ten in one request. Where only 40 of 45 come back, the list falls back
  // to single pages, beginning again with the first.
  const pages = ['1/10', '2/10', '3/10', '4/10', '5/10']
  for (const [path, requests] of [
    ['scrolled', ['1/50']],
    // This service shortens a page that is too long for it.
    ['cut', ['1/50', ...pages]],
  ] as const) {
    await open(`/paasrend/${path}`)
    const last = page.getByText('货品44', { exact: true })
    await expect(async () => {
      await shown(page, path).last().scrollIntoViewIfNeeded()
      await expect(last).toBeInViewport({ timeout: 500 })
    }).toPass()
    // Emptied in place, as the route handler goes on writing to this same array.
    asked.length = 0
    await page.evaluate(uid => window.lkhPaaS!.resetTable![uid]!('refresh'), path)
    // This comparison does not wait. The requests have to be made by the time evaluate returns,
    // which it does after a promise from the refresh has settled.
    expect(asked).toEqual(requests)
    // The refresh must not throw the reader back to the top: the last card is still in view.
    await expect(last).toBeInViewport()
  }
})

test('a list in a box of a fixed height shows its last card and its pager', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const paged = (current: number) => ({ code: 0, data: { rows: records(10, (current - 1) * 10), total: 30 } })
  await serve(page, { own: paged, around: paged })
  const binding = {
    dataKeys: ['data', 'rows'],
    tableTotalConfig: ['data', 'total'],
    paramsConfig: { query: [{ code: 'current', dataType: 'INTEGER' }] },
    isOpenPaging: true,
    pageSize: 10,
  }
  const own = goods('own', { ...binding, pageStyle: 1 })
  // Here the list itself has the fixed height. The second list has none and sits in a box that
  // scrolls.
  own.compAttr.styleConfig!.size!.height = { type: '1', unit: 'px', value: 200 }
  const boxOptions = { height: '200px', overflow: 'auto' }
  data.pages.insert(
    pageOf('boxes', '货品', [
      own,
      columns('box', [[goods('around', binding)]], {}, { childListAttr: [{ boxOptions }] }),
    ]),
  )
  await signIn()
  await open('/paasrend/boxes')
  /** By the wheel, as what is cut off can still be scrolled to by a script. */
  const scrollTo = (path: string, text: string) =>
    expect(async () => {
      // The wheel acts where the pointer is, so the pointer has to be over the list or box first.
      await page.locator(`.elementD${path}`).hover({ timeout: 5000 })
      await page.mouse.wheel(0, 2000)
      await expect(page.getByText(text, { exact: true })).toBeInViewport({ ratio: 0.9, timeout: 1000 })
    }).toPass()
  // The pager of a turned list belongs to what has to be reached by scrolling.
  await scrollTo('own', '1 / 3')
  // 货品29 is on the third page of ten, so scrolling the box must also load the second and third
  // page.
  await scrollTo('box', '货品29')
})

test.describe('on the desktop', () => {
  test.use(atDesk)

  test('what a form table adds up to follows the rows that an action writes', async ({
    page,
    open,
    signIn,
    platform: { data },
  }) => {
    const price = { key: 'price', name: '单价', fieldType: 'DECIMAL', field: { dataType: 'DECIMAL' } }
    // The path to the sum of the price column within the form table named lines.
    const total = [component, 'lines', 'column-statistics', 'price-statistics', 'price-total']
    const lines = node(
      'list',
      compNames.formTable,
      'lines',
      {},
      { type: 'pure', columns: [{ ...price, columnType: 'primitive', enableEdit: true }] },
    )
    // A change of the table copies the column's sum into the page variable that the text shows.
    lines.actionModel = {
      actionData: [{ eventType: 'change', actions: [set(to([variable, 'total'], total, 'DECIMAL'))] }],
    }
    // Reads the rows from the variable goods; the spread below turns this into an action that
    // writes them to the table's columns.
    const add = from('', [variable, 'goods'], 'ARRAY')
    data.pages.insert(
      pageOf(
        'order',
        '订单',
        [
          button('add', '加货品', [set({ ...add, code: [component, 'lines', 'columns'] })]),
          lines,
          words('total', `应付${tag('应付', variable, 'total')}元`),
        ].map(onDesktop),
        {
          variableConfig: [
            pageVariable('total', 0),
            pageVariable('goods', [{ price: 20 }, { price: 40 }], 'ARRAY'),
          ],
        },
      ),
    )
    await signIn()
    await open('/paasrend/order?screen=desktop')
    await page.getByRole('button', { name: '加货品' }).click()
    // 20 + 40 = 60, where the variable began at 0. Nobody typed into the table, so rows written by
    // an action have to set off its change event as well.
    await expect(page.getByText('应付60元')).toBeVisible()
  })
})
