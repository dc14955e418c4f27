/*
 * Describes each widget as data: where to request it, how to turn the payload into the stored
 * value, under which key to keep it and what its action answers. The table at the end is built
 * with `widget`, which takes one path name as both data key and address; whatever an entry passes
 * as `more` is spread last and so overrides these defaults. The path helpers add the board's id
 * and, where needed, a type.
 */
import { dashboardAPI, type DashWidgetRequest, type WidgetPath } from '@/api/dashboard'
import * as figures from './build/figures'
import * as trends from './build/trends'

/** How a widget is loaded. */
export interface Widget {
  /** The data key under which its value is stored. */
  key: string | ((request: DashWidgetRequest) => string)
  /**
   * Gets the whole request, because some addresses need its type, key or extra parameter besides
   * the id.
   */
  path: (request: DashWidgetRequest) => string
  /**
   * Turns the payload into the value to be stored; `answer` can then return either of the two, or
   * the whole body.
   */
  build: (payload: any, request: DashWidgetRequest) => unknown
  /** Also stores the value in the widget's template entry. */
  fills?: true
  /** What the action returns; nothing if it is missing. */
  answer?: (reply: { body: any; payload: any; value: any }) => unknown
}

/**
 * Taken from the signature of `answer`, so the helpers below follow when that changes.
 */
type Reply = Parameters<NonNullable<Widget['answer']>>[0]
const payload = (reply: Reply) => reply.payload
const value = (reply: Reply) => reply.value
const asItComes = <T>(figures: T) => figures

/**
 * Returns a function, so the address is put together only when a request exists. With id 7 and a
 * `typeOf` that yields 2, the path ends in /7/2; without `typeOf` it ends in /7.
 */
const ofBoard =
  (entry: WidgetPath, typeOf?: (request: DashWidgetRequest) => unknown): Widget['path'] =>
  request =>
    [dashboardAPI[entry], request.id, ...(typeOf ? [typeOf(request)] : [])].join('/')
const ofType = (entry: WidgetPath) => ofBoard(entry, ({ type }) => type)

/** Usually the data key is the name of the path. */
const widget = (entry: WidgetPath, build: Widget['build'], more: Partial<Widget> = {}): Widget => ({
  key: entry,
  path: ofBoard(entry),
  build,
  ...more,
})
/**
 * As a const this has the literal type true, which `fills?: true` requires, and entries can use
 * the shorthand.
 */
const fills = true

/** A ranking's data key is also its path. For organisations the type comes first. */
const rankPath: Widget['path'] = ({ key, id, type }) => {
  // With id 7 and type 2, orgLoginRank gives 2/7 and other keys give 7/2. An undefined type is
  // left out, so the path ends with the id; type 0 still counts as a type.
  const parts = type === undefined ? [id] : key === 'orgLoginRank' ? [type, id] : [id, type]
  // The cast skips the compiler's check, so the request's key has to be an entry of dashboardAPI.
  return [dashboardAPI[key as WidgetPath], ...parts].join('/')
}

/** All widgets, by the name of their action. */
export const widgets = {
  genseeCase: widget('genseeCase', trends.genseeCase, { path: ofType('genseeCase'), fills }),
  trainCase: widget('trainCase', trends.trainCase, { fills }),
  examCase: widget('examCase', trends.examCase, { fills }),
  courseJoinCase: widget('courseJoinCase', trends.courseJoinCase, { fills }),
  loginTrend: widget('loginTrend', trends.loginTrend, {
    fills,
    // A missing total becomes an empty list and the type is fixed, whereas loginFrequency passes
    // on both from the payload.
    answer: reply => ({ data: reply.payload.total ?? [], type: 'month' }),
  }),
  loginFrequency: widget('loginFrequency', trends.loginFrequency, {
    fills,
    answer: reply => ({ data: reply.payload.total, type: reply.payload.type }),
  }),
  loginWay: widget('loginWay', trends.loginWay, { fills, answer: payload }),

  gensee: widget('gensee', figures.gensee),
  exam: widget('exam', figures.exam),
  train: widget('train', figures.train),
  course: widget('course', figures.course),
  courseStudyData: widget('courseStudyData', figures.courseStudyData, {
    path: ofBoard('courseStudyData', ({ extraParam }) => (extraParam ? extraParam.type : 1)),
  }),
  loginCase: widget('loginCase', figures.loginCase, { answer: value }),
  monthlyLoginCase: widget('monthlyLoginCase', figures.monthlyLoginCase, { answer: value }),
  areaLoginCase: widget('areaLoginCase', figures.areaLoginCase, { answer: value }),
  loginTime: widget('loginTime', figures.loginTime, { fills, answer: payload }),
  loginRate: widget('loginRate', figures.loginRate, { answer: payload }),
  loginTerminal: widget('loginTerminal', figures.loginTerminal, { fills, answer: reply => reply.body }),
  loginNumber: widget('loginNumber', figures.loginNumber, { fills, answer: payload }),

  dashRank: widget('dashRank', figures.dashRank, {
    // One action serves several rankings, so the key comes from the request; under a fixed key
    // they would overwrite each other.
    key: request => request.key,
    path: rankPath,
    fills,
    answer: value,
  }),
  dashCourseTimeFn: widget('dashCourseTime', asItComes, { fills, answer: payload }),
  dashCourseSatisfactionFn: widget('dashCourseSatisfaction', asItComes, { fills, answer: payload }),
  dashMatrixFn: widget('dashMatrix', figures.dashMatrix, { key: 'dashCourseQuality', answer: value }),
  dashColumnCourseFn: widget('dashColumnCourse', figures.dashColumnCourse, { fills, answer: value }),
  dashColumnLearnFn: widget('dashColumnLearn', figures.dashColumnLearn, { fills, answer: value }),
  dashLineCourseFn: widget('dashLineCourse', figures.dashLineCourse, {
    path: ofType('dashLineCourse'),
    fills,
    answer: value,
  }),
  dashLineLearnFn: widget('dashLineLearn', asItComes, {
    path: ofType('dashLineLearn'),
    fills,
    answer: payload,
  }),
  dashTextCoursseFn: widget('dashTextCoursse', figures.shortTotal, { answer: payload }),
  dashTextLearnFn: widget('dashTextLearn', figures.shortTotal, { answer: payload }),
  dashHotFn: widget('dashHot', asItComes, { answer: payload }),
}
