import type { CategoryRecord } from '@/api/courseStudy'
import type { AskTopic } from '@/api/askBar'
import type { KnowledgeItem } from '@/api/knowledge'
import type { UploadedFile } from '@/api/records'

/** The description of a document, after its upload or while it is edited. */
export interface NewKnowledge {
  /** Only for an existing document. */
  id?: string
  name: string
  /** The points for a download. */
  score: number
  description: string
  tags: AskTopic[]
  /** Who may read it: 0 everybody, 1 the member's department. */
  range: number
  resource: Partial<UploadedFile> & { typeForFE?: string; cloudFileUrl?: string }
  resourceId: string
  categoryId: string | null
  categoryName: string
}

export const emptyKnowledge = (): NewKnowledge => ({
  name: '',
  score: 0,
  description: '',
  tags: [],
  range: 0,
  resource: {},
  resourceId: '',
  categoryId: null,
  categoryName: '',
})

export const knowledgeState = () => ({
  /** The rows of the list. A document's page updates their counters. */
  knowledgeList: [] as KnowledgeItem[],
  /** Categories for the filter: the first level, the children of the opened one, and the tabs of one on the third level. */
  knowledgeFirstList: [] as CategoryRecord[],
  knowledgeAllList: [] as CategoryRecord[],
  knowledgeFourthList: [] as CategoryRecord[],
  /** Incremented when a document was uploaded, changed or deleted: lists loaded before are stale. */
  knowledgeUpdate: 0,
  newKnowledge: emptyKnowledge(),
  /** Tags that are being chosen for it. */
  knowledgeTabelItems: [] as AskTopic[],
})
export type KnowledgeState = ReturnType<typeof knowledgeState>
