/** A stored amount as panels show it: 1990 is 19.9, and an amount that is missing is the fallback. */
export function amountValue<T>(
  value: number | string | null | undefined,
  divisor?: number,
  fallback?: T,
): number | T | undefined {
  const isMissing = value === undefined || value === null || value === '' || Number.isNaN(Number(value))
  return isMissing ? fallback : Number(value) / (divisor || 100)
}
