import { knowledgeAPI, type KnowledgeCategory, type KnowledgeForm, type KnowledgeItem } from '@/api/knowledge'
import type { Page } from '@/api/records'
import { systemAPI, type ProtectedFile } from '@/api/system'
import { whileBusy } from '@/commons/feedback/busy'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { sendOnce, sendOrChange, type Marked } from '@/commons/keeping/sendOnce'
import { t } from '@/commons/texts/i18n'
import type { ActionsOf } from '../types'
import { protectedPage } from './protectedPage'
import type { KnowledgeState } from './state'

/** Filters of the list; an empty text means all. */
interface ListQuery {
  page: number
  pageSize: number
  categoryId: string
  type: string
  orderType: string
  /** Always empty. */
  index: ''
}

interface Protected {
  /** The file's id. */
  id: string
  title?: string
  /** The document of the knowledge base that the file belongs to. */
  knowledgeId?: string
  isKnowledge?: boolean
  useCloudFile?: boolean
  needWaterMask?: boolean
  fromZS?: boolean
}

export default {
  async getKnowledgeList(_, params: ListQuery): Promise<HttpResponse<Page<KnowledgeItem>>> {
    return request(knowledgeAPI.knowledgeFrontList, { params })
  },
  async getKnowledgeFirstList({ state }): Promise<void> {
    state.knowledgeFirstList = (await request(knowledgeAPI.knowledgefirst)).body
  },
  async getKnowledgeChildren(_, params: { parentId: string }): Promise<KnowledgeCategory[]> {
    return (await request(knowledgeAPI.knowledgechildren, { params })).body
  },
  getKnowledgeInfo: (_, id: string): Promise<HttpResponse<KnowledgeItem>> =>
    request(pathWith(knowledgeAPI.knowledgeDetailInfo, { id })),

  /** The member's own rating; an empty body if there is none. */
  getKnowledgeScore: (_, id: string): Promise<HttpResponse<{ score: number } | undefined>> =>
    request(knowledgeAPI.scoreUrl, { params: { businessId: id } }),
  setKnowledgeScore: (
    _,
    rating: { id: string; score: number } & Marked,
  ): Promise<HttpResponse<{ avg: number }>> =>
    whileBusy(() => postForm(knowledgeAPI.knowledgeScoreUrl, rating)),

  /** `success` means that the member has already paid for it. */
  getJudgeDownload: (_, id: string): Promise<HttpResponse<{ success: boolean }>> =>
    request(knowledgeAPI.judegKnowledgeDownload, { params: { id } }),
  /** Counts a download. The points are only taken the first time. */
  async setKnowledgeDownCount(_, id: string): Promise<void> {
    await sendOnce(`knowledge/down/${id}`, { id }, form => postForm(knowledgeAPI.knowledgeDownloadUrl, form))
  },
  /** Reports that a document was added to the collection (0) or removed (1). */
  async collectKnowledge(_, change: { id: string; updateType: 0 | 1 }): Promise<void> {
    await postForm(knowledgeAPI.collected, change)
  },

  async addKnowledgeArticleTag(
    { commit, rootGetters },
    tag: { name: string; typeName: string; rootOrganizationId?: string },
  ): Promise<void> {
    const { body } = await whileBusy(() => postForm(knowledgeAPI.addTag, tag))
    if (!rootGetters.knowledgeTabelItemsSet.has(body.id)) commit('SET_KNOWLEDGE_TABEL_ITEMS', body)
  },
  async getDocEncryPtionUrl(
    _,
    { id }: { id: string },
  ): Promise<{ configId?: string; url: string; encryption: number }> {
    return (await request(knowledgeAPI.encrypted, { params: { id } })).body
  },

  /**
   * Asks how a protected file may be opened. If it may not be opened, a message is shown and the result is `undefined`. A
   * document with an address is opened here, on a page that also has the document's actions.
   */
  async getDownEncodeAuthAction(
    _,
    { id, isKnowledge, ...document }: Protected,
  ): Promise<ProtectedFile | undefined> {
    const here = thisPage()
    const { body: file } = await whileBusy(() => request(systemAPI.getDownEncodeAuth, { params: { id } }))
    if (file?.url === undefined && file?.body === undefined) {
      toast(t('lkh.client.status.noPower'))
      return undefined
    }
    if (file.url && isKnowledge) await here.push(protectedPage(file.url, document))
    return file
  },

  async saveKnowledge(_, form: KnowledgeForm): Promise<{ id?: string; isEarlier?: boolean }> {
    const send = async (sent: KnowledgeForm) => (await postForm(knowledgeAPI.knowledgeAdd, sent)).body
    if (form.id) return send(form)
    // A file is only shared once, even if its description is edited before a retry.
    return sendOrChange(
      `knowledge/upload/${form.resourceId}`,
      form,
      ({ resourceId }) => resourceId,
      send,
      id => send({ ...form, id }),
    )
  },
} satisfies ActionsOf<KnowledgeState>
