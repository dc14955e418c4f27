/*
 * Describes the action that opens a page: its starting values, its editors, its check and its
 * texts. A new one has no page id, so check asks for a page first.
 */
import { jumpWay, type JumpParams } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource, notFound } from '../bindings/pageParts'
import { newPopConfig } from './jumps/popConfigs'

/** Opens another configured page. */
export default {
  label: '跳转页面',
  isPageAction: true,
  place: 10,
  designer: 'page-designer',
  fresh: () => ({
    params: {
      targetPage: { paramConfig: [], returnConfig: [], returnActions: [], userReturnActions: [] },
      jumpWay: jumpWay.popup,
      renderMode: 'notIframe',
      jumpPopConfig: newPopConfig(),
    },
  }),
  row: () => import('./jumps/JumpRow.vue'),
  modal: () => import('./jumps/JumpModal.vue'),
  check({ params }, parts) {
    const { targetPage } = (params ?? {}) as Partial<JumpParams>
    if (!targetPage?.id) return '请选择要跳转的页面'
    // Return values are only looked at if findMissingSource finds nothing, so the message names a
    // single row, by its code if leftName is empty.
    const row = findMissingSource(targetPage.paramConfig, parts) ?? parts.findMissing(targetPage.returnConfig)
    return row && `${row.leftName || String(row.code)}${notFound}`
  },
  texts({ params }) {
    const { jumpWay: way, jumpPopConfig, targetPage } = (params ?? {}) as Partial<JumpParams>
    // The dialog title is listed only for a popup whose titleWay is 2.
    const hasTitle = way === jumpWay.popup && jumpPopConfig?.titleWay === 2
    return [
      ...(hasTitle ? [{ path: '-【设置】-弹窗标题', owner: jumpPopConfig, key: 'title' }] : []),
      { path: '-系统活动关闭', actions: targetPage?.returnActions },
      { path: '-用户手动关闭', actions: targetPage?.userReturnActions },
    ]
  },
} satisfies ActionEditor<'setSystemAction'>
