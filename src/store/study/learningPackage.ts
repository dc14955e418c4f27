import type { AudienceEntry, PackageAttachment, PackageItem, PackageStatus } from '@/api/learningPackages'
import { fromJson } from '@/commons/device/fromJson'
import { dropInTab, keepInTab, readInTab } from '@/commons/device/keepCopy'
import { memberId } from '@/commons/member/signedIn'

/** A learning package that is being edited. In a new one, lists may be empty text. */
export interface EditedPackage {
  id?: string
  name: string
  coverPath: string
  finishTime: number | ''
  description: string
  shelves: string
  status?: PackageStatus
  /** Its state in the list from which the editor was opened. */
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
  /** The package's items, while its content page and the pages to choose items are open. */
  learningPackagePushObjects: [] as PackageItem[],
  /** The members who will get it. */
  learningPackageMembers: [] as AudienceEntry[],
  /** The `joinId` of removed members. They stay in the package until this is confirmed. */
  learningPackageRemoved: [] as string[],
  /** Which opening of the editor this belongs to, and the versions that the changes are based on. */
  learningPackageOrigin: { opening: '', madeFrom: [] as EditedPackage[] },
})
export type LearningPackageState = ReturnType<typeof learningPackageState>

/** In session storage: the package that a member is editing, for a reload. */
const storageKey = () => `${memberId()}_learning-package`
function keep(state: LearningPackageState) {
  const fields = Object.keys(learningPackageState()) as (keyof LearningPackageState)[]
  const edited = Object.fromEntries(fields.map(field => [field, state[field]]))
  keepInTab(storageKey(), JSON.stringify(edited))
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
    dropInTab(storageKey())
  },
  /** Restores the package after a reload. */
  RESTORE_LEARNING_PACKAGE(state: LearningPackageState) {
    Object.assign(state, fromJson<Partial<LearningPackageState>>(readInTab(storageKey()) ?? undefined, {}))
  },
}
