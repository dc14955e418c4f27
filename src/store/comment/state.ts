import type { CommentItem, CommentReply } from '@/api/comments'

/** Pages are read in this size, whatever other lists use. */
export const pageSize = 8

/** A comment with its replies, as the reply page shows it. */
export type OpenComment = Partial<CommentItem> & { replies: CommentReply[] }

export interface CommentState {
  /** The item whose comments these are. */
  businessId: string
  /** The page to ask for next. */
  page: number
  loading: boolean
  /** The last load failed. */
  failed: boolean
  recordCount: number
  commentList: CommentItem[]
  /** A copy of its own: it outlives a reload of the list. */
  commentInfo: OpenComment
  /** Where the open comment stands in the list, if it does. */
  readonly commentIndex: number | undefined
  /** Titles of the lists that home blocks open, by the kind of list. */
  headerTitle: Record<string, string>
  isInputing: boolean
}

export const commentState = (): CommentState => ({
  businessId: '',
  page: 1,
  loading: false,
  failed: false,
  recordCount: 0,
  commentList: [],
  commentInfo: { replies: [] },
  get commentIndex() {
    const index = this.commentList.findIndex(({ id }) => id === this.commentInfo.id)
    return index < 0 ? undefined : index
  },
  headerTitle: { course: '', subject: '', activity: '', knowledge: '', shop: '', match: '' },
  isInputing: false,
})
