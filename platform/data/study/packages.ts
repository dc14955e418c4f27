import type { PackageAttachment, PackageItem } from '../../../src/api/learningPackages'
import { members } from '../members'
import { lastHalfHour } from '../items'
import { courseItems } from './courseItems'

/** A learning package with its author and those it goes to. */
export interface PackageRecord {
  id: string
  authorId: string
  /** As study tasks number it: 8 from a director, 13 from the company. */
  businessType: 8 | 13
  name: string
  coverPath?: string
  description?: string
  finishTime?: number
  /** 1 saved, 3 published, 5 withdrawn. */
  status: 1 | 3 | 5
  time: number
  pushObjects: (PackageItem & { businessId: string; businessName: string })[]
  attachments: PackageAttachment[]
  audience: string[]
}

const day = 24 * 3_600_000
const seeds: [businessType: 8 | 13, name: string, courses: number[], description: string][] = [
  [8, '陈思远推荐：读懂数据的三门课', [17, 22, 23], '先学会看图，再学会提问。三门课加起来不到两小时。'],
  [13, '安全复训包', [28, 31], '两周内请完成复训。'],
  [13, '新制度学习包', [59, 48, 47], '新版制度自下月起执行。'],
  [8, '一起读：沟通三部曲', [20, 19], '已改为线下共读，这里先收回。'],
]
const withdrawn = 3

/** The packages that have been sent to the demo's member and two colleagues. */
export const studyPackages = (now = lastHalfHour(Date.now())): PackageRecord[] =>
  seeds.map(([businessType, name, courses, description], index) => {
    const contents = courses.map(number => courseItems[number - 1]!)
    return {
      id: `package-${index + 1}`,
      authorId: members[businessType === 8 ? 1 : 4]!.id,
      businessType,
      name,
      description,
      coverPath: contents[0]!.coverPath,
      // The others have no end: they tell how many days are left.
      finishTime: index ? undefined : now + 5 * day,
      status: index === withdrawn ? 5 : 3,
      time: now - (index + 1) * 2 * day,
      pushObjects: contents.map((course, place) => ({
        businessId: course.id,
        businessName: course.name,
        businessType: 1,
        isRequired: 1,
        sequence: place + 1,
      })),
      attachments: [],
      audience: [members[0]!.id, ...(businessType === 8 ? [members[10]!.id, members[11]!.id] : [])],
    }
  })

/** A published package as a study task of somebody. */
export const packageTask = (
  { id: businessId, businessType, name, coverPath, finishTime, time, status }: PackageRecord,
  memberId: string,
) => ({
  id: `study-task-${businessId}-${memberId}`,
  memberId,
  businessId,
  businessType,
  name,
  coverPath,
  startTime: time,
  endTime: finishTime,
  publishTime: time,
  pushStatus: status === 5 ? 5 : undefined,
})
