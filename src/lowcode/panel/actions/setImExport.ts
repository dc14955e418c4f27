/*
 * Covers three variants of one action, told apart by `subType`. The list of schemes feeds both the
 * submenu and the title, while `fresh` and `check` treat the task list separately because it needs
 * no scheme.
 */
import type { InterfaceInfo } from '../../records/params'
import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource, notFound } from '../bindings/pageParts'

const schemes = [
  { value: 'import', label: '导入方案' },
  { value: 'export', label: '导出方案' },
  { value: 'taskList', label: '任务队列' },
]

/** Imports or exports rows by a scheme, or shows the results of earlier runs. */
export default {
  label: '导入导出',
  title: ({ subType }) => schemes.find(({ value }) => value === subType)?.label ?? '导入导出',
  place: 100,
  designer: 'page-designer',
  choices: () => schemes,
  // The shape of `bindInfo` depends on the variant: an empty array for 'taskList', a record for
  // 'import' and 'export'.
  fresh: ([subType]) =>
    subType === 'taskList'
      ? { subType, params: { bindInfo: [] } }
      : {
          subType: subType as 'import' | 'export',
          params: { bindInfo: {} as InterfaceInfo, inputParams: {} },
        },
  row: () => import('./calls/SchemeRow.vue'),
  check({ subType, params }, parts) {
    if (subType === 'taskList') return undefined
    const { bindInfo, inputParams } = params ?? {}
    // An array here is the task list's shape, so it counts as no scheme chosen.
    if (!bindInfo || Array.isArray(bindInfo) || !bindInfo.reqUri) return '请选择方案'
    // Joins the parameter groups into one list: { a: [r1, r2], b: [r3] } becomes [r1, r2, r3].
    const row = findMissingSource(Object.values(inputParams ?? {}).flat(), parts)
    return row && `参数${String(row.code)}${notFound}`
  },
} satisfies ActionEditor<'setImExport'>
