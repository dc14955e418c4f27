/*
 * Defines the state and mutations of a store module and registers it at run time. Most mutations
 * come from two small factories, one that replaces a whole field and one that replaces a single
 * panel's entry in a field keyed by `newID`. `emptyState` is the one source of initial values: it
 * types the state, fills it at registration, and supplies what clearing and `REPLACE_STATE` put
 * back. `registerCenterStore` has to run before anything is committed here.
 */
import { fromJson } from '@/commons/device/fromJson'
import { untypedStore } from '@/store/runtimeModules'
import type { AppStore } from '@/store/types'

const name = 'engine/center'

/** What directors' and experts' panels share. Push objects and audiences are kept as JSON text. */
const emptyState = () => ({
  expertInfo: {} as object,
  directorId: '',
  directorDetail: {} as object,
  studyList: {} as Record<string, unknown>,
  formStudyList: {} as Record<string, unknown>,
  listTabType: 1,
  studyManagementList: {} as Record<string, unknown>,
  currentEditItem: {} as object,
  editItem: {} as { pushDetail?: object; positionByMember?: unknown[]; baseInfo?: object },
  pushId: '',
  showDetailConfig: {} as Record<string, unknown>,
  attachments: '' as unknown,
  attachments_preview: [] as unknown[],
  pushObjects: '',
  audienceItems: '',
  pushRecordId: '',
  personnelDetailQuery: '' as string | object,
  activeTabKey: {} as Record<string, unknown>,
})
export type CenterState = ReturnType<typeof emptyState>
type Field = keyof CenterState

/**
 * Makes a mutation whose payload is the new value itself. `F` ties the value's type to the field,
 * and `void` keeps the assignment's result from being returned.
 */
const sets =
  <F extends Field>(field: F) =>
  (state: CenterState, value: CenterState[F]) =>
    void (state[field] = value)

/** Sets the entry of one panel; those of the others stay. */
const setsOfPanel =
  (
    field: 'studyList' | 'formStudyList' | 'studyManagementList' | 'showDetailConfig' | 'activeTabKey',
    key: 'list' | 'val' | 'key',
  ) =>
  (state: CenterState, payload: { newID: string; list?: unknown; val?: unknown; key?: unknown }) =>
    void (state[field] = { ...state[field], [payload.newID]: payload[key] })

/**
 * Puts the named fields back to their initial values and leaves the others alone. Names that the
 * state does not have are dropped: `['pushId', 'other']` resets `pushId` and adds no `other`.
 */
const clear = (state: CenterState, fields: readonly string[]) => {
  // A new call gives new objects, so a cleared field shares nothing with an earlier state.
  const initial: Record<string, unknown> = emptyState()
  Object.assign(state, Object.fromEntries(fields.filter(f => f in initial).map(f => [f, initial[f]])))
}

interface EditItem {
  pushDetail?: { pushObjects?: unknown }
  audiences?: unknown[]
  positionByMember?: unknown[]
}

const mutations = {
  SET_EXPERT: sets('expertInfo'),
  SET_DIRECTOR_ID: sets('directorId'),
  SET_DIRECTOR_DETAIL: sets('directorDetail'),
  SET_DIRECTOR_STUDYLIST: setsOfPanel('studyList', 'list'),
  SET_DIRECTOR_FORMSTUDYLIST: setsOfPanel('formStudyList', 'list'),
  SET_DIRECTOR_LIST_TAB_TYPE: sets('listTabType'),
  SET_DIRECTOR_MANAGEMENT_LIST: setsOfPanel('studyManagementList', 'list'),
  SET_CLEAR: clear,
  SET_DIRECTOR_CLEARR_EDIT_ITEM: (state: CenterState) =>
    clear(state, ['audienceItems', 'pushObjects', 'currentEditItem', 'editItem']),
  SET_DIRECTOR_CURRENT_EDIT_ITEM: sets('currentEditItem'),
  // Merges into `editItem`, so a `baseInfo` set before survives. Audiences are always overwritten,
  // with `'[]'` when none are given, while `pushObjects` keeps its former text if the detail
  // brings none.
  SET_DIRECTOR_EDIT_ITEM(
    state: CenterState,
    { pushDetail = {}, audiences = [], positionByMember = [] }: EditItem,
  ) {
    state.editItem = { ...state.editItem, pushDetail, positionByMember }
    state.audienceItems = JSON.stringify(audiences)
    if (pushDetail.pushObjects) state.pushObjects = JSON.stringify(pushDetail.pushObjects)
  },
  SET_DIRECTOR_EDIT_ITEM_BASEINFO: (state: CenterState, baseInfo: object) =>
    void (state.editItem = { ...state.editItem, baseInfo }),
  SET_DIRECTOR_PUSH_PACKAGE_ID: sets('pushId'),
  SET_DIRECTOR_SHOW_DETAIL_CONFIG: setsOfPanel('showDetailConfig', 'val'),
  SET_DIRECTOR_ATTACHMENTS: sets('attachments'),
  SET_DIRECTOR_ATTACHMENTS_PREVIEW: sets('attachments_preview'),
  SET_DIRECTOR_PUSHOBJECTS: (state: CenterState, list: unknown[]) =>
    void (state.pushObjects = JSON.stringify(list)),
  SET_DIRECTOR_AUDIENCES: (state: CenterState, list: unknown[]) =>
    void (state.audienceItems = JSON.stringify(list)),
  SET_PUSHRECORD: sets('pushRecordId'),
  // An absent query, or one without keys, falls back to what the session storage holds under
  // `studyDetail`, with `{}` as the default.
  SET_PERSONNELDETAIL_QUERY: (state: CenterState, query?: object) =>
    void (state.personnelDetailQuery =
      query && Object.keys(query).length
        ? query
        : fromJson<object>(sessionStorage.getItem('studyDetail') ?? undefined, {})),
  SET_DIRECTOR_ACTIVE_KEY: setsOfPanel('activeTabKey', 'key'),
}

/** Registers the module with the first panel; its names carry their own prefix, as all do in this store. */
export function registerCenterStore(store: AppStore) {
  const anyStore = untypedStore(store)
  // Every panel calls this during its setup; registering again would replace the filled state with
  // an empty one.
  if (anyStore.hasModule(name)) return
  // `SET_EXPERT` is committed as `engine/center/SET_EXPERT`. `REPLACE_STATE` stays without the
  // prefix, so a commit of the bare name reaches this module too.
  anyStore.registerModule(name, {
    state: emptyState,
    mutations: {
      ...Object.fromEntries(Object.entries(mutations).map(([key, change]) => [`${name}/${key}`, change])),
      // Whoever signs in next finds nothing of the one before.
      REPLACE_STATE: (state: CenterState) => void Object.assign(state, emptyState()),
    },
  })
}
