/*
 * Loads a page in two steps, because the texts, components and outer libraries depend on what the
 * record contains. The record is returned only after all of them have arrived, and a single
 * failure rejects the whole call.
 */
import type { App } from 'vue'
import type { DesignedRecord } from '@/api/lowcode'
import { loadComponents } from '@/lowcode/page/components'
import { useOuterLibraries } from '@/lowcode/page/initService'
import { pageTexts } from '@/lowcode/page/pageTexts'
import { shareStorage } from '@/lowcode/page/shareStorage'
import { loadDefinitions } from '@/lowcode/panel/definitions'
import { currentCompanyId } from '@/lowcode/service/pageAddress'
import type { DesignStore } from './designStores'

/** Loads a page with everything that the designer needs to render it. */
export async function loadDesigned(app: App, store: DesignStore): Promise<DesignedRecord> {
  shareStorage()
  // The definitions do not depend on the record, so both load at once.
  const [record] = await Promise.all([store.read(), loadDefinitions()])
  const { pageInfor, currentApps } = record.page
  await Promise.all([
    pageTexts(currentCompanyId()).load(currentApps.appId),
    loadComponents(pageInfor),
    useOuterLibraries(app, pageInfor),
  ])
  return record
}
