/*
 * Seeds the boards of figures shown in the demo. Two small builders make widget templates, three
 * lists group them by theme, and the boards combine those lists, so a template used on two boards
 * is one and the same object. `createDashboards` counts the release times back from the moment it
 * is given and fills the board table, while the feedback table starts empty.
 */
import type {
  DashBoard,
  DashBoardSummary,
  DashFeedback,
  DashWidgetTemplate,
} from '../../../src/api/dashboard'
import { Table } from '../../core/table'
import { members } from '../members'

export interface BoardRecord extends DashBoard, DashBoardSummary {
  /** Whom it was published to. */
  memberIds: string[]
}

const day = 24 * 3_600_000

/**
 * `extraParam` is written after the spread of `more`, so a caller's extra parameters are merged
 * with the default name instead of replacing it. A `name` given directly in `more` lands beside
 * `key`, not in `extraParam`.
 */
const widget = (key: string, name: string, more: Partial<DashWidgetTemplate> = {}): DashWidgetTemplate => ({
  key,
  ...more,
  extraParam: { nameKey: '', name, ...more.extraParam },
})
/**
 * Puts its own `extraParam` over one in `more`, so `more` is for top-level fields such as `type`.
 * 'dashRank' ends up with type 0 and an `extraParam` of empty nameKey, its name and count 10.
 */
const ranking = (key: string, name: string, count: number, more: Partial<DashWidgetTemplate> = {}) =>
  widget(key, name, { ...more, extraParam: { count } })

const study: DashWidgetTemplate[] = [
  widget('dashTextLearn', '累计学习人次'),
  widget('dashTextCoursse', '在架课程总数'),
  widget('course', '课程学习'),
  widget('courseJoinCase', '课程学习趋势'),
  widget('courseStudyData', '学习投入', { extraParam: { type: 1 } }),
  widget('dashLineLearn', '学习人次走势', { type: 0, moniType: 1 }),
  widget('dashLineCourse', '课程完成率走势', { type: 1 }),
  widget('dashColumnLearn', '课程满意度分布'),
  widget('dashColumnCourse', '各季度完课率'),
  widget('dashCourseQuality', '课程质量矩阵'),
  widget('dashCourseTime', '课程时长构成'),
  widget('dashCourseSatisfaction', '章节类型构成'),
  widget('dashShare', '下载、收藏与分享'),
  widget('dashHot', '大家在学什么'),
  ranking('dashRank', '课程学习排行', 10, { type: 0 }),
  ranking('fansCourse', '热门课程', 8),
  ranking('fansActivity', '热门活动', 6, { name: 'FansActivity' }),
]
/**
 * The exam entry bypasses `widget`, so it has an `aliasKey` but no `extraParam`.
 */
const activities: DashWidgetTemplate[] = [
  widget('train', '培训班'),
  widget('trainCase', '培训趋势'),
  widget('gensee', '直播'),
  widget('genseeCase', '直播场次与时长', { type: 3 }),
  { key: 'exam', aliasKey: 'lkh.105054' },
  widget('examCase', '考试人数与通过率'),
]
const signIns: DashWidgetTemplate[] = [
  widget('monthlyLoginCase', '本月登录'),
  widget('loginRate', '平台活跃率'),
  widget('loginTrend', '登录趋势', {
    extraParam: { statIndex: { 'statIndex-1': 1, 'statIndex-2': 2, 'statIndex-3': '' } },
  }),
  widget('loginFrequency', '登录频次'),
  widget('loginWay', '登录方式'),
  widget('loginTerminal', '登录终端'),
  widget('loginNumber', '登录频次分布'),
  widget('loginTime', '登录时段'),
  widget('loginCase', '城市登录分布'),
  widget('areaLoginCase', '省份登录分布'),
  ranking('orgLoginRank', '机构登录排行', 10, { type: 1 }),
  ranking('preLoginRank', '个人登录排行', 5, { type: 1 }),
]

/**
 * The second member by position. With fewer than two members, loading this module would throw.
 */
const director = members[1]!.id
const boards = (now: number): BoardRecord[] => [
  {
    id: 'board-1',
    name: '全员学习总览',
    orgName: '柏岭网络学院',
    releaseTime: now - 2 * day,
    memberIds: [director],
    widgets: [...study, ...activities, ...signIns],
  },
  {
    id: 'board-2',
    name: '培训运营月报',
    orgName: '人才发展部',
    releaseTime: now - 19 * day,
    memberIds: [director],
    // One that a newer client will draw.
    widgets: [...activities, { key: 'classroomUse', aliasKey: '' }],
  },
  {
    id: 'board-3',
    name: '登录与活跃',
    releaseTime: now - 47 * day,
    memberIds: [director],
    widgets: signIns,
  },
]

/** Boards of figures, and what members say about them. */
export const createDashboards = (now = Date.now()) => ({
  boards: new Table<BoardRecord>('board', boards(now)),
  feedback: new Table<DashFeedback & { id: string }>('board-feedback'),
})
