/*
 * Checks when tasks of a class, and tasks inside a lesson, may be opened, and when an exam shows
 * its records. The rows are tables of times around a fixed `now`, which is passed in so that the
 * clock of the machine has no say.
 */
import { expect, test } from 'vitest'
import { businessTypes, type ActivityProgress, type ClassActivity } from '@/api/training'
import { openingOf, sectionOpening, showsRecords } from './windows'

const now = 1000
/**
 * A class that still goes on. The rules compare this status with the finished one alone, which the
 * rows below give as 7.
 */
const running = 4
const { EXAME, LIVE, ASSIGNMENT, COURSE } = businessTypes
const activity = (
  businessType: number,
  startTime: number,
  endTime: number,
  classStudentActivityProgress?: ActivityProgress,
  importType?: number,
) => ({ businessType, startTime, endTime, classStudentActivityProgress, importType }) as ClassActivity

// Both ends count as open, so an exam that starts at 1000 opens at 1000, while one that ended at
// 999 is closed.
test.each<[string, ClassActivity, number, object]>([
  ['a live class long after its end', activity(LIVE, 1, 2), running, {}],
  ['an exam at its very beginning', activity(EXAME, now, 2000), running, {}],
  ['an exam a moment too late', activity(EXAME, 1, now - 1), running, { hindrance: 'closed' }],
  ['a course to come', activity(COURSE, now + 1, 2000), running, { hindrance: 'closed' }],
  ['a live class of a class that is over', activity(LIVE, 1, 2000), 7, { hindrance: 'classOver' }],
  ['what is not opened here, even then', activity(LIVE, 1, 2000, {}, 1), 7, { hindrance: 'notHere' }],
  ['homework to come', activity(ASSIGNMENT, now + 1, 2000), running, { hindrance: 'closed' }],
  ['homework nobody handed in', activity(ASSIGNMENT, 1, 2), running, { hindrance: 'closed' }],
  ['homework that passed', activity(ASSIGNMENT, 1, 2, { status: 2 }), running, { isViewed: true }],
  ['homework that failed', activity(ASSIGNMENT, 1, 2, { status: 3 }), running, { hindrance: 'homeworkOver' }],
  ['finished homework', activity(ASSIGNMENT, 1, 2, { status: 1, finishStatus: 1 }), running, {}],
])('%s', (_name, given, status, expected) => {
  expect(openingOf(given, status, now)).toEqual(expected)
})

// The last row has an end but no beginning: such a task stays open, though 2 is long past.
test.each([
  [{ startTime: 1 }, {}],
  [{ startTime: now + 1 }, { hindrance: 'closed' }],
  [{ startTime: 1, endTime: 2 }, { hindrance: 'closed' }],
  [{ endTime: 2 }, {}],
])('a task inside a lesson with %j', (times, expected) => {
  const section = { name: '', businessType: 1, businessId: '1', ...times }
  expect(sectionOpening(section, running, now)).toEqual(expected)
})

// The end plays no part here; an exam shows its records from its beginning on, unless its
// `importType` is 1.
test.each<[string, ClassActivity, boolean]>([
  ['an exam that is over', activity(EXAME, 1, 2), true],
  ['an exam to come', activity(EXAME, now + 1, 2000), false],
  ['an exam that is not opened here', activity(EXAME, 1, 2, {}, 1), false],
  ['a course', activity(COURSE, 1, 2000), false],
])('%s shows records: %s', (_name, given, expected) => {
  expect(showsRecords(given, now)).toBe(expected)
})
