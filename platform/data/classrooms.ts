/*
 * Sets up ten classrooms and 42 bookings for them, placed on the days around the moment of the
 * call. Dates, rooms, members and states all follow from a booking's index, which is what keeps
 * the bookings from clashing.
 */
import { auditStates, type Classroom } from '../../src/api/classrooms'
import { Table } from '../core/table'
import { daysBefore, spread, twoDigits } from './items'

export interface StoredBooking {
  id: string
  memberId: string
  classroomId: string
  startTime: number
  endTime: number
  purpose: string
  auditStatus: 0 | 1 | 2 | 3
}

const hour = 3_600_000
const purposes = ['新员工培训', '部门例会', '安全演练讲解', '项目复盘', '讲师试讲']

/**
 * Five rooms to a floor: index 7 becomes `classroom-08`, named 203.
 */
const classrooms: Classroom[] = Array.from({ length: 10 }, (_, index) => ({
  id: `classroom-${twoDigits(index + 1)}`,
  name: `${Math.floor(index / 5) + 1}0${(index % 5) + 1} 教室`,
}))

/** Two weeks around today. The first member has a request in each state, colleagues fill the rooms. */
function bookings(now: number): StoredBooking[] {
  return Array.from({ length: 42 }, (_, index) => {
    const isOwn = index < 4
    const begins = 8 + spread(`${index} hour`, 0, 4) * 2
    // A negative count lies ahead: the first member's four requests fall on the next four days,
    // the others run from 6 days back to 7 ahead.
    const startTime = daysBefore(now, isOwn ? -index - 1 : 6 - (index % 14), begins)
    // Colleagues' bookings on one day are 14 indexes apart and so equally odd or even, which gives
    // them different rooms. Index 21 falls on tomorrow in `classroom-09`.
    return {
      id: `booking-${index + 1}`,
      memberId: isOwn ? 'member-01' : `member-${twoDigits((index % 20) + 3)}`,
      // Rooms of their own: no two approved ones meet.
      classroomId: classrooms[isOwn ? index : 4 + Math.floor(index / 14) + (index % 2) * 3]!.id,
      startTime,
      endTime: startTime + 2 * hour,
      purpose: purposes[index % purposes.length]!,
      auditStatus: isOwn
        ? ([auditStates.withdrawn, auditStates.waiting, auditStates.approved, auditStates.refused][index] ??
          0)
        : index % 5
          ? auditStates.approved
          : auditStates.waiting,
    }
  })
}

export const createClassrooms = () => ({
  rooms: new Table<Classroom>('classroom', classrooms),
  bookings: new Table<StoredBooking>('booking-new', bookings(Date.now())),
})
