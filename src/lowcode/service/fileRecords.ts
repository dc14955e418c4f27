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

/** Preview responses come in two formats. This returns one: the original file and its converted copies. */
export const normaliseAttachments = (list: unknown): { source: FileRecord; convertList: FileRecord[] }[] =>
  (Array.isArray(list) ? (list as FilePreview[]) : []).flatMap(({ attachment, attachmentDetail }) => {
    if (attachment) return [{ source: attachment as FileRecord, convertList: [] }]
    if (!attachmentDetail) return []
    const { source, convertList = [] } = attachmentDetail
    return [{ source: withTextIds(source), convertList: convertList.map(withTextIds) }]
  })

/** Identifies a file, so that an upload in pieces can resume. */
export async function getFileKey(file: File | { originFileObj: File }, length = 2048): Promise<string> {
  const own = 'originFileObj' in file ? file.originFileObj : file
  const bytes = new Int8Array(await own.slice(0, length).arrayBuffer())
  return `${md5(bytes.join())}${own.name}${own.size}`
}

interface PictureRow {
  img?: string
  imgUrl?: string
}

/** Sets `imgUrl` for rows that store their picture as a JSON record. */
export async function fillRowImageUrls(rows: PictureRow[]) {
  const idOf = ({ img }: PictureRow) => fromJson<FileRecord>(img, {}).id
  const ids = rows.map(idOf).filter(Boolean)
  if (!ids.length || isInDesigner()) return
  for (const { source } of normaliseAttachments(await getFilePreview(ids.join()))) {
    // The id of a picture is "<file id>_<storage id>".
    const ofFile = rows.filter(row => idOf(row)?.startsWith(`${source.businessId}_`))
    for (const row of ofFile) row.imgUrl = getFileViewUrl(source)
  }
}
