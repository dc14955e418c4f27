import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { fromJson } from '@/commons/device/fromJson'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

const key = 'mallIndex'

/** Remembers by which way the member first came into the mall. */
export function rememberMall({ name, params, query }: RouteLocationNormalized) {
  if (readCopy(key) === null) keepCopy(key, JSON.stringify({ name, params, query }))
}

/** Leads back to the mall, in place of the page that is open. */
export function returnToMall(comefrom: 'orderResult' | 'orderEvaluation') {
  const remembered = fromJson<RouteLocationRaw | null>(readCopy(key), null)
  const otherwise = {
    path: '/integral-mall/index',
    query: { comefrom, icon: 'true', routeTitle: t('lkh.107742') },
  }
  return rootVm.$router.replace(remembered || otherwise)
}
