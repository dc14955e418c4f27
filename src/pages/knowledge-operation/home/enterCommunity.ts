import type { RouteLocationRaw } from 'vue-router'
import { rootVm } from '@/commons/rootView'
import { shareAcountsHotApi } from '@/store/knowledgeOperation/requests'

/** The company may close the community, or hide its circles. One that it never set, or that cannot be read, closes nothing. */
export async function enterCommunity(): Promise<RouteLocationRaw | true> {
  const rule = await shareAcountsHotApi().catch(() => undefined)
  if (!rule) return true
  const { knowledgeOpenStatus, knowledgeCircleShowSwitch } = rule
  rootVm.$store.commit('knowledgeOperation/setCommunityIsOpen', Number(knowledgeCircleShowSwitch) === 1)
  return parseInt(String(knowledgeOpenStatus), 10) ? true : { name: 'not-permission' }
}
