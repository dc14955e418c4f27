/*
 * Turns stored field values into what is shown on the page, depending on the field's data type.
 * Dates go through the date formats, choices are replaced by their translated labels, and numbers
 * are rounded. Values that no rule covers are returned as they are, so the result isn't always a
 * text.
 */
import type { I18nText } from '../records/i18nText'
import { getI18nText } from '../texts'
import { formatDate } from './dates'

interface Option {
  key?: string | number
  code?: string | number
  value?: string
  label?: string
  i18nConfig?: I18nText | string
  i18nTrueConfig?: I18nText | string
  i18nFalseConfig?: I18nText | string
}

/** A field as its data object describes it. */
export interface FieldDescription {
  dataType: string
  attrVals?: { format?: string; precision?: number; options?: Option[] }
}

/** The labels of the chosen options. If an option no longer exists, its stored value is shown. */
export function optionLabels(value: unknown, { attrVals }: FieldDescription): unknown {
  const options = attrVals?.options
  if (!options) return value
  const labelOf = (code: string) => {
    // Compared as text, so a stored "1" also finds an option whose key or code is the number 1.
    const option = options.find(({ key, code: own }) => [key, own].some(one => String(one) === code))
    if (!option) return String(value)
    const { i18nConfig, i18nTrueConfig, i18nFalseConfig, value: name, label } = option
    return getI18nText(i18nConfig ?? i18nTrueConfig ?? i18nFalseConfig, name || label)
  }
  return String(value).split(',').map(labelOf).join('，')
}

/**
 * Compared as text too, so the number 0 counts as no date instead of showing 1970.
 */
const noDate = ['null', 'undefined', '0', '']

/** Formats the value of a field for display. */
export function formatData(value: unknown, field: FieldDescription): unknown {
  const { dataType, attrVals } = field
  // Must come before the check for missing values: an empty date shows as "-", while other missing
  // values are returned unchanged.
  if (['DATE', 'TIME'].includes(dataType) && attrVals)
    return noDate.includes(String(value)) ? '-' : formatDate(value, attrVals.format ?? '')
  if (value === undefined || value === null || Number.isNaN(value)) return value
  if (['CHECK', 'RADIO', 'LOGICAL'].includes(dataType)) return optionLabels(value, field)
  if (typeof value !== 'number') return value
  // Whole numbers stay numbers, but 7.5 becomes the text "7.50".
  if (dataType === 'INTEGER') return Number.isInteger(value) ? value : value.toFixed(2)
  // A precision of 0 is respected. Only a missing one falls back to two decimals.
  return dataType === 'DECIMAL' ? value.toFixed(attrVals?.precision ?? 2) : value
}
