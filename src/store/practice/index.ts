import type { PracticePaper, PracticeProgressForm } from '@/api/practice'
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable, type Readable } from '../types'

/** A practice as it is answered, with how far the member was when they left it. */
export type RunningPractice = PracticePaper &
  Partial<Pick<PracticeProgressForm, 'currentIndex'>> & { time?: number }

export interface PracticeState {
  /** The practice that is about to be answered; an empty list when there is none. */
  practiceWriteData: RunningPractice | []
}

/** Practice: questions that are judged at once, and the book of those answered wrongly. */
const practice = defineModule({
  state: (): PracticeState => ({ practiceWriteData: [] }),
  mutations: {
    SET_PRACTICE_DATA: (state, data: RunningPractice | []) => void (state.practiceWriteData = data),
  },
  getters: {
    // Only code outside the client calls what follows.
    gettersPracticeWriteData: state => state.practiceWriteData,
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'getPracticeList',
      'getPracticeWrongList',
      'getPracticeEnter',
      'getPracticeDetail',
      'openPractice',
      'practiceSubmit',
      'practiceSubmitError',
      'saveOnExitSubmit',
    ],
  ),
})
export default practice

declare module '../types' {
  interface RootState {
    practice: PracticeState
  }
  interface Mutations extends Callable<typeof practice.mutations> {}
  interface Actions extends Callable<typeof practice.actions> {}
  interface Getters extends Readable<typeof practice.getters> {}
}
