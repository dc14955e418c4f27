import type { CourseSection, VideoSource } from '@/api/courseStudy'

/** What the page tells the view in its player area about the section to show. Each opening gets a view of its own. */
export interface SectionOptions {
  url: string
  /** Content type. */
  type: string
  /** Seconds to start from. */
  location: number | string
  size: number
  name: string
  id: string
  /** Address of the course's cover. */
  imgCover?: string
  /** All definitions of a video. */
  sourcesList?: VideoSource[]
  attachmentId?: string
  resourceId?: string
  courseId?: string
  aloneSpeed?: CourseSection['aloneSpeed']
  /** Seconds counted before this view took over from another one of the same section. */
  changeDurationTime?: number
}
