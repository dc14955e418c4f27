import type { ComponentNode } from '@/lowcode/records/nodes'
import type { PageConfig } from '@/lowcode/records/pages'
import { service, type Path } from './service'

/** The pages that companies configure. Their own interfaces lie below `saas/` too, under the paths of the registry. */
export const lowcodeAPI = service({
  page: 'saas/page/front' as Path<ConfiguredPage>,
  pageByAlias: 'saas/page/alias' as Path<{ id: string }>,
  currentUser: 'saas/page/current-user' as Path<PageUser>,
  publishedComponents: 'saas/page-comp/published' as Path<ServiceReply<{ records: object[] }>>,
  autoNumber: 'saas/auto-number' as Path<ServiceReply<string>>,
  stream: 'system/file-cloud/index.m3u8' as Path<Blob>,
  textFile: 'system/cloud-i18n/file/find/code' as Path<{ url?: string }>,
  commonTextFile: 'system/cloud-i18n/file/find/code/common' as Path<{ url?: string }>,
  schemeTasks: 'saas/scheme/tasks' as Path<SchemeTask[]>,
  download: 'system/file-cloud/download/:id' as Path<Blob>,
})

/** A stored file as the runtime's services answer it. Its path is plain, wherever it is stored. */
export interface RuntimeFile {
  id: string
  filename: string
  path: string
  extention: string
  contentType?: string
  size?: number
  createTime?: number
  /** The cloud storage that holds it. */
  configId?: string
  /** In previews: the file that it belongs to. */
  businessId?: string
  /** 0 waits for its conversion, 1 is converted, 2 failed, 3 is being converted. */
  translateFlag?: number
}
/** `attachmentDetail` tells of a file that is converted for viewing. */
export interface FilePreview {
  attachment?: RuntimeFile
  attachmentDetail?: { source: RuntimeFile; convertList?: RuntimeFile[] }
}

/**
 * What the fields of configured pages call: the member's side of each service, and the same where pages are made. The
 * pairs answer alike.
 */
export const runtimeAPI = {
  arrivedPieces: ['human/sharding-file/get-upload-files', 'human/integrate/sharding-file/get-upload-files'],
  uploadPiece: ['human/sharding-file/upload-parse-file', 'human/integrate/sharding-file/upload-parse-file'],
  filesByIds: ['human/file/find-by-ids', 'human/integrate/file/find-by-ids'],
  checkFileKey: ['system/file-cloud/check-file-key', 'paas-mgr/file-cloud/check-file-key'],
  uploadToCloud: ['system/file-cloud/upload', 'paas-mgr/file-cloud/upload'],
  uploadRichText: ['system/file-cloud/upload-rich-text', 'paas-mgr/file-cloud/upload-rich-text'],
  uploadPicture: ['system/file/upload', 'system/integrate/file/upload'],
  preview: ['system/paas/file-cloud/preview', 'paas-mgr/file-cloud/preview'],
  grantedOrganizations: [
    'system/organization/granted-organization',
    'system/integrate/organization/granted-organization',
  ],
  companyOrganizations: ['system/organization/company-orgs', 'system/organization/company-orgs'],
  widestOrganization: [
    'system/organization/max-grant-organization',
    'system/integrate/organization/max-grant-organization',
  ],
  organizationsByIds: [
    'system/paas/organization/find-by-ids',
    'system/integrate/paas/organization/find-by-ids',
  ],
  members: ['human/member/members', 'human/integrate/member/members'],
  memberCount: ['human/member/members-count', 'human/integrate/member/members-count'],
  pickedMembers: ['human/member/members-picker-for-train', 'human/member/members-picker-for-train'],
  pickedMemberCount: [
    'human/member/members-count-picker-for-train',
    'human/member/members-count-picker-for-train',
  ],
  membersByIds: ['human/paas/member/find-by-ids', 'human/integrate/paas/member/find-by-ids'],
} as const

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

/** What the platform answers; 0 is success. */
export interface ServiceReply<T = any> {
  code?: number | string
  message?: string
  messageI18n?: string
  errorCode?: number | string
  data?: T
}
