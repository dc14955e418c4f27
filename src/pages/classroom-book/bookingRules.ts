/*
 * Checks a booking form field by field and returns the first fault only, so the order of the
 * checks decides which field is named.
 */
import type { Wrong } from '@/commons/feedback/wrongField'
import { t } from '@/commons/texts/i18n'

/** What is missing or wrong in a request, and where. Times are written as "2026-05-07 09:30". */
export function wrongWith(form: {
  classroomId: string
  start: string
  end: string
  purpose: string
}): Wrong | undefined {
  if (!form.classroomId) return { field: 'classroomId', message: t('lkh.client.growth.noRoom') }
  if (!form.start) return { field: 'start', message: t('lkh.102534') }
  if (!form.end) return { field: 'end', message: t('lkh.102535') }
  // Fixed-width times sort as text: "09:30" comes before "11:00". An equal end is refused too.
  if (form.end <= form.start) return { field: 'end', message: t('lkh.client.growth.endsTooEarly') }
  if (!form.purpose.trim()) return { field: 'purpose', message: t('lkh.client.growth.noPurpose') }
  return undefined
}
