import type { CommentItem, CommentReply } from '@/api/comments'
import { pageSize, type CommentState } from './state'

const openEntry = ({ commentList, commentIndex }: CommentState) =>
  commentIndex === undefined ? undefined : commentList[commentIndex]

export const mutations = {
  COMMENT_SET_HEADER_TITLE: (state: CommentState, { name, value }: { name: string; value: string }) =>
    void (state.headerTitle[name] = value),

  /** Empties the list, for another item or to load it again. */
  START_COMMENTS(state: CommentState, businessId: string) {
    state.businessId = businessId
    state.page = 1
    state.commentList = []
  },
  GET_COMMENT_LIST: (state: CommentState, list: CommentItem[]) => void (state.commentList = list),
  CHANGE_COMMENT_PAGE: (state: CommentState, page: number) => void (state.page = page),
  CHANGE_RECORD_COUNT: (state: CommentState, count: number) => void (state.recordCount = count),
  CHANGE_LOADING: (state: CommentState, flag: boolean) => void (state.loading = flag),
  SET_COMMENTS_FAILED: (state: CommentState, flag: boolean) => void (state.failed = flag),

  /** Adds a new comment below the pinned ones, unless a response has already contained it. */
  COMMIT_COMMENT(state: CommentState, comment: CommentItem) {
    if (state.commentList.some(({ id }) => id === comment.id)) return
    const firstPlain = state.commentList.findIndex(({ topStatus }) => topStatus !== 1)
    state.commentList.splice(firstPlain < 0 ? state.commentList.length : firstPlain, 0, comment)
    state.recordCount++
  },
  /** Comments on later pages move up by one, so the next page has to start earlier. */
  DROP_COMMENT(state: CommentState, id: string) {
    const index = state.commentList.findIndex(comment => comment.id === id)
    if (index < 0) return
    state.commentList.splice(index, 1)
    state.recordCount--
    state.page = Math.floor(state.commentList.length / pageSize) + 1
  },

  /** Opens a comment of the list; the id may be text or a number. */
  GET_COMMENT_INFO(state: CommentState, id: string | number) {
    const comment = state.commentList.find(entry => String(entry.id) === String(id))
    if (comment) state.commentInfo = { ...comment, replies: comment.replies ?? [] }
  },
  /** Opens a comment that is not in the list, for example after a reload. */
  SET_COMMENT_INFO: (state: CommentState, comment: CommentItem) =>
    void (state.commentInfo = { ...comment, replies: comment.replies ?? [] }),

  /** Adds a reply to the open comment, unless a response has already contained it. */
  COMMIT_REPLY(state: CommentState, { item }: { item: CommentReply }) {
    if (state.commentInfo.replies.some(({ id }) => id === item.id)) return
    const replies = [...state.commentInfo.replies, item]
    state.commentInfo.replies = replies
    const entry = openEntry(state)
    if (entry) Object.assign(entry, { replies, commentCount: (entry.commentCount ?? 0) + 1 })
  },
  SET_COMMIT_REPLY: (state: CommentState, replies: CommentReply[]) =>
    void (state.commentInfo.replies = replies),
  /** Replaces all replies of the open comment in the list. */
  COMMIT_DELREPLY(state: CommentState, replies: CommentReply[]) {
    const entry = openEntry(state)
    if (entry) Object.assign(entry, { replies, commentCount: replies.length })
  },

  // The following mutations are only used by code outside the client.
  SET_INPUT_STATE: (state: CommentState, flag: boolean) => void (state.isInputing = flag),
}
