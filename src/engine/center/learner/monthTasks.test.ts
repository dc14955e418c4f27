/*
 * Checks that `monthTasks` makes its second request only for assessments, and one for all of them.
 * The client is mocked, with answers queued in the order of the reads: tasks first, then
 * evaluations.
 */
import { expect, test, vi } from 'vitest'
import { taskAPI } from '@/api/tasks'
import { read } from '@/commons/http/client'
import { monthTasks } from './monthTasks'

vi.mock('@/commons/http/client', () => ({ read: vi.fn(), request: vi.fn() }))
const course = { businessType: 1, businessId: 'course-1' }
const activity = { id: 'assessment-1', businessId: 'survey-1', ownerId: 'class-1' }

test('assessments are looked up together, and not at all where there are none', async () => {
  vi.mocked(read).mockResolvedValueOnce([course])
  expect(await monthTasks('2026-05')).toEqual([course])
  // Has to stand before the second half, whose reads add to the same mock's count.
  expect(read).toHaveBeenCalledOnce()

  const assessments = ['assessment-1', 'assessment-2'].map(businessId => ({ businessType: 9, businessId }))
  vi.mocked(read)
    .mockResolvedValueOnce([course, ...assessments])
    .mockResolvedValueOnce([{ classActivity: activity }])
  const [, known, unknown] = await monthTasks('2026-05')
  expect(read).toHaveBeenLastCalledWith(taskAPI.getEvaluteIds, { ids: 'assessment-1,assessment-2' })
  expect(known).toMatchObject({ toBusinessId: 'survey-1', classActivity: activity })
  // A task without an evaluation comes back as the same object, not a copy.
  expect(unknown).toBe(assessments[1])
})
