import type { App } from 'vue'
import { lowcodeAPI, type ConfiguredPage, type PageUser } from '@/api/lowcode'
import { request } from '@/commons/http/client'
import { loadCode } from '@/commons/settings/lostCode'
import { within } from '@/commons/utils/calls'
import type { ComponentNode } from '../records/nodes'
import { dataKinds } from '../records/references'
import { nodesByUid } from '../values/nodes'
import { currentCompanyId } from '../service/pageAddress'
import { isPreview } from '../service/statusHandlers'
import { loadComponents } from './components'
import { withDebugNodes } from './debugNodes'
import { takeParams, withValues } from './handedParams'
import { lookUp } from './claims'
import type { PageInterface } from './pageInterface'
import { freshPageState, type WebSiteState } from './pageModule'
import { pageTexts } from './pageTexts'
import { systemPlace } from './places'
import { prepareNodes } from './prepareNodes'
import { shareStorage } from './shareStorage'
import { readPage } from '../stored/readStored'
import { getCurrentUserDetail, getSystemVariables, knownUser, systemVariablesFor } from './systemVariables'

/** Loaded on demand, as most pages use no outside libraries. */
export const useOuterLibraries = async (app: App, nodes: ComponentNode[], page?: PageInterface) =>
  [...nodesByUid(nodes).values()].some(({ compAttr }) => compAttr.origin) &&
  (await loadCode(() => import('../libraries/outerLibraries'))).initOuterComponentLibrarys(app, nodes, page)

/** Whether a page uses the member's position, for example as a filter. */
const refersToPosition = (text: string) => new RegExp(`\\b${dataKinds.system},[\\\\"]*job(Id)?\\b`).test(text)

/** The page's settings for the store, with the values of its parameters. */
export function storedState(
  config: Omit<ConfiguredPage, 'pageInfor'>,
  pageKey: string,
  params: Record<string, unknown> = {},
): Partial<WebSiteState> {
  const { variableConfig = [], paramList = [], cacheList = [], ...settings } = config.settings[pageKey] ?? {}
  return {
    AppName: config.name,
    AppInfor: { ...config.settings, ...(config.styleConfig && { styleConfig: config.styleConfig }) } as never,
    VarMap: {
      variableConfig: structuredClone(variableConfig),
      paramList: withValues(paramList, params),
      cacheList,
    },
    returnParams: settings.returnParams ?? [],
    pullRefresh: settings.pullRefresh,
    pageEvents: config.pageEvents,
    processFuncs: config.processFuncs ?? [],
    Global: config.global,
    CurrentApps: config.currentApps,
    pageActions: config.pageActions,
    permissionsInfo: config.permissionsInfo,
    codeMesage: config.errorMessages,
  }
}

/** Loads the stored page. Its `text` is used to notice changes. */
export async function readStoredPage(id: string, page: string) {
  const { body } = await request(lowcodeAPI.page, { params: { id, page }, keepsNull: true })
  return { stored: body, text: JSON.stringify(body) }
}

/**
 * Loads a page with everything it needs, and writes it to the store. `isWanted` is asked before that, as the page may
 * have become unwanted meanwhile (race).
 */
export async function initService(
  app: App,
  page: PageInterface,
  pageKey: string,
  asked: ReturnType<typeof readStoredPage>,
  query: Record<string, string>,
  pageVariable: Record<string, unknown> = {},
  isWanted: () => Promise<boolean>,
): Promise<ConfiguredPage | undefined> {
  shareStorage()
  const { pageId: id, profile } = page
  const handed = page.opener?.params ?? takeParams(id)
  const texts = pageTexts(currentCompanyId())
  const askedUser = getCurrentUserDetail()
  const [{ stored, text }, quick] = await Promise.all([asked, within(askedUser, 1000)])
  // The client doesn't know the member's position, so this request is worth a longer wait.
  const user = quick ?? (refersToPosition(text) ? await within(askedUser, 15_000) : undefined)
  const body = readPage(stored)
  const nodes = prepareNodes(withDebugNodes(body.pageInfor, profile), id, profile)
  const libraries = useOuterLibraries(app, nodes, page).then(() => void page.libraries.value++)
  await Promise.all([
    texts.load(body.currentApps.appId),
    loadComponents(nodes),
    // After five seconds the page is shown without the library. Its components appear later.
    within(libraries, 5000),
  ])

  const variables = (user?: PageUser) =>
    getSystemVariables(systemVariablesFor(body.currentApps), query, user, profile)
  if (!(await isWanted())) return undefined
  page.load({
    ...freshPageState(),
    ...storedState(body, pageKey, { ...pageVariable, ...handed }),
    PageInfor: nodes,
    systemList: variables(user ?? knownUser()),
    isPreview: isPreview(),
    fieldsRule: body.fieldsRule ?? {},
    i18nConfig: body.i18nConfig ?? [],
  })
  if (!user && knownUser())
    void lookUp(page, [systemPlace], async () => {
      const found = (await askedUser) ?? (await getCurrentUserDetail())
      if (found) page.setSystemList(variables(found))
    })
  return body
}
