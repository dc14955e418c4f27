import { computed, onActivated, ref } from 'vue'
import { useRoute } from 'vue-router'
import { canvasAPI, portalAPI, type PageConfig } from '@/api/canvas'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { isPreviewed } from '@/commons/member/previewSignIn'
import { dynamicCss, initSkin } from '@/commons/settings/skins'
import { mergePageDictionary } from '@/commons/texts/pageDictionary'
import { useRecord } from '@/components/record/useRecord'
import { getCanvasBatch } from '@/engine/layout/requests'
import { useStore } from '@/store/useStore'
import {
  fromCanvas,
  fromPortal,
  fromReference,
  isConfigured,
  pagesFor,
  pagesForPreview,
  type CenterPage,
} from './centerPages'
import { visitorLayout } from './visitorLayout'

async function readPages(config: PageConfig): Promise<CenterPage[]> {
  const { pageRelation = [], pageInit } = config
  if (isConfigured(config)) {
    if (pageInit !== 1) return pageRelation.map(fromReference)
    const { body } = await request(portalAPI.template, { headers: { permitEnable: 'false' } })
    return (body || []).map(page => fromReference(fromPortal(page)))
  }
  const ids = pageRelation.map(({ canvasPageConfigId }) => canvasPageConfigId).join(',')
  return ids ? (await getCanvasBatch({ ids })).map(fromCanvas) : []
}

/** The pages that administrators arranged for the member's roles, and the one that is shown. */
export function useCenter() {
  const route = useRoute()
  const { state, dispatch } = useStore()
  /** The address may name pages that an administrator looks at. The tab of the home names none. */
  const previewOf = () => (isPreviewed(String(route.query.id)) ? String(route.query.id) : '')
  const previewId = ref(previewOf())
  onActivated(() => (previewId.value = previewOf()))

  async function readOwn() {
    const { currentUser } = state.sys.settingData
    const identity = dispatch('system/getIdentity', currentUser?.id ?? '')
    const path = pathWith(canvasAPI.pageCenter, { id: currentUser?.rootOrganization.id ?? '' })
    const { body: config } = await request<PageConfig>(path)
    const pages = await readPages(config)
    await Promise.all([identity, mergePageDictionary(config.id)])
    return pagesFor(pages, state.system.identity)
  }
  async function readPreview(id: string) {
    const { body: config } = await request(pathWith(canvasAPI.pageConfig, { id }))
    dynamicCss(JSON.parse(initSkin(1)!))
    const pages = await readPages(config)
    await mergePageDictionary(id)
    return pagesForPreview(pages)
  }
  const forVisitors = (): CenterPage[] => [
    { id: 'visitor', label: '', layout: visitorLayout(), client: 2, settings: {} },
  ]

  const pages = useRecord<CenterPage[]>(
    async () => {
      if (previewId.value) return readPreview(previewId.value)
      return state.login.isLogin ? readOwn() : forVisitors()
    },
    { key: () => `${state.login.isLogin} ${previewId.value}` },
  )

  const chosen = ref('')
  /** The chosen page stays while it is listed. */
  const current = computed(() => pages.value?.find(({ id }) => id === chosen.value) ?? pages.value?.[0])
  return { pages, chosen, current }
}
