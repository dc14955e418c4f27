import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Raises an event of the component under design. */
export default {
  row: () => import('./calls/CompEventRow.vue'),
  check: ({ params }) => (params?.eventValue ? undefined : '请选择需要触发的事件'),
} satisfies ActionEditor<ActionOf<'setCompEvent'>>
