import type { CurrentUser } from '@/api/records'
import { defineModule, type Callable, type Readable } from '../types'

interface State {
  /** How many callers are showing the shared loader. */
  masks: number
  inputFlag: boolean
  currentUser: CurrentUser | null
  /** Whether each configured page has its own store module. */
  registerVuex: boolean
  /** A counter for the names of these modules. */
  renderInsTotal: number
  /** The layout of the last shown home page of a sub-site. */
  localCanvas: { renderList: Record<string, { compAttr?: object }>[] } | null
  /** Whether the sub-site lets members switch between home pages. */
  switchShow: boolean
}

export const root = defineModule({
  state: (): State => ({
    masks: 0,
    inputFlag: false,
    currentUser: null,
    registerVuex: true,
    renderInsTotal: 0,
    localCanvas: null,
    switchShow: false,
  }),
  mutations: {
    MASK: state => void state.masks++,
    UNMASK: state => void (state.masks = Math.max(0, state.masks - 1)),
    SET_SWITCH_SHOW: (state, flag: boolean) => void (state.switchShow = flag),
    SET_LOCAL_CANVAS: (state, layout: State['localCanvas']) => void (state.localCanvas = layout),
    COUNT_RENDER_INSTANCE: state => void state.renderInsTotal++,
    /** Whether a comment field has the focus: pages then make room for the keyboard. */
    INPUT_FLAG: (state, flag: boolean) => void (state.inputFlag = flag),
  },
  getters: {
    cloudFileOpenFlag: (_state, _getters, { sys }) => Boolean(sys.settingData.cloudFileOpenFlag),
    viewUrl: (_state, _getters, { sys }) =>
      sys.settingData.resourceConfigs?.find(({ id }) => id === 'default')?.viewUrl ?? '',
    payConfigIsOpen: (_state, _getters, { sys }) => Number(sys.payConfig?.paySwitch) === 1,
    currencyName: (_state, _getters, { sys }) => sys.currency.currencyName,
    /** Whether the member's home page is that of a sub-site. */
    isBusinessCompany: (_state, _getters, { sys }) => sys.branchMark,

    // Only code outside the client calls what follows.
    /** The member's progress in the open section. */
    currentProgress: (_state, _getters, { study }) =>
      study.courseProgress.find(({ resourceId }) => resourceId === study.activeSection),
  },
})

declare module '../types' {
  interface RootState extends State {}
  interface Mutations extends Callable<typeof root.mutations> {
    /** Resets the store, except for the sign-in and modules that were registered at run time. */
    REPLACE_STATE(): void
  }
  interface Getters extends Readable<typeof root.getters> {}
}
