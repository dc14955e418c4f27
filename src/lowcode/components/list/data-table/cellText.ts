import type { ComputedValue, SummaryMethod, TableColumn } from '../../../records/tables'
import { evaluateConditionRules } from '../../../values/conditions'
import { formatData } from '../../../values/displayData'
import { evalFormula, stripFormulaTags } from '../../../values/formula'
import { follow, isEmpty } from '../../../values/paths'
import type { DataContext } from '../../../values/references'
import { statisticsOf } from '../../../values/statistics'

type Row = Readonly<Record<string, any>>

const missing = '--'
const isChoice = (dataType?: string) => dataType === 'CHECK' || dataType === 'RADIO'

function rawValue(row: Row, { code = '', parent }: TableColumn): unknown {
  if (parent?.length) return follow(row, [...parent, code]) ?? missing
  if (!isEmpty(row[code])) return row[code]
  const found = follow(row, code.split('.'))
  return isEmpty(found) ? missing : found
}

/** Evaluates a formula with the fields of one row. */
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

/** The formula of a column for one row. If several have conditions, the last one that matches is used. */
function formulaFor({ colComputed = [] }: TableColumn, data: () => DataContext) {
  const [first] = colComputed
  const withFormula = colComputed.filter(({ formula }) => formula?.formula)
  if (first?.rules)
    return withFormula.filter(({ rules }) => evaluateConditionRules({ ...data(), rules })).at(-1)
  return colComputed.length === 1 ? withFormula[0] : undefined
}

/**
 * The value of a cell with a description of its type. `data` are the page's data, with this row as the current record.
 */
export function cellValue(row: Row, column: TableColumn, data: () => DataContext) {
  const { dataType = '', attrVals, colComputedDataType } = column
  const computed = formulaFor(column, data)
  if (!computed) return { value: rawValue(row, column), field: { dataType, attrVals } }
  const value = computedValue(row, computed, column)
  // The result already contains the labels of options, not their keys.
  return { value, field: isChoice(dataType) ? undefined : { dataType: colComputedDataType || dataType } }
}

/** The text of a cell. */
export function getShowData(...cell: Parameters<typeof cellValue>): string {
  const { value, field } = cellValue(...cell)
  return value === missing || !field ? String(value) : String(formatData(value, field) ?? '')
}

/** Summary of a column, such as the sum. Empty cells are ignored. */
export function summaryText(cells: readonly ReturnType<typeof cellValue>[], method: SummaryMethod): string {
  const present = cells.filter(({ value }) => value !== missing && !isEmpty(value))
  if (method === 'count') return String(present.length)
  const field = present[0]?.field
  const isMoment = ['DATE', 'TIME'].includes(field?.dataType ?? '')
  if (!field || (isMoment && method !== 'max' && method !== 'min')) return ''
  return String(formatData(statisticsOf(present.map(({ value }) => value))[method], field))
}
