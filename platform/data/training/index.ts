/*
 * Puts together the starting data of the training area. Each call reads the clock once and hands
 * that time, or the calendar made from it, to the builders, so that dates agree with each other.
 * Records come first because enrolments need the start of their class, and attendance needs both
 * the signs and the trainees of the first class. The results end up in new tables, apart from the
 * photos, which stay a plain list.
 */
import { Table } from '../../core/table'
import { calendarFrom } from './moments'
import { classNotices, classPhotos, classVotes, type NoticeRecord, type VoteRecord } from './offers'
import { enrolmentsOf, type Enrolment } from './people'
import { classRecords, type ClassRecord } from './records'
import { planOf } from './schedule'
import { attendance, classSigns, type LeaveRecord, type SignInRecord, type SignRecord } from './signs'

interface GroupRecord {
  id: string
  classId: string
  name: string
}

/** How many trainees each class begins with. */
const sizes = {
  'class-01': 120,
  'class-02': 28,
  'class-04': 36,
  'class-05': 14,
  'class-06': 30,
  'class-07': 24,
}
/** In the others the demo's member is a guest, or signs up by hand. */
const ofDemoMember = ['class-01', 'class-04']

/** Training classes with everybody and everything in them, fresh for each platform. */
export function createTraining() {
  const started = Date.now()
  const at = calendarFrom(started)
  const records = classRecords(at)
  // Each id in sizes must have a record, or reading its start time throws. Class-03 has no size
  // and so begins without trainees.
  const enrolments = Object.entries(sizes).flatMap(([id, count]) =>
    enrolmentsOf(id, count, records.find(record => record.id === id)!.startTime, started),
  )
  const ofFirstClass = enrolments.filter(({ classId }) => classId === 'class-01')
  const signs = classSigns(at, started)
  const { signIns, leaves } = attendance(signs, ofFirstClass, started)
  // The ids must match the pattern `class-01-group-1` to `-3` that enrolmentsOf gives to trainees.
  const groups = ['向日葵组', '灯塔组', '蒲公英组'].map((name, index) => ({
    id: `class-01-group-${index + 1}`,
    classId: 'class-01',
    name,
  }))

  return {
    classes: new Table<ClassRecord>('class', records),
    ...planOf(at),
    enrolments: new Table<Enrolment>(
      'enrolment',
      enrolments.filter(
        ({ classId, memberId }) => memberId !== 'member-01' || ofDemoMember.includes(classId),
      ),
    ),
    groups: new Table<GroupRecord>('group', groups),
    signs: new Table<SignRecord>('sign', signs),
    signIns: new Table<SignInRecord>('sign-in', signIns),
    leaves: new Table<LeaveRecord>('leave', leaves),
    notices: new Table<NoticeRecord>('class-notice', classNotices(at, started)),
    photos: classPhotos(at),
    votes: new Table<VoteRecord>('class-vote', classVotes(at)),
  }
}
