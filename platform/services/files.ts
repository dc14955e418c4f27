/*
 * Stores what members upload, as form files or as base64 text, and serves it back by name. The
 * upload paths share one handler; the photo path picks between the two forms by whether files came
 * along. Downloads take the Range header into account and get headers that restrict what an
 * uploaded page can do.
 */
import type { Platform } from '../types'
import { homeAPI } from '../../src/api/home'
import { profileAPI } from '../../src/api/profile'
import { superviseAPI } from '../../src/api/supervise'
import { systemAPI } from '../../src/api/system'
import { FileReply, refuse, type Exchange } from '../core/exchange'
import { withRange } from './media'

const uploadPaths = [
  homeAPI.homeImgUpload_URL,
  profileAPI.uploadVideo,
  profileAPI.newUploadVideo,
  profileAPI.uploadFileWithCut,
  profileAPI.uploadVideoWithTransform,
  systemAPI.cloudFileUpload,
  superviseAPI.uploadFile,
]

/** Takes uploads and serves them again. */
export function storedFiles({ get, post, data: { files } }: Platform) {
  const keepAll = ({ member, files: sent }: Exchange) =>
    member && sent.length ? sent.map(file => files.keep(file)) : refuse(0, 'There is no file to upload')

  /** A picture as text: "data:image/png;base64,..." or its base64 alone. */
  const keepBase64 = ({ member, form }: Exchange) => {
    // The picture is found by its length, not its field name: the first text over 64 characters,
    // which passes over short fields.
    const text = Object.values(form).find(value => typeof value === 'string' && value.length > 64)
    // 'data:image/jpeg;base64,AAAA' gives image/jpeg and AAAA; bare base64 is taken for image/png.
    // The s flag lets the text contain line breaks.
    const [, type = 'image/png', code] = text?.match(/^(?:data:([^;]+);base64,)?(.+)$/s) ?? []
    if (!member || !code) return refuse(0, 'There is no picture to upload')
    const name = `picture.${type.split('/')[1]}`
    return [files.keep({ field: 'file', name, type, bytes: Buffer.from(code, 'base64') })]
  }

  for (const path of uploadPaths) post(path, keepAll)
  post(systemAPI.clouduploadBase64, keepBase64)
  post(profileAPI.uploadPhoto, exchange => (exchange.files.length ? keepAll(exchange) : keepBase64(exchange)))

  // No upload is known before it is made.
  get(profileAPI.uploadVideoWithTransform, () => ({}))
  get(systemAPI.checkFileKey, () => ({}))

  get('files/:name', ({ params, headers }): FileReply => {
    // Everything from the first dot on is cut, so 'abc.png' looks up 'abc'.
    const { bytes, type } = files.table.require(params.name!.replace(/\..*$/, ''))
    const reply = withRange(bytes, type, headers.range)
    // A page that a member uploaded must not run as one of the platform's.
    Object.assign(reply.headers, {
      'x-content-type-options': 'nosniff',
      'content-security-policy': 'sandbox',
    })
    return reply
  })
}
