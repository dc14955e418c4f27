import { defineModule, type Callable } from '../types'
import { actions } from './actions'

export interface CompanySettingsState {
  /** What is being read or has been, by rule and company: see `rulesKnown`. */
  known: Record<string, Promise<unknown>>
}

/**
 * Reads the company's rules once after the sign-in, so that pages find them in the store or on the device instead of
 * asking the server again.
 */
const companySettings = defineModule({
  state: (): CompanySettingsState => ({ known: {} }),
  mutations: {
    /** An administrator may have changed them. */
    FORGET_PAGE_RULES: state => void (state.known = {}),
  },
  actions,
})
export default companySettings

declare module '../types' {
  interface Mutations extends Callable<typeof companySettings.mutations> {}
  interface Actions extends Callable<typeof companySettings.actions> {}
}
