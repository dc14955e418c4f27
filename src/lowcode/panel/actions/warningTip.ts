/*
 * Describes the toast action, which starts as a success message without content. It is added only
 * after its dialog is confirmed.
 */
import type { ActionEditor } from '../bindings/actionEditors'

/** Shows a short message (toast). */
export default {
  label: '全局提示',
  place: 40,
  fresh: () => ({ params: { content: '', type: 'success', duration: 2, top: 60 } }),
  row: () => import('./tips/TipRow.vue'),
  modal: () => import('./tips/WarningTipModal.vue'),
  asksFirst: true,
  // Either the Chinese translation or the plain content is enough.
  check: ({ params }) => (params?.contentI18n?.zhCn || params?.content ? undefined : '提示内容必填'),
  texts: ({ params }) => [{ path: '-提示内容', owner: params, key: 'content' }],
} satisfies ActionEditor<'warningTip'>
