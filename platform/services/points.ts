/*
 * Tells a member's points, credits and class hours, and exchanges points for the other two. Points
 * are read from the records in pointsBook, while credits and hours come from earnings. An exchange
 * is checked by the same function that tells the client how much is available, then moves the
 * points and notes itself, and that note is what the monthly limit is counted from.
 */
import type { Platform } from '../types'
import { creditAPI, pointsAPI, type ExchangeType, type PointsAspect } from '../../src/api/points'
import { errorCodes, pageOf, refuse } from '../core/exchange'
import { exchangePrices } from '../data/earlierPoints'
import { coursePoints } from '../data/points'
import type { Member } from '../data/members'
import { earnings, type EarnedField } from './study/earnings'

/** Units of each type that a member may exchange in a month. */
const monthlyLimit = 5

/**
 * The pieces read as one sentence: descFirst, the score, descSecond, as in "每天第一次提问获得 5 积分".
 */
const rule = (ruleKey: string, descFirst: string, ruleScore?: number, descSecond = '积分') => ({
  ruleKey,
  descFirst,
  ruleScore,
  descSecond,
})
const aspects: PointsAspect[] = [
  {
    aspectType: 'study',
    aspectDesc: '学习',
    ruleList: [rule('course_finish', '每完成一门课程获得', coursePoints)],
  },
  {
    aspectType: 'bar',
    aspectDesc: '问吧',
    ruleList: [
      rule('bar_ask', '每天第一次提问获得', 5),
      {
        ruleKey: 'bar_been_reward',
        descFirst: '回答被打赏，获得对方给出的全部',
        ruleScore: 100,
        descSecond: '% 积分',
      },
    ],
  },
  {
    aspectType: 'other',
    aspectDesc: '其他',
    ruleList: [rule('user_get_most', '每天最多获得')],
  },
]

/** Points, credits and class hours: what members have, where it came from, and the exchange between them. */
export function points({ get, post, data, now }: Platform) {
  const { pointsBook } = data
  const { earned, finishedCourses, sumOf } = earnings(data)

  function historyOf({ id: memberId }: Member) {
    // The result is not used: the call is made for what it does to the records, so it has to come
    // before they are read.
    finishedCourses(memberId)
    return pointsBook.records.where({ memberId })
  }
  // Both ends are included, and a missing or empty one leaves its side open. A range from 1000 to
  // 2000 keeps 1000 and 2000 but not 2001.
  const isWithin =
    ({ startTime, endTime }: Record<string, string>) =>
    ({ createTime }: { createTime: number }) =>
      (!startTime || createTime >= Number(startTime)) && (!endTime || createTime <= Number(endTime))

  get(pointsAPI.summary, ({ member }) => {
    // The history is read before member.points, so whatever finishedCourses books on the way can
    // show in both numbers.
    const totalScore = sumOf(historyOf(member))
    return { maxScore: member.points, totalScore }
  })
  // The filter makes a new array, so reversing it to put the latest record first leaves the book
  // in its order.
  get(pointsAPI.history, ({ member, query }) =>
    pageOf(
      historyOf(member)
        .filter(isWithin(query))
        .reverse()
        .map(({ id: _, memberId: __, ...record }) => record),
      query,
    ),
  )
  get(pointsAPI.rules, () => aspects)
  // Level 0 is Lv.1 from 0 points, and each further one needs 300 more, up to Lv.6 from 1500.
  get(pointsAPI.levels, () =>
    Array.from({ length: 6 }, (_, level) => ({ gradeScore: level * 300, gradeName: `Lv.${level + 1}` })),
  )

  // The place in the list is the type: 0 for credits, 1 for class hours.
  get(pointsAPI.exchangeRules, () => exchangePrices.map(integral => ({ status: 1, integral })))
  function availableTo(member: Member, type: ExchangeType) {
    const month = new Date(now())
    month.setDate(1)
    // The month begins at midnight on its first day, in the server's own time zone.
    const begins = month.setHours(0, 0, 0, 0)
    const used = pointsBook.exchanges
      .where({ memberId: member.id, type })
      .filter(({ createTime }) => createTime >= begins)
      .reduce((sum, { units }) => sum + units, 0)
    // The tighter of two limits counts. With 2 units used this month 3 are left, but 250 points at
    // a price of 100 pay for 2, so the answer is 2. It does not fall below 0.
    return Math.max(0, Math.min(monthlyLimit - used, Math.floor(member.points / exchangePrices[type])))
  }
  const typeOf = (value: unknown): ExchangeType => (Number(value) === 1 ? 1 : 0)
  get(pointsAPI.available, ({ member, query }) => ({ available: availableTo(member, typeOf(query.type)) }))
  post(pointsAPI.exchange, ({ member, form }) => {
    const type = typeOf(form.type)
    const units = Number(form.num)
    // Text that is no number becomes NaN and is refused here, as are 0, negative numbers and
    // fractions.
    if (!Number.isInteger(units) || units < 1) refuse(3, 'Nothing to exchange')
    // Both checks come before the first change, so a refused exchange leaves points and book as
    // they were.
    if (units > availableTo(member, type)) refuse(errorCodes.tooFewPoints, 'More than is left this month')
    const amount = units * exchangePrices[type]
    pointsBook.movePoints({
      from: member,
      amount,
      why: 'exchange',
      item: type ? `${units} 学时` : `${units} 学分`,
    })
    // availableTo adds up these records; without this one the exchange would not count towards the
    // month.
    pointsBook.exchanges.insert({ memberId: member.id, type, units, createTime: now() })
    return {}
  })

  get(creditAPI.totals, ({ member }) => ({
    credit: sumOf(earned(member.id, 'credit')),
    courseHour: sumOf(earned(member.id, 'courseHour')),
  }))
  get(creditAPI.records, ({ member, query }) => {
    const field: EarnedField = query.type === 'credit' ? 'credit' : 'courseHour'
    const all = earned(member.id, field)
    // The time range narrows the listed records only; available is the sum over all of them.
    return {
      ...pageOf(all.filter(isWithin(query)), query),
      available: all.reduce((sum, { score }) => sum + score, 0),
    }
  })
}
