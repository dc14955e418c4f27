/*
 * Sends the requests about lotteries and keeps nothing in the store. Queries go through `read`,
 * which yields the content directly, while the writing actions use `putForm` and `postForm`, which
 * yield a whole response. An empty id counts as no id when the current lottery is requested.
 */
import {
  lotteryAPI,
  type LotteryDrawResult,
  type LotteryInfo,
  type LotteryRollRecord,
  type LotteryWinRecord,
} from '@/api/lottery'
import type { Path } from '@/api/service'
import type { Page } from '@/api/records'
import { postForm, putForm, read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'

export default {
  /** Without an id, returns the module's current lottery, if there is one. */
  getLotteryInfo: (_: unknown, activity: { moduleType: string; id?: string }): Promise<LotteryInfo> =>
    read(
      (activity.id ? pathWith(lotteryAPI.infoOf, { id: activity.id }) : lotteryAPI.info) as Path<LotteryInfo>,
      activity,
    ),
  // Returns the result of a draw, whereas `getLotteryInfo` describes the lottery itself.
  getLottery: (_: unknown, draw: { activityId: string; mark?: string }): Promise<LotteryDrawResult> =>
    read(lotteryAPI.lottery, draw),
  getRecords: (_: unknown, activity: { activityId: string }): Promise<LotteryRollRecord[]> =>
    read(lotteryAPI.records, activity),
  lotteryRecord: (
    _: unknown,
    query: { page: number; pageSize: number; exchangeStatus: number | '' },
  ): Promise<Page<LotteryWinRecord>> => read(lotteryAPI.record, query),
  lotteryDetail: (_: unknown, id: string): Promise<LotteryWinRecord> =>
    read(pathWith(lotteryAPI.lotteryDetail, { id })),
  async lotteryExchange(
    _: unknown,
    claim: { id: string; name?: string; phone?: string; address?: string },
  ): Promise<unknown> {
    // The id is used twice: it fills the path, and it is also sent in the form, as `claim` is
    // passed whole.
    return (await putForm(pathWith(lotteryAPI.lotteryExchange, { id: claim.id }), claim)).body
  },
  lotteryNotice: (_: unknown, id: string): Promise<{ description?: string }> =>
    read(pathWith(lotteryAPI.lotteryNotice, { id })),
  /** Redeems a lottery code, scanned or from a link. */
  async homeGetLottery(_: unknown, { activityId }: { activityId: string }): Promise<void> {
    // The response is dropped, so a caller learns only whether the request succeeded or was
    // rejected.
    await postForm(lotteryAPI.lotteryCode, { activityId })
  },
}
