import type { CommentItem, CommentReply } from '@/api/comments'

/** The page size of comments. */
export const pageSize = 8

/** A comment with its replies. */
export type OpenComment = Partial<CommentItem> & { replies: CommentReply[] }

export interface CommentState {
  /** The item that the comments belong to. */
  businessId: string
  /** The next page to load. */
  page: number
  loading: boolean
  /** The last request has failed. */
  failed: boolean
  recordCount: number
  commentList: CommentItem[]
  /** A copy, so that it stays when the list is loaded again. */
  commentInfo: OpenComment
  /** The index of the open comment in the list, if it is there. */
  readonly commentIndex: number | undefined
  /** Titles of the lists that blocks of the home page open, by kind. */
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
