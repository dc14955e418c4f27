/*
 * Opens the activities of a class and the tasks inside its lessons, and words why one stays shut.
 * `openingOf` or `sectionOpening` is asked first; a hindrance is told and ends the matter,
 * otherwise the kind decides between the homework page, a store action and the general
 * `openByType`. The store and router come from `rootVm`, so these functions also work outside a
 * component's setup. The rest tells teachers that they take no part and names the kinds of tasks
 * for lists and filters.
 */
import {
  ActivitySectionTypes,
  businessTypes,
  type ActivitySection,
  type ClassActivity,
  type ClassInfo,
} from '@/api/training'
import { tell } from '@/commons/feedback/dialogs'
import { toast } from '@/commons/feedback/toast'
import { classTaskItems, openByType } from '@/commons/items/businessTypes'
import { businessType, filterType } from '@/commons/items/mapper'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import type { ClassState } from '@/store/classStore/state'
import { openingOf, sectionOpening, type Hindrance } from './windows'

/** Opens what a class consists of, each kind the way its own area wants it opened. */

const hindrances: Record<Hindrance, () => unknown> = {
  // These are functions so that the text is looked up when it is shown, not when the module loads.
  notHere: () => toast(t('lkh.202819')),
  closed: () => toast(t('lkh.202816')),
  classOver: () => tell({ message: `${t('lkh.1068376')}!` }),
  homeworkOver: () => tell({ message: t('lkh.104431') }),
}

/** `isViewed`: it can only be looked at any more. */
const openHomework = (taskId: string, isViewed = false) =>
  rootVm.$router.push({
    path: `/workDetails/null/${encodeURIComponent(taskId)}`,
    query: { memberId: memberId(), ...(isViewed && { businessView: 1 }) },
  })

/** An activity, or the word why it does not open. Lessons have nothing to open. */
export function gotoTask(activity: ClassActivity, status: number, classId: string): unknown {
  const { hindrance, isViewed } = openingOf(activity, status)
  if (hindrance) return hindrances[hindrance]()
  const { businessId: id, businessName: title, startTime: start, endTime: end, required } = activity
  const { dispatch } = rootVm.$store
  // Homework alone makes use of `isViewed`; the branches below do not pass it on.
  if (activity.businessType === businessTypes.ASSIGNMENT) return openHomework(id, isViewed)
  if (activity.businessType === businessTypes.ASSESSMENT)
    return dispatch('before_research', { id, title, businessId: classId, vm: rootVm, start, end })
  if (activity.businessType === businessTypes.INVESTIGATE)
    return dispatch('beforeTranResearch', { data: { ...activity, resourceId: id, classId }, vm: rootVm })
  // Kinds without a branch of their own end up here, with the class as both business and source.
  return openByType(classTaskItems, activity.businessType, {
    id,
    title,
    businessId: classId,
    sourceId: classId,
    isRequired: Number(required),
  })
}

/** A task inside a lesson. */
export function gotoSessionTask(
  section: ActivitySection & { activityId: string },
  { status, startTime }: ClassInfo,
): unknown {
  const { hindrance } = sectionOpening(section, status)
  if (hindrance) return hindrances[hindrance]()
  const { businessId: id, name: title, activityId, startTime: start, endTime: end } = section
  const { dispatch } = rootVm.$store
  // Sections have their own enum of kinds, so their numbers must not be compared with
  // `businessTypes`.
  if (section.businessType === ActivitySectionTypes.EXAME)
    return dispatch('before_exam', { id, title, vm: rootVm, from: 'train' })
  if (section.businessType === ActivitySectionTypes.ASSIGNMENT) return openHomework(id)
  // Other kinds of sections open nothing and say nothing.
  if (section.businessType !== ActivitySectionTypes.ASSESSMENT) return undefined
  // `businessId` is the surrounding activity here, whereas `gotoTask` passes the class.
  const assessment = { id, title, businessId: activityId, start, end, type: 3, status }
  return dispatch('before_research', { ...assessment, classStartTime: startTime, vm: rootVm })
}

/** Whoever teaches a class takes no part in it, and hears so. */
export function is_lecturer({
  is_lecturer: isLecturer,
  is_c_teacher: isTeacher,
  is_lecturer_role,
  is_c_teacher_role,
}: ClassState): boolean {
  // The current flags decide the result, the role flags just the words: someone with both roles
  // gets two toasts, someone with neither gets none and still `true`.
  const teaches = isLecturer || isTeacher
  const say = (role: string) => toast(t('lkh.1065797', [undefined, t(role)]))
  if (teaches && is_lecturer_role) say('lkh.105053')
  if (teaches && is_c_teacher_role) say('lkh.104471')
  return teaches
}

/** Names of the kinds of activities. */
export const getBusinessType = (): Record<number, string> => ({
  ...Object.fromEntries(Object.entries(businessType()).map(([type, { name }]) => [type, name])),
  [businessTypes.QUIZ]: t('lkh.214945618009919488'),
})

const allTasks = 100
const { ASSIGNMENT, INVESTIGATE, EXAME, ASSESSMENT, EXAM_KH } = businessTypes

/** The kinds that a to-do list can be filtered by; 100 stands for all. */
export function getTask() {
  // The first entry is taken as the one for all by its place, the others are looked up by id.
  // `filterType` has to contain each of the five kinds, or reading `name` throws.
  const [all, ...kinds] = filterType()
  return [
    { id: allTasks, name: all!.name, current: true },
    ...[ASSIGNMENT, INVESTIGATE, EXAME, ASSESSMENT, EXAM_KH].map(id => ({
      id: id as number,
      name: kinds.find(kind => kind.id === id)!.name,
      current: false,
    })),
  ]
}
