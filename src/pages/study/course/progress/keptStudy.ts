import type { CourseSection } from '@/api/courseStudy'
import { newMark } from '@/commons/keeping/memberRecords'
import { forgetUnsent, keepUnsent, releaseUnsent } from '@/commons/keeping/unsent'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import type { LateProgress } from '@/store/study/commits'
import { entranceOf } from '@/store/study/progress'

/**
 * What a visit to a section has counted lies on the device until the server has it. Should the client end now, its next
 * start sends this, also where no study log was opened yet.
 */
export function keptStudy({ id, courseId }: Pick<CourseSection, 'id' | 'courseId'>) {
  const visit = newMark()
  const owner = memberId()
  const section = { id, courseId, createTime: Date.now() }
  const entrance = entranceOf(rootVm.$store.state.study)

  return {
    keep(body: Omit<LateProgress, 'section'>) {
      if (body.studyTime) keepUnsent('commitLateProgress', visit, { ...body, ...entrance, section }, owner)
    },
    forget: () => forgetUnsent('commitLateProgress', visit, owner),
    /** The view is gone. */
    release: () => releaseUnsent('commitLateProgress', visit),
  }
}
