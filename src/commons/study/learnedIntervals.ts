import { fromJson } from '../device/fromJson'

/** A learned stretch of a media section: it covers its first second, its last one and all between. */
export type Interval = [start: number, length: number]

/** Seconds this close belong together: a player does not report each one. */
const bridge = 5
/** Anything shorter is a look, not study. */
const shortest = 5

/** The learned stretches of a section, from the seconds that were played: 1 at each second's own index. */
export function learnedIntervals(seconds: readonly number[]): Interval[] {
  const runs: [first: number, last: number][] = []
  for (const second of learnedPoints(seconds)) {
    const run = runs.at(-1)
    if (run && second - run[1] <= bridge) run[1] = second
    else runs.push([second, second])
  }
  return runs
    .filter(([first, last]) => last - first >= shortest)
    .map(([first, last]) => [first, last - first])
}

/** The seconds of learned stretches, for a section of that length. */
export function resetCanvasArray(length: number, intervals: readonly Interval[]): number[] {
  const seconds = Array<number>(Math.max(0, Math.floor(length))).fill(0)
  for (const [start, span] of intervals)
    for (let second = start; second <= start + span; second++) seconds[second] = 1
  return seconds
}

export function learnedPoints(seconds: readonly number[]): number[] {
  const points: number[] = []
  for (let second = 0; second < seconds.length; second++) if (seconds[second]) points.push(second)
  return points
}

export function readIntervals(text: string | undefined): Interval[] {
  const intervals = fromJson<unknown>(text, [])
  return Array.isArray(intervals) ? intervals : []
}

interface Studied {
  completedLocation?: string
  studyTotalTime?: number
  totalTime?: number
}

/** Where a section begins: what the server knows, else its study time taken as one stretch from the start. */
export function startingIntervals({ completedLocation, studyTotalTime = 0, totalTime = 0 }: Studied): string {
  if (completedLocation && completedLocation !== '[]') return completedLocation
  return `[[0, ${Math.min(studyTotalTime, totalTime)}]]`
}

/** The bars that show learned stretches on a line of that width. */
export const learnedBars = (intervals: readonly Interval[], totalTime: number, width: number) =>
  totalTime > 0
    ? intervals.map(([start, length]) => ({
        x: Math.floor((start / totalTime) * width),
        width: Math.floor((length / totalTime) * width),
      }))
    : []
