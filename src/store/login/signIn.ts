import { loginAPI } from '@/api/login'
import { readCopy } from '@/commons/device/keepCopy'
import { postJson, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { settings } from '@/commons/settings/settings'
import type { Context } from '../types'
import { commitSignIn, type LoginData } from './commitSignIn'
import type { LoginState } from './state'

type LoginContext = Context<LoginState>

/** The parameters of a sign-in request. Which ones are needed depends on the type of sign-in. */
export interface SignInParams {
  username: string
  pword?: string
  dynamicPassword?: string
  company_name: string
  captcha?: string
  captchaKey?: string
  [field: string]: unknown
}

export interface SecondFactorParams {
  factorMark: string
  factorType: '0' | '1'
  encrypt: true
  /** The SMS code, for factor type "0". */
  dynamicPassword?: string
  /** The password, for factor type "1". */
  pword?: string
}

export interface SmsCodeParams {
  username: string
  company_name: string
  /** From the response that asked for a second factor. */
  factorMark?: string
  factorLogin?: true
}

/** For accounts that the platform does not manage: an external service signs them in. */
async function throughOutsideAuthority({ dispatch }: LoginContext, params: SignInParams) {
  if (readCopy('useThirdAuth') !== '1') return undefined
  const companyId = readCopy('app_organization_id') ?? ''
  const { body } = await dispatch('getThirdOauthList', { id: companyId })
  if (body.names?.includes(params.username)) return undefined
  return { ...params, companyId, loginType: 5, authType: 1 }
}

/** The platform's passwords contain no spaces, so those around a pasted one are removed. */
const pasted = <P extends { pword?: string }>(params: P): P =>
  params.pword ? { ...params, pword: params.pword.trim() } : params

/** Signs in by password or SMS code. Rejects if a second factor is needed, as after an error. */
async function loginAction(
  context: LoginContext,
  { params, loginData }: { params: SignInParams; loginData: LoginData },
): Promise<void> {
  const outside = await throughOutsideAuthority(context, params)
  const reply = await postJson(outside ? loginAPI.haid_login : loginAPI.app_login, outside ?? pasted(params))
  if (reply.body.factorMark) throw reply
  commitSignIn(context.commit, reply.body, loginData)
}

async function doSecondaryLoginAction(
  { commit }: LoginContext,
  { params, loginData }: { params: SecondFactorParams; loginData?: LoginData },
): Promise<void> {
  const mayBeOutside = readCopy('useThirdAuth') === '1'
  const { body } = await postJson(loginAPI.secondaryLogin, mayBeOutside ? params : pasted(params))
  commitSignIn(commit, body, loginData)
}

const getThirdOauthList = (
  _: LoginContext,
  { id }: { id: string },
): Promise<HttpResponse<{ names?: string[] }>> => request(loginAPI.thirdOauthList, { params: { id } })

/** Sends an SMS code. For a second factor, the response says after how many seconds another one can be sent. */
const getDynamicPwdAction = (
  _: LoginContext,
  payload: SmsCodeParams,
): Promise<HttpResponse<{ time?: number }>> => postJson(loginAPI.dynamicPassword, payload)

export interface SiteReply {
  accessAddress?: string
  id?: string
}

/** The site of a company. The client's own site knows it, whatever site is selected. */
const siteAddressAction = (_: LoginContext, companyName: string): Promise<HttpResponse<SiteReply>> =>
  request(`${settings().global.backendUrl}/${loginAPI.siteAddress}`, { params: { companyName } })

export const signInActions = {
  loginAction,
  doSecondaryLoginAction,
  getThirdOauthList,
  getDynamicPwdAction,
  siteAddressAction,
}
