import type { PlatformData } from '../../data'
import { dayText } from '../../data/study/days'
import { taskStandings } from '../study/taskStanding'

/** Since when a period counts: 1 this year, 2 this month; any other one is all time. */
export function periodStart(range: unknown, now: number): number {
  const day = new Date(now)
  if (Number(range) === 1) return new Date(day.getFullYear(), 0, 1).getTime()
  return Number(range) === 2 ? new Date(day.getFullYear(), day.getMonth(), 1).getTime() : 0
}

/** What members of a team did in a period: its card, its lists and its ranking count in this one way. */
export function learnedIn(data: PlatformData) {
  const { study } = data
  const { rateOf } = taskStandings(data)
  return {
    tasksOf: (memberId: string, range?: unknown) => {
      const since = periodStart(range, data.now())
      const tasks = study.tasks.where({ memberId }).filter(({ publishTime }) => publishTime >= since)
      return { total: tasks.length, complete: tasks.filter(task => rateOf(task) >= 100).length }
    },
    /** Seconds. */
    studyTimeOf: (memberId: string, range?: unknown) => {
      const since = periodStart(range, data.now())
      const firstDay = since ? dayText(since) : ''
      return study.days
        .where({ memberId })
        .filter(({ day }) => day >= firstDay)
        .reduce((sum, { seconds }) => sum + seconds, 0)
    },
  }
}
