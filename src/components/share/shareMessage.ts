import { pcDefaultCover } from '@/commons/addresses/addresses'
import type { ShareType } from '@/commons/items/businessTypes'
import { cutText } from '@/commons/texts/cutText'
import { filterHTMLTag } from '@/commons/texts/htmlFilter'
import { shareType } from '@/commons/items/mapper'

/** An item as its page hands it to the share sheet. */
export interface ShareRecord {
  id?: string
  title?: string
  /** May hold HTML. */
  description?: string
  /** An address, or the path of a stored picture. */
  thumb?: string
  businessType?: ShareType | ''
  /** The address that is shared; without it the one of `media`. */
  url?: string
  media?: { type?: string; webpageUrl: string }
  mediaTagName?: string
  messageExt?: string
  messageAction?: string
}

export type ShareMessage = ShareRecord & { title: string; description: string; thumb: string }

/** The message for a messenger: the title starts with the kind of item, and texts are shortened. */
export function toShareMessage(record: ShareRecord = {}): ShareMessage {
  const { title = '', description = '', thumb = '', businessType = '' } = record
  const prefix = (businessType !== '' && shareType()[businessType]) || ''
  return {
    mediaTagName: '',
    messageExt: '',
    messageAction: '',
    ...record,
    businessType,
    title: cutText(prefix + title, 30),
    description: cutText(filterHTMLTag(description), 100),
    thumb: !thumb || /^https?:/i.test(thumb) ? thumb : pcDefaultCover(thumb),
  }
}
