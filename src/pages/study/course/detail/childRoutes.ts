/** Pages of an exam, its result among them. */
export const examPages: readonly string[] = ['examBasic', 'activity-exam', 'exam-record']

/** Pages that open from within a course: it stays as it is beneath them. */
export const childRoutes: readonly string[] = [
  'CoursePDF',
  'previewCoursePDF',
  'CourseUrl',
  'activity-research',
  ...examPages,
  'reply',
  'subject-details-download',
  'workDetails',
  'course-detail-photo',
  'study-epub',
  'study-audio-pdf',
  'AudioSceen',
  'open-file',
  // What stands in for those of them that are still to be built.
  'not-available',
  'unknown',
]
