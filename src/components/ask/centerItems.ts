import type { AnsweredPost, AskDiscuss, AskMessage, AskMember, AskQuestion } from '@/api/askBar'
import { entryOfAnswer, entryOfPost } from '@/store/ask/entries'

/** What the expert's centre lists: a post (`subjectType` 1), or an answer with its question. */
export type ExpertCenterItem =
  | (AskQuestion & { subjectType: 1 })
  | (AskDiscuss & { subjectType: 2; type: number; question?: AnsweredPost & { createMember?: AskMember } })

export const entryOf = (item: ExpertCenterItem): AskMessage =>
  item.subjectType === 1 ? entryOfPost(item) : entryOfAnswer(item, item.question!)
