/*
 * Checks how the bindings panel offers, judges and repairs references to page data, meaning paths
 * such as [2, 'name'] whose first step is a kind and whose later steps lead into it. Small
 * component and variable fixtures go through the option builders, and the resulting trees are
 * compared by value. The same fixtures form a page whose lookup serves the fault checks, which
 * name a condition, parameter or action pointing at something missing. The remaining cases cover
 * the action menu, pasted copies and the merging of a jump with the parameters of its page. The
 * shared fixtures are read by several tests, so a change to one shifts expectations elsewhere.
 */
import { expect, test } from 'vitest'
import { itemFields } from '../../components/itemFields'
import type { ActionEvent, CopiedAction } from '../../records/actions'
import { compNames, type ComponentNode } from '../../records/nodes'
import type { PageConfig } from '../../records/pages'
import { addNews, boundPage } from '../actions/jumps/boundPage'
import { newAssignment, replyOptions, rowFaults, takeAlike, wholeRecords } from './assignments'
import { editors } from './actionEditors'
import { actionMenu, copiesFor, newAction, pasted } from './actionMenu'
import { conditionsFault } from './conditionsFault'
import { dataObjectOptions, isStale, openRecords, optionAt, type DataOption } from './dataObjects'
import { conditionsIn } from '../../values/conditions'
import { isComplete, newRules } from './newRules'
import { pageParts } from './pageParts'
import { getFunctionName } from './scriptFunctions'
import { eventsFault } from './eventsFault'

/**
 * The uid doubles as the label, so both references and messages can be read by the same word.
 * Attributes are spread last and may override either of them.
 */
const node = (type: ComponentNode['type'], uid: string, compAttr: object = {}): ComponentNode => ({
  type,
  compName: type === 'form' ? 'input' : 'text-content',
  compAttr: { uid, label: uid, ...compAttr },
})
/**
 * The child has an empty id because fields inside a record are referenced by code, giving [3,
 * 'v2', 'age']. The last entry has no name, and valueOptions leaves nameless entries out, so 'v3'
 * must not turn up in any expected list.
 */
const variableConfig = [
  { id: 'v1', name: '开关', dataType: 'LOGICAL' },
  {
    id: 'v2',
    name: '读者',
    dataType: 'OBJECT',
    children: [{ id: '', code: 'age', name: '年龄', dataType: 'INTEGER' }],
  },
  { id: 'v3', name: '', dataType: 'SHORT_TEXT' },
]
/**
 * The form field counts as holding data by its type alone. The base component does not, so it is
 * absent from the expected options, yet it still exists on the page as a target for actions.
 */
const pageInfor = [
  node('form', 'name', { fieldDetail: { dataType: 'SHORT_TEXT' } }),
  node('base', 'title', { definedDynamicCompAttr: [{ code: 'colour', dataType: 'SHORT_TEXT' }] }),
]
/**
 * Reduces an option tree to its values: a leaf becomes its bare value, an entry with children a
 * pair of value and nested list. A record that can be selected but not opened carries `child`
 * instead of `children` and therefore looks like a leaf.
 */
const shape = (options?: readonly DataOption[]): unknown =>
  options?.map(({ value, children }) => (children ? [value, shape(children)] : value))

test('what can be pointed at depends on the place and on the wanted type', () => {
  const around = {
    pageInfor,
    variableConfig,
    systemList: [{ id: 'domain', name: '域名', dataType: 'SHORT_TEXT' }],
  }
  const eventVariable = [{ code: 'row', dataType: 'OBJECT', children: [{ code: 'id', dataType: 'INTEGER' }] }]
  // The order is part of the expectation: nearby kinds come first, then the current component as
  // 7, then the page's kinds. Groups without entries are dropped. With no wanted type, 'row' stays
  // a closed record, while the variable 'v2' opens regardless.
  expect(shape(dataObjectOptions({ ...around, eventVariable, currentCompUid: 'name' }))).toEqual([
    [8, ['row']],
    7,
    [2, ['name']],
    [3, ['v1', ['v2', ['age']]]],
    [6, ['domain']],
  ])
  // dynamicWays filters just the page's kinds, so the event's group 8 survives although it is not
  // listed, and system values go. The wanted INTEGER makes 'row' open down to 'id'. Kind 2 is
  // allowed but vanishes, since its text field does not fit and an empty group is not shown.
  expect(
    shape(dataObjectOptions({ ...around, eventVariable, dynamicWays: [2, 3] }, { leftTypes: 'INTEGER' })),
  ).toEqual([
    [8, [['row', ['id']]]],
    [3, [['v2', ['age']]]],
  ])
  // Two ways of being read-only: an rwx other than 7, and the explicit flag. A field with neither
  // counts as writable, which leaves 'title'.
  const readOnly = [{ code: 'id', rwx: '5' }, { code: 'sum', disabledSetValue: true }, { code: 'title' }]
  expect(shape(dataObjectOptions({ pageInfor: [], partVariable: readOnly }, { useType: 'write' }))).toEqual([
    [5, ['title']],
  ])
  // Types are matched through the compatibility table, not by equality: a RADIO target accepts the
  // SHORT_TEXT field.
  expect(shape(dataObjectOptions({ pageInfor }, { leftTypes: 'RADIO' }))).toEqual([[2, ['name']]])
  const options = dataObjectOptions(around)
  // The three cases are a lost value in an offered kind, a value that exists, and a kind that is
  // not offered here. The last is not stale, because nothing at this place can tell whether it is
  // still valid.
  expect([isStale(options, [3, 'gone']), isStale(options, [3, 'v1']), isStale(options, [9, 'gone'])]).toEqual(
    [true, false, false],
  )
})

test('a record is taken whole, also from within another one', () => {
  const author = { code: 'author', dataType: 'OBJECT', children: [{ code: 'name', dataType: 'SHORT_TEXT' }] }
  const book = { code: 'book', dataType: 'OBJECT', children: [{ code: 'id', dataType: 'INTEGER' }, author] }
  const [whole] = replyOptions([book], 'OBJECT')
  expect(whole).toMatchObject({ value: 'book', isWhole: true, child: book.children })
  // The list must match in length too, so the INTEGER field 'id' has to be left out when a record
  // is wanted.
  expect(whole!.children).toMatchObject([{ value: 'author', isWhole: true, child: author.children }])
  const ofPage = wholeRecords(dataObjectOptions({ pageInfor, variableConfig }))
  expect(shape(ofPage)).toEqual([[3, ['v2']]])
})

test('conditions take a record as a whole, or look into it', () => {
  const book = { code: 'book', dataType: 'OBJECT', children: [{ code: 'left', dataType: 'INTEGER' }] }
  // Without a wanted type, the record arrives closed, with its fields in `child`. openRecords
  // turns these into a next column and sets isWhole, so both [9, 'book'] and the longer path below
  // resolve.
  const offered = openRecords(dataObjectOptions({ pageInfor: [], resBody: [book] }))
  expect(optionAt(offered, [9, 'book'])).toMatchObject({ isWhole: true })
  expect(optionAt(offered, [9, 'book', 'left'])).toMatchObject({ dataType: 'INTEGER' })
})

test('a list takes the fields of its source by their codes; one without any is refused', () => {
  const listOf = (...codes: string[]) => [
    { code: 'item', dataType: 'OBJECT', children: codes.map(code => ({ code, dataType: 'SHORT_TEXT' })) },
  ]
  const chosen = (...codes: string[]) => {
    // The target list has items with the fields 'id' and 'name'. The codes passed to the helper
    // are those of the source, so each call varies just what can be matched.
    const row = newAssignment(
      [3, 'list'],
      [{ value: 'list', label: '清单', dataType: 'ARRAY', child: listOf('id', 'name') }],
    )
    Object.assign(row, { assignType: 4, rightValue: [9, 'books'] })
    takeAlike(row, listOf(...codes))
    return row
  }
  const [id, name] = chosen('name', 'left').children![0]!.children!
  // The source has 'name' and 'left'. 'id' finds no counterpart and ends with assignType null,
  // while 'name' reads ['item', 'name']. The surplus 'left' has no effect on the two rows.
  expect([id!.assignType, name!.rightValue]).toEqual([null, ['item', 'name']])
  // One matching field is enough for the row to pass, although 'id' stays unassigned. In the next
  // case 'title' matches neither field, so the row is reported under the label of the list.
  expect(rowFaults([chosen('name')], true)).toEqual([])
  expect(rowFaults([chosen('title')], true)).toMatchObject([{ name: '清单' }])
})

test('a condition wants something to compare with, unless its operator does not', () => {
  const rules = newRules()
  const [condition] = conditionsIn(rules)
  expect(isComplete(rules)).toBe(false)
  // Zero is a real value to compare with, so the check must test for emptiness and not for
  // truthiness.
  condition!.rightValue = 0
  expect(isComplete(rules)).toBe(true)
  condition!.rightValue = ''
  condition!.dataOperator = 'isNull'
  expect(isComplete(rules)).toBe(true)
})

/**
 * `two` is declared in the same statement as `add` but holds a number, so it must not be listed
 * among the functions.
 */
const page = {
  pageInfor,
  settings: { default: { variableConfig } },
  pageActions: 'function count() {}\nconst add = () => 1, two = 2\nexport async function save() {}',
} as unknown as PageConfig

test('the functions of a script are found without running it', () => {
  expect(getFunctionName(page.pageActions)).toEqual(['count', 'add', 'save'])
  // A script that cannot be parsed gives an empty list and does not throw.
  expect(getFunctionName('function (')).toEqual([])
})

test('events that point at something missing are named, fixed values are not', () => {
  const parts = pageParts(page)
  // Wraps one condition in a click event whose action list is empty, so a reported fault can come
  // from nothing but the condition.
  const withRule = (item: object): ActionEvent[] => [
    {
      eventType: 'click',
      eventName: '点击事件',
      actions: [
        {
          conditionGroup: { operator: 'and', items: [{ id: '', operator: 'and', items: [item as never] }] },
          actions: [],
        },
      ],
    },
  ]
  const fault = (item: object) => eventsFault(withRule(item), '按钮', parts)
  expect(fault({ leftField: [3, 'gone'] })).toBe('请完善按钮【条件1】数据')
  // The right side looks like a reference to a missing component, but rightValueType 0 marks it as
  // a fixed value, so it is not looked up.
  expect(fault({ leftField: [3, 'v1'], rightValue: [2, 'gone'], rightValueType: 0 })).toBeUndefined()
  expect(fault({ leftField: [6, 'gone'] })).toBeUndefined()
  const hide: ActionEvent = {
    eventType: 'click',
    actions: [{ type: 'setView', target: 'gone', value: 'hide' }],
  }
  expect(eventsFault([hide], '按钮', parts)).toContain('组件不存在')
})

test('a field of its own settings is offered with its options, also within cards', () => {
  const options = [
    { code: 1, label: '上课' },
    { code: 2, label: '其他' },
  ]
  // With ruleType 'customDetail' the type and options come from the component's own settings. The
  // options must travel along in attrVals, both in the page's list and in the fields of a card.
  const own = { ruleType: 'customDetail', customDetail: { dataType: 'RADIO', options } }
  const use = node('form', 'use', own)
  const offered = dataObjectOptions({ pageInfor: [use] })
  expect(optionAt(offered, [2, 'use'])).toMatchObject({ dataType: 'RADIO', attrVals: { options } })
  expect(optionAt(offered, [2, 'gone'])).toBeUndefined()
  expect(itemFields([use])).toMatchObject([{ code: 'use', dataType: 'RADIO', attrVals: { options } }])
})

test('a field in a stage lies in its record; what the page holds for a button there is found everywhere', () => {
  const stage = node('layout', 'stage', {
    childList: [[node('form', 'count', {}), node('base', 'button', {})]],
    definedSaaSData: [{ code: 'list' }],
  })
  // The helper gives each component that is not a form field the same compName, so the stage has
  // to be marked afterwards.
  stage.compName = compNames.stage
  const inStage = { ...page, pageInfor: [stage] } as unknown as PageConfig
  // Inside a stage, the bare path to the form field counts as missing. The stage's own data, the
  // button and an attribute of that same field are still found by the paths below.
  expect(pageParts(inStage).isMissing([2, 'count'])).toBe(true)
  for (const found of [['stage', 'list'], ['button'], ['count', 'attr:options']])
    expect(pageParts(inStage).isMissing([2, ...found])).toBe(false)
})

test('conditions that read something missing are named while they count', () => {
  const rules = {
    operator: 'and',
    items: [{ id: '', operator: 'and', items: [{ id: '', leftField: [2, 'gone'] }] }],
  }
  const fault = (compAttr: object) => conditionsFault({ uid: 'one', ...compAttr }, '说明', pageParts(page))
  expect(fault({ operator: 'dynamicShow', dynamicShowRules: rules })).toMatch(
    /^【说明】显示条件引用的数据已被删除/,
  )
  // The rules are the same broken ones as before. The operator no longer uses them, so they are
  // ignored.
  expect(fault({ operator: 'show', dynamicShowRules: rules })).toBeUndefined()
  // The component's own detail wins over the outer value: 2 replaces 0, which makes the conditions
  // count as those for a required field.
  expect(fault({ required: 0, customDetail: { required: 2 }, conditions: rules })).toContain('必填条件')
  // Tab options are reached by walking the nested settings, and the label of the option is put
  // before the kind of condition so that the message tells which one is affected.
  expect(fault({ tabOptions: [{ label: '甲', isHideByRule: true, rules }] })).toContain('甲隐藏条件')
  expect(fault({ columns: [{ defaultValueType: 'condition', conditionDefaultValue: [rules] }] })).toContain(
    '默认值条件',
  )
  const row = { code: 'id', assignType: 2, rightValue: [2, 'gone'] }
  expect(fault({ paramsConfig: { query: [row] } })).toContain('参数id')
  // A bound is checked if it has an operator and its valueType is 'dynamic'. The missing start
  // date is skipped. dateType 'custom' makes the range count even without settings of the
  // component's own.
  const dateRange = {
    dateType: 'custom',
    endDate: { operator: '<=', valueType: 'dynamic', dynamicDate: [2, 'gone'] },
  }
  expect(fault({ dateRange })).toContain('可选日期范围')
  expect(fault({ ruleType: 'customDetail', customDetail: { dateRange } })).toContain('可选日期范围')
  // The custom detail is inactive under this ruleType. The walk through nested settings still
  // visits it, and without the exception for compAttr.customDetail its range would be reported,
  // just as the column's range is in the next case.
  expect(fault({ ruleType: 'fieldDetail', customDetail: { dateRange } })).toBeUndefined()
  expect(fault({ columns: [{ dateRange }] })).toContain('可选日期范围')
  expect(fault({ rootOrganization: [2, 'gone'] })).toContain('根组织')
  // Components inside are checked separately.
  expect(fault({ childList: [[{ compAttr: { isShowByRule: true, rules } }]] })).toBeUndefined()
})

test('the menu has what the designer and the panel allow, and copies that still fit', () => {
  const wish = { designer: 'page-designer', views: [], functions: [], copies: [] }
  const values = (more: object) => actionMenu({ ...wish, ...more }).map(({ value }) => value)
  expect(values({})).toContain('setSystemAction')
  expect(values({ actionList: [{ type: 'stopActions' }] })).toEqual(['stopActions'])
  const pageActions = (more: object) =>
    actionMenu({ ...wish, ...more })
      .find(({ value }) => value === 'setSystemAction')!
      .children!.map(({ value }) => value)
  expect(pageActions({})).toContain('refresh')
  // Reloading the page in its own events would be an endless loop.
  expect(pageActions({ isOfPage: true })).not.toContain('refresh')
  const copy = (target: string): CopiedAction => ({
    label: target,
    value: target,
    action: newAction(['setView', target, 'hide'], { eventType: 'click' }),
    type: '',
    companyId: 'default',
    classify: 'page',
  })
  const place = { ...pageParts(page), classify: 'page', designer: 'page-designer' }
  // Both copies hide a component. The one aimed at 'title' stays because the page has it, the
  // other is dropped.
  expect(copiesFor([copy('title'), copy('gone')], place).map(({ value }) => value)).toEqual(['title'])

  const [refresh, end] = [
    newAction(['setSystemAction', 'refresh'], { eventType: 'click' }),
    newAction(['stopActions'], { eventType: 'click' }),
  ]
  const call = { type: 'setInterface' as const, returnActions: { success: [refresh, end], fail: [] } }
  const copied = { ...copy('call'), action: [refresh, call] }
  const ofPage = { designer: 'page-designer', isOfPage: true }
  // Pasting into the page's own events removes the reload at the top level and also inside the
  // nested success actions, where it would loop just the same. The stop action and the call itself
  // remain.
  expect(pasted(copied, ofPage)).toEqual([{ ...call, returnActions: { success: [end], fail: [] } }])
  expect(pasted(copied, { designer: 'page-designer' })).toEqual(copied.action)
})

test('pages can do whatever the menu offers', () => {
  // Just the keys are used: the glob yields the matching paths, and its lazy loaders are never
  // called, so no action module runs here.
  const files = Object.keys(import.meta.glob(['../../actions/*.ts', '../../actions/page/*.ts']))
  const offered = editors.filter(({ onlyFor }) => !onlyFor)
  // An editor's type is also the file name of its action, with page actions in their own folder. A
  // new menu entry without such a file makes this test fail and shows its type.
  const missing = offered.filter(
    ({ type, isPageAction }) => !files.includes(`../../actions/${isPageAction ? 'page/' : ''}${type}.ts`),
  )
  expect(missing.map(({ type }) => type)).toEqual([])
  expect(newAction(['setSystemAction', 'confirm'], { eventType: 'click' })).toMatchObject({
    type: 'setSystemAction',
    subType: 'confirm',
    params: { showCancel: true },
  })
})

test('a jump keeps the names of what comes back, though its page has renamed it since', () => {
  const old = { id: 'r1', code: '天数' }
  const added = { id: 'r2', code: '备注' }
  const page = { id: 'other', returnParams: [{ ...old, code: '借期' }, added] }
  const bound = boundPage(page, { id: 'other', returnParams: [old] })
  expect(bound.returnParams).toEqual([old, added])
  // Adding the news a second time must change nothing: 'r1' keeps the name stored in the jump, and
  // 'r2' is not added twice.
  addNews(bound, page)
  expect(bound.returnParams).toEqual([old, added])
})

test('a jump has what its page got since, also under the old name of another parameter', () => {
  const set = { id: 'one', code: '编号', assignType: 1, rightValue: '7' }
  const bound = { id: 'page', name: '详情', paramConfig: [set] }
  // The first parameter has been renamed, and its former name now belongs to the second. Matching
  // by code would hand the value '7' to 'two'. Matching by id keeps it with 'one'.
  const paramList = [
    { id: 'one', code: '旧编号' },
    { id: 'two', code: '编号' },
  ]
  addNews(bound, { id: 'page', name: '维修单', paramList })
  // Unlike returned parameters, these follow the page's names: 'one' takes the new code but keeps
  // its assigned value, and 'two' is appended as the page describes it.
  expect(bound).toMatchObject({ name: '维修单', paramConfig: [{ ...set, code: '旧编号' }, paramList[1]] })
})
