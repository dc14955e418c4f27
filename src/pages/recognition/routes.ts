import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/pages/system/comingPage'

/** The route names are spelt as other areas push them. */
export const recognitionRouter = (): RouteRecordRaw[] => [
  { name: 'rencognition', path: '/recognition', component: comingPage, meta: { title: '平台验证' } },
  {
    name: 'rencognitionSetting',
    path: '/recognitionSetting',
    component: comingPage,
    meta: { title: '人脸识别设置' },
  },
  {
    name: 'recognitionLogin',
    path: '/recognitionLogin',
    component: comingPage,
    meta: { title: '人脸识别登录' },
  },
]
