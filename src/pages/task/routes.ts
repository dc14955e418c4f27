import type { RouteRecordRaw } from 'vue-router'

/** One page behind all addresses of study tasks. */
const component = () => import('./TaskStudy.vue')
const title = 'lkh.subject.110622'

/** The tasks as tabs of the home. */
export const taskTabs: RouteRecordRaw[] = [
  { name: 'home-task-study', path: 'task-study', component, meta: { title } },
  { name: 'home-task-todo', path: 'task-todo', component, meta: { title } },
]

export const studyTaskRoutes: RouteRecordRaw[] = [
  { name: 'taskTodo', path: '/task/todo', component, meta: { title, keptAs: 'TaskStudy' } },
  { name: 'taskStudy', path: '/task/study', component, meta: { title, keptAs: 'TaskStudy' } },
  { name: 'profile-mytasks', path: '/profile/mytasks', component, meta: { title, keptAs: 'TaskStudy' } },
]
