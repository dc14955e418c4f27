import { promiseTimeout } from '@vueuse/shared'
import { toRaw } from 'vue'
import { courseAPI, type CourseDetail } from '@/api/courseStudy'
import type { PriceInfo } from '@/api/payments'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { reasonOf } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { openWith } from '@/commons/items/handOver'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { t } from '@/commons/texts/i18n'
import { isPreview } from '@/commons/settings/preview'
import { rootVm } from '@/commons/rootView'
import { sendUnsent } from '@/commons/keeping/unsent'
import { plainDay } from '@/commons/formats/time'
import { toast } from '@/commons/feedback/toast'
import { sideAnswer, within } from '@/commons/utils/calls'
import type { Context } from '../types'
import { mayCost } from './askForCourse'
import { lastCommitsSettled } from './lastCommits'
import type { ProgressLoad } from './progress'
import type { CourseInfo, CourseSource, StudyState } from './state'

type StudyContext = Context<StudyState>

export interface CourseOpening extends CourseSource {
  vm?: unknown
  title?: string
  /** Where the member came from, as study records count it. */
  entrance?: number | string
  /** Opens it for watching on trial. */
  isCoursePreview?: boolean | string
  knowledgePaymentEnable?: number | string | boolean
  subjectId?: string
  /** "subject": the course takes the place of the page that opens it. "homeCard": it leads back to the course list. */
  fromOrigin?: string
  /** The resource that was studied last without network. */
  offlineCurrentResourceId?: string
  dontNeedRegister?: boolean
  /** The course page itself loads its course again: no change of route. */
  isReload?: boolean
}

interface CourseLoad extends CourseSource {
  body: CourseDetail
  isPerview?: boolean
  /** Courses of the resource platform, and those that are not published yet, cost nothing. */
  isSold?: boolean
  offlineCurrentResourceId?: string
  dontNeedRegister?: boolean
}

/** The course is published for computers only. */
class ComputerOnly extends Error {}
export const isForComputers = (failure: unknown) => failure instanceof ComputerOnly

/** Why a course did not open, in the member's words. */
export const whyNotOpened = (failure: unknown): string =>
  isForComputers(failure) ? t('lkh.client.study.computerOnly') : reasonOf(failure, t('lkh.1065576'))

const withValue = <T>(record: Record<string, T>) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined && value !== ''))

const isRegistered = ({ studyProgress }: CourseDetail, type: CourseSource['type']) =>
  Boolean(studyProgress?.id) || Number(type) === 5 || Number(type) === 6

function infoOf(body: CourseDetail): CourseInfo {
  const { courseChapters, courseAttachments, coverPath, releaseOrg, shelveTime, businessType, ...same } = body
  return {
    ...same,
    cover: coverPath,
    releaseOrg: releaseOrg?.name ?? '',
    releaseTime: plainDay(shelveTime),
    sourceType: businessType,
    isRegisterCourse: Boolean(body.studyProgress?.id),
  }
}

const longestWait = 5000

/** The record only: whoever opens the course registers the member, once. */
async function fetchCourse(
  courseId: string,
  { isPerview, ...query }: { isPerview?: boolean; type?: CourseSource['type']; versionId?: string } = {},
) {
  // What earlier visits still owe belongs to the progress that this one starts from. A poor line holds up no course.
  await within(lastCommitsSettled().then(sendUnsent), longestWait)
  const path = isPerview ? courseAPI.coursePreviewlUrl : courseAPI.courseDetailUrl
  return (await request(pathWith(path, { id: courseId }), { params: withValue(query) })).body
}

/** What has to be paid for: the course, or the subject that it is tried from. */
export const soldId = ({
  courseSource: { isTrial, sourceId },
  courseInfo: { id },
}: Pick<StudyState, 'courseSource' | 'courseInfo'>) => (isTrial && sourceId) || id || ''

/**
 * What the course costs the member, as far as that is known after a second. A price that is late or cannot be read stops
 * nobody: the server refuses. On trial the whole subject is what may have to be paid.
 */
async function priceOf({ state, commit, dispatch }: StudyContext, source: CourseSource): Promise<PriceInfo> {
  const { courseId, sourceId, isTrial } = source
  const subjectId = isTrial && sourceId
  let price: PriceInfo = { tipStatus: subjectId ? 0 : 1 }
  if (subjectId || mayCost(source))
    await sideAnswer(dispatch('getGoodsPriceInfo', { id: subjectId || courseId }), now => {
      price = now
      if (toRaw(state.courseSource) === source) commit('SET_PRICE_INFO', now)
    })
  return price
}

const progressAttempts = 3
const untilNextAttempt = 2000

/** Without it a course looks as if it were new, and study would begin at the start: one lost answer must not do that. */
async function loadProgress({ state, commit, dispatch }: StudyContext, load: ProgressLoad) {
  const isOpen = () => state.courseInfo.id === load.courseId
  for (let attempt = 1; isOpen(); attempt++) {
    const isLoaded = await dispatch('courseProgress', load).then(
      () => true,
      error => console.log('course progress:', error),
    )
    if (isLoaded || attempt === progressAttempts) {
      if (isOpen()) commit('SET_PROGRESS_KNOWN', true)
      return
    }
    await promiseTimeout(untilNextAttempt)
  }
}

/**
 * Makes the course the open one, once the member's new visit is registered, where there is one to register. Until that
 * has succeeded the course before stays as it is. The progress is merged when it comes.
 */
async function openCourse(context: StudyContext, load: CourseLoad, here: ReturnType<typeof thisPage>) {
  const { commit, dispatch } = context
  const { body, offlineCurrentResourceId, dontNeedRegister = false, isPerview, isSold, ...source } = load
  here.mustBeOpen()
  // Who only looks is no learner.
  const registered = !isPerview && isRegistered(body, source.type)
  const rules = isPerview || readStudyRules(context)
  const price = isSold ? await priceOf(context, source) : { tipStatus: 1 }
  const isVisit = registered && price.tipStatus === 1
  await Promise.all([rules, isVisit && !dontNeedRegister && dispatch('registerStudy', source)])
  // The course that is open by now stays as it is.
  here.mustBeOpen()

  commit('RESET_COURSE')
  commit('SET_COURSE_SOURCE', source)
  commit('SET_PRICE_INFO', price)
  commit('SET_COURSE_REGISTERINFO', registered)
  commit('SET_COURSE_INFO', infoOf(body))
  const chapters = (body.courseChapters ?? []).map(chapter => ({
    ...chapter,
    // Chapters that are still empty may come without a list. On trial every section may be watched.
    courseChapterSections: (chapter.courseChapterSections ?? []).map(section =>
      source.isTrial ? { ...section, isTrialWatch: 1 } : section,
    ),
  }))
  commit('SET_COURSE_CHAPTERS', chapters)
  commit('SET_COURSE_ATTACHMENTS', body.courseAttachments ?? [])
  const currentResourceId = offlineCurrentResourceId ?? body.studyProgress?.currentResourceId
  if (isVisit && dontNeedRegister) return commit('SET_PROGRESS_KNOWN', true)
  loadProgress(context, { ...source, isPerview, chapters, currentResourceId })
}

/** The company's rules that study goes by, on whichever page. What comes later counts from then on. */
const readStudyRules = ({ dispatch }: StudyContext) =>
  Promise.all([
    within(dispatch('promptlyConfig', ['preventConfig'])),
    within(dispatch('readStudyGuards')),
    sideAnswer(dispatch('getCourseRule')),
  ])

/**
 * Loads a course into the page that is open. The page stays with the old one when this fails. Pages of the resource
 * platform say by themselves what failed.
 */
async function getCourseInfo(
  context: StudyContext,
  {
    versionId,
    resourcesPlat,
    ...source
  }: CourseSource & { isPerview?: boolean; versionId?: string; resourcesPlat?: boolean },
): Promise<CourseDetail> {
  const here = thisPage()
  try {
    const { courseId, isPerview, type, isSupervise } = source
    const body = await fetchCourse(courseId, {
      isPerview,
      type,
      versionId: isSupervise ? versionId : undefined,
    })
    if (resourcesPlat && body.publishClient === 1) throw new ComputerOnly()
    await openCourse(context, { ...source, body }, here)
    return body
  } catch (failure) {
    if (!resourcesPlat) await tell({ message: whyNotOpened(failure) })
    throw failure
  }
}

/** Registers the member where due, stores the course and shows its page. Rejects when the course does not open. */
async function dealCourseInfo(
  context: StudyContext,
  opening: CourseOpening & { courseInfoRes: CourseDetail; query?: Record<string, any> },
): Promise<void> {
  const here = thisPage()
  const { courseId: id, courseInfoRes: body, query, type, isRequired, sourceId } = opening
  if (isPreview()) {
    await rootVm.$router.push({ name: 'previewCourseDetail', params: { id }, query })
    return
  }
  const { isSupervise, offlineCurrentResourceId, dontNeedRegister } = opening
  const isTrial = Boolean(opening.isCoursePreview) && Number(type) === 6
  const { homeConfigId } = query ?? {}
  const source = { courseId: id, type, isRequired, sourceId, homeConfigId, isSupervise, isTrial }
  await openCourse(
    context,
    { ...source, body, offlineCurrentResourceId, dontNeedRegister, isSold: true },
    here,
  )
  if (opening.isReload) return
  const { knowledgePaymentEnable, fromOrigin } = opening
  await openWith(
    { name: 'course-detail-index', params: { id }, query },
    withValue({ type, isRequired, sourceId, knowledgePaymentEnable, isSupervise, fromOrigin }),
    fromOrigin === 'subject',
  )
}

/**
 * The one way into a course, from wherever it is named. True when it is open; otherwise the member has been told why.
 * The course page says that itself where it reads its course again: there a failure rejects.
 */
async function validateCourseInfo({ dispatch }: StudyContext, opening: CourseOpening): Promise<boolean> {
  const { courseId, type, entrance, homeConfigId, isCoursePreview } = opening
  const subjectId = opening.subjectId ?? (Number(type) === 6 ? opening.sourceId : undefined)
  const query = withValue({
    entrance,
    homeConfigId,
    subjectId,
    isCoursePreview: isCoursePreview ? 'true' : undefined,
  })
  // The page asks visitors to sign in, and opens after that.
  if (!rootVm.isLogin && !isPreview() && !opening.isReload) {
    await rootVm.$router.push({ name: 'course-detail-index', params: { id: courseId }, query })
    return false
  }
  const here = thisPage()
  try {
    await whileBusy(async () => {
      const courseInfoRes = await fetchCourse(courseId, { type })
      here.mustBeOpen()
      if (courseInfoRes.publishClient === 1) throw new ComputerOnly()
      await dispatch('dealCourseInfo', { ...opening, courseInfoRes, query })
    })
    return true
  } catch (failure) {
    console.log('course opening:', failure)
    if (opening.isReload) throw failure
    toast(whyNotOpened(failure))
    return false
  }
}

export const openingActions = { validateCourseInfo, dealCourseInfo, getCourseInfo }
