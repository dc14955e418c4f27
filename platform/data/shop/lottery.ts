import type { LotteryPrize } from '../../../src/api/lottery'

export interface PrizeRecord extends LotteryPrize {
  id: string
  /** 0 points, 1 goods, undefined: nothing is won. */
  prizeType?: 0 | 1
  integral?: number
  /** How many are left. */
  amount: number
  /** What it is awarded as, such as "first prize". */
  awardsName?: string
  imgId?: string
}

export interface LotteryRecord {
  id: string
  name: string
  moduleType: string
  showType: number
  startTime: number
  endTime: number
  costIntegral: number
  freeChances: number
  description: string
  prizes: PrizeRecord[]
  /** The class that it is for; nobody else draws. */
  ofClass?: {
    id: string
    isPublished: boolean
    /** Who has won may win again. */
    isAgain: boolean
  }
}

const day = 24 * 3600 * 1000
const picture = (goods: number) => `/mall/goods/goods-${String(goods).padStart(2, '0')}`

export const lotteries = (now: number): LotteryRecord[] => [
  {
    id: 'lottery-1',
    name: '年末幸运抽奖',
    moduleType: '0',
    showType: 0,
    startTime: now - 5 * day,
    endTime: now + 20 * day,
    costIntegral: 20,
    freeChances: 3,
    description:
      '<p>每人有三次免费机会，用完后每次消耗20积分。</p><p>实物奖品请在一个月内兑奖，并填写收货地址；积分奖品兑奖后立即到账。</p>',
    prizes: [
      { id: 'prize-1', order: 1, name: '头戴式蓝牙耳机', imgPath: picture(16), prizeType: 1, amount: 2 },
      { id: 'prize-2', order: 2, name: '50积分', imgPath: '', prizeType: 0, integral: 50, amount: 40 },
      { id: 'prize-3', order: 3, name: '柏岭纪念马克杯', imgPath: picture(6), prizeType: 1, amount: 20 },
      { id: 'prize-4', order: 4, name: '谢谢参与', amount: 999 },
      { id: 'prize-5', order: 5, name: '通勤双肩包', imgPath: picture(41), prizeType: 1, amount: 1 },
      { id: 'prize-6', order: 6, name: '10积分', imgPath: '', prizeType: 0, integral: 10, amount: 200 },
      { id: 'prize-7', order: 7, name: '硬面笔记本', imgPath: picture(31), prizeType: 1, amount: 30 },
      { id: 'prize-8', order: 8, name: '再接再厉', amount: 999 },
    ],
  },
]
