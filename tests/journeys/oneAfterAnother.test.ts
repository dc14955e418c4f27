/*
 * Runs five journeys through stored pages, for phones and again for desks, to check that values
 * belong to the record, card or file they came from. Helpers describe fields, requests and saves
 * as plain nodes and actions; pageWith marks them for the device, and the test stores the page
 * before opening it. Values then flow from an answered request through outputParams into
 * components, and from components through send into the body of a save. Where the timing or the
 * content of an answer matters, the test takes over the request itself, with its route in place
 * before the action that sends it.
 */
import {
  api,
  button,
  cards,
  component,
  fixed,
  from,
  loopItem,
  page as pageOf,
  parameter,
  tag,
  tip,
  to,
} from '../../platform/data/lowcode/build'
import type { ActionEntry } from '../../src/lowcode/records/actions'
import type { CompAttr, ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, test } from './fixture'
import { atDesk } from './support/screens'

/**
 * The uid doubles as the label, so one word serves both getByLabel and the component paths in from
 * and to.
 */
const field = (compName: string, uid: string, more: Partial<CompAttr> = {}) =>
  ({ type: 'form', compName, compAttr: { uid, label: uid, ...more } }) as ComponentNode
const words = (uid: string, value: string) =>
  ({ type: 'base', compName: 'text-content', compAttr: { uid, value } }) as ComponentNode
const call = (reqUri: string, more: object): ActionEntry =>
  ({ type: 'setInterface', interfaceInfo: { ...api('get', 'book/list'), reqUri }, ...more }) as ActionEntry
/**
 * A dotted name becomes a path: books.data reads [component, books, data]. There is one body
 * parameter for each name.
 */
const send = (...names: string[]) =>
  ({
    type: 'setInterface',
    interfaceInfo: { reqUri: 'devices/save', reqMethod: 'post' },
    inputParams: { body: names.map(name => from(name, [component, ...name.split('.')], '')) },
    returnActions: { success: [tip('已保存')] },
  }) as ActionEntry

for (const [device, client, look] of [
  ['phones', 1, {}],
  ['desks', 0, atDesk],
] as const)
  test.describe(`on ${device}`, () => {
    test.use(look)
    const address = `/paasrend/devices?screen=${client ? 'mobile' : 'desktop'}`
    // The reviver visits nested values too, so nodes inside cards also get the client, recognised
    // by their compAttr. Marking just the outer nodes would leave the children without the device.
    const pageWith = (...nodes: ComponentNode[]) =>
      pageOf(
        'devices',
        '设备',
        JSON.parse(JSON.stringify(nodes), (_, value) => (value?.compAttr ? { ...value, client } : value)),
      )

    test('a record that is loaded after another one keeps nothing of it, and is saved as it is', async ({
      page,
      open,
      signIn,
      platform: { data },
    }) => {
      const outputParams = [
        to([component, '名称'], ['data', 'list', 'item', 'name'], 'SHORT_TEXT'),
        to([component, '备注'], ['data', 'list', 'item', 'note'], 'SHORT_TEXT'),
        to([component, '保管人', 'ids'], ['data', 'list', 'item', 'keepers'], 'SHORT_TEXT'),
      ]
      // The name is at once the button's uid, its text and the last part of the address, which the
      // route below uses as the key into lists.
      const show = (name: string) => button(name, name, [call(`devices/${name}`, { outputParams })])
      data.pages.insert(
        pageWith(
          field('input', '名称'),
          field('input', '备注'),
          field('personnel-component', '保管人', { type: 1 }),
          ...['投影仪', '相机', '没有的'].map(show),
          // A second tap on one button would count as the first for a while.
          ...['保存投影仪', '保存相机'].map(save => button(save, save, [send('名称', '备注', '保管人')])),
        ),
      )
      const keeper = data.members.require('member-01')
      const lists: Record<string, object[]> = {
        投影仪: [{ name: '投影仪', note: '三楼', keepers: keeper.id }],
        相机: [{ name: '相机' }],
        没有的: [],
      }
      await page.route('**/saas/devices/*', route => {
        // The path arrives percent-encoded, so without decoding the Chinese keys of lists would
        // not be found.
        const name = decodeURIComponent(new URL(route.request().url()).pathname.split('/').at(-1)!)
        return route.fulfill({ json: { code: 0, data: { list: lists[name] } } })
      })
      await signIn()
      await open(address)
      const name = page.getByLabel('名称')
      const saved = async (device: string) => {
        const request = page.waitForRequest('**/devices/save')
        await page.getByRole('button', { name: `保存${device}` }).click()
        return (await request).postDataJSON()
      }
      await page.getByRole('button', { name: '投影仪', exact: true }).click()
      await expect(page.getByText(keeper.fullName)).toBeVisible()
      expect(await saved('投影仪')).toMatchObject({ 备注: '三楼', 保管人: { ids: keeper.id } })

      await page.getByRole('button', { name: '相机', exact: true }).click()
      await expect(name).toHaveValue('相机')
      await expect(page.getByText(keeper.fullName)).toHaveCount(0)
      // Equality covers the whole body, so a note 三楼 or the former keeper's id left behind would
      // fail here.
      expect(await saved('相机')).toEqual({ 名称: '相机', 备注: '', 保管人: { detail: [], ids: '' } })
      await page.getByRole('button', { name: '没有的' }).click()
      await expect(name).toHaveValue('')
    })

    test('a file that is still on its way belongs to the record that it was chosen for', async ({
      page,
      open,
      signIn,
      platform: { data },
    }) => {
      // The answer to devices/next has no files in its data, so this entry is what empties 附件.
      const outputParams = [to([component, '附件', 'detail'], ['data', 'files'], 'ARRAY')]
      data.pages.insert(
        pageWith(
          field('upload-file', '附件'),
          button('next', '下一台', [call('devices/next', { outputParams })]),
        ),
      )
      await page.route('**/saas/devices/next', route => route.fulfill({ json: { code: 0, data: {} } }))
      await signIn()
      await open(address)
      const files = page.getByRole('listitem').filter({ hasText: '.txt' })
      const choose = (...names: string[]) =>
        page
          .locator('input[type=file]')
          .setInputFiles(names.map(name => ({ name, mimeType: 'text/plain', buffer: Buffer.from(name) })))
      await choose('一.txt', '二.txt')
      await expect(files).toHaveText([/一/, /二/])
      const uploads = '**/*upload*'
      // The two promises fix the order: asked tells that the upload of 三.txt has reached the
      // route, released holds it there. Promise executors run at once, so both functions are the
      // real ones before the route can call them.
      let isAsked = () => {}
      const asked = new Promise<void>(resolve => (isAsked = resolve))
      let release = () => {}
      const released = new Promise<void>(resolve => (release = resolve))
      await page.route(uploads, async route => {
        isAsked()
        await released
        // The upload may have been given up by then; a rejected continue must not fail the test.
        await route.continue().catch(() => undefined)
      })
      await choose('三.txt')
      await asked
      await page.getByRole('button', { name: '下一台' }).click()
      await expect(files).toHaveCount(0)
      release()
      await page.unroute(uploads)
      await choose('四.txt')
      // A list of one pattern demands exactly one entry, so 三.txt turning up late would fail.
      await expect(files).toHaveText([/四/])
    })

    test('what is entered in cards is there on the way back, and all of it is saved', async ({
      page,
      open,
      signIn,
      platform: { data },
    }) => {
      data.pages.insert(
        pageWith(
          field('select', '分类', { options: [{ key: '文学', value: '文学' }] }),
          cards('books', [words('title', tag('书名', loopItem, 'title')), field('input', '册数')], {
            interfaceInfo: api('get', 'book/list'),
            paramsConfig: {
              query: [{ code: 'current' }, { code: 'size' }, from('category', [component, '分类'])],
            },
            pageStyle: 1,
            pageSize: 3,
          }),
          button('save', '保存', [send('books.data')]),
          button('again', '刷新', [{ type: 'setView', target: 'books', value: 'refresh' }]),
        ),
      )
      await page.route('**/devices/save', route => route.fulfill({ json: { code: 0 } }))
      await signIn()
      await open(address)
      const counts = page.getByLabel('册数')
      // Waiting for the page number matters because both pages have inputs with the same label,
      // and a check made too early would look at the former cards.
      const turn = async (name: string, shown: RegExp) => {
        await page.getByRole('button', { name }).click()
        await expect(page.getByText(shown)).toBeVisible()
      }
      await expect(counts).toHaveCount(3)
      await counts.nth(1).fill('12')
      await turn('下一页', /^2 \/ /)
      await expect(counts.nth(1)).toHaveValue('')
      await counts.first().fill('7')
      const request = page.waitForRequest('**/devices/save')
      await page.getByRole('button', { name: '保存' }).click()
      // send was given one name, so the body has a single entry and its key need not be known.
      // Rows without a count are filtered out, leaving 12 from page one before 7 from page two.
      const rows: Record<string, unknown>[] = Object.values((await request).postDataJSON())[0] as never
      expect(rows.map(row => row['册数']).filter(Boolean)).toEqual(['12', '7'])
      await turn('上一页', /^1 \/ /)
      await expect(counts.nth(1)).toHaveValue('12')
      await turn('下一页', /^2 \/ /)
      await expect(counts.first()).toHaveValue('7')
      // Whoever asks anew gets the list as the platform has it.
      await page.getByRole('button', { name: '刷新' }).click()
      await expect(counts.first()).toHaveValue('')
    })

    test('a page beside a list opens with the values of the card that was tapped', async ({
      page,
      open,
      signIn,
      platform: { data },
    }) => {
      // The tapped card's title is passed as the parameter title, which the page with id one
      // prints between 《 and 》.
      const targetPage = { id: 'one', type: 1, paramConfig: [from('title', [loopItem, 'title'])] }
      data.pages.insert(
        pageOf('one', '一本', [words('shown', `《${tag('书名', parameter, 'title')}》`)], {
          paramList: [{ id: 'title', name: 'title', dataType: 'SHORT_TEXT' }],
        }),
      )
      const look = button('look', '看', [
        { type: 'setView', target: 'beside', value: 'switchPage', data: { params: { targetPage } } },
      ])
      data.pages.insert(
        pageWith(
          { type: 'base', compName: 'dynamic-page', compAttr: { uid: 'beside' } },
          cards('books', [look], { interfaceInfo: api('get', 'book/list'), pageSize: 3, pageStyle: 1 }),
        ),
      )
      await signIn()
      await open(address)
      // The second round finds the page already open beside the list, so it shows that a new title
      // replaces the old one. The cards hold just a button, so the title can't come from them.
      for (const index of [1, 2]) {
        await page.getByRole('button', { name: '看', exact: true }).nth(index).click()
        await expect(page.getByText(`《${data.library.books[index]!.title}》`)).toBeVisible()
      }
    })

    test('needed choices say that they are not filled in, and a stored zero is off', async ({
      page,
      open,
      signIn,
      platform: { data },
    }) => {
      // These names become uid and label alike, so the message for upload-file reads
      // upload-file字段未填写.
      const chosen = ['personnel-component', 'apartment-component', 'uploadimg-comp', 'upload-file']
      data.pages.insert(
        pageWith(
          ...chosen.map(name => field(name, name, { ruleType: 'customDetail', required: 1 })),
          field('switch', '可借'),
          button('zero', '零', [{ type: 'setVal', setConfig: [fixed([component, '可借'], 0, 'INTEGER')] }]),
          button('one', '一', [{ type: 'setVal', setConfig: [fixed([component, '可借'], 1, 'INTEGER')] }]),
          button('check', '校验', [{ type: 'setSystemAction', subType: 'validate' }]),
        ),
      )
      await signIn()
      await open(address)
      await page.getByRole('button', { name: '校验' }).click()
      for (const name of chosen) await expect(page.getByText(`${name}字段未填写`)).toBeVisible()
      const lendable = page.getByRole('switch')
      // Turned on first, because a switch nobody has touched could be off as well and would prove
      // nothing about the zero.
      await page.getByRole('button', { name: '一', exact: true }).click()
      await expect(lendable).toBeChecked()
      await page.getByRole('button', { name: '零', exact: true }).click()
      await expect(lendable).not.toBeChecked()
    })
  })
