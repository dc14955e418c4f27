import { loginAPI } from './login'
import { systemAPI } from './system'

/**
 * What pages that people start with wait for, by the page's address: the document asks for it, where a connection is
 * free beside the client's files. Each stands below the site's address, as the client asks for it.
 */
export const firstReads: [page: string, reads: string[]][] = [
  [
    '^#/login',
    [
      `/${systemAPI.customModules}`,
      `//${systemAPI.ruleConfig}?key=APP_CONFIG_MSG&organizationId=:company`,
      `//${loginAPI.websiteHost}LOGIN_PAGE_CONFIG&organizationId=:company`,
    ],
  ],
  ['^(#/?|#/home/?([?].*)?)?$', [`/${systemAPI.customModules}`]],
]
