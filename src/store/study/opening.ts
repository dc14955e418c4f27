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
  /** The entrance for study records. */
  entrance?: number | string
  /** Opens the course as a trial. */
  isCoursePreview?: boolean | string
  knowledgePaymentEnable?: number | string | boolean
  subjectId?: string
  /** "subject": the course replaces the page that opens it. "homeCard": going back leads to the list of courses. */
  fromOrigin?: string
  /** The resource of the last offline study. */
  offlineCurrentResourceId?: string
  dontNeedRegister?: boolean
  /** The course page loads its own course again, so the route does not change. */
  isReload?: boolean
}

interface CourseLoad extends CourseSource {
  body: CourseDetail
  isPerview?: boolean
  /** False for courses of the resource platform and unpublished ones, which have no price. */
  isSold?: boolean
  offlineCurrentResourceId?: string
  dontNeedRegister?: boolean
}

/** The course is only available on the website. */
class ComputerOnly extends Error {}
export const isForComputers = (failure: unknown) => failure instanceof ComputerOnly

/** The message for a course that could not be opened. */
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

/** Only loads the course. Whoever opens it registers the member, once. */
async function fetchCourse(
  courseId: string,
  { isPerview, ...query }: { isPerview?: boolean; type?: CourseSource['type']; versionId?: string } = {},
) {
  // Sends the progress of earlier visits first, so that the loaded progress is not stale. There is a timeout for bad
  // networks.
  await within(lastCommitsSettled().then(sendUnsent), longestWait)
  const path = isPerview ? courseAPI.coursePreviewlUrl : courseAPI.courseDetailUrl
  return (await request(pathWith(path, { id: courseId }), { params: withValue(query) })).body
}

/** The id of what is sold: the course, or for a trial its subject. */
export const soldId = ({
  courseSource: { isTrial, sourceId },
  courseInfo: { id },
}: Pick<StudyState, 'courseSource' | 'courseInfo'>) => (isTrial && sourceId) || id || ''

/**
 * The price for the member. If it takes more than a second or fails, the course opens anyway, as the server checks the
 * payment, too. For a trial it is the price of the subject.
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

/**
 * Loads the member's progress, with retries: without it the course would look new, and study would start from the
 * beginning.
 */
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
 * Registers the member's visit, if needed, and then replaces the open course by this one. After an error the previous
 * course stays open. The progress is loaded afterwards.
 */
async function openCourse(context: StudyContext, load: CourseLoad, here: ReturnType<typeof thisPage>) {
  const { commit, dispatch } = context
  const { body, offlineCurrentResourceId, dontNeedRegister = false, isPerview, isSold, ...source } = load
  here.mustBeOpen()
  // A preview does not register the member.
  const registered = !isPerview && isRegistered(body, source.type)
  const rules = isPerview || readStudyRules(context)
  const price = isSold ? await priceOf(context, source) : { tipStatus: 1 }
  const isVisit = registered && price.tipStatus === 1
  await Promise.all([rules, isVisit && !dontNeedRegister && dispatch('registerStudy', source)])
  // The member has left: don't replace the course that is open now.
  here.mustBeOpen()

  commit('RESET_COURSE')
  commit('SET_COURSE_SOURCE', source)
  commit('SET_PRICE_INFO', price)
  commit('SET_COURSE_REGISTERINFO', registered)
  commit('SET_COURSE_INFO', infoOf(body))
  const chapters = (body.courseChapters ?? []).map(chapter => ({
    ...chapter,
    // Empty chapters may lack this list. In a trial, every section may be watched.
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

/** Loads the company's rules for studying. Late ones are used from then on. */
const readStudyRules = ({ dispatch }: StudyContext) =>
  Promise.all([
    within(dispatch('promptlyConfig', ['preventConfig'])),
    within(dispatch('readStudyGuards')),
    sideAnswer(dispatch('getCourseRule')),
  ])

/**
 * Loads a course into the open course page. After an error the page keeps the old course. Pages of the resource platform
 * show their own error message.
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

/** Registers the member if needed, stores the course and opens its page. Rejects if the course cannot be opened. */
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
 * Opens a course; everything that opens courses uses this. Returns true if it has opened; otherwise the member has seen
 * why not. Only for a reload it rejects, as the course page shows the error itself.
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
  // For visitors, the page asks for a sign-in and opens the course afterwards.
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
