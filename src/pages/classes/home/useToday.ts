import type { ClassActivity } from '@/api/training'
import { memberId } from '@/commons/member/signedIn'
import { followDays } from '@/commons/shell/followApp'
import { useShownAgain } from '@/commons/utils/useShownAgain'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'
import { dayName } from '../calendar/weeks'
import { noteProgress } from '../tasks/noteProgress'

interface Plan {
  activities: ClassActivity[]
  /** There is nothing today: these come next. */
  isForecast: boolean
  /** The day that they belong to. */
  day: number
}

/** The activities of today, else those of the next day that has some. */
export function useToday(id: string) {
  const { commit, dispatch } = useStore()

  const plan = useRecord<Plan>(async () => {
    const member = { id, uid: memberId() }
    const today = dayName(Date.now())
    const { body } = await dispatch('classSignupBusinessListAction', { ...member, time: today })
    const activities = body.length ? body : (await dispatch('activityForecast', member)).body
    noteProgress(commit, activities)
    return {
      activities,
      isForecast: !body.length,
      day: body.length ? Date.now() : (activities[0]?.startTime ?? Date.now()),
    }
  })
  useShownAgain(plan.reload)
  followDays(plan.reload)
  return plan
}
