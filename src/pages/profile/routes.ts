/*
 * Declares the profile tab and the pages that open from it. The tab has a relative path and so
 * takes its address from the parent route it is placed under, while the pages carry absolute
 * paths. Each component is a dynamic import, so its code loads when the route is first visited.
 */
import type { RouteRecordRaw } from 'vue-router'

/** The personal tab of the home. */
export const profileTab: RouteRecordRaw = {
  name: 'home-profile',
  path: 'profile',
  component: () => import('./ProfileMain.vue'),
}

/**
 * The settings pages are siblings of the settings route, not its children: each replaces that page
 * instead of rendering inside it. A path must match as a whole, so /profile/settings does not
 * catch /profile/settings/language.
 */
export const profileRoutes: RouteRecordRaw[] = [
  {
    name: 'profile-info',
    path: '/profile/info/:id',
    component: () => import('./ProfileInfoCenter.vue'),
  },
  { name: 'profile-summary', path: '/profile/summary', component: () => import('./ProfileSummary.vue') },
  {
    name: 'learnTime',
    path: '/profile/learn-time',
    component: () => import('./learning/LearnTime.vue'),
    meta: { keptAs: 'ProfileLearnTime' },
  },
  {
    name: 'profile-collection',
    path: '/profile/myCollection/:id',
    // The id is required here: /profile/myCollection alone does not match this route.
    component: () => import('./collections/MyCollections.vue'),
    meta: { keptAs: 'ProfileMyCollection' },
  },
  {
    name: 'myCert',
    path: '/profile/mycert',
    component: () => import('./certificates/MyCertificates.vue'),
    meta: { keptAs: 'ProfileMyCert' },
  },
  {
    name: 'myCertForm',
    path: '/profile/mycert-form/:id?',
    // The question mark makes the id optional, so one form page serves both /profile/mycert-form
    // and the same path with an id.
    component: () => import('./certificates/MyCertForm.vue'),
  },
  { name: 'myStudyBill', path: '/profile/study-bill', component: () => import('./bill/StudyBill.vue') },
  { name: 'phoneInput', path: '/profile/phone', component: () => import('./PhoneInput.vue') },
  {
    name: 'profile-settings',
    path: '/profile/settings',
    component: () => import('./settings/SettingsPage.vue'),
  },
  {
    name: 'setting-language',
    path: '/profile/settings/language',
    component: () => import('./settings/ProfileSettingLanguage.vue'),
  },
  {
    name: 'setting-notifications',
    path: '/profile/settings/notifications',
    component: () => import('./settings/PushMessageSetting.vue'),
  },
  {
    name: 'setting-document-preview',
    path: '/profile/settings/document-preview',
    component: () => import('./settings/DocumentPreview.vue'),
  },
  {
    name: 'setting-about',
    path: '/profile/settings/about',
    component: () => import('./settings/ProfileSettingAbout.vue'),
  },
  {
    name: 'setting-log-off',
    path: '/profile/settings/log-off',
    component: () => import('./settings/LogOffPage.vue'),
  },
]
