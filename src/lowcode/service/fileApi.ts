import type { AxiosProgressEvent, AxiosRequestConfig, AxiosResponse } from 'axios'
import { componentAPI } from '@/api/designing'
import { runtimeAPI, type FilePreview } from '@/api/runtime'
import { pathWith } from '@/commons/http/pathWith'
import { rootVm } from '@/commons/rootView'
import { currentCompanyId, getRequestFrom } from './pageAddress'
import { readOwnSide, writeOwnSide, writeTo } from './typedCalls'

export { getRequestFrom }

interface Transfer<Q> {
  query: Q
  onUploadProgress?: (event: AxiosProgressEvent) => void
  onDownloadProgress?: (event: AxiosProgressEvent) => void
  cancelToken?: AxiosRequestConfig['cancelToken']
}

const formType = { 'Content-Type': 'application/x-www-form-urlencoded' }

export const getShardedUploadFiles = (params: object, outerPageId?: string) =>
  readOwnSide(runtimeAPI.arrivedPieces, params, { outerPageId })
export const uploadShard = ({ query, ...transfer }: Transfer<unknown>, outerPageId?: string) =>
  writeOwnSide(runtimeAPI.uploadPiece, query, { ...transfer, outerPageId })
export const uploadWholeFile = (
  { query, onUploadProgress }: Pick<Transfer<FormData>, 'query' | 'onUploadProgress'>,
  outerPageId?: string,
) => writeOwnSide(runtimeAPI.uploadWhole, query, { onUploadProgress, outerPageId })
export const findFilesByIds = (data: FormData, outerPageId?: string) =>
  writeOwnSide(runtimeAPI.filesByIds, data, { useCache: true, outerPageId })

export const getCompanyFileCloudConfig = (companyId: string) =>
  readOwnSide(runtimeAPI.cloudConfig, { companyId, _: Date.now() }, { isCache: true })
export const checkCloudFileKey = (data: object, outerPageId?: string) =>
  writeOwnSide(runtimeAPI.checkFileKey, data, { headers: formType, outerPageId })
export const uploadToCloud = ({ query, ...transfer }: Transfer<unknown>, outerPageId?: string) =>
  writeOwnSide(runtimeAPI.uploadToCloud, query, { ...transfer, outerPageId })

const previews = new Map<string, Promise<FilePreview[]>>()
rootVm?.$on('signedOut', () => previews.clear())

/** The addresses of files for a preview. Those of single pictures are cached, unless the request fails. */
export function getFilePreview(ids: string, outerPageId?: string, kind: 'img' | 'file' = 'img') {
  const ask = () => readOwnSide(runtimeAPI.preview, { ids, companyId: currentCompanyId() }, { outerPageId })
  if (kind === 'file' || ids.includes(',')) return ask()
  const preview = previews.get(ids) ?? ask()
  previews.set(ids, preview)
  preview.catch(() => previews.delete(ids))
  return preview
}

/** Asks whether a video has a stream. If so, `result` is set. */
export const getM3u8Token = (attachmentId: string, outerPageId?: string) =>
  readOwnSide(runtimeAPI.stream, { attachmentId, _: Date.now() }, { outerPageId })

/** Icons and components are always stored on the platform's side. */
export const uploadIcon = ({ query, ...transfer }: Transfer<unknown>) =>
  writeTo(componentAPI.uploadIcon, query, transfer)
export const uploadPageComp = ({ query, ...transfer }: Transfer<unknown>) =>
  writeTo(componentAPI.upload, query, transfer)

/** Downloads a file. Returns the whole response, because the headers hold the file's name. */
export const downloadFileBlob = ({ query, ...transfer }: Transfer<{ id: string }>, outerPageId?: string) => {
  const [members, makers] = runtimeAPI.download
  return readOwnSide(
    [pathWith(members, query), pathWith(makers, query)],
    {},
    { responseType: 'blob', returnAllResponse: true, ...transfer, outerPageId },
  ) as Promise<unknown> as Promise<AxiosResponse<Blob>>
}
