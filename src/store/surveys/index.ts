import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

/** Surveys: how to open them, their lists, and the requests of their page. */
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
