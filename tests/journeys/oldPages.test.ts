/*
 * Checks that opening an older stored page in the designer and saving it leaves the members'
 * markup as it was. The table of bare components is turned into stored nodes by nodesFor, and a
 * colleague's page is reduced to text by settled, which repeats seen until nothing moves. Then the
 * admin selects the nodes one after another in the designer and saves, and the colleague's page is
 * read again. The first snapshot must be complete before the designer is opened, because the last
 * comparison has nothing else to go by.
 */
import { type Page } from '@playwright/test'
import { api, page as pageOf } from '../../platform/data/lowcode/build'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import type { ComponentNode, NodeType } from '../../src/lowcode/records/nodes'
import { expect, test } from './fixture'
import { canvas, design, panel, save } from './support/designer'
import { atComputer } from './support/screens'

test.use(atComputer)

const click = [{ eventType: 'click', actions: [{ type: 'stopActions' }] }]
/**
 * Serves as the child of the containers and as the sign that settled waits for. Its uid is filled
 * in by nodesFor, so one shared object can stand in many components.
 */
const words = {
  type: 'base',
  compName: 'text-content',
  compAttr: { uid: '', label: '字', value: '里面的字' },
}
const books = { interfaceInfo: api('get', 'book/list'), dataKeys: ['data', 'records'] }
const choice = {
  field: 'equipment',
  dataFormat: 'chosen',
  showField: 'name',
  bindingInfo: [
    {
      eventType: 'click',
      actions: [
        {
          type: 'setSystemAction',
          subType: 'jumpPage',
          params: {
            targetPage: {
              id: pageIds.equipment,
              returnParams: [
                {
                  id: 'chosen',
                  code: 'chosen',
                  dataType: 'OBJECT',
                  children: [{ code: 'item', children: [{ code: 'name', dataType: 'SHORT_TEXT' }] }],
                },
              ],
            },
          },
        },
      ],
    },
  ],
}

/** What each component needs at the least to be of use; the rest was not there yet when it was stored. */
const table: Record<NodeType, Record<string, object>> = {
  base: {
    'text-content': { value: '文字' },
    button: { text: '按钮', bindingEvents: click },
    'app-icon': { value: 'heart' },
    'app-picture': { value: '/files/books/1862000000000000001' },
    'dynamic-page': {},
    'edit-button-bar': { buttons: [{ name: '保存', bindingEvents: click }] },
    menu: { menuList: [{ key: 'a', title: '馆藏' }] },
    'paas-icon': { iconInfo: { type: 'smile' } },
    'progress-component': { percent: 0.4 },
    qrcode: { value: '图书角' },
  },
  form: {
    ...Object.fromEntries(
      'input textarea number radio checkbox select switch rate datetime date-period timeselect upload-file uploadimg-comp personnel-component apartment-component rich-text'
        .split(' ')
        .map(name => [name, { ruleType: 'customDetail' }]),
    ),
    'object-selection-single': choice,
    'object-selection-multiple': choice,
  },
  list: {
    'card-list': { ...books, checkType: 'multiple', childList: [[words]] },
    calendar: { childList: [[words]] },
    'catalogue-tree': { interfaceInfo: api('get', 'shelf/list') },
    'data-table': { ...books, tableColConfig: [{ code: 'title', label: '书名' }] },
    'form-table': { columns: [{ key: 'a', name: '名称' }] },
  },
  layout: Object.fromEntries(
    'layout titled-layout title-bar-layout tabs steps-container card-multiple carousel tab-column-layout position-container float-container drop-container top-drop-container stage-container'
      .split(' ')
      .map(name => [name, { childList: [[words]] }]),
  ),
  business: {},
  button: {},
}
const notOnPhones = ['paas-icon', 'date-period', 'data-table', 'form-table']

/**
 * Client 1 is the phone and 0 the desktop. The phone drops the names in notOnPhones, the desktop
 * drops edit-button-bar; for example form/input becomes a node with uid old-input, label input and
 * ruleType customDetail.
 */
const nodesFor = (client: 0 | 1) =>
  Object.entries(table).flatMap(([type, components]) =>
    Object.entries(components)
      .filter(([compName]) => client === 0 || !notOnPhones.includes(compName))
      .filter(([compName]) => client === 1 || compName !== 'edit-button-bar')
      .map(([compName, own]) => {
        const compAttr = { uid: `old-${compName}`, label: compName, ...own }
        const node = { type, compName, client, compAttr } as ComponentNode
        // Working on the text reaches children at any depth: the words inside tabs get in-tabs. A
        // second child in the same component would get the same uid.
        return JSON.parse(JSON.stringify(node).replaceAll('"uid":""', `"uid":"in-${compName}"`))
      }),
  )

/** What stands on the page, without the icons and pictures that come when they like, and lists that are shut. */
const seen = (page: Page) =>
  page.locator('.page-container').evaluate(container => {
    const copy = container.cloneNode(true) as Element
    for (const late of copy.querySelectorAll('svg, i, img, .el-popper')) late.remove()
    // A break between tags keeps a failed comparison readable. Generated ids differ from load to
    // load: el-id-4821-7 becomes el-id-7, so the trailing counter is still compared.
    return copy.innerHTML.replaceAll('><', '>\n<').replace(/el-id-\d+/g, 'el-id')
  })

/** The same once nothing more arrives. */
async function settled(page: Page) {
  await expect(page.getByText('里面的字').first()).toBeAttached()
  // The network may pause before the lists ask for their rows, and before the editor's script is asked for.
  await expect(page.locator('.page-container .tiptap')).toBeAttached()
  await expect(page.locator('.page-container').getByRole('status', { name: '加载中' })).toHaveCount(0)
  // Holds the snapshot of the previous round. With snapshots A, B, B the third round is the first
  // to pass, and B is returned.
  let last = ''
  await expect
    .poll(
      async () => {
        await page.waitForLoadState('networkidle')
        const before = last
        last = await seen(page)
        return last === before
      },
      { intervals: [1000] },
    )
    .toBe(true)
  return last
}

for (const client of [1, 0] as const)
  test(`looking at the components of an older page changes nothing that members see on ${client ? 'phones' : 'the desktop'}`, async ({
    page,
    open,
    signIn,
    colleague,
    platform: { data },
  }) => {
    const nodes = nodesFor(client)
    data.pages.insert(pageOf('old', '旧页面', nodes))
    const reader = await colleague('linxiao')
    const address = `/paasrend/old?screen=${client ? 'mobile' : 'desktop'}`
    await reader.open(address)
    const before = await settled(reader.page)

    await signIn('admin')
    await open(design('old', client ? 'mobile' : 'desktop'))
    for (const { compAttr } of nodes) {
      // Dispatching skips the checks for visibility and overlap, so components without size or
      // beneath others can be selected too.
      await canvas(page).locator(`[data-uid="${compAttr.uid}"]`).first().dispatchEvent('click')
      // Exact, because layout is also part of the heading titled-layout.
      await expect(panel(page).getByRole('heading', { name: compAttr.label, exact: true })).toBeVisible()
      await expect(panel(page).getByRole('tabpanel').first()).not.toBeEmpty()
    }
    await expect(page.getByText('有未保存的修改')).toBeHidden()
    await save(page)
    // Arrays must agree in length and order here, while a stored node may carry more properties
    // than the one it began as.
    expect(data.pages.require('old').pageInfor).toMatchObject(nodes)
    await reader.open(address)
    await expect.poll(() => seen(reader.page)).toBe(before)
  })
