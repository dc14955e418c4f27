/*
 * Describes the full lists behind the blocks of a home page, so that one view can show any of
 * them. listBehind reads a kind and an id from the route and calls the matching entry of lists,
 * which returns how to load the rows, which card draws them, what the card gets and where a row
 * leads. Loaders that receive their rows at once pass them through whole for a count; the
 * community lists ask page by page and return items only.
 */
import type { Component } from 'vue'
import type { RouteLocationNormalizedLoaded } from 'vue-router'
import {
  homeAPI,
  type CommunityItem,
  type LayoutItem,
  type Lecturer,
  type RankedItem,
  type StudyItem,
} from '@/api/home'
import type { Page } from '@/api/records'
import { request } from '@/commons/http/client'
import { blockItems, openByType } from '@/commons/items/businessTypes'
import { openWith } from '@/commons/items/handOver'
import { blockLooks, cardOf, titleOf } from '@/commons/items/looks'
import { openItem } from '@/commons/items/openItem'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import CoverCard from '@/components/blocks/CoverCard.vue'
import StudyCard from '@/components/blocks/StudyCard.vue'
import { fromSite } from '@/components/blocks/shownSite'
import { useStudyOpening } from '@/components/blocks/useStudyOpening'
import { getSite, getSiteLayout } from '@/engine/layout/requests'
import { configuredItems } from './configuredItems'
import HomeKnowledgeCircle from './HomeKnowledgeCircle.vue'
import HomeKnowledgeEnjoy from './HomeKnowledgeEnjoy.vue'
import { openLecturer, organizationOf } from '@/components/blocks/lecturers'
import PersonRow from './PersonRow.vue'
import RankedRow from './RankedRow.vue'

/** A list behind "more": what it asks for, how a row looks, and where it leads. */
export interface MoreList<T = any> {
  /**
   * Partial, because the community lists answer without a recordCount.
   */
  load: (page: number, pageSize: number) => Promise<Partial<Page<T>>>
  card: Component
  /** The properties of the card. */
  show: (item: T, index: number) => object
  open: (item: T) => unknown
  columns?: number
}

/** What the address says: the path behind "/home/more/", and the query. */
interface Asked {
  /** The block, or another id of the path. */
  id: string
  query: Record<string, string | undefined>
}
/**
 * Checks an entry against its own item type and then drops that type, so that lists can hold
 * different ones side by side.
 */
const listOf =
  <T>(list: (asked: Asked) => MoreList<T>) =>
  (asked: Asked): MoreList =>
    list(asked)

/** These services answer all rows at once and tell no total. */
const all = 100
/**
 * The count is the number of rows received: 37 rows give 37, and an undefined answer gives an
 * empty page with 0.
 */
const whole = async <T>(rows: Promise<T[] | undefined>): Promise<Page<T>> => {
  const items = (await rows) ?? []
  return { items, recordCount: items.length }
}

const ranking = (regionCode: 'topic' | 'question', unit: string, open: (item: RankedItem) => unknown) =>
  listOf<RankedItem>(({ query }) => ({
    // Ignores the page it is asked for: one request with a size of 100 brings the ranking.
    load: () =>
      whole(
        rootVm.$store.dispatch('getHomeRankMore', {
          regionCode,
          size: all,
          dataRange: query.type ? Number(query.type) : undefined,
        }),
      ),
    card: RankedRow,
    // Both counts are taken out before titleOf gets the item. A watchedCount of 0 is still used;
    // answerCount steps in only where the first is missing.
    show: ({ watchedCount, answerCount, ...item }, index) => ({
      index,
      name: titleOf(item),
      count: watchedCount ?? answerCount,
      unit: t(unit),
    }),
    open,
  }))

/** The requests alone: the store's own actions fill the blocks of the home. */
const community =
  (path: string, { id, query }: Asked) =>
  async (page: number, pageSize: number): Promise<Partial<Page<CommunityItem>>> => {
    // A falsy id in the store becomes undefined, so no empty organization is passed on.
    const organizationId = rootVm.$store.state.home.homeNewId || undefined
    const params = { moduleConfigId: id, organizationId, type: query.type, page, pageSize }
    return { items: (await request<CommunityItem[]>(path, { params })).body }
  }

/**
 * The keys are part of the addresses: each is either a route name or the first part behind
 * /home/more/. An entry is built anew on each call of listBehind, with that address's query.
 */
const lists: Record<string, (asked: Asked) => MoreList> = {
  newAndHotList: listOf<StudyItem>(({ query }) => {
    // Called while the list is built, not at the click. Further down, an address without orderBy
    // asks for 1 and one without dataRange for 0, because Number(undefined) is NaN and falls
    // through to the default.
    const { open } = useStudyOpening()
    return {
      load: () =>
        whole(
          rootVm.$store.dispatch('getNewestOrHottest', {
            organization: query.organization,
            page: 1,
            pageSize: all,
            orderBy: Number(query.orderBy) || 1,
            type: query.type,
            dataRange: Number(query.dataRange) || 0,
            homeConfigId: query.branchId,
            more: true,
            index: 0,
          }),
        ),
      card: StudyCard,
      show: item => ({ item, row: true }),
      open,
    }
  }),

  teacherList: listOf<Lecturer>(({ id }) => ({
    // The block's id comes from the path here, as the parameter moduleConfigId.
    load: () =>
      whole(
        rootVm.$store.dispatch('getHomeTeacherBillBoard', {
          moduleHomeConfigId: id,
          size: all,
          morePage: true,
        }),
      ),
    card: PersonRow,
    show: entry => ({
      portrait: entry.lecturer.headPortraitPath,
      type: 'user',
      name: entry.lecturerName,
      badge: entry.lecturer.levelName,
      note: organizationOf(entry),
    }),
    open: openLecturer,
  })),

  layout: listOf<LayoutItem>(({ query }) => ({
    async load() {
      // Unlike teacherList, this list takes the block's id from the query and leaves the id of the
      // path aside.
      const { id = '', style = '', branchId } = query
      const params = { moduleHomeConfigId: id, clientType: 2 }
      const { body } = await request(homeAPI.homeLayoutDatas, { params })
      // A reload has lost what the sub-site's home had read.
      const layout =
        rootVm.$store.state.localCanvas ?? (branchId && (await getSiteLayout(await getSite(branchId))))
      // With a layout the chosen ids decide: c, a chosen from a, b, c gives c, a, and an id
      // without an item drops out. The fallback to null covers an address without branchId.
      return whole(Promise.resolve(configuredItems(body, layout || null, { id, style })))
    },
    card: CoverCard,
    show(item) {
      // A dataType without a look still gets a card, drawn as a course with a general label.
      const look = blockLooks[item.dataType]
      const other = { type: 'course', name: item.dataName, label: t('lkh.216867366989074432') }
      return { row: true, ...(look ? cardOf(look, item, item.dataName) : other) }
    },
    // The order of the spreads matters: an item's own title replaces dataName, id is set
    // afterwards so that dataId wins, and fromSite has the last word.
    open: item =>
      openByType(blockItems, item.dataType, {
        title: item.dataName,
        ...item,
        id: item.dataId ?? item.id,
        ...fromSite(),
      }),
  })),

  topic: ranking('topic', 'lkh.client.home.followers', ({ id, name }) =>
    openWith(`/topicDetails/${encodeURIComponent(id)}`, { title: name }),
  ),
  question: ranking('question', 'lkh.client.more.answers', item =>
    openItem('question', { id: item.id, title: titleOf(item), type: 1 }),
  ),

  enjoy: listOf<CommunityItem>(asked => ({
    load: community(homeAPI.homeKnowledgeEnjoy_URL, asked),
    card: HomeKnowledgeEnjoy,
    show: item => ({ item }),
    open: ({ id, name }) => openWith({ name: 'sharer-detail', query: { id } }, { title: name }),
  })),
  content: listOf<CommunityItem>(asked => ({
    load: community(homeAPI.homeKnowledgeContent_URL, asked),
    card: CoverCard,
    show: item => ({
      cover: item.coverPath,
      type: 'knowledgeContent1',
      name: titleOf(item),
      note: item.introduction ?? item.desc,
      row: true,
    }),
    open: item => openItem('article', { id: item.id, title: titleOf(item), needStoreStartTime: 1 }),
  })),
  circle: listOf<CommunityItem>(asked => ({
    load: community(homeAPI.homeKnowledgeCircle_URL, asked),
    card: HomeKnowledgeCircle,
    // Without a style the circles use layout-1 in two columns; only layout-2 gets a single one.
    show: (item, index) => ({ item, index, componentsStyle: asked.query.style || 'layout-1' }),
    open: ({ id, name }) => openWith({ name: 'knowledge-community-home', params: { id } }, { title: name }),
    columns: asked.query.style === 'layout-2' ? 1 : 2,
  })),
}

/** The list that an address names. */
export function listBehind({ name, params, query }: RouteLocationNormalizedLoaded): MoreList | undefined {
  // /home/more/layout/12 gives the kind layout and the id 12, and further parts are ignored. Any
  // other route name is itself the kind and leaves the id empty.
  const [kind = '', id = ''] = name === 'home-more' ? [params.list ?? ''].flat() : [String(name)]
  // An id from the path wins over moduleConfigId. A kind that is not in lists gives undefined.
  return lists[kind]?.({ id: id || String(params.moduleConfigId ?? ''), query: query as Asked['query'] })
}
