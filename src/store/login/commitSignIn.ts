import type { AccessTokenReply } from '@/api/login'
import type { Commit } from '../types'
import type { SignIn } from './state'

/** The sign-in form as its last attempt sent it, without the password. */
export interface LoginData {
  /** The account, or the phone number of a sign-in by SMS code. */
  username: string
  /** True for account and password, false for phone number and SMS code. */
  displayDynamic: boolean
  company_name: string
  login_method: string
  terminal: string
  system: string
  client_id: number
  /** A page to open after the sign-in. */
  loginPath?: string
}

/**
 * Makes a reply's member the signed-in one. Every new sign-in ends here, so that no page, block or record of the
 * member before remains. `form` is missing where nothing was typed: by messenger or face.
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
  // Whose it is, the settings tell.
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
