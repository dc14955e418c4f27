import type { SubjectChapter, SubjectDetail } from '@/api/subject'
import { isSectionFinished, isSubjectChapterOpen } from '@/store/study/subjectOrder'

/** A chapter of a level map. It is passed when all that counts in it is finished. */
export interface Level {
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
  return chapters.map((chapter, index) => ({
    chapter,
    isPassed: isPassed(chapter),
    refusal: isSubjectChapterOpen(subject, chapters, chapter) ? undefined : 'lkh.103430',
    isCurrent: index === current,
  }))
}
