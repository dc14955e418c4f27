import type { ClassInfo } from '@/api/training'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'
import type { ProcessStudy } from '@/commons/items/classLevels'

/** What the trainee has of the class's levels, in the way the class grades. */
export function useProcessStudy({ id: classId, assessmentType }: ClassInfo) {
  const { dispatch } = useStore()
  return useRecord<ProcessStudy>(async () => {
    const action = Number(assessmentType) === 3 ? 'getAssessment' : 'getStepAssessment'
    return (await dispatch(action, { classId })).body as ProcessStudy
  })
}
