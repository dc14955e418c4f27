/*
 * Sends the requests for signing in by face, for managing the member's photo and for checking the
 * password. Each action unwraps the response and returns only its body, and nothing is kept in the
 * state, so a token from `faceLogin` is lost unless the caller stores it.
 */
import type { AccessTokenReply } from '@/api/login'
import { faceAPI, faceSignInAPI, type FaceLoginBody } from '@/api/recognition'
import { systemAPI } from '@/api/system'
import { postJson, request } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

/**
 * Shared by the photo upload and the password check. It returns the body alone, like the other
 * actions here.
 */
const put = async (path: string, body: object) => (await request(path, { method: 'put', body })).body

/** Face recognition: the sign-in by face, and the member's own photo. */
const recognition = defineModule({
  state: () => ({}),
  actions: {
    async faceLogin(_, body: FaceLoginBody): Promise<AccessTokenReply> {
      return (await postJson(faceSignInAPI.faceLogin, body)).body
    },
    // `status` is optional in the reply, so callers have to treat a missing one like false.
    async validateCompany(_, params: { company_name: string }): Promise<{ status?: boolean }> {
      return (await request(faceSignInAPI.validateCompany, { params })).body
    },
    async getFace(_, params: object): Promise<{ faceExistence?: boolean }> {
      return (await request(faceAPI.getFace, { params })).body
    },
    addUpdateFace: (_, body: { imageStr: string }): Promise<unknown> => put(faceAPI.addUpdateFace, body),
    async deleteFaceid(_, params: object): Promise<unknown> {
      return (await request(faceAPI.deleteFaceid, { params })).body
    },
    // The result is in `status`: a promise that resolves does not by itself mean that the password
    // matched.
    validatePassword: (_, body: { accessSecret: string }): Promise<{ status: boolean }> =>
      put(systemAPI.pswCheck, body),
  },
})
export default recognition

declare module '../types' {
  interface Actions extends Callable<typeof recognition.actions> {}
}
