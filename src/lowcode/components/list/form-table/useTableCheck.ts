/*
 * Validates the cells of a form table and remembers which one is wrong. Both entry points, leaving
 * a cell and submitting the page, use faultOf and write to the same fault, which the caller can
 * use to mark the cell. The page check is registered during setup and removed on unmount, so this
 * must be called while a component is being set up.
 */
import { onUnmounted, shallowRef } from 'vue'
import type { Validation } from '../../../page/pageModule'
import { usePage } from '../../../page/pageInterface'
import type { FormRow, FormTableAttr, FormTableColumn } from '../../../records/formTables'
import { say } from '../../../service/words'
import { getCompAttrI18n, getI18nText } from '../../../texts'
import { isEmpty } from '../../../values/paths'
import { ruleChecker } from '../../../values/ruleChecker'
import type { NodeProps } from '../../nodeProps'
import { useEditType } from '../../useEditType'
import { numberFault } from '../../form/useTextField'
import { getColumnName, isNumber, rulesOfField, typeOf } from './columns'
import { isRepeatedValue } from './storedRows'
import { formTableTexts } from './texts'

/**
 * The rules applied on leaving a cell. REQUIRED is absent, so passing through an empty cell does
 * not raise that error before submission.
 */
const typedRules = ['MAX_LENGTH', 'MIN_LENGTH', 'REGEXP']

/** Validation of cells: some rules when a cell loses focus, all rules when the page is submitted. */
export function useTableCheck(
  props: Readonly<NodeProps>,
  rows: () => readonly FormRow[],
  element: () => HTMLElement | null,
) {
  const page = usePage()
  const editType = useEditType(props)
  const attributes = () => props.compData.compAttr as FormTableAttr
  const { uid } = props.compData.compAttr
  /** The last invalid cell. */
  const fault = shallowRef<{ row: string; column: string; message: string }>()

  // Returns undefined for a valid value. A broken rule may have an empty message, so callers must
  // compare with undefined and not test for a falsy value.
  function faultOf(value: unknown, column: FormTableColumn, types?: readonly string[]) {
    const { field } = column
    // A number that does not fit is reported before any rule runs, even when only some rule types
    // were requested.
    const misfit = isNumber(column) && numberFault(value, typeOf(column) === 'INTEGER' ? 0 : undefined)
    if (misfit) return misfit
    const rules = rulesOfField(field).filter(({ type }) => !types || types.includes(type))
    // An optional cell may stay empty: without this, a rule such as MIN_LENGTH could reject a
    // blank value.
    if (isEmpty(value) && !rules.some(({ type }) => type === 'REQUIRED')) return undefined
    const { success, message, messageI18n } = ruleChecker(rules)(value)
    return success ? undefined : getI18nText(messageI18n, message)
  }
  const named = (message: string) => `[${getCompAttrI18n(attributes(), 'label')}] ${message}`

  let asked: ReturnType<typeof setTimeout> | undefined
  /** Called when a cell loses focus. */
  function checkCell(row: FormRow, column: FormTableColumn) {
    // A fault is cleared only by the cell it belongs to. Leaving a valid cell keeps the mark on
    // another one.
    const message = faultOf(row[column.key], column, typedRules)
    if (message !== undefined) {
      fault.value = { row: row.key, column: column.key, message }
      say(named(message), { type: 'error' })
    } else if (fault.value?.row === row.key && fault.value.column === column.key) fault.value = undefined
    // Repeats are only announced. They do not set fault, and the page check below does not look
    // for them.
    if (!isRepeatedValue(rows(), row, column)) return
    // Restarting the timer joins several checks within 100 ms into one message.
    clearTimeout(asked)
    asked = setTimeout(() => say(getI18nText(formTableTexts.isRepeatI18n), { type: 'error' }), 100)
  }

  async function validator(): Promise<Validation> {
    // Read-only tables are not validated, because members could not correct them.
    if (props.isStepShown?.() === false || editType() !== 'edit') return { success: true }
    // Goes through the rows from the top and stops at the first invalid cell. All configured
    // columns are checked, including hidden ones.
    for (const row of rows())
      for (const column of attributes().columns ?? []) {
        const message = faultOf(row[column.key], column)
        if (message === undefined) continue
        fault.value = { row: row.key, column: column.key, message }
        // The attribute joins row key and column key with a space, and must match what the table
        // renders. Escaping keeps special characters in keys from breaking the selector. If the
        // cell is not rendered, the whole table is shown instead.
        const cell = element()?.querySelector(`[data-cell="${CSS.escape(`${row.key} ${column.key}`)}"]`)
        const shown = cell ?? element()
        return {
          success: false,
          type: 'modal',
          message: named(message || getColumnName(column)),
          element: shown ?? undefined,
          top: shown?.getBoundingClientRect().top ?? 0,
        }
      }
    // Reached only when every cell passed, so an older mark is removed.
    fault.value = undefined
    return { success: true }
  }
  // Adding and removing use this same object. The uid is read once at setup, while the attributes
  // are read again on each check.
  const validation = { uid, validator }
  page.addSaasValidators(validation)
  onUnmounted(() => page.removeSaasValidators(validation))

  return { fault, checkCell }
}
