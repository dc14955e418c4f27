import type { SubjectChapter, SubjectDetail, SubjectSection } from '@/api/subject'
import type { CourseSection } from '@/api/courseStudy'
import { isChapterOpen, isSectionOpen } from './order'

/**
 * Converts a subject's sections to those of a course, which the rules for the order expect. Subjects have the progress in
 * a separate record.
 */
const asCourseChapter = ({ learnSequence, courseChapterSections }: SubjectChapter) => ({
  learnSequence,
  courseChapterSections: courseChapterSections.map(
    ({ id, resourceId, required, progress }) =>
      ({ id, resourceId, required, finishStatus: progress?.finishStatus }) as CourseSection,
  ),
})

/** Only earlier chapters can block a chapter. */
export const isSubjectChapterOpen = (
  { learnSequence }: Pick<SubjectDetail, 'learnSequence'>,
  earlier: readonly SubjectChapter[],
) => isChapterOpen({ addType: 2, learnSequence }, earlier.map(asCourseChapter))

export const isSectionFinished = ({ progress }: SubjectSection) =>
  progress?.finishStatus === 2 || progress?.finishStatus === 4

/** Why sections of a subject cannot be opened yet: text keys by section id. Sections that can be opened are missing. */
export function subjectRefusals(
  { learnSequence }: Pick<SubjectDetail, 'learnSequence'>,
  subjectChapters: readonly SubjectChapter[],
) {
  const refusals = new Map<string, string>()
  const chapters = subjectChapters.map(asCourseChapter)
  chapters.forEach((chapter, at) => {
    const isOpen = isChapterOpen({ addType: 2, learnSequence }, chapters.slice(0, at))
    for (const section of chapter.courseChapterSections) {
      if (!isOpen) refusals.set(section.id, 'lkh.103430')
      else if (!isSectionOpen(chapter, section)) refusals.set(section.id, 'lkh.103431')
    }
  })
  return refusals
}
