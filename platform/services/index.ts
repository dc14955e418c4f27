import type { Platform } from '../types'
import { account } from './account'
import { activities } from './activities'
import { ask } from './ask'
import { behaviourPoints } from './behaviour'
import { certificates } from './certificates'
import { classrooms } from './classrooms'
import { collections } from './collections'
import { comments } from './comments'
import { competitions } from './competitions'
import { dashboards } from './dashboards'
import { entries } from './entries'
import { exams } from './exams'
import { feed } from './feed'
import { storedFiles } from './files'
import { games } from './games'
import { home } from './home'
import { knowledge } from './knowledge'
import { layouts } from './layouts'
import { learningMap } from './learningMap'
import { learnerCenter } from './learnerCenter'
import { lecturers } from './lecturers'
import { lives } from './live'
import { lowcode } from './lowcode'
import { messages } from './messages'
import { newsPages } from './news'
import { practice } from './practice'
import { points } from './points'
import { positions } from './positions'
import { rankings } from './rankings'
import { ratings } from './ratings'
import { companyRules } from './rules'
import { search } from './search'
import { siteSettings } from './settings'
import { shop } from './shop'
import { siteLists } from './siteLists'
import { sharePages } from './sharePages'
import { shares } from './shares'
import { demoShell } from './shell'
import { study } from './study'
import { studyBill } from './studyBill'
import { team } from './team'
import { trainingClasses } from './training'
import { surveys } from './surveys'

/** Every service of the platform: a file or a folder each. */
export const services: ((platform: Platform) => void)[] = [
  account,
  activities,
  ask,
  behaviourPoints,
  certificates,
  classrooms,
  collections,
  comments,
  competitions,
  companyRules,
  demoShell,
  dashboards,
  entries,
  exams,
  feed,
  games,
  home,
  // Its document list stands beside the single documents.
  siteLists,
  knowledge,
  layouts,
  // Its lists stand beside the single positions of the learning map.
  positions,
  learningMap,
  learnerCenter,
  lecturers,
  lives,
  lowcode,
  messages,
  newsPages,
  points,
  practice,
  rankings,
  ratings,
  search,
  shares,
  sharePages,
  shop,
  siteSettings,
  storedFiles,
  study,
  studyBill,
  team,
  trainingClasses,
  surveys,
]
