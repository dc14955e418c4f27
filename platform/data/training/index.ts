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

/** Training classes with everybody and everything in them, fresh for each platform. */
export function createTraining() {
  const started = Date.now()
  const at = calendarFrom(started)
  const records = classRecords(at)
  const enrolments = Object.entries({ 'class-01': 120, 'class-02': 28, 'class-04': 36 }).flatMap(
    ([id, count]) => enrolmentsOf(id, count, records.find(record => record.id === id)!.startTime, started),
  )
  const ofFirstClass = enrolments.filter(({ classId }) => classId === 'class-01')
  const signs = classSigns(at, started)
  const { signIns, leaves } = attendance(signs, ofFirstClass, started)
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
      // The demo's member signs up for the second class by hand.
      enrolments.filter(({ classId, memberId }) => classId !== 'class-02' || memberId !== 'member-01'),
    ),
    groups: new Table<GroupRecord>('group', groups),
    signs: new Table<SignRecord>('sign', signs),
    signIns: new Table<SignInRecord>('sign-in', signIns),
    leaves: new Table<LeaveRecord>('leave', leaves),
    notices: new Table<NoticeRecord>('class-notice', classNotices(at)),
    photos: classPhotos(at),
    votes: new Table<VoteRecord>('class-vote', classVotes(at)),
  }
}
