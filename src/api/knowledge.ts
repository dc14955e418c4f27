import type { TopicName } from './askBar'
import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** The knowledge base. Paths of single records take "/" and an id behind them. */
export const knowledgeAPI = service({
  knowledgeFrontList: 'course-study/knowledge/front' as Path<Page<KnowledgeItem>>,
  knowledgeDetailInfo: 'course-study/knowledge/:id' as Path<KnowledgeItem>,
  knowledgeAdd: 'course-study/knowledge' as Path<never, Ours<{ id: string }>>,
  knowledgeTagIds: 'course-study/businessTopic' as Path<{ topicId: string }[]>,
  knowledgeCategory: 'course-study/knowledge-category/chooser' as Path<KnowledgeCategory[]>,
  knowledgefirst: 'course-study/knowledge-category/front/first' as Path<KnowledgeCategory[]>,
  knowledgechildren: 'course-study/knowledge-category/front/children' as Path<KnowledgeCategory[]>,
  knowledgeDownloadUrl: 'course-study/knowledge/down' as Path<never, void>,
  judegKnowledgeDownload: 'course-study/knowledge/is-member-downloaded' as Path<{ success: boolean }>,
  knowledgeScoreUrl: 'course-study/knowledge/score' as Path<never, { avg: number }>,
  scoreUrl: 'course-study/score' as Path<{ score: number } | undefined>,
  /** Tells the document that the member has taken it up as a favourite, or let it go. */
  collected: 'course-study/knowledge/collected' as Path<never, void>,
  /** The enciphered form of a document, for companies that keep theirs so. */
  encrypted: 'course-study/knowledge/encrypted-preview' as Path<{
    configId?: string
    url: string
    encryption: number
  }>,
  /** The pages of a packaged web item. */
  packagePages: 'course-study/knowledge/package/:id' as Path<PackagePage[]>,
  addTag: 'system/topic/add-custom' as Path<never, TopicName>,
})

/** A document on the site's share pages; the query follows. */
export const shareKnowledgeDetailUrl = '/#/knowledgeDetail?'

/** What kind of file a document is. */
export const knowledgeTypes = {
  mp4: 0,
  mp3: 1,
  doc: 2,
  pdf: 3,
  excel: 4,
  ppt: 5,
  epub: 6,
  txt: 7,
  other: 8,
  h5: 9,
  pic: 10,
} as const
export type KnowledgeType = (typeof knowledgeTypes)[keyof typeof knowledgeTypes]

/** An entry of the knowledge base. */
export interface KnowledgeItem {
  id: string
  name: string
  type: KnowledgeType
  /** Set where the cover of a share follows `type`. */
  fileType?: number | string
  resourceId: string
  resourceType?: number | string
  cover?: string
  description?: string
  /** The points that a download takes. */
  integral?: number
  uploadMemberId?: string
  uploadMember?: { fullName?: string }
  /** 0 to 10. */
  avgScore?: number
  browseCount?: number
  downloadMemberCount?: number
  collectionMemberCount?: number
  /** 0 for everybody, 1 for the uploader's own department. */
  shareScope?: number
  range?: number
  knowledgeCategory?: { id: string; name: string }
}

/** A category; those at the top have no parent. */
export interface KnowledgeCategory {
  id: string
  name: string
  parentId?: string
}

/** What an upload or a change sends. */
export interface KnowledgeForm {
  /** Of a document that is changed. */
  id?: string
  name: string
  resourceId: string
  /** `null` where the company has none. */
  categoryId: string | null
  description: string
  integral: number
  shareScope: number
  /** Ids joined by commas. */
  topicIds: string
}

/** A page of a packaged web item. */
export interface PackagePage {
  id: string
  title: string
  url?: string
  children?: PackagePage[]
}

/** What the member keeps: a course, subject, live class or document. */
export interface CollectForm {
  businessId: string
  businessType: string | number
  collectName: string
  [field: string]: unknown
}
