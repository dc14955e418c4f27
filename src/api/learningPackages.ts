import type { Page } from './records'
import { service, type Ours, type Path } from './service'
import type { PackageItemProgress } from './team'

/** Learning packages that directors put together for their team. */
export const packageAPI = service({
  detail: 'human/push-package/front/detail/:id' as Path<StoredPackage>,
  /** Those that the member put together, by their `status`. */
  own: 'human/push-package/front/own' as Path<Page<OwnPackage>>,
  /** What somebody may do with a package besides reading it. */
  rights: 'human/push-package/front/rights/:id' as Path<PackageRights>,
  audience: 'human/push-package/front/audience' as Path<Page<AudienceEntry>>,
  learners: 'human/push-package/front/learners' as Path<Page<PackageLearner>>,
  items: 'human/push-package/front/member-items' as Path<Page<PackageItemProgress>>,
  add: 'human/push-package/front/add' as Path<never, Ours<{ id: string }>>,
  edit: 'human/push-package/front/edit' as Path<never, Ours<{ id: string }>>,
  publish: 'human/push-package/front/publish' as Path<never, Ours<{ id: string }>>,
  selectCourses: 'course-study/course-front/select-for-package' as Path<Page<PickedStudy>>,
  selectSubjects: 'course-study/subject-front/select-for-package' as Path<Page<PickedStudy>>,
  selectHomework: 'course-study/study-task/front/select-for-package' as Path<Page<PickedStudy>>,
  selectMembers: 'human/member/front/select-for-package' as Path<Page<PickedMember>>,
})

/** 1 saved, 3 published, 4 its time is over, 5 withdrawn. */
export type PackageStatus = 1 | 3 | 4 | 5

/** Something that a package holds. What comes from a picker carries `id` and `name` instead. */
export interface PackageItem {
  businessId?: string
  id?: string
  businessName?: string
  name?: string
  /** 1 course, 2 subject, 4 homework. */
  businessType: number
  isRequired: boolean | number
  sequence?: number
}

export interface PackageAttachment {
  name: string
  /** The package; empty for a new one. */
  pushId: string
  attachmentId: string
  attachmentType: number
  contentType: number
  sequence: number
}

export interface StoredPackage {
  id: string
  name: string
  coverPath?: string
  finishTime?: number
  description?: string
  status: PackageStatus
  /** A draft may have none yet. */
  pushObjects?: PackageItem[]
  attachments?: PackageAttachment[]
}

export interface OwnPackage extends Ours<{
  coverPath: string
  status: PackageStatus
  finishTime: number
  /** When it was changed last. */
  time: number
}> {
  id: string
  name: string
}

export interface PackageRights {
  isAuthor: boolean
  author: string
  /** How many of its audience have not finished it. */
  unfinishedNum: number
}

/** Who a package goes to. Entries of a stored package have an `id`, and their unit with the member. */
export interface AudienceEntry {
  id?: string
  /** "5": a single member. */
  joinType: string
  joinId: string
  joinName: string
  organizationName?: string
  member?: { organization?: { name: string } }
}

export interface PackageLearner {
  pushMember: { fullName: string; majoyPosition?: { name?: string }; headPortraitPath?: string }
  organization: { name: string }
  finishNum: number
  allNum: number
}

export interface PickedStudy {
  id: string
  name: string
  category?: { name: string }
  /** Of subjects: 0 to 3. */
  subjectType?: number
  organization?: { name: string }
}

export interface PickedMember {
  memberId: string
  memberFullName: string
  organizationName: string
}
