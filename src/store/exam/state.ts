import type { RouteLocationRaw } from 'vue-router'
import type { ExamBasic } from '@/api/exam'
import type { ExamState } from './states'

/** Data for the pop-up that asks for an access code, and the page that it opens. */
export interface ExamAccess {
  res: ExamBasic
  status?: ExamState
  id: string
  link: RouteLocationRaw
}

export const examModuleState = () => ({
  /** The question whose audio is playing; "pause" stops all. */
  audioPlayQueId: '',
  /** The exam whose start the member has just confirmed. Without it, only a running attempt is continued. */
  begins: '',
  examPwdVisible: false,
  examPwdResult: undefined as ExamAccess | undefined,
  /** The next return to the exam page does not count as leaving it, for example after taking a photo. */
  isIgnoreSwitch: false,
})
export type ExamModuleState = ReturnType<typeof examModuleState>
