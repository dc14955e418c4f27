import { courseAPI, type PersonalCourse, type FinishedParts } from '@/api/courseStudy'
import type { Page } from '@/api/records'
import { request } from '@/commons/http/client'

const known = <T>(path: string, params: object): Promise<T[]> =>
  request<T[]>(path, { params }).then(
    ({ body }) => body || [],
    () => [],
  )

/**
 * A page of the courses and subjects that the member has taken up, each with how far it has come and how the member
 * came to it. What of that cannot be read is left out.
 */
export async function getStudyListApi(params: object): Promise<Page<PersonalCourse>> {
  const { body: page } = await request(courseAPI.personalList, { params })
  const items = page.items ?? []
  const versionIds = items
    .filter(({ courseInfo }) => courseInfo.businessType === 0)
    .map(({ courseVersionId }) => courseVersionId)
    .join(',')
  const subjectIds = items
    .filter(({ courseInfo }) => courseInfo.businessType === 2)
    .map(({ courseId }) => courseId)
    .join(',')
  const [courses, subjects, registrations] = await Promise.all([
    versionIds ? known<FinishedParts>(courseAPI.versionProgress, { versionIds }) : [],
    subjectIds ? known<FinishedParts>(courseAPI.subjectProgress, { ids: subjectIds }) : [],
    known<{ courseId: string; type?: number }>(courseAPI.registerDetails, {
      courseIds: items.map(({ courseId }) => courseId).join(','),
    }),
  ])
  for (const item of items) {
    const { courseId, courseVersionId, courseInfo } = item
    // Each kind looks only in its own replies: their ids may be alike.
    const parts =
      courseInfo.businessType === 2
        ? subjects.find(({ id }) => id === courseId)
        : courses.find(({ versionId }) => versionId === courseVersionId)
    if (parts) item.process = { finishNum: parts.finishNum, allNumber: parts.allNumber || parts.allNum || 0 }
    item.registerDetail = registrations.find(record => record.courseId === courseId)
  }
  return page
}
