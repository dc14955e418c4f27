import type { Platform } from '..'
import { accountSettings } from './accountSettings'
import { behaviourPoints } from './behaviour'
import { comments } from './comments'
import { courseMedia } from './courseMedia'
import { courseSocket } from './courseSocket'
import { courseStudy } from './courseStudy'
import { storedFiles } from './files'
import { homePages } from './home'
import { messages } from './messages'
import { passwords } from './passwords'
import { personalData } from './personalData'
import { proofs } from './proofs'
import { ratings } from './ratings'
import { registration } from './registration'
import { relatedCourses } from './relatedCourses'
import { companyRules } from './rules'
import { siteSettings } from './settings'
import { sharePages } from './sharePages'
import { shares } from './shares'
import { demoShell } from './shell'
import { signIn } from './signIn'
import { siteLookup } from './site'

/** Every service of the platform, one file each. */
export const services: ((platform: Platform) => void)[] = [
  signIn,
  proofs,
  siteLookup,
  passwords,
  registration,
  personalData,
  accountSettings,
  sharePages,
  companyRules,
  siteSettings,
  homePages,
  messages,
  courseStudy,
  courseMedia,
  courseSocket,
  behaviourPoints,
  comments,
  storedFiles,
  shares,
  ratings,
  relatedCourses,
  demoShell,
]
