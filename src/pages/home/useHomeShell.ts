import type { HomeEntry } from '@/api/home'
import { canScan, offerScan } from '@/commons/scan/offerScan'
import { openSearch } from '@/commons/search/openSearch'
import { onTagsWithAlias } from '@/commons/plugin/pushManager'
import { rootVm } from '@/commons/rootView'

const searchKinds =
  'course subject class gensee knowledge-operation knowledge exam ask research match live'.split(' ')

/** Search from a list tab: only that list's kind. */
function goSearchOther() {
  const { path, query } = rootVm.$router.currentRoute.value
  const parts = path.split('/')
  const found = searchKinds.find(word => parts.some(part => part.startsWith(word)))
  return openSearch(found === 'knowledge-operation' ? 'knowledgeOperation' : found, String(query.name ?? ''))
}

/** Switches to another home page of the company: a fixed one (type 0) or a sub-site's. */
function changeOrganization(entry: HomeEntry) {
  const { state, commit } = rootVm.$store
  const isShown = state.home.homeLoadEnd && entry.id === state.home.homeSelectConfigId
  commit('HOME_SET_SELECT_HOME_NAME', entry.name)
  if (isShown) return
  const { id, type } = entry
  if (type === 0 || type === 1) commit('SYSTEM_SET_ORGANIZATION_ID_SELECT', entry)
  rootVm.$router.replace({ name: type === 0 ? 'home-index' : 'business-home', query: { id } })
  const { currentUser } = rootVm.global
  if (type !== 0 && currentUser) onTagsWithAlias(currentUser.rootOrganization.id, currentUser.id)
}

/** What the controls around the home's tab pages do. */
export const useHomeShell = () => ({
  showScanCodeBtn: canScan,
  offerScan,
  goSearchOther,
  changeOrganization,
})
