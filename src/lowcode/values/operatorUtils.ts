import type { CompAttr } from '../records/nodes'

type EditType = NonNullable<CompAttr['editType']>

/** Whether a component is shown is one thing, whether it can be used another. Older configurations mix them up. */
export const isEditType = (state: unknown): state is EditType =>
  state === 'edit' || state === 'disabled' || state === 'showText'

/** Sorts out a state that a component was given, with the one it had before if there was one. */
export function applyOperator(compAttr: CompAttr, previous?: string) {
  const { operator } = compAttr
  if (isEditType(operator)) {
    compAttr.editType = operator
    compAttr.operator = 'show'
  } else if (previous !== undefined && operator !== 'show' && operator !== 'hide')
    compAttr.operator = isEditType(previous) ? 'show' : previous
}

/** Prepares a configuration for the designer, which edits both. With `keep` the edit type is noted down. */
export function splitEditOperator(compAttr: CompAttr, keep = false) {
  const { operator } = compAttr
  if (keep) compAttr.editType ??= isEditType(operator) ? operator : 'edit'
  if (isEditType(operator)) compAttr.operator = 'show'
}

interface Option {
  label: string
  code: string
}
const order = ['show', 'hide', 'edit', 'disabled', 'showText']

/** The states that the designer offers for a component, in their order. */
export function normalizeOperatorOptions(
  compAttr: CompAttr,
  defaults: Option[] | null = null,
  force = false,
) {
  const own = compAttr.operatorOptions as Option[] | undefined
  if (!own || force) {
    compAttr.operatorOptions = defaults
    return
  }
  const all = own.some(({ code }) => code === 'show') ? own : [{ label: '显示', code: 'show' }, ...own]
  const place = ({ code }: Option) => (order.includes(code) ? order.indexOf(code) : order.length)
  compAttr.operatorOptions = [...all].sort((one, other) => place(one) - place(other))
}
