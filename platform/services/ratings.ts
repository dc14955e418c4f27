/*
 * Takes a member's rating of an item, keeps it, and moves the item's average along with it. The
 * average is carried forward from its last value and the number of ratings, not summed anew, so
 * the ratings already given must be read before the new one is inserted.
 */
import type { Platform } from '../types'
import { courseAPI } from '../../src/api/courseStudy'
import { ratingAPI } from '../../src/api/ratings'
import { refuse } from '../core/exchange'

/** Ratings that the demo's averages already stand for. */
const earlierRatings = 12

/** One rating per member and item. The average is a number from 0 to 100. */
export function ratings({ get, post, data }: Platform) {
  get(
    ratingAPI.own,
    ({ member, params }) => data.ratings.where({ memberId: member.id, businessId: params.id })[0],
  )
  post(courseAPI.submitScoreUrl, ({ member, form }) => {
    const { businessId, businessType } = form
    const score = Number(form.score)
    // Written as a negation so that NaN, from a missing or unreadable score, is refused too.
    if (!(score > 0 && score <= 10)) refuse(3, 'A rating lies between 1 and 10')
    const given = data.ratings.where({ businessId })
    if (given.some(({ memberId }) => memberId === member.id)) refuse(3, 'Rated already')
    data.ratings.insert({ memberId: member.id, businessId, businessType: Number(businessType), score })
    const item =
      data.study.courses.find(businessId) ??
      data.study.subjects.find(businessId) ??
      data.lives.table.find(businessId)
    if (!item) return { avgScore: score * 10 }
    const count = earlierRatings + given.length
    // With an average of 80, three ratings given and a new score of 10: (80 × 15 + 100) / 16 =
    // 81.25, stored as 81.
    item.avgScore = Math.round(((item.avgScore ?? 0) * count + score * 10) / (count + 1))
    return { avgScore: item.avgScore }
  })
}
