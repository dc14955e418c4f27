import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { mutations } from './mutations'
import { commentState, type CommentState } from './state'

/** The comments of the open item, of whatever kind, and the comment whose replies are open. */
const comment = defineModule({
  state: commentState,
  mutations,
  actions: lazyActions(
    () => import('./actions'),
    [
      'getCommentList',
      'refreshCommentList',
      'getReplyList',
      'judgeComment',
      'commitComment',
      'commitReplyMatch',
      'delComment',
      'delReply',
      'componentsCanPraise',
      'componentsCancelPraise',
      'componentsSubmitTipoffUrl',
      // The following actions are only used by code outside the client.
      'componentsResultCommit',
    ],
  ),
})
export default comment

declare module '../types' {
  interface RootState {
    comment: CommentState
  }
  interface Mutations extends Callable<typeof mutations> {}
  interface Actions extends Callable<typeof comment.actions> {}
}
