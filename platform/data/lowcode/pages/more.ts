/*
 * Builds two page records and the helper that turns components into their desktop form. On the
 * proposal page two page variables carry the state: a category button writes its name into
 * "category", the text below shows it, and the submit button sends it as an input parameter. After
 * the submit action come the ones that write the thanks into "sent" and show the same words as a
 * tip. The desk page passes its whole component list through the desktop helper, which the order
 * pages use too.
 */
import { compNames, type ComponentNode } from '../../../../src/lowcode/records/nodes'
import { categories } from '../books'
import {
  button,
  columns,
  component,
  field,
  fixed,
  from,
  node,
  ofLibrary,
  page,
  pageVariable,
  set,
  tip,
  variable,
  words,
} from '../build'
import { pageIds } from '../pageIds'
import { everyField } from '../sampleFields'

/** The form of a workflow: members propose what the corner should buy. */
export const wishPage = page(
  pageIds.wish,
  '荐书',
  [
    words('question', '想让图书角添置哪一类书？', { size: 17, weight: 600, padding: [20, 16, 12] }),
    columns(
      'categories',
      [
        categories.map((name, index) =>
          button(
            `category-${index}`,
            name,
            [set(fixed([variable, 'category'], name))],
            { width: 4, padding: [4] },
            { type: 'contracted' },
          ),
        ),
      ],
      { padding: [0, 12] },
      { typeVal: '无分栏' },
    ),
    words('wish', `已选：{${variable},category,分类}`, { size: 15, padding: [16] }),
    button(
      'send',
      '提交',
      [
        {
          type: 'setWorkfSubmit',
          isShowLoading: true,
          params: {
            id: 'wish',
            formKey: pageIds.wish,
            inputParams: [from('category', [variable, 'category'])],
          },
        },
        set(fixed([variable, 'sent'], '已提交，谢谢')),
        tip('已提交，谢谢'),
      ],
      { padding: [0, 16] },
    ),
    words('sent', `{${variable},sent,结果}`, { size: 13, align: 'center', padding: [12, 16] }),
  ],
  {
    variableConfig: [
      pageVariable('category', categories[0], 'SHORT_TEXT'),
      pageVariable('sent', '', 'SHORT_TEXT'),
    ],
  },
)

/** The same components with the desktop's controls. */
export const onDesktop = (node: ComponentNode): ComponentNode => ({
  ...node,
  client: 0,
  compAttr: {
    ...node.compAttr,
    ...(node.compAttr.childList && {
      childList: node.compAttr.childList.map(column => column.map(onDesktop)),
    }),
  },
})

/**
 * The confirm action and the greeting are tied by a path: choosing 确定 writes 已确定 to "answer" of
 * the component "greeting", the same path that the greeting's template reads, so renaming either
 * one breaks the display. Cancelling has an empty action list and leaves the answer as it was. The
 * mapping at the end also covers the spread sample fields.
 */
export const deskPage = page(
  pageIds.desk,
  '借阅台',
  [
    words('greeting', `结果：{${component},greeting,answer,结果}`, { size: 17, padding: [20] }),
    button('message', '提示', [tip('借阅台已就绪')], { padding: [8, 20] }),
    button(
      'question',
      '确认',
      [
        {
          type: 'setSystemAction',
          subType: 'confirm',
          params: {
            content: '确定执行该操作？',
            showCancel: true,
            ok: { text: '确定', actions: [set(fixed([component, 'greeting', 'answer'], '已确定'))] },
            cancel: { text: '取消', actions: [] },
          },
        },
      ],
      { padding: [8, 20] },
    ),
    ofLibrary('shelf', 'reading-shelf'),
    ...everyField,
    field(compNames.datePeriod, 'period', '日期区间', {
      style: { padding: [16, 20] },
      required: 1,
      rules: [{ type: 'REQUIRED', value: true, message: '请选择日期区间' }],
    }),
    node(
      'base',
      'paas-icon',
      'desk-icon',
      { padding: [20] },
      { iconInfo: { type: 'smile', color: '#246ac3', fontSize: '32px' } },
    ),
  ].map(onDesktop),
)
