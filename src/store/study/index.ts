import { defineModule, type Callable } from '../types'
import { commitActions } from './commits'
import { fileActions } from './files'
import { guardActions } from './guards'
import { mutations } from './mutations'
import { openingActions } from './opening'
import { progressActions } from './progress'
import { serviceActions } from './services'
import { studyState, type StudyState } from './state'

/** The course that is being studied, and every way into one. */
const study = defineModule({
  state: studyState,
  mutations,
  actions: {
    ...openingActions,
    ...progressActions,
    ...serviceActions,
    ...fileActions,
    ...commitActions,
    ...guardActions,
  },
})
export default study

declare module '../types' {
  interface RootState {
    study: StudyState
  }
  interface Mutations extends Callable<typeof study.mutations> {}
  interface Actions extends Callable<typeof study.actions> {}
}
