/*
 * Registers the quiz game's requests as store actions whose code is loaded through a dynamic
 * import; the module's own state is empty, so results reach callers as return values.
 */
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

/** The quiz game. The server checks the answers. */
const game = defineModule({
  state: () => ({}),
  actions: lazyActions(
    () => import('./actions'),
    [
      'getGameList',
      'gameEnter',
      'gameSectionList',
      'postQuestion',
      'skipQuestion',
      'gameReview',
      'gameRank',
      'gameMemberInfo',
      'gameUserRank',
    ],
  ),
})
export default game

declare module '../types' {
  interface Actions extends Callable<typeof game.actions> {}
}
