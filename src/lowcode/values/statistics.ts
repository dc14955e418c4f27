/** The summary of a numeric column. Without rows, everything except the count is the text "0". */
export interface Statistics {
  count: number
  total: number | string
  max: number | string
  min: number | string
  average: string
}

const numberOf = (value: unknown) => Number(value) || 0
const digitsOf = (value: number) => /\.(\d+)$/.exec(String(value))?.[1]!.length ?? 0

/** Two decimals, halves rounded up: 1.005 becomes 1.01, although its binary value is a little smaller. */
const rounded = (value: number) => (Math.round(Number((value * 100).toPrecision(14))) / 100).toFixed(2)

export function statisticsOf(cells: readonly unknown[]): Statistics {
  const count = cells.length
  if (!count) return { count, total: '0', max: '0', min: '0', average: '0' }
  const numbers = cells.map(numberOf)
  const digits = Math.max(...numbers.map(digitsOf))
  // Removes binary rounding errors: 0.1 + 0.2 is 0.3.
  const total = Number(numbers.reduce((sum, number) => sum + number, 0).toFixed(Math.min(digits, 20)))
  return {
    count,
    total,
    max: Math.max(...numbers),
    min: Math.min(...numbers),
    average: rounded(total / count),
  }
}
