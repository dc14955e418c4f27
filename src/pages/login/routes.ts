import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'
import { prepareBranding } from '@/store/login/branding'
import LoginPage from './LoginPage.vue'
import { askForLoginRules } from './useLoginRules'

export const loginRoutes: RouteRecordRaw[] = [
  {
    name: 'login',
    path: '/login',
    // Its blocks are those that nearly every page needs, so it comes with the client.
    component: LoginPage,
    beforeEnter: prepareBranding,
    meta: { auth: false, asksAhead: askForLoginRules },
  },
  { name: 'bgi-login', path: '/bgi-login', component: () => import('./BgiLogin.vue'), meta: { auth: false } },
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
    beforeEnter: ({ query }) => (query.code ? true : { name: 'login' }),
    meta: { auth: false },
  },
  { name: 'workWechatLogin', path: '/workWechatLogin', component: comingPage, meta: { auth: false } },
  { name: 'resetPass', path: '/resetPass', component: () => import('./password/SysResetPass.vue') },
  {
    name: 'setting-modify-password',
    path: '/profile/settings/password',
    component: () => import('./password/ModifyPassword.vue'),
  },
]
