import { defineModule, type Callable } from '../types'
import { afterSignInActions } from './afterSignIn'
import { passwordActions } from './passwords'
import { registrationActions } from './registration'
import { signInActions } from './signIn'
import { signOutActions } from './signOut'
import { startPageActions } from './startPages'
import { mutations, state, type LoginState } from './state'
import { weChatActions } from './weChat'

/** Who is signed in, and every step of signing in and out. */
const login = defineModule({
  state,
  mutations,
  actions: {
    ...signInActions,
    ...weChatActions,
    ...afterSignInActions,
    ...signOutActions,
    ...passwordActions,
    ...registrationActions,
    ...startPageActions,
  },
})
export default login

declare module '../types' {
  interface RootState {
    login: LoginState
  }
  interface Mutations extends Callable<typeof login.mutations> {}
  interface Actions extends Callable<typeof login.actions> {}
}
