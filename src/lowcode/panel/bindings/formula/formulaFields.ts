import type { FormulaField, FormulaRecord } from '../../../records/formulas'
import { dataKinds, type ValueRef } from '../../../records/references'
import { varSyntax } from '../../../values/varSyntax'
import type { DataOption } from '../dataObjects'

const kindWords: Record<number, string> = {
  [dataKinds.parameter]: 'param',
  [dataKinds.component]: 'component',
  [dataKinds.variable]: 'variable',
  [dataKinds.cache]: 'cache',
  [dataKinds.loopItem]: 'partVariable',
  [dataKinds.system]: 'system',
  // These kinds have no prefix of their own in formulas. The runtime uses the reference instead.
  [dataKinds.event]: 'partVariable',
  [dataKinds.reply]: 'interface',
  [dataKinds.configuration]: 'config',
}

/** The name of a reference in formulas. Characters with a special meaning are replaced by their codes. */
const nameOf = (path: ValueRef) =>
  `v${path
    .map(step => String(step).replace(/[^a-z0-9]/gi, sign => `_${sign.codePointAt(0)!.toString(36)}_`))
    .join('$')}`

/** Converts the values of a page to the values of a formula. */
export const formulaFields = (options: readonly DataOption[], around: ValueRef = []): FormulaField[] =>
  options.map(({ value, label, dataType, children }) => {
    const code = [...around, value]
    const dataName = nameOf(code)
    if (children) return { value: '', label, code, dataName, children: formulaFields(children, code) }
    const reference = `@${kindWords[Number(code[0])]}##${dataName}##`
    return { value: reference, label, dataType, code, dataName, showCode: code.length > 2 }
  })

export const leavesOf = (fields: readonly FormulaField[]): FormulaField[] =>
  fields.flatMap(field => (field.children ? leavesOf(field.children) : [field]))

export const nameFor = ({ clearLabel, label }: Pick<FormulaField, 'clearLabel' | 'label'>) =>
  clearLabel ?? label

const sameCode = (one: ValueRef, other: ValueRef) =>
  one.map(String).join('\n') === other.map(String).join('\n')

/** Replaces the references in a formula by readable names. */
export const withNames = (expression: string, fields: readonly FormulaField[]) =>
  fields.reduce((shown, field) => shown.replaceAll(field.value, () => nameFor(field)), expression)

/**
 * Updates the references in a stored formula. They are matched by their targets, because a copied component has new ids
 * while the formula still contains the old names. Missing targets are shown by name.
 */
export function presentExpression(
  { assignmentExpression = '', refrenceVars }: Partial<FormulaRecord>,
  fields: readonly FormulaField[],
): string {
  const known = new Set(varSyntax.page.getVarList(assignmentExpression))
  const nameIn = (reference: string) => reference.split('##')[1]!
  return [...known].reduce((text, reference) => {
    const stored = refrenceVars?.find(({ dataName }) => dataName === nameIn(reference))
    const field = fields.find(({ code, value }) =>
      stored ? sameCode(code, stored.code) : value === reference,
    )
    const shown =
      field?.value ?? `【该数据不存在(${stored?.clearLabel ?? stored?.label ?? nameIn(reference)})】`
    return text.replaceAll(reference, () => shown)
  }, assignmentExpression)
}

/** A stored formula with the current names of its values. */
export function nameOfFormula(formula: Partial<FormulaRecord>, fields: readonly FormulaField[]) {
  const leaves = leavesOf(fields)
  const isWhole = formula.refrenceVars?.every(one => leaves.some(({ code }) => sameCode(code, one.code)))
  return (
    (isWhole && withNames(presentExpression(formula, leaves), leaves)) || formula.assignmentExpressionName
  )
}
