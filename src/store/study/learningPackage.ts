import type { AudienceEntry, PackageAttachment, PackageItem, PackageStatus } from '@/api/learningPackages'
import { fromJson } from '@/commons/device/fromJson'
import { dropInTab, keepInTab, readInTab } from '@/commons/device/keepCopy'
import { memberId } from '@/commons/member/signedIn'

/** A learning package while a director edits it. Lists may still be the empty texts of a new one. */
export interface EditedPackage {
  id?: string
  name: string
  coverPath: string
  finishTime: number | ''
  description: string
  shelves: string
  status?: PackageStatus
  /** Its state where the editor was opened from. */
  outerStatus?: PackageStatus
  attachments: PackageAttachment[] | ''
  pushObjects: PackageItem[]
  members: AudienceEntry[]
}

export const learningPackageState = () => ({
  learningPackage: {
    name: '',
    coverPath: '',
    finishTime: '',
    description: '',
    shelves: '',
    attachments: '',
    pushObjects: [],
    members: [],
  } as EditedPackage,
  /** What the package holds while its content page and pickers are open. */
  learningPackagePushObjects: [] as PackageItem[],
  /** Who it goes to. */
  learningPackageMembers: [] as AudienceEntry[],
  /** The `joinId` of those who were taken off: until it is confirmed, the package keeps them. */
  learningPackageRemoved: [] as string[],
  /** The opening of the editor that it belongs to, and what its changes are made from. */
  learningPackageOrigin: { opening: '', madeFrom: [] as EditedPackage[] },
})
export type LearningPackageState = ReturnType<typeof learningPackageState>

/** A reload keeps the package, for whoever edits it, and for this visit. */
const placeOfMember = () => `${memberId()}_learning-package`
function keep(state: LearningPackageState) {
  const fields = Object.keys(learningPackageState()) as (keyof LearningPackageState)[]
  const edited = Object.fromEntries(fields.map(field => [field, state[field]]))
  keepInTab(placeOfMember(), JSON.stringify(edited))
}

const replaces =
  <K extends keyof LearningPackageState>(field: K) =>
  (state: LearningPackageState, value: LearningPackageState[K]): void => {
    state[field] = value
    keep(state)
  }

export const learningPackageMutations = {
  SET_LEARNING_PACKAGE: replaces('learningPackage'),
  SET_LEARNING_PACKAGE_PUSH_OBJECTS: replaces('learningPackagePushObjects'),
  SET_LEARNING_PACKAGE_MEMBERS: replaces('learningPackageMembers'),
  SET_LEARNING_PACKAGE_REMOVED: replaces('learningPackageRemoved'),
  SET_LEARNING_PACKAGE_ORIGIN: replaces('learningPackageOrigin'),
  RESET_LEARNING_PACKAGE(state: LearningPackageState) {
    Object.assign(state, learningPackageState())
    dropInTab(placeOfMember())
  },
  /** After a reload: what was edited before it. */
  RESTORE_LEARNING_PACKAGE(state: LearningPackageState) {
    Object.assign(state, fromJson<Partial<LearningPackageState>>(readInTab(placeOfMember()) ?? undefined, {}))
  },
}
