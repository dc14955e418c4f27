/*
 * Ties the data key of a widget template to a pair: the component that draws it and the name of
 * the store action that fetches its value. A board looks up both with one key, so a new widget
 * needs one entry here and an action of that name in the store. Several keys may share a
 * component, and some share the action as well: the rank widgets all use dashRank. "as const
 * satisfies" checks the form of each pair, yet keeps the exact keys and action names as types,
 * which isKnown relies on.
 */
import type { Component } from 'vue'
import AreaLoginCase from './AreaLoginCase.vue'
import CourseLearning from './CourseLearning.vue'
import DashActivity from './DashActivity.vue'
import DashAxisChart from './DashAxisChart.vue'
import DashCollection from './DashCollection.vue'
import DashEchartCake from './DashEchartCake.vue'
import DashEchartColumn from './DashEchartColumn.vue'
import DashEchartLine from './DashEchartLine.vue'
import DashEchartMatrix from './DashEchartMatrix.vue'
import DashNumber from './DashNumber.vue'
import DashRank from './DashRank.vue'
import DashText from './DashText.vue'
import LoginCase from './LoginCase.vue'
import LoginTime from './LoginTime.vue'
import MonthlyLoginCase from './MonthlyLoginCase.vue'
import PlatformLoginRates from './PlatformLoginRates.vue'

/** What draws a widget, and the store action that gets its value: by the data key of its template. */
export const widgetsByKey = {
  dashHot: [DashText, 'dashHotFn'],
  dashTextLearn: [DashNumber, 'dashTextLearnFn'],
  dashTextCoursse: [DashNumber, 'dashTextCoursseFn'],
  dashShare: [DashCollection, 'shareDownloadFn'],
  dashLineLearn: [DashEchartLine, 'dashLineLearnFn'],
  dashLineCourse: [DashEchartLine, 'dashLineCourseFn'],
  dashColumnLearn: [DashEchartColumn, 'dashColumnLearnFn'],
  dashColumnCourse: [DashEchartColumn, 'dashColumnCourseFn'],
  dashCourseQuality: [DashEchartMatrix, 'dashMatrixFn'],
  dashCourseTime: [DashEchartCake, 'dashCourseTimeFn'],
  dashCourseSatisfaction: [DashEchartCake, 'dashCourseSatisfactionFn'],
  dashRank: [DashRank, 'dashRank'],
  fansCourse: [DashRank, 'dashRank'],
  fansActivity: [DashRank, 'dashRank'],

  course: [DashActivity, 'course'],
  courseStudyData: [CourseLearning, 'courseStudyData'],
  courseJoinCase: [DashAxisChart, 'courseJoinCase'],
  train: [DashActivity, 'train'],
  trainCase: [DashAxisChart, 'trainCase'],
  gensee: [DashActivity, 'gensee'],
  genseeCase: [DashAxisChart, 'genseeCase'],
  exam: [DashActivity, 'exam'],
  examCase: [DashAxisChart, 'examCase'],

  monthlyLoginCase: [MonthlyLoginCase, 'monthlyLoginCase'],
  loginRate: [PlatformLoginRates, 'loginRate'],
  loginTrend: [DashAxisChart, 'loginTrend'],
  loginFrequency: [DashAxisChart, 'loginFrequency'],
  loginWay: [DashAxisChart, 'loginWay'],
  loginTerminal: [DashEchartCake, 'loginTerminal'],
  loginNumber: [DashEchartCake, 'loginNumber'],
  loginTime: [LoginTime, 'loginTime'],
  loginCase: [LoginCase, 'loginCase'],
  areaLoginCase: [AreaLoginCase, 'areaLoginCase'],
  orgLoginRank: [DashRank, 'dashRank'],
  preLoginRank: [DashRank, 'dashRank'],
} as const satisfies Record<string, [Component, string]>

/**
 * Narrows a plain string to a key of the table, so that the entry can be read without a cast. Ask
 * before looking up a key that comes from outside: "dashHot" passes, while "dashhot" does not, as
 * case counts.
 */
export const isKnown = (key: string): key is keyof typeof widgetsByKey => key in widgetsByKey
