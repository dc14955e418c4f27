import type { PageConfig } from '@/lowcode/records/pages'
import { service, type Path } from './service'

/** The pages that companies configure. Their own interfaces lie below `saas/` too, under the paths of the registry. */
export const lowcodeAPI = service({
  page: 'saas/page/front',
  pageByAlias: 'saas/page/alias',
  currentUser: 'saas/page/current-user',
  publishedComponents: 'saas/page-comp/published',
  autoNumber: 'saas/auto-number',
  textFile: 'system/cloud-i18n/file/find/code',
  commonTextFile: 'system/cloud-i18n/file/find/code/common',
  schemeTasks: 'saas/scheme/tasks',
  download: 'system/file-cloud/download/',
})

/** What the actions of pages call, below the root that the runtime's client chooses. */
export const pageActionAPI = service(
  {
    executeFormula: 'saas/formula/exe',
    executeFormulaInDesign: 'paas-mgr/formula/exe',
    startWorkflow: 'workflow/workflow/proc-inst/start',
  },
  '/',
)

export type ConfiguredPage = PageConfig

/** A page as its designer has it. The rights of whoever looks at it belong to that member. */
export interface DesignedRecord {
  /** Rises with each save. */
  revision: number
  /** That of the newest save. */
  mark?: string
  page: Omit<PageConfig, 'permissionsInfo'>
}

/** The newest save, told to whoever would write over it. */
export interface NewerPage {
  revision: number
  mark?: string
}

/** For those who may design pages. */
export const designerAPI = service(
  {
    page: 'paas-mgr/designer/page/:id' as Path<DesignedRecord, { revision: number }>,
  },
  'gwapi/v1/',
)

/** Somebody else has saved the page meanwhile. */
export const pageChangedCode = 80310

/** An export that has run, with the file that it made. */
export interface SchemeTask {
  id: string
  name: string
  createTime: string
  fileId: string
}

/** The member as configured pages know them. */
export interface PageUser {
  id: string
  /** The account. */
  name: string
  fullName: string
  compOrganization?: { id: string; name: string }
  organization?: { id: string; name: string }
  majoyPosition?: { name: string }
  majorPositionId?: string
}
