/*
 * Checks how stored pages and components are converted for use: `null` goes away, JSON text is
 * parsed, codes get one type and missing defaults are filled in. Most cases build a component with
 * `node`, pass it through `readNode` and compare only its attributes. The page and
 * single-component cases go through `readPage` and `readComponent`, which end in the same
 * conversion.
 */
import { expect, it, test } from 'vitest'
import { configuredComponents } from '../page/components'
import type { ComponentNode } from '../records/nodes'
import { readComponent, readNode, readPage } from './readStored'

/**
 * The fixed `uid` keeps results comparable, since `readNode` generates an id for a component
 * without one. `more` is spread last and lands beside `compAttr`, so it can also replace `type`.
 */
const node = (compName: string, compAttr: object = {}, more: object = {}) =>
  ({ type: 'base', compName, compAttr: { uid: 'one', ...compAttr }, ...more }) as ComponentNode
const attributesOf = (compName: string, compAttr: object) => readNode(node(compName, compAttr)).compAttr

it.each(configuredComponents.map(({ compName }) => compName))(
  '%s has what it lacks, or has as null',
  name => {
    const whole = attributesOf(name, {})
    // Stores every attribute of the completed component as `null`, which has to read the same as
    // an attribute that was never stored.
    const nothing = Object.fromEntries(Object.keys(whole).map(key => [key, null]))
    // `uid` is put back because a `null` there would be replaced by a generated id, and the two
    // results would differ.
    expect(attributesOf(name, { ...nothing, uid: 'one', styleConfig: null })).toEqual(whole)
    // Searching the JSON text finds a `null` at any depth, also one that comes from the defaults.
    expect(JSON.stringify(whole)).not.toContain('null')
  },
)

// Each row holds a title, a component name, the stored attributes and the part of the result that
// matters; other keys of the result are ignored. In the last row, the column `null` becomes `[]`
// and `[null, qrcode]` loses only its `null`, so the second column keeps index 1. The expected
// child goes through `readNode` too, because it receives its own defaults.
it.each<[string, string, object, object]>([
  ['codes as texts', 'button', { authType: '0' }, { authType: 0 }],
  ['a key as a number', 'steps-container', { tabOptions: [{ key: 7 }] }, { currentTabKey: '7' }],
  [
    'a tab that was deleted',
    'tabs',
    { tabOptions: [{ key: 'a' }], defaultTabKey: 'b' },
    { defaultTabKey: 'a' },
  ],
  [
    'settings as JSON text',
    'input',
    { customDetail: '{"rules":"[null,{\\"type\\":\\"REQUIRED\\"}]"}' },
    { customDetail: { rules: [{ type: 'REQUIRED' }] } },
  ],
  [
    'the description of an interface as JSON text',
    'card-list',
    { interfaceInfo: { reqUri: '/books', resBody: '[{"code":"data","rightValue":null}]', reqQuery: '' } },
    { interfaceInfo: { resBody: [{ code: 'data' }], reqQuery: '' } },
  ],
  [
    'limits of pictures among the rules',
    'uploadimg-comp',
    {
      ruleType: 'customDetail',
      fileSize: 3,
      customDetail: {
        rules: [
          { type: 'REQUIRED', value: false },
          { type: 'FILE_TYPE_ERROR', value: 'PNG,JPG', message: '不支持' },
          { type: 'MAX_FILE_SIZE_LIMIT', value: '2' },
        ],
      },
    },
    {
      ext: ['png', 'jpg'],
      fileSize: 3,
      FILE_TYPE_ERROR: '不支持',
      customDetail: { rules: [{ type: 'REQUIRED', value: false }] },
    },
  ],
  [
    'the same of files',
    'upload-file',
    {
      ruleType: 'customDetail',
      customDetail: {
        rules: [
          { type: 'MAX_FILE_NUM_LIMIT', value: '5' },
          { type: 'FILE_TYPE_ERROR', value: '["PDF","PNG"]' },
          { type: 'MAX_FILE_SIZE_LIMIT', value: '10' },
        ],
      },
    },
    {
      fileNum: 5,
      fileFormat: { doc: { fileFormat: ['PDF'], fileSize: 10 }, pic: { fileFormat: ['PNG'], fileSize: 10 } },
    },
  ],
  [
    'the description of a data field stays a text',
    'input',
    { fieldDetail: { attrVals: '{}', rules: null } },
    { fieldDetail: { attrVals: '{}' } },
  ],
  ['a title as wide as its text', 'input', { titleWidth: null }, { titleWidth: '' }],
  [
    'a list with an interface',
    'card-list',
    { interfaceInfo: { reqUri: '/books' } },
    { openInterfaceBind: true },
  ],
  ['a list without one', 'card-list', { interfaceInfo: null }, { openInterfaceBind: false }],
  [
    'columns keep their place',
    'layout',
    { childList: [null, [null, node('qrcode')]], childListAttr: [null, { boxOptions: null }] },
    { childList: [[], [readNode(node('qrcode'))]], childListAttr: [{}, {}] },
  ],
])('%s', (_, name, stored, read) => expect(attributesOf(name, stored)).toMatchObject(read))

// `toEqual` instead of `toMatchObject`: an added default such as `operator` would fail here.
test('an older kind of tabs gets no second content', () =>
  expect(attributesOf('tabs', { tabs: [{ title: '一' }] })).toEqual({ uid: 'one', tabs: [{ title: '一' }] }))

test('what somebody stored as data stays as it is', () => {
  // The `null` entry is dropped and `assignType` becomes 1, but `rightValue` keeps its `null`,
  // which means that `null` is assigned. `attrVals` is parsed because it is not inside a data
  // field.
  const setConfig = [
    null,
    { code: [3, 'choice'], assignType: '1', rightValue: null, attrVals: '{"format":"YEAR"}' },
  ]
  const { settings, pageEvents } = readPage({
    settings: {
      default: { variableConfig: [{ id: 'a', name: 'a', defaultValue: { x: null, key: 1 }, value: null }] },
    },
    pageEvents: [{ eventType: 'created', actions: [{ type: 'setVal', setConfig }] }],
  } as never) as any
  // Inside `defaultValue` nothing is converted: `x` stays `null` and `key` stays the number 1,
  // which elsewhere would become '1'. `value` itself is `null` and is therefore left out.
  expect(settings.default.variableConfig).toEqual([{ id: 'a', name: 'a', defaultValue: { x: null, key: 1 } }])
  expect(pageEvents[0].actions[0].setConfig).toEqual([
    { code: [3, 'choice'], assignType: 1, rightValue: null, attrVals: { format: 'YEAR' } },
  ])
})

test('of the components of outside libraries only the look and the events are read', () => {
  // In the platform's own components the `null` would be removed from the list and `key` would
  // become '1'.
  const theirs = { options: [null], key: 1 }
  const outside = node('chart', { ...theirs, styleConfig: null }, { type: 'business', actionModel: null })
  // `styleConfig` and `actionModel` are among the converted keys, so their `null` disappears. No
  // defaults are added either.
  expect(readNode(outside)).toEqual({
    type: 'business',
    compName: 'chart',
    compAttr: { uid: 'one', ...theirs },
  })
})

test('a page without anything is empty, and a component keeps the type that it was stored with', () => {
  // The `null` values must be removed before the page is spread over the empty one, or they would
  // replace its defaults.
  expect(readPage({ id: '1', pageInfor: null, settings: null } as never)).toMatchObject({
    pageInfor: [],
    settings: {},
  })
  // The defaults are looked up by `compName`, not by `type`: `pageStyle` is not stored here, yet
  // it is filled in for a card list while `type` stays 'layout'.
  expect(
    readComponent({ type: 'layout', compName: 'card-list', client: 1, compAttr: '{"colLength":2}' }),
  ).toMatchObject({
    type: 'layout',
    compAttr: { colLength: 2, pageStyle: 1 },
  })
})
