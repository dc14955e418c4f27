import { storedLanguage, t } from '@/commons/texts/i18n'

const units: Record<string, string> = {
  year: 'lkh.105087',
  month: 'lkh.105148',
  day: 'lkh.105213',
  hour: 'lkh.105225',
  minute: 'lkh.client.time.minute',
  second: 'lkh.202414',
}

/** Names what a wheel turns. Other languages than Chinese have no room for it between five wheels. */
export function withUnit<O extends { text?: string | number }>(type: string, option: O): O {
  if (storedLanguage().startsWith('zh')) option.text = `${option.text}${t(units[type]!)}`
  return option
}

/**
 * Limits the start value, such as "2027-01-01 09:30:00", to the allowed range. The wheels themselves would each take the
 * nearest value, which may be in another month.
 */
export const heldWithin = (moment: string, min = moment, max = moment) =>
  moment < min ? min : moment > max ? max : moment
