/*
 * Keeps the state of two designers in Vuex modules that join the root store when they are first
 * asked for. Initial state comes from functions, so a registration gets objects of its own and the
 * flow designer can be reset by running its function again. Mutations swap whole parts, merge into
 * one part or set a single field. The modules are namespaced, so a commit needs the module's name
 * in front, as in flowDesignState/nodeId.
 */
import type { Module } from 'vuex'
import { rootVm } from '@/commons/rootView'
import { untypedStore } from '@/store/runtimeModules'
import { getMenuId } from '../service/pageAddress'

/** Lists of the configuration designer that begin empty. */
const lists =
  'optionList optionItem optionOnlyCode optionType topMenuData operationData appList appOnlyCode appCategoryList classifyList portalList myapp appDetail activeAppInfo dataFieldCustom dataFieldSystem formObject dataViewForm dataViewList mixLayoutList pageCategoryList unionList allUnionList statisList slaveList refList relationList complexList statisFieldList unionMember unionOrg associationList standardObject customObject updateFormObject dataFieldTree categoryArr onlyCode objectOnlyCode formOnlyCode listOnlyCode mixLayoutOnlyCode compList Category CompListAmdin PersonalList setMainBody responseEdit transferTargetKeys i18nConfig'.split(
    ' ',
  )

const designerConfig = () => ({
  ...Object.fromEntries(lists.map(name => [name, [] as unknown])),
  storage: '',
  companyDec: { companyId: '', companyName: '', companyType: 1, init: 2 },
  menuIndex: 3,
  userObject: { errorCode: 0, errLoading: false, statusCode: 200 },
  dataViewLists: { records: [], total: 0 },
  conditionGroups: { operator: 'and', subCriteria: [] },
  dataAllArray: { tData: [], bData: [] },
})

/**
 * Run at registration and again by cleanData, so the menu id is read anew at a reset.
 */
const flowDesign = () => ({
  navData: { pageType: '', pageTypeIndex: -1, defaultIndex: -1 } as Record<string, unknown>,
  designData: { globalNodeId: 0 } as Record<string, unknown>,
  globalData: {} as Record<string, unknown>,
  designConfig: {} as Record<string, unknown>,
  apiInitData: {} as Record<string, unknown>,
  userData: {
    validate: [] as unknown[],
    objectSourse: [] as unknown[],
    globalCheck: false,
    globalCheckStatus: true,
    nodeCheck: false,
    nodeCheckStatus: false,
    activeArr: [] as unknown[],
  },
  menuId: getMenuId(),
})
type FlowDesignState = ReturnType<typeof flowDesign>

/**
 * Keys that are absent from the change stay: merging { pageType: 'a' } into navData keeps its
 * defaultIndex of -1. A key can't be removed this way.
 */
const merge =
  (part: 'navData' | 'designData' | 'globalData' | 'apiInitData' | 'userData') =>
  (state: FlowDesignState, changed: object) =>
    void Object.assign(state[part], changed)
/**
 * Replaces userData by a copy with one field changed. The field may be named differently from the
 * mutation: globalCheckResult writes globalCheckStatus.
 */
const user = (name: keyof FlowDesignState['userData']) => (state: FlowDesignState, value: unknown) =>
  void (state.userData = { ...state.userData, [name]: value })

const modules: Record<'designerConfigState' | 'flowDesignState', Module<any, unknown>> = {
  designerConfigState: { namespaced: true, state: designerConfig },
  flowDesignState: {
    namespaced: true,
    state: flowDesign,
    mutations: {
      // Replaces whole parts, unlike the merging mutations below: a loaded userData of {} drops
      // validate, activeArr and the rest until they are set again. Parts that are not in the
      // loaded data, such as menuId, stay.
      changeInitData: (state: FlowDesignState, loaded: Partial<FlowDesignState>) =>
        void Object.assign(state, loaded),
      setInitData: (state: FlowDesignState, loaded: Partial<FlowDesignState>) =>
        void Object.assign(state, loaded),
      changeNavData: merge('navData'),
      changeGlobalData: merge('globalData'),
      changeDesignData: merge('designData'),
      changeApiInitData: merge('apiInitData'),
      changeUserData: merge('userData'),
      changeActiceArr: user('activeArr'),
      validate: user('validate'),
      objectSourse: user('objectSourse'),
      globalCheckResult: user('globalCheckStatus'),
      nodeCheckResult: user('nodeCheckStatus'),
      nodeId: (state: FlowDesignState, id: number) => void (state.designData.globalNodeId = id),
      // Puts back the keys of the initial state. A key that was added beside them would remain.
      cleanData: (state: FlowDesignState) => void Object.assign(state, flowDesign()),
    },
  },
}

/** The store of the flow or configuration designer, which begins with its first use. */
export function useDesignStore(name: keyof typeof modules) {
  const store = untypedStore(rootVm.$store)
  // Registering a module again would put its initial state in place of the current one.
  if (!store.hasModule(name)) store.registerModule(name, modules[name])
  return store
}
