/*
 * Loads and saves a member's choice of columns and topics. Each action returns the whole response
 * and the state stays empty, so after saving, a page has to update its own list or load it again.
 */
import { columnTag } from '@/api/recommend'
import { systemAPI } from '@/api/system'
import { postForm, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { defineModule, type Callable } from '../types'

/** The columns and topics that a member chose for the recommendation feed. */
const recommend = defineModule({
  state: () => ({}),
  actions: {
    getColumn: (_): Promise<HttpResponse> => request(columnTag.column),
    // Columns are read from and saved to the same path, unlike topics, which have a separate one
    // for saving.
    saveColumn: (_, body: object): Promise<HttpResponse> => postForm(columnTag.column, body),
    getTopicList: (_): Promise<HttpResponse> => request(columnTag.topic),
    saveTopic: (_, body: object): Promise<HttpResponse> => postForm(columnTag.saveTopic, body),
    getTopicType: (_): Promise<HttpResponse> => request(systemAPI.topicType, { params: { status: 1 } }),
    getTopicChild: (_, params: object): Promise<HttpResponse> => request(columnTag.topicChild, { params }),
  },
})
export default recommend

declare module '../types' {
  interface Actions extends Callable<typeof recommend.actions> {}
}
