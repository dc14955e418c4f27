import { service, type Path } from './service'
import type { TopicType } from './subject'

/** Company rules, topics, certificates, stored files and notices. */
export const systemAPI = service({
  partyschoolCaptcha: 'system/partyschool/captcha?rid=',
  topicType: 'system/topic-type/front' as Path<TopicType[]>,
  topicList: 'system/topic/select-front',
  topicIds: 'system/topic/ids',
  publicNotice: 'system/operation/announcement/person-list-all',
  insertReadStatus: 'system/operation/announcement/insertReadStatus',
  personListFlow: 'system/integral-detail/person-list',
  integralGrade: 'system/integral-result/grade',
  ruleConfig: 'system/rule-config/getkey',
  ruleConfigAll: 'system/rule-config/find-all-security',
  getRule: 'system/rule-config/key',
  getRuleForSocket: 'system/rule-config/getkeys',
  getFileInfo: 'course-study/file/safe',
  filePreview: 'human/file/preview/',
  filePreviewForReview: 'human/file/preview-in-review/',
  getFileArr: 'human/file/find-by-ids',
  weixinAuth: 'security-center/wechat/auth',
  identityNeedCheck: 'human/identity/need-check',
  pswCheck: 'human/face/accessSecret-validate',
  getRewardList: 'system/reward/front/business-reward-member-head',
  getReward: 'system/reward/front/insert',
  isReward: 'system/reward/front/is-reward',
  checkNotUserLogin: 'security-center/free-login/config',
  commonAccessToken: 'security-center/common-login/access-token',
  partyschoolSend: 'system/partyschool/send',
  checkUserLoginNew: 'security-center/common-login/config',
  getDownEncodeAuth: 'human/file/down-encode-auth',
  inspectPoint: 'lkh-log/recommend/user-action',
  outsideCertList: 'system/outside-certificate-member-front/mine-certificate',
  cloudFileConfig: 'system/paas/file-cloud/get-company-config',
  fileCloudPreview: 'cloud-file-client/file-cloud/preview',
  m3u8Url: 'cloud-file-client/file-cloud/index.m3u8',
  createM3u8Token: 'system/file-cloud/m3u8-token',
  cloudFileUpload: 'cloud-file-client/file-cloud/upload',
  cloudFileDownload: 'course-study/file-cloud/file-download',
  checkFileInfo: 'system/file-cloud/attachment',
  checkFileKey: 'system/file-cloud/check-file-key/',
  cloudUploadCropper: 'system/file-cloud/upload/cropper',
  clouduploadBase64: 'system/file-cloud/upload-base64',
  updateReadStatus: 'system/certificate-record/update-read-status',
  forbidden: 'system/forbidden',
  studentApprovedRecord: 'system/student-approved-record-like',
  customModules: 'system/custom-config/front',
  orgPath: 'system/organization/path',
  company: 'system/organization/company',
  identity: 'human/member/identity',
  languageList: 'system/language/front',
  serviceTime: 'system/time/now' as Path<number | string>,
  /** Whether an organisation approves what its members create: `type` 2 for lives. */
  approvalStatus: 'system/approval-config/status',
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
  id: string
  name?: string
  /** Class pages are replaced by configured ones. */
  paasTrainSwitch?: boolean
}
