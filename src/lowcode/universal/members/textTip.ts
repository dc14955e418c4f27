/*
 * Writes the hints that tell what a field's rules allow, for texts and for numbers.
 */
import { t } from '@/commons/texts/i18n'
import { boundOf, numberBoundOf, precisionOf, type InputField } from '../fieldInput'

/**
 * A missing, empty or non-numeric limit gives 500.
 */
export const longestOf = (field: InputField) => numberBoundOf(field, 'MAX_LENGTH') ?? 500

/** What a text has to keep to. */
export function textTip(field: InputField): string {
  // A pattern replaces the hint about length.
  const pattern = boundOf(field, 'REGEXP')
  if (pattern) return t('lkh.client.universal.pattern', [String(pattern)])
  const shortest = boundOf(field, 'MIN_LENGTH')
  return (
    (shortest ? t('lkh.client.universal.shortest', [String(shortest)]) : '') +
    t('lkh.client.universal.longest', [String(longestOf(field))])
  )
}

/** What a number has to keep to. */
export function numberTip(field: InputField): string {
  // Compares with `undefined`, so a bound of 0 is still told.
  const bound = (key: 'lkh.client.universal.least' | 'lkh.client.universal.most', value?: number) =>
    value === undefined ? '' : t(key, [String(value)])
  // Both -1 (any number of decimals) and 0 add no hint about decimals.
  const precision = precisionOf(field)
  return [
    bound('lkh.client.universal.least', numberBoundOf(field, 'MIN_VALUE')) +
      bound('lkh.client.universal.most', numberBoundOf(field, 'MAX_VALUE')),
    precision >= 1 ? t('lkh.client.universal.decimals', [String(precision)]) : '',
  ]
    .filter(Boolean)
    .join(' ')
}
