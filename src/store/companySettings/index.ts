import { defineModule, type Callable } from '../types'
import { actions } from './actions'

/**
 * Reads the company's rules once after the sign-in, so that pages find them in the store or on the device instead of
 * asking the server again.
 */
const companySettings = defineModule({ state: () => ({}), actions })
export default companySettings

declare module '../types' {
  interface Actions extends Callable<typeof companySettings.actions> {}
}
