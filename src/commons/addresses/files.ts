import { systemAPI } from '@/api/system'
import {
  convertFileURL,
  getResourceUrl,
  handlePath,
  isFullAddress,
  mayStandInText,
  serviceAddress,
} from './addresses'
import { clientBase } from '../settings/clientBase'
import { defaultCover, filePicture, pictureOf } from '../covers'
import { rootVm } from '../rootView'
import { pathWith } from '../http/pathWith'

/** A file in the company's cloud storage, as the cloud file service describes it. */
export interface CloudFile {
  url: string
  configId?: string
  /** 2 for an uploaded picture. */
  source?: number | string
}

/** The path of a cloud file names its storage: "path?source=2&configId=7". */
const cloudMark = /[?&]source=([^&]*)(?:&configId=([^&]*))?/

/** Whether the company uses cloud storage. */
export const isCloudFileOpen = (): boolean => rootVm.$store.getters.cloudFileOpenFlag

/**
 * The address of a stored file or picture, in whatever storage. With `fromOrigin` it is not the CDN's: images that are
 * drawn to a canvas need that. Members can write these paths, so an address that is not a file's gives an empty text.
 */
export const fileAddress = (path: string, fromOrigin = false): string =>
  addressOfFile(storedAddress(path, fromOrigin))

const addressOfFile = (address: string) => (mayStandInText(address) ? address : '')

function storedAddress(path: string, fromOrigin: boolean, isCloud = cloudMark.test(path)): string {
  if (!path || isFullAddress(path)) return path
  const storage = isCloud ? 1 : 0
  const stored = path.replace(/^\/+/, '')
  const kinds = fromOrigin ? ['viewUrl'] : ['cdnViewUrl', 'viewUrl']
  return (
    kinds.map(kind => getResourceUrl(undefined, kind, stored, storage)).find(isFullAddress) ??
    convertFileURL(path)
  )
}

/** The path of a cloud file as records store it. */
export const markedPath = ({ url, configId, source = 2 }: CloudFile) =>
  configId && !cloudMark.test(url) ? `${url}?source=${source}&configId=${configId}` : url

/** The cloud file that a stored path describes. */
export function handlerCloudUrl(path: string): CloudFile {
  const [, source, configId] = path.match(cloudMark) ?? []
  return { url: path.replace(/\?.*/, ''), configId, source }
}

/** The address of a cloud file. The cloud file service leaves out the storage, as it has only one. */
export const getCloudFilePreUrl = (file: CloudFile): string =>
  addressOfFile(storedAddress(markedPath(file), true, true))

/** The default picture as a file of the site: messengers cannot show inline SVG. */
function sharedCover(kind: string) {
  const picture = pictureOf(kind)
  return picture ? handlePath(`${clientBase}covers/${picture}.png`) : ''
}

/** The picture of an item, or the default one for its kind. `isShared`: it is shown outside the client. */
export function getModuleCoverUrl(path: string | undefined, kind = '', isShared = false): string {
  if (path) return fileAddress(path)
  return isShared ? sharedCover(kind) : defaultCover(kind)
}

/** The same without the CDN, for canvases, certificates, watermarks and banners. */
export function getModuleCoverUrlNotCDN(path: string | undefined, kind = '', isShared = false): string {
  return path ? fileAddress(path, true) : getModuleCoverUrl(path, kind, isShared)
}

export const getCoverUrl = getModuleCoverUrl

/** Whether the web view shows WebP. This is checked at the start and is false until then. */
export let isSupportWebp = false
const probe = new Image()
probe.onload = () => (isSupportWebp = probe.width > 0)
probe.src = 'data:image/webp;base64,UklGRiIAAABXRUJQVlA4IBYAAAAwAQCdASoBAAEADsD+JaQAA3AAAAAA'

/** The address of the picture as WebP, if the web view can show it. */
export const setImgWebp = (address: string): string =>
  !isSupportWebp || /^(data|blob):|\.webp(\?|$)/i.test(address)
    ? address
    : address.replace(/^[^?]*/, '$&.webp')

/** The address from which a viewer loads a document in the platform's own storage. */
export const getFilePreviewUrl = (fileId: string) =>
  serviceAddress(pathWith(systemAPI.filePreview, { id: fileId }))
export const getFilePreviewUrlForReview = (resourceId: string) =>
  serviceAddress(pathWith(systemAPI.filePreviewForReview, { id: resourceId }))

/** Decodes a document from base64, with or without the "data:" prefix. */
export function convertDataURIToBinary(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text.slice(text.indexOf(',') + 1)), letter => letter.charCodeAt(0))
}

const knowledgeLabels = ['MP4', 'MP3', 'DOC', 'PDF', 'XLS', 'PPT', 'EPUB', 'TXT', 'ZIP', 'ZIP', 'IMG']

/** The picture of a knowledge document, by its type code. */
export const getKnowledgeType = (code?: number | string | null): string =>
  filePicture(knowledgeLabels[parseInt(String(code), 10)] ?? 'ZIP')

const extensionLabels = new Map([
  ['mp3', 'MP3'],
  ['excel', 'XLS'],
  ['xlsx', 'XLS'],
  ['mp4', 'MP4'],
  ['pdf', 'PDF'],
  ['doc', 'DOC'],
  ['word', 'DOC'],
  ['ppt', 'PPT'],
  ['epub', 'EPUB'],
  ['h5', 'H5'],
  ['txt', 'TXT'],
])

/** The picture of a file, by its extension. */
export const getTypeFile = (extension: string): string => filePicture(extensionLabels.get(extension) ?? 'ZIP')
