import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { mutations } from './mutations'
import { commentState, type CommentState } from './state'

/** The comments of the item on the screen, whatever kind it is, and the comment whose replies are open. */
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
      // Only code outside the client calls what follows.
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
