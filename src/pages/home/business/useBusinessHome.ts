import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { useRoute } from 'vue-router'
import { canvasAPI, type BusinessHomeConfig } from '@/api/canvas'
import { readCopy } from '@/commons/device/keepCopy'
import { showFailure } from '@/commons/feedback/failure'
import { cameBack } from '@/commons/feedback/thisPage'
import { request } from '@/commons/http/client'
import { isPreviewed } from '@/commons/member/previewSignIn'
import { t } from '@/commons/texts/i18n'
import { newestOnly } from '@/commons/utils/calls'
import { useIsActive } from '@/commons/utils/useIsActive'
import { shownSite } from '@/components/blocks/shownSite'
import { statusOfFailure, type StatusWord } from '@/components/statusWords'
import { layoutOfTemplates } from '@/engine/layout/readLayout'
import type { CubeLayout } from '@/engine/layout/records'
import { getSite, getSiteLayout, getTemplateListApi } from '@/engine/layout/requests'
import { provideSite } from '@/engine/site'
import { useStore } from '@/store/useStore'
import { startHome } from '../start/useHomeStart'

/** The answer of a server that refuses; anything else may be better at the next try. */
const isRefusal = (failure: unknown) => {
  const { status = 0 } = (failure ?? {}) as { status?: number }
  return status >= 400 && status < 500
}

/** Members who read English may have an edition of their own. */
async function editionOf(id: string): Promise<string> {
  if (readCopy('LanguageSelection') !== 'en') return id
  try {
    const { body } = await request(canvasAPI.enHomeConfigFun, { params: { homeConfigId: id } })
    return body[0]?.id ?? id
  } catch (error) {
    console.log('English edition:', error)
    return id
  }
}

async function readLayoutOf(config: BusinessHomeConfig): Promise<CubeLayout> {
  return (
    (await getSiteLayout(config)) ??
    layoutOfTemplates(await getTemplateListApi({ businessType: 4, client: 2 }))
  )
}

/** Which sub-site's home to show, its layout, and how that stands. The one that was asked for last shows. */
export function useBusinessHome() {
  const route = useRoute()
  const { state, commit } = useStore()
  const isActive = useIsActive()

  const siteId = ref('')
  const organizationId = ref<string>()
  const layout = shallowRef<CubeLayout>()
  const status = ref<StatusWord>('loadingDetail')
  const isRefused = ref(false)
  const loading = ref(false)
  const turns = newestOnly()
  let lastShown = ''
  let lastEdition = ''
  /** Whether the other home pages are offered. */
  const offersOthers = ref(true)

  async function mayEnter(id: string) {
    const params = { id, isLogin: state.login.isLogin, ...(isPreviewed(id) && { previewFront: 1 }) }
    try {
      await request(canvasAPI.validateBranchHome, { params })
      return true
    } catch (failure) {
      if (isRefusal(failure)) return false
      throw failure
    }
  }

  /** A refused sub-site still brings its tabs, so that the member finds the way on. */
  async function load() {
    const isNewest = turns.begin()
    const id = siteId.value
    loading.value = true
    status.value = 'loadingDetail'
    try {
      const access = mayEnter(id)
      access.catch(() => undefined)
      const edition = await editionOf(id)
      if (!isNewest()) return
      lastEdition = edition
      void startHome(edition, { isSubSite: true, isPreview: isPreviewed(id) })
      const config = await getSite(edition)
      const [isOpen, found] = await Promise.all([access, readLayoutOf(config)])
      if (!isNewest()) return
      if (config.organizationId) {
        commit('SET_SWITCH_SHOW', config.switchShow === 0)
        offersOthers.value = !config.switchShow
        commit('SET_BRANCH_MARK', config.branchMark === 1)
      }
      isRefused.value = !isOpen
      commit('system/SET_BRANCH_RIGHT', !isOpen)
      commit('SET_LOCAL_CANVAS', found)
      organizationId.value = config.organizationId
      layout.value = found
    } catch (failure) {
      if (!isNewest()) return
      console.log('home of a sub-site:', failure)
      status.value = statusOfFailure(failure)
      // What is shown stays, so that only a word tells that it is not the newest.
      if (layout.value) showFailure(failure, t('lkh.103288'))
    } finally {
      if (isNewest()) loading.value = false
    }
  }

  const site = provideSite(
    () => siteId.value,
    () => organizationId.value,
  )
  async function refresh() {
    await load()
    site.round++
  }

  const wanted = computed(() => shownSite() ?? '')
  const shownFor = computed(() => `${wanted.value} ${state.system.lang}`)
  watch(
    () => (isActive.value && route.name === 'business-home' ? shownFor.value : undefined),
    next => {
      if (!next) return
      // The member comes back to what they left; by any other way it may have changed.
      const isDressed = state.home.homeSelectConfigId === lastEdition
      if (next === lastShown && layout.value) return void ((cameBack() && isDressed) || refresh())
      lastShown = next
      siteId.value = wanted.value
      layout.value = undefined
      isRefused.value = false
      offersOthers.value = true
      void load()
    },
    { immediate: true },
  )
  return reactive({ siteId, layout, status, isRefused, offersOthers, loading, load, refresh })
}
