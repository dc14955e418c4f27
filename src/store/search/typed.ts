/*
 * Runs the typed searches, one action per kind of result. The actions are built by `byName` or
 * `study`, or call `find` themselves; either way the caller's fields become query parameters.
 * `find` sends the request, stores the items through the mutation named by `keep` and resolves to
 * the whole page. The trackers in `searches` are shared, one per list, so searches in different
 * lists do not outdate each other.
 */
import type { Page } from '@/api/records'
import { searchAPI, type FoundItem } from '@/api/search'
import { request } from '@/commons/http/client'
import { newestOnly } from '@/commons/utils/calls'
import type { Context } from '../types'
import type { SearchState } from './index'

/** The parameters of every search: a page, and a topic's id or a text. The text's field has another name for each kind. */
interface Asked {
  page: number
  pageSize: number
  /** A topic; the text is then ignored. */
  id?: string
}
type SearchContext = Context<SearchState>
type ListName =
  | 'COURSE'
  | 'SPECIAL'
  | 'EXAM'
  | 'ACTIVITY'
  | 'GENSEE'
  | 'CLASS'
  | 'QUESTION'
  | 'EXPERT'
  | 'TOPIC'
  | 'KNOWLEDGE'
/**
 * Serves twice: as the mutation to commit, and as the key of the list's tracker in `searches`.
 */
type Keep = `SEARCH_SEARCH_SET_${ListName}_LIST`

/** Against a race: only the response of the latest search in a list is stored. */
const searches: Partial<Record<Keep, ReturnType<typeof newestOnly>>> = {}

async function find(
  { commit, dispatch }: SearchContext,
  path: string,
  params: object,
  keep: Keep,
): Promise<Page<FoundItem>> {
  // Must come before the await, so that the order of the starts decides, not that of the replies.
  // If A starts before B but replies last, A's items are not stored, though A's caller still gets
  // its page.
  const isNewest = (searches[keep] ??= newestOnly()).begin()
  try {
    const { body } = await request<Page<FoundItem>>(path, { params })
    // A reply without items empties the list, so no earlier results stay.
    if (isNewest()) commit(keep, body.items ?? [])
    return body
  } finally {
    // Also runs after a failure, which still reaches the caller.
    void dispatch('searchNumberAdd')
  }
}

/** The topic if there is one, else the text. */
const wanted = (id: string | undefined, text: Record<string, string | undefined>) =>
  id ? { topicId: id } : text

/**
 * Later spreads win, so the caller's fields replace those in `fixed`. With `fixed` `{ clientType:
 * 2 }`, page 1, id 't1' and name 'x', the query has clientType 2, page 1 and topicId 't1', but no
 * name.
 */
const byName =
  (path: string, keep: Keep, fixed: object = {}) =>
  (context: SearchContext, { id, name, ...page }: Asked & { name?: string }): Promise<Page<FoundItem>> =>
    find(context, path, { ...fixed, ...page, ...wanted(id, { name }) }, keep)

interface StudyAsked extends Asked {
  /** 0 courses, 2 subjects. */
  type: number
  publishClient?: number
  searchContent?: string
}
const study =
  (path: string) =>
  (context: SearchContext, { id, searchContent, ...fixed }: StudyAsked): Promise<Page<FoundItem>> => {
    // The asked type picks the list, not the path: 0 means the course list, any other value the
    // special list.
    const keep = fixed.type === 0 ? 'SEARCH_SEARCH_SET_COURSE_LIST' : 'SEARCH_SEARCH_SET_SPECIAL_LIST'
    return find(context, path, { ...fixed, ...wanted(id, { searchContent }) }, keep)
  }

export const typedSearches = {
  courseSearch: study(searchAPI.homeCourseSearch_URL),
  subjectSearch: study(searchAPI.homeSubjectSearch_URL),
  examSearch: byName(searchAPI.homeExamSearch_URL, 'SEARCH_SEARCH_SET_EXAM_LIST', { clientType: 2 }),
  /** The service expects four spaces behind the name. */
  activitySearch: (
    context: SearchContext,
    { name = '', ...asked }: Asked & { name?: string },
  ): Promise<Page<FoundItem>> =>
    byName(searchAPI.homeActivitySearch_URL, 'SEARCH_SEARCH_SET_ACTIVITY_LIST')(context, {
      ...asked,
      name: `${name}    `,
    }),
  genseeSearch: (
    context: SearchContext,
    { id, subject, ...page }: Asked & { subject?: string },
  ): Promise<Page<FoundItem>> =>
    find(
      context,
      searchAPI.homeGenseeSearch_URL,
      { ...page, ...wanted(id, { subject }) },
      'SEARCH_SEARCH_SET_GENSEE_LIST',
    ),
  classSearch: byName(searchAPI.homeClass_URL, 'SEARCH_SEARCH_SET_CLASS_LIST'),
  questionSearch: byName(searchAPI.homeQuestionSearch_URL, 'SEARCH_SEARCH_SET_QUESTION_LIST'),
  articleExpert: byName(searchAPI.homeExpert_URL, 'SEARCH_SEARCH_SET_EXPERT_LIST'),
  topicExpert: byName(searchAPI.homeTopicExpert_URL, 'SEARCH_SEARCH_SET_TOPIC_LIST'),
  knowledgeExpert: byName(searchAPI.homeKnowledgeExpert_URL, 'SEARCH_SEARCH_SET_KNOWLEDGE_LIST', {
    orderType: 1,
    clientType: 2,
  }),
}
