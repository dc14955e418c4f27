/*
 * Gathers the sign-in, password, registration and start-page actions into one object, which the
 * login store imports through `lazyActions`.
 */
import { getSettingAction } from './afterSignIn'
import { passwordActions } from './passwords'
import { registrationActions } from './registration'
import { signInActions } from './signIn'
import { startPageActions } from './startPages'
import { weChatActions } from './weChat'

export default {
  getSettingAction,
  ...signInActions,
  ...weChatActions,
  ...passwordActions,
  ...registrationActions,
  ...startPageActions,
}
