import { service } from './service'

export const lotteryAPI = service({
  info: 'microclass/front/lottery-activity/activity-info',
  lottery: 'microclass/front/lottery-activity/lottery',
  records: 'microclass/lottery-record/roll-records',
  record: 'microclass/lottery-record/person-record',
  lotteryDetail: 'microclass/lottery-record',
  lotteryExchange: 'microclass/front/lottery-activity/exchange-student',
  lotteryNotice: 'microclass/lottery-activity/open-details',
  /** A scanned code gives its member one chance more. */
  lotteryCode: 'microclass/front/lottery-activity/code',
})

export interface LotteryPrize {
  /** The prize's place: a draw names it by this. */
  order: number
  name: string
  imgPath?: string
}

export interface LotteryInfo {
  id: string
  name: string
  /** How it is drawn; 0: a grid. */
  showType?: number
  endTime: number
  systemCurrentTime: number
  prizes: LotteryPrize[]
  /** Draws that the member has left. */
  chances: number
  /** Points that a draw costs. */
  costIntegral: number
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
export interface LotteryRollRecord {
  id: string
  memberName: string
  prizeName: string
}
