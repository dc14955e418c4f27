import type { ProgressCommitResult } from '@/api/courseStudy'
import { openBox } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { memberId } from '@/commons/member/signedIn'
import { tipsMap } from './tipsMap'

/** Error codes that are shown to the member. The view decides what happens next. */
const commitRefusals = [40907, 40909, 40910, 40911, 40913] as const
export type CommitRefusal = (typeof commitRefusals)[number]

export const isTold = (code: number | undefined): code is CommitRefusal =>
  commitRefusals.some(told => told === code)

const tell = (message: string, confirm: string) =>
  openBox({ title: t(tipsMap.title), message: t(message), confirm: t(confirm) }).answer

/** Shows why the progress was refused, and resolves when the member has closed the message. */
export const tellRefusal = (code: CommitRefusal) => tell(tipsMap[`commit${code}`], tipsMap.iknow)

/**
 * Tells the member that more study time does not count, once for each section or day. Resolves when the message is
 * closed, or at once if there is none.
 */
export function tellTimeLimit({
  courseTimeOverflowType: type = 0,
  courseId,
  resourceId,
}: ProgressCommitResult): Promise<unknown> | undefined {
  const { state, commit } = rootVm.$store
  const shown = state.study.studyTips.tipsMessage
  if (type === 1 || type === 3) {
    const key = memberId() + courseId + resourceId
    if (shown[key]) return undefined
    commit('studyTips/SET_TIPS_MESSAGE', { [key]: 1 })
    return tell(tipsMap.errorTips1, tipsMap.gotIt)
  }
  if (type === 2 || type === 4) {
    if ((shown[memberId()] ?? 0) >= new Date().setHours(0, 0, 0, 0)) return undefined
    commit('studyTips/SET_TIPS_MESSAGE', { [memberId()]: Date.now() })
    return tell(tipsMap.errorTips2, tipsMap.gotIt)
  }
  return undefined
}
