import type { PracticePaper, PracticeProgressForm } from '@/api/practice'
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable, type Readable } from '../types'

/** A practice with its answers and the current question. */
export type RunningPractice = PracticePaper &
  Partial<Pick<PracticeProgressForm, 'currentIndex'>> & { time?: number }

export interface PracticeState {
  /** The practice to answer next; an empty array if there is none. */
  practiceWriteData: RunningPractice | []
}

/** Practice: questions with an immediate result, and the collection of wrong answers. */
const practice = defineModule({
  state: (): PracticeState => ({ practiceWriteData: [] }),
  mutations: {
    SET_PRACTICE_DATA: (state, data: RunningPractice | []) => void (state.practiceWriteData = data),
  },
  getters: {
    // The following getters are only used by code outside the client.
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
