import type { ValueRef } from './references'

/** A value that formulas can hold. */
export interface FormulaField {
  /** The text that stands for it in a formula; nothing for a group. */
  value: string
  label: string
  clearLabel?: string
  dataType?: string
  code: ValueRef
  /** The name under which the value reaches the formula. */
  dataName: string
  /** Its own code can be put into a formula too, as functions for records want it. */
  showCode?: boolean
  children?: FormulaField[]
}

export interface FormulaRecord {
  /** The formula with its references, and the same with their names for people. */
  assignmentExpression?: string
  assignmentExpressionName?: string
  /** What is computed. */
  formula: string
  refrenceVars: (Pick<FormulaField, 'code' | 'dataName' | 'dataType'> & Partial<FormulaField>)[]
  /** What receives the result: `code` is its name. */
  targetVar?: { code?: string; dataType?: string }
}

export interface FormulaFunction {
  methodId: string
  methodCategory: string
  methodDescription?: string
}
