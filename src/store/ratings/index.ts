/*
 * Reads the member's own rating and submits new ones, for ordinary items and for competition
 * entries. Nothing is stored: each submission returns the response body, whose type holds the new
 * average.
 */
import { courseAPI } from '@/api/courseStudy'
import { ratingAPI, type Rating } from '@/api/ratings'
import { whileBusy } from '@/commons/feedback/busy'
import { postJson, read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { Marked } from '@/commons/keeping/sendOnce'
import { defineModule, type Callable } from '../types'

/** Ratings of items and of competition entries. */
const ratings = defineModule({
  state: () => ({}),
  actions: {
    /** The member's own rating, if there is one. */
    async componentsScore(_, businessId: string): Promise<Rating | undefined> {
      const own = await read(pathWith(ratingAPI.own, { id: businessId }))
      // A record without a score, or with a score of 0, counts as not rated and gives `undefined`.
      // A record with a score of 4 is returned whole.
      return own?.score ? own : undefined
    },
    // Runs inside `whileBusy`, which the submission for competition entries below does not use.
    // Both send the whole rating as the JSON body.
    componentsScoreSubmit: (
      _,
      rating: { businessId: string; score: number; businessType: number } & Marked,
    ): Promise<{ avgScore: number }> =>
      whileBusy(async () => (await postJson(courseAPI.submitScoreUrl, rating)).body),
    async componentsScoreSubmitMatch(
      _,
      rating: { processWorksId: string; score: number } & Marked,
    ): Promise<{ memberAvgScore: number }> {
      return (await postJson(ratingAPI.work, rating)).body
    },
  },
})
export default ratings

declare module '../types' {
  interface Actions extends Callable<typeof ratings.actions> {}
}
