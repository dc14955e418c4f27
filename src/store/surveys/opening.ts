import { activityAPI } from '@/api/activity'
import type { AssessedLecturer, SurveyAccess } from '@/api/surveys'
import { dropInTab, keepInTab } from '@/commons/device/keepCopy'
import { attempt } from '@/commons/feedback/busy'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { request } from '@/commons/http/client'
import { serverNow, serverTime } from '@/commons/http/serverTime'
import { openWith } from '@/commons/items/handOver'
import { t } from '@/commons/texts/i18n'

/** The storage key of the course section that the survey was opened from. */
export const openedSection = '_dc_section_id'

/** Data for the survey page that is not in its address. */
export interface SurveyHandOver {
  title?: string
  /** Whether it is an activity on its own: then everybody's results are shown afterwards. */
  isActivityResearch?: boolean
  /** Its index in the message centre's list. */
  index?: number
  /** The survey is answered once for each of them. */
  lecturers?: AssessedLecturer[]
}

interface Opening extends SurveyHandOver {
  id: string
  /** What the survey belongs to, such as a class or a live class. */
  businessId?: string
  /** The start of the time in which it can be answered. */
  start?: number
  end?: number
  /** The course section that the survey is. */
  sectionId?: string
  /** A training class's own survey. */
  isOfClass?: boolean
  /** Replaces the page that opens it. */
  replaces?: boolean
}

async function closedText(start = 0, end = Infinity) {
  if (!start && end === Infinity) return ''
  const isOpenAt = (now: number) => start <= now && now <= end
  // Only asks the server for its time if the survey would be refused.
  if (isOpenAt(serverNow()) || isOpenAt(await serverTime())) return ''
  return t(start > serverNow() ? 'lkh.239622991695187968' : 'lkh.239622746160631808')
}

/** Opens a survey to answer it, or the member's own answers, which can be seen at any time. */
export async function openSurvey(opening: Opening) {
  const { id, businessId, start, end, sectionId, isOfClass, replaces, ...handOver } = opening
  const here = thisPage()
  await attempt(async () => {
    const params = { researchQuestionaryId: id, businessId }
    const { body } = await request<SurveyAccess>(activityAPI.res.access, { params })
    const { researchRecordId, lecturers } = body
    const closed = researchRecordId ? '' : await closedText(start, end || undefined)
    here.mustBeOpen()
    if (closed) return toast(closed)
    if (sectionId) keepInTab(openedSection, sectionId)
    else dropInTab(openedSection)
    const [answering, looking] = isOfClass ? ['tranDetail', 'tranView'] : ['detail', 'answer']
    await openWith(
      {
        name: 'activity-research',
        params: {
          type: researchRecordId ? looking : answering,
          id: researchRecordId ?? id,
          businessId: businessId || '0',
        },
      },
      { ...handOver, lecturers } satisfies SurveyHandOver,
      replaces,
    )
  })
}
