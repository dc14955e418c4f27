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

/** Who has signed in needs no leave any more; else what became of the request says most. */
export const stateText = ({ signStatus, leaveStatus }: Pick<OwnSign, 'signStatus' | 'leaveStatus'>) =>
  signStatus <= 2 || !leaveStatus ? signStatusText(signStatus) : leaveStatusText(leaveStatus)
