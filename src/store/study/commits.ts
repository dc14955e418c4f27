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

/** A section, and when its study began where the server learns of that later. */
export type StudiedSection = Pick<CourseSection, 'id' | 'courseId'> & { createTime?: number }

/** What was counted in a visit that is over. Without a log it was over before the server had answered. */
export type LateProgress = (VideoProgressBody | DocProgressBody) & {
  section: StudiedSection
  isDocument?: boolean
  mark?: string
}

/**
 * Study on two devices at once does not count. What was over before the other one began does: it waits until that one is
 * done.
 */
function waitForOtherDevice(failure: unknown): never {
  throw errorCodeOf(failure) === 40920 ? new Error('The member studies on another device') : failure
}

/** What is not answered by then was lost on the way. Sending it again counts nothing twice. */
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
   * Registers the member who studies for the first time, and opens a study log. Nothing before a course is paid for.
   * `createTime`: when study without network began, for a log of its own.
   */
  async beginStudyLog(
    { state, commit, dispatch }: StudyContext,
    { id, courseId, createTime }: StudiedSection,
  ): Promise<string | undefined> {
    const { courseSource, priceInfo, course } = state
    // A view that goes away may still ask when the next course is open already: it must not register that one.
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

  /** Opens a study log: commits name it, and the server counts by it. */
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
    // The supervision service answers for supervised sections.
    if (!isSupervise && reply.body.resourceId)
      context.dispatch('changeProgress', { progress: [{ ...mergedFields(reply.body), completedLocation }] })
    return reply
  },

  /**
   * What an earlier visit could not send. It adds its time; where the member is by now, perhaps on another device, the
   * server knows better.
   */
  async commitLateProgress(
    { dispatch }: StudyContext,
    { section, isDocument, lessonLocation: _, ...body }: LateProgress,
  ): Promise<void> {
    const logId = body.logId ?? (await dispatch('beginStudyLog', section))
    // Nothing counts before a course is paid for.
    if (!logId) return
    const path = isDocument ? courseAPI.docProgressUrl : courseAPI.videoProgressUrl
    const late = { ...body, logId, flush: true }
    const sent = postForm(body.useNewRule ? courseAPI.updateProgressUrl : path, late, { timeout })
    const reply = await sent.catch(waitForOtherDevice)
    await dispatch('changeProgress', { progress: [reply.body] })
  },

  /** Resolves with nothing where the resource platform computes the progress itself. */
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

  /** Study on a page of the resource platform. */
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
