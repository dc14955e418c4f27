/*
 * Describes the calendar list: the data it offers for binding, its texts and which components may
 * be dropped into it. The fields of each day's item come partly from the components in its first
 * column.
 */
import { refusedInCalendars } from '../../../values/cardListRules'
import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'
import { itemFields } from '../../itemFields'

export default {
  title: '日历',
  icon: 'calendar',
  group: '数据组件',
  states: viewStates,
  events: ['change'],
  data: ({ compAttr: { childList = [] } }) => [
    {
      code: 'data',
      label: '全部数据',
      dataType: 'ARRAY',
      children: [
        {
          code: 'item',
          label: '每个日期项',
          dataType: 'OBJECT',
          children: [
            {
              code: 'dateField',
              label: '日期字段',
              dataType: 'DATE',
              attrVals: { format: 'YEAR_MONTH_DAY' },
              isRequired: 1,
            },
            ...itemFields(childList[0] ?? []),
          ],
        },
      ],
    },
    { code: 'currentMonth', label: '当前月', dataType: 'DATE', attrVals: { format: 'YEAR_MONTH' } },
  ],
  texts: node => [titleText(node)],
  // Only a direct drop is tested by refusedInCalendars; a deeper one gives undefined without
  // asking it.
  drop: (dropped, isDirect) => (isDirect ? refusedInCalendars(dropped) : undefined),
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
