import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** The route names are spelt as other areas push them. */
export const recognitionRouter = (): RouteRecordRaw[] => [
  {
    name: 'rencognition',
    path: '/recognition',
    component: comingPage,
    meta: { title: 'lkh.client.title.companyCheck' },
  },
  {
    name: 'rencognitionSetting',
    path: '/recognitionSetting',
    component: comingPage,
    meta: { title: 'lkh.client.title.faceSetup' },
  },
  {
    name: 'recognitionLogin',
    path: '/recognitionLogin',
    component: comingPage,
    meta: { title: 'lkh.client.title.faceSignIn' },
  },
]
