import type { Choices } from '@/api/dashboard'

/** "terminal-1" to "terminal-5", of which the given codes are switched on. */
export const choices = (name: string, count: number, ...codes: number[]): Choices =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [
      `${name}-${index + 1}`,
      codes.includes(index + 1) ? index + 1 : '',
    ]),
  )

/** What each chosen code stands for, in the order of the choice. Codes that the table lacks add nothing. */
export const chosen = <T>(from: Choices, table: Record<number, T>): T[] =>
  Object.values(from)
    .filter(code => code !== '' && code in table)
    .map(code => table[Number(code)]!)
