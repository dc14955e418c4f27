import { rootVm } from '@/commons/rootView'
import type { HomeConfig } from '@/api/home'
import type { RuleRecord } from '@/api/system'
import { whenFree } from '@/commons/http/whenFree'
import { mergePageDictionary } from '@/commons/texts/pageDictionary'
import { newestOnly, sideAnswer } from '@/commons/utils/calls'

/** Set when the sign-in has just asked whether the password must be changed: the next start does not ask again. */
let skipsPasswordReminder = false
export const skipPasswordReminderOnce = () => void (skipsPasswordReminder = true)

/** Whoever needs one that has not come asks for it alone. */
const loadRules = () =>
  sideAnswer(rootVm.$store.dispatch('getAllRule'), ({ body }) => {
    const byKey = Object.fromEntries(body.map((rule: RuleRecord) => [rule.key, rule]))
    rootVm.$store.commit('SET_RULE_CONFIG_ALL', byKey)
  })

async function loadSettings(homeConfigId: string, onHome: (home: HomeConfig) => void, businessType: boolean) {
  const { commit, dispatch } = rootVm.$store
  const settings = dispatch('getHomeFirst', true)
  // Those of the last visit serve as well.
  await (rootVm.global.organization ? sideAnswer(settings, () => undefined) : settings)
  const home = homeConfigId ? dispatch('getHomeId', { id: homeConfigId, businessType }) : undefined
  commit('FORGET_PAGE_RULES')
  dispatch('getSettingConfig')
  if (skipsPasswordReminder) skipsPasswordReminder = false
  else if (rootVm.global.currentUser?.initSetting === 1) dispatch('getPswUpdateWindow')
  // A configuration that cannot be read has told the page already.
  await home?.then(onHome, error => console.log('home configuration:', error))
}

interface HomeStart {
  onHome?: (home: HomeConfig) => void
  /** Its tabs lead back to it, not to the company's home. */
  isSubSite?: boolean
  /** An administrator looks at it: the member's own records stay untouched. */
  isPreview?: boolean
}

/** The member may have gone on to another home page meanwhile. */
const turns = newestOnly()

/**
 * What every home page needs before it draws: rules first, then settings, then its own configuration. Whatever
 * cannot be read ends in the status picture with its retry.
 */
export async function startHome(
  homeConfigId: string,
  { onHome = () => undefined, isSubSite = false, isPreview = false }: HomeStart = {},
) {
  const { state, commit, dispatch } = rootVm.$store
  const isNewest = turns.begin()
  try {
    if (isPreview) {
      void mergePageDictionary(homeConfigId)
      await dispatch('getHomeId', { id: homeConfigId, businessType: isSubSite })
      return
    }
    if (rootVm.isLogin) await loadRules()
    if (!isNewest()) return
    rootVm.$emit('initHome')
    void mergePageDictionary(homeConfigId)
    if (rootVm.isLogin) whenFree(() => rootVm.$store.dispatch('refreshMessageNumber'))
    await loadSettings(homeConfigId, onHome, isSubSite)
  } catch (error) {
    console.log('home start:', error)
    if (!isNewest()) return
    // Blocks that are shown already stay.
    if (!state.home.homeSortDatas.length) commit('HOME_LOAD_END', false)
    commit('HOME_LOAD_STATUE', 'loadError')
  }
}
