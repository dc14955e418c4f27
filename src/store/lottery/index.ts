/*
 * Registers the lottery actions with an empty state. Their code is imported on demand, so the
 * names are listed here and have to match the keys in `./actions`.
 */
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

/** Lotteries of the points mall and of classes. */
const lottery = defineModule({
  state: () => ({}),
  actions: lazyActions(
    () => import('./actions'),
    [
      'getLotteryInfo',
      'getLottery',
      'getRecords',
      'lotteryRecord',
      'lotteryDetail',
      'lotteryExchange',
      'lotteryNotice',
      'homeGetLottery',
    ],
  ),
})
export default lottery

declare module '../types' {
  interface Actions extends Callable<typeof lottery.actions> {}
}
