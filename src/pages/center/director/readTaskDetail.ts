/*
 * Turns the answers of several services into one shape, chapters with parts, with a reader for
 * each type of task. Readers 2 and 5 send a second request beside the main one, for a name that
 * only heads the page, and write both results into one reactive object.
 */
import { reactive } from 'vue'
import { packageAPI } from '@/api/learningPackages'
import { teamAPI, type TaskChapter, type TaskPart } from '@/api/team'
import { read } from '@/commons/http/client'
import { sideAnswer } from '@/commons/utils/calls'

/** What a task consists of, and how far its member is. */
export interface TaskDetail {
  name?: string
  organizationName?: string
  chapters: TaskChapter[]
}

interface Asked {
  businessId: string
  memberId: string
}
const firstHundred = { page: 1, pageSize: 100 }
/**
 * An empty list gives no chapter at all, rather than a chapter without sections.
 */
const asOneChapter = (sections: TaskPart[]): TaskChapter[] =>
  sections.length ? [{ courseChapterSections: sections }] : []

const readers: Record<number, (asked: Asked) => Promise<TaskDetail>> = {
  async 1({ businessId: courseId, memberId }) {
    const { name, courseChapters } = await read(teamAPI.course, { courseId, memberId })
    return { name, chapters: courseChapters }
  },
  async 2({ businessId, memberId }) {
    // Being reactive, the object shows the organization's name whenever it is written, even after
    // a caller has begun to render it.
    const detail: TaskDetail = reactive({ chapters: [] })
    const [chapters] = await Promise.all([
      read(teamAPI.subject, { courseId: businessId, memberId }),
      sideAnswer(
        read(teamAPI.releaseOrganization, { id: businessId }),
        ({ releaseOrg }) => (detail.organizationName = releaseOrg?.name),
      ),
    ])
    // Progress is spread last, so its fields win over those of the same name in the part.
    detail.chapters = chapters.map(({ name, courseChapterSections }) => ({
      name,
      courseChapterSections: courseChapterSections.map(({ progress, ...part }) => ({
        ...part,
        ...progress,
      })),
    }))
    return detail
  },
  async 5({ businessId: id, memberId }) {
    const detail: TaskDetail = reactive({ chapters: [] })
    const [{ items }] = await Promise.all([
      read(teamAPI.classProgress, { id, memberId, ...firstHundred }),
      sideAnswer(read(teamAPI.trainingClass, { id, memberId }), ({ className }) => (detail.name = className)),
    ])
    detail.chapters = asOneChapter(items)
    return detail
  },
  async 8({ businessId: pushId, memberId }) {
    const { items } = await read(packageAPI.items, { pushId, memberId, ...firstHundred })
    // The name is taken out before the id, because it stands in for an id that is undefined.
    const parts = items.map(({ businessName: name, id = name, ...item }) => ({ ...item, id, name }))
    return { chapters: asOneChapter(parts) }
  },
}

export function readTaskDetail(businessType: number, asked: Asked): Promise<TaskDetail> {
  // 13 is read like 8. A type without a reader, such as 3, gives no chapters instead of an error.
  const reader = readers[businessType === 13 ? 8 : businessType]
  return reader ? reader(asked) : Promise.resolve({ chapters: [] })
}
