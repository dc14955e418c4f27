import { markRaw, shallowReactive } from 'vue'
import type { Module } from 'vuex'
import { fromJson } from '@/commons/device/fromJson'
import { dropCopy, keepCopy, readCopy } from '@/commons/device/keepCopy'
import type { ActionEvent, CopiedAction } from '../records/actions'
import type { I18nText } from '../records/i18nText'
import type { ComponentNode } from '../records/nodes'
import type { AppRecord, GlobalStyle, PageSettings, ProcessFunction } from '../records/pages'
import type { ParamRow } from '../records/params'
import type { PageValue, VarMap } from '../records/references'
import type { StyleConfig } from '../records/styles'
import { entryOf } from '../values/references'

/**
 * The result of a field's validation. A validator with a `uid` is skipped while its component is hidden or disabled.
 */
export type Validation =
  | {
      success: boolean
      top?: number
      /** "modal": the page shows the message. */
      type?: string
      message?: string
      messageI18n?: I18nText
      /** The element to scroll to. The uid is not enough, as cards and stages repeat it. */
      element?: Element
    }
  | undefined
export type Validator = () => Validation | Promise<Validation>
export type SaasValidator = Validator | { uid: string; validator: Validator }
/** The component that it checks. */
export const uidOf = (entry: SaasValidator) => (typeof entry === 'function' ? undefined : entry.uid)

const copyBuffers = ['pcCopyComps', 'appCopyComps', 'pcCopyLayoutComps', 'appCopyLayoutComps'] as const
export type CopyBuffer = (typeof copyBuffers)[number]

/** The clipboard is shared by all tabs, so it is always read again. */
const storedList = (key: string) => fromJson<any[]>(readCopy(key), [])

const systemVariables = {
  fullName: '当前用户名',
  id: '当前用户Id',
  companyOrganizationName: '当前机构',
  companyOrganizationId: '当前机构Id',
  organizationName: '当前部门',
  organizationId: '当前部门Id',
  job: '当前岗位',
  jobId: '当前岗位Id',
  menuId: '当前菜单Id',
  domain: '当前域名',
  token: '当前token值',
  saasDomain: '当前saas域名',
  platform: '当前平台',
  redirectUri: '站点域名',
  account: '当前用户账号',
  loginStatus: '登录状态',
}

/** The state of one page. */
export const freshPageState = () => ({
  /** Not reactive, except the attributes of each component. */
  PageInfor: markRaw<ComponentNode[]>([]),
  AppName: '',
  /** Settings by page key, and the style of all pages. */
  AppInfor: {} as Record<string, PageSettings> & { styleConfig?: StyleConfig },
  VarMap: { variableConfig: [], paramList: [], cacheList: [] } as VarMap,
  systemList: Object.entries(systemVariables).map(([id, name]): PageValue => ({
    id,
    name,
    dataType: id === 'loginStatus' ? 'LOGICAL' : 'SHORT_TEXT',
    value: undefined,
  })),
  processFuncs: [] as ProcessFunction[],
  returnParams: [] as ParamRow[],
  pageEvents: [] as ActionEvent[],
  CompStore: {} as Record<string, unknown>,
  outerCompStore: [] as unknown[],
  LayoutStore: {} as Record<string, unknown>,
  Global: {} as GlobalStyle,
  CurrentApps: {} as AppRecord,
  Tables: [] as unknown[],
  UserData: { useFields: '' } as Record<string, unknown>,
  pageActions: '',
  pageCss: '',
  defaultActions: '',
  pullRefresh: {} as PageSettings['pullRefresh'],
  TempAppData: {} as Record<string, unknown>,
  fieldsRule: {} as Record<string, unknown>,
  /** The values of the components by uid. This spelling is fixed; components read it as `saasData`. */
  sassData: shallowReactive({}) as Record<string, any>,
  /** The attributes that actions have changed, by uid. */
  dynamicCompAttr: shallowReactive({}) as Record<string, any>,
  drawerStatus: false,
  drawerUrl: '#',
  saasDataValidators: markRaw<SaasValidator[]>([]),
  permissionsInfo: {} as Record<string, (string | number)[]>,
  organization: {} as Record<string, unknown>,
  isPreview: false,
  isProcessFuncsOn: false,
  codeMesage: {} as Record<string, I18nText>,
  copyComps: Object.fromEntries(copyBuffers.map(name => [name, storedList(name)])) as Record<
    CopyBuffer,
    ComponentNode[]
  >,
  copyActions: storedList('copyActions') as CopiedAction[],
  i18nConfig: [] as unknown[],
  currentLang: 'zh_cn',
  compConfigData: [] as unknown,
  isFloat: false,
})
export type WebSiteState = ReturnType<typeof freshPageState>

/** Writes only changed values, so that only their readers are rendered again. */
function writeChanges(target: Record<string, unknown>, wanted: Record<string, unknown>) {
  for (const key of Object.keys(target)) if (!(key in wanted)) delete target[key]
  for (const [key, value] of Object.entries(wanted)) if (target[key] !== value) target[key] = value
}

export interface VarChange {
  list: 'variableConfig' | 'paramList'
  id: string
  value: unknown
}

const mutations = {
  /** `RESET` restores the initial state, `LOAD` takes the data of a loaded page. */
  RESET: (state: WebSiteState) => void Object.assign(state, freshPageState()),
  LOAD: (state: WebSiteState, loaded: Partial<WebSiteState>) => void Object.assign(state, loaded),
  setSaasData: (state: WebSiteState, data: Record<string, unknown>) => writeChanges(state.sassData, data),
  updateSaasData: (state: WebSiteState, { uid, value }: { uid: string; value: unknown }) =>
    void (state.sassData[uid] = value),
  setVarMap(state: WebSiteState, { list, id, value }: VarChange) {
    const entry = entryOf(state.VarMap[list], id)
    if (entry) entry.value = value
  },
  setSystemList: (state: WebSiteState, list: PageValue[]) => void (state.systemList = list),
  addSaasValidators: (state: WebSiteState, validator: SaasValidator) =>
    void state.saasDataValidators.push(validator),
  removeSaasValidators: (state: WebSiteState, validator: SaasValidator) =>
    void (state.saasDataValidators = markRaw(state.saasDataValidators.filter(one => one !== validator))),
  handleUserData: (state: WebSiteState, data: Record<string, unknown>) =>
    void (state.UserData = { ...state.UserData, ...data }),
  changePageInfor: (state: WebSiteState, nodes: ComponentNode[]) => void (state.PageInfor = markRaw(nodes)),
  setTempAppData: (state: WebSiteState, { key, value }: { key: string; value: unknown }) =>
    void (state.TempAppData[key] = value),
  addCopyComp(state: WebSiteState, { buffer, node }: { buffer: CopyBuffer; node: ComponentNode }) {
    state.copyComps[buffer] = [...storedList(buffer), node]
    keepCopy(buffer, JSON.stringify(state.copyComps[buffer]))
  },
  removeCopyComp(state: WebSiteState, { buffer, node }: { buffer: CopyBuffer; node: ComponentNode }) {
    state.copyComps[buffer] = storedList(buffer).filter(({ compAttr }) => compAttr.uid !== node.compAttr.uid)
    keepCopy(buffer, JSON.stringify(state.copyComps[buffer]))
  },
  addCopyAction(state: WebSiteState, action: CopiedAction) {
    state.copyActions = [...storedList('copyActions'), action]
    keepCopy('copyActions', JSON.stringify(state.copyActions))
  },
  clearCopyActions(state: WebSiteState) {
    state.copyActions = []
    dropCopy('copyActions')
  },
  setDynamicCompAttr: (state: WebSiteState, attributes: Record<string, any>) =>
    writeChanges(state.dynamicCompAttr, attributes),
  setOrganization: (state: WebSiteState, organization: Record<string, unknown>) =>
    void (state.organization = organization),
}
export type PageMutations = typeof mutations

/** The store module of one page. Its name is chosen at run time. */
export const pageModule = (): Module<WebSiteState, unknown> => ({
  namespaced: true,
  state: freshPageState,
  mutations,
  getters: {
    pageInfor: state => state.PageInfor,
    currentApps: state => state.CurrentApps,
    pageActions: state => state.pageActions,
    tables: state => state.Tables,
    setErrcodeMessage: state => state.codeMesage,
  },
})
