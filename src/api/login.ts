import type { RuleRecord } from './system'
import { service, type Ours, type Path } from './service'

/** Signing in and out, and what the sign-in pages read before anyone is signed in. */
export const loginAPI = service(
  {
    app_login: 'app-login' as Path<never, AccessTokenReply>,
    haid_login: 'outside-login' as Path<never, AccessTokenReply>,
    logoutUrl: 'logout',
    dynamicPassword: 'dynamic-password' as Path<never, { time?: number }>,
    secondaryLogin: 'secondary-login' as Path<never, AccessTokenReply>,
    thirdOauthList: 'third-oauth/names' as Path<{ names?: string[] }>,
    siteAddress: 'site/address' as Path<{ accessAddress?: string; id?: string }>,
    loginByWechat: 'wechat/login' as Path<never, AccessTokenReply>,
    bindWechatAndLogin: 'wechat/bind-login' as Path<never, AccessTokenReply>,
    captchaUrl: 'captcha' as Path<Blob>,
    captchaKey: 'captcha/key' as Path<{ key?: string }>,
    loginqrCode: 'qr-code/confirm' as Path<{ result: string }, { result: string }>,
    imgConfig: 'start-image/config' as Path<{ id: string }>,
    advertisementConfigImage: 'start-image/images/:id' as Path<{ imagePath?: string }[]>,
    websiteHost: 'rule-config/website?key=' as Path<RuleRecord>,
    configStart: 'rule-config/start?key=' as Path<RuleRecord>,
    orgFindChilds: 'organization/children' as Path<OrganizationOption[]>,
    findOrgsPicker: 'organization/picker' as Path<OrganizationOption[]>,
    rootByName: 'organization/root' as Path<{ id?: string; code?: string }>,
    registerCode: 'register/code' as Path<never, void>,
    register: 'register/member' as Path<never, void>,
    wechatCheck: 'register/wechat' as Path<{ status: number; name?: string }>,
    recoveryMember: 'recovery/member' as Path<never, RecoveredMember>,
    recoveryCode: 'recovery/code' as Path<never, void>,
    recoveryProof: 'recovery/proof' as Path<never, { otp: string }>,
    recoveryLink: 'recovery/link' as Path<never, void>,
    resetPassword: 'recovery/password' as Path<never, void>,
  },
  'oauth/api/v1/',
)

/** The reply of every sign-in request. With `factorMark` there is no token yet. */
export interface AccessTokenReply {
  access_token: string
  token_type: string
  expires_in: number
  userid: string
  company_name: string
  /** The host of the company's site for computers, where it has one of its own. */
  company_domain?: string
  factorMark?: string
  /** "0" asks for an SMS code, "1" for a password. */
  factorType?: '0' | '1' | 0 | 1
}

export interface OrganizationOption extends Ours<{ code: string }> {
  id: string
  name: string
  parentId?: string
}

/** Whose password is forgotten, as far as a visitor may know. */
export interface RecoveredMember {
  id: string
  phoneNumber?: string | number
  email?: string
  organizationId?: string
  /** The way to prove it that the server chose. */
  tempField?: RecoveryWay | ''
}

export type RecoveryWay = 'phoneNumber' | 'email'
