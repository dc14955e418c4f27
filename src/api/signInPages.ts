import type { AccessTokenReply } from './login'
import { service, type Path } from './service'

/** What the stand-alone sign-in pages ask, below the root that they choose: tickets and codes for a token. */
export const signInPageAPI = service(
  {
    commonLogin: 'common-login/auth' as Path<never, WrappedToken>,
    freeLogin: 'free-login/auth' as Path<AccessTokenReply>,
    officialAccount: 'celebrity/auth' as Path<AccessTokenReply>,
    otherPortal: 'radidu/auth' as Path<AccessTokenReply>,
  },
  'security-center/',
)

export interface WrappedToken {
  errorCode?: number
  message?: string
  data?: AccessTokenReply
}
