import type { SubjectChapter, SubjectDetail, SubjectSection } from '@/api/subject'
import type { CourseChapter, CourseSection } from '@/api/courseStudy'
import { isChapterOpen, isSectionOpen } from './order'

/** Subjects keep how far a section is in a record of its own; the rules read courses. */
const asCourseChapter = (chapter: SubjectChapter): CourseChapter => ({
  ...chapter,
  courseChapterSections: chapter.courseChapterSections.map(
    ({ progress, ...section }) => ({ ...section, finishStatus: progress?.finishStatus }) as CourseSection,
  ),
})

/** Only what lies in earlier chapters keeps one closed. */
export const isSubjectChapterOpen = (
  { learnSequence }: Pick<SubjectDetail, 'learnSequence'>,
  chapters: readonly SubjectChapter[],
  chapter: Pick<SubjectChapter, 'id'>,
) => isChapterOpen({ addType: 2, learnSequence }, chapters.map(asCourseChapter), chapter)

export const isSectionFinished = ({ progress }: SubjectSection) =>
  progress?.finishStatus === 2 || progress?.finishStatus === 4

/** The text that says why a section of a subject cannot be opened yet; nothing when it can. */
export function subjectRefusal(
  { learnSequence }: Pick<SubjectDetail, 'learnSequence'>,
  subjectChapters: readonly SubjectChapter[],
  { id }: Pick<SubjectChapter, 'id'>,
  section: Pick<SubjectSection, 'resourceId'>,
): string | undefined {
  const chapters = subjectChapters.map(asCourseChapter)
  const chapter = chapters.find(one => one.id === id)
  if (!chapter) return undefined
  if (!isChapterOpen({ addType: 2, learnSequence }, chapters, chapter)) return 'lkh.103430'
  return isSectionOpen(chapter, section) ? undefined : 'lkh.103431'
}
