/*
 * Checks that the data described for components stays in step with a reactive page. Each test
 * loads the definitions, builds a small page and starts keepDataDescribed with a callback that
 * simply runs the change. The first description is there at once; after a later change, the tests
 * wait for nextTick before they read again.
 */
import { nextTick, reactive } from 'vue'
import { expect, test } from 'vitest'
import { loadDefinitions } from '@/lowcode/panel/definitions'
import { compNames } from '@/lowcode/records/nodes'
import type { PageConfig } from '@/lowcode/records/pages'
import { nearestLoopFields } from '@/lowcode/values/nodes'
import { keepDataDescribed } from './describeData'

const text = { type: 'base', compName: compNames.text, compAttr: { uid: 'title', label: '书名' } }
const cards = (childList: object[][]) => ({
  type: 'list',
  compName: compNames.cardList,
  compAttr: { uid: 'cards', childList } as Record<string, any>,
})
/**
 * Describes a response with one array of objects: rows(['title']) stands for a list under "data"
 * whose items each have a title.
 */
const rows = (fields: string[]) => [
  {
    code: 'data',
    dataType: 'ARRAY',
    children: [{ code: 'item', dataType: 'OBJECT', children: fields.map(code => ({ code, label: code })) }],
  },
]

test('what a component offers follows each change, and keeps what others added to it', async () => {
  await loadDefinitions()
  const list = cards([[text]])
  const table = {
    type: 'list',
    compName: compNames.dataTable,
    compAttr: { uid: 'table', definedSaaSData: [{ code: 'own', label: '旧数据' }] } as Record<string, any>,
  }
  const page = reactive({ pageInfor: [list, table] }) as unknown as PageConfig
  keepDataDescribed(page, run => run())
  // Taken from the reactive page, because changes to the plain list and table above would not be
  // noticed.
  const [boundList, boundTable] = page.pageInfor as [(typeof page.pageInfor)[0], (typeof page.pageInfor)[0]]
  const inCard = () => nearestLoopFields(boundList.compAttr.childList![0]![0]!, page.pageInfor)
  // Without a bound interface, a card has only its id to offer.
  expect(inCard().map(({ code }) => code)).toEqual(['id'])

  // The data key picks the array out of the response, so the field of its items joins the id.
  Object.assign(boundList.compAttr, { interfaceInfo: { resBody: rows(['title']) }, dataKeys: ['data'] })
  boundTable.compAttr.filterConfig = [{ id: 'search', condition: '书名', selectedParams: [] }]
  await nextTick()
  expect(inCard().map(({ code }) => code)).toEqual(['title', 'id'])
  const codes = boundTable.compAttr.definedSaaSData!.map(({ code }) => code)
  expect(codes).toEqual([
    'own',
    'selectedRowKeys',
    'selectedRows',
    'allData',
    'totalDataLength',
    'searchParams',
  ])
  // The filter set above turns into a child: its id "search" becomes the code, and its condition
  // the label.
  expect(boundTable.compAttr.definedSaaSData!.at(-1)).toMatchObject({
    rwx: 4,
    children: [{ code: 'search', label: '书名' }],
  })
})

test('the components of a stage know its fields and where they stand; elsewhere they know neither', async () => {
  await loadDefinitions()
  const goal = {
    type: 'form',
    compName: compNames.textInput,
    compAttr: { uid: 'goal', label: '目标', fieldDetail: { dataType: 'SHORT_TEXT' } },
  }
  const table = { type: 'form', compName: compNames.formTable, compAttr: { uid: 'books', label: '书单' } }
  const stages = {
    type: 'layout',
    compName: compNames.stage,
    compAttr: { uid: 'plan', childList: [[goal, table]] },
  }
  const page = reactive({ pageInfor: [stages] }) as unknown as PageConfig
  keepDataDescribed(page, run => run())
  const inside = page.pageInfor[0]!.compAttr.childList![0]![1]!
  const codes = () => inside.compAttr.definedSaaSData!.map(({ code }) => code)
  // The component asked about is itself a field of the stage, so "books" is in the list too.
  expect(nearestLoopFields(inside, page.pageInfor).map(({ code }) => code)).toEqual(['goal', 'books'])
  expect(inside.layoutInfo).toMatchObject({ belongto: compNames.stage, parentUid: 'plan' })
  expect(codes()).toContain('currentStageIndex')

  // The same component now stands directly on the page, so what it knew of the stage has to
  // disappear.
  page.pageInfor = [inside]
  await nextTick()
  expect(page.pageInfor[0]!.layoutInfo).toBeUndefined()
  expect(nearestLoopFields(inside, page.pageInfor)).toEqual([])
})
