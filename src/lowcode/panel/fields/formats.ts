/** Date and time formats: the stored code, its name and the label. */
export const dateFormats = [
  { value: 0, format: 'YEAR', label: '年', unit: 'y' },
  { value: 1, format: 'YEAR_MONTH', label: '年-月', unit: 'm' },
  { value: 2, format: 'YEAR_MONTH_DAY', label: '年-月-日', unit: 'd' },
  { value: 3, format: 'YEAR_MONTH_DAY_HOUR_MINUTE', label: '年-月-日 时:分', unit: 'min' },
  { value: 4, format: 'DATE_FORMAT', label: '年-月-日 时:分:秒', unit: 's' },
]
/** Available only for data fields. */
export const monthFormat = { value: 7, format: 'MONTH', label: '月', unit: 'm' }
export const timeFormats = [
  { value: 5, format: 'HOUR_MINUTE', label: '时:分' },
  { value: 6, format: 'HOUR_MINUTE_SECOND', label: '时:分:秒' },
]

const formats = [...dateFormats, monthFormat, ...timeFormats]
const codes: Record<string, number> = {
  ...Object.fromEntries(formats.map(({ format, value }) => [format, value])),
  YEAR_MONTH_DAY_HOUR_MINUTE_SECOND: 4,
}
/** Undefined for unknown names. */
export const codeOfFormat = (format = ''): number | undefined => codes[format]

export const formatOfCode = (code: unknown) => formats.find(({ value }) => value === code)?.format

/** Units of relative dates. */
export const unitNames: Record<string, string> = {
  y: '年',
  m: '月',
  w: '周',
  d: '日',
  h: '时',
  min: '分',
  s: '秒',
}
/** The smallest unit of a date format. */
export const unitOfCode = (code: unknown): string =>
  [...dateFormats, monthFormat].find(({ value }) => value === Number(code))?.unit ?? 'd'
