import { sectionTypes, type CourseChapter, type CourseSection, type FinishStatus } from '@/api/courseStudy'
import { tipsMap } from './tipsMap'

interface OrderedCourse {
  addType?: number
  learnSequence?: number
}

export const isFinished = ({ finishStatus }: { finishStatus?: FinishStatus }) =>
  finishStatus === 2 || finishStatus === 4

/** Video, audio and other sections that are opened in a player. */
export const isMedia = ({ sectionType }: Pick<CourseSection, 'sectionType'>) =>
  [sectionTypes.mp3, sectionTypes.mp4, sectionTypes.videoLike, sectionTypes.cloudUrl].some(
    type => type === sectionType,
  )

/** Only required sections block later ones. */
const holdsBack = (section: CourseSection) => section.required === 1 && !isFinished(section)

/** Chapters in order: all required sections of earlier chapters have to be finished. */
export const isChapterOpen = (
  { addType, learnSequence }: OrderedCourse,
  earlier: readonly Pick<CourseChapter, 'courseChapterSections'>[],
) =>
  addType !== 2 ||
  learnSequence !== 1 ||
  !earlier.some(({ courseChapterSections }) => courseChapterSections.some(holdsBack))

/** Sections in order: the required ones before it in the chapter have to be finished. */
export function isSectionOpen(
  { learnSequence, courseChapterSections }: Pick<CourseChapter, 'learnSequence' | 'courseChapterSections'>,
  { resourceId }: Pick<CourseSection, 'resourceId'>,
) {
  if (learnSequence !== 1) return true
  const position = courseChapterSections.findIndex(section => section.resourceId === resourceId)
  return !courseChapterSections.slice(0, position).some(holdsBack)
}

/** The reason why a section cannot be opened yet; `undefined` if it can. */
export function orderRefusal(
  course: OrderedCourse,
  chapters: readonly CourseChapter[],
  chapter: CourseChapter,
  section: Pick<CourseSection, 'resourceId'>,
): string | undefined {
  const earlier = chapters.slice(
    0,
    chapters.findIndex(({ id }) => id === chapter.id),
  )
  if (!isChapterOpen(course, earlier)) return tipsMap.courseChapterStudyTips
  if (!isSectionOpen(chapter, section)) return tipsMap.courseSectionStudyTips
  return undefined
}
