import { formulaAPI } from '@/api/designing'
import { pageActionAPI } from '@/api/lowcode'
import { baseOf, isInConsole } from './pageAddress'
import { isPreview } from './statusHandlers'
import { readFrom, writeTo } from './typedCalls'

/** The server checks and computes formulas. */
export const formulaApi = {
  listFormulaFunctions: () => readFrom(formulaAPI.functions),
  checkFormula: (record: { assignmentExpression: string }) => writeTo(formulaAPI.check, record),
  executeFormula(record: { formula: string; paraMap: Record<string, unknown> }, isInDesign = false) {
    const { executeFormula, executeFormulaInDesign } = pageActionAPI
    const path = isInDesign || (isInConsole() && isPreview()) ? executeFormulaInDesign : executeFormula
    return writeTo(path, record, { baseURL: baseOf({}), keepsNull: true })
  },
}
