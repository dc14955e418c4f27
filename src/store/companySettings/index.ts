import { defineModule, type Callable } from '../types'
import { actions } from './actions'
import type { OwnWatermark } from './watermark'

export interface CompanySettingsState {
  /** Requests for settings, running or done, by setting and company: see `rulesKnown`. */
  known: Record<string, Promise<unknown>>
  /** The company's watermarks, if they were loaded in this visit. */
  watermark?: OwnWatermark
}

/** Loads the company's settings once after the sign-in. Pages then read them from the store or the device. */
const companySettings = defineModule({
  state: (): CompanySettingsState => ({ known: {}, watermark: undefined }),
  mutations: {
    /** Called to load them again: an administrator may have changed them. */
    FORGET_PAGE_RULES: state => void (state.known = {}),
    SET_WATERMARK: (state, watermark: OwnWatermark) => void (state.watermark = watermark),
  },
  actions,
})
export default companySettings

declare module '../types' {
  interface RootState {
    companySettings: CompanySettingsState
  }
  interface Mutations extends Callable<typeof companySettings.mutations> {}
  interface Actions extends Callable<typeof companySettings.actions> {}
}
