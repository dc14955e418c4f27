/*
 * Builds two pages for trying out the designer: one that mixes many kinds of components, and one
 * that is merely long. When the mixed page is created, a call for the loans fills its calendar:
 * each record's due date becomes the date of an entry, and its title goes to the "loan-title"
 * field that the calendar's day holds. That field's uid and the code in the mapping must therefore
 * stay equal.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import { compNames, type ComponentNode } from '../../../../src/lowcode/records/nodes'
import {
  api,
  button,
  columns,
  component,
  field,
  from,
  node,
  page,
  pageVariable,
  set,
  fixed,
  tip,
  titled,
  variable,
  words,
} from '../build'
import { pageIds } from '../pageIds'

/** A box at its own place over the page. */
function placed(uid: string, x: number, y: number, content: ComponentNode[]): ComponentNode {
  // The content is wrapped once more because childList is a list of columns, each a list of
  // components; here there is a single column.
  const box = node(
    'layout',
    compNames.positioned,
    uid,
    { ground: '#fff3dc', padding: [8], round: 8 },
    { childList: [content], typeVal: '1', label: '定位容器' },
  )
  const { styleConfig } = box.compAttr
  // Size and position are added after the node is built. Spreading the present style first keeps
  // the ground, padding and rounding given above; assigning a bare object would drop them. The
  // note on the practice page lands at x 236 and y 8, measured from the left top, with a width of
  // 120 px.
  box.compAttr.styleConfig = {
    ...styleConfig,
    size: { width: { type: '1', unit: 'px', value: 120 } },
    position: { x, y, relativePosition: 'left top' },
  }
  return box
}

/** The days on which books are due. */
const fillCalendar: ActionEntry = {
  type: 'setInterface',
  interfaceInfo: api('get', 'loan/list'),
  inputParams: {},
  outputParams: [
    {
      code: [component, 'loan-days', 'data'],
      dataType: 'ARRAY',
      assignType: 4,
      rightValue: ['data', 'records'],
      children: [
        {
          code: 'item',
          dataType: 'OBJECT',
          children: [from('dateField', ['item', 'due']), from('loan-title', ['item', 'title'])],
        },
      ],
    },
  ],
  returnActions: { success: [], fail: [] },
}

/** A day holds fields for what it shows. */
const bookTitle = field(compNames.textInput, 'loan-title', '书名', {
  editType: 'showText',
  showLabel: false,
  style: { size: 10 },
})

/** A page that nobody needs, to try the designer on. */
export const practicePage = page(
  pageIds.practice,
  '练习页面',
  [
    words('practice-hint', '在设计器里试着修改这个页面', { size: 13, color: '#5c6470', padding: [16] }),
    titled('practice-titled', '可以隐藏的布局', [
      [words('left-column', '左栏', { size: 15, padding: [8, 0] })],
      [words('right-column', '右栏', { size: 15, padding: [8, 0] })],
    ]),
    columns(
      'practice-buttons',
      [
        [button('toggle', '切换开关', [set(fixed([variable, 'isOn'], '开'))], { padding: [4] })],
        [button('textless', '', [tip('已点击')], { padding: [4] }, { label: '没有文本的按钮' })],
      ],
      { padding: [8, 12] },
    ),
    node(
      'list',
      compNames.calendar,
      'loan-days',
      { padding: [8, 16], ground: '#fff' },
      {
        label: '归还日历',
        childList: [[columns('loan-day', [[bookTitle]])]],
        typeVal: '1',
      },
    ),
    placed('note', 236, 8, [words('note-text', '便签', { size: 13 })]),
  ],
  { variableConfig: [pageVariable('isOn', '关', 'SHORT_TEXT')] },
  { pageEvents: [{ eventType: 'created', eventName: '页面创建后', actions: [fillCalendar] }] },
)

/**
 * Each row is one columns component with three components inside, so the 50 rows of the long page
 * give 50 × 4 = 200. The index goes into the uids to keep them distinct within the page, while the
 * visible texts count from one: index 0 has the uid row-0 and reads 第 1 行.
 */
const row = (index: number): ComponentNode =>
  columns(
    `row-${index}`,
    [
      [words(`text-${index}`, `第 ${index + 1} 行`, { size: 15, padding: [8, 0] })],
      [words(`note-${index}`, '说明文字', { size: 13, color: '#5c6470', padding: [8, 0] })],
      [
        button(
          `button-${index}`,
          `按钮 ${index + 1}`,
          [tip('已点击')],
          { padding: [4] },
          { type: 'contracted' },
        ),
      ],
    ],
    { padding: [0, 16], ground: '#fff', margin: [0, 0, 1] },
  )

/** Two hundred components, for how long the designer takes. */
export const longPage = page(
  pageIds.long,
  '长页面',
  Array.from({ length: 50 }, (_, index) => row(index)),
)
