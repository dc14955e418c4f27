import type { ActionEditor } from '../bindings/actionEditors'

/** Raises a custom event of the component that is being designed. */
export default {
  label: '触发组件事件',
  place: 130,
  designer: 'comp-designer',
  isDisabled: ({ compEvents }) => !compEvents?.length,
  fresh: () => ({ params: { eventName: '', eventValue: '' } }),
  row: () => import('./calls/CompEventRow.vue'),
  check: ({ params }) => (params?.eventValue ? undefined : '请选择需要触发的事件'),
} satisfies ActionEditor<'setCompEvent'>
