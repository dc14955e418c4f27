/*
 * Sets up the study service by handing the same platform to each of its parts, which add their own
 * routes to it. Nothing is returned or passed between the calls: what the parts have in common,
 * such as progress, devices and one-time flags, lives in the platform's `data`.
 */
import type { Platform } from '../../types'
import { catalogue } from './catalogue'
import { courseMedia } from './courseMedia'
import { courseSocket } from './courseSocket'
import { courseStudy } from './courseStudy'
import { learned } from './learned'
import { personalList } from './personalList'
import { relatedCourses } from './relatedCourses'
import { scormPlayer } from './scormPlayer'
import { subjectStudy } from './subjects'
import { supervision } from './supervision'
import { studyTasks } from './tasks'

/** Courses, subjects and tasks: what there is to study, its media, and how far members are. */
export function study(platform: Platform) {
  courseMedia(platform)
  courseSocket(platform)
  courseStudy(platform)
  relatedCourses(platform)
  scormPlayer(platform)
  catalogue(platform)
  learned(platform)
  personalList(platform)
  subjectStudy(platform)
  supervision(platform)
  studyTasks(platform)
}
