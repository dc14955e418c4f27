/*
 * Gathers the routes of the class pages in one flat list: for trainees, outside builds, class
 * teachers and units. Components are loaded when a route is first entered. Where a route has
 * `meta.keptAs`, it repeats the name given to `keptPage`, so the two have to be changed together.
 * The outside routes share their loaders with the trainee routes but have no `keptAs`. Both routes
 * to the home of a class pass `checkEntry` as `mayEnter`.
 */
import type { RouteRecordRaw } from 'vue-router'
import { checkEntry } from './entry'
import { keptPage } from './keptPage'
import { classTeacherRoutes } from './teacher/routes'

/** The configured page that takes their place where the company says so. */
const paasPageId = '186200000000001007'

/**
 * Both home routes share this loader, yet each call of it builds a new wrapper around the same
 * module, so they get two components of one name.
 */
const home = keptPage('ClassDetails', () => import('./home/ClassHome.vue'))
/**
 * The wrapper of `keptPage` declares no props. The `isOut` of the outside route reaches the page
 * because Vue passes undeclared attributes on to a single root, so the wrapper must go on
 * rendering just the page.
 */
const calendar = keptPage('ClassCalendar', () => import('./calendar/ClassCalendar.vue'))
/**
 * Without a wrapper, `isOut` goes straight to the page here.
 */
const info = () => import('./info/ClassInfo.vue')
const todo = keptPage('ClassTodoList', () => import('./tasks/TodoList.vue'))

/** What trainees see of a class. */
const traineeRoutes: RouteRecordRaw[] = [
  {
    name: 'classDetails',
    path: '/classdetails/:id',
    component: home,
    meta: { title: 'lkh.105076', keptAs: 'ClassDetails', paasPageId, mayEnter: checkEntry },
  },
  { name: 'class-missing', path: '/class/missing', component: () => import('./MissingClass.vue') },
  { name: 'class-sign-up', path: '/class/signup/:id', component: () => import('./info/SignUpPage.vue') },
  {
    name: 'class-info',
    path: '/class/info/:id',
    component: info,
    meta: { title: 'lkh.client.class.info', paasPageId },
  },
  {
    name: 'class-notices',
    path: '/class/notices/:id',
    component: () => import('./info/ClassNoticeList.vue'),
    meta: { title: 'lkh.104472', paasPageId },
  },
  { name: 'classDiscuss', path: '/class/discuss/:id', component: () => import('./info/ClassDiscuss.vue') },
  {
    name: 'class-calendar',
    path: '/class/calendar/:id',
    component: calendar,
    meta: { keptAs: 'ClassCalendar' },
  },
  { name: 'class-tasks', path: '/class/tasks/:id', component: todo, meta: { keptAs: 'ClassTodoList' } },
  {
    name: 'class-progress',
    path: '/class/progress/:id',
    component: () => import('./progress/ClassProgress.vue'),
  },
  {
    name: 'class-signs',
    path: '/class/signs/:id',
    component: keptPage('ClassSignList', () => import('./signs/SignList.vue')),
    meta: { keptAs: 'ClassSignList' },
  },
  {
    name: 'class-sign-state',
    path: '/class/signs/:id/:signId',
    // Both ids are in the path, so the address alone names the sign-in; `findSign` takes the same
    // pair. `openSignState` fills them from the record.
    component: () => import('./signs/SignState.vue'),
  },
  {
    name: 'class-ranking',
    path: '/class/rankinglist/:id/:rankingRule',
    // Both segments are required: an address without the ranking rule does not match this route.
    component: () => import('./people/RankingList.vue'),
    meta: { title: 'lkh.105088', paasPageId },
  },
  { name: 'class-book', path: '/class/classBook/:id', component: () => import('./people/ClassBook.vue') },
  {
    name: 'class-album',
    path: '/class/classAlbum/:id',
    component: () => import('./album/ClassAlbum.vue'),
    meta: { title: 'lkh.104419', paasPageId },
  },
  { name: 'classPhoto', path: '/class/classPhoto', component: () => import('./album/ClassPhoto.vue') },
  { name: 'class-files', path: '/class/file/:id', component: () => import('./files/ClassFiles.vue') },
  {
    name: 'class-votes',
    path: '/class/list/:id',
    component: keptPage('ClassVoteList', () => import('./votes/VoteList.vue')),
    meta: { keptAs: 'ClassVoteList' },
  },
  { name: 'class-vote', path: '/class/vote/:id', component: () => import('./votes/VotePage.vue') },
]

/** The same for outside builds, with fewer sections. */
const outRoutes: RouteRecordRaw[] = [
  {
    name: 'outClassDetails',
    path: '/out/classdetails/:id',
    component: home,
    props: { isOut: true },
    meta: { title: 'lkh.105076', paasPageId, mayEnter: checkEntry },
  },
  { name: 'outCalendar', path: '/out/class/calendar/:id', component: calendar, props: { isOut: true } },
  { name: 'outInfo', path: '/out/class/info/:id', component: info, props: { isOut: true } },
  { name: 'outTodoList', path: '/out/class/tasks/:id', component: todo },
]

/** What the class teacher runs a class with. */
const teacherRoutes: RouteRecordRaw[] = [
  {
    name: 'class-teacher-signs',
    path: '/class/teacher/signs/:classId',
    // Here the class is `classId`, while the trainee routes call it `id`. `useOpenClass` takes
    // either, `id` first.
    component: () => import('./teacher/SignManage.vue'),
  },
  {
    name: 'class-leaves',
    path: '/class/teacher/leaves/:classId',
    component: keptPage('ProfileLeaves', () => import('./teacher/LeaveList.vue')),
    meta: { record: ['classId'], keptAs: 'ProfileLeaves' },
  },
  {
    name: 'class-leave',
    path: '/class/teacher/leave/:id',
    component: () => import('./teacher/ProfileLeaveUpdate.vue'),
  },
  {
    name: 'profile-trainees',
    path: '/profile/trainees/:classId/:status',
    component: keptPage('ProfileTrainees', () => import('./teacher/ProfileTrainees.vue')),
    meta: { record: ['classId'], keptAs: 'ProfileTrainees' },
    children: [
      {
        name: 'profile-trainees-phonebook-new',
        path: 'phonebook',
        // A child path without a leading slash is added to that of its parent: class 7 with status
        // 1 gives `/profile/trainees/7/1/phonebook`. The children share the parent's params and
        // show up in the router view of its page.
        component: () => import('./teacher/ProfilePhonebook.vue'),
      },
      {
        name: 'profile-trainees-group-new',
        path: 'group',
        component: () => import('./teacher/ProfileGroups.vue'),
      },
      {
        name: 'profile-trainees-report-new',
        path: 'report',
        component: () => import('./teacher/ProfileReport.vue'),
      },
    ],
  },
  {
    name: 'profile-trainees-detail',
    path: '/profile/trainees-detail',
    // The path has no params, so it does not tell by itself whose details are meant.
    component: () => import('./teacher/ProfileTraineesDetail.vue'),
    meta: { title: 'lkh.102856', paasPageId },
  },
  {
    name: 'class-group',
    path: '/class/teacher/group/:classId/:id/:status',
    // With both params in the path, `useOpenClass` would take `id` for the class, not `classId`.
    component: () => import('./teacher/GroupPage.vue'),
  },
]

/** Who of a unit has arrived, for the member who looks after it. */
const unitRoutes: RouteRecordRaw[] = [
  {
    name: 'center-class-report',
    path: '/center/class-report/:id',
    component: () => import('./teacher/UnitReport.vue'),
  },
]

/**
 * Names have to be unique across all groups, as Vue Router drops an earlier route when a later one
 * has its name. The order of the groups matters little, because paths are ranked by how specific
 * they are.
 */
export const classRoutes = [
  ...traineeRoutes,
  ...outRoutes,
  ...teacherRoutes,
  ...classTeacherRoutes,
  ...unitRoutes,
]
