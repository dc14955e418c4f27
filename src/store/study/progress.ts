import {
  courseAPI,
  sectionTypes,
  type CourseChapter,
  type CourseSection,
  type FinishStatus,
  type SectionExam,
  type SectionProgress,
} from '@/api/courseStudy'
import { superviseAPI } from '@/api/supervise'
import { postJson, read, request } from '@/commons/http/client'
import type { Context, RootState } from '../types'
import type { ResourceStudyConfig } from '../activityHome'
import type { CourseSource, StudyState } from './state'

type StudyContext = Context<StudyState>

export interface ProgressLoad extends CourseSource {
  chapters: CourseChapter[]
  isPerview?: boolean
  currentResourceId?: string
}

export const sectionsOf = (chapters: readonly CourseChapter[]) =>
  chapters.flatMap(({ courseChapterSections }) => courseChapterSections)

const idsOf = (sections: readonly CourseSection[]) => sections.map(({ resourceId }) => resourceId).join(',')

/** Some entrances are counted: then each commit contains them. */
export const entranceOf = ({ course: { entrance, uuid } }: StudyState) =>
  entrance ? { entrance: Number(entrance), singleMark: uuid } : {}

/** Who computes the progress of courses from the resource platform: 1 the client, 2 that platform. */
export function courseShowRule(config: ResourceStudyConfig | string): string {
  const { courseShowRule: rule } = typeof config === 'string' ? JSON.parse(config || '{}') : config
  return String(rule ?? '')
}

/** Whether the resource platform computes the progress of this document. */
export function isCountedElsewhere({ study, activityHome }: RootState, isCloud?: number): boolean {
  const { source, resourceDisplay } = study.courseInfo
  if (source !== 10 || courseShowRule(activityHome.sResourceStudyConfig) !== '2') return false
  return resourceDisplay === 0 || isCloud === 2
}

const progressFields = [
  'finishStatus',
  'lessonLocation',
  'completedLocation',
  'completedRule',
  'completedRate',
  'studyTotalTime',
] as const

/** Copies the returned fields to the sections. Missing ones keep their value. */
function merge(sections: readonly CourseSection[], progress: readonly SectionProgress[]) {
  for (const item of progress) {
    const known = Object.fromEntries(
      progressFields
        .map(field => [field, item[field]])
        .filter(([, value]) => value !== undefined && value !== null),
    )
    for (const section of sections) if (section.resourceId === item.resourceId) Object.assign(section, known)
  }
}

/**
 * Merges a response that may be stale. Study time only grows: if the response has less than the section, the member has
 * studied meanwhile, and the response is ignored.
 */
function mergeAsked(sections: readonly CourseSection[], progress: readonly SectionProgress[]) {
  const isOutdated = (item: SectionProgress) =>
    sections.some(
      ({ resourceId, studyTotalTime }) =>
        resourceId === item.resourceId && (studyTotalTime ?? 0) > (item.studyTotalTime ?? 0),
    )
  merge(
    sections,
    progress.filter(item => !isOutdated(item)),
  )
}

async function mergeExams(sections: readonly CourseSection[]) {
  const exams = sections.filter(({ sectionType }) => sectionType === sectionTypes.exam)
  if (!exams.length) return
  try {
    const infos = await read(courseAPI.basicExamByIds, { ids: idsOf(exams) })
    for (const section of exams) {
      const { showAnswerRule, examRegist = {} } = infos.find(({ id }) => id === section.resourceId) ?? {}
      const { topScore, passStatus, examTimes: examedTimes } = examRegist
      Object.assign(section, { topScore, showAnswerRule, passStatus, examedTimes } satisfies SectionExam)
    }
  } catch (error) {
    console.log('exams of the course:', error)
  }
}

/** Supervised study has separate progress. */
async function fetchProgress(
  { courseId, isSupervise, sourceId }: CourseSource,
  resourceIds: string,
): Promise<SectionProgress[]> {
  if (isSupervise) {
    const params = { subjectId: sourceId, courseId }
    return (await request(superviseAPI.superviseCourseProgress, { params })).body
  }
  return (await postJson(courseAPI.courseProgressUrl, { courseId, resourceIds })).body
}

/** Loads the progress of all sections, and sets the one to continue with. */
async function courseProgress({ state, commit, dispatch, rootState }: StudyContext, load: ProgressLoad) {
  const { chapters, courseId, isPerview, currentResourceId } = load
  const sections = sectionsOf(chapters)
  const resourceIds = idsOf(sections)
  commit('SET_RESOURCEIDS', resourceIds)
  if (!sections.length) return
  const progress = await fetchProgress(load, resourceIds)

  const cloudPage = sections
    .filter(({ sectionType, isCloud }) => sectionType === sectionTypes.url && isCloud === 2)
    .at(-1)
  // This rule also says who computes the progress of the course's documents.
  if (cloudPage || state.courseInfo.source === 10) await dispatch('rulesKnown', ['study'])
  if (cloudPage && !isPerview && courseShowRule(rootState.activityHome.sResourceStudyConfig) === '2') {
    const reached = progress.find(({ resourceId }) => resourceId === cloudPage.resourceId)
    if (reached?.finishStatus !== 2)
      dispatch('updateClientProgress', { resourceId: courseId, resourceType: 1, type: 2 }).catch(error =>
        console.log('client progress:', error),
      )
  }
  // Use the store's sections, as only these are reactive. Another course may be open now.
  if (state.courseInfo.id !== courseId) return
  const stored = sectionsOf(state.courseChapters)
  mergeAsked(stored, progress)
  // Don't wait for the exams' results.
  if (!isPerview) void mergeExams(stored)
  if (currentResourceId && state.courseInfo.id === courseId)
    commit('SET_CURRENT_RESOURCEID', currentResourceId)
}

async function updateCourseProgress({ state }: StudyContext, withExams: boolean = false): Promise<void> {
  const { id } = state.courseInfo
  const sections = sectionsOf(state.courseChapters)
  if (!id || !sections.length) return
  mergeAsked(sections, await fetchProgress({ ...state.courseSource, courseId: id }, idsOf(sections)))
  if (withExams) await mergeExams(sections)
}

/** The progress of the last studied resource. */
async function getCourseProgress({ state, commit }: StudyContext): Promise<SectionProgress[] | null | false> {
  const { id, studyProgress } = state.courseInfo
  if (!id || !studyProgress?.currentResourceId) return null
  try {
    const progress = await fetchProgress(
      { ...state.courseSource, courseId: id },
      studyProgress.currentResourceId,
    )
    if (Array.isArray(progress) && progress.length) commit('SET_COURSE_PROGRESS', progress)
    return progress
  } catch {
    return false
  }
}

function changeProgress(
  { state }: StudyContext,
  { progress }: { progress: SectionProgress[]; isSupervise?: boolean },
): void {
  merge(sectionsOf(state.courseChapters), progress)
}

/** Makes the resource platform compute the progress again. Its error 40919 means that it is too early for that. */
async function updateClientProgress(
  _: StudyContext,
  params: { resourceId: string; resourceType: 1 | 2; type: 1 | 2 },
): Promise<{ finishStatus?: FinishStatus }> {
  return (await postJson(courseAPI.updateClientProgress, params)).body
}

export const progressActions = {
  courseProgress: courseProgress as (context: StudyContext, load: ProgressLoad) => Promise<void>,
  updateCourseProgress,
  getCourseProgress,
  changeProgress,
  updateClientProgress,
}
