import { fromJson } from '../device/fromJson'

/** A studied part of a video or audio file, in seconds. It includes its last second: start + length. */
export type Interval = [start: number, length: number]

/** Gaps of up to this many seconds are closed, as players don't report each second. */
const bridge = 5
/** Shorter parts don't count as study. */
const shortest = 5

/** The studied parts, from an array with a 1 for each second that was played. */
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

/** The reverse: an array of seconds from the studied parts. */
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

/** The studied parts when a section is opened: from the server, or else the study time counted from the start. */
export function startingIntervals({ completedLocation, studyTotalTime = 0, totalTime = 0 }: Studied): string {
  if (completedLocation && completedLocation !== '[]') return completedLocation
  return `[[0, ${Math.min(studyTotalTime, totalTime)}]]`
}

/** The studied parts as bars on a line of this width. */
export const learnedBars = (intervals: readonly Interval[], totalTime: number, width: number) =>
  totalTime > 0
    ? intervals.map(([start, length]) => ({
        x: Math.floor((start / totalTime) * width),
        width: Math.floor((length / totalTime) * width),
      }))
    : []
