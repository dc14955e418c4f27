/** How much of a file is there, in whole per cent. */
export const percentOf = (received: number, expected: number) =>
  expected ? Math.round((received / expected) * 100) : 0
