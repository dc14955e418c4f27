import type { ExamInfo } from '@/api/exam'
import type { LiveBusiness } from '@/api/live'
import { liveLinkItems, openByType } from '@/commons/items/businessTypes'
import { rootVm } from '@/commons/rootView'

const exam = 0
const courseSurvey = 2

/** What a live leads to, with how the member stands in an exam. */
export type LiveLink = LiveBusiness &
  Partial<ExamInfo['examRegist'] & Pick<ExamInfo, 'allowExamTimes' | 'isOverByPassExam' | 'showAnswerRule'>>

/** The links of a live with how far the member is in their exams. */
export async function withExamResults(links: LiveBusiness[]): Promise<LiveLink[]> {
  const ids = links
    .filter(({ genseeBusiness }) => genseeBusiness.businessType === exam)
    .map(({ genseeBusiness }) => genseeBusiness.businessId)
  if (!ids.length) return links
  const exams = await rootVm.$store.dispatch('getExamInfo', ids)
  return links.map(link => {
    const found = exams.find(({ id }) => id === link.genseeBusiness.businessId)
    if (!found) return link
    const { examRegist, allowExamTimes, isOverByPassExam, showAnswerRule } = found
    const { topScore, examTimes, isReset, passStatus } = examRegist ?? {}
    return {
      ...link,
      topScore,
      examTimes,
      isReset,
      passStatus,
      allowExamTimes,
      isOverByPassExam,
      showAnswerRule,
    }
  })
}

/** Opens what a live leads to. Surveys are answered for that live. */
export function gotoLinkBybusinessType({
  type,
  id,
  businessId,
}: {
  type: number
  id: string
  businessId: string
}) {
  const opened = openByType(liveLinkItems, type, { id })
  if (opened) return opened
  return rootVm.$store.dispatch('before_research', {
    id,
    businessId,
    ...(type === courseSurvey && { type: 'course', sectionId: '' }),
  })
}
