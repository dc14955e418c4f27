import type { CompAttr } from '../records/nodes'

type EditType = NonNullable<CompAttr['editType']>

/**
 * `operator` says whether a component is visible, `editType` whether it can be used. Older configurations store both
 * in `operator`.
 */
export const isEditType = (state: unknown): state is EditType =>
  state === 'edit' || state === 'disabled' || state === 'showText'

/** Moves an edit type from `operator` to `editType`. If the new state is unknown, `previous` is restored. */
export function applyOperator(compAttr: CompAttr, previous?: string) {
  const { operator } = compAttr
  if (isEditType(operator)) {
    compAttr.editType = operator
    compAttr.operator = 'show'
  } else if (previous !== undefined && operator !== 'show' && operator !== 'hide')
    compAttr.operator = isEditType(previous) ? 'show' : previous
}

/** Separates both for the designer. `keep` also fills a missing `editType`. */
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

/** Sorts the states that the designer offers for a component. */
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
