/*
 * Measures assigned tasks in two steps: `rateOf` turns the task's type and target into a
 * percentage, and `statusOf` combines that rate with the task's dates. The rate has to be worked
 * out first. Packages are measured by the share of their finished items, the rest by what
 * `standings` reports.
 */
import { subjectSectionTypes } from '../../../src/api/subject'
import type { TaskStatus } from '../../../src/api/tasks'
import type { PlatformData } from '../../types'
import type { TaskRecord } from '../../data/study/tasks'
import { standings } from './standing'

/** How far members are in what was assigned to them. */
export function taskStandings(data: PlatformData) {
  const { courseParts, subjectParts, subjectStatus, itemStatus } = standings(data)

  /** Courses and subjects count as ever; homework under review is under way. */
  function packageItems(memberId: string, packageId: string) {
    return data.study.packages.require(packageId).pushObjects.map(item => {
      const { businessId, businessType } = item
      const status =
        businessType === 2
          ? subjectStatus(memberId, businessId)
          : itemStatus(
              memberId,
              businessType === 1 ? subjectSectionTypes.course : subjectSectionTypes.survey,
              businessId,
            )
      // A state of 5 or 6 becomes 1, so items of a package know only 0, 1 and 2.
      return { ...item, finishStatus: status > 2 ? 1 : status }
    })
  }
  function packageParts(memberId: string, packageId: string) {
    const items = packageItems(memberId, packageId)
    const finishNum = items.filter(({ finishStatus }) => finishStatus === 2).length
    return { finishNum, allNumber: items.length }
  }

  const shareOf = ({ finishNum, allNumber }: ReturnType<typeof courseParts>) =>
    allNumber ? Math.round((finishNum / allNumber) * 100) : 0
  // Exams, surveys and the like have no parts to count, so their rate is all or nothing.
  const isFinished = (done: boolean) => (done ? 100 : 0)

  function rateOf({ memberId, businessType, businessId }: TaskRecord): number {
    if (businessType === 8 || businessType === 13) return shareOf(packageParts(memberId, businessId))
    if (businessType === 1) return shareOf(courseParts(memberId, businessId))
    if (businessType === 2) return shareOf(subjectParts(memberId, businessId))
    const kind = [3, 7].includes(businessType) ? subjectSectionTypes.exam : subjectSectionTypes.survey
    return isFinished(itemStatus(memberId, kind, businessId) === 2)
  }

  function statusOf({ startTime, endTime }: TaskRecord, rate: number): TaskStatus {
    // Completion outweighs the dates, so a finished task does not turn into an expired one (4). A
    // task without an end time cannot expire either.
    if (rate >= 100) return 3
    if (startTime && startTime > data.now()) return 2
    return endTime && endTime < data.now() ? 4 : 1
  }
  return { rateOf, statusOf, packageItems, packageParts }
}
