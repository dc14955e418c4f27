import type { Approval, ApprovedItem } from '../../../src/api/approvals'
import type { PositionTodo } from '../../../src/api/message'
import { classes, pastClass } from '../classes'
import { appliedLives } from '../lives'
import { members } from '../members'
import { companyId, organizations } from '../organizations'
import { courseItems, newCourse } from '../study/courseItems'
import { lecturerSurvey, surveys } from '../surveys'
import type { Calendar, Moment } from '../training/moments'

const hour = 3600 * 1000
const day = 24 * hour

const memberBy = (account: string) => members.find(({ name }) => name === account)!.id
const director = memberBy('chensiyuan')

type Owned<T> = T & { id: string; memberId: string }

/** A survey that a training class asks its trainees for. */
export interface ClassSurvey {
  id: string
  memberId: string
  surveyId: string
  classId: string
  createTime: number
  startTime: number
  endTime?: number
}

/** Two that wait, and one of the class that is over. */
const surveyPeriods: [Moment, Moment][] = [
  [
    [-1, 9],
    [2, 18],
  ],
  [
    [-2, 14],
    [3, 18],
  ],
  [
    [-62, 9],
    [-56, 18],
  ],
]

export const seedSurveys = (at: Calendar): ClassSurvey[] =>
  ['linxiao', 'chensiyuan', 'wangyutong'].flatMap(account =>
    [...classes.slice(0, 2), pastClass].map(({ id }, index) => ({
      id: `class-survey-${account}-${index + 1}`,
      memberId: memberBy(account),
      surveyId: [...surveys, lecturerSurvey][index]!.id,
      classId: id,
      createTime: at(surveyPeriods[index]![0]),
      startTime: at(surveyPeriods[index]![0]),
      endTime: at(surveyPeriods[index]![1]),
    })),
  )

const organizationName = (member: number) =>
  organizations.find(({ id }) => id === members[member]!.organizationId)!.name

/** The process of the first one is named in a notice. */
export const approvalProcess = '7b1f6c1e-2a53-4d1c-9a6f-0c5d1e9a3b71'
const processIds = [
  approvalProcess,
  '2c9d84fa-6b0e-4f7d-8a31-5e1f7ad20c94',
  'e41a7d30-93b5-4c2e-b7f8-1d60a4c85b2f',
]

/** An application, and what became of it; of a live that was applied for, the live itself tells. */
export interface ApprovalRecord extends Owned<Approval & { startTime: number }> {
  applicantId: string
  /** The live was applied for: it says itself how it stands. */
  isOfLive?: boolean
  decision?: 'approved' | 'refused' | 'revoked'
  decidedAt?: number
  reason?: string
}

export const seedApprovals = (now: number): ApprovalRecord[] =>
  [newCourse.id, ...appliedLives].map((id, index) => ({
    id: processIds[index]!,
    memberId: director,
    applicantId: members[14 + index]!.id,
    businessId: `${id}_${index + 1}`,
    processInstanceId: processIds[index]!,
    isOfLive: index > 0,
    originator: members[14 + index]!.fullName,
    createTime: now - (index * 11 + 4) * hour,
    startTime: now - (index * 11 + 4) * hour,
  }))

const company = { name: organizations.find(({ id }) => id === companyId)!.name }
/** What approvals are about. */
export const approvedCourses: ApprovedItem[] = [newCourse, ...courseItems].map(({ id, name }) => ({
  id,
  name,
  organization: company,
  approvalType: 1,
}))

/** Somebody wants to be certified for a position; `memberId` reviews it. */
export type PositionRequest = Owned<PositionTodo> & {
  position: { id: string }
  applicantId: string
  reason?: string
}

/** Two fitters, and a safety officer. */
const applicants = [20, 21, 23]

export const seedPositions = (now: number): PositionRequest[] =>
  ['设备工程师', '班组长', '质检员'].map((name, index) => ({
    id: `position-audit-${index + 1}`,
    memberId: director,
    applicantId: members[applicants[index]!]!.id,
    createTime: now - (index * 2 + 1) * day,
    status: index === 2 ? 5 : 3,
    position: { id: `position-${[26, 24, 28][index]}`, name },
    member: {
      fullName: members[applicants[index]!]!.fullName,
      organization: { name: organizationName(applicants[index]!) },
    },
  }))
