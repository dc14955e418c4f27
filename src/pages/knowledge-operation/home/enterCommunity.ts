import type { RouteLocationRaw } from 'vue-router'
import { rootVm } from '@/commons/rootView'
import { sideAnswer } from '@/commons/utils/calls'
import { shareAcountsHotApi } from '@/store/knowledgeOperation/requests'

/** The company may close the community, or hide its circles. One that it never set, or that cannot be read, closes nothing. */
export async function enterCommunity(): Promise<RouteLocationRaw | true> {
  let isOpen = true
  await sideAnswer(shareAcountsHotApi(), rule => {
    if (!rule) return
    const { knowledgeOpenStatus, knowledgeCircleShowSwitch } = rule
    rootVm.$store.commit('knowledgeOperation/setCommunityIsOpen', Number(knowledgeCircleShowSwitch) === 1)
    isOpen = Boolean(parseInt(String(knowledgeOpenStatus), 10))
  })
  return isOpen || { name: 'not-permission' }
}
