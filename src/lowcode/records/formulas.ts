import type { ValueRef } from './references'

/** A value that can be used in formulas. */
export interface FormulaField {
  /** The text in the formula. Empty for a group. */
  value: string
  label: string
  clearLabel?: string
  dataType?: string
  code: ValueRef
  /** The name of the parameter that passes the value to the formula. */
  dataName: string
  /** Whether the code of the value can be inserted too. Functions for records need it. */
  showCode?: boolean
  children?: FormulaField[]
}

export interface FormulaRecord {
  /** The formula with its references, once as stored and once with readable names. */
  assignmentExpression?: string
  assignmentExpressionName?: string
  /** The expression that is computed. */
  formula: string
  refrenceVars: (Pick<FormulaField, 'code' | 'dataName' | 'dataType'> & Partial<FormulaField>)[]
  /** The target of the result. `code` is its name. */
  targetVar?: { code?: string; dataType?: string }
}

export interface FormulaFunction {
  methodId: string
  methodCategory: string
  methodDescription?: string
}
