/*
 * Collects status and score by `businessId` from a list of activities and commits both maps to the
 * store, as `useDayPlan` does with each plan it loads.
 */
import {
  ActivitySectionTypes,
  businessTypes,
  type ActivityProgress,
  type ClassActivity,
} from '@/api/training'
import type { TaskValues } from '@/store/classStore/state'
import type { Commit } from '@/store/types'

const { FACETEACH, OTHER } = businessTypes

/** Notes how far the member is with what the activities open. Lessons count by the homework in them. */
export function noteProgress(commit: Commit, activities: readonly ClassActivity[]) {
  const statuses: TaskValues = {}
  const scores: TaskValues = {}
  // none
  const note = (businessId: string, { status, activityScore }: ActivityProgress = {}) => {
    statuses[businessId] = status ?? ''
    scores[businessId] = activityScore ?? ''
  }
  for (const { businessType, businessId, activitySections, classStudentActivityProgress } of activities) {
    // Each homework of a lesson gets the progress of the whole lesson. Without progress both
    // values become an empty string, while a status of 0 is kept.
    if (businessType !== FACETEACH && businessType !== OTHER) note(businessId, classStudentActivityProgress)
    else
      for (const section of activitySections ?? [])
        if (section.businessType === ActivitySectionTypes.ASSIGNMENT)
          note(section.businessId, classStudentActivityProgress)
  }
  // Both commits also happen for an empty list, with empty maps.
  commit('SET_JOBSTATUS', statuses)
  commit('SET_SCORE', scores)
}
