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
    /** Refreshes the settings of a member who is signed in already. */
    async getRASSettingAction({ dispatch }): Promise<void> {
      await keepMemberRecord(await dispatch('getSettingApi'))
    },
    // A refused request ends the sign-in before its page hears of the refusal.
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
