import type { NavigationGuardReturn, RouteLocationNormalized } from 'vue-router'
import { openWebPage } from '@/commons/addresses/openWebPage'
import { isOutsideAddress } from '@/commons/addresses/webAddress'
import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'

/** Opens the address beside the client. The route itself is never entered: the member stays on the page of the link. */
export function openOutside(
  to: RouteLocationNormalized,
  from: RouteLocationNormalized,
): NavigationGuardReturn {
  const address = String(to.params.address)
  const { titleName, name } = to.query
  if (isOutsideAddress(address)) openWebPage(address, String(titleName || name || ''))
  else toast(t('lkh.101880'))
  return from.matched.length ? false : '/home'
}
