/*
 * Opens an activity in the way its type needs and reports the visit first. `noteVisit` translates
 * the type number into a kind, and the kind into the name used in the report.
 */
import { activityItems, kindOf, openByType } from '@/commons/items/businessTypes'
import type { ItemKind } from '@/commons/items/openItem'
import { rootVm } from '@/commons/rootView'
import type { ActivityItem } from '@/store/activityHome/lists'
import { heldElsewhere, openClass } from '../openClass'

/** Visits are noted by kind; those of outside activities are not. */
const visitNotes: Partial<Record<ItemKind, string>> = {
  live: 'live',
  class: 'train',
  exam: 'exam',
  survey: 'survey',
}

export function noteVisit(numbering: Parameters<typeof kindOf>[0], type: number, itemid: string) {
  // A type without a known kind, or a kind without a name, is not reported.
  const business_type = visitNotes[kindOf(numbering, type)!]
  if (business_type) rootVm.basePointNetRequest({ action_type: 'view', business_type, itemid })
}

export function openActivity(activity: ActivityItem) {
  const { id, dataType, trainType } = activity
  if (trainType !== heldElsewhere) noteVisit(activityItems, dataType, id)
  // Type 1 goes to `openClass` with the whole activity, the others through the shared numbering.
  return dataType === 1 ? openClass(activity) : openByType(activityItems, dataType, { ...activity })
}
