import { defineModule, type Callable } from '../types'
import { mutations } from './mutations'
import { readingActions } from './reading'
import { commentState, type CommentState } from './state'
import { writingActions } from './writing'

/** The comments of the item on the screen, whatever kind it is, and the comment whose replies are open. */
const comment = defineModule({
  state: commentState,
  mutations,
  actions: { ...readingActions, ...writingActions },
})
export default comment

declare module '../types' {
  interface RootState {
    comment: CommentState
  }
  interface Mutations extends Callable<typeof mutations> {}
  interface Actions extends Callable<typeof readingActions>, Callable<typeof writingActions> {}
}
