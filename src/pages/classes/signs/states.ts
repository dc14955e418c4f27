/*
 * Turns the numbers for sign-ins and leave requests into texts. A leave state is shown just while
 * the trainee has not signed in: status 4 with leave 3 reads as refused, status 2 with leave 2 as
 * late.
 */
import type { LeaveStatus, SignStatus } from '@/api/training'
import { t } from '@/commons/texts/i18n'
import type { StandingSign } from './readSigns'

/**
 * The `Record` type makes a new status without a text fail to compile.
 */
const signKeys: Record<SignStatus, string> = {
  1: 'lkh.client.class.signed',
  2: 'lkh.client.class.late',
  3: 'lkh.client.class.onLeave',
  4: 'lkh.client.class.notSigned',
}
const leaveKeys: Record<LeaveStatus, string> = {
  1: 'lkh.client.class.leaveWaits',
  2: 'lkh.client.class.leaveApproved',
  3: 'lkh.client.class.leaveRefused',
}

export const signStatusText = (status: SignStatus) => t(signKeys[status])
export const leaveStatusText = (status: LeaveStatus) => t(leaveKeys[status])

type Standing = Pick<StandingSign, 'signStatus' | 'leaveStatus'>
/**
 * Signing in late counts as signed, too.
 */
export const isSigned = ({ signStatus }: Standing) => signStatus === 1 || signStatus === 2

/** Who has signed in needs no leave any more; else what became of the request says most. */
export const stateText = (sign: Standing) =>
  sign.leaveStatus && !isSigned(sign) ? leaveStatusText(sign.leaveStatus) : signStatusText(sign.signStatus)
