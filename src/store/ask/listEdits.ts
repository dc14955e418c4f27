import type { AskDiscuss, AskMessage, AskTopicCard } from '@/api/askBar'
import { memberId } from '@/commons/member/signedIn'
import type { Context, RootState } from '../types'
import { listOf } from './entries'
import type { AskState } from './state'

type Row = AskMessage | AskDiscuss | AskTopicCard

/**
 * The position of an entry in a list, so that another page can update it. Lists may change meanwhile, so its id is used
 * first.
 */
export interface EntryPlace {
  itemsName?: string
  index?: number | string
  postId?: string
}

export type EntryEdit =
  | 'close'
  | 'active'
  | 'delete'
  | 'addEssence'
  | 'deleteEssence'
  | 'addFollow'
  | 'deleteFollow'
  | 'zan'
  | 'deleteZan'
  | 'changeReplyNumber'
  | 'release'
  | 'withdraw'

interface Change extends EntryPlace {
  edit: EntryEdit
  /** The id of the new follow or like. */
  id?: string | null
}

const idOf = (row: Row) => ('businessId' in row ? row.businessId : 'id' in row ? row.id : undefined)

function find(state: RootState, { itemsName, index, postId }: EntryPlace) {
  const list = listOf(state, itemsName)
  const there = list[Number(index)]
  const isThere = there && index !== '' && (!postId || idOf(there) === postId)
  const position = isThere ? Number(index) : list.findIndex(row => postId && idOf(row) === postId)
  return position < 0 ? undefined : { list, position }
}

/** How each change edits the post or answer of an entry. */
const edits: Record<
  Exclude<EntryEdit, 'delete'>,
  (entry: AskMessage | AskDiscuss, id: string | null) => void
> = {
  close: entry => void (postOf(entry).status = 1),
  active: entry => void (postOf(entry).status = 0),
  addEssence: entry => void (objectOf(entry).essenceStatus = 1),
  deleteEssence: entry => void (objectOf(entry).essenceStatus = 0),
  addFollow: (entry, id) =>
    void ('attention' in entry && (entry.attention = { id, createMemberId: memberId() })),
  deleteFollow: entry => void ('attention' in entry && (entry.attention = { id: null })),
  zan(entry, id) {
    entry.praise = { id, createMemberId: memberId() }
    objectOf(entry).praiseNum++
  },
  deleteZan(entry) {
    entry.praise = { id: null }
    objectOf(entry).praiseNum--
  },
  changeReplyNumber: entry => addAnswers(entry, -1),
  withdraw: entry => addAnswers(entry, -1),
  release: entry => addAnswers(entry, 1),
}
const objectOf = (entry: AskMessage | AskDiscuss) =>
  'businessId' in entry ? (entry.discuss ?? entry.question) : entry
const postOf = (entry: AskMessage | AskDiscuss) =>
  ('businessId' in entry ? entry.question : entry) as { status?: number }
function addAnswers(entry: AskMessage | AskDiscuss, number: number) {
  const object = objectOf(entry)
  if ('replyNum' in object) object.replyNum = Math.max(0, object.replyNum + number)
  else object.discussNum = Math.max(0, object.discussNum + number)
}

/** Updates an entry in the list that its page was opened from, if it is still there. */
function apply({ rootState }: Context<AskState>, change: Change): void {
  const found = find(rootState, change)
  if (!found) return
  const { list, position } = found
  if (change.edit === 'delete') return void list.splice(position, 1)
  const entry = list[position]!
  if (!('askMessageDatasAllType' in entry)) edits[change.edit](entry, change.id ?? null)
}

/** The same edits by the names that pages use. */
export const listEditActions = {
  setAskStatus: apply,
  setAskReplyStatus: apply,
  setAskReleaseStatus: apply,
}
