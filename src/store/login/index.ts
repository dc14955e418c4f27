import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { keepMemberRecord } from './memberSettings'
import { signOutActions } from './signOut'
import { mutations, state, type LoginState } from './state'

/** Who is signed in, and every step of signing in and out. */
const login = defineModule({
  state,
  mutations,
  actions: {
    /** Loads the settings of the signed-in member again. */
    async getRASSettingAction({ dispatch }): Promise<void> {
      await keepMemberRecord(await dispatch('getSettingApi'))
    },
    // Not loaded lazily: the sign-in has to end before the page gets the refused response.
    ...signOutActions,
    ...lazyActions(
      () => import('./actions'),
      [
        'loginAction',
        'doSecondaryLoginAction',
        'getThirdOauthList',
        'getDynamicPwdAction',
        'siteAddressAction',
        'callWechatAction',
        'loginByWechatAction',
        'doWechatLogin',
        'getWechatAuth',
        'getSettingAction',
        'confirmMemberAction',
        'getMsgCodeAction',
        'validEmailLinkAction',
        'validPhoneCodeAction',
        'resetPasswordAction',
        'firstUpdatePersonPwdAction',
        'changePasswordAction',
        'registerCodeAction',
        'registerAction',
        'wechatCheckAction',
        'getRootIdByName',
        'orgFindChildsByOrgId',
        'findOrgsPicker',
        'logOff',
        'sysSaveStartImg',
        'startJump',
      ],
    ),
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
