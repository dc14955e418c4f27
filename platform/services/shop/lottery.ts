import { randomInt } from 'node:crypto'
import type { Platform } from '../..'
import {
  lotteryAPI,
  type LotteryDrawResult,
  type LotteryInfo,
  type LotteryRollRecord,
} from '../../../src/api/lottery'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { shopCodes } from '../../data/shop'
import type { LotteryRecord, PrizeRecord } from '../../data/shop/lottery'

/** Draws: a chance and a prize in one step, by the amounts left. */
export function lotteryService({ get, post, put, data, now }: Platform) {
  const { lotteries, wins, extraChances } = data.shop
  const codeOf = (lottery: LotteryRecord, member: Member) => `${lottery.id} ${member.id}`

  const drawsOf = (lottery: LotteryRecord, member: Member) =>
    wins.where({ memberId: member.id, activityId: lottery.id }).length
  const chancesOf = (lottery: LotteryRecord, member: Member) =>
    Math.max(
      0,
      lottery.freeChances + (extraChances.has(codeOf(lottery, member)) ? 1 : 0) - drawsOf(lottery, member),
    )
  const infoFor = (lottery: LotteryRecord, member: Member): LotteryInfo => ({
    id: lottery.id,
    name: lottery.name,
    showType: lottery.showType,
    endTime: lottery.endTime,
    systemCurrentTime: now(),
    costIntegral: lottery.costIntegral,
    chances: chancesOf(lottery, member),
    prizes: lottery.prizes.map(({ order, name, imgPath }) => ({ order, name, imgPath })),
  })

  get(lotteryAPI.info, ({ member, query }) => {
    const running = lotteries.where({ moduleType: query.moduleType }).find(({ endTime }) => endTime > now())
    return running ? infoFor(running, member) : ''
  })
  get(`${lotteryAPI.info}/:id`, ({ member, params }) => infoFor(lotteries.require(params.id), member))

  /** Every piece that is left has the same chance. */
  function drawn(prizes: PrizeRecord[]) {
    let place = randomInt(prizes.reduce((sum, { amount }) => sum + amount, 0))
    return prizes.find(({ amount }) => (place -= amount) < 0)!
  }
  get(lotteryAPI.lottery, ({ member, query }): LotteryDrawResult => {
    const lottery = lotteries.require(query.activityId)
    if (now() >= lottery.endTime || now() < lottery.startTime) refuse(shopCodes.noChance, 'Not running')
    if (!chancesOf(lottery, member)) {
      if (!lottery.costIntegral) refuse(shopCodes.noChance, 'No chance left')
      data.pointsBook.movePoints({
        from: member,
        amount: lottery.costIntegral,
        why: 'draw',
        item: lottery.name,
      })
    }
    const prize = drawn(lottery.prizes)
    prize.amount--
    const isPrize = prize.prizeType === undefined ? 0 : 1
    const win = wins.insert({
      memberId: member.id,
      activityId: lottery.id,
      lotteryPrizeName: prize.name,
      source: Number(lottery.moduleType),
      lotteryTime: now(),
      prizeType: prize.prizeType ?? 0,
      // Nothing was won: nothing waits to be claimed, and the list leaves it out.
      status: isPrize ? 0 : 2,
      integral: prize.integral,
      isBlank: !isPrize,
    })
    return {
      id: win.id,
      isPrize,
      prizeType: win.prizeType,
      integral: prize.integral,
      lotteryPrize: { order: prize.order },
      lotteryPrizeId: prize.id,
      lotteryPrizeName: prize.name,
    }
  })

  get(lotteryAPI.records, ({ query }): LotteryRollRecord[] => {
    const prizes = lotteries
      .require(query.activityId)
      .prizes.filter(({ prizeType }) => prizeType !== undefined)
    const colleagues = data.members.all().slice(3, 11)
    const earlier = colleagues.map(({ fullName }, index) => ({
      id: `earlier-${index}`,
      memberName: fullName,
      prizeName: prizes[(index * 3) % prizes.length]!.name,
    }))
    const recent = wins
      .where({ activityId: query.activityId })
      .filter(({ isBlank }) => !isBlank)
      .reverse()
      .map(({ id, memberId, lotteryPrizeName }) => ({
        id,
        memberName: data.members.require(memberId).fullName,
        prizeName: lotteryPrizeName,
      }))
    return [...recent, ...earlier].slice(0, 20)
  })
  get(lotteryAPI.record, ({ member, query }) => {
    const own = wins
      .where({ memberId: member.id })
      .filter(
        ({ isBlank, status }) =>
          !isBlank && (!query.exchangeStatus || status === Number(query.exchangeStatus)),
      )
    return pageOf(own.reverse(), query)
  })
  const own = (member: Member, id: string | undefined) => {
    const win = wins.require(id)
    return win.memberId === member.id ? win : refuse(errorCodes.noRights, 'Not your prize', 403)
  }
  get(`${lotteryAPI.lotteryDetail}/:id`, ({ member, params }) => own(member, params.id))
  put(`${lotteryAPI.lotteryExchange}/:id`, ({ member, params, form }) => {
    const win = own(member, params.id)
    // A claim that comes again has happened.
    if (win.status !== 0) return {}
    if (win.prizeType === 1) {
      const { name, phone, address } = form
      if (!name || !phone || !address) refuse(3, 'Nowhere to send it')
      Object.assign(win, { name, phone, address, status: 1 })
    } else {
      data.pointsBook.movePoints({
        to: member,
        amount: win.integral ?? 0,
        why: 'prize',
        item: win.lotteryPrizeName,
      })
      win.status = 2
    }
    win.exchangeTime = now()
    return {}
  })
  get(`${lotteryAPI.lotteryNotice}/:id`, ({ params }) => ({
    description: lotteries.require(params.id).description,
  }))
  post(lotteryAPI.lotteryCode, ({ member, form }) => {
    const lottery = lotteries.require(form.activityId)
    if (extraChances.has(codeOf(lottery, member))) refuse(shopCodes.usedCode, 'Used already')
    extraChances.add(codeOf(lottery, member))
    return {}
  })
}
