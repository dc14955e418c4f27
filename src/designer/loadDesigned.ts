import type { App } from 'vue'
import { designerAPI, type DesignedRecord } from '@/api/lowcode'
import { read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { loadComponents } from '@/lowcode/page/components'
import { useOuterLibraries } from '@/lowcode/page/initService'
import { pageTexts } from '@/lowcode/page/pageTexts'
import { loadDefinitions } from '@/lowcode/panel/definitions'
import { currentCompanyId } from '@/lowcode/service/pageAddress'

/** A page to design, with all that it needs to be drawn at once. */
export async function loadDesigned(app: App, id: string): Promise<DesignedRecord> {
  const [record] = await Promise.all([read(pathWith(designerAPI.page, { id })), loadDefinitions()])
  const { pageInfor, currentApps } = record.page
  await Promise.all([
    pageTexts(currentCompanyId()).load(currentApps.appId),
    loadComponents(pageInfor),
    useOuterLibraries(app, pageInfor),
  ])
  return record
}
