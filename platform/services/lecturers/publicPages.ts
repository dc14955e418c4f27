/*
 * Answers the pages about one lecturer: profile, calendar, online courses and classroom courses.
 * Each handler first finds the lecturer, by either id, and then reads the stores or the teaching
 * record; the lists end in `pageOf`. The calendar takes one step more, from the lecturer to the
 * member, because the record works from members.
 */
import type { Platform } from '../../types'
import { teacherPageAPI, type LecturerLesson } from '../../../src/api/teacherPage'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { faceCourses, lecturers } from '../../data/lecturers'
import type { TeachingRecord } from './record'

/** What every member sees of a lecturer. */
export function publicLecturerPages({ get, data }: Platform, { coming, past }: TeachingRecord) {
  // Compares the id with both `lecturerId` and `memberId`, so callers need not know which one they
  // hold. No match ends in a 404.
  const asked = (id: string | undefined) =>
    lecturers.find(({ lecturerId, memberId }) => lecturerId === id || memberId === id) ??
    refuse(errorCodes.gone, 'No such lecturer', 404)

  get(teacherPageAPI.teacherInfo, ({ query }) => {
    const lecturer = asked(query.memberId)
    const { content, contentRich } = data.introductions.find(lecturer.lecturerId) ?? {}
    return {
      id: lecturer.lecturerId,
      member: { fullName: lecturer.lecturerName },
      headPortraitPath: lecturer.headPortraitPath,
      organizationName: data.organizations.require(lecturer.organizationId).name,
      content,
      contentRich,
      lectureLevel: { name: lecturer.levelName },
    }
  })
  get(teacherPageAPI.teacherCalendar, ({ query }) => {
    const member = data.members.require(asked(query.lecturerId).memberId)
    // Lives are listed along with class lessons. They have no class and no activity, so their
    // `className` is empty and their `place` undefined.
    const lessons = [...coming(member), ...past(member)].map(
      ({ id, businessName, startTime, classRecord, activity }): LecturerLesson => ({
        id,
        courseName: businessName,
        className: classRecord?.className ?? '',
        startTime,
        place: activity?.classroomAddress,
      }),
    )
    return pageOf(lessons, query)
  })
  get(teacherPageAPI.teacherOnlineCourses, ({ query }) => {
    const { lecturerName } = asked(query.lecturerId)
    // Courses name their lecturer by text, so the match is by name and lecturers of the same name
    // would share their courses.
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
    // The remainder keeps the place within the list, and the part before it is put behind, so a
    // start at the last course still yields a second one. With four courses, index 7 gives place 3
    // and the courses at 3 and 0.
    const place = lecturers.indexOf(asked(query.lecturerId)) % faceCourses.length
    return pageOf([...faceCourses.slice(place), ...faceCourses.slice(0, place)].slice(0, 2), query)
  })
}
