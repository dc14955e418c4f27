import type { Page } from '@/api/records'
import type {
  AnsweredPost,
  AnswerRow,
  AskDiscuss,
  AskMessage,
  AskQuestion,
  AskTopicCard,
  PostRow,
} from '@/api/askBar'
import { rootVm } from '@/commons/rootView'
import type { RootState } from '../types'

/** The answer of an entry, or else its post. This is what members like and feature. */
export const objectOf = (entry: AskMessage) => entry.discuss ?? entry.question
export const textOf = ({ question, discuss }: AskMessage) => discuss?.contentText ?? question.contentTxt

/** Whether it was approved or needs no review. Only then can others answer and like it. */
export const isPassed = ({ auditStatus = 1 }: { auditStatus?: number }) => auditStatus === 1

export const isEntry = (row: AskMessage | AskTopicCard): row is AskMessage => 'businessType' in row

/** A post as an entry of a feed. Both share the same object, so that a change shows in both. */
export const entryOfPost = (question: PostRow): AskMessage => ({
  id: question.id,
  businessId: question.id,
  businessType: question.type,
  question,
  attention: (question.attention ??= { id: null }),
  praise: (question.praise ??= { id: null }),
  createMember: question.createMember,
  createTime: question.createTime,
  audit: question.audit,
})

/** The same for an answer to a post. */
export const entryOfAnswer = (discuss: Omit<AnswerRow, 'question'>, question: AnsweredPost): AskMessage => ({
  // Only the post's title is shown, and the reader's rights if they are known.
  ...entryOfPost(question as AskQuestion),
  ...(discuss.attention && { attention: discuss.attention }),
  id: discuss.id,
  businessId: discuss.id,
  businessType: 4,
  discuss,
  praise: (discuss.praise ??= { id: null }),
  createMember: discuss.createMember,
  createTime: discuss.createTime,
  toMember: discuss.toMember,
  type: discuss.type,
  audit: discuss.audit,
})

export const listOf = ({ ask }: RootState, name = ''): (AskMessage | AskDiscuss | AskTopicCard)[] =>
  Reflect.get(ask, name) ?? []

/** Turns the rows of a list into entries, without reported ones. */
const entriesBy =
  <T extends PostRow | AnswerRow>(entryOf: (row: T) => AskMessage) =>
  ({ items, recordCount }: Page<T>): Page<AskMessage> => ({
    items: items.filter(({ accuseStatus }) => accuseStatus !== 1).map(entryOf),
    recordCount,
  })
export const entriesOfPosts = entriesBy(entryOfPost)
export const entriesOfAnswers = entriesBy((answer: AnswerRow) =>
  entryOfAnswer(answer, answer.question ?? { id: answer.questionId, type: 1, title: '' }),
)

/** Lists of the member's own texts may lack the author. */
export function ownEntries({ items, recordCount }: Page<AskMessage>): Page<AskMessage> {
  const { id, fullName, headPortraitPath } = rootVm.global.currentUser!
  const member = { id, fullName, headPortraitPath }
  return {
    items: items.map(entry => ({ ...entry, createMember: entry.createMember ?? member, createMemberId: id })),
    recordCount,
  }
}
