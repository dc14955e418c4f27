import { useTimeoutFn } from '@vueuse/core'
import { computed, ref, watch } from 'vue'
import { useRoute, useRouter } from 'vue-router'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import { useScrollPosition } from '@/components/list/useScrollPosition'
import { useStore } from '@/store/useStore'
import type { HomeState } from '@/store/home/state'
import { homeEntry } from './start/homeEntry'
import { startHome } from './start/useHomeStart'

/** Blocks appear once this many have answered, while the others go on loading. */
const enoughBlocks = 3

/** The home has one place, whatever tabs other lists have. */
export const homeTab = ''

/** Lists that are opened from the home begin at their top. */
const forgetScrollPositions = () => void (rootVm.global.listPageScrollTop = { tabelSelectValueSave: '' })

const hasItems = (list: object) =>
  Object.values(list).some(entry => !Array.isArray(entry) || entry.length > 0)

/** No block holds an item. */
function isHomeEmpty(home: HomeState) {
  return ![
    home.homeBigBannerDatas,
    home.homeSmallBannerDatas,
    home.homeNav,
    home.homeLayoutDatas,
    home.homeHotDatas,
    home.homeNewDatas,
    home.homeTeacherBillBoradDatas,
    home.homeGuessYouLikeDatas,
    home.homeHotNewCourseAndSubject,
    home.homeBranchShowlist,
    home.homeKnowledgeEnjoylist,
    home.homeKnowledgeContentlist,
    home.homeKnowledgeCirclelist,
  ].some(hasItems)
}

/** The home page, in the language, whose blocks the store holds. */
let loadedHome = ''

/** Loads the home page at each visit, and knows when there is enough to show. */
export function useHomeLoad() {
  const route = useRoute()
  const router = useRouter()
  const { state, commit, dispatch } = useStore()
  const home = computed(() => state.home)
  const scrollPosition = useScrollPosition(() => homeTab)
  const loading = ref(false)
  const { start: endSoon, stop: keepLoading } = useTimeoutFn(() => (loading.value = false), 300, {
    immediate: false,
  })

  const wanted = () => `${homeEntry.value?.id} ${state.system.lang}`
  /** The member comes back to what they left: it stays, place and all, until the new blocks arrive. */
  const isReturn = () =>
    home.value.homeLoadEnd && home.value.homeSortDatas.length > 0 && wanted() === loadedHome

  function visit() {
    const isBack = isReturn()
    loadedHome = wanted()
    if (isBack) {
      const left = scrollPosition.read()
      forgetScrollPositions()
      scrollPosition.write(left)
    }
    return getHomeFirstAjax({ init: !isBack })
  }

  /** Where no blocks stand, the page itself says so and offers another try. */
  function fail() {
    commit('HOME_LOAD_STATUE', 'loadError')
    endSoon()
    if (home.value.homeLoadEnd) toast(t('lkh.103288'))
  }

  /** With `init` the blocks shown go first; else they stay until the new ones arrive. */
  async function getHomeFirstAjax({ init = false } = {}) {
    const entry = homeEntry.value
    if (!entry) return
    keepLoading()
    loading.value = true
    if (init) {
      forgetScrollPositions()
      commit('HOME_EMPTY_ALL_DATAS')
      commit('CLE_SET_NEWS_LIST')
      commit('HOME_LOAD_END', false)
    }
    commit('HOME_LOAD_STATUE', 'loading')
    /** The member has gone on to another home page meanwhile. */
    const isLeft = () => entry !== homeEntry.value
    await startHome(entry.id, {
      onHome({ id: homeConfigId, organizationId: organization }) {
        if (isLeft()) return
        dispatch('getHomeTemplate', { homeConfigId, organization }).catch(() => isLeft() || fail())
      },
    })
    if (home.value.homeLoadStatue === 'loadError') fail()
  }

  watch(
    () => home.value.homeAjaxCount,
    outstanding => {
      const started = home.value.homeAjaxCountSave ?? 0
      if (outstanding === null) return
      if (outstanding > 0 && started - outstanding < enoughBlocks) return
      const isEmpty = outstanding === 0 && isHomeEmpty(home.value)
      commit('HOME_LOAD_END', !isEmpty)
      if (isEmpty) commit('HOME_LOAD_STATUE', 'notDatas')
      if (outstanding === 0) commit('HOME_SUB_HOME_AJAX_COUNT_SET', null)
      endSoon()
    },
  )
  const startsWhole = isReturn()
  watch(homeEntry, visit, { immediate: true })

  /** Begins anew with the question which home page to show: it may be the one that had no answer. */
  async function retry() {
    commit('HOME_LOAD_STATUE', 'loading')
    await router.replace({ path: route.path, query: route.query, force: true })
  }
  const refresh = () => (home.value.homeLoadEnd ? getHomeFirstAjax() : retry())

  return { home, loading, refresh, retry, startsWhole }
}
