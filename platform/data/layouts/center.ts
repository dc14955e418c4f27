/*
 * Defines one page for each of five roles and the page sets that refer to pages by id. The small
 * helpers turn short rows into block settings, and `centerPages` collects the blocks of each role
 * into a layout. The layouts stay plain objects here; the canvases module imports them, serializes
 * them and adds role and order. `pageSets` then links to those canvases through
 * `canvasPageConfigId`, or to low-code pages through `pageIds`. An id changed in `centerPages`
 * carries over to both the canvas and the company's set, because both are derived from it.
 */
import type { PageConfig } from '../../../src/api/canvas'
import { pageIds } from '../lowcode/pageIds'
import { companyId } from '../organizations'
import { block, layout, titled } from './build'

/**
 * The order matters more than the compiler can tell: the five places are all strings, so swapping
 * the translation key and the image still compiles and puts each into the wrong field. The labels
 * in the tuple are only hints for the editor.
 */
type Shortcut = [key: string, name: string, i18nKey: string, img: string, url: string]

/**
 * Takes any number of rows after the block id and names their places, so `['vote', '班级投票',
 * 'lkh.103055', 'clipboard-check', '/class/teacher/classes/votes']` becomes an entry with key
 * `vote` and image `clipboard-check`. The entries keep the order of the rows. Unlike most blocks
 * of these pages, the result has no `newID`; its id is only what `block` writes.
 */
const shortcuts = (id: string, ...applist: Shortcut[]) =>
  block(id, 'AppStudyApplicationConfig', {
    applist: applist.map(([key, name, i18nKey, img, url]) => ({ key, name, i18nKey, img, url })),
  })

/**
 * Figures for the teacher card's dashboard. The third place of a row is a translation key and
 * lands directly in `d-name`, not in an `i18n` object as block titles do. The row for
 * `joinRateAvg` thus becomes range 1, `d-name` `lkh.client.teaching.joinRate` and page
 * `teacher-join-rate`. Both counts use range 0 and both averages range 1, and every figure is
 * switched on.
 */
const teacherFigures = [
  ['classNum', 0, 'lkh.client.teaching.classes', 'teacher-class-profile'],
  ['studentNum', 0, 'lkh.client.teaching.students', 'teacher-students'],
  ['joinRateAvg', 1, 'lkh.client.teaching.joinRate', 'teacher-join-rate'],
  ['graduateRateAvg', 1, 'lkh.client.teaching.graduateRate', 'teacher-graduation'],
].map(([key, range, label, pageName]) => ({ key, range, 'd-name': label, pageName, show: true }))

/**
 * The translation key doubles as the entry's `key`, so two applications with the same translation
 * key would share one identity in the list. An entry that needs another key, or has no address,
 * can't come from here: the classroom booking and the orders on the student page are written out
 * by hand for that reason. Note the order of arguments, with the name before the translation key
 * and no key in front, unlike a `Shortcut`.
 */
const application = (name: string, i18nKey: string, icon: string, url: string) => ({
  key: i18nKey,
  i18nKey,
  name,
  icon,
  url,
})

/**
 * The component's name also makes the ids: `AppFollowMe` gives the block id `expert-AppFollowMe`
 * and the `newID` `AppFollowMe`. A page can therefore hold only one panel of each component, since
 * a second would repeat both. `more` comes last and wins over the defaults, as in the content
 * list, which raises `pageSize` from 3 to 5. Passing `i18n` in it would replace the title's key
 * altogether.
 */
const expertPanel = (name: string, label: string, i18nKey: string, more: object = {}) =>
  block(`expert-${name}`, name, {
    newID: name,
    label,
    i18n: { 'd-title': i18nKey },
    pageSize: 3,
    ...more,
  })
/**
 * Shared by the expert's own posts and answers, so a switch changed here changes both panels. The
 * list of waiting questions doesn't use it and names its two switches itself. `expertPanel` copies
 * the fields into each block, so the panels don't share this object.
 */
const postCounts = { rewardCount: true, praiseNum: true, discussNum: true, topic: true }
/**
 * Used for both followers and subscribers, which keeps the two lists of people showing the same
 * figures. The topic panel has a `contentCount` of its own and isn't affected by changes here.
 */
const fanCounts = { discussCount: true, contentCount: true, subscribeDay: true }

/** Which page each role gets: its name, its roles, its blocks. */
export const centerPages = [
  {
    id: 'canvas-student',
    label: '我的学习',
    labelKey: 'lkh.client.study.mine',
    identity: ['student'],
    content: layout(
      block('student-card', 'AppStudentInfoPanel', {
        newID: 'student-card',
        dashboard: [
          { type: 'creditRange', range: 0 },
          { type: 'courseHourRange', range: 0 },
          { type: 'integralRange', range: 1 },
          { type: 'studyTimeRange', range: 2 },
        ],
      }),
      block('student-links', 'AppApplicationPanel', {
        newID: 'student-links',
        style: '1',
        appNameShow: true,
        lineNum: 4,
        applist: [
          application('我的学习', 'lkh.client.study.mine', 'book-open', '/center/learner/study'),
          application(
            '我的活动',
            'lkh.client.growth.activities',
            'calendar-clock',
            '/center/learner/activity',
          ),
          application('学习任务', 'lkh.subject.110622', 'clipboard-check', '/task/study'),
          application('学习包', 'lkh.common.property.resourcetype.21', 'layers', '/center/learner/packages'),
          application('岗位学习', 'lkh.1074098', 'compass', '/profile/jobs/job'),
          application('证书', 'lkh.client.account.certificates', 'trophy', '/profile/mycert'),
          application('知识', 'lkh.105100', 'library', '/knowledge'),
          { key: 'lkh.app.center.application.classroom.book', name: '教室预订', icon: 'house' },
          {
            key: 'myOrder',
            i18nKey: 'lkh.app.center.application.my.order',
            name: '学习订单',
            icon: 'notebook-pen',
          },
        ],
      }),
      block('student-tasks', 'AppTaskPanel', {
        newID: 'student-tasks',
        name: '等你完成',
        i18n: { 'd-name': 'lkh.client.growth.waiting' },
      }),
      block('student-month', 'AppMonthTaskPanel', {
        newID: 'student-month',
        name: '任务日历',
        i18n: { 'd-name': 'lkh.client.growth.calendar' },
      }),
      block('student-interests', 'AppStudentInterestPanel', {
        newID: 'student-interests',
        name: '志同道合',
        i18n: { 'd-name': 'lkh.client.growth.interests' },
        job: true,
        department: true,
        attention: true,
      }),
      block('student-lives', 'LiveScheduleBlock', { switchStatus: true, switchPartiNum: true }),
      block('student-newest', 'AppNewest', titled('新课上架', { style: 3 }, 'lkh.client.center.newest')),
      block(
        'student-positions',
        'PositionChannelBlock',
        titled('成长通道', { showDesc: true }, 'center.paths'),
      ),
    ),
  },
  {
    id: 'canvas-teacher',
    label: '班主任',
    labelKey: 'lkh.104471',
    identity: ['teacher'],
    content: layout(
      block('teacher-card', 'AppTeacherInfo', {
        newID: 'teacher-card',
        avatarHide: true,
        nameHide: true,
        department: true,
        department_path: 1,
        dashboard: teacherFigures,
      }),
      shortcuts(
        'teacher-links',
        ['notice', '班级公告', 'lkh.104472', 'newspaper', '/class/teacher/notices'],
        ['draw', '抽奖', 'lkh.client.class.draws', 'gift', '/class/teacher/classes/draws'],
        ['live', '班级直播', 'lkh.client.teaching.lives', 'radio', '/center/class-teacher/lives'],
        ['vote', '班级投票', 'lkh.103055', 'clipboard-check', '/class/teacher/classes/votes'],
      ),
      block('teacher-managed', 'AppManagedClasses', {
        newID: 'teacher-managed',
        name: '我的班级',
        i18n: { 'd-name': 'lkh.client.teaching.ownClasses' },
      }),
    ),
  },
  {
    id: 'canvas-lecturer',
    label: '讲师',
    labelKey: 'lkh.105053',
    identity: ['lecturer'],
    content: layout(
      shortcuts(
        'lecturer-links',
        ['live', '我的直播', 'center.lives', 'radio', '/live/manage'],
        ['ask', '问吧', 'lkh.client.home.ask', 'message-circle', '/ask'],
      ),
      block('lecturer-figures', 'AppLecturerDashboard', {
        newID: 'lecturer-figures',
        name: '我的授课',
        i18n: { 'd-name': 'lkh.client.teaching.mine' },
        range: 1,
      }),
      block('lecturer-schedule', 'AppLecturerSchedule', {
        newID: 'lecturer-schedule',
        name: '授课日程',
        i18n: { 'd-name': 'lkh.client.teaching.schedule' },
        lAppSLineCount: 5,
      }),
      block('lecturer-courses', 'AppLecturerOnlineCourse', {
        newID: 'lecturer-courses',
        label: '我的在线课程',
        i18n: { 'd-name': '' },
        lAppOLineCount: 4,
        order: '2',
        orderField: 2,
        courseScore: true,
        studyCount: true,
        courseCollects: true,
      }),
      block('lecturer-hottest', 'AppHottest', titled('大家在学的课', { style: 2 }, 'center.popular')),
    ),
  },
  {
    id: 'canvas-expert',
    label: '专家',
    labelKey: 'lkh.label.expert',
    identity: ['expert'],
    content: layout(
      expertPanel('AppExpertWaitDiscussList', '等你回答', 'center.questions', {
        discussNum: true,
        topic: true,
      }),
      expertPanel('AppExpertContentList', '我发布的', 'lkh.client.ask.centreContent', {
        edit: true,
        delete: true,
        activation: true,
        type: true,
        status: true,
        ...postCounts,
        pageSize: 5,
      }),
      expertPanel('AppExpertDiscussList', '我回答的', 'lkh.client.ask.centreAnswers', postCounts),
      expertPanel('AppExpertIntegralPanel', '收到的积分', 'lkh.client.growth.earned'),
      expertPanel('AppTopicListPanel', '我的话题', 'lkh.102421', {
        followCount: true,
        expertCount: true,
        contentCount: true,
      }),
      expertPanel('AppFollowMe', '关注我的人', 'lkh.client.growth.followers', fanCounts),
      expertPanel('AppSubscriberListPanel', '订阅我的人', 'lkh.client.growth.subscribers', fanCounts),
    ),
  },
  {
    id: 'canvas-director',
    label: '团队',
    labelKey: 'lkh.account.110501',
    identity: ['director'],
    content: layout(
      block('director-card', 'AppDirectorInfoPanel', {
        newID: 'director-card',
        avator: true,
        account: true,
        post: true,
        department: true,
        dashboard: [
          { type: 'memberNum', range: 0, 'd-name': 'lkh.client.team.members' },
          { type: 'taskNum', range: 0, 'd-name': 'lkh.client.team.tasks' },
          { type: 'finishTaskNum', range: 0, 'd-name': 'lkh.client.team.finishedTasks' },
          { type: 'studyTime', range: 2, 'd-name': 'lkh.client.team.studyHours' },
        ],
      }),
      shortcuts(
        'director-links',
        ['team', '我的团队', 'lkh.account.110501', 'users', '/center/director/team'],
        ['subordinates', '我的下属', 'lkh.102676', 'network', '/profile/mySubordinate'],
        ['approvals', '我的审批', 'lkh.102677', 'clipboard-check', '/profile/myApproval'],
        ['packages', '学习包', 'lkh.1065688', 'layers', '/center/director/packages'],
      ),
      block('director-completions', 'AppFinishStatusPanel', {
        newID: 'director-completions',
        nameShow: true,
        name: '学员动态',
        i18n: { 'd-name': 'lkh.102358' },
      }),
      block('director-rank', 'AppTeamRankPanel', {
        newID: 'director-rank',
        label: '团队排行',
        i18n: { 'd-componentName': 'lkh.client.team.ranking' },
        statistics: 'studyTime',
        avator: true,
        department: true,
        pathStatus: 2,
      }),
      block('director-hottest', 'AppHottest', titled('团队都在学', { style: 1 }, 'center.teamCourses')),
      block('director-documents', 'AppPopularKnowledge', titled('团队常用资料', {}, 'center.teamDocuments')),
    ),
  },
]

/**
 * `organizationId` is set on the company's set alone; the other two leave it out. The sets also
 * differ in where role and order come from. The company's relations hold only ids and labels, as
 * its canvases carry `identity` and `pageSort` themselves. The personal relations carry them in
 * their own `extraParam`, as JSON text: the rows of `personal` get 0 to 3 from their place, and
 * the book corner has a fixed 9, so a few more rows can be added before the numbers meet.
 */
export type PageSet = PageConfig & { label: string; organizationId?: string }

/** Personal pages for phones and the desktop, each for one role. */
const personal = [
  ['learnerPhone', '首页', 'student', 2],
  ['directorPhone', '团队', 'director', 2],
  ['learnerDesktop', '首页', 'student', 1],
  ['directorDesktop', '团队', 'director', 1],
] as const

/** What the page centre can show: the one with an organisation is what its members get. */
export const pageSets: PageSet[] = [
  {
    id: 'center-company',
    label: '画布页面',
    organizationId: companyId,
    category: 1,
    pageRelation: centerPages.map(({ id, label }) => ({ id, label, canvasPageConfigId: id })),
  },
  {
    id: 'center-portal',
    label: '图书角',
    category: 2,
    pageRelation: [{ id: 'portal-books', label: '图书角', canvasPageConfigId: pageIds.books, type: 2 }],
  },
  {
    id: 'center-personal',
    label: '个人页面',
    category: 2,
    pageRelation: [
      ...personal.map(([page, label, role, type], pageSort) => ({
        id: page,
        label,
        canvasPageConfigId: pageIds[page],
        type,
        extraParam: JSON.stringify({ identity: [role], pageSort }),
      })),
      {
        id: 'personal-books',
        label: '图书角',
        canvasPageConfigId: pageIds.books,
        type: 2,
        extraParam: JSON.stringify({ identity: ['student'], pageSort: 9 }),
      },
    ],
  },
]
