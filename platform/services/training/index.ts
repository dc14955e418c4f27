import type { Platform } from '../..'
import { classAccess } from './access'
import { classActivities } from './activities'
import { classDemoPage } from './demoPage'
import { classEntry } from './entry'
import { classLeaves } from './leaves'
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
  classDemoPage(platform)
}
