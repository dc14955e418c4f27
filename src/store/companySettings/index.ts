import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

/**
 * Reads the company's rules once after the sign-in, so that pages find them in the store or on the device instead of
 * asking the server again.
 */
const companySettings = defineModule({
  state: () => ({}),
  actions: lazyActions(
    () => import('./actions'),
    [
      'getSettingConfig',
      'courseCompleteRule',
      'getCourseRule',
      'getOldCourseRule',
      'preventConfig',
      'promptlyConfig',
    ],
  ),
})
export default companySettings

declare module '../types' {
  interface Actions extends Callable<typeof companySettings.actions> {}
}
