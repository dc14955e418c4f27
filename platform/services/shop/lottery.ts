/*
 * Runs prize draws whose state lies in three tables: the lotteries with the amounts left of their
 * prizes, the wins, and the marks for an extra chance. Each draw adds a row to the wins, blank or
 * not, and the chances are counted from those rows, so no separate counter has to be kept in step.
 * A draw checks access, then time, then chances or points, and only then picks a prize and lowers
 * its amount. Claiming is a later step that moves a win on from status 0.
 */
import { randomInt } from 'node:crypto'
import type { Platform } from '../../types'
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
import { classErrors } from '../training/access'

/** Draws: a chance and a prize in one step, by the amounts left. */
export function lotteryService({ get, post, put, data, now }: Platform) {
  const { lotteries, wins, extraChances } = data.shop
  // This key is both written and looked up in extraChances, so a member holds at most one extra
  // chance for each lottery.
  const codeOf = (lottery: LotteryRecord, member: Member) => `${lottery.id} ${member.id}`

  // Blank draws count here, unlike in winsOf, because they use up a chance as well.
  const drawsOf = (lottery: LotteryRecord, member: Member) =>
    wins.where({ memberId: member.id, activityId: lottery.id }).length
  // Without a memberId the spread adds nothing to the condition, and the wins of all members come
  // back.
  const winsOf = (activityId: string, memberId?: string) =>
    wins.where({ activityId, ...(memberId && { memberId }) }).filter(({ isBlank }) => !isBlank)
  // Free chances plus the extra one, less the draws made: 2 + 1 - 3 leaves 0. Draws paid with
  // points are rows too, so 2 + 0 - 3 would give -1. The floor of 0 matters because the draw tests
  // the result with "!", and -1 would pass there as a chance.
  function chancesOf(lottery: LotteryRecord, member: Member) {
    if (lottery.ofClass?.isAgain === false && winsOf(lottery.id, member.id).length) return 0
    const extra = extraChances.has(codeOf(lottery, member)) ? 1 : 0
    return Math.max(0, lottery.freeChances + extra - drawsOf(lottery, member))
  }

  const traineesOf = (classId: string) => data.training.enrolments.where({ classId })
  /** A draw of a class is for its trainees, once it is published. */
  function openTo({ id: memberId }: Member, id: string | undefined) {
    // Membership of the class is checked before publication, so someone from outside gets the 403
    // whether or not the draw is published. A lottery without a class is open to everyone.
    const lottery = lotteries.require(id)
    const { ofClass } = lottery
    if (!ofClass) return lottery
    if (!traineesOf(ofClass.id).some(trainee => trainee.memberId === memberId))
      refuse(classErrors.noTrainee, 'This is for trainees of the class', 403)
    return ofClass.isPublished ? lottery : refuse(errorCodes.gone, 'Not published', 404)
  }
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

  // Finds the first lottery of the module that has not ended. Draws of a class are left out here
  // and are reached by id through infoOf, where openTo checks the member.
  get(lotteryAPI.info, ({ member, query }) => {
    const running = lotteries
      .where({ moduleType: query.moduleType })
      .find(({ endTime, ofClass }) => !ofClass && endTime > now())
    return running ? infoFor(running, member) : ''
  })
  get(lotteryAPI.infoOf, ({ member, params }) => infoFor(openTo(member, params.id), member))

  /** Every piece that is left has the same chance. In a class those draws that are left over win nothing. */
  function drawn({ id: activityId, prizes, ofClass, freeChances }: LotteryRecord): PrizeRecord {
    // Prizes of 2 and 3 pieces make 5. A class of 10 trainees with 2 free chances each has 20
    // draws, and after 4 of them 16 are left, so 5 places in 16 win and the other 11 are blank.
    // Outside a class the draws equal the pieces, and each draw wins while pieces last.
    const pieces = prizes.reduce((sum, { amount }) => sum + amount, 0)
    const draws = ofClass
      ? traineesOf(ofClass.id).length * freeChances - wins.where({ activityId }).length
      : pieces
    // The largest of the three is taken so that every piece has a place even when fewer draws are
    // left than pieces. The 1 is there because randomInt throws when its upper bound is 0.
    let place = randomInt(Math.max(draws, pieces, 1))
    // Walks along the pieces until the place falls inside a prize. With amounts 2 and 3, place 3
    // becomes 1 after the first prize and -2 after the second, so the second wins. A prize with
    // amount 0 cannot turn the place negative and is passed over. If no prize takes the place, a
    // new object without a prizeType stands for the blank.
    return prizes.find(({ amount }) => (place -= amount) < 0) ?? { id: '', order: 0, name: '', amount: 1 }
  }
  get(lotteryAPI.lottery, ({ member, query }): LotteryDrawResult => {
    const lottery = openTo(member, query.activityId)
    // The start time belongs to the draw, the end time no longer does.
    if (now() >= lottery.endTime || now() < lottery.startTime) refuse(shopCodes.noChance, 'Not running')
    if (!chancesOf(lottery, member)) {
      if (!lottery.costIntegral) refuse(shopCodes.noChance, 'No chance left')
      // Points are moved before a prize is picked, so if this throws, no amount has changed and no
      // win is recorded.
      data.pointsBook.movePoints({
        from: member,
        amount: lottery.costIntegral,
        why: 'draw',
        item: lottery.name,
      })
    }
    const prize = drawn(lottery)
    // This lowers the amount on the prize object inside lottery.prizes, which is what the next
    // draw adds up. For a blank only the throwaway object changes.
    prize.amount--
    // Only a missing prizeType means a blank. A prizeType of 0 is still a prize, so this must not
    // become a test for truth.
    const isPrize = prize.prizeType === undefined ? 0 : 1
    const win = wins.insert({
      memberId: member.id,
      activityId: lottery.id,
      prizeId: prize.id,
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

  get(lotteryAPI.records, ({ member, query }): LotteryRollRecord[] => {
    const lottery = openTo(member, query.activityId)
    return winsOf(lottery.id)
      .reverse()
      .map(({ id, memberId, lotteryPrizeName }) => ({
        id,
        memberName: data.members.require(memberId).fullName,
        lotteryPrizeName,
      }))
      .slice(0, 20)
  })
  get(lotteryAPI.record, ({ member, query }) => {
    // The query value is text, so "0" is truthy and does filter for unclaimed wins, while a
    // missing value lets every status through.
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
  get(lotteryAPI.lotteryDetail, ({ member, params }) => own(member, params.id))
  put(lotteryAPI.lotteryExchange, ({ member, params, form }) => {
    const win = own(member, params.id)
    // A win leaves status 0 once: to 1 when an address is given for prizeType 1, to 2 when points
    // are paid out. Blank wins are stored with status 2 and so are refused here too.
    if (win.status !== 0) refuse(errorCodes.noRights, 'This prize has been claimed')
    if (win.prizeType === 1) {
      const { name, phone, address } = form
      if (!name || !phone || !address) refuse(3, 'Nowhere to send it')
      Object.assign(win, { name, phone, address, status: 1 })
    } else {
      // Points come before the status, so a throw here leaves the prize unclaimed and open to
      // another try.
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
  get(lotteryAPI.lotteryNotice, ({ member, params }) => ({
    description: openTo(member, params.id).description,
  }))
  post(lotteryAPI.lotteryCode, ({ member, form }) => {
    const lottery = lotteries.require(form.activityId)
    if (extraChances.has(codeOf(lottery, member))) refuse(shopCodes.usedCode, 'Used already')
    extraChances.add(codeOf(lottery, member))
    return {}
  })
}
