import type { CategoryRecord } from '@/api/courseStudy'
import type { AskTopic } from '@/api/askBar'
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable, type Readable } from '../types'
import { emptyKnowledge, knowledgeState, type KnowledgeState, type NewKnowledge } from './state'

/** The counters in the row of a document, in whichever list. */
export interface CountedRow {
  browseCount?: number
  downloadMemberCount?: number
}

/** For the fields of the document that is being described. */
const describe =
  <K extends keyof NewKnowledge>(field: K) =>
  (state: KnowledgeState, value: NewKnowledge[K]): void =>
    void (state.newKnowledge[field] = value)

/** Documents that members share: the list, and the one that is being described. */
const knowledge = defineModule({
  state: knowledgeState,
  mutations: {
    SET_KNOWLEDGE_ALL_LIST: (state, branches: CategoryRecord[]) => void (state.knowledgeAllList = branches),
    SET_KNOWLEDGE_FOURTH_LIST: (state, tabs: CategoryRecord[]) => void (state.knowledgeFourthList = tabs),
    /** Increments a counter in the row from which a document was opened or downloaded. */
    COUNT_KNOWLEDGE: (_, { row, counter }: { row?: CountedRow; counter: keyof CountedRow }) => {
      if (row) row[counter] = (row[counter] ?? 0) + 1
    },
    KNOWLEDGE_CHANGED: state => void state.knowledgeUpdate++,

    SET_NEW_KNOWLEDGE: (state, record: NewKnowledge) => void (state.newKnowledge = record),
    RESET_NEW_KNOWLEDGE: state => void (state.newKnowledge = emptyKnowledge()),
    SET_NEW_KNOWLEDGE_NAME: describe('name'),
    SET_NEW_KNOWLEDGE_DESCRIPTION: describe('description'),
    SET_NEW_KNOWLEDGE_TAGS: describe('tags'),
    SET_NEW_KNOWLEDGE_RESOURCE: describe('resource'),
    SET_NEW_KNOWLEDGE_CATEGORYID: describe('categoryId'),
    SET_NEW_KNOWLEDGE_CATEGORYNAME: describe('categoryName'),

    SET_KNOWLEDGE_TABEL_ITEMS: (state, tag: AskTopic) => void state.knowledgeTabelItems.push(tag),
    DELETE_KNOWLEDGE_TABEL_ITMES: (state, { id }: AskTopic) =>
      void (state.knowledgeTabelItems = state.knowledgeTabelItems.filter(tag => tag.id !== id)),
    SYNC_KNOWLEDGE_TABEL_ITEMS: (state, tags: AskTopic[]) => void (state.knowledgeTabelItems = [...tags]),

    // The following mutations are only used by code outside the client.
    SET_NEW_KNOWLEDGE_SCORE: describe('score'),
    SET_NEW_KNOWLEDGE_RANGE: describe('range'),
    SET_NEW_KNOWLEDGE_RESOURCEID: describe('resourceId'),
  },
  getters: {
    knowledgeTabelItems: state => state.knowledgeTabelItems,
    knowledgeTabelItemsSet: state => new Set(state.knowledgeTabelItems.map(({ id }) => id)),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'getKnowledgeList',
      'getKnowledgeFirstList',
      'getKnowledgeChildren',
      'getKnowledgeInfo',
      'getKnowledgeScore',
      'setKnowledgeScore',
      'getJudgeDownload',
      'setKnowledgeDownCount',
      'collectKnowledge',
      'addKnowledgeArticleTag',
      'getDownEncodeAuthAction',
      'saveKnowledge',
      // The following actions are only used by code outside the client.
      'getDocEncryPtionUrl',
    ],
  ),
})
export default knowledge

declare module '../types' {
  interface RootState {
    knowledge: KnowledgeState
  }
  interface Mutations extends Callable<typeof knowledge.mutations> {}
  interface Actions extends Callable<typeof knowledge.actions> {}
  interface Getters extends Readable<typeof knowledge.getters> {}
}
