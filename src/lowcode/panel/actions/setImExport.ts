import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource } from '../bindings/pageParts'

/** Brings rows in or out by a scheme, or shows what became of that. */
export default {
  row: () => import('./calls/SchemeRow.vue'),
  check({ subType, params }, parts) {
    if (subType === 'taskList') return undefined
    const { bindInfo, inputParams } = params ?? {}
    if (!bindInfo || Array.isArray(bindInfo) || !bindInfo.reqUri) return '请选择方案'
    const row = findMissingSource(Object.values(inputParams ?? {}).flat(), parts)
    return row && `参数${String(row.code)}引用的数据已被删除`
  },
} satisfies ActionEditor<ActionOf<'setImExport'>>
