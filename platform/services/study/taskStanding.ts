import { subjectSectionTypes } from '../../../src/api/subject'
import type { TaskStatus } from '../../../src/api/tasks'
import type { PlatformData } from '../../data'
import type { TaskRecord } from '../../data/study/tasks'
import { standings } from './standing'

/** How far members are in what was assigned to them. */
export function taskStandings(data: PlatformData) {
  const { courseParts, subjectParts, itemStatus } = standings(data)

  const shareOf = ({ finishNum, allNumber }: ReturnType<typeof courseParts>) =>
    allNumber ? Math.round((finishNum / allNumber) * 100) : 0
  const isFinished = (done: boolean) => (done ? 100 : 0)

  function rateOf({ memberId, businessType, businessId, contents }: TaskRecord): number {
    if (contents) {
      const rates = contents.map(id => shareOf(courseParts(memberId, id)))
      return Math.round(rates.reduce((sum, rate) => sum + rate, 0) / rates.length)
    }
    if (businessType === 1) return shareOf(courseParts(memberId, businessId))
    if (businessType === 2) return shareOf(subjectParts(memberId, businessId))
    const kind = [3, 7].includes(businessType) ? subjectSectionTypes.exam : subjectSectionTypes.survey
    return isFinished(itemStatus(memberId, kind, businessId) === 2)
  }

  function statusOf({ startTime, endTime }: TaskRecord, rate: number): TaskStatus {
    if (rate >= 100) return 3
    if (startTime && startTime > data.now()) return 2
    return endTime && endTime < data.now() ? 4 : 1
  }
  return { rateOf, statusOf }
}
