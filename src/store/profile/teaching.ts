/*
 * Sends the requests of lecturers and experts about their own profile, lessons, topics, follows,
 * praise and questions. Nothing is stored, so each dispatch asks the server again and the caller
 * keeps the answer. Most actions are built by `asks`, `sends` and `reads`: the first two return
 * the whole response, the last only its body. Actions are written out by hand where the caller
 * supplies the address, the body is JSON or the reply is reshaped.
 */
import { askBarAPI, askExpertAPI, type OwnExpert, type TopicName, type TopicType } from '@/api/askBar'
import type { OwnLecturerRecord, OwnLesson, PastLesson } from '@/api/lecturer'
import { lecturerAPI } from '@/api/profile'
import type { Page } from '@/api/records'
import { http, postJson, read } from '@/commons/http/client'
import { rowsOf } from '@/commons/http/rowsOf'
import type { HttpResponse } from '@/commons/http/response'
import { defineModule, type Callable } from '../types'
import { asks, reads, sends } from './oneRequest'

/**
 * Goes into the query, because `sends` uses 'params' when no place is given.
 */
type PageQuery = { page: number; pageSize: number }

/** The work of lecturers and experts, and their own changes to it. */
const teaching = defineModule({
  // Stays empty: the module has no mutations, and its actions only return what they receive.
  state: () => ({}),
  actions: {
    getProfileLecturerInfo: asks<OwnLecturerRecord>(lecturerAPI.getInfo),
    getProfileLecturerActivity: sends<PageQuery, Page<OwnLesson>>('get', lecturerAPI.activity),
    getProfileLecturerHistory: sends<PageQuery, Page<PastLesson>>('get', lecturerAPI.history),
    setProfileLecturerInfo: sends<{ remark: string; remarkRich: string }>('post', lecturerAPI.edit, 'form'),

    getProfileExpertDetail: asks<OwnExpert>(askExpertAPI.own),
    getProfileExpertContentNumber: asks<{ myContentCount: number }>(askExpertAPI.contentNumber),
    setProfileExpertDetail: sends<{ introduce: string; introduceContent: string }>(
      'post',
      askExpertAPI.own,
      'form',
    ),

    setProfileReport: sends<{
      type: string
      accuseNote: string
      businessId: string
      businessType: number | string
    }>('post', askBarAPI.reportUrl, 'form'),

    getProfileTagsList: reads<{ typeId: string; group: 1; topicName?: string }, TopicName[]>(
      'get',
      askExpertAPI.getTopicList,
    ),
    /** `topics` is a JSON array of { topicId }. */
    setProfileTopic: (_, chosen: { topics: string }) => postJson(askExpertAPI.applyTopic, chosen),

    // The following actions are only used by code outside the client.
    getProfileTags: async (_, params: { status: 1 }): Promise<Page<TopicType>> => {
      // `page` and `pageSize` come after the spread, so a caller cannot override them. The request
      // is for the first 50 types.
      const items = rowsOf(await read(askBarAPI.topicSquareTypeUrl, { ...params, page: 1, pageSize: 50 }))
      // Rebuilds the page shape from the plain rows. The count is the number of rows received, not
      // a total from the server: 3 rows give a `recordCount` of 3.
      return { items, recordCount: items.length }
    },
    /** `address` is the full address of one of the expert's lists. */
    getProfileExpertList: (_, address: string): Promise<HttpResponse> => http.get(address),
    setProfileExpertAttention: sends<{ businessId: string; businessType: number }, { id: string }>(
      'post',
      askBarAPI.follow,
      'form',
    ),
    delProfileExpertAttention: sends<string>('delete', askBarAPI.ownFollow, 'id'),
    setProfileExpertPraise: sends<{ objectId: string; objectType: number }, { id: string }>(
      'post',
      askBarAPI.praise,
      'form',
    ),
    delProfileExpertPraise: sends<string>('delete', askBarAPI.ownPraise, 'id'),
    closeProfileQuestion: sends<{ id: string }>('put', askBarAPI.askCloseSomeOneMessageUrl, 'id'),
    activeProfileQuestion: sends<{ id: string }>('put', askBarAPI.askActionSomeOneMessageUrl, 'id'),
    /** `url` is the path for questions or answers; `param` has the id. */
    delProfileQuestion: (_, { url, param }: { url: string; param: { id: string } }): Promise<HttpResponse> =>
      http.delete(url, { params: param }),
  },
})
export default teaching

declare module '../types' {
  // Declaration merging adds these signatures to the interface that all store modules share, so
  // renaming an action above changes that type as well.
  interface Actions extends Callable<typeof teaching.actions> {}
}
