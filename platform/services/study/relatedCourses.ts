/*
 * Finds courses that share at least one asked topic, without the course being viewed, and pages
 * through them in a circle.
 */
import type { Platform } from '../../types'
import { courseAPI } from '../../../src/api/courseStudy'
import { pageOf } from '../../core/exchange'
import { topics } from '../../data/ask/topics'

/** Courses on the same topics. */
export function relatedCourses({ get, data }: Platform) {
  get(courseAPI.relatedCourses, ({ query }) => {
    const ids = String(query.topicIds).split(',')
    // Courses name their topics, but the query carries ids.
    const wanted = topics.filter(({ id }) => ids.includes(id)).map(({ name }) => name)
    const related = data.study.courses
      .all()
      .filter(course => course.id !== query.courseId && course.topics.some(topic => wanted.includes(topic)))
      .map(({ id, name, coverPath }) => ({ id, name, coverPath }))
    // Behind the last page the first one comes again.
    const pages = Math.ceil(related.length / Number(query.pageSize)) || 1
    // Five matches at two a page make 3 pages, so page 4 becomes (3 % 3) + 1 = 1.
    const currentPage = ((Number(query.page) - 1) % pages) + 1
    return { ...pageOf(related, { ...query, page: String(currentPage) }), currentPage }
  })
}
