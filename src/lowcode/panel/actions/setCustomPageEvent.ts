/*
 * Describes an action that is kept out of the general menu by `onlyFor` and added through its
 * event's own button. It holds a nested list of actions, which `texts` exposes along with their
 * texts.
 */
import type { ActionEditor } from '../bindings/actionEditors'

/** An event of the page that external code can trigger. */
export default {
  label: '自定义事件',
  designer: 'page-designer',
  onlyFor: { event: 'pageCustom', button: '创建自定义事件' },
  fresh: () => ({ params: { eventName: '', eventType: '', actions: [] } }),
  row: () => import('./tips/PageEventRow.vue'),
  modal: () => import('./tips/PageEventModal.vue'),
  asksFirst: true,
  // Both fields start as '', so a new action fails until both are filled in.
  check: ({ params }) => (params?.eventName && params.eventType ? undefined : '请填写事件名称和接口Name'),
  texts: ({ params }) => [{ path: '', actions: params.actions }],
} satisfies ActionEditor<'setCustomPageEvent'>
