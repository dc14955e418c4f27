/** Sorts downloaded sections in the order of the course. */
export const downloadCourseBubbleSort = <T extends { index: number }>(records: T[]): T[] =>
  records.sort((one, other) => one.index - other.index)
