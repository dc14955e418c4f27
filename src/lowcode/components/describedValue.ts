import { formatOfCode } from '../panel/fields/formats'
import type { FieldRule } from '../records/fieldRules'
import type { CompAttr } from '../records/nodes'

interface DescribedValue {
  dataType?: string
  /** The code of the data field. */
  code?: string
  /** Settings of the data type, such as options or the date format. Those of a data field may be JSON text. */
  attrVals?: Record<string, unknown> | string
  rules?: FieldRule[] | string
}

/** A field's own settings, with the names that data fields use. */
function customDetailAttrVals({ customDetail = {}, timeformat }: CompAttr) {
  const { options, precision, format = formatOfCode(customDetail.timeformat ?? timeformat) } = customDetail
  return Object.fromEntries(
    Object.entries({ options, precision, format }).filter(([, value]) => value !== undefined),
  )
}

/** Describes a component's value by its data field, or else by the component's own settings. */
export function describedValue(compAttr: CompAttr): DescribedValue {
  const { ruleType = 'fieldDetail' } = compAttr
  const detail: DescribedValue = compAttr[ruleType] ?? {}
  return ruleType === 'customDetail' ? { ...detail, attrVals: customDetailAttrVals(compAttr) } : detail
}
