const minute = 60_000

/**
 * Counts the time that media is really played, whatever the speed and the position, and reports each full minute.
 * Positions are reported several times a second; a longer gap means that playback was interrupted.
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
    /** Playback has stopped. */
    rest: () => (reportedAt = undefined),
    /** Resets the count, but keeps what was played after `seconds`. */
    reset(seconds = counted / 1000) {
      counted = Math.max(0, counted - seconds * 1000)
      minutes = Math.floor(counted / minute)
    },
    seconds: () => Math.floor(counted / 1000),
  }
}
