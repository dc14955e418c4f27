import { reactive } from 'vue'
import { courseAPI, type PersonalCourse, type FinishedParts } from '@/api/courseStudy'
import type { Page } from '@/api/records'
import { request } from '@/commons/http/client'
import { sideAnswer } from '@/commons/utils/calls'

/** Has some studies look for their own record in what a service knows of them. */
const add = async <T>(
  studies: PersonalCourse[],
  path: string,
  params: object,
  use: (study: PersonalCourse, records: T[]) => void,
) =>
  studies.length &&
  sideAnswer(request<T[]>(path, { params }), ({ body }) => studies.forEach(study => use(study, body || [])))

function notePart(study: PersonalCourse, parts?: FinishedParts) {
  if (parts) study.process = { finishNum: parts.finishNum, allNumber: parts.allNumber || parts.allNum || 0 }
}

/**
 * A page of the courses and subjects that the member has taken up, each with how far it has come and how the member
 * came to it. What of that comes late is filled in, and what cannot be read is left out.
 */
export async function getStudyListApi(params: object): Promise<Page<PersonalCourse>> {
  const { body: page } = await request(courseAPI.personalList, { params })
  const items = reactive(page.items ?? [])
  const ofType = (type: number) => items.filter(({ courseInfo }) => courseInfo.businessType === type)
  const [courses, subjects] = [ofType(0), ofType(2)]
  const idsOf = (studies: PersonalCourse[]) => studies.map(({ courseId }) => courseId).join(',')
  const versionIds = courses.map(({ courseVersionId }) => courseVersionId).join(',')
  // Each kind looks only in its own replies: their ids may be alike.
  await Promise.all([
    add<FinishedParts>(courses, courseAPI.versionProgress, { versionIds }, (course, all) =>
      notePart(
        course,
        all.find(({ versionId }) => versionId === course.courseVersionId),
      ),
    ),
    add<FinishedParts>(subjects, courseAPI.subjectProgress, { ids: idsOf(subjects) }, (subject, all) =>
      notePart(
        subject,
        all.find(({ id }) => id === subject.courseId),
      ),
    ),
    add<{ courseId: string; type?: number }>(
      items,
      courseAPI.registerDetails,
      { courseIds: idsOf(items) },
      (study, all) => (study.registerDetail = all.find(({ courseId }) => courseId === study.courseId)),
    ),
  ])
  return { ...page, items }
}
