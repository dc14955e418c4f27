import { fileKindGroups } from '../records/fileTypes'
import type { I18nText } from '../records/i18nText'
import { normaliseAttachments } from '../service/fileRecords'
import type { FileRecord } from '../service/fileUrl'
import { isEmpty } from '../values/paths'
import { previewTexts } from './texts'

/** A reference to a stored file. */
export interface FileReference {
  id?: string
  filename?: string
  extention?: string
  /** The id of the page that shows the file. */
  outerPageId?: string
}

/** Formats that need no conversion. */
const asUploaded: readonly string[] = [
  ...fileKindGroups.image,
  ...fileKindGroups.ebook,
  ...fileKindGroups.zip,
  'PDF',
  'MP3',
  'HTML',
  'MP4',
]

const converted = 1
const conversionStates: Record<number, I18nText> = {
  0: previewTexts.waitingForTrans,
  2: previewTexts.transFailed,
}

type Choice = { record: FileRecord } | { refusal: I18nText; type: 'info' | 'warning' }

/** Chooses what to show: the converted copy, otherwise the original, or a message why there is no preview. */
export function chooseRecord(reply: unknown, { filename, extention }: FileReference): Choice {
  const noAddress = { refusal: previewTexts.getFileUrlFailed, type: 'warning' } as const
  const [found] = normaliseAttachments(reply)
  if (!found) return noAddress
  const { source, convertList } = found
  const picked = convertList.find(copy => copy.extention === 'mp4') ?? convertList[0] ?? source
  const record: FileRecord = { ...picked, ...(filename && { filename }) }
  const needsConversion = !asUploaded.includes(String(extention || picked.extention || '').toUpperCase())
  if (needsConversion && !isEmpty(picked.translateFlag) && Number(picked.translateFlag) !== converted)
    return {
      refusal: conversionStates[Number(picked.translateFlag)] ?? previewTexts.waitingForPreview,
      type: 'info',
    }
  const { previewUrl, url, thumbPath, path } = record
  return previewUrl || url || thumbPath || path ? { record } : noAddress
}
