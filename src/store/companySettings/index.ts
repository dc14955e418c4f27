import { defineModule, type Callable } from '../types'
import { actions } from './actions'
import type { OwnWatermark } from './watermark'

export interface CompanySettingsState {
  /** What is being read or has been, by rule and company: see `rulesKnown`. */
  known: Record<string, Promise<unknown>>
  /** The company's marks, once they were read in this visit. */
  watermark?: OwnWatermark
}

/**
 * Reads the company's rules once after the sign-in, so that pages find them in the store or on the device instead of
 * asking the server again.
 */
const companySettings = defineModule({
  state: (): CompanySettingsState => ({ known: {}, watermark: undefined }),
  mutations: {
    /** An administrator may have changed them. */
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
