import { ref } from 'vue'
import type { HomeEntry } from '@/api/home'
import { checkHandler } from '@/commons/bridge'
import { scanSwitch } from '@/commons/scan/scanBridge'
import { t } from '@/commons/texts/i18n'
import { onTagsWithAlias } from '@/commons/plugin/pushManager'
import { rootVm } from '@/commons/rootView'
import { isWXWork } from '@/commons/utils/env'

const showScanCodeBtn = ref(false)

/** Scans are offered where the host can scan; messengers have entries of their own. */
async function offerScan() {
  if (rootVm.isWechat || isWXWork) return
  showScanCodeBtn.value = scanSwitch().isOn || (await checkHandler('scanCode'))
}

/** Titles of the full search's tabs, and the bottom tab whose own name fills an empty one. */
const searchTabs: Record<string, { text: string; url?: string }> = {
  course: { text: 'lkh.105055', url: '/home/course' },
  shop: { text: 'lkh.107742' },
  special: { text: 'lkh.105075', url: '/home/subject' },
  gensee: { text: 'lkh.105059', url: '/home/gensee/0' },
  exam: { text: 'lkh.105054', url: '/home/exam' },
  class: { text: 'lkh.105076', url: '/home/classlist' },
  activity: { text: 'lkh.105051', url: '/home/research' },
  knowledge: { text: 'lkh.114314', url: '/home/knowledge' },
  competition: { text: 'lkh.125011', url: '/home/match/index' },
  knowledgeOperation: { text: 'lkh.105081', url: '/home/knowledge-operation' },
  question: { text: 'lkh.105086' },
  topic: { text: 'lkh.105179' },
  expert: { text: 'lkh.105102' },
}

/** The search page starts without the results of the search before. */
function openSearch(kind: string, query: Record<string, string>) {
  rootVm.$store.dispatch('emptySearchDatas', 1)
  rootVm.$store.dispatch('searchSetHistoryShow', true)
  return rootVm.$router.push({ path: `/fullSearch/${kind}`, query })
}
const typed = (titles: Record<string, string>) => ({
  titleParams: encodeURIComponent(JSON.stringify(titles)),
  id: '1',
})

/** Search from the home tab; kind 2 is the voice search. */
function goSearch(kind: 1 | 2) {
  if (kind === 2) return openSearch('all', { id: '2' })
  const { homeBottomNavConfig } = rootVm.$store.state.home
  const nameOfTab = (url?: string) => homeBottomNavConfig.find(item => url && item.url === url)?.name ?? ''
  const titles = Object.entries(searchTabs).map(([tab, { text, url }]) => [tab, t(text) || nameOfTab(url)])
  return openSearch('all', typed(Object.fromEntries(titles)))
}

const searchKinds =
  'course subject class gensee knowledge-operation knowledge exam ask research match live'.split(' ')

/** Search from a list tab: only that list's kind. */
function goSearchOther() {
  const { path, query } = rootVm.$router.currentRoute.value
  const found = searchKinds.find(word => path.includes(word)) ?? 'all'
  const kind = found === 'knowledge-operation' ? 'knowledgeOperation' : found
  const name = String(query.name ?? '')
  const ask = { question: 'lkh.105086', article: 'lkh.105086', topic: 'lkh.105179', expert: 'lkh.105102' }
  const titles: Record<string, Record<string, string>> = {
    subject: { special: name },
    research: { activity: name },
    match: { competition: name },
    ask: Object.fromEntries(Object.entries(ask).map(([tab, key]) => [tab, t(key)])),
  }
  return openSearch(kind, typed(titles[kind] ?? { [kind]: name }))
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
  showScanCodeBtn,
  offerScan,
  goSearch,
  goSearchOther,
  changeOrganization,
})
