import { service } from './service'

/** The member's own records, and where files of each kind are uploaded. */
export const profileAPI = service({
  uploadPhoto: 'human/file/upload-photo',
  uploadVideo: 'human/file/upload-video',
  newUploadVideo: 'human/file/upload-parse-file',
  uploadFileWithCut: 'human/file/upload-with-cut',
  uploadVideoWithTransform: 'human/file/upload-with-transform',
  center: 'human/center',
  selfMessage: 'human/member/self',
  personMessage: 'human/member/person-message',
  firstPassword: 'human/member/first-password',
  changePassword: 'human/member/password',
  logOff: 'human/member/log-off',
  passedFirstCheck: 'human/member/first-check',
  bindMessenger: 'human/member/messenger/bind',
  untieMessenger: 'human/member/messenger/untie',
})

interface Named {
  id: string
  name: string
}

/** A member as their personal pages show them. */
export interface MemberRecord {
  id: string
  /** The account. */
  name: string
  fullName: string
  /** 0 male, 1 female. */
  sex?: 0 | 1
  phoneNumber?: string
  email?: string
  job?: Named
  /** The main position. */
  majoyPosition?: Named
  organization?: Named
  compOrganization?: Named
  memberDetail: {
    thumbnailPath?: string
    summary?: string
    credentialType?: string
    credentialTypeName?: string
    /** An identity card's number comes masked. */
    credentialValue?: string
    politicalizationId?: string
    politicalizationName?: string
  }
  /** Filled when WeChat is bound. */
  unionId?: string | null
  /** Filled when WeCom is bound. */
  companyWechatId?: string | null
}

/** What the personal tab shows of its member. */
export interface MemberCenter {
  id: string
  name: string
  fullName: string
  organizationId: string
  organization: Named
  majoyPosition?: Named
  memberDetail: { headPortraitPath: string; summary: string }
  integralGrade: { gradeName: string }
  /** Points that the member can spend. */
  integral: number
}
