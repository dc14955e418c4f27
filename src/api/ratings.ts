import { service, type Path } from './service'

/** Ratings of courses, subjects and lives, and of competition works. New ones go to the course service's score path. */
export const ratingAPI = service({
  own: 'course-study/score/own/:id' as Path<Rating | undefined>,
  work: 'exam/competition-works/score' as Path<never, { memberAvgScore: number }>,
})

/** A member's one rating of an item: 0 to 10, two points a star. */
export interface Rating {
  score: number
}
