import { storedLanguage } from '@/commons/texts/i18n'

const clientType = 2

/** Queries that are also prefetched: a prefetched response is only used for exactly the same query. */
export const homeQueries = {
  configuration: (configId: string) => ({ configId, language: storedLanguage() === 'zh_cn' ? 1 : 2 }),
  blocks: (homeConfigId: string) => ({ homeConfigId, clientType }),
  tabs: (homeConfigId: string) => ({ homeConfigId, clientType }),
  organizationSwitch: (homeConfigId: string) => ({ homeConfigId }),
}
