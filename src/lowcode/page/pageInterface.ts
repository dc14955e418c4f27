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
 * One page as its components reach it: its data by their names, and the changes to them. Bound to the page's own store
 * module, whichever that is.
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
      // What was on its way when the page was left has nobody to tell.
      if (!isClosed && store.hasModule(nameSpace)) store.commit(`${nameSpace}/${name}`, payload)
    }
  return {
    nameSpace,
    pageId,
    outerPageId: pageId,
    profile,
    opener,
    /** Its place on the member's way: what it has begun leads on from there alone. */
    here: thisPage(),
    /** The member has left it, though its address may still be open, as that below a pop-up is. */
    isGone: false,
    /** Rises when outside libraries are there. */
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
    /** The same page was opened anew in its place. */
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
    // So libraries of the page centre call them.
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

/** What references and conditions of a page may read; inside a list also the record of the item. */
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

/** What a render container offers to everything that it draws. Outside libraries ask for it by this name too. */
export interface RenderContainer {
  pageInterface: PageInterface
  trigFunc: TrigFunc
  initCompEventManageInstance: () => EventManage
  /**
   * Opens the page anew where it was changed, or `always`, whatever the member has left on it. The answer is what it is
   * from then on.
   */
  reload(always?: boolean): Promise<PageInterface>
}
export const containerName = 'paasRenderContainer'

export const useRenderContainer = () => inject<() => RenderContainer>(containerName)!()

/** The page around a component. */
export const usePage = (): PageInterface => useRenderContainer().pageInterface
