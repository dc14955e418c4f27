import { toast } from '@/commons/feedback/toast'
import { validators } from '@/commons/formats/validators'
import { t } from '@/commons/texts/i18n'

/**
 * What was typed into a field, as it is kept. What is taken out leaves the field too, and the member is told: only once a
 * word stands, as its letters may be longer, and it would be lost.
 */
export function typedText(event: Event, longest = Infinity): string {
  const field = event.target as HTMLInputElement | HTMLTextAreaElement
  if ((event as InputEvent).isComposing) return field.value
  const { reg, message } = validators.checkEmoji
  const plain = field.value.replace(reg, '')
  const text = plain.slice(0, longest)
  if (text.length < plain.length) toast(t('lkh.client.exam.tooLong', [longest]))
  else if (plain !== field.value) toast(message)
  // Writing into a field moves its cursor.
  if (field.value !== text) field.value = text
  return text
}
