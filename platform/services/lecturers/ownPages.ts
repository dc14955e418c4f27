/*
 * Serves lecturers their own record and their class lessons, and lets them change their
 * introduction. Each handler first resolves the asking member to a lecturer, so anybody else gets
 * a 403. The lesson lists come from the teaching record and keep only rows with an activity, on
 * which the row builders rely. An introduction is stored under the lecturer's id, by which the
 * info handler finds it again.
 */
import type { Platform } from '../../types'
import type { OwnLecturerRecord, OwnLesson, PastLesson } from '../../../src/api/lecturer'
import { lecturerAPI } from '../../../src/api/profile'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { lecturers } from '../../data/lecturers'
import type { Member } from '../../data/members'
import { statusOf } from '../../data/training/records'
import { minutesOf, type Taught, type TeachingRecord } from './record'

/** The longest introduction, in characters. */
const longest = 500

/** What lecturers see, and change, of their own record. */
export function ownLecturerPages({ get, post, data, now }: Platform, record: TeachingRecord) {
  const { introductions, organizations } = data
  const own = ({ id }: Member) =>
    lecturers.find(({ memberId }) => memberId === id) ?? refuse(errorCodes.noRights, 'No lecturer', 403)

  get(lecturerAPI.getInfo, ({ member }): OwnLecturerRecord => {
    const { lecturerId: id, levelName, headPortraitPath } = own(member)
    const past = record.past(member)
    // Lives have no activity and no marks, so the score rests on class lessons alone, while the
    // minutes below include the lives.
    const lessons = past.filter(({ activity }) => activity)
    // The answer gives this sum in tenths of an hour as `times`: 95 minutes divided by 6 are
    // rounded to 16, which is 1.6 hours.
    const minutes = past.reduce((sum, one) => sum + minutesOf(one), 0)
    const marks = lessons.reduce((sum, one) => sum + record.satisfactionWith(one), 0)
    // A lecturer without a stored introduction gets both fields undefined, not an error.
    const { content, contentRich } = introductions.find(id) ?? {}
    return {
      id,
      headPortraitPath,
      member: { fullName: member.fullName },
      lectureLevel: { name: levelName! },
      content,
      contentRich,
      times: Math.round(minutes / 6),
      score: lessons.length ? Math.round(marks / lessons.length) : 0,
    }
  })

  // The `!` marks hold because `lessons` drops rows without an activity, and the record sets
  // `activity` and `classRecord` together. A live must not be passed in.
  const ownLesson = ({ id, businessName, startTime, classRecord, activity }: Taught): OwnLesson => ({
    id,
    classActivity: { businessName, startTime },
    classInfo: {
      id: classRecord!.id,
      className: classRecord!.className,
      status: statusOf(classRecord!, now()),
    },
    classRoomInfo: { classroomAddress: activity!.classroomAddress },
  })
  const pastLesson = (one: Taught, member: Member): PastLesson => {
    const { id, className } = one.classRecord!
    // The member's company stands in for both organizations of the class.
    const organization = { name: organizations.require(member.companyId).name }
    return {
      id: one.id,
      classActivity: { businessName: one.businessName, satisfaction: record.satisfactionWith(one) },
      classInfo: { id, className, organization, implementOrganization: organization },
      cost: record.costOf(one, member),
    }
  }
  // Makes a handler out of a source of rows and a row builder. Lives are removed before paging, so
  // `recordCount` and the pages agree, and only the rows of the page are built.
  const lessons =
    <T>(taught: (member: Member) => Taught[], row: (one: Taught, member: Member) => T) =>
    ({ member, query }: { member: Member; query: Record<string, string> }) => {
      // Called just for its refusal; the result is not needed.
      own(member)
      const { items, recordCount } = pageOf(
        taught(member).filter(({ activity }) => activity),
        query,
      )
      return { items: items.map(one => row(one, member)), recordCount }
    }
  // Coming lessons lead, the earliest first; past ones follow, the newest first.
  get(
    lecturerAPI.activity,
    lessons(member => [...record.coming(member), ...record.past(member)], ownLesson),
  )
  get(
    lecturerAPI.history,
    lessons(member => record.past(member), pastLesson),
  )

  post(lecturerAPI.edit, ({ member, form }) => {
    const { lecturerId: id } = own(member)
    // Trimmed before it is measured, so blanks around the text do not count towards the limit.
    const content = String(form.remark ?? '').trim()
    const contentRich = String(form.remarkRich ?? '')
    // The two texts are checked differently: the rich one must not be blank, and the plain one
    // must not be too long. A plain text of 500 characters passes and one of 501 is refused,
    // before anything is stored.
    if (!contentRich.trim() || content.length > longest) refuse(3, 'An introduction has up to 500 characters')
    introductions.insert({ id, content, contentRich })
    return {}
  })
}
