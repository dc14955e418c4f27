/*
 * Derives each member's points history from records kept elsewhere and hands it to
 * `pointsBook.recall`, once per member. Exchanges and expert subscriptions are inserted first,
 * because the loop over the members reads those same tables. Seven sources then become moves with
 * a signed score. A subscription or a reward shows up in two histories, as a loss for the one who
 * pays and a gain for the one who receives.
 */
import type { Table } from '../core/table'
import type { createAsk } from './ask'
import type { Member } from './members'
import { coursePoints, type createPointsBook, type EarlierMove } from './points'
import type { createShop } from './shop'
import type { createStudy } from './study/progress'

const day = 24 * 3_600_000

interface Books {
  members: Table<Member>
  pointsBook: ReturnType<typeof createPointsBook>
  study: ReturnType<typeof createStudy>
  ask: ReturnType<typeof createAsk>
  shop: ReturnType<typeof createShop>
}

/** Writes the book of points up to the start of the platform: what members studied, wrote and exchanged. */
export function recallPoints({ members, pointsBook, study, ask, shop }: Books) {
  const started = Date.now()
  // Units, type and age in days. At the prices below these cost 2 × 50 = 100, 3 × 30 = 90 and 1 ×
  // 50 = 50 points.
  for (const [units, type, daysAgo] of [
    [2, 0, 430],
    [3, 1, 210],
    [1, 0, 95],
  ] as const)
    pointsBook.exchanges.insert({
      memberId: 'member-01',
      type,
      units,
      createTime: started - daysAgo * day,
    })

  const [expert] = ask.experts.where({ memberId: 'member-02' })
  // Without an expert record for this member, no subscriptions are added. Otherwise the two lie 12
  // and 31 days back.
  if (expert)
    for (const [place, memberId] of ['member-21', 'member-24'].entries())
      ask.subscriptions.insert({
        memberId,
        businessId: expert.id,
        integral: expert.subscriptionIntegral,
        createTime: started - (place * 19 + 12) * day,
      })

  for (const member of members.all()) {
    // Keys read "member course". The space at the end of the prefix keeps one member's id from
    // matching a longer id that begins the same way.
    const studied = [...study.finishTimes]
      .filter(([key]) => key.startsWith(`${member.id} `))
      .map(([key, time]): EarlierMove => {
        const item = study.courses.require(key.split(' ')[1]).name
        return { why: 'study', item, score: coursePoints, time }
      })
    const asked = ask.posts
      .where({ memberId: member.id, type: 1 })
      .map(({ title: item, createTime: time }): EarlierMove => ({ why: 'question', item, score: 5, time }))
    // `type` is the index into `exchangePrices`: 0 for credits, 1 for class hours. That constant
    // stands below this function, which works because it is read only when the function is called.
    const exchanged = pointsBook.exchanges
      .where({ memberId: member.id })
      .map(({ type, units, createTime: time }): EarlierMove => ({
        why: 'exchange',
        item: type ? `${units} 学时` : `${units} 学分`,
        score: -units * exchangePrices[type],
        time,
      }))
    // Matches the subscriber as well as the member behind the expert, whose id has to be looked up
    // since the subscription stores only the expert's.
    const subscribed = ask.subscriptions
      .all()
      .filter(({ memberId, businessId }) =>
        [memberId, ask.experts.require(businessId).memberId].includes(member.id),
      )
      .map(({ memberId, integral, createTime: time }): EarlierMove => {
        const score = memberId === member.id ? -integral : integral
        return { why: 'subscription', score, time }
      })
    const rewarded = ask.rewards
      .all()
      .filter(({ memberId, toMemberId }) => [memberId, toMemberId].includes(member.id))
      .map(({ memberId, businessId, integral, createTime: time }): EarlierMove => ({
        why: 'reward',
        item: ask.posts.require(businessId).title,
        score: memberId === member.id ? -integral : integral,
        time,
      }))
    const bought = shop.mallOrders
      .where({ memberId: member.id })
      .map(({ goodsId, goodsCount, goodsIntegral, orderTime: time }): EarlierMove => ({
        why: 'purchase',
        item: shop.goods.require(goodsId).name,
        score: -goodsIntegral * goodsCount,
        time,
      }))
    // A prize counts only if it carries points and has an exchange time; other wins leave no move.
    const won = shop.wins
      .where({ memberId: member.id })
      .flatMap(({ integral, exchangeTime: time, lotteryPrizeName: item }): EarlierMove[] =>
        integral && time ? [{ why: 'prize', item, score: integral, time }] : [],
      )
    // The moves go in grouped by source, not in order of time.
    pointsBook.recall(member, [
      ...studied,
      ...asked,
      ...exchanged,
      ...subscribed,
      ...rewarded,
      ...bought,
      ...won,
    ])
  }
}

/** Points for one credit and for one class hour. */
export const exchangePrices = [50, 30] as const
