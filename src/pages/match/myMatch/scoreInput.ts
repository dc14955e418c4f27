/** What stays of a typed score: up to `most`, with one decimal at the most. "7." is on its way to "7.5". */
export function clearDecimal(typed: string, most: number): string {
  if (Number(typed) > most) return String(most)
  if (!Number(typed) && !['0', '0.'].includes(typed)) return ''
  const [whole = '', ...decimals] = typed
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '')
    .split('.')
  return decimals.length ? `${whole}.${decimals.join('').slice(0, 1)}` : whole && String(Number(whole))
}
