/*
 * Describes the date range field: two dates for references, the prompts of both, and its rule
 * messages.
 */
import type { FieldRule } from '../../../records/fieldRules'
import type { DataRow } from '../../definition'
import { describedValue } from '../../describedValue'
import { describeField } from '../../fieldDefinition'

export default describeField({
  title: '日期区间',
  icon: 'calendar',
  // Both dates share the same `attrVals`. The code `EndTime` must match the key in stored values,
  // capital E included.
  data({ compAttr }) {
    const attrVals = describedValue(compAttr).attrVals as DataRow['attrVals']
    return [
      { code: 'startTime', label: '开始日期', dataType: 'DATE', attrVals },
      { code: 'EndTime', label: '结束日期', dataType: 'DATE', attrVals },
    ]
  },
  // A rule's path contains its Chinese message, or `message` if there is none.
  texts: ({ compAttr }) => [
    { path: '开始日期提示文案', owner: compAttr, key: 'start' },
    { path: '结束日期提示文案', owner: compAttr, key: 'end' },
    ...((compAttr.customDetail?.rules ?? []) as FieldRule[]).map(rule => ({
      path: `组件-规则-${(typeof rule.messageI18n === 'object' && rule.messageI18n.zhCn) || rule.message}-规则提示信息`,
      owner: rule,
      key: 'message',
    })),
  ],
})
