/*
 * Checks the figures on a task card and the filter of a limited page. All times are measured from
 * a `now` of 0, so a start or end time is simply the time that is left.
 */
import { expect, test } from 'vitest'
import type { StudyTaskItem } from '@/api/tasks'
import { cardLine, remainingTime } from './taskCard'
import { limitedTypes } from './taskTypes'

const hour = 3_600_000

// A full unit already counts as the next one begun: 24 hours are 1 day, and 1 + 1 gives 2.
test.each([
  [0.5, 1, 'lkh.105241'],
  [23.9, 24, 'lkh.105241'],
  [24, 2, 'lkh.common.property.110401'],
])('%s hours are %s begun ones', (hours, count, unit) => {
  expect(remainingTime(hours * hour, 0)).toEqual({ count, unit })
})

// `studyType` keeps the order of the codes, while the columns keep that of the table: '68' asks
// for 6,12 first but shows 8,13 first.
test.each<[unknown, string, string[]]>([
  ['3', '3,7', ['0', '3', '7']],
  ['68', '6,12,8,13', ['0', '8,13', '6,12']],
  [['1', '2'], '1,2', ['0', '1', '2']],
])('a page limited to %s', (type, studyType, values) => {
  const limits = limitedTypes(type)
  expect([limits.studyType, limits.columns.map(({ value }) => value)]).toEqual([studyType, values])
})

const task: StudyTaskItem = { id: '', businessId: '', name: '', businessType: 1, status: 1, rate: 130 }

// Without an end time, a package shows its `remainDays` unchanged.
test.each<[string, Partial<StudyTaskItem>, ReturnType<typeof cardLine>]>([
  ['more than everything', {}, { progress: { bar: 100, rate: 130 }, startsIn: undefined, left: undefined }],
  [
    'a task to come',
    { status: 2, startTime: 2.5 * hour },
    { progress: undefined, startsIn: { count: 3, unit: 'lkh.105241' }, left: undefined },
  ],
  [
    'a package without an end',
    { businessType: 13, remainDays: 14, rate: 0 },
    {
      progress: { bar: 0, rate: 0 },
      startsIn: undefined,
      left: { count: 14, unit: 'lkh.common.property.110401' },
    },
  ],
  [
    'a withdrawn package',
    { businessType: 8, remainDays: 14, pushStatus: 5 },
    { progress: undefined, startsIn: undefined, left: undefined },
  ],
  ['a completed task', { status: 3 }, undefined],
])('the last line of %s', (_, fields, line) => {
  expect(cardLine({ ...task, ...fields }, 0)).toEqual(line)
})
