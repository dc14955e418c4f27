/*
 * Answers read requests about what a member has taken up: registrations come from the study
 * tables, while states and counts are worked out on the spot by the functions of `standings`, so
 * nothing is written here. Subjects travel in the same shape as courses, with the subject's id
 * under `courseId`. Lists of ids arrive as one comma-separated text that `asked` splits, and ids
 * that match nothing are left out of the reply.
 */
import type { Platform } from '../../types'
import { courseAPI } from '../../../src/api/courseStudy'
import { pageOf } from '../../core/exchange'
import { standings } from './standing'

/** The courses and subjects that a member has taken up, and how far they are in any list. */
export function personalList({ get, data }: Platform) {
  const { study } = data
  const { courseParts, courseStatus, subjectParts, subjectStatus } = standings(data)
  // 'a,b' gives ['a', 'b']; a missing parameter gives [''], a list with one empty id, instead of
  // failing.
  const asked = (ids: unknown) => String(ids ?? '').split(',')

  get(courseAPI.personalList, ({ member, query }) => {
    const courses = study.registrations.where({ memberId: member.id }).map(({ courseId, time }) => {
      const { versionId, name, coverPath } = study.courses.require(courseId)
      const courseInfo = { businessType: 0, name, coverPath }
      const finishStatus = courseStatus(member.id, courseId)
      return { courseId, courseVersionId: versionId, courseInfo, finishStatus, time }
    })
    const subjects = study.subjectRegistrations.where({ memberId: member.id }).map(({ subjectId, time }) => {
      const { name, coverPath, subjectType, url } = study.subjects.require(subjectId)
      const courseInfo = { businessType: 2, name, coverPath, subjectType, url }
      return { courseId: subjectId, courseInfo, finishStatus: subjectStatus(member.id, subjectId), time }
    })
    // Both kinds are joined before sorting and paging, so that a page mixes them by time, latest
    // first. The wanted state is a text, so '0' still filters for what is not started, while a
    // missing one lets all pass.
    const items = [...courses, ...subjects]
      .filter(({ finishStatus }) => !query.finishStatus || finishStatus === Number(query.finishStatus))
      .sort((one, other) => other.time - one.time)
    return pageOf(items, query)
  })

  get(courseAPI.versionProgress, ({ member, query }) =>
    study.courses
      .all()
      .filter(({ versionId }) => asked(query.versionIds).includes(versionId))
      .map(({ id, versionId }) => ({ versionId, ...courseParts(member.id, id) })),
  )
  get(courseAPI.subjectProgress, ({ member, query }) =>
    asked(query.ids)
      .filter(id => study.subjects.find(id))
      .map(id => ({ id, ...subjectParts(member.id, id) })),
  )
  get(courseAPI.registerDetails, ({ member, query }) =>
    [
      ...study.registrations.where({ memberId: member.id }),
      ...study.subjectRegistrations
        .where({ memberId: member.id })
        .map(({ subjectId, ...registration }) => ({ ...registration, courseId: subjectId })),
    ].filter(({ courseId }) => asked(query.courseIds).includes(courseId)),
  )

  get(courseAPI.listProgress, ({ member, query }) =>
    asked(query.ids).flatMap(id => {
      // Courses are looked up before subjects; an id that is neither gives an empty array, which
      // `flatMap` drops.
      if (study.courses.find(id)) return [{ courseId: id, finishStatus: courseStatus(member.id, id) }]
      return study.subjects.find(id) ? [{ courseId: id, finishStatus: subjectStatus(member.id, id) }] : []
    }),
  )
}
