/*
 * Holds the state that the exam pages share and changes it through plain setters, while opening,
 * sign-up and handing in run in actions behind a dynamic import. Those actions commit back to
 * these setters, for example when enterExam needs an access code.
 */
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { examModuleState, type ExamAccess, type ExamModuleState } from './state'

/** Exams: every way into one, and what its pages share. */
const exam = defineModule({
  state: examModuleState,
  mutations: {
    SET_AUDIO_PLAY_QUE_ID: (state: ExamModuleState, id: string) => void (state.audioPlayQueId = id),
    SET_IS_IGNORE_SWITCH: (state: ExamModuleState, flag: boolean) => void (state.isIgnoreSwitch = flag),
    // enterExam sets the exam's id for a new attempt and an empty string for a continued one.
    SET_EXAM_BEGINS: (state: ExamModuleState, id: string) => void (state.begins = id),
    SET_EXAMPWD_POPUP_VISIBLE: (state: ExamModuleState, isVisible: boolean) =>
      void (state.examPwdVisible = isVisible),
    // beforeShowExam commits this before the popup's visibility, so the popup has its exam and
    // link when it appears.
    SET_EXAMPWD_RESULT: (state: ExamModuleState, access: ExamAccess) => void (state.examPwdResult = access),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'before_exam',
      'enterExam',
      'beforeShowExam',
      'check_exam_code',
      'exam_sigUp',
      'cancel_exam_sigUp',
      'getExamBasicAction',
      'getExamDataListAction',
      'getExamInfo',
      'getExamRankAction',
      'checkOverExamTime',
      'checkRepeatExam',
      'setSwitchScreen',
      'sendOwedAnswers',
    ],
  ),
})
export default exam

declare module '../types' {
  interface RootState {
    exam: ExamModuleState
  }
  interface Mutations extends Callable<typeof exam.mutations> {}
  interface Actions extends Callable<typeof exam.actions> {}
}
