import type { Page } from './records'
import { service, type Ours, type Path } from './service'

export const lotteryAPI = service({
  /** Of the module's lottery that runs now. */
  info: 'microclass/front/lottery-activity/activity-info' as Path<LotteryInfo | ''>,
  infoOf: 'microclass/front/lottery-activity/activity-info/:id' as Path<LotteryInfo>,
  lottery: 'microclass/front/lottery-activity/lottery' as Path<LotteryDrawResult>,
  records: 'microclass/lottery-record/roll-records' as Path<LotteryRollRecord[]>,
  record: 'microclass/lottery-record/person-record' as Path<Page<LotteryWinRecord>>,
  lotteryDetail: 'microclass/lottery-record/:id' as Path<LotteryWinRecord>,
  lotteryExchange: 'microclass/front/lottery-activity/exchange-student/:id' as Path<never, unknown>,
  lotteryNotice: 'microclass/lottery-activity/open-details/:id' as Path<{ description?: string }>,
  /** A scanned code gives its member one chance more. */
  lotteryCode: 'microclass/front/lottery-activity/code' as Path<never, void>,
})

export interface LotteryPrize {
  /** The prize's place: a draw names it by this. */
  order: number
  name: string
  imgPath?: string
}

export interface LotteryInfo extends Ours<{
  /** Draws that the member has left. */
  chances: number
  /** Points that a draw costs. */
  costIntegral: number
}> {
  id: string
  name: string
  /** How it is drawn; 0: a grid. */
  showType?: number
  endTime: number
  systemCurrentTime: number
  prizes: LotteryPrize[]
}

export interface LotteryDrawResult {
  id: string
  isPrize: 0 | 1
  /** 0 points, 1 goods. */
  prizeType: 0 | 1
  integral?: number
  lotteryPrize?: { order: number }
  lotteryPrizeId?: string
  lotteryPrizeName?: string
}

export interface LotteryWinRecord {
  id: string
  lotteryPrizeName: string
  source: number
  lotteryTime: number
  prizeType: 0 | 1
  /** 0 to be claimed, 1 claimed, 2 sent. */
  status: 0 | 1 | 2
  exchangeTime?: number
  name?: string
  phone?: string
  address?: string
  expressNumber?: string
}

/** A recent win, as all members see it. */
export interface LotteryRollRecord extends Ours<{ memberName: string }> {
  id: string
  lotteryPrizeName: string
}
