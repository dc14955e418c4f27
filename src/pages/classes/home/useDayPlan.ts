import { watch } from 'vue'
import type { ClassActivity } from '@/api/training'
import { plainDay } from '@/commons/formats/time'
import { memberId } from '@/commons/member/signedIn'
import { useToday } from '@/commons/shell/today'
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

/** The platform names days as its companies in China have them. West of them a phone's day reaches into their next one. */
const isWest = () => new Date().getTimezoneOffset() > -8 * 60
const day = 86_400_000

/** The activities of today, else those of the next day that has some. */
export function useDayPlan(id: string) {
  const { commit, dispatch } = useStore()
  const today = useToday()

  const isOfToday = ({ startTime, endTime }: ClassActivity) =>
    plainDay(startTime) <= today.value && (!endTime || plainDay(endTime) >= today.value)
  async function activitiesNow(member: { id: string; uid: string }) {
    const on = async (time: number) =>
      (await dispatch('classSignupBusinessListAction', { ...member, time: dayName(time) })).body
    if (!isWest()) return on(Date.now())
    const listed = (await Promise.all([on(Date.now()), on(Date.now() + day)])).flat()
    return [...new Map(listed.map(activity => [activity.id, activity])).values()].filter(isOfToday)
  }

  const plan = useRecord<Plan>(async () => {
    const member = { id, uid: memberId() }
    const now = await activitiesNow(member)
    const activities = now.length ? now : (await dispatch('activityForecast', member)).body
    noteProgress(commit, activities)
    return {
      activities,
      isForecast: !now.length,
      day: now.length ? Date.now() : (activities[0]?.startTime ?? Date.now()),
    }
  })
  useShownAgain(plan.reload)
  watch(today, plan.reload)
  return plan
}
