import { storedLanguage } from '@/commons/texts/i18n'

const clientType = 2

/** The queries that are sent ahead too: only the same query finds its answer. */
export const homeQueries = {
  configuration: (configId: string) => ({ configId, language: storedLanguage() === 'zh_cn' ? 1 : 2 }),
  blocks: (homeConfigId: string) => ({ homeConfigId, clientType }),
  tabs: (homeConfigId: string) => ({ homeConfigId, clientType }),
  organizationSwitch: (homeConfigId: string) => ({ homeConfigId }),
}
