import type { AccessTokenReply } from './login'
import { service, type Path } from './service'

/** Signing in by face, before anybody is signed in. */
export const faceSignInAPI = service(
  {
    faceLogin: 'app-login-face' as Path<never, AccessTokenReply>,
    validateCompany: 'validate-company-face' as Path<{ status?: boolean }>,
  },
  'oauth/api/v1/',
)

/** The member's own face. */
export const faceAPI = service({
  getFace: 'human/face/get-face' as Path<{ faceExistence?: boolean }>,
  addUpdateFace: 'human/face/addOrUpdate-face' as Path<never, void>,
  deleteFaceid: 'human/face/empty-face' as Path<unknown>,
})

/** Each value but the photo is enciphered. */
export interface FaceLoginBody {
  company_name: string
  terminal: string
  system: string
  client_id: string
  /** The enciphered length of the photo's text, "#" and that text. */
  imageStr: string
  userid?: string
}
