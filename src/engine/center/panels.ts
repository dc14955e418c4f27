/*
 * Maps component names to functions that import the matching view, then flattens that table into
 * pairs of a code and its loader. `panelCodes` is built once, when the module is first imported,
 * and gets two pairs from each entry: `TaskPanel` yields `AppTaskPanel` and `TaskPanel`, both with
 * the same loader. A new entry therefore gets both codes without further work. `ApplicationPanel`
 * and `Application` are two entries for one view file, so four codes lead to it.
 */
import type { Component } from 'vue'

/** What is known of a panel of the role centres. */
export interface Panel {
  /**
   * A function and not a promise, so that building the table loads no view: the import starts when
   * the function is called. The component is the `default` export of the module.
   */
  view: () => Promise<{ default: Component }>
}

/** Every panel by its component's name. Layouts put "App" in front of it, or name it plainly. */
export const panels: Record<string, Panel> = {
  FinishStatusPanel: { view: () => import('./director/FinishStatusPanel.vue') },
  TeamRankPanel: { view: () => import('./director/TeamRankPanel.vue') },
  DirectorInfoPanel: { view: () => import('./director/DirectorInfoPanel.vue') },
  TeacherInfo: { view: () => import('./teacher/TeacherInfo.vue') },
  ManagedClasses: { view: () => import('./teacher/ManagedClasses.vue') },
  LecturerDashboard: { view: () => import('./lecturer/LecturerDashboard.vue') },
  LecturerSchedule: { view: () => import('./lecturer/LecturerSchedule.vue') },
  LecturerOnlineCourse: { view: () => import('./lecturer/LecturerOnlineCourse.vue') },
  StudentInfoPanel: { view: () => import('./learner/StudentInfoPanel.vue') },
  StudentInterestPanel: { view: () => import('./learner/StudentInterestPanel.vue') },
  TaskPanel: { view: () => import('./learner/TaskPanel.vue') },
  MonthTaskPanel: { view: () => import('./learner/MonthTaskPanel.vue') },
  ApplicationPanel: { view: () => import('./learner/ApplicationPanel.vue') },
  Application: { view: () => import('./learner/ApplicationPanel.vue') },
  ApplicationIconPanel: { view: () => import('./learner/ApplicationIconPanel.vue') },
  ExpertContentList: { view: () => import('./expert/ExpertContentList.vue') },
  ExpertDiscussList: { view: () => import('./expert/ExpertDiscussList.vue') },
  ExpertWaitDiscussList: { view: () => import('./expert/ExpertWaitDiscussList.vue') },
  ExpertIntegralPanel: { view: () => import('./expert/ExpertIntegralPanel.vue') },
  TopicListPanel: { view: () => import('./expert/TopicListPanel.vue') },
  SubscriberListPanel: { view: () => import('./expert/SubscriberListPanel.vue') },
  FollowMe: { view: () => import('./expert/FollowMe.vue') },
}

/** Each panel under all codes that layouts know. */
export const panelCodes = Object.entries(panels).flatMap(([name, { view }]) =>
  ['App', ''].map(prefix => [prefix + name, view] as const),
)
