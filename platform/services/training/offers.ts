/*
 * Serves what a class offers to those who may open it: its description, staff, notices, files,
 * photos, ranking and address book. Each handler passes the requested class through openTo first
 * and goes on with the record that comes back. Staff rows are built in one place and then trimmed
 * or reshaped for the teacher list and the address book. Nothing is written here.
 */
import type { Platform } from '../../types'
import {
  trainingAPI,
  type AddressBookRow,
  type ClassFileReply,
  type RankingRow,
} from '../../../src/api/training'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { classFiles } from '../../data/training/files'
import { courseFiles } from '../../data/study/courseFiles'
import type { ClassAccess } from './access'
import type { ClassStanding } from './standing'

/** What a class offers besides its activities. */
export function classOffers(
  { get, data }: Platform,
  { openTo, infoOf }: ClassAccess,
  { isFinished }: ClassStanding,
) {
  const { training, members } = data

  get(trainingAPI.classInfo, ({ member, params }) => infoOf(openTo(member, params.id)))

  const staffOf = (classId: string) => {
    const { teacherIds, lecturerIds } = training.classes.require(classId)
    // Takes the role first and then the member, so the same builder can be mapped over both lists:
    // role 1 for teachers, 2 for lecturers.
    const staff = (role: 1 | 2) => (memberId: string) => {
      const { fullName: name, portrait, phone: phoneNumber } = members.require(memberId)
      // Joins class and member, so that a person who works in two classes has a different row id
      // in each.
      const id = `${classId}-${memberId}`
      return { id, memberId, name, headPortraitPath: `/${portrait}`, phoneNumber, role }
    }
    return [...teacherIds.map(staff(1)), ...lecturerIds.map(staff(2))]
  }
  get(trainingAPI.teachers, ({ member, query }) => {
    // memberId helps to build rows in the address book but is stripped here, so it does not go out
    // as a field of its own.
    const staff = staffOf(openTo(member, query.classId).id)
    // The page size is fixed, so paging wishes in the query have no effect on this list.
    return pageOf(
      staff.map(({ memberId: _, ...teacher }) => teacher),
      { pageSize: '100' },
    )
  })
  get(trainingAPI.teachList, ({ member, query }) => openTo(member, query.classId).lecturerIds)
  get(trainingAPI.isBanzhuren, ({ member, query }) => openTo(member, query.classId).teacherIds)
  get(trainingAPI.notices, ({ member, query }) => {
    // Newest first. classId is dropped from the rows, since the caller has just named the class.
    const notices = training.notices
      .where({ classId: openTo(member, query.classId).id })
      .sort((one, other) => other.createTime - one.createTime)
      .map(({ classId: _, ...notice }) => notice)
    return pageOf(notices, { pageSize: '100' })
  })

  get(trainingAPI.files, ({ member, query }) =>
    openTo(member, query.classId).id === 'class-03' ? [] : classFiles,
  )
  get(trainingAPI.fileUrl, ({ member, query }): ClassFileReply => {
    openTo(member, query.classId)
    // A file has to be on the class list before it is looked up; being among the course files is
    // not enough.
    const isOffered = classFiles.some(({ attachmentId }) => attachmentId === query.attachmentId)
    // A translation named in the query goes before the attachment itself.
    const wanted = query.translateId || query.attachmentId
    // The course files are searched by their id among the values, because the keys of that object
    // are not used for this lookup.
    const file = Object.values(courseFiles).find(({ id }) => id === wanted)
    if (!isOffered || !file) return refuse(errorCodes.gone, 'No such file', 404)
    const { path, extention, size, translateId } = file
    // The path doubles as thumbPath, so there is no separate preview image.
    return { path, thumbPath: path, extention, size, translateId, translateFlag: 1 }
  })
  get(trainingAPI.photos, ({ member, query }) => {
    const { id } = openTo(member, query.classId)
    return training.photos.filter(({ classId }) => classId === id)
  })

  get(trainingAPI.ranking, ({ member, query }) => {
    const { id: classId } = openTo(member, query.classId)
    // Collected once for the class, so that the loop over trainees does not search the activities
    // table anew for each of them.
    const activities = training.activities.filter(activity => activity.classId === classId)
    // The number to rank by is the count of activities in the whole plan that the trainee has
    // finished. Equal counts keep the order of the enrolments, since the sort is stable.
    const rows = training.enrolments
      .where({ classId })
      .map(({ memberId, member: { fullName, headPortraitPath }, organizationName }): RankingRow => ({
        member: { fullName, headPortraitPath, organization: { name: organizationName } },
        activityFinishNum: activities.filter(activity => isFinished(memberId, activity)).length,
      }))
      .sort((one, other) => other.activityFinishNum - one.activityFinishNum)
    return pageOf(rows, query)
  })

  /** Trainees see how to reach those who run the class; of each other they see the name and the unit. */
  get(trainingAPI.addressBook, ({ member, query }) => {
    const { id: classId } = openTo(member, query.classId)
    // For staff the unit comes from the member's own organization, whereas trainees below carry
    // the organizationName noted in their enrolment.
    const staff = staffOf(classId).map(
      ({ id, memberId, name, headPortraitPath, phoneNumber, role }): AddressBookRow => ({
        id,
        member: { fullName: name, headPortraitPath, phoneNumber },
        organizationName: data.organizations.require(members.require(memberId).organizationId).name,
        isTeacher: role === 1,
      }),
    )
    // The phone number is not even taken out of the enrolment here, so it cannot slip into a
    // trainee's row.
    const trainees = training.enrolments
      .where({ classId })
      .map(({ id, member: { fullName, headPortraitPath }, organizationName }): AddressBookRow => ({
        id,
        member: { fullName, headPortraitPath },
        organizationName,
      }))
    const wanted = query.fullName ?? ''
    // Staff stand before trainees, and the name filter runs over both groups before paging, so a
    // match on a later page is still found.
    return pageOf(
      [...staff, ...trainees].filter(row => row.member.fullName.includes(wanted)),
      query,
    )
  })
}
