import type { Refusal } from '../core/exchange'
import { PlannedAnswers } from '../core/plannedAnswers'
import type { StoredComponent, StoredIcon } from '../../src/api/lowcode'
import { Table } from '../core/table'
import { createAsk } from './ask'
import { createCertificates } from './certificates'
import { createClassrooms } from './classrooms'
import { createComments } from './comments'
import { createCompetitions } from './competitions'
import { MessengerCodes, type PcSignIns } from './entries/codes'
import { createDashboards } from './dashboards'
import { recallCoins } from './earlierCoins'
import { recallPoints } from './earlierPoints'
import { createExams } from './exams'
import { createFeed } from './feed'
import { FileStore } from './files'
import { createGames } from './games'
import { createKnowledge } from './knowledge'
import { createLayouts } from './layouts'
import { createLibrary } from './lowcode/books'
import { createDataObjects } from './lowcode/objects'
import { pages, type StoredPage } from './lowcode/pages'
import { firstEntries, type StoredEntry } from './lowcode/texts'
import { createReports } from './lowcode/firstReport'
import type { Export, Workflow } from './lowcode/workflows'
import { administrator, members, outsider, type Member } from './members'
import { createIntroductions } from './lecturers'
import { createLives } from './lives'
import { createMessages } from './messages'
import { OneTimeCodes } from './account/oneTimeCodes'
import { createPointsBook } from './points'
import { createPractice } from './practice'
import { organizations, type Organization } from './organizations'
import { notices, taskReminders } from './home/reminders'
import { rules } from './rules'
import { createShop } from './shop'
import { Sessions } from './account/sessions'
import { createStudy } from './study/progress'
import { createTraining } from './training'
import { createSurveys } from './surveys'
import { periodsOf } from './itemPeriods'
import { fitPeriods } from './study/tasks'

/** An item that a member shared outside the client. */
export interface Share {
  id: string
  memberId: string
  itemId: string
  /** 0 a course, 2 a subject. */
  businessType: number | 'survey' | 'post'
  target?: number
  clientType?: number
}

export interface SentMessage {
  id: string
  to: string
  text: string
  time: number
}

/** Everything the demo company holds, fresh for each platform. */
export function createData() {
  const memberTable = new Table<Member>('member', [...members, outsider, administrator])
  const answers = new PlannedAnswers()
  const failures = new Map<string, Refusal[]>()
  const now = (): number => Date.now() + data.clockAhead
  const data = {
    // What the areas keep: one line each.
    ask: createAsk(),
    certificates: createCertificates(),
    classrooms: createClassrooms(),
    comments: createComments(),
    competitions: createCompetitions(),
    games: createGames(),
    knowledge: createKnowledge(),
    layouts: createLayouts(),
    library: createLibrary(now),
    pages: new Table<StoredPage>('page', pages),
    /** Components that administrators put together. */
    components: new Table<StoredComponent>('component'),
    /** Data objects with their fields, and dictionaries. */
    dataObjects: createDataObjects(),
    icons: new Table<StoredIcon>('icon'),
    dictionary: new Table<StoredEntry>('entry', firstEntries),
    /** Workflows that configured pages started. */
    workflows: new Table<Workflow>('workflow'),
    exports: new Table<Export>('export'),
    /** Hazards that members reported. */
    reports: createReports(),
    dashboards: createDashboards(),
    exams: createExams(),
    feed: createFeed(),
    introductions: createIntroductions(),
    lives: createLives(now),
    messages: createMessages(now),
    pointsBook: createPointsBook(now),
    practice: createPractice(),
    shop: createShop(now, memberTable),
    study: createStudy(),
    training: createTraining(),
    surveys: createSurveys(),

    // What the whole company shares.
    members: memberTable,
    organizations: new Table<Organization>('organization', organizations),
    rules: structuredClone(rules),
    files: new FileStore(now),
    shares: new Table<Share>('share'),
    sessions: new Sessions(memberTable, now),
    /** Until when a member need not prove again who pays. */
    provenUntil: new Map<string, number>(),
    /** What was sent by SMS, by the purpose and the number it proves. */
    smsCodes: new OneTimeCodes(now),
    /** The texts of the pictures shown, by their key. Letters that look like digits are left out. */
    captchas: new OneTimeCodes(now, 'abcdefghkmnpqrstuvwxy3478', 4),
    /** Sign-ins that wait for their second factor: the member by the mark. */
    secondFactors: new Map<string, string>(),
    messengerCodes: new MessengerCodes(now),
    pcSignIns: new Map() as PcSignIns,
    /** The photo of a member's face, by the member's id. */
    faces: new Map<string, string>(),
    /** Which site serves a company; an empty address is this one. */
    sites: { 柏岭网络学院: '', 远山物流学院: '' } as Record<string, string>,
    /** What members rated: 0 to 10. */
    ratings: new Table<{
      id: string
      memberId: string
      businessId: string
      businessType: number
      score: number
    }>('rating'),
    /** Study tasks that a member is reminded of, by the member's id. */
    taskReminders: taskReminders(),
    /** Notices of the company that open over the home page. */
    notices: [...notices],
    /** What members did, as the recommendation service hears it. */
    points: new Table<{ id: string; [field: string]: string }>('point'),
    /** SMS and e-mail that the platform sent. */
    outbox: new Table<SentMessage>('message'),
    sendMessage: (to: string, text: string) => void data.outbox.insert({ to, text, time: now() }),
    /** Milliseconds that the platform's clock runs ahead of ours. */
    clockAhead: 0,
    now,
    /** Gives the next request of a path this reply, and does nothing else. */
    answerNext: answers.plan,
    takeAnswer: answers.take,
    /** Lets the next requests of a path fail, one for each refusal. */
    failNext: (path: string, ...refusals: Refusal[]) => void failures.set(path.replace(/^\/+/, ''), refusals),
    takeFailure: (path: string) => failures.get(path.replace(/^\/+/, ''))?.shift(),
  }
  recallPoints(data)
  fitPeriods(data.study.tasks.all(), periodsOf(data))
  recallCoins(data)
  return data
}
