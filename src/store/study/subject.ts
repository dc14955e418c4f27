import type { FinishStatus } from '@/api/courseStudy'
import { courseAPI } from '@/api/courseStudy'
import {
  subjectAPI,
  subjectSectionTypes,
  type PlainChapter,
  type SectionFacts,
  type SubjectChapter,
  type SubjectDetail,
  type SubjectRank,
  type SubjectSection,
  type SubjectTypeLookup,
} from '@/api/subject'
import type { Page } from '@/api/records'
import { superviseAPI } from '@/api/supervise'
import { whileBusy } from '@/commons/feedback/busy'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { newestOnly } from '@/commons/utils/calls'
import type { Context } from '../types'
import type { StudyState, SubjectInfo } from './state'
import { detailsOf, fetchDetails } from './subjectDetails'
import { isSectionFinished } from './subjectOrder'

type StudyContext = Context<StudyState>

/** What the caller knows about the subject that it opens. `type` and `sourceId` name the item that it belongs to. */
export interface SubjectOpening {
  subjectId: string
  type?: number | string
  isRequired?: number | string
  sourceId?: string
}

interface ChapterLoad {
  subjectInfo: Partial<SubjectInfo>
  subjectId: string
  isSupervise?: boolean
}

/** The status icon on the page with the chapters. */
interface ShownStatus {
  statusLoad: string
  statusShow: boolean
}

/** Returned if another subject was opened meanwhile. */
export const overtaken = 'failed'

const turns = newestOnly()
/** Loads a subject and stores it as the open one, unless another one was opened meanwhile. */
export async function loadSubject(
  { commit }: Pick<StudyContext, 'commit'>,
  ask: () => Promise<HttpResponse<SubjectDetail>>,
): Promise<typeof overtaken | HttpResponse<SubjectDetail>> {
  const isNewest = turns.begin()
  const reply = await ask()
  if (!isNewest()) return overtaken
  // A subject that is only a link has nothing to show, so the previous one stays.
  if (!reply.body.url) commit('SET_SUBJECT_INFO', { ...reply.body, cover: reply.body.coverPath })
  return reply
}

const sectionsOf = (chapters: readonly SubjectChapter[] = []) =>
  chapters.flatMap(({ courseChapterSections }) => courseChapterSections ?? [])

async function fetchChapters(
  { getters, rootState, dispatch }: Pick<StudyContext, 'getters' | 'rootState' | 'dispatch'>,
  { subjectInfo: { versionId, isRegister }, subjectId, isSupervise }: ChapterLoad,
  isReload: boolean,
): Promise<SubjectChapter[]> {
  if (!isSupervise && !isReload) await dispatch('rulesKnown', ['payment'])
  const params = isSupervise
    ? { subjectId }
    : {
        courseId: subjectId,
        versionId,
        isRegister,
        ...(isReload
          ? { cache: Date.now() }
          : // Undefined while the setting is unknown: "false" would hide the sections that have a trial.
            { knowledgePaymentEnable: rootState.sys.payConfig && getters.payConfigIsOpen }),
      }
  const path = isSupervise ? superviseAPI.superviseChapterProgress : subjectAPI.subjectDetailUrl
  const { body } = await request<PlainChapter[]>(path, { params })
  return (body || []).map((chapter, index) => ({
    ...chapter,
    name: chapter.name || t('lkh.client.study.chapter', [index + 1]),
    courseChapterSections: (chapter.courseChapterSections ?? []).map(section => ({
      ...section,
      progress: section.progress
        ? { ...section.progress, finishStatus: section.progress.finishStatus ?? 1 }
        : { finishStatus: 0 },
    })),
  }))
}

export const subjectActions = {
  async getSubjectType(_: StudyContext, id: string): Promise<SubjectTypeLookup> {
    return (await request(subjectAPI.getSubjectType, { params: { id } })).body
  },

  /** Resolves to "failed" if another subject was opened meanwhile. Rejects after an error. */
  getSubjectInfoDetail(
    context: StudyContext,
    {
      subjectId,
      resourcesPlat,
      isLevelMap,
    }: SubjectOpening & { resourcesPlat?: boolean; isLevelMap?: boolean },
  ): Promise<typeof overtaken | HttpResponse<SubjectDetail>> {
    const params = resourcesPlat ? { resourcesPlat } : undefined
    return loadSubject(context, () =>
      isLevelMap
        ? request(subjectAPI.subjectInfoGame, { params: { courseId: subjectId } })
        : request(pathWith(subjectAPI.subjectInfo, { id: subjectId }), { params }),
    )
  },

  /** Registers the member for a subject that is a link. */
  registerSubject: (
    _: StudyContext,
    { subjectId }: { subjectId: string; vm?: unknown },
  ): Promise<HttpResponse> => postForm(subjectAPI.registerSubjectUrl, { subjectId }),

  async newRegisterSubject(
    _: StudyContext,
    { subjectId, type, sourceId, isRequired }: SubjectOpening,
  ): Promise<boolean> {
    const form = type ? { subjectId, type, sourceId, isRequired } : { subjectId }
    const { body } = await whileBusy(() => postForm(subjectAPI.newSubjectRegisterUrl, form))
    return body?.result === 'success'
  },

  async getSubjectChapters(
    context: StudyContext,
    { vm, ...load }: ChapterLoad & { vm?: ShownStatus },
  ): Promise<void> {
    const { state, commit, dispatch } = context
    const { subjectInfo, subjectId } = load
    const show = (status?: string) =>
      vm && Object.assign(vm, status ? { statusLoad: status, statusShow: true } : { statusShow: false })
    let chapters: SubjectChapter[]
    try {
      chapters = await fetchChapters(context, load, false)
    } catch (failure) {
      console.log('chapters of the subject:', failure)
      show('loadError')
      return
    }
    if (state.subjectInfo.id !== subjectInfo.id) return
    show(subjectInfo.id === '' ? 'notDatas' : undefined)
    const waits = chapters.some(chapter => {
      const isOrdered = chapter.learnSequence === 1 || subjectInfo.learnSequence === 1
      return (
        isOrdered &&
        chapter.courseChapterSections.some(
          section => section.sectionType === subjectSectionTypes.course && !isSectionFinished(section),
        )
      )
    })
    if (waits && rootVm.isLogin)
      dispatch('updateClientProgress', { resourceId: subjectId, resourceType: 2, type: 2 }).catch(error =>
        console.log('client progress:', error),
      )
    commit('SET_SUBJECT_CHAPTERS', withChapters(state.subjectInfo, chapters))
    await dispatch('subjectProgress')
  },

  /** Refreshes the chapters and their progress, for example after a section. After an error nothing changes. */
  async updateSubjectChapters(context: StudyContext, load: ChapterLoad): Promise<void> {
    const { state, commit, dispatch } = context
    try {
      const chapters = await fetchChapters(context, load, true)
      // Another subject may be open now.
      if (String(state.subjectInfo.id) !== String(load.subjectId)) return
      keepDetails(sectionsOf(state.subjectInfo.subjectChapters), sectionsOf(chapters))
      commit('SET_SUBJECT_CHAPTERS', withChapters(state.subjectInfo, chapters))
      await dispatch('subjectProgress')
    } catch (failure) {
      console.log('chapters of the subject:', failure)
    }
  },

  /** Adds data about the sections of the open subject, from the services for courses, exams and so on. */
  async subjectProgress({ state, dispatch }: StudyContext): Promise<void> {
    const groups = new Map<number, SubjectSection[]>()
    for (const section of sectionsOf(state.subjectInfo.subjectChapters))
      groups.set(section.sectionType, [...(groups.get(section.sectionType) ?? []), section])
    await Promise.all(
      [...groups].map(async ([sectionType, sections]) => {
        const ids = sections.flatMap(({ resourceId }) => resourceId || []).join(',')
        const details = ids ? await fetchDetails(sectionType, ids).catch(() => undefined) : undefined
        const found = new Map(details?.map(facts => [String(facts.id), facts]))
        const merged = await Promise.all(
          sections.map(obj => {
            const progress = found.get(String(obj.resourceId))
            return progress && dispatch('differ', { obj, progress })
          }),
        )
        // All at once, so that the page only renders once.
        sections.forEach((section, at) => Object.assign(section, merged[at]))
      }),
    )
  },

  differ: async (
    _: StudyContext,
    { obj, progress }: { obj: SubjectSection; progress: SectionFacts },
  ): Promise<Partial<SubjectSection>> => detailsOf[obj.sectionType]?.(progress) ?? {},

  async getSubjectRankMore(
    _: StudyContext,
    params: { businessId: string; page: number; pageSize: number },
  ): Promise<Page<SubjectRank>> {
    return (await request(subjectAPI.subjectRankMore, { params })).body
  },

  /** Counts a visit to a link: a section of a subject, or a subject itself. */
  async commitSubjectUrl(
    _: StudyContext,
    visit: {
      sectionId: string
      beginTime: number
      clientType: number
      finishStatus: number
      completedRate: number
    },
  ): Promise<void> {
    await postForm(subjectAPI.urlstatus, visit)
  },

  /** The member's progress for the items of a list. */
  async getCourseListProgress(
    _: StudyContext,
    ids: string,
  ): Promise<{ courseId: string; finishStatus: FinishStatus }[]> {
    return (await request(courseAPI.listProgress, { params: { ids } })).body
  },
}

const withChapters = (
  subject: Partial<SubjectInfo>,
  subjectChapters: SubjectChapter[],
): Partial<SubjectInfo> => ({
  ...subject,
  subjectChapters,
  chapterTotal: sectionsOf(subjectChapters).length,
})

/** Keeps scores and covers while they are loaded again. */
function keepDetails(before: readonly SubjectSection[], after: readonly SubjectSection[]) {
  const knownSections = new Map(before.map(section => [section.id, section]))
  for (const section of after) {
    const known = knownSections.get(section.id)
    if (known) Object.assign(section, { ...known, ...section })
  }
}
