export type BoxOptions = Record<string, string>
export type BoxUnit = 'px' | 'rem' | 'vw'

export const boxUnits: readonly BoxUnit[] = ['px', 'rem', 'vw']
export const sides = ['Top', 'Right', 'Bottom', 'Left'] as const
const starts: Record<string, string> = {
  width: '100%',
  height: 'auto',
  ...Object.fromEntries(
    sides.flatMap(side => [`margin${side}`, `border${side}Width`, `padding${side}`].map(key => [key, '0'])),
  ),
}
const isBoxKey = (key: string) => key in starts

/** Separates a size from its unit. Plain numbers use the unit of the box. */
export function deleteUnit(value: string): { value: string; takesUnit: boolean } {
  const text = value.trim()
  if (text === 'auto') return { value: text, takesUnit: false }
  const number = parseFloat(text)
  if (Number.isNaN(number)) return { value: '0', takesUnit: false }
  return text.endsWith('%')
    ? { value: `${number}%`, takesUnit: false }
    : { value: String(number), takesUnit: true }
}

/** A size without its unit, for display. */
export const shownSize = (options: BoxOptions, key: string) =>
  options[key] === undefined ? starts[key]! : deleteUnit(options[key]).value

/** Changes one size. A size of zero is removed. */
export function withSize(options: BoxOptions, key: string, typed: string): BoxOptions {
  const { [key]: _, ...others } = options
  const { value, takesUnit } = deleteUnit(typed)
  return value === '0' ? others : { ...others, [key]: takesUnit ? value + (options.unit ?? 'px') : value }
}

/** Changes the unit of all sizes. Other settings stay unchanged. */
export const withUnit = (options: BoxOptions, unit: BoxUnit): BoxOptions =>
  Object.keys(options)
    .filter(isBoxKey)
    .reduce((changed, key) => withSize(changed, key, changed[key]!), { ...options, unit } as BoxOptions)

export const withoutZeros = (options: BoxOptions): BoxOptions =>
  Object.fromEntries(Object.entries(options).filter(([key, value]) => !isBoxKey(key) || value !== '0'))
