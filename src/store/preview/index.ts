import { lazyActions } from '../lazyActions'
import { defineNamespacedModule, type Callable } from '../types'

/** Previews of courses, subjects and news before they are published, also for visitors. */
const preview = defineNamespacedModule('preview', {
  state: () => ({}),
  actions: lazyActions(
    () => import('./actions'),
    [
      'getCourseList',
      'getSubjectList',
      'getSubjectHotList',
      'getSubjectInfoDetail',
      'getNewsCategory',
      'getNewsList',
    ],
  ),
})
export default preview

declare module '../types' {
  interface Actions extends Callable<typeof preview.actions> {}
}
