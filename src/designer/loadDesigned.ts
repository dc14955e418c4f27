import type { App } from 'vue'
import type { DesignedRecord } from '@/api/lowcode'
import { loadComponents } from '@/lowcode/page/components'
import { useOuterLibraries } from '@/lowcode/page/initService'
import { pageTexts } from '@/lowcode/page/pageTexts'
import { shareStorage } from '@/lowcode/page/shareStorage'
import { loadDefinitions } from '@/lowcode/panel/definitions'
import { currentCompanyId } from '@/lowcode/service/pageAddress'
import type { DesignStore } from './designStores'

/** A page to design, with all that it needs to be drawn at once. */
export async function loadDesigned(app: App, store: DesignStore): Promise<DesignedRecord> {
  shareStorage()
  const [record] = await Promise.all([store.read(), loadDefinitions()])
  const { pageInfor, currentApps } = record.page
  await Promise.all([
    pageTexts(currentCompanyId()).load(currentApps.appId),
    loadComponents(pageInfor),
    useOuterLibraries(app, pageInfor),
  ])
  return record
}
