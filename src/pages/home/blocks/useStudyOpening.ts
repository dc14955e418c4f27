import { useRoute } from 'vue-router'
import type { StudyItem } from '@/api/home'
import { baseNetRequest } from '@/commons/behaviourPoints'
import { openItem } from '@/commons/openItem'
import { rootVm } from '@/commons/rootView'

/** Entrance that study records count for courses opened from a home block. */
const fromHome = 2

/** Opens a course or subject of a home block, and counts the visit on screen. */
export function useStudyOpening() {
  const route = useRoute()
  return (item: StudyItem) => {
    void baseNetRequest({ action_type: 'view', business_type: 'subject', itemid: item.id })
    const isBranchHome = route.name === 'business-home' && rootVm.$store.state.sys.branchMark
    const branchId = isBranchHome ? String(route.query.id) : ''
    if (item.businessType === 2) return openItem('subject', { ...item, branchId })
    if (item.businessType !== 0) return undefined
    item.visits = (item.visits ?? 0) + 1
    return openItem('course', { id: item.id, name: item.name, entrance: fromHome, branchId })
  }
}

/** How a card of a course or subject is labelled. */
export const studyLabel = ({ businessType }: StudyItem) => (businessType === 0 ? 'lkh.105055' : 'lkh.105075')
export const studyCover = ({ businessType }: StudyItem) => (businessType === 2 ? 'subject' : 'course')
