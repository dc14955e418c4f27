/*
 * Describes the confirmation action for the panel: its starting values, its editors, its check and
 * its texts. The actions of both answers are nested in the params, so texts passes them on too.
 */
import type { ConfirmParams } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Shows a confirmation dialog. Each answer has its own actions. */
export default {
  label: '显示确认弹框',
  isPageAction: true,
  place: 70,
  fresh: () => ({
    params: {
      type: 'info',
      title: '',
      content: '确定执行该操作？',
      showCancel: true,
      ok: { text: '确定', actions: [] },
      cancel: { text: '取消', actions: [] },
    },
  }),
  row: () => import('./tips/ConfirmRow.vue'),
  modal: () => import('./tips/ConfirmConfig.vue'),
  asksFirst: true,
  // Either the Chinese translation or the plain content is enough.
  check({ params }) {
    const { content, contentI18n } = (params ?? {}) as Partial<ConfirmParams>
    return contentI18n?.zhCn || content ? undefined : '请填写确认内容'
  },
  texts({ params }) {
    // The empty defaults let the texts be read when params is missing or lacks an answer.
    const { ok, cancel } = { ok: {}, cancel: {}, ...params } as ConfirmParams
    return [
      { path: '-弹窗标题', owner: params, key: 'title' },
      { path: '-确认框文案', owner: params, key: 'content' },
      { path: '-确认按钮文案', owner: ok, key: 'text' },
      { path: '-取消按钮文案', owner: cancel, key: 'text' },
      { path: '-确认活动', actions: ok.actions },
      { path: '-取消活动', actions: cancel.actions },
    ]
  },
} satisfies ActionEditor<'setSystemAction'>
