import type { Platform } from '../..'
import { courseMedia } from './courseMedia'
import { courseSocket } from './courseSocket'
import { courseStudy } from './courseStudy'
import { relatedCourses } from './relatedCourses'
import { scormPlayer } from './scormPlayer'

/** Courses: their sections, media and progress. */
export function study(platform: Platform) {
  courseMedia(platform)
  courseSocket(platform)
  courseStudy(platform)
  relatedCourses(platform)
  scormPlayer(platform)
}
