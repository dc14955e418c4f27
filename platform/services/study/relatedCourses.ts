import type { Platform } from '../..'
import { courseAPI } from '../../../src/api/courseStudy'
import { pageOf } from '../../core/exchange'
import { topics } from '../../data/ask/topics'

/** Courses on the same topics. Which topics a course is about follows from its id, as in the course service. */
export function relatedCourses({ get, data }: Platform) {
  const topicsOf = (id: string) => topics.slice(0, 1 + (id.length % 3)).map(topic => topic.id)
  get(courseAPI.relatedCourses, ({ query }) => {
    const wanted = String(query.topicIds).split(',')
    const related = data.study.courses
      .all()
      .filter(({ id }) => id !== query.courseId && topicsOf(id).some(topic => wanted.includes(topic)))
      .map(({ id, name, coverPath }) => ({ id, name, coverPath }))
    // Behind the last page the first one comes again.
    const pages = Math.ceil(related.length / Number(query.pageSize)) || 1
    const currentPage = ((Number(query.page) - 1) % pages) + 1
    return { ...pageOf(related, { ...query, page: String(currentPage) }), currentPage }
  })
}
