/*
 * Describes the assignment action, whose rows are kept in `setConfig`. The dialog opens first, so
 * cancelling it adds no action.
 */
import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource, notFound } from '../bindings/pageParts'

/** Assigns values to the page's data. */
export default {
  label: '赋值活动',
  place: 10,
  fresh: () => ({ setConfig: [] }),
  row: () => import('./values/AssignmentSummary.vue'),
  modal: () => import('./values/AssignmentModal.vue'),
  asksFirst: true,
  check({ setConfig }, parts) {
    if (!setConfig?.length) return '请添加赋值项'
    // The second search runs only if the first finds nothing, so one row at most is reported.
    const row = parts.findMissing(setConfig) ?? findMissingSource(setConfig, parts)
    return row && `${row.leftName || row.label || '赋值项'}${notFound}`
  },
} satisfies ActionEditor<'setVal'>
