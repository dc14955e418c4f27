import { commentAPI, type CommentReply } from '@/api/comments'
import { request } from '@/commons/http/client'
import { newestOnly } from '@/commons/utils/calls'
import { uniqueArray } from '@/commons/utils/lists'
import type { Context } from '../types'
import { pageSize, type CommentState } from './state'

type CommentContext = Context<CommentState>

/** Only the latest request may change the list. An earlier one may be for another item. */
const turns = newestOnly()

/**
 * Loads some pages into the list. If members have posted or deleted comments meanwhile, the comments have moved between
 * the pages: the total has then changed, and all pages so far are loaded again, so that no comment is missing or shown
 * twice.
 */
async function read({ state, commit }: CommentContext, first: number, last = first): Promise<void> {
  const isNewest = turns.begin()
  commit('CHANGE_LOADING', true)
  commit('SET_COMMENTS_FAILED', false)
  try {
    const known = state.recordCount
    const { body } = await request(commentAPI.commentListUrl, {
      params: { businessId: state.businessId, page: first, pageSize: pageSize * (last - first + 1) },
    })
    if (!isNewest()) return
    const { items = [], recordCount = 0 } = body ?? {}
    const hasPostedMeanwhile = state.recordCount !== known
    const hasMoved = first > 1 && recordCount !== known
    if (hasPostedMeanwhile || hasMoved) {
      commit('CHANGE_RECORD_COUNT', recordCount)
      return await read({ state, commit } as CommentContext, 1, last)
    }
    const list = uniqueArray(first === 1 ? items : [...state.commentList, ...items], 'id')
    commit('GET_COMMENT_LIST', list)
    commit('CHANGE_COMMENT_PAGE', last + 1)
    // If the total is higher than the number of comments, the list would load for ever.
    commit('CHANGE_RECORD_COUNT', last * pageSize >= recordCount ? list.length : recordCount)
  } catch {
    if (isNewest()) commit('SET_COMMENTS_FAILED', true)
  } finally {
    if (isNewest()) commit('CHANGE_LOADING', false)
  }
}

export const readingActions = {
  /** Loads the next page of an item's comments, or with `reload` the first one, which replaces the list. */
  async getCommentList(
    context: CommentContext,
    { businessId, reload }: { businessId: string; reload?: boolean },
  ): Promise<void> {
    const { state, commit } = context
    if (reload) commit('START_COMMENTS', businessId)
    if (!state.recordCount || state.commentList.length < state.recordCount) await read(context, state.page)
  },

  /** Refreshes the loaded comments, so that a page that is shown again keeps its scroll position. */
  async refreshCommentList(context: CommentContext): Promise<void> {
    await read(context, 1, Math.max(1, Math.ceil(context.state.commentList.length / pageSize)))
  },

  /** Loads all replies to the open comment, the oldest first. */
  async getReplyList({ state, commit, dispatch }: CommentContext): Promise<void> {
    const { id: commentId, replies: before } = state.commentInfo
    let replies: CommentReply[] = []
    for (let page = 1, isLast = false; !isLast; page++) {
      const { body } = await request(commentAPI.replyListUrl, {
        params: { commentId, page, pageSize: 100 },
      })
      if (state.commentInfo.id !== commentId) return
      replies = uniqueArray([...replies, ...body.items], 'id')
      isLast = !body.items.length || replies.length >= body.recordCount
    }
    // The member has written or deleted a reply meanwhile, so the response may be stale.
    if (state.commentInfo.replies !== before) return dispatch('getReplyList')
    commit('SET_COMMIT_REPLY', replies)
    commit('COMMIT_DELREPLY', replies)
  },
}
