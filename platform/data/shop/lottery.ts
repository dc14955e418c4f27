/*
 * Sets up two lotteries, the second tied to a class, and the wins that members already have in
 * them. createShop builds the lotteries once and hands the same list to earlierWins, which turns
 * the short rows of won into full records by looking up the lottery, the member and the prize.
 * These lookups go by position and by id, so the lists and the rows have to change together.
 */
import type { LotteryPrize } from '../../../src/api/lottery'
import { members } from '../members'
import type { Calendar } from '../training/moments'
import type { Win } from '.'

export interface PrizeRecord extends LotteryPrize {
  id: string
  /** 0 points, 1 goods, undefined: nothing is won. */
  prizeType?: 0 | 1
  /**
   * Points that the prize brings; set where prizeType is 0.
   */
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
  /**
   * A digit kept as text. earlierWins turns it into the number in source, so '2' becomes 2.
   */
  moduleType: string
  showType: number
  startTime: number
  endTime: number
  /**
   * Points for each draw after the free chances: in the first lottery three are free, then each
   * takes 20.
   */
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

/**
 * Pads the number as goodsAt does, so picture(6) ends in goods-06, the first of the mugs.
 */
const picture = (goods: number) => `/mall/goods/goods-${String(goods).padStart(2, '0')}`

/**
 * The order counts, because won refers to a lottery by its place, starting at 1. Amounts are what
 * is left now; earlierWins takes nothing off them.
 */
export const lotteries = (at: Calendar): LotteryRecord[] => [
  {
    id: 'lottery-1',
    name: '幸运抽奖季',
    moduleType: '0',
    showType: 0,
    startTime: at([-5]),
    endTime: at([20]),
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
  {
    id: 'lottery-2',
    name: '破冰抽奖',
    moduleType: '2',
    showType: 0,
    startTime: at([-17, 9]),
    endTime: at([24, 18]),
    costIntegral: 0,
    freeChances: 3,
    description: '<p>每位学员可以抽三次，奖品在培训中心前台领取。</p>',
    prizes: [
      {
        id: 'class-prize-1',
        order: 1,
        name: '护眼台灯',
        awardsName: '一等奖',
        imgPath: picture(11),
        prizeType: 1,
        amount: 2,
      },
      {
        id: 'class-prize-2',
        order: 2,
        name: '柏岭文化衫',
        awardsName: '二等奖',
        imgPath: picture(46),
        prizeType: 1,
        amount: 8,
      },
      {
        id: 'class-prize-3',
        order: 3,
        name: '金属签字笔',
        awardsName: '三等奖',
        imgPath: picture(36),
        prizeType: 1,
        amount: 40,
      },
    ],
    ofClass: { id: 'class-01', isPublished: true, isAgain: true },
  },
]

/** Who has won what: the member's number, the prize, how long ago, and whether it still waits to be claimed. */
const won: [lottery: number, member: number, prize: string, day: number, isWaiting?: boolean][] = [
  [2, 11, 'class-prize-3', -16],
  [2, 14, 'class-prize-2', -16],
  [2, 20, 'class-prize-3', -15],
  [2, 23, 'class-prize-1', -9],
  [1, 12, 'prize-3', -4],
  [1, 15, 'prize-6', -4],
  [1, 1, 'prize-2', -3],
  [1, 18, 'prize-7', -3],
  [1, 21, 'prize-2', -3],
  [1, 13, 'prize-1', -2],
  [1, 1, 'prize-7', -2, true],
  [1, 27, 'prize-6', -1],
  [1, 30, 'prize-3', -1],
]

/**
 * A row that points at nothing throws while the shop is being created, as no lookup has a
 * fallback. Rows may name winning prizes only, since isBlank is false for all of them.
 */
export const earlierWins = (at: Calendar, all: LotteryRecord[]): Win[] =>
  won.map(([lottery, number, prizeId, day, isWaiting], index) => {
    const { id: activityId, moduleType, prizes } = all[lottery - 1]!
    // Numbers start at 1 here too: member 11 is members[10].
    const { id: memberId, fullName, phone } = members[number - 1]!
    const { name, prizeType, integral } = prizes.find(({ id }) => id === prizeId)!
    // Each row adds a quarter, so wins of the same day differ in time: the fifth row gets 13, the
    // sixth 13.25.
    const lotteryTime = at([day, 12 + index / 4])
    // A claimed win has status 2 and was exchanged ten minutes after the draw; a waiting one has 0
    // and no exchangeTime. Recipient and address come with claimed goods alone: for points
    // prizeType is 0, and spreading that adds nothing.
    return {
      id: `earlier-win-${index + 1}`,
      memberId,
      activityId,
      prizeId,
      lotteryPrizeName: name,
      source: Number(moduleType),
      lotteryTime,
      prizeType: prizeType!,
      integral,
      isBlank: false,
      status: isWaiting ? 0 : 2,
      ...(!isWaiting && { exchangeTime: lotteryTime + 600_000 }),
      ...(!isWaiting && prizeType && { name: fullName, phone, address: '杭州总部 一号楼前台' }),
    }
  })
