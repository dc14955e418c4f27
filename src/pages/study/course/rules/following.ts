import { sectionTypes, type CourseChapter, type CourseSection } from '@/api/courseStudy'

export interface Place {
  chapter: CourseChapter
  section: CourseSection
}

/** What comes after a section that was played to its end. */
export type Following = (Place & { kind: 'section' }) | { kind: 'lastCourseware' }

const { mp3, mp4, videoLike } = sectionTypes
const startsIn =
  (...types: number[]) =>
  ({ sectionType }: CourseSection) =>
    types.includes(sectionType)

/**
 * The next media section: the one right behind in the chapter, else the first one of the next chapter. Nothing follows
 * a course's last section, but in a subject, where another course may.
 */
export function whatFollows(
  chapters: readonly CourseChapter[],
  ended: Pick<CourseSection, 'id'>,
  isInSubject: boolean,
  /** What is opened like a video follows inside a chapter, too. */
  isVideoLikeNext = false,
): Following | undefined {
  const at = chapters.findIndex(({ courseChapterSections }) =>
    courseChapterSections.some(({ id }) => id === ended.id),
  )
  const chapter = chapters[at]
  if (!chapter) return undefined
  const sections = chapter.courseChapterSections
  const next = sections[sections.findIndex(({ id }) => id === ended.id) + 1]
  const playable = isVideoLikeNext ? startsIn(mp3, mp4, videoLike) : startsIn(mp3, mp4)
  if (next) return playable(next) ? { kind: 'section', chapter, section: next } : undefined
  const nextChapter = chapters[at + 1]
  if (!nextChapter) return isInSubject ? { kind: 'lastCourseware' } : undefined
  const first = nextChapter.courseChapterSections.find(startsIn(mp3, mp4, videoLike))
  return first && { kind: 'section', chapter: nextChapter, section: first }
}
