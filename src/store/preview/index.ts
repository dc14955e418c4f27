import { lazyActions } from '../lazyActions'
import { defineNamespacedModule, type Callable } from '../types'

/** Courses, subjects and news as they are looked at before they are published, also by visitors. */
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
