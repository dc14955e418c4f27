/*
 * Lists the routes for signing in, registering, face recognition and recovering or changing a
 * password. Each component is imported only when its route is opened. Some routes have a guard,
 * which either prepares the branding or redirects when a value the page needs is missing. The
 * routes pclogin, rencognitionSetting, resetPass and setting-modify-password carry no auth entry,
 * so code that reads meta.auth finds undefined there and false on the others.
 */
import type { RouteRecordRaw } from 'vue-router'
import { prepareBranding } from '@/store/login/branding'
import { readCopy } from '@/commons/device/keepCopy'

export const loginRoutes: RouteRecordRaw[] = [
  {
    name: 'login',
    path: '/login',
    component: () => import('./LoginPage.vue'),
    beforeEnter: prepareBranding,
    meta: { auth: false },
  },
  {
    name: 'bgi-login',
    path: '/bgi-login',
    component: () => import('./BgiLogin.vue'),
    beforeEnter: prepareBranding,
    meta: { auth: false },
  },
  {
    name: 'getpass',
    path: '/getpass',
    component: () => import('./password/RecoveryPage.vue'),
    meta: { auth: false },
  },
  {
    name: 'register',
    path: '/register',
    component: () => import('./registration/RegisterPage.vue'),
    meta: { auth: false },
  },
  {
    name: 'wechatLogin',
    path: '/wechatLogin',
    component: () => import('./WeChatBinding.vue'),
    // The page is of use only with a code in the query; /wechatLogin without one leads to login.
    beforeEnter: ({ query }) => (query.code ? true : { name: 'login' }),
    meta: { auth: false },
  },
  {
    name: 'workWechatLogin',
    path: '/workWechatLogin',
    component: () => import('./WorkWechatLogin.vue'),
    meta: { auth: false },
  },
  {
    name: 'authorizedLogin',
    path: '/authorizedLogin',
    component: () => import('./AuthorizedLogin.vue'),
    beforeEnter: prepareBranding,
    meta: { auth: false },
  },
  {
    name: 'partyschool',
    path: '/partyschool',
    component: () => import('./PartySchool.vue'),
    meta: { auth: false },
  },
  {
    name: 'outside-page',
    path: '/outside-page',
    component: () => import('./SignInJumpOut.vue'),
    meta: { auth: false },
  },
  { name: 'pclogin', path: '/pclogin', component: () => import('./PcLogin.vue') },
  {
    name: 'rencognition',
    path: '/recognition',
    // The guard of recognitionLogin redirects here by the name "rencognition", which is spelt
    // differently from the path. Whoever renames the route has to change both places.
    component: () => import('./face/FaceCompany.vue'),
    meta: { title: 'lkh.client.title.companyCheck', auth: false },
  },
  {
    name: 'recognitionLogin',
    path: '/recognitionLogin',
    component: () => import('./face/FaceLogin.vue'),
    // The face is looked for among those of one company.
    beforeEnter: () => (readCopy('recognition_companyName') ? true : { name: 'rencognition' }),
    meta: { title: 'lkh.client.title.faceSignIn', auth: false },
  },
  {
    name: 'rencognitionSetting',
    path: '/recognitionSetting',
    // Unlike the two face pages before it, this one does not set auth to false.
    component: () => import('./face/FaceSetting.vue'),
    meta: { title: 'lkh.client.title.faceSetup' },
  },
  { name: 'resetPass', path: '/resetPass', component: () => import('./password/SysResetPass.vue') },
  {
    name: 'setting-modify-password',
    path: '/profile/settings/password',
    component: () => import('./password/ModifyPassword.vue'),
  },
]
