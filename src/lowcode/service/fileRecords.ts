import md5 from 'crypto-js/md5'
import { fromJson } from '@/commons/device/fromJson'
import type { FilePreview } from '@/api/runtime'
import { getFilePreview } from './fileApi'
import { getFileViewUrl, type FileRecord } from './fileUrl'
import { isInDesigner } from './pageAddress'

const text = (id: unknown) => (id === undefined || id === null ? undefined : String(id))
const withTextIds = (record: FileRecord): FileRecord => ({
  ...record,
  id: text(record.id),
  businessId: text(record.businessId),
})

/** Files as previews answer them, in one form: the source, and what it was converted to. */
export const normaliseAttachments = (list: unknown): { source: FileRecord; convertList: FileRecord[] }[] =>
  (Array.isArray(list) ? (list as FilePreview[]) : []).flatMap(({ attachment, attachmentDetail }) => {
    if (attachment) return [{ source: attachment as FileRecord, convertList: [] }]
    if (!attachmentDetail) return []
    const { source, convertList = [] } = attachmentDetail
    return [{ source: withTextIds(source), convertList: convertList.map(withTextIds) }]
  })

/** By which an upload in pieces finds what has arrived of the same file before. */
export async function getFileKey(file: File | { originFileObj: File }, length = 2048): Promise<string> {
  const own = 'originFileObj' in file ? file.originFileObj : file
  const bytes = new Int8Array(await own.slice(0, length).arrayBuffer())
  return `${md5(bytes.join())}${own.name}${own.size}`
}

interface PictureRow {
  img?: string
  imgUrl?: string
}

/** Gives rows the addresses of the pictures that they hold as records. */
export async function fillRowImageUrls(rows: PictureRow[]) {
  const idOf = ({ img }: PictureRow) => fromJson<FileRecord>(img, {}).id
  const ids = rows.map(idOf).filter(Boolean)
  if (!ids.length || isInDesigner()) return
  for (const { source } of normaliseAttachments(await getFilePreview(ids.join()))) {
    // The id of a picture is that of its file with the storage behind it.
    const ofFile = rows.filter(row => idOf(row)?.startsWith(`${source.businessId}_`))
    for (const row of ofFile) row.imgUrl = getFileViewUrl(source)
  }
}
