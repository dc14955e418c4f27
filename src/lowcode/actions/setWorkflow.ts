import { openTab } from '@/commons/addresses/openWebPage'
import { hasShell } from '@/commons/shell/host'
import { getMenuId } from '../service/pageAddress'
import { pageContext } from '../service/tokens'
import type { Operation } from './operations'
import { openHere } from './page/jumpPage'

/** Opens the form that starts a workflow. That page reads these query parameters, so the names are fixed. */
export default ((manage, { workflowInfo }) => {
  if (!workflowInfo || !manage.mayLead()) return
  const { profile } = manage.page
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
  const uri = `${location.origin}${location.pathname}#/workflow/flowform?${pairs.join('&')}`
  // The phone app has no tabs.
  if (hasShell()) openHere(manage, uri)
  else void openTab(uri)
}) satisfies Operation<'setWorkflow'>
