import type { ComponentNode } from '@/lowcode/records/nodes'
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

/** A component that administrators put together. */
export interface StoredComponent {
  id: string
  label: string
  type: ComponentNode['type']
  compName: string
  client: number
  appId?: string
  /** JSON text. */
  compAttr: string
}

/** A picture that the company keeps as an icon. */
export interface StoredIcon {
  id: string
  label: string
  path: string
}

/** Where something is used that somebody wants to delete. */
export interface Use {
  currentType: string
  currentLabel: string
}

/** For those who may design pages. */
export const designerAPI = service(
  {
    page: 'paas-mgr/designer/page/:id' as Path<DesignedRecord, { revision: number }>,
    icons: 'paas-mgr/icon/list' as Path<StoredIcon[]>,
    icon: 'paas-mgr/icon/:id' as Path<never, StoredIcon>,
    components: 'paas-mgr/page-comp' as Path<never, { data: StoredComponent }>,
    component: 'paas-mgr/page-comp/:id' as Path<{ data: StoredComponent }, { data: StoredComponent }>,
  },
  'gwapi/v1/',
)

/** Somebody else has saved the page meanwhile. */
export const pageChangedCode = 80310
/** A page still shows the icon. */
export const iconInUseCode = 80311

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
