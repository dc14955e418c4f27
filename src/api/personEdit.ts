import type { OrganizationRecord } from '@/lowcode/records/directory'
import type { Page } from './records'
import { service, type Path } from './service'

/** Changing personal data, one field at a time. */
export const personEditAPI = service({
  memberList: 'human/member-config/list' as Path<OptionEntry[]>,
  emailCaptcha: 'human/member/check-email-captcha' as Path<{ key?: number }>,
  phoneCaptcha: 'human/member/check-phone-captcha' as Path<{ key?: number }>,
  updatePerson: 'human/member/update-person' as Path<never, void>,
  validateEmail: 'human/member/email-validate-code' as Path<void>,
  positions: 'human/position/select-position' as Path<Page<PostEntry>>,
  jobs: 'human/job/select-job' as Path<Page<PostEntry>>,
  parentOrganizations: 'system/organization/get-all-parent-orginization' as Path<
    { id: string; name: string; depth: number }[]
  >,
  childOrganizations: 'system/organization/find-children' as Path<OrganizationRecord[]>,
})

/** The lists of options that a member chooses from. */
export const optionLists = { political: 3, credentials: 5 } as const

export interface OptionEntry {
  id: string
  value: string
}

/** A position or job, with the organisation that has it. */
export interface PostEntry {
  id: string
  name: string
  organizationName: string
}

/** What an update may hold. */
export interface PersonFields {
  name?: string
  account?: string
  sex?: 0 | 1
  phoneNumber?: string
  phoneCaptcha?: string
  newEmail?: string
  majorPositionId?: string
  jobId?: string
  organizationId?: string
  politicalizationId?: string
  credentialType?: string
  credentialValue?: string
  summary?: string
}

/** Fields as the company's rule PERSONAL_INFORMATION_CONFIGURATION names them; `head` is the portrait. */
export type PersonField =
  | 'head'
  | 'name'
  | 'account'
  | 'sex'
  | 'phoneNumber'
  | 'email'
  | 'organization'
  | 'majoyPosition'
  | 'job'
  | 'politicalization'
  | 'credentials'
  | 'credentialsNumber'
  | 'summary'

export type FieldSwitches = Partial<Record<PersonField, boolean>>

/** Which fields members see, and which they may change. */
export interface PersonRule {
  item?: { perInformation?: { displayObj?: FieldSwitches; editObj?: FieldSwitches } }
}

export interface OrganizationNode {
  id: string
  name: string
  /** It has organisations below it. */
  isParent?: boolean
}
