import type { AskMessage, ExpertCenterItem } from '@/api/askBar'
import { entryOfAnswer, entryOfPost } from '@/store/ask/entries'

export const textOfItem = (item: ExpertCenterItem) =>
  (item.subjectType === 1 && item.contentTxt) || item.contentText || ''

/** As far as the centre tells: who changes it reads the rest first. */
export const entryOf = (item: ExpertCenterItem): AskMessage =>
  item.subjectType === 1
    ? entryOfPost(Object.assign(item, { type: item.type ?? 1, contentTxt: textOfItem(item) }))
    : entryOfAnswer(Object.assign(item, { questionId: item.question?.id ?? '' }), {
        id: '',
        type: 2,
        title: '',
        ...item.question,
      })
