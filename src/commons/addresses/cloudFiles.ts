/*
 * Requests descriptions of stored files and passes on the body of each reply. The lookups share
 * `describe`, so a failed request rejects in the caller. The stream check and
 * `getSizeAndM3u8Token` differ: they turn a failure into false or undefined, so their callers need
 * no error handling.
 */
import { courseAPI } from '@/api/courseStudy'
import { systemAPI, type CloudFileDescription } from '@/api/system'
import { request } from '../http/client'
import { pathWith } from '../http/pathWith'
import { streamTokenPath } from './streamAddresses'

interface CloudFileQuery {
  id: string
  supportBase64Txt?: 0
  /** 1 if the web view cannot show WebP. */
  sourceConfig?: 1
  isCloud?: number
}

const describe = async (path: string, params: object = {}) =>
  (await request<CloudFileDescription>(path, { params })).body

export const getCourseCloudFileDownload = (params: CloudFileQuery) =>
  describe(courseAPI.appDownloaNew, params)
export const getCloudFilePreview = (params: CloudFileQuery) => describe(systemAPI.fileCloudPreview, params)
export const getCloudFileDownload = (params: CloudFileQuery) => describe(systemAPI.cloudFileDownload, params)
export const getCloudFileInfo = (attachmentId: string) =>
  describe(pathWith(systemAPI.checkFileInfo, { id: attachmentId }))

/** Whether the member may stream the video. Some servers only send a stream after this request. */
export const checkVideoToken = (params: { attachmentId?: string }, isTrial = false): Promise<boolean> =>
  request(streamTokenPath(isTrial), { params }).then(
    () => true,
    () => false,
  )

export async function getSizeAndM3u8Token({
  attachmentId,
}: {
  attachmentId: string
}): Promise<CloudFileDescription | undefined> {
  // The `await` has to stay inside the `try`: returning the bare promise would let a rejection
  // pass the `catch`. On undefined, `findVideo` describes the stream with size 0 and empty type
  // and name, and still returns its address.
  try {
    return { ...(await getCloudFileInfo(attachmentId)) }
  } catch (error) {
    console.log('生成m3u8token error:', error)
    return undefined
  }
}

export const checkCloudFile = async (attachmentId: string) =>
  (await request(courseAPI.isCloudFile, { params: { attachmentId } })).body
