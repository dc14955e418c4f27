import type { CategoryRecord } from '@/api/courseStudy'
import type { AskTopic } from '@/api/askBar'
import type { KnowledgeItem } from '@/api/knowledge'
import type { UploadedFile } from '@/api/records'

/** A document while it is described, after its upload or to be changed. */
export interface NewKnowledge {
  /** Of a document that is changed. */
  id?: string
  name: string
  /** The points that a download will take. */
  score: number
  description: string
  tags: AskTopic[]
  /** Who may read it: 0 everybody, 1 the own department. */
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
  /** The rows of the list; a document's page counts on in them. */
  knowledgeList: [] as KnowledgeItem[],
  /** The categories of the filter: the first level, what lies below the opened one, and the tabs of a third-level one. */
  knowledgeFirstList: [] as CategoryRecord[],
  knowledgeAllList: [] as CategoryRecord[],
  knowledgeFourthList: [] as CategoryRecord[],
  /** Rises when a document was uploaded, changed or deleted: lists are read anew. */
  knowledgeUpdate: 0,
  newKnowledge: emptyKnowledge(),
  /** The tags that are being chosen for it. */
  knowledgeTabelItems: [] as AskTopic[],
})
export type KnowledgeState = ReturnType<typeof knowledgeState>
