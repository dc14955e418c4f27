/*
 * Gathers the pages of the centre and keeps track of the one shown. The record's reader takes one
 * of three ways: a preview named by the address, the member's own pages, or a fixed layout for
 * visitors. The first two fetch a configuration, and `readPages` turns it into pages, which are
 * then filtered and sorted. Sets of configured pages also need the designer library and fill
 * `saasGlobal`, which all users of this module share.
 */
import { computed, getCurrentInstance, onActivated, ref, shallowRef } from 'vue'
import { useRoute } from 'vue-router'
import { canvasAPI, portalAPI, type PageConfig } from '@/api/canvas'
import { lowcodeAPI } from '@/api/lowcode'
import { askAhead } from '@/commons/http/ahead'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { rootVm } from '@/commons/rootView'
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
import { loadDesignerLibrary, loadRenderContainer } from './designerLibrary'
import { visitorLayout } from './visitorLayout'

/** What configured pages are told of the client and its member. */
const saasGlobal = shallowRef<Record<string, unknown>>()

/**
 * Configured sets wait for member details, library and container together; if one fails, the whole
 * read fails. Their pages come from `pageRelation` when `pageInit` is 1, else from the portal's
 * template. Other sets fetch their layouts in one batch.
 */
async function readPages(config: PageConfig, library: () => Promise<void>): Promise<CenterPage[]> {
  const { pageRelation = [], pageInit } = config
  if (isConfigured(config)) {
    const [memberDetail] = await Promise.all([
      import('@/lowcode/page/systemVariables').then(({ getCurrentUserDetail }) => getCurrentUserDetail()),
      library(),
      loadRenderContainer(),
    ])
    // Set before the pages are returned, so that it is filled by the time they are drawn.
    saasGlobal.value = { ...rootVm.global, memberDetail }
    if (pageInit !== 1) return pageRelation.map(fromReference)
    const { body } = await request(portalAPI.template, { headers: { permitEnable: 'false' } })
    return (body || []).map(page => fromReference(fromPortal(page)))
  }
  const ids = pageRelation.map(({ canvasPageConfigId }) => canvasPageConfigId).join(',')
  // Without ids no request is made.
  return ids ? (await getCanvasBatch({ ids })).map(fromCanvas) : []
}

/** The page that is probably shown first: it is read while the runtime loads. */
function askForFirst({ pageRelation = [] }: PageConfig) {
  // The roles may not be known yet, so this is a guess by `pageSort` alone: if the first page is
  // meant for lecturers only, another member gets a different one.
  const [first] = pagesForPreview(pageRelation.map(fromReference))
  if (first) askAhead(lowcodeAPI.page, { id: first.configuredPage, page: 'default' })
}

/** The pages that administrators arranged for the member's roles, and the one that is shown. */
export function useCenter() {
  const route = useRoute()
  const { state, dispatch } = useStore()
  const { app } = getCurrentInstance()!.appContext
  // A function, not a promise: after a failed early load, the call in `readPages` starts a new
  // one.
  const library = () => loadDesignerLibrary(app)
  // Only sets of configured pages wait for it.
  library().catch(error => console.log('page centre:', error))
  /** The address may name pages that an administrator looks at. The tab of the home names none. */
  const previewOf = () => (isPreviewed(String(route.query.id)) ? String(route.query.id) : '')
  const previewId = ref(previewOf())
  // A kept component does not run its setup again, so the address is read anew whenever it is
  // shown.
  onActivated(() => (previewId.value = previewOf()))

  async function readOwn() {
    const { currentUser } = state.sys.settingData
    // Started here to run beside the requests, and awaited before `state.system.identity` is read
    // below.
    const identity = dispatch('system/getIdentity', currentUser?.id ?? '')
    const path = pathWith(canvasAPI.pageCenter, { id: currentUser?.rootOrganization.id ?? '' })
    const { body: config } = await request<PageConfig>(path)
    if (isConfigured(config)) askForFirst(config)
    const pages = await readPages(config, library)
    await Promise.all([identity, mergePageDictionary(config.id)])
    return pagesFor(pages, state.system.identity)
  }
  async function readPreview(id: string) {
    const { body: config } = await request(pathWith(canvasAPI.pageConfig, { id }))
    dynamicCss(JSON.parse(initSkin(1)!))
    const pages = await readPages(config, library)
    await mergePageDictionary(id)
    return pagesForPreview(pages)
  }
  const forVisitors = (): CenterPage[] => [
    { id: 'visitor', label: '', layout: visitorLayout(), client: 2, settings: {} },
  ]

  const pages = useRecord<CenterPage[]>(
    async () => {
      // A preview goes first, whether or not somebody is signed in.
      if (previewId.value) return readPreview(previewId.value)
      return state.login.isLogin ? readOwn() : forVisitors()
    },
    { key: () => `${state.login.isLogin} ${previewId.value}` },
  )

  // Matches no page at first, so the first of the list is shown. A choice that drops out of the
  // list falls back to the first too.
  const chosen = ref('')
  /** The chosen page stays while it is listed. */
  const current = computed(() => pages.value?.find(({ id }) => id === chosen.value) ?? pages.value?.[0])
  return { pages, chosen, current, saasGlobal }
}
