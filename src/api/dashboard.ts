import { service, type Path } from './service'

/** The figures of a board's widgets. Each path takes "/" and the board's id behind it, and some a type after that. */
const widgets = service(
  {
    dashHot: 'content/topicPersonTime',
    dashTextLearn: 'content/studyPersonTime',
    dashTextCoursse: 'content/courseTotalCount',
    dashLineLearn: 'content/studyTrend',
    dashLineCourse: 'content/courseTimeRangeComplete',
    dashColumnLearn: 'content/courseSatisfaction',
    dashColumnCourse: 'content/courseDateRangeCompleteRate',
    shareDownload: 'content/courseDownloadCount',
    shareCollection: 'content/courseCollectionCount',
    shareShare: 'content/courseShareCount',
    dashMatrix: 'content/courseStudyMatrix',
    dashCourseSatisfaction: 'content/courseChapterSectionTypeCount',
    dashCourseTime: 'content/courseChapterSectionTimeRangeCount',
    dashRank: 'content/courseTotalCountRank',
    fansCourse: 'activity/courseHotRank',
    fansActivity: 'activity/activityHotRank',
    courseStudyData: 'activity/courseStudyData',
    course: 'activity/courseStudy',
    courseJoinCase: 'activity/courseStudyTrend',
    train: 'activity/trainStudy',
    trainCase: 'activity/trainStudyTrend',
    gensee: 'activity/genseeStudy',
    genseeCase: 'activity/genseeStudyTrend',
    exam: 'activity/examStudy',
    examCase: 'activity/examStudyTrend',
    orgLoginRank: 'login-info/orgLoginData',
    preLoginRank: 'login-info/personLoginVisitors',
    loginTerminal: 'login-info/terminalInfo',
    loginWay: 'login-info/loginType',
    loginCase: 'login-info/regionLoginVisitors',
    monthlyLoginCase: 'login-info/monthLoginTrend',
    areaLoginCase: 'login-info/provinceLoginVisitors',
    loginRate: 'login-info/loginRate',
    loginNumber: 'login-info/loginDistribution',
    loginTime: 'login-info/loginTimeBucket',
    loginTrend: 'login-info/loginTrend',
    loginFrequency: 'login-info/loginFrequency',
  },
  'api/v1/bigdata/data-api/dataByPath/',
)

/** Boards of figures, and what members say about them. */
export const dashboardAPI = {
  ...service({
    dashboard: 'bigdata/data-dashboard-info/member/:id' as Path<DashBoardSummary[]>,
    dashTemplate: 'bigdata/data-dashboard-info/template/:id' as Path<DashWidgetTemplate[]>,
    feedback: 'bigdata/data-dashboard-info/feedback' as Path<never, void>,
    dashReport: 'dashboard/info/feedback' as Path<never, void>,

    mapcity: 'quick-report/reportInfo/data/engine/position/city',
    visitHour: 'quick-report/reportInfo/data/engine/site/visitHour',
    visitDay: 'quick-report/reportInfo/data/engine/site/visitDay',
    orgStudy: 'quick-report/reportInfo/dashboard/orgstudy/org-study',
    courseStudyTime: 'quick-report/reportInfo/dashboard/content/course-study-time',
    courseStudyUpdate: 'quick-report/reportInfo/dashboard/content/course-study-update',
    visitModule: 'quick-report/reportInfo/dashboard/visit/module',
    terminal: 'quick-report/reportInfo/data/engine/terminal/list',
    userstatOnline: 'quick-report/reportInfo/dashboard/userstat/online',
  }),
  ...widgets,
}
export type WidgetPath = keyof typeof widgets

export interface DashBoardSummary {
  id: string
  name: string
  /** The organisation that it belongs to. */
  orgName?: string
  releaseTime: number
}

/** Choices such as { "terminal-1": 1, "terminal-2": "" }: each value is a code, or empty where it is switched off. */
export type Choices = Record<string, number | string>

export interface DashWidgetTemplate {
  /** The widget's data key. */
  key: string
  /** A number that some widgets ask by. */
  type?: number
  /** What kind of widget it is. */
  name?: string
  /** The usual title, as a text and as its key. */
  alias?: string
  aliasKey?: string
  /** Stands beside the title of a ranking; 1 counts times instead of people in a line chart. */
  moniType?: number | string
  extraParam?: {
    nameKey?: string
    name?: string
    /** How many rows a ranking shows. */
    count?: number
    type?: number
    terminal?: Choices
    statIndex?: Choices
  }
  setting?: { loginType?: Choices }
  /** The widget's value, once it is there. */
  data?: unknown
}

/** What a widget's action is given. */
export interface DashWidgetRequest extends Pick<
  DashWidgetTemplate,
  'type' | 'key' | 'extraParam' | 'setting'
> {
  /** The board's id. */
  id: string
  item: DashWidgetTemplate
}

export interface DashFeedback {
  dashboardId: string
  memberId: string
  companyId: string
  /** The reason: 1 to 5. */
  type: number
  content: string
}

/** A board as it opens. */
export interface DashBoard {
  id: string
  widgets: DashWidgetTemplate[]
}
