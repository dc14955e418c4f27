import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource } from '../bindings/pageParts'

/** Gives values to the page's data. */
export default {
  label: '赋值活动',
  place: 10,
  fresh: () => ({ setConfig: [] }),
  row: () => import('./values/AssignmentSummary.vue'),
  modal: () => import('./values/AssignmentModal.vue'),
  asksFirst: true,
  check({ setConfig }, parts) {
    if (!setConfig?.length) return '请添加赋值项'
    const row = parts.findMissing(setConfig) ?? findMissingSource(setConfig, parts)
    return row && `${row.leftName || row.label || '赋值项'}引用的数据已被删除`
  },
} satisfies ActionEditor<'setVal'>
