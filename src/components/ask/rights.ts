import type { AskMember, AskMessage } from '@/api/askBar'
import { memberId } from '@/commons/member/signedIn'
import { objectOf } from '@/store/ask/entries'

export type PostAction = 'pin' | 'feature' | 'close' | 'reopen' | 'edit' | 'delete' | 'report'

/** Where the actions of an entry are offered, and which. */
const sheetActions = {
  feed: ['report', 'close', 'reopen', 'delete', 'edit'],
  topic: ['feature', 'report', 'close', 'reopen', 'delete'],
  post: ['pin', 'feature', 'close', 'reopen', 'edit', 'delete', 'report'],
  thread: ['delete', 'report'],
  own: ['report', 'close', 'reopen', 'delete', 'edit'],
} as const satisfies Record<string, PostAction[]>
export type SheetKind = keyof typeof sheetActions

interface Authored {
  isCreator?: boolean
  createMemberId?: string
  createMember?: AskMember
}
/** Whether the member wrote it. Some replies say so, others only who did. */
export const isAuthorOf = ({ isCreator, createMember, createMemberId = createMember?.id }: Authored) =>
  isCreator || createMemberId === memberId()
export const isOwnEntry = (entry: AskMessage) => isAuthorOf(objectOf(entry)) || isAuthorOf(entry)

/** Returns the text if it is the member's own, and throws otherwise: a link may open the form for anybody's text. */
export function ownText<T extends Authored>(text: T): T {
  if (!isAuthorOf(text)) throw { errorCode: 80100 }
  return text
}

/** What the member may do with a post or answer. */
export function actionsFor(entry: AskMessage, kind: SheetKind): PostAction[] {
  const { question, discuss } = entry
  const isAuthor = isOwnEntry(entry)
  const isManager = Boolean(question.isManager || entry.isManager)
  const hasRight = isAuthor || isManager
  // A post with answers of others can only be deleted on its own page.
  const keepsAnswers = (kind === 'feed' || kind === 'post') && !discuss && question.discussNum > 0
  const may: Record<PostAction, boolean> = {
    pin: isManager && Boolean(discuss),
    feature: isManager && (kind === 'post' || !discuss),
    close: hasRight && !discuss && !question.status,
    reopen: (isManager || (isAuthor && kind === 'own')) && !discuss && question.status === 1,
    edit: isAuthor,
    delete: hasRight && !keepsAnswers,
    report: !isAuthor,
  }
  return sheetActions[kind].filter(action => may[action])
}
