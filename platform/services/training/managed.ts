/*
 * Serves the class teacher's list of classes with their statistics, the teacher's own card, and
 * the lives planned in those classes. Every handler calls classesOf first, so a member who runs no
 * class is refused throughout. The statistics are assembled in managed from the shared class facts
 * and the sign tables, for one class at a time, and compare times with the current moment, so they
 * change as the class goes on without anything being stored.
 */
import type { Platform } from '../../types'
import { classTeacherAPI, type ClassLive, type ManagedClass } from '../../../src/api/classTeacher'
import { businessTypes } from '../../../src/api/training'
import { pageOf } from '../../core/exchange'
import { taughtLive } from '../../data/lives'
import { statusOf, type ClassRecord } from '../../data/training/records'
import { sum, type ClassFacts } from './facts'

/** The classes of a class teacher, each with what can be said of it, and their lives. */
export function managedClasses({ get, data, now }: Platform, facts: ClassFacts) {
  const { classesOf, plan, traineesOf, arrivedIn, progressIn, graduatesOf, satisfactionIn, feeOf } = facts
  const { training, lives, members } = data
  const { signs, signIns } = training

  function managed(one: ClassRecord): ManagedClass {
    const trainees = traineesOf(one)
    const activities = plan(one)
    const progress = progressIn(one)
    // Signs still to come are left out of both sides of the attendance figures. With 3 begun signs
    // and 20 trainees, totalNeedSignNum is 60, and totalClassSignNum counts the sign-ins made for
    // those 3.
    const dueSigns = signs.where({ classId: one.id }).filter(({ startTime }) => startTime <= now())
    const units = new Set(trainees.map(({ organizationName }) => organizationName))
    // A unit belongs here as soon as one of its trainees has not arrived. With units A, B and C
    // and one absentee in B, the reply says that 2 of 3 units have reported.
    const incomplete = new Set(
      trainees.filter(({ arrivedAt }) => !arrivedAt).map(({ organizationName }) => organizationName),
    )
    // An activity that ends exactly now is still in process and not yet finished, matching the
    // inclusive test for processActivityNum below. Lecturer fees are summed over these finished
    // activities, so the cost grows as lessons end.
    const finished = activities.filter(({ endTime }) => endTime < now())
    const { id, className, coverPath, startTime, endTime, registration, closeItemTime } = one
    return {
      id,
      className,
      coverPath,
      status: statusOf(one, now()),
      startTime,
      endTime,
      isRegister: registration ? 1 : 0,
      registerStartTime: registration?.[0],
      registerEndTime: registration?.[1],
      isReport: 2,
      viewNumber: trainees.length * 7,
      reportCount: arrivedIn(one).length,
      studentTotalNum: trainees.length,
      totalClassSignNum: sum(dueSigns.map(({ id: signId }) => signIns.where({ signId }).length)),
      totalNeedSignNum: dueSigns.length * trainees.length,
      totalSubmitReportNum: units.size - incomplete.size,
      totalNeedSubmitReportNum: units.size,
      totalActivityNum: activities.length,
      processActivityNum: activities.filter(
        activity => activity.startTime <= now() && now() <= activity.endTime,
      ).length,
      finishActivityNum: finished.length,
      startActivityNum: activities.filter(activity => activity.startTime <= now()).length,
      studentFinishStartActivityNum: sum(progress.map(({ finishNum }) => finishNum)),
      assessmentStudentNum: progress.filter(({ level }) => level > 0).length,
      excellentStudentNum: progress.filter(({ level }) => level === 2).length,
      studentGraduationNum: graduatesOf(one),
      actualMoney: sum(
        finished.flatMap(lesson =>
          (lesson.activityLectures ?? []).map(({ lecturerName }) => feeOf(lesson, lecturerName)),
        ),
      ),
      satisfaction: satisfactionIn(one),
      closeItemTime,
      waitAuditStudentNum: 0,
      processAttendanceNum: dueSigns.filter(sign => now() <= sign.endTime).length,
    }
  }

  /** What runs stands first, then what comes, and what is over last. */
  const order = [5, 6, 4, 3, 2, 7, 8]
  get(classTeacherAPI.classes, ({ member, query }) => {
    // A lower index stands higher: status 5 ranks 0 and status 8 ranks 6. A status missing from
    // the order would get -1 and jump to the top, so a new one has to be added to that list too.
    const rank = (one: ClassRecord) => order.indexOf(statusOf(one, now()))
    // classesOf returns a freshly filtered array, so sorting in place does not disturb the table.
    // Classes of equal rank keep their order, as the sort is stable.
    const { items, recordCount } = pageOf(
      classesOf(member).sort((one, other) => rank(one) - rank(other)),
      query,
    )
    // managed walks through trainees, signs and activities, so it runs after paging, for the
    // classes on the page alone.
    return { items: items.map(managed), recordCount }
  })
  get(classTeacherAPI.teacherInfo, ({ member }) => {
    // The result is not used. The call is there for its refusal, which keeps the card from members
    // who run no class.
    classesOf(member)
    const { portrait, fullName, name } = member
    return { member: { headPortraitPath: `/${portrait}`, fullName, name } }
  })

  // Goes from classes to their planned activities, from those to lives, and then filters by name
  // and status and puts the latest start first.
  get(classTeacherAPI.lives, ({ member, query }) => {
    const { name = '', status } = query
    const rows = classesOf(member)
      .flatMap(one => plan(one).map(activity => ({ one, activity })))
      .flatMap(({ one, activity }): ClassLive[] => {
        const isLive =
          activity.businessType === businessTypes.LIVE || activity.businessType === businessTypes.NEW_LIVE
        // Activities of another type are not looked up, and a live that no longer exists gives
        // undefined; in both cases the empty array below removes the row.
        const live = isLive ? lives.table.find(activity.businessId) : undefined
        if (!live) return []
        // The status is worked out for the current moment, so the status filter below sees the
        // live as it stands now. The defaults give the sort a number even where no start time is
        // given.
        const { startTime = 0, status: state, liveType = 1 } = taughtLive(live, now())
        return [
          {
            businessId: live.id,
            businessType: activity.businessType,
            businessName: live.subject,
            status: state as ClassLive['status'],
            classInfo: { className: one.className },
            lecturerNames: members.require(live.lecturerId).fullName,
            subNumber: lives.bookings.where({ liveId: live.id }).length,
            startTime,
            liveType,
          },
        ]
      })
      .filter(live => live.businessName.includes(name) && (!status || live.status === Number(status)))
      .sort((one, other) => other.startTime - one.startTime)
    // Paging comes last, so that it works on the rows left after filtering and sorting.
    return pageOf(rows, query)
  })
}
