/*
 * Answers requests for a lecturer's record, lessons, online courses and classroom courses. Each
 * handler first finds the lecturer through one shared lookup that refuses unknown ids, and the
 * list handlers then pass their rows to `pageOf`.
 */
import type { Platform } from '..'
import { teacherPageAPI } from '../../src/api/teacherPage'
import { errorCodes, pageOf, refuse } from '../core/exchange'
import { faceCourses, lecturerRecord, lecturers as all, lessonsOf } from '../data/lecturers'

/** The company's lecturers, and what they teach. */
export function lecturers({ get, data }: Platform) {
  // Either id of a lecturer will do, as one handler passes a `memberId` and the others a
  // `lecturerId`.
  const asked = (id: string | undefined) =>
    all.find(({ lecturerId, memberId }) => lecturerId === id || memberId === id) ??
    refuse(errorCodes.gone, 'No such lecturer', 404)

  get(teacherPageAPI.teacherInfo, ({ query }) => {
    const { memberId, organizationId, levelName } = asked(query.memberId)
    const record = lecturerRecord(memberId, data.organizations.require(organizationId).name)
    return { ...record, lectureLevel: { name: levelName } }
  })
  get(teacherPageAPI.teacherCalendar, ({ query }) =>
    pageOf(lessonsOf(asked(query.lecturerId).lecturerId), query),
  )
  get(teacherPageAPI.teacherOnlineCourses, ({ query }) => {
    const { lecturerName } = asked(query.lecturerId)
    const courses = data.study.courses.all().filter(({ lecturer }) => lecturer === lecturerName)
    return pageOf(
      courses.map(({ id, name, coverPath, courseTime, courseHour, credit }) => ({
        id,
        name,
        coverPath,
        courseTime,
        courseHour,
        credit,
      })),
      query,
    )
  })
  get(teacherPageAPI.teacherFaceCourses, ({ query }) => {
    // Turns the list so that it starts at a place set by the lecturer's index. With five courses,
    // index 6 gives place 1, so the courses at 1 and 2 are shown.
    const place = all.indexOf(asked(query.lecturerId)) % faceCourses.length
    return pageOf([...faceCourses.slice(place), ...faceCourses.slice(0, place)].slice(0, 2), query)
  })
}
