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
import type { Page } from '@playwright/test'
import { expect } from './fixture'
import { calm, field, lookAtHelp, test } from './support/applications'
import { asks, button, call, input, openPage, records, sends, system, words } from './support/runs'

/** What a member chooses on the next page, which leaves it in a cache for the page before. */

const picked: ValueRef = [dataKinds.cache, 'picked']
const choosing = {
  caches: ['picked'],
  more: [
    pageOf(
      'choose',
      '选择',
      ['甲', '乙'].map(name => words(name, `选${name}`, set(fixed(picked, name)), system('closePage'))),
      { cacheList: [{ id: 'picked', name: 'picked', type: 'Storage' }] },
    ),
  ],
}
const toChoose = words('去选择', '去选择', openPage('choose'))
async function choose(page: Page, name: string) {
  await page.getByText('去选择').click()
  await page.getByText(`选${name}`).click()
  await expect(page.getByText('去选择')).toBeVisible()
  await calm(page)
}
/** The page takes the choice over once. */
const takesOver = (...actions: object[]) => ({
  conditionGroup: when([picked, 'notNull']),
  actions: [...actions, set(fixed(picked, ''))],
})

test('a choice replaces what was typed before it', async ({ page, open, install }) => {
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
  await expect.poll(() => service.sent.at(-1)).toBe('order {"address":"甲"}')
})

for (const event of ['created', 'pageVisible'])
  test(`"${event}" reads the customer who was chosen beside a begun remark`, async ({
    page,
    open,
    install,
  }) => {
    const read = call('get', 'customer', {
      ...asks('get', from('id', picked)),
      outputParams: [to([variable, 'name'], ['data', 'name'])],
    })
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
    await lookAtHelp(page)
    await field(page, '备注').fill('要发票')
    await choose(page, '乙')
    await expect(page.getByText('客户customer乙。')).toBeVisible()
    await page.getByRole('button', { name: '提交' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('visit {"name":"customer乙","note":"要发票"}')
  })

test('a list follows the filter that was chosen, though the page begins without one', async ({
  page,
  open,
  install,
}) => {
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
  await lookAtHelp(page)
  await expect(page.getByText('行list甲。')).toBeVisible()
})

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
  expect(service.sent).toEqual(['book {"code":"甲"}'])
})

test('a customer who could not be read at first comes with the next look', async ({
  page,
  open,
  install,
}) => {
  const read = call('get', 'phone', {
    ...asks('get', from('id', picked)),
    outputParams: [to([variable, 'phone'], ['data', 'phone'])],
  })
  const visit = sends(from('phone', [variable, 'phone']), from('note', [component, '备注']))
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
  isLost = true
  await choose(page, '乙')
  isLost = false
  await lookAtHelp(page)
  await expect(page.getByText('电话phone乙。')).toBeVisible()
  await page.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => service.sent.at(-1)).toBe('visit {"phone":"phone乙","note":"要发票"}')
})
