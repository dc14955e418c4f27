import type { LeaveStatus, OwnSign, SignStatus } from '@/api/training'
import { t } from '@/commons/texts/i18n'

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

type Standing = Pick<OwnSign, 'signStatus' | 'leaveStatus'>
export const isSigned = ({ signStatus }: Standing) => signStatus === 1 || signStatus === 2

/**
 * Who has signed in needs no leave any more; else what became of the request says most. Nothing where nobody knows how the
 * trainee stands.
 */
export function stateText(sign: Standing): string {
  if (sign.leaveStatus && !isSigned(sign)) return leaveStatusText(sign.leaveStatus)
  return sign.signStatus ? signStatusText(sign.signStatus) : ''
}
