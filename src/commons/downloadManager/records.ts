import { recordFrom } from '../device/fromJson'
import { readText, writeText } from '../keeping/storedText'
import { dl } from '../settings/settings'

export type DownloadKind = typeof dl.dlcourse | typeof dl.dlknowledge | typeof dl.dlsubject
export type DownloadStatus = typeof dl.doing | typeof dl.waiting | typeof dl.finish

/**
 * Why a download is not continued. 'paused': until the member resumes it. 'allPaused': until the member resumes any of
 * them. 'failed': until the network changes or the client starts again.
 */
export type Hold = 'paused' | 'allPaused' | 'failed'

/** A download. */
export interface DownloadRecord {
  userId: string
  /** The member's id, followed by the id of the course, document or subject. */
  parentId: string
  parentName: string
  cover: string
  type: DownloadKind
  /** The id of the section, or of the resource for other kinds. */
  childId: string
  childName: string
  url: string
  extention: string
  /** The size in bytes. */
  total: number
  progress: number
  /** The first byte of the last transfer. */
  start: number
  status: DownloadStatus
  resourceId: string
  /** The index among the course's sections. */
  index: number
  /** The duration in seconds, from the course. */
  totalTime: number
  /** The file's name, if the one from its address was taken. */
  fileName?: string
  hold?: Hold
}

export type DownloadList = Record<string, DownloadRecord>

/** The key of a record in the list of downloads. */
export const downloadKey = ({
  type,
  parentId,
  childId,
}: Pick<DownloadRecord, 'type' | 'parentId' | 'childId'>) => type + parentId + childId

const isWhole = (record?: Partial<DownloadRecord> | null): record is DownloadRecord =>
  Boolean(record?.url && record.type && record.parentId && record.childId)

/**
 * The downloads of all members on this device. Earlier releases may have saved some without an address, which are left
 * out, and some under a wrong key.
 */
export function storedDownloads(): DownloadList {
  const stored = recordFrom<DownloadList>(readText(dl.dbTag), {})
  const list: DownloadList = {}
  for (const [key, record] of Object.entries(stored)) {
    if (!isWhole(record)) continue
    const own = downloadKey(record)
    if (own === key || !isWhole(stored[own])) list[own] = { ...record, total: Number(record.total) || 0 }
  }
  return list
}

function withoutEmpty(list: DownloadList) {
  for (const [key, record] of Object.entries(list)) if (!record) delete list[key]
  return list
}

export function persisnceDownloadInfo(list: DownloadList) {
  withoutEmpty(list)
  writeText(dl.dbTag, JSON.stringify(list))
}
