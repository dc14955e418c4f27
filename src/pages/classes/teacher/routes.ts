/*
 * Declares the pages for class teachers, along with the list of draws under `/class/draws`, and
 * joins them into one list of routes. Pages load by dynamic import when they are first visited.
 * Where one page serves two routes, fixed `props` tell it which of them it is; such props replace
 * the address's parameters, so a page has to take an `:id` from the route itself.
 */
import type { RouteRecordRaw } from 'vue-router'
import { keptPage } from '../keptPage'

/**
 * One page for two figures; `kind` is "joinRateAvg" on one route and "graduateRateAvg" on the
 * other.
 */
const rates = () => import('./statistics/ClassRates.vue')
/**
 * Shared by the teacher's list and the class's. Each wraps it in `keptPage` under a name of its
 * own, the same as in that route's `meta.keptAs`; change both together.
 */
const drawList = () => import('./draws/DrawList.vue')

/** What class teachers see of all their classes. */
const statisticRoutes: RouteRecordRaw[] = [
  {
    name: 'teacher-class-profile',
    path: '/center/class-teacher/profile',
    component: () => import('./statistics/ClassProfile.vue'),
  },
  {
    name: 'teacher-students',
    path: '/center/class-teacher/students',
    component: () => import('./statistics/StudentSituation.vue'),
  },
  {
    name: 'teacher-join-rate',
    path: '/center/class-teacher/join-rate',
    component: rates,
    props: { kind: 'joinRateAvg' },
  },
  {
    name: 'teacher-graduation',
    path: '/center/class-teacher/graduation',
    component: rates,
    props: { kind: 'graduateRateAvg' },
  },
  {
    name: 'teacher-class-lives',
    path: '/center/class-teacher/lives',
    component: () => import('./statistics/ClassLives.vue'),
    meta: { keptAs: 'TeacherClassLives' },
  },
]

/** What they tell a class, ask it, and give away in it. */
const offerRoutes: RouteRecordRaw[] = [
  {
    name: 'class-teacher-choose',
    path: '/class/teacher/classes/:tool(classes|draws|votes)',
    // `:tool` takes just these three words; another one does not match this route.
    component: () => import('./ChooseClass.vue'),
  },
  {
    name: 'class-teacher-notices',
    path: '/class/teacher/notices',
    component: () => import('./notices/TeacherNotices.vue'),
    meta: { keptAs: 'TeacherNotices' },
  },
  {
    name: 'class-teacher-notice',
    path: '/class/teacher/notice',
    // The title is a text key, not the text itself.
    component: () => import('./notices/NoticeDetials.vue'),
    meta: { title: 'lkh.104472' },
  },
  {
    name: 'class-teacher-notice-form',
    path: '/class/teacher/notice-form',
    component: () => import('./notices/NoticeForm.vue'),
  },
  {
    name: 'profile-votes',
    path: '/profile/list/:id',
    component: keptPage('TeacherVoteList', () => import('../votes/VoteList.vue')),
    props: { teaches: true },
    meta: { keptAs: 'TeacherVoteList' },
  },
  {
    name: 'initiateVote',
    path: '/profile/initiateVote/:type/:id',
    // Both parameters are required: an address with the type alone does not match.
    component: () => import('./votes/InitiateVote.vue'),
  },
  {
    name: 'profile-voteDetail',
    path: '/profile/voteDetail/:id',
    component: () => import('../votes/VotePage.vue'),
    props: { teaches: true },
  },
  {
    name: 'class-teacher-draws',
    path: '/class/teacher/draws/:id',
    component: keptPage('TeacherDrawList', drawList),
    props: { teaches: true },
    meta: { keptAs: 'TeacherDrawList' },
  },
  {
    name: 'class-draws',
    path: '/class/draws/:id',
    component: keptPage('ClassDrawList', drawList),
    meta: { keptAs: 'ClassDrawList' },
  },
  {
    name: 'class-teacher-draw',
    path: '/class/teacher/draw/:classId/:id?',
    // The class is required, the draw is not, so the address matches with or without a second id.
    component: () => import('./draws/DrawEditor.vue'),
  },
  {
    name: 'class-draw-details',
    path: '/class/teacher/draw-details',
    component: () => import('./draws/DrawDetails.vue'),
    meta: { title: 'lkh.client.class.drawDetails' },
  },
  {
    name: 'drawPersonalDetails',
    path: '/class/teacher/draw-member',
    component: () => import('./draws/MemberDraws.vue'),
  },
]

/**
 * Names have to stay unique across both lists, as the router finds a route by its name.
 */
export const classTeacherRoutes = [...statisticRoutes, ...offerRoutes]
