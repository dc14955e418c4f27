/*
 * Checks the conversion between played seconds and studied stretches in both directions, then the
 * starting text of a section and the bars drawn from stretches.
 */
import { describe, expect, test } from 'vitest'
import {
  learnedBars,
  learnedIntervals,
  resetCanvasArray,
  startingIntervals,
  type Interval,
} from './learnedIntervals'

/** Seconds played, as [first, last] pairs. */
const played = (...stretches: [number, number][]) =>
  resetCanvasArray(
    0,
    stretches.map(([first, last]) => [first, last - first]),
  )

// Input pairs are [first, last], expected ones [start, length]. From 10 to 15 the difference is 5
// and the gap closes; from 10 to 16 it is 6, so two stretches remain.
test.each<[string, [number, number][], Interval[]]>([
  ['a first stretch', [[0, 9]], [[0, 9]]],
  ['a look of five seconds', [[0, 4]], []],
  ['the shortest stretch', [[0, 5]], [[0, 5]]],
  [
    'two seconds, close enough',
    [
      [0, 0],
      [5, 5],
    ],
    [[0, 5]],
  ],
  [
    'two seconds, too far apart',
    [
      [0, 0],
      [6, 6],
    ],
    [],
  ],
  [
    'a jump over four seconds',
    [
      [0, 10],
      [15, 30],
    ],
    [[0, 30]],
  ],
  [
    'a jump over five seconds',
    [
      [0, 10],
      [16, 30],
    ],
    [
      [0, 10],
      [16, 14],
    ],
  ],
  [
    'a look before a stretch',
    [
      [0, 2],
      [20, 40],
    ],
    [[20, 20]],
  ],
  ['a single second', [[17, 17]], []],
])('%s', (_, seconds, intervals) => {
  expect(learnedIntervals(played(...seconds))).toEqual(intervals)
})

describe('seconds of learned stretches', () => {
  test('cover both ends, past the length too', () => {
    // Start 2 and length 3 mark the seconds 2 to 5, four in all.
    expect(resetCanvasArray(10, [[2, 3]])).toEqual([0, 0, 1, 1, 1, 1, 0, 0, 0, 0])
    // Second 120 lies one past an array of 120, so writing it makes the array 121 long.
    expect(resetCanvasArray(120, [[0, 120]])).toEqual(Array(121).fill(1))
  })
  test('give the same stretches back', () => {
    const intervals: Interval[] = [
      [3, 9],
      [40, 5],
      [60, 60],
    ]
    // The gaps here are wider than 5 seconds and no stretch is shorter than 5, so nothing is
    // merged or dropped.
    expect(learnedIntervals(resetCanvasArray(120, intervals))).toEqual(intervals)
  })
})

// Study time is capped at the length, 130 to 120. An empty list counts as nothing stored, while
// stored stretches win over the study time.
test.each([
  [{ studyTotalTime: 130, totalTime: 120 }, '[[0, 120]]'],
  [{ completedLocation: '[]', totalTime: 120 }, '[[0, 0]]'],
  [{ completedLocation: '[[4,9]]', studyTotalTime: 90, totalTime: 120 }, '[[4,9]]'],
])('a section studied %o begins with %s', (section, text) => {
  expect(startingIntervals(section)).toBe(text)
})

test('the bar of a stretch lies where the stretch does', () => {
  // 30 of 120 seconds on a width of 400 gives x 100, and 60 seconds give width 200.
  expect(learnedBars([[30, 60]], 120, 400)).toEqual([{ x: 100, width: 200 }])
  expect(learnedBars([[30, 60]], 0, 400)).toEqual([])
})
