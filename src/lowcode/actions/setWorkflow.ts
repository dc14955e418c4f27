import { getMenuId } from '../service/pageAddress'
import { pageContext } from '../service/tokens'
import type { Operation } from './operations'

/** Opens the form that starts a workflow. The names of its address are what the form's page reads. */
export default (({ page: { profile } }, { workflowInfo }) => {
  if (!workflowInfo) return
  const { id, name, nameI18n, procdefKey, formKey, status } = workflowInfo
  const query = {
    toekn: pageContext().token,
    menuId: getMenuId(),
    pKey: procdefKey,
    procdefId: id,
    formKey,
    tit: profile.translates ? JSON.stringify({ zhCn: name, i18nKey: nameI18n }) : name,
    status,
    sourceType: 'page',
  }
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
  window.open(`${location.origin}${location.pathname}#/workflow/flowform?${pairs.join('&')}`)
}) satisfies Operation<'setWorkflow'>
