/** Where a book is open: pages of its part, as the screen divides it. */
export interface BookPlace {
  first: number
  last: number
  /** Pages of the part that follow. */
  left: number
}
