import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Changes the look of a component while the pointer is over this one. */
export default {
  row: () => import('./hover/HoverRow.vue'),
  modal: () => import('./hover/HoverModal.vue'),
  asksFirst: true,
  check: ({ params }, { components }) =>
    components.some(({ compAttr }) => compAttr.uid === params?.target) ? undefined : '组件不存在，请重新选择',
} satisfies ActionEditor<ActionOf<'setHover'>>
