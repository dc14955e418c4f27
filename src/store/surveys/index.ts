import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

/** Surveys: every way into one, their lists, and what their page asks the server. */
const surveys = defineModule({
  state: () => ({}),
  actions: lazyActions(
    () => import('./actions'),
    [
      'research_activity_access',
      'before_research',
      'beforeTranResearch',
      'getResearchListAction',
      'submitDataResearchAction',
      'getResearchDataListAction',
      'getAssessDataListAction',
    ],
  ),
})
export default surveys

declare module '../types' {
  interface Actions extends Callable<typeof surveys.actions> {}
}
