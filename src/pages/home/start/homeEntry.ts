import { shallowRef } from 'vue'
import type { NavigationGuardReturn, RouteLocationNormalized } from 'vue-router'
import { homeAPI } from '@/api/home'
import { askAhead } from '@/commons/http/ahead'
import { rootVm } from '@/commons/rootView'
import { mergePageDictionary } from '@/commons/texts/pageDictionary'
import { homeQueries } from '@/store/home/homeQueries'
import { codesOf } from '../scan/queryActions'
import { resolveHomeConfig } from './resolveHomeConfig'
import { skipPasswordReminderOnce } from './useHomeStart'

/** The home configuration to show; a new record for each visit, so that every return to the tab loads afresh. */
export const homeEntry = shallowRef<{ id: string }>()

/** Layouts that the engine draws, on the sub-site home. */
export const isDrawnByEngine = (type: number) => type === 1 || type === 2

function show(id: string) {
  homeEntry.value = { id }
  rootVm.$store.commit('SET_BRANCH_MARK', false)
  // Rules and settings come first, but this is what the page draws.
  askAhead(homeAPI.homeIdUrl, homeQueries.configuration(id))
  askAhead(homeAPI.homeTemplate, homeQueries.blocks(id))
  // Else these would take the connections of the first blocks.
  askAhead(homeAPI.homeBottomSetUrl, homeQueries.tabs(id))
  if (rootVm.isLogin) askAhead(homeAPI.orgNavConfig, homeQueries.organizationSwitch(id))
  void mergePageDictionary(id)
}

/** Decides which home page to show before the route opens, and keeps the navigation waiting for it. */
export async function enterHome(
  to: RouteLocationNormalized,
  from: RouteLocationNormalized,
): Promise<NavigationGuardReturn> {
  // The page's code comes while the server answers.
  void import('../HomeShell.vue')
  void import('../HomeIndex.vue')
  if (to.query.id) {
    show(String(to.query.id))
    return true
  }
  try {
    const home = await resolveHomeConfig(to.query.homeConfigId as string | undefined)
    if (isDrawnByEngine(home.type)) {
      const query = { ...codesOf(to.query), id: home.id, toHome: 'true' }
      return { name: 'business-home', query, replace: true }
    }
    if (from.name === 'login') skipPasswordReminderOnce()
    show(home.id)
  } catch (error) {
    console.log('home configuration:', error)
    const { state, commit } = rootVm.$store
    if (!state.home.homeSortDatas.length) {
      commit('HOME_LOAD_END', false)
      commit('HOME_LOAD_STATUE', 'loadError')
    }
  }
  return true
}
