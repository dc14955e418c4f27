/** "{a,b}": matches one of the items. Undefined for any other text. */
export function charSetPattern(text: string) {
  const [, inside] = text.match(/^\{(.*)\}$/) ?? []
  if (inside === undefined) return undefined
  const items = inside.split(',')
  return (value: unknown) => items.includes(String(value))
}

/** "[48,57]": matches a number, or the code of a character, within the range. */
export function charRangePattern(text: string) {
  const [, inside] = text.match(/^\[([^,\]]*,[^,\]]*)\]$/) ?? []
  if (inside === undefined) return undefined
  const [min = 0, max = Infinity] = inside.split(',').map(bound => (bound.trim() ? Number(bound) : undefined))
  return (value: unknown) => {
    const code = typeof value === 'number' ? value : (String(value ?? '').codePointAt(0) ?? 0)
    return code >= min && code <= max
  }
}
