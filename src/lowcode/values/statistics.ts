/** What a column of numbers adds up to. Without any row everything but the count is the text "0". */
export interface Statistics {
  count: number
  total: number | string
  max: number | string
  min: number | string
  average: string
}

const numberOf = (value: unknown) => Number(value) || 0
const digitsOf = (value: number) => /\.(\d+)$/.exec(String(value))?.[1]!.length ?? 0

/** Two decimals, as people round: halves go up, whatever binary numbers make of them. */
const rounded = (value: number) => (Math.round(Number((value * 100).toPrecision(14))) / 100).toFixed(2)

export function statisticsOf(cells: readonly unknown[]): Statistics {
  const count = cells.length
  if (!count) return { count, total: '0', max: '0', min: '0', average: '0' }
  const numbers = cells.map(numberOf)
  const digits = Math.max(...numbers.map(digitsOf))
  // No binary remains: 0.1 and 0.2 are 0.3.
  const total = Number(numbers.reduce((sum, number) => sum + number, 0).toFixed(Math.min(digits, 20)))
  return {
    count,
    total,
    max: Math.max(...numbers),
    min: Math.min(...numbers),
    average: rounded(total / count),
  }
}
