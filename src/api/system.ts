import type { OutsideCertificate } from './certificates'
import type { AccessTokenReply } from './login'
import type { SystemNotice } from './integral-mall'
import type { Page, UploadedFile } from './records'
import type { Approval } from './approvals'
import type { AskMember } from './askBar'
import type { CourseTopic, FileRecord } from './courseStudy'
import { service, type Ours, type Path } from './service'
import type { TopicType } from './subject'

/** Company rules, topics, certificates, stored files and notices. */
export const systemAPI = service({
  partyschoolCaptcha: 'system/partyschool/captcha?rid=',
  topicType: 'system/topic-type/front' as Path<TopicType[]>,
  topicList: 'system/topic/select-front' as Path<CourseTopic[]>,
  topicIds: 'system/topic/ids' as Path<CourseTopic[]>,
  publicNotice: 'system/operation/announcement/person-list-all' as Path<SystemNotice[]>,
  insertReadStatus: 'system/operation/announcement/insertReadStatus/:id' as Path<never, void>,
  personListFlow: 'system/integral-detail/person-list',
  integralGrade: 'system/integral-result/grade' as Path<{ totalScore: number }>,
  ruleConfig: 'system/rule-config/getkey' as Path<RuleRecord>,
  ruleConfigAll: 'system/rule-config/find-all-security' as Path<RuleRecord[]>,
  getRule: 'system/rule-config/key' as Path<RuleRecord>,
  getRuleForSocket: 'system/rule-config/getkeys' as Path<Record<string, RuleRecord>>,
  getFileInfo: 'course-study/file/safe/:id' as Path<FileRecord>,
  filePreview: 'human/file/preview/:id' as Path<Blob>,
  filePreviewForReview: 'human/file/preview-in-review/:id' as Path<Blob>,
  getFileArr: 'human/file/find-by-ids' as Path<FileRecord[]>,
  weixinAuth: 'security-center/wechat/auth' as Path<never, any>,
  identityNeedCheck: 'human/identity/need-check' as Path<boolean>,
  pswCheck: 'human/face/accessSecret-validate' as Path<never, { status: boolean }>,
  getRewardList: 'system/reward/front/business-reward-member-head' as Path<AskMember[]>,
  getReward: 'system/reward/front/insert' as Path<never, void>,
  isReward: 'system/reward/front/is-reward' as Path<boolean>,
  checkNotUserLogin: 'security-center/free-login/config',
  commonAccessToken: 'security-center/common-login/access-token' as Path<never, AccessTokenReply>,
  partyschoolSend: 'system/partyschool/send' as Path<never, void>,
  checkUserLoginNew: 'security-center/common-login/config' as Path<MessengerConfig>,
  getDownEncodeAuth: 'human/file/down-encode-auth' as Path<ProtectedFile>,
  inspectPoint: 'lkh-log/recommend/user-action' as Path<never, void>,
  outsideCertList: 'system/outside-certificate-member-front/mine-certificate' as Path<
    Page<OutsideCertificate>
  >,
  cloudFileConfig: 'system/paas/file-cloud/get-company-config' as Path<{
    saas: CloudConfig
    standard?: CloudConfig
  }>,
  fileCloudPreview: 'cloud-file-client/file-cloud/preview' as Path<CloudFileDescription>,
  m3u8Url: 'cloud-file-client/file-cloud/index.m3u8' as Path<Blob>,
  /** The reply's `result` is set when the video has a stream. */
  createM3u8Token: 'system/file-cloud/m3u8-token' as Path<{ result?: unknown }>,
  cloudFileUpload: 'cloud-file-client/file-cloud/upload' as Path<never, UploadedFile[]>,
  cloudFileDownload: 'course-study/file-cloud/file-download' as Path<CloudFileDescription>,
  checkFileInfo: 'system/file-cloud/attachment/:id' as Path<CloudFileDescription>,
  checkFileKey: 'system/file-cloud/check-file-key/:id' as Path<void>,
  cloudUploadCropper: 'system/file-cloud/upload/cropper',
  clouduploadBase64: 'system/file-cloud/upload-base64' as Path<never, UploadedFile[]>,
  updateReadStatus: 'system/certificate-record/update-read-status',
  forbidden: 'system/forbidden' as Path<RuleRecord | undefined>,
  studentApprovedRecord: 'system/student-approved-record-like' as Path<Page<Approval>>,
  customModules: 'system/custom-config/front' as Path<(TenantModule & { customCss?: number | string })[]>,
  orgPath: 'system/organization/path' as Path<OrganizationPath[]>,
  company: 'system/organization/company' as Path<Company>,
  identity: 'human/member/identity' as Path<
    Partial<Record<'supervisor' | 'lecturer' | 'classTeacher' | 'expert', boolean>>
  >,
  languageList: 'system/language/front' as Path<Language[]>,
  serviceTime: 'system/time/now' as Path<number | string>,
  /** Whether an organisation approves what its members create: `type` 2 for lives. */
  approvalStatus: 'system/approval-config/status' as Path<{ result: boolean }>,
})

/** One company setting as the server keeps it; `value` is JSON text. */
export interface RuleRecord {
  key: string
  value: string
  organizationId?: string
  companyName?: string
}

/** What a company says about itself. */
export interface Company {
  /** Class pages are replaced by configured ones. */
  paasTrainSwitch?: boolean
}

/** How a protected file may be opened. With an address the caller opens no viewer of its own. */
export interface ProtectedFile {
  url?: string
  /** A PDF in base64. */
  body?: string
}

export interface OrganizationPath {
  organizationName: string
  name: string
}

/** The WeCom part holds what the phone shell needs for its sign-in. */
export interface MessengerConfig extends Ours<{
  /** Where WeChat asks the member for an authorisation. */
  WECHAT_AUTH: { address: string }
}> {
  WORK_WECHAT?: object
}

export interface Language {
  id: string
  code: LanguageCode
  name?: string
}

export interface CloudConfig {
  configs: string
  cloudFileOpen?: number | string
  companyId?: string
  /** How uploads reach the storage: they repeat these settings. */
  configId?: string | number
  convert?: string | number
  encrypt?: string | number
  pathJoin?: string | number
  cutSize?: string | number
}

/** A file in the company's cloud storage, as the service describes it. `getCloudFilePreUrl` gives its address. */
export interface CloudFileDescription extends Ours<{ configId: string; source: number }> {
  url: string
  size?: number
  contentType?: string
  type?: string
  extention?: string
  filename?: string
}

/** A module that the tenant adds to the client, as its list names it. */
export interface TenantModule {
  id: string
  name: string
  moduleName: string
  /** Origin and path that the files lie under. */
  domain: string
  moduleLoadPath: string
  description: string
  styleLoadPath?: string
  isLoad?: boolean
}

export type LanguageCode = 'zh_cn' | 'en' | 'fr' | 'ru' | 'es' | 'ar'
