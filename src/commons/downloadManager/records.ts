import { recordFrom } from '../device/fromJson'
import { readText, writeText } from '../keeping/storedText'
import { dl } from '../settings/settings'

export type DownloadKind = typeof dl.dlcourse | typeof dl.dlknowledge | typeof dl.dlsubject
export type DownloadStatus = typeof dl.doing | typeof dl.waiting | typeof dl.finish

/**
 * Why a download waits for more than its turn. One that the member paused waits for them; one of those that were paused
 * together goes on with any of them. One that failed waits for a new network or the next start.
 */
export type Hold = 'paused' | 'allPaused' | 'failed'

/** One file that a member keeps on the device. */
export interface DownloadRecord {
  userId: string
  /** The member's id, followed by the id of the course, document or subject. */
  parentId: string
  parentName: string
  cover: string
  type: DownloadKind
  /** The section; the resource of other kinds. */
  childId: string
  childName: string
  url: string
  extention: string
  /** Bytes. */
  total: number
  progress: number
  /** The byte at which the last transfer began. */
  start: number
  status: DownloadStatus
  resourceId: string
  /** Place among the sections that a course offers. */
  index: number
  /** Seconds, as the course tells them. */
  totalTime: number
  /** The file's own name, where another record's file has the one that the address gives. */
  fileName?: string
  hold?: Hold
}

export type DownloadList = Record<string, DownloadRecord>

/** Other pages look records up by it. */
export const downloadKey = ({
  type,
  parentId,
  childId,
}: Pick<DownloadRecord, 'type' | 'parentId' | 'childId'>) => type + parentId + childId

const isWhole = (record?: Partial<DownloadRecord> | null): record is DownloadRecord =>
  Boolean(record?.url && record.type && record.parentId && record.childId)

/**
 * The records of every member who used the device. Older clients have left some without an address, which nobody can
 * download, and some under another one's key.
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
