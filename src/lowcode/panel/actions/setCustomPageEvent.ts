import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** An event of the page that code outside it may start. */
export default {
  row: () => import('./tips/PageEventRow.vue'),
  modal: () => import('./tips/PageEventModal.vue'),
  asksFirst: true,
  check: ({ params }) => (params?.eventName && params.eventType ? undefined : '请填写事件名称和接口Name'),
} satisfies ActionEditor<ActionOf<'setCustomPageEvent'>>
