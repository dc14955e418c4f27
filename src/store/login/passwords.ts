/*
 * Sends the requests of password recovery and password change. The actions hand their payload
 * unchanged to `postForm` and return the response without committing anything, so the caller has
 * to carry results such as the `otp` from one step to the next.
 */
import { loginAPI, type RecoveredMember, type RecoveryWay } from '@/api/login'
import { profileAPI } from '@/api/profile'
import { postForm } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import type { Context } from '../types'
import type { LoginState } from './state'

type LoginContext = Context<LoginState>

/**
 * Shared by recovery by SMS and by e-mail: `getMsgCodeAction` adds the phone number to it,
 * `validEmailLinkAction` the e-mail address.
 */
interface Recovery {
  userid: string
  organization_id: string
  /** The address of the site, for the link. */
  key: string
  verificationType: RecoveryWay
  companyName: string
}

const confirmMemberAction = (
  _: LoginContext,
  confirm: { companyName: string; name: string; captcha: string; captchaKey?: string },
): Promise<HttpResponse<RecoveredMember>> => postForm(loginAPI.recoveryMember, confirm)

const getMsgCodeAction = (
  _: LoginContext,
  payload: Recovery & { phoneNumber: string },
): Promise<HttpResponse> => postForm(loginAPI.recoveryCode, payload)

const validEmailLinkAction = (
  _: LoginContext,
  payload: Recovery & { email: string },
): Promise<HttpResponse> => postForm(loginAPI.recoveryLink, payload)

/** If the code is correct, the response contains the `otp` that is needed to set a new password. */
const validPhoneCodeAction = (
  _: LoginContext,
  payload: { userid: string; verificationCode: string; companyName: string },
): Promise<HttpResponse<{ otp: string }>> => postForm(loginAPI.recoveryProof, payload)

/**
 * Last step of a recovery by phone. The `otp` comes from the response of `validPhoneCodeAction`,
 * so that action has to succeed first.
 */
const resetPasswordAction = (
  _: LoginContext,
  payload: { otp: string; newPword: string; companyName: string },
): Promise<HttpResponse> => postForm(loginAPI.resetPassword, payload)

/** Replaces the member's initial password. */
const firstUpdatePersonPwdAction = (
  _: LoginContext,
  payload: { pword: string; encrypt: true },
): Promise<HttpResponse> => postForm(profileAPI.firstPassword, payload)

/**
 * Unlike a reset, this takes the old password in place of an `otp`. The literal type of `encrypt`
 * makes the compiler reject a call that omits the flag.
 */
const changePasswordAction = (
  _: LoginContext,
  payload: { oldPword: string; pword: string; encrypt: true },
): Promise<HttpResponse> => postForm(profileAPI.changePassword, payload)

export const passwordActions = {
  confirmMemberAction,
  getMsgCodeAction,
  validEmailLinkAction,
  validPhoneCodeAction,
  resetPasswordAction,
  firstUpdatePersonPwdAction,
  changePasswordAction,
}
