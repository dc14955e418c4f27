const minute = 60_000

/**
 * Counts how long media really plays, whatever the speed and the jumps, and tells each whole minute. Reports of the
 * position come several times a second; a longer gap is a stall or a sleep, not play.
 */
export function countPlayTime(onMinute: () => void, longestGap = 1000) {
  let counted = 0
  let minutes = 0
  let reportedAt: number | undefined

  return {
    /** It plays from now on. */
    start: () => (reportedAt = Date.now()),
    /** The position moved on. */
    report() {
      const now = Date.now()
      const gap = now - (reportedAt ?? now)
      reportedAt = now
      if (gap < longestGap) counted += gap
      if (Math.floor(counted / minute) <= minutes) return
      minutes = Math.floor(counted / minute)
      onMinute()
    },
    /** It does not play: the next stretch begins with its start, or with its first report. */
    rest: () => (reportedAt = undefined),
    /** Starts anew, but for what was played since `seconds` were taken from the count. */
    reset(seconds = counted / 1000) {
      counted = Math.max(0, counted - seconds * 1000)
      minutes = Math.floor(counted / minute)
    },
    seconds: () => Math.floor(counted / 1000),
  }
}
