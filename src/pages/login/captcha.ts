import { loginAPI } from '@/api/login'
import { readCopy } from '@/commons/device/keepCopy'
import { request } from '@/commons/http/client'
import { localUserField } from '@/commons/member/loginRecord'

/** The picture of a captcha as an address for an image; nothing when it does not load. */
export async function getVerificationCode(path: string, companyName?: string): Promise<string | undefined> {
  try {
    const { body } = await request<Blob>(path, {
      responseType: 'blob',
      companyName: companyName || localUserField('_companyname'),
    })
    return URL.createObjectURL(body)
  } catch {
    return undefined
  }
}

/** A sign-in names its captcha by this key; without one the server takes the last picture. */
export async function newCaptchaKey(): Promise<string> {
  return request(loginAPI.captchaKey).then(
    ({ body }) => body.key ?? '',
    () => '',
  )
}

/** `rid` is the time at which the picture is asked for. */
export function captchaPath(rid: string, key: string) {
  const organizationId = readCopy('app_organization_id') ?? ''
  const query = `?rid=${rid}&organization_id=${organizationId}`
  return loginAPI.captchaUrl + query + (key && `&captchaKey=${encodeURIComponent(key)}`)
}
