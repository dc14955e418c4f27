import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Shows or hides a component, or gives it an order. */
export default {
  row: () => import('./view/ViewRow.vue'),
  check({ target, value }, { components }) {
    if (!components.some(({ compAttr }) => compAttr.uid === target)) return '组件不存在'
    return value ? undefined : '请选择视图操作'
  },
} satisfies ActionEditor<ActionOf<'setView'>>
