import type { AskMessage } from '@/api/askBar'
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

/** What the member is about to edit, if it is theirs: a link may lead to the editing page of anybody's text. */
export function ownText<T extends { isCreator?: boolean }>(entry: T): T {
  if (!entry.isCreator) throw { errorCode: 80100 }
  return entry
}

/** What the member may do with a post or answer. */
export function actionsFor(entry: AskMessage, kind: SheetKind): PostAction[] {
  const { question, discuss } = entry
  const isOwn = Boolean(objectOf(entry).isCreator)
  const isManager = Boolean(question.isManager)
  const hasRight = isOwn || isManager
  // Answers of others do not vanish with a tap in passing.
  const keepsAnswers = (kind === 'feed' || kind === 'post') && !discuss && question.discussNum > 0
  const may: Record<PostAction, boolean> = {
    pin: isManager && Boolean(discuss),
    feature: isManager && (kind === 'post' || !discuss),
    close: hasRight && !discuss && !question.status,
    reopen: (isManager || (isOwn && kind === 'own')) && !discuss && question.status === 1,
    edit: isOwn,
    delete: hasRight && !keepsAnswers,
    report: !isOwn,
  }
  return sheetActions[kind].filter(action => may[action])
}
