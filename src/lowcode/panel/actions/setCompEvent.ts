import type { ActionEditor } from '../bindings/actionEditors'

/** Raises an event of the component under design. */
export default {
  label: '触发组件事件',
  place: 130,
  designer: 'comp-designer',
  isDisabled: ({ compEvents }) => !compEvents?.length,
  fresh: () => ({ params: { eventName: '', eventValue: '' } }),
  row: () => import('./calls/CompEventRow.vue'),
  check: ({ params }) => (params?.eventValue ? undefined : '请选择需要触发的事件'),
} satisfies ActionEditor<'setCompEvent'>
