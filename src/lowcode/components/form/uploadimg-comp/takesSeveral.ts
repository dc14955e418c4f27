import type { CompAttr } from '../../../records/nodes'

/** By default, a field with its own settings accepts several pictures, a bound one only one. */
export const takesSeveral = ({ ruleType, type = 0, customDetail }: CompAttr) =>
  Number(ruleType === 'customDetail' ? customDetail?.picType : type) !== 0
