import { service } from './service'

/** Signing in and out, and what the sign-in pages read before anyone is signed in. */
export const loginAPI = service(
  {
    app_login: 'app-login',
    haid_login: 'outside-login',
    logoutUrl: 'logout',
    dynamicPassword: 'dynamic-password',
    secondaryLogin: 'secondary-login',
    thirdOauthList: 'third-oauth/names',
    siteAddress: 'site/address',
    loginByWechat: 'wechat/login',
    bindWechatAndLogin: 'wechat/bind-login',
    captchaUrl: 'captcha',
    captchaKey: 'captcha/key',
    loginqrCode: 'qr-code/confirm',
    faceLogin: 'app-login-face',
    imgConfig: 'start-image/config',
    advertisementConfigImage: 'start-image/images/',
    websiteHost: 'rule-config/website?key=',
    configStart: 'rule-config/start?key=',
    orgFindChilds: 'organization/children',
    findOrgsPicker: 'organization/picker',
    rootByName: 'organization/root',
    registerCode: 'register/code',
    register: 'register/member',
    wechatCheck: 'register/wechat',
    recoveryMember: 'recovery/member',
    recoveryCode: 'recovery/code',
    recoveryProof: 'recovery/proof',
    recoveryLink: 'recovery/link',
    resetPassword: 'recovery/password',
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
  factorType?: '0' | '1'
}
