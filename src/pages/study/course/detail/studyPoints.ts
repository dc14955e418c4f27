import type { CourseChapter } from '@/api/courseStudy'
import { rootVm } from '@/commons/rootView'
import { sectionsOf } from '@/store/study/progress'

/** Tells the recommendation service how long the member stayed with a course, and how much of it is done. */
export function sendStudyPoints(itemid: string, chapters: readonly CourseChapter[], since: number) {
  const sections = sectionsOf(chapters)
  const finished = sections.filter(({ finishStatus }) => finishStatus === 2).length
  const play_integrity = sections.length ? finished / sections.length : 1
  const course = { business_type: 'course', itemid }
  rootVm.basePointNetRequest({
    ...course,
    action_type: 'play',
    action_detail: JSON.stringify({ play_time: Math.floor((Date.now() - since) / 1000), play_integrity }),
  })
  if (play_integrity === 1) rootVm.basePointNetRequest({ ...course, action_type: 'finish' })
}
