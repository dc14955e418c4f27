/*
 * Checks a sign-in form and returns the first fault with its message and field, or nothing. Name
 * and place come before the times, so a name that is too long hides a wrong end.
 */
import type { ClassSign } from '@/api/training'
import type { Wrong } from '@/commons/feedback/wrongField'
import { validators } from '@/commons/formats/validators'
import { t } from '@/commons/texts/i18n'

/**
 * Counts for name and place alike; exactly 100 still passes.
 */
export const longest = 100

type SignForm = Omit<ClassSign, 'id' | 'classId'>

/** What is wrong with a sign-in; its time lies within that of the class. */
export function wrongWith(
  { name, place = '', startTime, endTime }: SignForm,
  classTimes: { startTime: number; endTime: number },
): Wrong | undefined {
  const { required, maxLength, checkEmoji } = validators
  if (!required.test(name) || !maxLength.test(name, longest))
    return { message: `${t('lkh.102921')}${longest}`, field: 'name' }
  if (!maxLength.test(place, longest)) return { message: t('lkh.102922'), field: 'place' }
  if (!checkEmoji.test(place)) return { message: checkEmoji.message, field: 'place' }
  if (!checkEmoji.test(name)) return { message: checkEmoji.message, field: 'name' }
  // A time that was emptied is before nothing.
  if (!(startTime < endTime)) return { message: t('lkh.102923'), field: 'endTime' }
  // The start is before the end by now, so these two limits keep both times within the class.
  // Equal times are refused.
  if (endTime >= classTimes.endTime) return { message: t('lkh.102924'), field: 'endTime' }
  if (startTime <= classTimes.startTime) return { message: t('lkh.102660'), field: 'startTime' }
  return undefined
}
