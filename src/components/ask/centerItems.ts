import type { AskMessage, ExpertCenterItem } from '@/api/askBar'
import { entryOfAnswer, entryOfPost } from '@/store/ask/entries'

export const entryOf = (item: ExpertCenterItem): AskMessage =>
  item.subjectType === 1 ? entryOfPost(item) : entryOfAnswer(item, item.question!)
