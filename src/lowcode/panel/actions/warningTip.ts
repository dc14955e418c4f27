import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Tells the member something for a moment. */
export default {
  row: () => import('./tips/TipRow.vue'),
  modal: () => import('./tips/WarningTipModal.vue'),
  asksFirst: true,
  check: ({ params }) => (params?.contentI18n?.zhCn || params?.content ? undefined : '提示内容必填'),
} satisfies ActionEditor<ActionOf<'warningTip'>>
