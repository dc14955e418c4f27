import type { AccessTokenReply } from '@/api/login'
import type { Commit } from '../types'
import type { SignIn } from './state'

/** The last sign-in form that was sent, without the password. */
export interface LoginData {
  /** The account, or the phone number for a sign-in by SMS code. */
  username: string
  /** True for an account with a password, false for a phone number with an SMS code. */
  displayDynamic: boolean
  company_name: string
  login_method: string
  terminal: string
  system: string
  client_id: number
  /** The page to open after the sign-in. */
  loginPath?: string
}

/**
 * Sets the signed-in member after any kind of sign-in. Removes all data of the previous member. `form` is missing for a
 * sign-in by messenger or face.
 */
export function commitSignIn(
  commit: Commit,
  reply: AccessTokenReply,
  form?: LoginData,
  handle?: SignIn['handle'],
) {
  commit('USER_SIGNIN', {
    expire: reply.expires_in,
    tokenType: reply.token_type,
    accessToken: reply.access_token,
    handle,
  })
  // The member is unknown until the settings are loaded.
  commit('SET_CURRENT_USER')
  commit('CACHE_LOGIN', {
    _uname: form?.username ?? '',
    _upwd: '',
    _companyname: form?.company_name ?? '',
    PASSWORD_TYPE: form?.login_method ?? '',
    displayDynamic: form?.displayDynamic ?? '',
    userid: reply.userid,
    ...(form && { terminal: form.terminal, system: form.system, client_id: form.client_id }),
  })
  commit('HOME_EMPTY_ALL_DATAS')
  commit('CLEAR_KEEP_ROUTE')
}
