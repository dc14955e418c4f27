import type { ComputedValue, TableColumn } from '../../../records/tables'
import { evaluateConditionRules } from '../../../values/conditions'
import { formatData } from '../../../values/displayData'
import { evalFormula, stripFormulaTags } from '../../../values/formula'
import { follow, isEmpty } from '../../../values/paths'
import type { DataContext } from '../../../values/references'

type Row = Readonly<Record<string, any>>

const missing = '--'
const isChoice = (dataType?: string) => dataType === 'CHECK' || dataType === 'RADIO'

function rawValue(row: Row, { code = '', parent }: TableColumn): unknown {
  if (parent?.length) return follow(row, [...parent, code]) ?? missing
  if (!isEmpty(row[code])) return row[code]
  const found = follow(row, code.split('.'))
  return isEmpty(found) ? missing : found
}

/** The value of a formula over the fields of one row. */
function computedValue(row: Row, { formula }: ComputedValue, { attrVals }: TableColumn): unknown {
  const params: Record<string, unknown> = {}
  for (const { code, dataName, dataType } of formula!.refrenceVars ?? []) {
    const value = row[String(code.at(-1))]
    params[dataName] = isChoice(dataType)
      ? isEmpty(value)
        ? ''
        : formatData(value, { dataType: dataType!, attrVals })
      : value
  }
  const value = evalFormula(stripFormulaTags(formula!.formula), params)
  return Number.isNaN(value) ? '' : value
}

/** The formula that counts for a row: of several with conditions the last one that holds. */
function formulaFor({ colComputed = [] }: TableColumn, data: () => DataContext) {
  const [first] = colComputed
  const withFormula = colComputed.filter(({ formula }) => formula?.formula)
  if (first?.rules)
    return withFormula.filter(({ rules }) => evaluateConditionRules({ ...data(), rules })).at(-1)
  return colComputed.length === 1 ? withFormula[0] : undefined
}

/** What a cell shows. `data` is the page's, with the row as the loop item. */
export function getShowData(row: Row, column: TableColumn, data: () => DataContext): string {
  const { dataType = '', attrVals, colComputedDataType } = column
  const computed = formulaFor(column, data)
  const value = computed ? computedValue(row, computed, column) : rawValue(row, column)
  if (value === missing || (computed && isChoice(dataType))) return String(value)
  const field = computed ? { dataType: colComputedDataType || dataType } : { dataType, attrVals }
  return String(formatData(value, field) ?? '')
}
