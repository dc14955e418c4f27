import { service } from './service'

/** Signing in by face, before anybody is signed in. */
export const faceSignInAPI = service(
  { faceLogin: 'app-login-face', validateCompany: 'validate-company-face' },
  'oauth/api/v1/',
)

/** The member's own face. */
export const faceAPI = service({
  getFace: 'human/face/get-face',
  addUpdateFace: 'human/face/addOrUpdate-face',
  deleteFaceid: 'human/face/empty-face',
  validatePassword: 'human/face/accessSecret-validate',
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
