import type { ActionOf, ConfirmParams } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Asks the member, and goes on by the answer. */
export default {
  row: () => import('./tips/ConfirmRow.vue'),
  modal: () => import('./tips/ConfirmConfig.vue'),
  asksFirst: true,
  check({ params }) {
    const { content, contentI18n } = (params ?? {}) as Partial<ConfirmParams>
    return contentI18n?.zhCn || content ? undefined : '请填写确认内容'
  },
} satisfies ActionEditor<ActionOf<'setSystemAction'>>
