import type { ComponentNode } from '../../../src/lowcode/records/nodes'
import { compNames } from '../../../src/lowcode/records/nodes'
import { api, button, cards, columns, field, loopItem, needed, tip, words } from './build'

const plain = { ground: '#fff', margin: [0, 0, 8], padding: [16, 16, 4] }
const check: ComponentNode = button(
  'check-fields',
  '校验',
  [{ type: 'setSystemAction', subType: 'validate' }, tip('校验通过')],
  { padding: [0, 16, 16] },
  { type: 'contracted' },
)

/** Every field, in each of its states. */
export const everyField: ComponentNode[] = [
  columns(
    'texts',
    [
      [
        field(compNames.textInput, 'field-name', '读书会名称', {
          ...needed('请填写名称'),
          help: '2 到 20 个字',
          rules: [
            { type: 'MIN_LENGTH', value: '2', message: '至少 2 个字' },
            { type: 'MAX_LENGTH', value: '20', message: '最多 20 个字' },
          ],
        }),
        field(compNames.textInput, 'field-phone', '联系电话', {
          helpInfo: { type: 'right', text: '只有组织者看得到。\n报名的人不会看到。' },
          rules: [{ type: 'REGEXP', value: '^1\\d{10}$', message: '手机号格式不正确' }],
        }),
        field(compNames.textInput, 'field-search', '搜索', {
          inputType: 'search',
          showLabel: false,
          help: '搜索',
        }),
        field(compNames.textArea, 'field-plan', '说明', {
          rowCount: 2,
          maxRowCount: 6,
          helpInfo: { type: 'bottom', text: '写给参加的人' },
          rules: [{ type: 'MAX_LENGTH', value: '200', message: '最多 200 个字' }],
        }),
        field(compNames.textInput, 'field-beside', '地点', {
          layoutMode: 'horizinal',
          defaultValueSelectType: '1',
          defaultValueForCustom: '三楼图书角',
        }),
        field(compNames.textInput, 'field-locked', '不可编辑', { editType: 'disabled' }),
        field(compNames.textInput, 'field-read', '只读', { editType: 'showText' }),
      ],
    ],
    plain,
  ),
  cards(
    'readers',
    [
      words('reader', `{${loopItem},title,书名}`, { size: 15, padding: [0, 0, 8] }),
      field(compNames.textInput, 'reader-note', '读后一句', {
        ...needed('请写一句'),
        rules: [{ type: 'MAX_LENGTH', value: '10', message: '最多 10 个字' }],
      }),
    ],
    {
      interfaceInfo: api('get', 'book/list'),
      paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
      dataKeys: ['data', 'records'],
      tableTotalConfig: ['data', 'total'],
      pageStyle: 1,
      pageSize: 3,
    },
    plain,
  ),
  check,
]
