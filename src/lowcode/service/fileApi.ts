import type { AxiosProgressEvent, AxiosRequestConfig, AxiosResponse } from 'axios'
import type { UploadedFile } from '@/api/records'
import { serviceAddress } from '@/commons/addresses/addresses'
import { rootVm } from '@/commons/rootView'
import { basePath, currentCompanyId, getRequestFrom } from './pageAddress'
import type { FileRecord } from './fileUrl'
import { getAxios } from './requestClient'

export { getRequestFrom }

/** The path for members, and the one for those who make pages. */
type Sides = readonly [saas: string, platform: string]

const members = (path: string): Sides => [`/human/${path}`, `/human/integrate/${path}`]
const cloud = (path: string): Sides => [`/system/file-cloud/${path}`, `/paas-mgr/file-cloud/${path}`]
const cloudOfPages = (path: string): Sides => [
  `/system/paas/file-cloud/${path}`,
  `/paas-mgr/file-cloud/${path}`,
]

const send = <T>(method: string, [saas, platform]: Sides, options: AxiosRequestConfig) =>
  getAxios().request({
    method,
    url: getRequestFrom() === 'saas' ? saas : platform,
    baseURL: serviceAddress(basePath()),
    ...options,
  }) as Promise<T>

interface Transfer<Q> {
  query: Q
  onUploadProgress?: (event: AxiosProgressEvent) => void
  onDownloadProgress?: (event: AxiosProgressEvent) => void
  cancelToken?: AxiosRequestConfig['cancelToken']
}

const upload = <T>(path: Sides, { query, ...transfer }: Transfer<unknown>, outerPageId?: string) =>
  send<T>('post', path, { data: query, ...transfer, outerPageId })

const formType = { 'Content-Type': 'application/x-www-form-urlencoded' }

/** Of a file that was converted for viewing: what was uploaded, and what came of it. */
export interface PreviewRecord {
  attachment?: FileRecord
  attachmentDetail?: { source: FileRecord; convertList?: FileRecord[] }
}

export const getShardedUploadFiles = (params: object, outerPageId?: string) =>
  send('get', members('sharding-file/get-upload-files'), { params, outerPageId })
export const uploadShard = (shard: Transfer<unknown>, outerPageId?: string) =>
  upload(members('sharding-file/upload-parse-file'), shard, outerPageId)
export const uploadWholeFile = (
  { query, onUploadProgress }: Pick<Transfer<FormData>, 'query' | 'onUploadProgress'>,
  outerPageId?: string,
) => upload<UploadedFile[]>(members('file/upload-parse-file'), { query, onUploadProgress }, outerPageId)
export const findFilesByIds = (data: FormData, outerPageId?: string) =>
  send<FileRecord[]>('post', members('file/find-by-ids'), { data, useCache: true, outerPageId })

export const getCompanyFileCloudConfig = (companyId: string) =>
  send<object>('get', cloudOfPages('get-company-config'), {
    params: { companyId, _: Date.now() },
    isCache: true,
  })
export const checkCloudFileKey = (data: object, outerPageId?: string) =>
  send('post', cloud('check-file-key'), { data, headers: formType, outerPageId })
export const uploadToCloud = (file: Transfer<unknown>, outerPageId?: string) =>
  upload(cloud('upload'), file, outerPageId)

const previews = new Map<string, Promise<PreviewRecord[]>>()
rootVm?.$on('signedOut', () => previews.clear())

/** Where files can be looked at. A single picture is asked for once; one that failed, again. */
export function getFilePreview(ids: string, outerPageId?: string, kind: 'img' | 'file' = 'img') {
  const ask = () =>
    send<PreviewRecord[]>('get', cloudOfPages('preview'), {
      params: { ids, companyId: currentCompanyId() },
      outerPageId,
    })
  if (kind === 'file' || ids.includes(',')) return ask()
  const preview = previews.get(ids) ?? ask()
  previews.set(ids, preview)
  preview.catch(() => previews.delete(ids))
  return preview
}

/** Whether a video has a stream: its `result` is set then. */
export const getM3u8Token = (attachmentId: string, outerPageId?: string) =>
  send<{ result?: unknown }>('get', cloud('m3u8-token'), {
    params: { attachmentId, _: Date.now() },
    outerPageId,
  })

/** Icons and components belong to the platform, whoever uploads them. */
const ofPlatform = (path: string): Sides => [path, path]
const gateway = { baseURL: serviceAddress('gwapi/v1') }
export const uploadIcon = ({ query, ...transfer }: Transfer<unknown>) =>
  send<UploadedFile[]>('post', ofPlatform('/paas-mgr/file-cloud/upload-icon'), {
    data: query,
    ...transfer,
    ...gateway,
  })
export const uploadPageComp = ({ query, ...transfer }: Transfer<unknown>) =>
  send<UploadedFile[]>('post', ofPlatform('/paas-mgr/file-cloud/upload-page-comp'), {
    data: query,
    ...transfer,
    ...gateway,
  })

/** The file itself, with the reply's headers. */
export const downloadFileBlob = ({ query, ...transfer }: Transfer<{ id: string }>, outerPageId?: string) =>
  send<AxiosResponse<Blob>>('get', cloud(`download/${encodeURIComponent(query.id)}`), {
    responseType: 'blob',
    returnAllResponse: true,
    ...transfer,
    outerPageId,
  })
