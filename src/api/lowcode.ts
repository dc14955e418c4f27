import type { ComponentNode } from '@/lowcode/records/nodes'
import type { PageConfig } from '@/lowcode/records/pages'
import { service, type Path } from './service'

/** The pages that companies configure. Their own interfaces lie below `saas/` too, under the paths of the registry. */
export const lowcodeAPI = service({
  page: 'saas/page/front' as Path<ConfiguredPage>,
  pageByAlias: 'saas/page/alias' as Path<ServiceReply<{ id: string }>>,
  currentUser: 'saas/page/current-user' as Path<PageUser>,
  publishedComponents: 'saas/page-comp/published' as Path<ServiceReply<{ records: object[] }>>,
  autoNumber: 'saas/auto-number' as Path<ServiceReply<string>>,
  stream: 'system/file-cloud/index.m3u8' as Path<Blob>,
  textFile: 'system/cloud-i18n/file/find/code' as Path<{ url?: string }>,
  commonTextFile: 'system/cloud-i18n/file/find/code/common' as Path<{ url?: string }>,
  schemeTasks: 'saas/scheme/tasks' as Path<SchemeTask[]>,
})

/** What the actions of pages call, below the root that the runtime's client chooses. */
export const pageActionAPI = service(
  {
    executeFormula: 'saas/formula/exe' as Path<never, ServiceReply>,
    executeFormulaInDesign: 'paas-mgr/formula/exe' as Path<never, ServiceReply>,
    startWorkflow: 'workflow/workflow/proc-inst/start' as Path<never, ServiceReply<{ id: string }>>,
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

/** A text of the company's dictionary. */
export interface DictEntry {
  id: string
  key: string
  details: { code: string; content: string }[]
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
  /** Where its library lies, and whether that is published. */
  origin?: string
  published?: number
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
    releasedTexts: 'paas-mgr/page-i18n/release' as Path<never, void>,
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

/** What the platform answers; 0 is success. */
export interface ServiceReply<T = any> {
  code?: number | string
  message?: string
  messageI18n?: string
  errorCode?: number | string
  data?: T
}
