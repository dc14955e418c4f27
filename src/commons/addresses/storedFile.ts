import type { CloudFileDescription } from '@/api/system'
import type { FileRecord } from '@/api/courseStudy'
import { rootVm } from '../rootView'
import { convertFileURL, getResourceUrl } from './addresses'
import { getCloudFilePreview, getSizeAndM3u8Token } from './cloudFiles'
import { getCloudFilePreUrl, isCloudFileOpen, isSupportWebp } from './files'
import { replaceCloudFileUrl } from './streamAddresses'

/** A stored file as players and viewers need it, in whatever storage. */
export interface StoredFile {
  url: string
  size: number
  /** The MIME type. */
  type: string
  /** In lower case, without the dot. */
  extension: string
  name: string
  /** 1 if the document is encrypted. */
  encryption?: number
}

type Description = Pick<FileRecord, 'size' | 'contentType' | 'extention'> &
  Pick<CloudFileDescription, 'type' | 'filename'>

const describe = (
  url: string,
  { size, contentType, extention, type, filename }: Description,
): StoredFile => ({
  url,
  size: size ?? 0,
  type: contentType ?? '',
  extension: (extention ?? type ?? '').replace(/^\./, '').toLowerCase(),
  name: filename ?? '',
})

interface FileQuery {
  isCloud?: number
  /** Some web views cannot show every image format: this returns one that they can. */
  isPicture?: boolean
}

/** Finds a file by its id. Office files are returned as PDF. */
export async function findFile(id: string, { isCloud, isPicture }: FileQuery = {}): Promise<StoredFile> {
  if (isCloudFileOpen()) {
    const sourceConfig = isPicture && !isSupportWebp ? 1 : undefined
    const file = await getCloudFilePreview({ id, supportBase64Txt: 0, isCloud, sourceConfig })
    return describe(getCloudFilePreUrl(file), file)
  }
  const { body } = await rootVm.$store.dispatch('getFileInfo', id)
  if (body.translateId && body.translateId !== id)
    return { ...(await findFile(body.translateId)), name: body.filename ?? '' }
  return describe(convertFileURL(getResourceUrl(body.configId, 'viewUrl', body.path)), body)
}

/** The same for a document of the knowledge base, which some companies encrypt. */
export async function findDocument(id: string): Promise<StoredFile> {
  const { dispatch, state } = rootVm.$store
  if (isCloudFileOpen() || Number(state.sys.settingData.secureFileSwitch) !== 1) return findFile(id)
  const { configId, url, encryption } = await dispatch('getDocEncryPtionUrl', { id })
  const address = convertFileURL(getResourceUrl(configId, 'viewUrl', url))
  return { ...describe(address, { extention: 'pdf' }), encryption }
}

/** The same for a video, as a stream. `courseId` is the course that it belongs to. */
export async function findVideo(
  id: string,
  { isCloud, courseId }: { isCloud?: number; courseId?: string } = {},
): Promise<StoredFile> {
  if (isCloudFileOpen()) {
    const file = await getSizeAndM3u8Token({ attachmentId: id })
    return describe(replaceCloudFileUrl(id), file ?? {})
  }
  const params = { isCloud, businessId: courseId }
  const reply = await rootVm.$store.dispatch('getM3U8FileInfo', { params, id })
  // The file's own record says why it cannot be streamed.
  return reply ? describe(convertFileURL(reply.body.path), reply.body) : findFile(id)
}
