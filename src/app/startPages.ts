import { homeAPI } from '../api/home'
import { loginAPI } from '../api/login'
import { systemAPI } from '../api/system'

export interface StartPage {
  name: 'login' | 'home' | 'site' | 'course' | 'other'
  /** A regular expression for the page's path. */
  address: string
  /** The modules that the page needs, relative to `src/`. */
  code: string[]
  /** The modules that it loads afterwards. */
  later?: string[]
  /** The requests that it waits for; ":company" is replaced by the company's id. */
  reads?: string[]
  /** Parts of the paths that it requests last. If set, the next visit prefetches what the last one has read. */
  waitsLast?: string[]
}

/** The settings of the file storage are known from the last visit. */
const storage = [systemAPI.cloudFileConfig, homeAPI.resourceConfigUrl]

/**
 * The pages that members usually start with. The build bundles their code into few files. index.html requests these and
 * `reads` before the client's own code has loaded.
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

/** Every start waits for this: the company's modules. */
export const readAtOnce = systemAPI.customModules
