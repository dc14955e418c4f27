import { activityAPI } from '@/api/activity'
import type { AssessmentRow, SurveyForm, SurveyPaper, SurveyRowItem } from '@/api/surveys'
import { postForm, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { openSurvey } from './opening'

interface Caller {
  vm?: unknown
  /** The survey's name, if the caller knows it. */
  title?: string
}

const actions = {
  /** Opens a survey that is an activity on its own. */
  research_activity_access: (
    _: unknown,
    {
      researchQuestionaryId,
      title,
    }: Caller & { researchQuestionaryId: string; branchId?: string; meActivity?: boolean },
  ): Promise<void> => openSurvey({ id: researchQuestionaryId, title, isActivityResearch: true }),

  /** Opens a survey that belongs to a class, a live class or a course. The member returns there afterwards. */
  before_research: (
    _: unknown,
    {
      id,
      title,
      businessId,
      start,
      end,
      index,
      sectionId,
    }: Caller & {
      id: string
      businessId?: string
      businessIds?: string
      start?: number
      end?: number
      type?: number | 'course'
      sectionId?: string
      status?: number
      classStartTime?: number
      index?: number
    },
  ): Promise<void> =>
    openSurvey({ id, title, businessId, start, end, index, sectionId, isActivityResearch: false }),

  /** Opens a training class's own survey, from the list of its tasks. */
  beforeTranResearch: (
    _: unknown,
    {
      data: { resourceId, ownerId, classId, businessName, startTime, endTime },
    }: Caller & {
      data: {
        resourceId: string
        /** The class. */
        ownerId?: string
        classId?: string
        businessName?: string
        startTime?: number
        endTime?: number
        [field: string]: unknown
      }
    },
  ): Promise<void> =>
    openSurvey({
      id: resourceId,
      title: businessName,
      businessId: ownerId ?? classId,
      start: startTime,
      end: endTime,
      isActivityResearch: false,
      isOfClass: true,
    }),

  /** Loads a survey. Each kind has its own path. */
  getResearchListAction: (
    _: unknown,
    address: string,
  ): Promise<HttpResponse<{ researchQuestionary: SurveyPaper }>> => request(address),
  submitDataResearchAction: (
    _: unknown,
    { api, data }: { api: string; data: SurveyForm },
  ): Promise<HttpResponse<{ researchRecordId: string }[]>> => postForm(api, data),

  getResearchDataListAction: async (
    _: unknown,
    params: { size: number; pageNum: number; status: number },
  ): Promise<SurveyRowItem[]> => (await request<SurveyRowItem[]>(activityAPI.res.list, { params })).body,
  /** Loads all assessments of a class. */
  getAssessDataListAction: async (
    _: unknown,
    params: { classId: string; memberId: string },
  ): Promise<AssessmentRow[]> =>
    (await request<AssessmentRow[]>(activityAPI.res.assessments, { params })).body,
}
export default actions
