import type { SubjectChapter, SubjectDetail } from '@/api/subject'
import { isSectionFinished, isSubjectChapterOpen } from '@/store/study/subjectOrder'

/** A chapter of a level map. It is passed when all that counts in it is finished. */
export interface Level {
  /** Its place among the subject's chapters, by which it is known. */
  place: number
  chapter: SubjectChapter
  isPassed: boolean
  /** Why it cannot be entered yet: a text key. */
  refusal?: string
  /** Where the member stands. */
  isCurrent: boolean
}

const isPassed = ({ courseChapterSections: sections }: SubjectChapter) =>
  sections.length > 0 && sections.every(section => section.required !== 1 || isSectionFinished(section))

export function levelsOf(
  subject: Pick<SubjectDetail, 'learnSequence'>,
  chapters: readonly SubjectChapter[],
): Level[] {
  const current = chapters.findIndex(chapter => !isPassed(chapter))
  return chapters.map((chapter, place) => ({
    place,
    chapter,
    isPassed: isPassed(chapter),
    refusal: isSubjectChapterOpen(subject, chapters.slice(0, place)) ? undefined : 'lkh.103430',
    isCurrent: place === current,
  }))
}
