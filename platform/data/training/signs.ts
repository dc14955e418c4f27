/*
 * Makes up the attendance of one class: its checks, who signed in, who came late and who asked for
 * leave. `classSigns` builds the checks, and `attendance` gives every trainee an outcome for each
 * check that ended before `started`, drawn from the ids of both. Requests that still wait are tied
 * to the last check of the list.
 */
import type { ClassSign, LeaveStatus } from '../../../src/api/training'
import { lastHalfHour, spread } from '../items'
import { hour, type Calendar } from './moments'
import type { Enrolment } from './people'

export interface SignRecord extends ClassSign {
  /** The stamps of its codes, the newest first. */
  stamps: number[]
}
/** Somebody signed in. */
export interface SignInRecord {
  id: string
  signId: string
  memberId: string
  isLate: boolean
  time: number
}
export interface LeaveRecord {
  id: string
  classId: string
  signId: string
  memberId: string
  reason: string
  /**
   * 1 still waits, 3 comes with a `refuseReason`, and 2 is any other past request.
   */
  leaveStatus: LeaveStatus
  refuseReason?: string
  createTime: number
}

/**
 * Oldest first, as the place gives name and id: day -17 is `class-sign-1`, day -1 is
 * `class-sign-13`, clear of the 20 and 21 below.
 */
const pastDays = [-17, -16, -15, -12, -11, -10, -9, -8, -5, -4, -3, -2, -1]

/** Past checks of attendance, one that is open now and one to come. */
export function classSigns(at: Calendar, started: number): SignRecord[] {
  const sign = (name: string, startTime: number, endTime: number, index: number): SignRecord => ({
    id: `class-sign-${index}`,
    classId: 'class-01',
    name,
    place: '二号楼 201 门口',
    startTime,
    endTime,
    stamps: [],
  })
  // The check to come must stay last, since `attendance` takes the end of the list for the waiting
  // requests.
  return [
    ...pastDays.map((day, index) =>
      sign(`第 ${index + 1} 天签到`, at([day, 8.5]), at([day, 9.5]), index + 1),
    ),
    sign('今日签到', lastHalfHour(started), lastHalfHour(started) + 8 * hour, 20),
    sign('参观集合签到', at([2, 8]), at([2, 9]), 21),
  ]
}

const reasons = [
  '发烧，医生建议休息一天。',
  '孩子家长会，下午能到。',
  '部门设备验收，走不开。',
  '航班取消，改签到明天。',
]

/** Who came to the past ones, and who asked for leave. */
export function attendance(signs: SignRecord[], trainees: Enrolment[], started: number) {
  const signIns: SignInRecord[] = []
  const leaves: LeaveRecord[] = []
  for (const { id: signId, classId, startTime, endTime } of signs.filter(sign => sign.endTime < started))
    trainees.forEach(({ memberId }, index) => {
      // Below 3 is a leave, below 96 a sign-in, and the rest leave no record. Above 88 is late, at
      // 0.6 of the window: 9:06 for a check from 8:30 to 9:30. A luck of 88 gives 0.22, about
      // 8:43.
      const luck = spread(`${signId} ${memberId}`, 0, 100)
      const id = `${signId}-${index + 1}`
      // Only a luck of 0 is refused. The request is made 15 hours ahead, so at 17:30 the day
      // before for a check at 8:30.
      if (luck < 3)
        leaves.push({
          id: `leave-${id}`,
          classId,
          signId,
          memberId,
          reason: reasons[index % reasons.length]!,
          leaveStatus: luck ? 2 : 3,
          ...(!luck && { refuseReason: '当天有分组展示，请尽量参加。' }),
          createTime: startTime - 15 * hour,
        })
      else if (luck < 96)
        signIns.push({
          id: `sign-in-${id}`,
          signId,
          memberId,
          isLate: luck > 88,
          time: startTime + (endTime - startTime) * (luck > 88 ? 0.6 : luck / 400),
        })
    })
  const next = signs.at(-1)!
  // The sixth to the eighth trainee, who asked one, two and three hours before `started`.
  trainees.slice(5, 8).forEach(({ memberId }, index) =>
    leaves.push({
      id: `leave-waiting-${index + 1}`,
      classId: next.classId,
      signId: next.id,
      memberId,
      reason: reasons[index]!,
      leaveStatus: 1,
      createTime: started - (index + 1) * hour,
    }),
  )
  return { signIns, leaves }
}
