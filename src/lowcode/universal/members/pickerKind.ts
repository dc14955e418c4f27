/** The panel that the kit's date picker opens for a pattern. */
export function pickerKind(pattern: string): 'year' | 'month' | 'date' | 'datetime' {
  if (pattern === 'YYYY') return 'year'
  if (pattern === 'MM' || pattern === 'YYYY-MM') return 'month'
  return pattern.includes(' ') ? 'datetime' : 'date'
}
