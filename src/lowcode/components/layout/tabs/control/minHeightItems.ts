import type { FormItemDescriptor } from '../../../../panel/form/formItems'
import type { CompAttr } from '../../../../records/nodes'

/** Settings for the minimum height of a container. */
export const minHeightItems = ({ hasMinHeight }: CompAttr, least: number): FormItemDescriptor[] => [
  {
    compType: 'aSwitch',
    label: '最小高度',
    field: 'hasMinHeight',
    compAttr: { activeValue: '1', inactiveValue: '0' },
  },
  {
    compType: 'aInputNumber',
    label: '最小高度（px）',
    field: 'minHeight',
    compAttr: { min: least, precision: 0 },
    hide: hasMinHeight !== '1',
  },
]
