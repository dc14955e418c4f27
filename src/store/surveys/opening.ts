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

/** Where the survey page finds the course section that it was opened from. */
export const openedSection = '_dc_section_id'

/** What the survey page is told beside its address. */
export interface SurveyHandOver {
  title?: string
  /** Opened as an activity of its own: the answers of everybody show afterwards. */
  isActivityResearch?: boolean
  /** Its place in the message centre's list. */
  index?: number
  /** One paper is answered for each of them. */
  lecturers?: AssessedLecturer[]
}

interface Opening extends SurveyHandOver {
  id: string
  /** What the survey belongs to: a class, a live. */
  businessId?: string
  /** When it may be answered. */
  start?: number
  end?: number
  /** The course section that it stands for. */
  sectionId?: string
  /** A training class's own survey. */
  isOfClass?: boolean
  /** Takes the place of the page that opens it. */
  replaces?: boolean
}

async function closedText(start = 0, end = Infinity) {
  if (!start && end === Infinity) return ''
  const isOpenAt = (now: number) => start <= now && now <= end
  // Only who would be refused waits for the platform's time.
  if (isOpenAt(serverNow()) || isOpenAt(await serverTime())) return ''
  return t(start > serverNow() ? 'lkh.239622991695187968' : 'lkh.239622746160631808')
}

/**
 * Opens a survey where the member may answer it, or the answers that the member gave. These open at any time, also when
 * the survey is over.
 */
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
