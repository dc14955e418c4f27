/*
 * Posts upload bodies and returns the parsed response bodies. The exported calls differ mainly in
 * their endpoint and share `send`, except the exam pause, which posts JSON. `uploadFile` chooses
 * among the form uploads and converts the first record of the reply with `toMedia`.
 */
import { activityAPI, type FaceComparison } from '@/api/activity'
import { homeAPI } from '@/api/home'
import { profileAPI } from '@/api/profile'
import type { UploadedFile } from '@/api/records'
import { systemAPI } from '@/api/system'
import { isCloudFileOpen } from '../addresses/files'
import { http, postForm, postJson, type HttpOptions } from '../http/client'
import { toMedia, type UploadedMedia } from './uploadedMedia'

/* Uploads that the client sends itself. Records are sent form-encoded, `FormData` as it is; the response is parsed. */

async function send<T = UploadedFile[]>(path: string, body: object, options?: HttpOptions): Promise<T> {
  const sent = body instanceof FormData ? http.post<T>(path, body, options) : postForm<T>(path, body, options)
  return (await sent).body
}

export const uploadFileAPI = (form: FormData, options?: HttpOptions) =>
  send(homeAPI.homeImgUpload_URL, form, options)
export const uploadParseFileAPI = (form: FormData, options?: HttpOptions) =>
  send(profileAPI.newUploadVideo, form, options)
export const uploadParseFileAPIForCloud = (form: FormData, options?: HttpOptions) =>
  send(systemAPI.cloudFileUpload, form, options)
export const uploadBase64API = (body: object) => send(profileAPI.uploadPhoto, body)
export const uploadBase64APIToCloud = (body: object) => send(systemAPI.clouduploadBase64, body)

export const faceCollectAPI = (body: object) => send<FaceComparison>(activityAPI.face.collect, body)
export const pauseExamAPI = async (body: object) => (await postJson(activityAPI.face.pauseExam, body)).body

/** Uploads a file to the company's storage, or to the service at `path`. */
export async function uploadFile(file: File, options?: HttpOptions, path?: string): Promise<UploadedMedia> {
  const form = new FormData()
  form.append('file', file)
  // A given `path` wins, then the cloud setting, and only then does the file's type count. With
  // the cloud closed, `image/png` goes to `uploadFileAPI` and `text/plain` to
  // `uploadParseFileAPI`.
  const upload = path
    ? (body: FormData, sent?: HttpOptions) => send(path, body, sent)
    : isCloudFileOpen()
      ? uploadParseFileAPIForCloud
      : file.type.startsWith('image/')
        ? uploadFileAPI
        : uploadParseFileAPI
  const [uploaded] = await upload(form, options)
  // An empty list leaves `uploaded` undefined and ends here; a null body would already have thrown
  // at the destructuring.
  if (!uploaded) throw new Error(`No record came back for ${file.name}`)
  return toMedia(uploaded)
}
