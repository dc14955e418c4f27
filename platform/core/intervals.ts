type Interval = [start: number, length: number]

/** The union of learned intervals. [start, length] covers both its first and its last second. */
export function unite(...lists: Interval[][]): Interval[] {
  const united: Interval[] = []
  for (const [start, length] of lists.flat().sort(([one], [other]) => one - other)) {
    const last = united.at(-1)
    if (last && start <= last[0] + last[1] + 1) last[1] = Math.max(last[1], start + length - last[0])
    else united.push([start, length])
  }
  return united
}

export const secondsIn = (intervals: Interval[]) => intervals.reduce((sum, [, length]) => sum + length, 0)
