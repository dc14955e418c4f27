import type { AskDiscuss, AskMessage, AskTopicCard } from '@/api/askBar'
import { memberId } from '@/commons/member/signedIn'
import type { Context, RootState } from '../types'
import { listOf } from './entries'
import type { AskState } from './state'

type Row = AskMessage | AskDiscuss | AskTopicCard

/** Where an entry stands that another page has changed. Lists move on meanwhile: its own id counts more than its place. */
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
  /** The new follow or like. */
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

/** Each change of an entry; what it is about lies in the post or answer that the entry stands for. */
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

/** Brings the entry up to date that a page was opened from. Nothing happens when it is not there. */
function apply({ rootState }: Context<AskState>, change: Change): void {
  const found = find(rootState, change)
  if (!found) return
  const { list, position } = found
  if (change.edit === 'delete') return void list.splice(position, 1)
  const entry = list[position]!
  if (!('askMessageDatasAllType' in entry)) edits[change.edit](entry, change.id ?? null)
}

/** The same edits under the names by which pages of posts, of answers and of new texts call them. */
export const listEditActions = {
  setAskStatus: apply,
  setAskReplyStatus: apply,
  setAskReleaseStatus: apply,
}
