import { reactive } from 'vue'
import { courseAPI, type PersonalCourse, type FinishedParts } from '@/api/courseStudy'
import type { Page } from '@/api/records'
import { request } from '@/commons/http/client'
import { sideAnswer } from '@/commons/utils/calls'

/** Adds the data of one service to the courses and subjects. */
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
 * The member's courses and subjects, with their progress and how the member was registered. Late data is added when it
 * arrives, missing data is left out.
 */
export async function getStudyListApi(params: object): Promise<Page<PersonalCourse>> {
  const { body: page } = await request(courseAPI.personalList, { params })
  const items = reactive(page.items ?? [])
  const ofType = (type: number) => items.filter(({ courseInfo }) => courseInfo.businessType === type)
  const [courses, subjects] = [ofType(0), ofType(2)]
  const idsOf = (studies: PersonalCourse[]) => studies.map(({ courseId }) => courseId).join(',')
  const versionIds = courses.map(({ courseVersionId }) => courseVersionId).join(',')
  // For each kind only its own service's response is used, as ids of different kinds may be the same.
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
