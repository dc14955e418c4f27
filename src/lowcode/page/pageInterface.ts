import { inject, ref } from 'vue'
import { thisPage } from '@/commons/feedback/thisPage'
import { rootVm } from '@/commons/rootView'
import { untypedStore } from '@/store/runtimeModules'
import type { EventManage } from '../actions/EventManage'
import { pageProfile, type Profile } from '../profile'
import type { TrigFunc } from './events'
import type { Opener } from './opener'
import type { PageMutations, WebSiteState } from './pageModule'

type Payload<K extends keyof PageMutations> =
  Parameters<PageMutations[K]> extends [unknown, ...infer Rest] ? Rest : never

/**
 * The data of one page and all functions that change it. Components use this and never the store, as each page has
 * its own store module.
 */
export function createPageInterface(
  nameSpace: string,
  pageId: string,
  profile: Profile = pageProfile,
  opener?: Opener,
) {
  const store = untypedStore(rootVm.$store)
  const state = store.state[nameSpace] as WebSiteState
  let isClosed = false
  const change =
    <K extends keyof PageMutations>(name: K) =>
    (...[payload]: Payload<K>) => {
      // Late responses must not change a page that has been left.
      if (!isClosed && store.hasModule(nameSpace)) store.commit(`${nameSpace}/${name}`, payload)
    }
  return {
    nameSpace,
    pageId,
    outerPageId: pageId,
    profile,
    opener,
    /** The page's position in the history. It can only navigate while the member is there. */
    here: thisPage(),
    /** The member has left the page, even if its address is still open, as below a modal page. */
    isGone: false,
    /** Loads the page again, without what the member has entered. */
    beginAnew: (): unknown => undefined,
    /** Increases when outside libraries are loaded, to render their components. */
    libraries: ref(0),
    get route() {
      return rootVm.pageInstances[nameSpace]?.routObject
    },
    get pageInfor() {
      return state.PageInfor
    },
    get appInfor() {
      return state.AppInfor
    },
    get saasData() {
      return state.sassData
    },
    get varMap() {
      return state.VarMap
    },
    get systemList() {
      return state.systemList
    },
    get saasDataValidators() {
      return state.saasDataValidators
    },
    get dynamicCompAttr() {
      return state.dynamicCompAttr
    },
    get permissionsInfo() {
      return state.permissionsInfo
    },
    get errorCodeMessage() {
      return state.codeMesage
    },
    get returnParams() {
      return state.returnParams
    },
    get pageEvents() {
      return state.pageEvents
    },
    get processFuncs() {
      return state.processFuncs
    },
    get pageActions() {
      return state.pageActions
    },
    get global() {
      return state.Global
    },
    get currentApps() {
      return state.CurrentApps
    },
    get compConfigData() {
      return state.compConfigData
    },
    get isPreview() {
      return state.isPreview
    },
    get i18nConfig() {
      return state.i18nConfig
    },
    get userData() {
      return state.UserData
    },
    get fieldsRule() {
      return state.fieldsRule
    },
    get tempAppData() {
      return state.TempAppData
    },
    get compStore() {
      return state.CompStore
    },
    get copyComps() {
      return state.copyComps
    },
    get copyActions() {
      return state.copyActions
    },
    /** The page was reloaded, and another page object replaces this one. */
    close: () => void (isClosed = true),
    get isClosed() {
      return isClosed
    },
    load: change('LOAD'),
    setSaasData: change('setSaasData'),
    updateSaasData: change('updateSaasData'),
    setVarMap: change('setVarMap'),
    setSystemList: change('setSystemList'),
    addSaasValidators: change('addSaasValidators'),
    removeSaasValidators: change('removeSaasValidators'),
    // Libraries of the page centre use these names.
    addSaasValidator: change('addSaasValidators'),
    removeSaasValidator: change('removeSaasValidators'),
    handleUserData: change('handleUserData'),
    changePageInfor: change('changePageInfor'),
    setTempAppData: change('setTempAppData'),
    addCopyComp: change('addCopyComp'),
    removeCopyComp: change('removeCopyComp'),
    addCopyAction: change('addCopyAction'),
    clearCopyActions: change('clearCopyActions'),
    setDynamicCompAttr: change('setDynamicCompAttr'),
    setOrganization: change('setOrganization'),
  }
}
export type PageInterface = ReturnType<typeof createPageInterface>

/** The data that references and conditions can read. `partVariable`: the record of the item, inside a list. */
export const pageData = (
  { varMap, saasData, systemList, compConfigData, profile }: PageInterface,
  partVariable?: Record<string, any>,
) => ({
  VarMap: varMap,
  saasData,
  systemList,
  compConfigData,
  profile,
  partVariable: partVariable ?? {},
})

/** What a page provides to all its components. Outside libraries inject it by the same name. */
export interface RenderContainer {
  pageInterface: PageInterface
  trigFunc: TrigFunc
  initCompEventManageInstance: () => EventManage
  /**
   * Loads the page again if its configuration has changed. With `always`, it does so in any case, and unsaved input
   * is lost. Returns the new page object.
   */
  reload(always?: boolean): Promise<PageInterface>
}
export const containerName = 'paasRenderContainer'

export const useRenderContainer = () => inject<() => RenderContainer>(containerName)!()

export const usePage = (): PageInterface => useRenderContainer().pageInterface
