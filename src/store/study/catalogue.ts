/*
 * Requests the lists of courses and subjects and the values they can be filtered by. The lists
 * themselves are not stored here: the caller gets them and decides what to commit. Topic types,
 * company names and first-level categories are committed by their actions.
 */
import { courseAPI, type CompanyName, type CourseTopic } from '@/api/courseStudy'
import type { Page } from '@/api/records'
import { subjectAPI, type StudyRow, type SubjectRow, type TopicType } from '@/api/subject'
import { systemAPI } from '@/api/system'
import { read, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import type { Context } from '../types'
import type { StudyState } from './state'

type StudyContext = Context<StudyState>

/** The lists of courses and subjects, and their filters. */
export const catalogueActions = {
  // Resolves to the whole response, so the page is in its `body`. `getSubjectList` does the same,
  // while `getSubjectHotList` returns the rows directly.
  getCourseList: (_: StudyContext, { params }: { params: object }): Promise<HttpResponse<Page<StudyRow>>> =>
    request(courseAPI.courseList, { params }),

  getSubjectList: (
    _: StudyContext,
    { params }: { params: object },
  ): Promise<HttpResponse<Page<SubjectRow>>> => request(subjectAPI.subjectListUrl, { params }),

  async getSubjectHotList(_: StudyContext): Promise<SubjectRow[]> {
    return (await request(subjectAPI.subjectHotList)).body
  },

  async getTopicTypes({ commit }: StudyContext): Promise<TopicType[]> {
    // `read` already yields the content, so there is no `body` to unpack.
    const types = await read(systemAPI.topicType)
    commit('SET_TOPIC_TYPES', types)
    return types
  },

  /** The topics of a type. */
  async getTopic(_: StudyContext, typeId: string): Promise<CourseTopic[]> {
    return (await request(systemAPI.topicList, { params: { typeId } })).body
  },

  async getCompanyNames({ commit }: StudyContext): Promise<CompanyName[]> {
    const { body } = await request(courseAPI.categoryCompanies)
    commit('SET_COMPANY_NAMES', body.companies)
    // One reply fills two fields of the state. The caller gets the companies alone and has to take
    // the number of levels from the state.
    commit('SET_HIERARCHY', body.hierarchy)
    return body.companies
  },

  // Returns nothing; the categories are found in the state once the promise has resolved.
  async getCategoryFirst({ commit }: StudyContext, companyId: string): Promise<void> {
    const { body } = await request(courseAPI.categoryFirst, { params: { companyId } })
    commit('SET_CATEGORY_FIRST', body)
  },
}
