import { useRoute } from 'vue-router'
import type { StudyItem } from '@/api/home'
import { baseNetRequest } from '@/commons/member/behaviourPoints'
import { openItem } from '@/commons/items/openItem'
import { fromSite } from './shownSite'

/** Entrance that study records count for courses opened from a block of recommendations. */
const fromRecommendations = 2

const countVisit = (item: StudyItem) => void (item.visits = (item.visits ?? 0) + 1)
const reportView = ({ id }: StudyItem) =>
  void baseNetRequest({ action_type: 'view', business_type: 'subject', itemid: id })

/** Opens a course or subject of a home block or of the list behind it, and counts the visit on screen. */
export function useStudyOpening() {
  const route = useRoute()
  const isBranchHome = () => route.name === 'business-home'

  /** From the newest and hottest ones. */
  function open(item: StudyItem) {
    reportView(item)
    if (item.businessType === 2) return openItem('subject', { ...item, ...fromSite() })
    if (item.businessType !== 0) return undefined
    countVisit(item)
    return openItem('course', { id: item.id, name: item.name, entrance: fromRecommendations, ...fromSite() })
  }

  /** From those picked for the member. */
  function goCourse(item: StudyItem) {
    countVisit(item)
    reportView(item)
    const { id, name, businessType } = item
    return businessType === 2 ? openItem('subject', { ...item }) : openItem('course', { id, name })
  }

  return { route, isBranchHome, open, goCourse }
}

/** How a card of a course or subject is labelled. */
export const studyLabel = ({ businessType }: StudyItem) => (businessType === 0 ? 'lkh.105055' : 'lkh.105075')
export const studyCover = ({ businessType }: StudyItem) => (businessType === 2 ? 'subject' : 'course')
