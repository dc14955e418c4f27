/*
 * Sets up the training services on one platform. The access and standing helpers are built once
 * and handed to the functions that need them, so these share the same rules about who may do what
 * and what counts as finished.
 */
import type { Platform } from '../../types'
import { classAccess } from './access'
import { classActivities } from './activities'
import { classDemoPage } from './demoPage'
import { classDraws } from './draws'
import { classEntry } from './entry'
import { classLeaves } from './leaves'
import { classFacts } from './facts'
import { teacherFigures } from './figures'
import { managedClasses } from './managed'
import { teacherNotices } from './notices'
import { classOffers } from './offers'
import { classSigns } from './signs'
import { classStanding } from './standing'
import { classTrainees } from './trainees'
import { classVotes } from './votes'

/** Training classes: who gets in, what happens there, and what a class teacher runs. */
export function trainingClasses(platform: Platform) {
  const access = classAccess(platform)
  const standing = classStanding(platform)
  classEntry(platform, access)
  classOffers(platform, access, standing)
  classActivities(platform, access, standing)
  classSigns(platform, access)
  classLeaves(platform, access)
  classTrainees(platform, access)
  classVotes(platform, access)
  teacherNotices(platform, access)
  classDraws(platform, access)
  // The facts build on both access and standing, and the two calls below take them as an argument,
  // so this line has to stay after the first two helpers and before those calls.
  const facts = classFacts(platform, access, standing)
  managedClasses(platform, facts)
  teacherFigures(platform, facts, standing)
  classDemoPage(platform)
}
