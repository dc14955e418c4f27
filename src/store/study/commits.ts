import {
  courseAPI,
  type CourseSection,
  type DocProgressBody,
  type ProgressCommitResult,
  type SectionProgress,
  type VideoProgressBody,
} from '@/api/courseStudy'
import { errorCodeOf } from '@/commons/feedback/failure'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { rootVm } from '@/commons/rootView'
import type { Context } from '../types'
import { courseShowRule, entranceOf, isCountedElsewhere } from './progress'
import type { StudyState } from './state'
import { isTold, tellRefusal, tellTimeLimit } from './tips'

type StudyContext = Context<StudyState>

/** A section. `createTime` is the start of its study, if that is sent later. */
export type StudiedSection = Pick<CourseSection, 'id' | 'courseId'> & { createTime?: number }

/**
 * The progress of an earlier visit that was not sent. It has no log id if the visit ended before the server had
 * responded.
 */
export type LateProgress = (VideoProgressBody | DocProgressBody) & {
  section: StudiedSection
  isDocument?: boolean
  mark?: string
}

/**
 * Study on two devices at once is refused. This study was finished before the other device started, so it is valid: the
 * error without a code makes it stay in the outbox, until the other device is done.
 */
function waitForOtherDevice(failure: unknown): never {
  throw errorCodeOf(failure) === 40920 ? new Error('The member studies on another device') : failure
}

/** After this many milliseconds a request counts as lost. Sending it again does not count the study twice. */
const timeout = 20_000

const withEntrance = <T extends object>({ state }: StudyContext, body: T) => ({
  ...body,
  ...entranceOf(state),
})

const mergedFields = ({
  resourceId,
  finishStatus,
  lessonLocation,
  completedRule,
  completedRate,
  studyTotalTime,
}: ProgressCommitResult): SectionProgress => ({
  resourceId,
  finishStatus,
  lessonLocation,
  completedRule,
  completedRate,
  studyTotalTime,
})

export const commitActions = {
  /**
   * Registers the member at the first study, and opens a study log. Does nothing before the course is paid for.
   * `createTime` is the start of offline study, which gets its own log.
   */
  async beginStudyLog(
    { state, commit, dispatch }: StudyContext,
    { id, courseId, createTime }: StudiedSection,
  ): Promise<string | undefined> {
    const { courseSource, priceInfo, course } = state
    // A view that is being closed may call this when the next course is already open. That course must not be registered.
    const isOpen = courseSource.courseId === courseId
    if (isOpen && priceInfo.tipStatus !== 1) return undefined
    if (isOpen && !course.isRegisterCourse) {
      await dispatch('registerStudy', courseSource)
      commit('SET_COURSE_REGISTERINFO', true)
      rootVm.basePointNetRequest({ action_type: 'learning', business_type: 'course', itemid: courseId })
    }
    if (createTime) commit('SET_LOCAL_CREATE_TIME', createTime)
    return (await dispatch('startProgress', id)).body.id
  },

  /** Opens a study log. Its id has to be in each commit of progress. */
  async startProgress(
    { state, commit }: StudyContext,
    sectionId: string,
  ): Promise<HttpResponse<{ id: string }>> {
    const createTime = state.localCreateTime || undefined
    commit('SET_LOCAL_CREATE_TIME', 0)
    const reply = await request(pathWith(courseAPI.startProgressUrl, { id: sectionId }), {
      params: { clientType: 1, createTime },
      timeout,
    })
    if (reply.body.id) commit('SET_STUDY_LOG_ID', { key: sectionId, val: reply.body.id })
    return reply
  },

  async commitVideoProgress(
    context: StudyContext,
    { isSupervise, ...body }: VideoProgressBody,
  ): Promise<HttpResponse<ProgressCommitResult>> {
    const path = body.useNewRule ? courseAPI.updateProgressUrl : courseAPI.videoProgressUrl
    const reply = await postForm<ProgressCommitResult>(path, withEntrance(context, body), { timeout })
    const { completedLocation } = reply.body
    // The progress of supervised sections comes from the supervision service.
    if (!isSupervise && reply.body.resourceId)
      context.dispatch('changeProgress', { progress: [{ ...mergedFields(reply.body), completedLocation }] })
    return reply
  },

  /**
   * Sends the progress that an earlier visit could not send. Only its study time is added. The position may be stale, as
   * the member may have continued on another device.
   */
  async commitLateProgress(
    { dispatch }: StudyContext,
    { section, isDocument, lessonLocation: _, ...body }: LateProgress,
  ): Promise<void> {
    const logId = body.logId ?? (await dispatch('beginStudyLog', section))
    // Nothing is counted before the course is paid for.
    if (!logId) return
    const path = isDocument ? courseAPI.docProgressUrl : courseAPI.videoProgressUrl
    const late = { ...body, logId, flush: true }
    const sent = postForm(body.useNewRule ? courseAPI.updateProgressUrl : path, late, { timeout })
    const reply = await sent.catch(waitForOtherDevice)
    await dispatch('changeProgress', { progress: [reply.body] })
  },

  /** Resolves to `undefined` if the resource platform computes the progress itself. */
  async commitDocProgress(
    context: StudyContext,
    body: DocProgressBody,
  ): Promise<ProgressCommitResult | undefined> {
    const { state, rootState, dispatch } = context
    if (isCountedElsewhere(rootState, body.isCloud ?? state.activeSectionData.isCloud)) return undefined
    const path = body.useNewRule ? courseAPI.updateProgressUrl : courseAPI.docProgressUrl
    try {
      const { body: result } = await postForm<ProgressCommitResult>(path, withEntrance(context, body))
      if (result.resourceId) dispatch('changeProgress', { progress: [mergedFields(result)] })
      tellTimeLimit(result)
      return result
    } catch (failure) {
      const code = errorCodeOf(failure)
      if (isTold(code)) tellRefusal(code)
      throw failure
    }
  },

  /** Progress on a page of the resource platform. */
  async commitOutUrlProgress(
    context: StudyContext,
    params: {
      resourceId: string
      resourceType: 1 | 2
      type?: number
      sourceId?: string
      flush?: true
      action?: 'cancel'
      [field: string]: unknown
    },
  ): Promise<HttpResponse<ProgressCommitResult> | undefined> {
    const isComputedThere = courseShowRule(context.rootState.activityHome.sResourceStudyConfig) === '2'
    if (isComputedThere && params.action === 'cancel') {
      const { resourceId, resourceType } = params
      await context.dispatch('updateClientProgress', { resourceId, resourceType, type: 2 })
      return undefined
    }
    return postForm(courseAPI.docProgressUrl, withEntrance(context, params))
  },
}
