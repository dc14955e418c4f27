import { formatOfCode } from '../panel/fields/formats'
import type { FieldRule } from '../records/fieldRules'
import type { CompAttr } from '../records/nodes'

interface DescribedValue {
  dataType?: string
  /** The name that the data field has among its own. */
  code?: string
  /** The settings of its type: options, the format of a date. Those of a data field may be JSON text. */
  attrVals?: Record<string, unknown> | string
  rules?: FieldRule[] | string
}

/** A field's own settings, as data fields name those of their type. */
function customDetailAttrVals({ customDetail = {}, timeformat }: CompAttr) {
  const { options, precision, format = formatOfCode(customDetail.timeformat ?? timeformat) } = customDetail
  return Object.fromEntries(
    Object.entries({ options, precision, format }).filter(([, value]) => value !== undefined),
  )
}

/** What is known of a component's value: from the data field that it is bound to, else from its own settings. */
export function describedValue(compAttr: CompAttr): DescribedValue {
  const { ruleType = 'fieldDetail' } = compAttr
  const detail: DescribedValue = compAttr[ruleType] ?? {}
  return ruleType === 'customDetail' ? { ...detail, attrVals: customDetailAttrVals(compAttr) } : detail
}
