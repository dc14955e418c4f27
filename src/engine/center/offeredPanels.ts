/*
 * Describes to the page designer which panels each kind of centre can have, with their sizes,
 * settings and starting values. Small builders make the form fields, and the table of panels
 * combines them. A setting and its starting value meet through the same word, as `field` in
 * `settings` and as a key in `defaults`. Names from layouts go through `offeredPanel`, which
 * strips their prefix before the lookup. From `panels.ts` only a type is imported, so this table
 * doesn't load the panels.
 */
import type { FormItemDescriptor } from '@/lowcode/panel/form/formItems'
import type { BlockSettings } from '../layout/records'
import type { Application } from './learner/applications'
import type { panels } from './panels'

type Device = 'pc' | 'app'

/** What administrators may not do with a panel that they lay out. A list names the styles that it holds for. */
export interface Permissions {
  /**
   * The flags are prohibitions, so one that is left out forbids nothing.
   */
  noMove?: boolean
  noDelete?: boolean
  noEdit?: boolean
  noScale?: boolean | number[]
  onlyScaleWidth?: boolean
}

/** What the page designer knows of a panel. It is no part of `panels.ts`, which every centre loads. */
export interface OfferedPanel {
  title: string
  for: 'learner' | 'director' | 'teacher' | 'lecturer' | 'expert'
  /** Rows and columns of a new one on the desktop, also by its style. On phones each is as high as its content. */
  size: string
  sizeByStyle?: Record<string, string>
  /** Where its title lies: the field of the words, and the slot of their dictionary key. */
  heading?: { field: 'name' | 'label'; slot: string }
  /**
   * `ofStyle` ties a setting to one style: in `Application` the number per row belongs to the
   * icons, '1', and not to the list, '3'.
   */
  settings: readonly (FormItemDescriptor & { ofStyle?: string })[]
  /**
   * May also hold fields that `settings` does not offer, such as `department_path` in
   * `TeacherInfo` or `orderField` in `LecturerOnlineCourse`.
   */
  defaults?: BlockSettings
  permissions?: Partial<Record<Device, Permissions>>
}

const onOff = (label: string, field: string): FormItemDescriptor => ({ compType: 'aSwitch', label, field })
/**
 * `sampleCount` cuts a preview at 20 as well, so raising the maximum here alone would not give
 * longer previews there.
 */
const count = (label: string, field: string): FormItemDescriptor => ({
  compType: 'aInputNumber',
  label,
  field,
  compAttr: { min: 1, max: 20, precision: 0 },
})
/** What a row of an expert's posts may tell. */
const postParts = [
  onOff('显示打赏', 'rewardCount'),
  onOff('显示点赞', 'praiseNum'),
  onOff('显示讨论', 'discussNum'),
  onOff('显示话题', 'topic'),
]
/**
 * Starting values for the switches in `postParts`, spread into the defaults of three expert
 * panels. A part that is added there needs an entry here to start switched on.
 */
const allParts = { rewardCount: true, praiseNum: true, discussNum: true, topic: true }
/**
 * Each pair is the stored value and its label: `[1, '完整路径']` becomes `{ value: 1, label: '完整路径'
 * }`. The type of the value is kept, so defaults use the same one: the string '1' for `style`, the
 * number 2 for `pathStatus`.
 */
const choice = (
  label: string,
  field: string,
  ...words: readonly (readonly [value: string | number, label: string])[]
): FormItemDescriptor => ({
  compType: 'aSelect',
  label,
  field,
  option: words.map(([value, text]) => ({ value, label: text })),
})
/**
 * The `range` of a figure or panel is one of these values: the team's study hours start with 2,
 * this month, and a lecturer's dashboard with 1, this year.
 */
export const periodChoices = [
  { value: 0, label: '累计' },
  { value: 1, label: '今年' },
  { value: 2, label: '本月' },
]
/**
 * The default is left to the panel: 1 in `LecturerDashboard`, 0 in `ExpertIntegralPanel`.
 */
const period: FormItemDescriptor = {
  compType: 'aSelect',
  label: '统计周期',
  field: 'range',
  option: periodChoices,
}

/**
 * The dictionary key is also the shortcut's `key`. None of those below has the prefix that
 * `targetOf` looks for, so they lead to their `url`.
 */
const application = (i18nKey: string, name: string, icon: string, url: string): Application => ({
  key: i18nKey,
  i18nKey,
  name,
  icon,
  url,
})
/** What a panel of shortcuts can lead to. */
export const knownApplications: readonly Application[] = [
  application('lkh.client.study.mine', '我的学习', 'book-open', '/center/learner/study'),
  application('lkh.subject.110622', '学习任务', 'clipboard-check', '/task/study'),
  application('lkh.client.account.certificates', '我的证书', 'trophy', '/profile/mycert'),
  application('lkh.105100', '知识', 'library', '/knowledge'),
  application('lkh.client.growth.activities', '我的活动', 'calendar-clock', '/center/learner/activity'),
  application('lkh.1074098', '岗位学习', 'compass', '/profile/jobs/job'),
  application('lkh.client.home.ask', '问吧', 'message-circle', '/ask'),
  application('lkh.107742', '积分商城', 'gift', '/integral-mall/index'),
]

/** The figures of a card, each with its own period. */
const periods: FormItemDescriptor = { compType: 'slot', label: '统计周期', slotName: 'dashboard' }

/**
 * These two pairings cover most panels with a heading; `TeamRankPanel` and `LecturerOnlineCourse`
 * combine field and slot differently and spell theirs out.
 */
const byName = { field: 'name', slot: 'd-name' } as const
const byLabel = { field: 'label', slot: 'd-title' } as const
/**
 * `FollowMe` and `SubscriberListPanel` share this array, so a change reaches both. They differ in
 * their defaults: only the second starts with the days of subscription switched on.
 */
const fans = [
  count('显示数量', 'pageSize'),
  onOff('显示讨论数', 'discussCount'),
  onOff('显示内容数', 'contentCount'),
  onOff('显示订阅天数', 'subscribeDay'),
]
/**
 * Each figure has its own `range`, so one card can mix periods: `DirectorInfoPanel` starts with
 * the total of members beside this month's study hours.
 */
const figure = (type: string, range: number, name: string, key: string) => ({
  type,
  range,
  name,
  'd-name': key,
})

/**
 * Unlike `figure`, this is told apart by `key` instead of `type`, starts with the total and names
 * a page. `text` is only the end of the dictionary key: 'classes' gives
 * 'lkh.client.teaching.classes'.
 */
const teacherFigure = (key: string, name: string, text: string, pageName: string) => ({
  key,
  name,
  range: 0,
  'd-name': `lkh.client.teaching.${text}`,
  pageName,
  show: true,
})

/**
 * Keys stand without the prefix that `offeredPanel` removes: 'AppTaskPanel' finds `TaskPanel`, and
 * 'AppApplication' finds `Application`. Plain 'Application' stays whole, since a small letter
 * follows its 'App'. The annotation allows a lookup by any string, while `satisfies` at the end
 * compares the keys with those of `panels`, as far as its type spells them out. A size of '3x12'
 * means three rows and twelve columns.
 */
export const offeredPanels: Record<string, OfferedPanel> = {
  StudentInfoPanel: {
    title: '个人信息',
    for: 'learner',
    size: '3x12',
    settings: [periods],
    defaults: {
      dashboard: ['creditRange', 'courseHourRange', 'integralRange', 'studyTimeRange'].map(type => ({
        type,
        range: 0,
      })),
    },
  },
  TaskPanel: { title: '学习任务', for: 'learner', size: '6x12', heading: byName, settings: [] },
  MonthTaskPanel: { title: '任务日历', for: 'learner', size: '9x12', heading: byName, settings: [] },
  Application: {
    title: '应用入口',
    for: 'learner',
    size: '5x5',
    heading: byName,
    settings: [
      choice('样式', 'style', ['1', '图标'], ['3', '列表']),
      onOff('显示标题', 'nameShow'),
      { ...count('每行数量', 'lineNum'), ofStyle: '1' },
      { ...onOff('显示名称', 'appNameShow'), ofStyle: '1' },
      { compType: 'slot', label: '应用', slotName: 'applist' },
    ],
    defaults: {
      nameShow: true,
      style: '1',
      lineNum: 4,
      appNameShow: true,
      applist: knownApplications.slice(0, 4),
    },
  },
  StudentInterestPanel: {
    title: '志同道合',
    for: 'learner',
    size: '7x12',
    heading: byName,
    settings: [onOff('显示岗位', 'job'), onOff('显示部门', 'department'), onOff('显示共同关注', 'attention')],
    defaults: { job: true, department: true, attention: true },
  },
  DirectorInfoPanel: {
    title: '团队概况',
    for: 'director',
    size: '6x12',
    settings: [
      onOff('显示头像', 'avator'),
      onOff('显示账号', 'account'),
      onOff('显示岗位', 'post'),
      onOff('显示部门', 'department'),
      periods,
    ],
    defaults: {
      avator: true,
      post: true,
      department: true,
      dashboard: [
        figure('memberNum', 0, '团队成员', 'lkh.client.team.members'),
        figure('taskNum', 0, '任务', 'lkh.client.team.tasks'),
        figure('finishTaskNum', 0, '完成任务', 'lkh.client.team.finishedTasks'),
        figure('studyTime', 2, '学习时长', 'lkh.client.team.studyHours'),
      ],
    },
  },
  FinishStatusPanel: {
    title: '学员动态',
    for: 'director',
    size: '6x12',
    heading: byName,
    settings: [onOff('显示标题', 'nameShow')],
    defaults: { nameShow: true },
  },
  TeamRankPanel: {
    title: '团队排行',
    for: 'director',
    size: '7x12',
    heading: { field: 'label', slot: 'd-componentName' },
    settings: [
      choice(
        '排行依据',
        'statistics',
        ['studyTime', '学习时长'],
        ['finishTask', '完成任务'],
        ['integral', '积分'],
      ),
      onOff('显示头像', 'avator'),
      onOff('显示部门', 'department'),
      choice('部门路径', 'pathStatus', [1, '完整路径'], [2, '所在部门']),
    ],
    defaults: { statistics: 'studyTime', avator: true, department: true, pathStatus: 2 },
  },
  TeacherInfo: {
    title: '班主任信息',
    for: 'teacher',
    size: '6x12',
    settings: [
      onOff('显示头像', 'avatarHide'),
      onOff('显示账号', 'nameHide'),
      onOff('显示部门', 'department'),
      periods,
    ],
    defaults: {
      avatarHide: true,
      nameHide: true,
      department: true,
      department_path: 1,
      dashboard: [
        teacherFigure('classNum', '班级', 'classes', 'teacher-class-profile'),
        teacherFigure('studentNum', '学员', 'students', 'teacher-students'),
        teacherFigure('joinRateAvg', '参训率', 'joinRate', 'teacher-join-rate'),
        teacherFigure('graduateRateAvg', '结业率', 'graduateRate', 'teacher-graduation'),
      ],
    },
  },
  ManagedClasses: { title: '我的班级', for: 'teacher', size: '6x12', heading: byName, settings: [] },
  LecturerDashboard: {
    title: '我的授课',
    for: 'lecturer',
    size: '8x12',
    heading: byName,
    settings: [period],
    defaults: { range: 1 },
  },
  LecturerSchedule: {
    title: '授课日程',
    for: 'lecturer',
    size: '8x12',
    heading: byName,
    settings: [count('显示数量', 'lAppSLineCount')],
    defaults: { lAppSLineCount: 5 },
  },
  LecturerOnlineCourse: {
    title: '在线课程',
    for: 'lecturer',
    size: '9x12',
    heading: { field: 'label', slot: 'd-name' },
    settings: [
      count('显示数量', 'lAppOLineCount'),
      onOff('显示评分', 'courseScore'),
      onOff('显示学习人数', 'studyCount'),
      onOff('显示收藏数', 'courseCollects'),
    ],
    defaults: { lAppOLineCount: 4, order: '2', orderField: 2, courseScore: true, studyCount: true },
  },
  ExpertWaitDiscussList: {
    title: '等你回答',
    for: 'expert',
    size: '12x12',
    heading: byLabel,
    settings: [count('显示数量', 'pageSize'), ...postParts],
    defaults: { pageSize: 3, ...allParts },
  },
  ExpertContentList: {
    title: '我发布的',
    for: 'expert',
    size: '11x12',
    heading: byLabel,
    settings: [
      count('显示数量', 'pageSize'),
      onOff('可编辑', 'edit'),
      onOff('可删除', 'delete'),
      onOff('可重新开启', 'activation'),
      onOff('显示类型', 'type'),
      onOff('显示审核状态', 'status'),
      ...postParts,
    ],
    defaults: {
      pageSize: 3,
      edit: true,
      delete: true,
      activation: true,
      type: true,
      status: true,
      ...allParts,
    },
  },
  ExpertDiscussList: {
    title: '我回答的',
    for: 'expert',
    size: '9x12',
    heading: byLabel,
    settings: [count('显示数量', 'pageSize'), ...postParts],
    defaults: { pageSize: 3, ...allParts },
  },
  ExpertIntegralPanel: {
    title: '收到的积分',
    for: 'expert',
    size: '3x12',
    heading: byLabel,
    settings: [period],
    defaults: { range: 0 },
  },
  TopicListPanel: {
    title: '我的话题',
    for: 'expert',
    size: '6x12',
    heading: byLabel,
    settings: [
      count('显示数量', 'pageSize'),
      onOff('显示关注数', 'followCount'),
      onOff('显示专家数', 'expertCount'),
      onOff('显示内容数', 'contentCount'),
    ],
    defaults: { pageSize: 3, followCount: true, expertCount: true, contentCount: true },
  },
  FollowMe: {
    title: '关注我的人',
    for: 'expert',
    size: '6x12',
    heading: byLabel,
    settings: fans,
    defaults: { pageSize: 3, discussCount: true, contentCount: true },
  },
  SubscriberListPanel: {
    title: '订阅我的人',
    for: 'expert',
    size: '7x12',
    heading: byLabel,
    settings: fans,
    defaults: { pageSize: 3, discussCount: true, contentCount: true, subscribeDay: true },
  },
} satisfies Partial<Record<keyof typeof panels, OfferedPanel>>

/** Layouts name a panel plainly or with "App" before it. */
export const offeredPanel = (code = ''): OfferedPanel | undefined =>
  offeredPanels[code.replace(/^App(?=[A-Z])(?!lication$)/, '')]
