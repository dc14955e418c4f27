/*
 * Sends the requests around a course that are not about progress: registration, topics, the
 * collection, categories, the download setting and the next course. Results are returned,
 * committed to the study state, or both. Collecting and cancelling share `collectId`: the first
 * stores the id that the second needs. A failed request rejects to the caller, except when
 * cancelling a collection or reading the download setting.
 */
import { courseAPI, type NextCourse, type CourseTopic } from '@/api/courseStudy'
import type { CollectForm } from '@/api/knowledge'
import { systemAPI } from '@/api/system'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { t } from '@/commons/texts/i18n'
import { treeFrom } from '@/commons/utils/lists'
import { toast } from '@/commons/feedback/toast'
import { ruleValue } from '../rules'
import type { Context } from '../types'
import type { CourseSource, StudyState } from './state'

type StudyContext = Context<StudyState>

/**
 * Fetches full topics for records that only carry ids, in one request: "a" and "b" are asked for
 * as "a,b". An empty list gives an empty result without a request.
 */
export async function topicsNamed(named: readonly { topicId: string }[]): Promise<CourseTopic[]> {
  const ids = named.map(({ topicId }) => topicId).join(',')
  return ids ? (await request(systemAPI.topicIds, { params: { ids } })).body : []
}

/** The topics of a course or subject. */
export const topicsOf = async (id: string): Promise<CourseTopic[]> =>
  topicsNamed((await request(pathWith(courseAPI.courseTopicUrl, { id }))).body)

export const serviceActions = {
  async registerStudy(
    _: StudyContext,
    { courseId, type, isRequired, sourceId, homeConfigId }: CourseSource,
  ): Promise<HttpResponse> {
    // Only truthy values are sent. With type 5 and `isRequired` 0 the form has `type` but no
    // `isRequired`, while the string "0" would be sent.
    const optional = Object.entries({ type, isRequired, sourceId, homeConfigId }).filter(([, value]) => value)
    return postForm(courseAPI.registerStudyUrl, { courseId, ...Object.fromEntries(optional) })
  },

  async getStudyTopics({ commit }: StudyContext, courseId: string): Promise<CourseTopic[]> {
    // `topicsOf` makes two requests in turn, and nothing is committed unless both succeed.
    const topics = await topicsOf(courseId)
    commit('SET_COURSE_TOPICS', topics)
    return topics
  },

  /** Adds an item to the member's collection. The store keeps the new record's id, to remove it again. */
  async collect({ commit }: StudyContext, item: CollectForm): Promise<{ id: string }> {
    const { body } = await postForm(courseAPI.systemCollectUrl, item)
    commit('SET_STUDY_COLLECT_ID', body.id)
    return body
  },

  /** Removes the item that was added last. Returns whether that has worked. */
  async cancelCollect({ state, commit }: StudyContext): Promise<boolean> {
    try {
      await request(pathWith(courseAPI.favourite, { id: state.collectId }), {
        method: 'delete',
        emulateJSON: true,
      })
      // The id is cleared only after the server has removed the record, so after a failure it is
      // still there for another attempt.
      commit('SET_STUDY_COLLECT_ID', '')
      toast(t('lkh.client.study.favouriteRemoved'))
      return true
    } catch (error) {
      console.log('collection:', error)
      return false
    }
  },

  async getCategoryChildren(
    { commit }: StudyContext,
    { id, organizationId }: { id: string | number; organizationId: string },
  ): Promise<void> {
    const { body } = await request(courseAPI.categoryChildren, {
      params: { parentId: id, organizationId },
    })
    // The same id serves as `parentId` in the request and as the starting point for `treeFrom`;
    // the two have to match.
    commit('SET_CATEGORY_CHILDREN', treeFrom(body, id))
  },

  /** Whether the company allows members to download courses. */
  async getDownloadBtnConfig(
    { commit, dispatch }: StudyContext,
    query: { key: 'APP_FUNCTION_CONFIG'; organizationId: string },
  ): Promise<void> {
    // A failed lookup becomes undefined here, so this action does not reject because of it and a
    // value is still committed below.
    const { courseDownload } = ruleValue<{ courseDownload?: number | string }>(
      await dispatch('getRuleConfig', query).catch(() => undefined),
      {},
    )
    // The setting may arrive as 1 or "1". If it is missing, `Number` gives NaN and false is
    // stored.
    commit('SET_DOWNLOAD_BTN_CONFIG', Number(courseDownload) === 1)
  },

  /** Whether the course counts as finished in its subject. */
  async courseHasFinished(
    _: StudyContext,
    params: { resourceId: string; sectionType: '10'; courseId: string },
  ): Promise<{ success: boolean }> {
    // The answer is an object, which is truthy even for an unfinished course, so callers have to
    // read `success`.
    return (await request(courseAPI.courseHasFinished, { params })).body
  },

  /** The next course of the subject. The record has no `resourceId` if there is none. */
  async checkCourseJump(
    _: StudyContext,
    params: { resourceId: string; courseId: string; knowledgePaymentEnable?: unknown },
  ): Promise<NextCourse> {
    return (await request(courseAPI.checkCourseJump, { params })).body
  },
}
