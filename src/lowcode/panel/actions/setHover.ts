/*
 * Describes the hover style action, which is tied to the "hover" event and its button instead of
 * the general menu. A new one has no target and neutral style options, and its dialog must be
 * confirmed before it is added.
 */
import type { ActionEditor } from '../bindings/actionEditors'

/** Changes the style of a component while the pointer is over this one. */
export default {
  label: 'Hover样式',
  onlyFor: { event: 'hover', button: '添加组件样式项' },
  fresh: () => ({
    params: {
      target: undefined,
      options: {
        scale: 'not',
        bg: 'not',
        background: '',
        shadow: 'not',
        display: 'not',
        fontColor: 'not',
        color: '',
      },
    },
  }),
  row: () => import('./hover/HoverRow.vue'),
  modal: () => import('./hover/HoverModal.vue'),
  asksFirst: true,
  // A target that was never chosen and one that was deleted both match no uid, so they give the
  // same message.
  check: ({ params }, { components }) =>
    components.some(({ compAttr }) => compAttr.uid === params?.target) ? undefined : '组件不存在，请重新选择',
} satisfies ActionEditor<'setHover'>
