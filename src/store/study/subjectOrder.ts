import type { SubjectChapter, SubjectDetail, SubjectSection } from '@/api/subject'
import type { CourseSection } from '@/api/courseStudy'
import { isChapterOpen, isSectionOpen } from './order'

/** Subjects keep how far a section is in a record of its own; the rules read courses. */
const asCourseChapter = (chapter: SubjectChapter) => ({
  ...chapter,
  courseChapterSections: chapter.courseChapterSections.map(
    ({ progress, ...section }) => ({ ...section, finishStatus: progress?.finishStatus }) as CourseSection,
  ),
})

/** Only what lies in earlier chapters keeps one closed. */
export const isSubjectChapterOpen = (
  { learnSequence }: Pick<SubjectDetail, 'learnSequence'>,
  earlier: readonly SubjectChapter[],
) => isChapterOpen({ addType: 2, learnSequence }, earlier.map(asCourseChapter))

export const isSectionFinished = ({ progress }: SubjectSection) =>
  progress?.finishStatus === 2 || progress?.finishStatus === 4

/** The text that says why a section of a subject cannot be opened yet; nothing when it can. */
export function subjectRefusal(
  subject: Pick<SubjectDetail, 'learnSequence'>,
  chapters: readonly SubjectChapter[],
  section: Pick<SubjectSection, 'id' | 'resourceId'>,
): string | undefined {
  const at = chapters.findIndex(({ courseChapterSections }) =>
    courseChapterSections.some(({ id }) => id === section.id),
  )
  if (at < 0) return undefined
  if (!isSubjectChapterOpen(subject, chapters.slice(0, at))) return 'lkh.103430'
  return isSectionOpen(asCourseChapter(chapters[at]!), section) ? undefined : 'lkh.103431'
}
