import { t } from '@/commons/texts/i18n'
import { formatDate } from './dates'

interface Option {
  key?: string | number
  code?: string | number
  value?: string
  label?: string
  i18nConfig?: string
  i18nTrueConfig?: string
  i18nFalseConfig?: string
}

/** A field as its data object describes it. */
export interface FieldDescription {
  dataType: string
  attrVals?: { format?: string; precision?: number; options?: Option[] }
}

/** The names of the chosen options. One that is not offered any more shows what is stored. */
export function optionLabels(value: unknown, { attrVals }: FieldDescription): unknown {
  const options = attrVals?.options
  if (!options) return value
  const labelOf = (code: string) => {
    const option = options.find(({ key, code: own }) => [key, own].some(one => String(one) === code))
    if (!option) return String(value)
    const key = option.i18nConfig ?? option.i18nTrueConfig ?? option.i18nFalseConfig
    return (key && t(key)) || option.value || option.label || ''
  }
  return String(value).split(',').map(labelOf).join('，')
}

const noDate = ['null', 'undefined', '0', '']

/** A field's value as people read it. */
export function formatData(value: unknown, field: FieldDescription): unknown {
  const { dataType, attrVals } = field
  if (['DATE', 'TIME'].includes(dataType) && attrVals)
    return noDate.includes(String(value)) ? '-' : formatDate(value, attrVals.format ?? '')
  if (value === undefined || value === null || Number.isNaN(value)) return value
  if (['CHECK', 'RADIO', 'LOGICAL'].includes(dataType)) return optionLabels(value, field)
  if (typeof value !== 'number') return value
  if (dataType === 'INTEGER') return Number.isInteger(value) ? value : value.toFixed(2)
  return dataType === 'DECIMAL' ? value.toFixed(attrVals?.precision ?? 2) : value
}
