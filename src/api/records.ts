import type { Ours } from './service'

/** Records that several services answer with. */

export interface Organization {
  id: string
  name: string
  path?: string
  shortName?: string
}

export interface CurrentUser extends Ours<{
  /** The member has not yet looked through the own profile. */
  firstCheckDue: boolean
}> {
  id: string
  /** The account name. */
  name: string
  fullName: string
  rootOrganization: Organization
  companyOrganization?: Organization
  organization: Organization
  /** 1 while the member still has the initial password. */
  initSetting: 0 | 1
  headPortraitPath?: string
  /** Of a lecturer, once somebody asked for it. */
  lecturerId?: string
}

export interface ResourceConfig {
  id: string
  name?: string
  viewUrl?: string
  cdnViewUrl?: string
  courseScormFileUrl: string
  courseScormWebUrl: string
}

/** The settings of the company and the signed-in member. */
export interface SettingData {
  currentUser?: CurrentUser
  websiteTitle?: string
  selectedOrganization?: ''
  organization?: Organization
  resourceConfigs?: ResourceConfig[]
  cdnPreviewAddress?: string
  cloudPreviewAddress?: string
  cloudCdnPreviewAddress?: string
  cloudFileConfig?: Record<string, any>
  standardFileConfig?: Record<string, any>
  cloudFileOpenFlag?: boolean
  /** 1: documents of the knowledge base are shown in their enciphered form. */
  secureFileSwitch?: number
  /** Where the company's payment page lies. */
  cloudPaySite?: string
}

/** A page of a list. */
export interface Page<T> {
  items: T[]
  recordCount: number
}

/** A stored file as every upload answers it. `path` is enciphered when it lies in the company's cloud storage. */
export interface UploadedFile {
  id: string
  filename?: string
  path: string
  /** Bytes. */
  size?: number
  contentType?: string
  createTime?: number
  /** The small form of a picture. */
  thumbnailId?: string
  thumbnailPath?: string
  /** The cloud storage that holds it. */
  configId?: string
  extention?: string
  fileKey?: string
  translateFlag?: number
  /** An iPhone says so of a recorded video and of its cover picture. */
  uploadReource?: 'video' | 'videoCover'
}
