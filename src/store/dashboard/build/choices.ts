import type { Choices } from '@/api/dashboard'

/** "terminal-1" to "terminal-5"; the given codes are selected. */
export const choices = (name: string, count: number, ...codes: number[]): Choices =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [
      `${name}-${index + 1}`,
      codes.includes(index + 1) ? index + 1 : '',
    ]),
  )

/** The table's entries for the selected codes, in their order. Unknown codes are left out. */
export const chosen = <T>(from: Choices, table: Record<number, T>): T[] =>
  Object.values(from)
    .filter(code => code !== '' && code in table)
    .map(code => table[Number(code)]!)
