/*
 * Lists six lazily loaded pages below one root path. The member page takes an id in its path,
 * while the task and reminder pages have none. The reminder is opened by its route name, with
 * member and type in the query, so renaming study-reminder means changing openReminder.ts too.
 */
import type { RouteRecordRaw } from 'vue-router'

const root = '/center/director'

/** How a director's team learns, and what the director does about it. */
export const directorRoutes: RouteRecordRaw[] = [
  { name: 'team-list', path: `${root}/team`, component: () => import('./TeamList.vue') },
  {
    name: 'learning-general-situation',
    path: `${root}/progress`,
    component: () => import('./TeamProgress.vue'),
  },
  {
    name: 'student-finish-status',
    path: `${root}/completions`,
    component: () => import('./CompletionFeed.vue'),
  },
  {
    name: 'personal-task-list',
    path: `${root}/member/:id`,
    component: () => import('./MemberTasks.vue'),
  },
  {
    name: 'directorPersonalTaskDetail',
    path: `${root}/task`,
    component: () => import('./MemberTaskDetail.vue'),
  },
  { name: 'study-reminder', path: `${root}/reminder`, component: () => import('./StudyReminder.vue') },
]
