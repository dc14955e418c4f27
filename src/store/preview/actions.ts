/*
 * Sends the read requests behind previews of courses, subjects and news, and returns what arrives
 * to the caller. The lists are read directly, while a subject's details go through `loadSubject`,
 * which gets the store's context and a function that makes the request. `index.ts` imports these
 * actions dynamically and names each in an array, so a new or renamed action has to be entered
 * there too.
 */
import { courseAPI } from '@/api/courseStudy'
import type { NewsItem } from '@/api/home'
import { newsAPI, type NewsCategory } from '@/api/news'
import type { Page } from '@/api/records'
import { subjectAPI, type StudyRow, type SubjectDetail, type SubjectRow } from '@/api/subject'
import { read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { loadSubject, type SubjectOpening } from '../study/subject'
import type { Context } from '../types'

export default {
  getCourseList: (_: Context, { params }: { params: object }): Promise<Page<StudyRow>> =>
    read(courseAPI.courseListPreview, params),

  getSubjectList: (_: Context, { params }: { params: object }): Promise<Page<SubjectRow>> =>
    read(subjectAPI.subjectListUrlPreview, params),

  getSubjectHotList: (
    _: Context,
    params: { companyId: string; limit: number; publishClient: number },
  ): Promise<SubjectRow[]> => read(subjectAPI.subjectHotListPreview, params),

  /** Like `getSubjectInfoDetail`, but also for visitors. */
  getSubjectInfoDetail: (
    context: Context,
    { subjectId }: SubjectOpening,
  ): Promise<'failed' | HttpResponse<SubjectDetail>> =>
    loadSubject(context, () => request(pathWith(subjectAPI.subjectInfoPreview, { id: subjectId }))),

  getNewsCategory: (_: Context, params: { organizationId: string }): Promise<NewsCategory[]> =>
    read(newsAPI.categoryListPreview, params),

  // The chosen category is sent as `categoryId`, the rest unchanged: `{ page: 1, id: 'a',
  // activeId: 'b' }` becomes `{ page: 1, id: 'a', categoryId: 'b' }`.
  getNewsList: (
    _: Context,
    { activeId, ...params }: { page: number; pageSize: number; id: string; activeId: string; bool?: string },
  ): Promise<Page<NewsItem>> => read(newsAPI.newsList, { ...params, categoryId: activeId }),
}
