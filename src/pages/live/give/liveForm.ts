import { t } from '@/commons/texts/i18n'
import type { Wrong } from '@/commons/feedback/wrongField'

/** What every form about a live asks for. */
export interface LiveFields {
  subject: string
  /** The stored picture, and where it lies. */
  cover: string
  coverPath: string
  /** "2026-03-05 10:00" */
  startTime: string
  /** Minutes, as typed. */
  estimateDuration: string
  desc: string
}

export const emptyFields = (): LiveFields => ({
  subject: '',
  cover: '',
  coverPath: '',
  startTime: '',
  estimateDuration: '60',
  desc: '',
})

const allowedName = /^[\u4e00-\u9fa5\w]+$/

/** What is wrong with the fields of a live; one that starts at once needs no time. */
export function wrongIn(
  { subject, startTime, estimateDuration }: LiveFields,
  startsNow = false,
): Wrong | undefined {
  if (!subject) return { message: t('lkh.103963'), field: 'subject' }
  if (!allowedName.test(subject)) return { message: t('lkh.103955') + t('lkh.103710'), field: 'subject' }
  if (!startTime && !startsNow) return { message: t('lkh.103964'), field: 'startTime' }
  const minutes = Number(estimateDuration)
  if (!estimateDuration.trim() || Number.isNaN(minutes))
    return { message: t('lkh.103967'), field: 'estimateDuration' }
  if (minutes <= 0) return { message: t('lkh.1072984', ['', 1]), field: 'estimateDuration' }
  return undefined
}
