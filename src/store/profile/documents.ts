import { myStudyAPI } from '@/api/profile'
import type { Page } from '@/api/records'
import { defineModule, type Callable } from '../types'
import type { ListQuery } from './courses'
import { sends } from './oneRequest'
import { setsIn } from './sets'

/** A document in the member's own list. Its page updates the counters. */
export interface OwnDocument {
  id: string
  name: string
  browseCount?: number
  downloadMemberCount?: number
  [field: string]: unknown
}

const state = () => ({
  knowledgeList: [] as OwnDocument[],
  knowledgeListMore: false,
  knowledgeType: '' as string | number,
  knowledgeOrderBy: true,
  knowledgeRefreshStatus: false,
})
const sets = setsIn<ReturnType<typeof state>>()

/** The documents that the member shared. */
const documents = defineModule({
  state,
  mutations: {
    // The following mutations are only used by code outside the client.
    SET_MY_KNOWLEDGE_LIST: sets('knowledgeList'),
    SET_MY_KNOWLEDGE_MORE: sets('knowledgeListMore'),
    SET_KNOWLEDGE_ORDERBY: sets('knowledgeOrderBy'),
    SET_KNOWLEDGE_TYPE: sets('knowledgeType'),
    SET_KNOWLEDGE_REFRESH_STATUS: sets('knowledgeRefreshStatus'),
  },
  actions: {
    delProfileKnowledge: sends<string>('put', myStudyAPI.myKnowledgeDel, 'id'),

    // The following actions are only used by code outside the client.
    getProfileKnowledge: sends<ListQuery, Page<OwnDocument>>('get', myStudyAPI.knowledge),
  },
})
export default documents

declare module '../types' {
  interface Mutations extends Callable<typeof documents.mutations> {}
  interface Actions extends Callable<typeof documents.actions> {}
}
