/*
 * Builds a readable title from an action's type and, if it has one, its subtype. Labels come from
 * the shared tables first and from the local list second.
 */
import type { ActionConfig } from '../../records/actions'
import { actionTypeLabels, pageActionOptions } from '../../records/actionTables'

const otherLabels: Record<string, string> = {
  stopActions: '结束活动',
  setImExport: '导入导出',
  setWorkfSubmit: '提交流程',
  setHover: 'Hover样式',
  setCustomPageEvent: '自定义事件',
  setCompEvent: '触发组件事件',
  refresh: '刷新当前页面',
  import: '导入方案',
  export: '导出方案',
  taskList: '任务队列',
}

/** What administrators call an action. */
export function actionTitle(action: ActionConfig) {
  // Without a subtype this is '', which finds no local label. An unknown type is shown as its raw
  // code, whereas an unknown subtype is dropped.
  const subType = 'subType' in action ? action.subType : ''
  const sub = pageActionOptions.find(({ value }) => value === subType)?.label ?? otherLabels[subType]
  return [actionTypeLabels[action.type] ?? otherLabels[action.type] ?? action.type, sub]
    .filter(Boolean)
    .join(' · ')
}
