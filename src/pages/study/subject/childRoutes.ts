import { childRoutes } from '../course/detail/childRoutes'

/** Pages that open from within a subject: it stays as it is beneath them, and asks anew how far the member is. */
export const subjectChildRoutes: readonly string[] = [
  ...childRoutes,
  'course-detail-index',
  'previewCourseDetail',
  'resources-course-index',
  'activity-gensee',
  'activity-genseeQN',
  'activity-classes-list',
  'activity-live-introduce',
  'activity-vhall',
  'topicDetails',
  'subject-photo-album',
]
