import { homeAPI } from '../api/home'
import { loginAPI } from '../api/login'
import { systemAPI } from '../api/system'

export interface StartPage {
  name: 'login' | 'home' | 'site' | 'course' | 'other'
  /** Tells the page by its address in the client. */
  address: string
  /** The modules that draw it, below `src/`. */
  code: string[]
  /** What it loads once it has come to rest. */
  later?: string[]
  /** What it waits for, of the company whose id stands at ":company". */
  reads?: string[]
  /** Parts of the paths that it waits for last. Given, the next visit begins with what the last one has read. */
  waitsLast?: string[]
}

/** Where the company's files lie is known from the last visit. */
const storage = [systemAPI.cloudFileConfig, homeAPI.resourceConfigUrl]

/**
 * Pages that people start with. The build puts their code into few files; the document asks for those and for `reads`
 * while the client's own file is still on its way.
 */
export const startPages: StartPage[] = [
  {
    name: 'login',
    address: '^/login',
    code: ['pages/login/LoginPage.vue'],
    reads: [
      `${systemAPI.ruleConfig}?key=APP_CONFIG_MSG&organizationId=:company`,
      `${loginAPI.websiteHost}LOGIN_PAGE_CONFIG&organizationId=:company`,
    ],
  },
  {
    name: 'home',
    address: '^/(?:home/?)?(?:[?]|$)',
    code: ['pages/home/HomeShell.vue', 'pages/home/HomeIndex.vue', 'store/home/actions.ts'],
    later: [
      'commons/hostModules.ts',
      'commons/device/deviceStore.ts',
      'pages/search/FullSearch.vue',
      'store/login/actions.ts',
    ],
    waitsLast: [...storage, homeAPI.cloudInfo, homeAPI.orgNavConfig, `${homeAPI.homeNavList}?`, '/i18n/'],
  },
  { name: 'site', address: '^/business-home', code: ['pages/home/business/BusinessHome.vue'] },
  {
    name: 'course',
    address: '^/study/course/detail/([^/?]+)',
    code: ['pages/study/course/detail/index.vue', 'store/study/actions.ts'],
    waitsLast: ['/rule-config', ...storage],
  },
  { name: 'other', address: '', code: ['app/areas.ts'] },
]

/** What every start waits for: the company's modules. */
export const readAtOnce = systemAPI.customModules
