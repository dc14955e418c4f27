import type { OutsideCertificate } from '@/api/certificates'
import { t } from '@/commons/texts/i18n'

/** 0 in review, 1 approved, 2 refused, 3 not handed in, 4 expired. */
export interface StatusBadge {
  status: 0 | 1 | 2 | 3 | 4
  text: string
}

const texts = {
  0: 'lkh.classroom.675676',
  1: 'lkh.classroom.435478',
  2: 'lkh.classroom.519477',
  3: 'lkh.classroom.785379',
  4: 'lkh.classroom.165680',
}
const badge = (status: StatusBadge['status']): StatusBadge => ({ status, text: t(texts[status]) })

/** Ways to look at the list: all, or those of one state. Their order is the one that badges go by. */
export const outsideFilters: { text: string; params: { status?: number; auditStatus?: number } }[] = [
  { text: 'lkh.105043', params: {} },
  { text: texts[1], params: { auditStatus: 1 } },
  { text: texts[2], params: { auditStatus: 2 } },
  { text: texts[0], params: { status: 1, auditStatus: 0 } },
  { text: texts[3], params: { status: 0, auditStatus: 0 } },
  { text: texts[4], params: { status: 2 } },
]

type Standing = Pick<OutsideCertificate, 'status' | 'auditStatus'>

/** How a certificate stands, in the list that `filter` shows. */
export function ocStatusMap({ status, auditStatus }: Standing, filter = 0): StatusBadge | undefined {
  if (auditStatus === 0 && status === 0) return badge(3)
  if (filter === 0 && auditStatus === 1 && status === 2) return badge(4)
  if (filter === 4 || filter === 5) return { 0: badge(3), 2: badge(4) }[status]
  return { 0: badge(0), 1: badge(1), 2: badge(2) }[auditStatus]
}

const dayOfMonth = (day: Date) => day.getDate() + day.getHours() / 24 + day.getMinutes() / 1440

/** Whole months until then, counted as ages are; negative once it has passed. */
export function getDistanceMonth(expirationTime: number, now = new Date()): number {
  const end = new Date(expirationTime)
  const months = (end.getFullYear() - now.getFullYear()) * 12 + end.getMonth() - now.getMonth()
  return dayOfMonth(end) < dayOfMonth(now) ? months - 1 : months
}

export type OutsideAction = 'withdraw' | FormPurpose
/** Why an existing certificate is opened in the form. */
export type FormPurpose = 'refuse' | 'resubmit' | 'renewal'

/** What the member can do next about a certificate. */
export function nextAction(
  state: StatusBadge['status'],
  { expirationType, expirationTime }: Pick<OutsideCertificate, 'expirationType' | 'expirationTime'>,
): OutsideAction | undefined {
  if (state === 0) return 'withdraw'
  if (state === 2) return 'refuse'
  if (state === 3) return 'resubmit'
  const runsOut = expirationType === 0 && expirationTime && getDistanceMonth(expirationTime) <= 1
  return runsOut ? 'renewal' : undefined
}
