import type { AskMessage, ExpertCenterItem } from '@/api/askBar'
import { entryOfAnswer, entryOfPost } from '@/store/ask/entries'

export const entryOf = (item: ExpertCenterItem): AskMessage =>
  item.subjectType === 1
    ? entryOfPost(Object.assign(item, { contentTxt: item.contentText }))
    : entryOfAnswer(item, item.question!)
