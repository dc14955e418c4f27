/** Puts downloaded sections in the course's order. */
export const downloadCourseBubbleSort = <T extends { index: number }>(records: T[]): T[] =>
  records.sort((one, other) => one.index - other.index)
