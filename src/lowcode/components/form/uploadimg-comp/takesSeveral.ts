import type { CompAttr } from '../../../records/nodes'

/** A field with settings of its own takes several pictures unless these say otherwise; a bound one takes one. */
export const takesSeveral = ({ ruleType, type = 0, customDetail }: CompAttr) =>
  Number(ruleType === 'customDetail' ? customDetail?.picType : type) !== 0
