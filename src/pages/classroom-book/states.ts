import { auditStates } from '@/api/classrooms'

/** What each state of a request is called, how it looks, and what its owner can do about it. */
export const bookingStates: Record<number, { text: string; button?: 'resubmit' | 'withdraw' }> = {
  [auditStates.withdrawn]: { text: 'lkh.classroom.785379', button: 'resubmit' },
  [auditStates.waiting]: { text: 'lkh.classroom.675676', button: 'withdraw' },
  [auditStates.approved]: { text: 'lkh.classroom.435478' },
  [auditStates.refused]: { text: 'lkh.classroom.519477', button: 'resubmit' },
}
export const stateLooks = ['quiet', 'warning', 'success', 'danger'] as const

/** The tabs of the list; the first one asks for all. */
export const bookingTabs = [
  undefined,
  auditStates.waiting,
  auditStates.refused,
  auditStates.approved,
  auditStates.withdrawn,
] as const
