/*
 * Checks which state `standingIn` puts first for homework, for homework inside a lesson and for a
 * survey, given the status in the trainee's progress.
 */
import { expect, test } from 'vitest'
import { ActivitySectionTypes, businessTypes, type ListedTask } from '@/api/training'
import { standingIn } from './taskStates'

const homework = { businessType: businessTypes.ASSIGNMENT }
/**
 * The `name` is what sets a task inside a lesson apart from an activity.
 */
const ofLesson = { businessType: ActivitySectionTypes.ASSIGNMENT, name: 'One page' }
const survey = { businessType: businessTypes.ASSESSMENT }

test.each([
  [homework, 4, 'waiting'],
  [ofLesson, 3, 'failed'],
  [ofLesson, 0, 'running'],
  [homework, undefined, 'running'],
  // Only homework counts its states so.
  [survey, 4, 'running'],
])('%o with the status %s is %s', (task, status, state) => {
  const progress = { activityStatus: 2, classStudentActivityProgress: { status } }
  expect(standingIn({ ...task, ...progress } as ListedTask)[0]).toBe(state)
})
