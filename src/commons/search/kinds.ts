/*
 * Describes each kind of search result as an entry of one table: its title, the places that lead
 * to it, how to find a page of results, how to show them and how to open one. `find` turns the
 * common query into the payload that its action or request expects, and brings the answer into a
 * common shape where fields differ. The fields `entry` and `tab` serve `openSearch.ts`, which
 * picks kinds by them and builds the tabs' titles.
 */
import { communityAPI } from '@/api/knowledgeOperation'
import type { Page } from '@/api/records'
import type { FoundItem } from '@/api/search'
import { read } from '../http/client'
import { openWith } from '../items/handOver'
import { looks, type Look } from '../items/looks'
import { openItem } from '../items/openItem'
import { rootVm } from '../rootView'

/** A page of results, for a text or a topic. */
export interface SearchQuery {
  page: number
  pageSize: number
  text?: string
  topicId?: string
}

/** A tab of the full search. */
export interface SearchKind {
  /**
   * A text key, translated only when titles are built, so the table holds no text of a particular
   * language.
   */
  title: string
  /** The entry of the home's navigation and the bottom tab that lead to this kind. */
  entry?: string
  /**
   * Compared with a bottom tab's `url` for equality, so it must match exactly. Kinds may share a
   * value: `question`, `topic` and `expert` all have '/home/ask' and therefore keep their own
   * titles, while a kind that is alone gets the tab's name.
   */
  tab?: string
  find?: (query: SearchQuery) => Promise<Page<FoundItem>>
  look?: Look
  open?: (item: FoundItem) => unknown
}

/**
 * A function, because `rootVm` is not set yet when this module loads; the store is looked up at
 * each search.
 */
const dispatch = () => rootVm.$store.dispatch
/**
 * The topic travels as `id`, which is undefined in a search by text.
 */
const asked = ({ page, pageSize, topicId }: SearchQuery) => ({ page, pageSize, id: topicId })
const named = (query: SearchQuery) => ({ ...asked(query), name: query.text })
/** A page of results as its cards need it. An empty page may lack its fields. */
async function shown<T>(
  found: Promise<Partial<Page<T>>>,
  itemOf: (one: T) => FoundItem,
): Promise<Page<FoundItem>> {
  // Only undefined fields get the defaults: {} becomes no items and a count of 0. A failed request
  // rejects here and is left to the caller.
  const { items = [], recordCount = 0 } = await found
  return { items: items.map(itemOf), recordCount }
}
/** Goods and competitions have no topics. */
const none = { items: [], recordCount: 0 }
/** 2 means phones. */
const publishClient = 2

/**
 * The order of the keys matters: `homeTitles` goes through them to build the tabs of the home
 * search. A kind added here appears there too, which is why `article` and `live` are only in
 * `kindsOfSearch`.
 */
export const searchKinds = {
  course: {
    title: 'lkh.105055',
    entry: 'course',
    tab: '/home/course',
    find: query =>
      dispatch()('courseSearch', { ...asked(query), type: 0, publishClient, searchContent: query.text }),
    look: looks.course,
    open: item => openItem('course', item),
  },
  shop: {
    title: 'lkh.107742',
    entry: 'mall',
    tab: '/home/integralMall',
    // `text` needs its default, as encodeURIComponent(undefined) would search for the word
    // "undefined".
    async find({ page, pageSize, text = '', topicId }) {
      if (topicId) return none
      const { body } = await dispatch()('getGoodsList', {
        id: '',
        page,
        pageSize,
        shelfTimeSort: 2,
        name: encodeURIComponent(text),
        integralStart: '',
        integralEnd: '',
      })
      // Copies the picture's path to `coverPath`, the name that the other kinds use as well; the
      // rest of the answer, such as the count, stays.
      return { ...body, items: body.items.map(one => ({ ...one, coverPath: one.masterImgPath })) }
    },
    look: looks.goods,
    open: ({ id }) => rootVm.$router.push({ name: 'integral-mall-detail', params: { id } }),
  },
  special: {
    title: 'lkh.105075',
    entry: 'special',
    tab: '/home/subject',
    find: query =>
      dispatch()('subjectSearch', { ...asked(query), type: 2, publishClient, searchContent: query.text }),
    look: looks.subject,
    open: item => openItem('subject', item),
  },
  gensee: {
    title: 'lkh.105059',
    entry: 'activity',
    tab: '/home/gensee/0',
    find: query => dispatch()('genseeSearch', { ...asked(query), subject: query.text }),
    look: looks.live,
    // The default stands before the item's fields, so an item with its own `newliveType` keeps it.
    open: item => openItem('live', { newliveType: 'company', ...item }),
  },
  exam: {
    title: 'lkh.105054',
    entry: 'activity',
    tab: '/home/exam',
    find: query => dispatch()('examSearch', named(query)),
    look: looks.exam,
    // Here the order is the reverse: `toBasic` comes last, so no field of the item can replace it.
    open: item => openItem('exam', { ...item, toBasic: true }),
  },
  class: {
    title: 'lkh.105076',
    entry: 'activity',
    tab: '/home/classlist',
    find: query => dispatch()('classSearch', named(query)),
    look: looks.class,
    open: item => openItem('class', item),
  },
  activity: {
    title: 'lkh.105051',
    entry: 'activity',
    tab: '/home/research',
    find: query => dispatch()('activitySearch', named(query)),
    look: looks.survey,
    open: item => openItem('survey', item),
  },
  knowledge: {
    title: 'lkh.114314',
    entry: 'knowledge',
    tab: '/home/knowledge',
    find: query => dispatch()('knowledgeExpert', named(query)),
    look: looks.knowledge,
    open: item => openItem('knowledge', item),
  },
  competition: {
    title: 'lkh.125011',
    entry: 'competition',
    tab: '/home/match/index',
    async find({ page, pageSize, text: name, topicId }) {
      if (topicId) return none
      const found = await dispatch()('matchIndexGetAll', { page, pageSize, isRecommended: '', name })
      return { ...found, items: found.items.map(match => ({ ...match })) }
    },
    look: looks.competition,
    open: item => openItem('competition', item),
  },
  knowledgeOperation: {
    title: 'lkh.105081',
    entry: 'knowledge-operation',
    tab: '/home/knowledge-operation',
    // Asks through the HTTP client, not through a store action as the other kinds do.
    find: query => shown(read(communityAPI.found, named(query)), article => ({ ...article })),
    look: looks.article,
    open: item => openItem('article', item),
  },
  question: {
    title: 'lkh.105086',
    entry: 'ask',
    tab: '/home/ask',
    // Renames `discussNum` to `answerCount`: an item with discussNum 3 arrives as answerCount 3,
    // without the old field.
    find: query =>
      shown(dispatch()('questionSearch', named(query)), ({ discussNum, ...one }) => ({
        ...one,
        answerCount: discussNum,
      })),
    look: looks.question,
    open: item => openItem('question', { type: 1, ...item }),
  },
  topic: {
    title: 'lkh.105179',
    entry: 'ask',
    tab: '/home/ask',
    find: query =>
      shown(dispatch()('topicExpert', named(query)), ({ attachmentIdPath, ...one }) => ({
        ...one,
        coverPath: attachmentIdPath,
      })),
    look: looks.topic,
    // The id becomes part of a path, so it is encoded: 'a/b' gives 'a%2Fb' and stays one segment.
    open: ({ id, name }) => openWith(`/topicDetails/${encodeURIComponent(id)}`, { title: name }),
  },
  expert: {
    title: 'lkh.105102',
    entry: 'ask',
    tab: '/home/ask',
    // An expert's name and portrait come from `member` and replace fields of the same name.
    // Without a `member` nothing is spread, and the item keeps what it had.
    find: query =>
      shown(dispatch()('articleExpert', named(query)), ({ member, ...one }) => ({
        ...one,
        ...(member && { name: member.fullName, coverPath: member.headPortraitPath }),
      })),
    look: looks.expert,
    open: ({ id, name }) => openWith(`/expertDetails/${encodeURIComponent(id)}`, { title: name }),
  },
} as const satisfies Record<string, SearchKind>

/**
 * The kinds by the key of their tab, in the order of the tabs. The additional ones only have a tab in the search of their
 * own list.
 */
export const kindsOfSearch: Readonly<Record<string, SearchKind>> = {
  ...searchKinds,
  article: { title: 'lkh.105086' },
  live: searchKinds.gensee,
}
