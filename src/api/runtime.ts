import type { OrganizationRecord, PersonRecord } from '@/lowcode/records/directory'
import type { UploadedFile } from './records'
import type { Paths } from './service'
import type { CloudConfig } from './system'

/** A stored file as the runtime's services answer it. Its path is plain, wherever it is stored. */
export type RuntimeFile = {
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

/** After the last piece the stored file, before it nothing. */
type PieceReply = RuntimeFile[] | Record<string, never>

/**
 * What the fields of configured pages call: the member's side of each service, and the same where pages are made. The
 * pairs answer alike.
 */
export const runtimeAPI = {
  arrivedPieces: [
    '/human/sharding-file/get-upload-files',
    '/human/integrate/sharding-file/get-upload-files',
  ] as Paths<number[]>,
  uploadPiece: [
    '/human/sharding-file/upload-parse-file',
    '/human/integrate/sharding-file/upload-parse-file',
  ] as Paths<never, PieceReply>,
  uploadWhole: ['/human/file/upload-parse-file', '/human/integrate/file/upload-parse-file'] as Paths<
    never,
    UploadedFile[]
  >,
  filesByIds: ['/human/file/find-by-ids', '/human/integrate/file/find-by-ids'] as Paths<never, RuntimeFile[]>,
  cloudConfig: [
    '/system/paas/file-cloud/get-company-config',
    '/paas-mgr/file-cloud/get-company-config',
  ] as Paths<{
    saas: CloudConfig
    standard?: CloudConfig
  }>,
  checkFileKey: ['/system/file-cloud/check-file-key', '/paas-mgr/file-cloud/check-file-key'] as Paths<
    never,
    number[]
  >,
  uploadToCloud: ['/system/file-cloud/upload', '/paas-mgr/file-cloud/upload'] as Paths<never, PieceReply>,
  uploadRichText: ['/system/file-cloud/upload-rich-text', '/paas-mgr/file-cloud/upload-rich-text'] as Paths<
    never,
    RuntimeFile[]
  >,
  uploadPicture: ['/system/file/upload', '/system/integrate/file/upload'] as Paths<never, RuntimeFile[]>,
  preview: ['/system/paas/file-cloud/preview', '/paas-mgr/file-cloud/preview'] as Paths<FilePreview[]>,
  stream: ['/system/file-cloud/m3u8-token', '/paas-mgr/file-cloud/m3u8-token'] as Paths<{ result?: unknown }>,
  download: ['/system/file-cloud/download/:id', '/paas-mgr/file-cloud/download/:id'] as Paths<Blob>,
  grantedOrganizations: [
    '/system/organization/granted-organization',
    '/system/integrate/organization/granted-organization',
  ] as Paths<OrganizationRecord[]>,
  companyOrganizations: ['/system/organization/company-orgs', '/system/organization/company-orgs'] as Paths<
    OrganizationRecord[]
  >,
  childOrganizations: [
    '/system/organization/find-children',
    '/system/integrate/organization/find-children',
  ] as Paths<OrganizationRecord[]>,
  widestOrganization: [
    '/system/organization/max-grant-organization',
    '/system/integrate/organization/max-grant-organization',
  ] as Paths<OrganizationRecord>,
  organizationsByIds: [
    '/system/paas/organization/find-by-ids',
    '/system/integrate/paas/organization/find-by-ids',
  ] as Paths<OrganizationRecord[]>,
  members: ['/human/member/members', '/human/integrate/member/members'] as Paths<PersonRecord[]>,
  memberCount: ['/human/member/members-count', '/human/integrate/member/members-count'] as Paths<
    number | string
  >,
  pickedMembers: [
    '/human/member/members-picker-for-train',
    '/human/member/members-picker-for-train',
  ] as Paths<PersonRecord[]>,
  pickedMemberCount: [
    '/human/member/members-count-picker-for-train',
    '/human/member/members-count-picker-for-train',
  ] as Paths<number | string>,
  membersByIds: ['/human/paas/member/find-by-ids', '/human/integrate/paas/member/find-by-ids'] as Paths<
    PersonRecord[]
  >,
}
