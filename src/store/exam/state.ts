import type { RouteLocationRaw } from 'vue-router'
import type { ExamBasic } from '@/api/exam'
import type { ExamState } from './states'

/** What the access pop-up asks for, and where it leads. */
export interface ExamAccess {
  res: ExamBasic
  status?: ExamState
  id: string
  link: RouteLocationRaw
}

export const examModuleState = () => ({
  /** The question whose sound plays; "pause" silences all. */
  audioPlayQueId: '',
  /** The exam that the member has just said to begin; without that a paper only goes on. */
  begins: '',
  examPwdVisible: false,
  examPwdResult: undefined as ExamAccess | undefined,
  /** The next return to the exam page does not count as having left it, as after taking a picture. */
  isIgnoreSwitch: false,
})
export type ExamModuleState = ReturnType<typeof examModuleState>
