/*
 * Maps the category number of a feed item to the fields that describe it, and opens the item by
 * that same number. `categoryOf` is the one way into the table and has an answer for unknown
 * numbers too. `openFeedItem` takes the title from the field named there, handles documents,
 * questions and two further categories itself, and leaves the rest to `openByType`.
 */
import type { FeedItem, FeedNumbers, FeedTexts } from '@/api/recommend'
import { feedItems, openByType } from '@/commons/items/businessTypes'
import { openItem } from '@/commons/items/openItem'
import { rootVm } from '@/commons/rootView'

/** How the feed shows an item of one category: which of its fields say what. */
export interface Category {
  label: string
  /**
   * The name of a field, not a title: category 8 says `className`, so the title is read from
   * `item.className`.
   */
  title: keyof FeedTexts
  text?: keyof FeedTexts
  count?: keyof FeedNumbers
  /** Until when something can be done, and what. */
  deadline?: keyof FeedNumbers
  /**
   * A text key. `countDown` puts its text behind the time that remains, and reads it only where
   * there is a deadline.
   */
  left?: string
  /** Kind of the default picture; without one there is only the item's own. */
  cover?: string
}

/**
 * Also the answer for categories missing from the table, so it names no count and no deadline.
 */
const goods: Category = { label: 'lkh.114323', title: 'name', text: 'description', cover: 'url' }

const categories: Record<string, Category> = {
  1: { label: 'lkh.105055', title: 'name', text: 'description', count: 'visits', cover: 'course' },
  2: { label: 'lkh.105075', title: 'name', text: 'description', count: 'visits', cover: 'subject' },
  3: {
    label: 'lkh.105059',
    title: 'subject',
    text: 'genseeDesc',
    count: 'viewNumber',
    deadline: 'startTime',
    left: 'lkh.1065681',
    cover: 'gensee',
  },
  4: { label: 'lkh.105100', title: 'name', text: 'description', count: 'browseCount', cover: 'knowledge' },
  5: {
    label: 'lkh.1065676',
    title: 'name',
    text: 'content',
    count: 'visits',
    deadline: 'registEnd',
    left: 'lkh.1065682',
    cover: 'match',
  },
  6: {
    label: 'lkh.105054',
    title: 'name',
    text: 'subText',
    count: 'joinPersonTime',
    deadline: 'applicantEndTime',
    left: 'lkh.1065682',
    cover: 'exam',
  },
  7: {
    label: 'lkh.105051',
    title: 'name',
    text: 'questionaryDetail',
    count: 'viewNumber',
    deadline: 'endTime',
    left: 'lkh.1065683',
    cover: 'activity',
  },
  8: {
    label: 'lkh.105124',
    title: 'className',
    text: 'trainContentText',
    count: 'viewNumber',
    deadline: 'registerEndTime',
    left: 'lkh.1065682',
    cover: 'class',
  },
  9: { label: 'lkh.105138', title: 'title', text: 'contentTxt', count: 'browseNum' },
  10: { label: 'lkh.1065688', title: 'name', text: 'description', cover: 'subject' },
  11: {
    label: 'lkh.105081',
    title: 'title',
    text: 'contentText',
    count: 'readNum',
    deadline: 'endTime',
    left: 'lkh.1065682',
    cover: 'knowledgeContent1',
  },
  101: { ...goods, label: 'lkh.train.110602' },
}
export const categoryOf = ({ cateid }: FeedItem): Category => categories[cateid] ?? goods

const documentFile = 4
/**
 * A missing or empty type counts as the platform's own, like 4 or '4'.
 */
const ofPlatform = (type: unknown) => type === undefined || type === '' || Number(type) === 4

/** A protected document may open by itself; any other has a page. */
async function openDocument({ id, name, type, resourceId, resourceType }: FeedItem) {
  // The comparison is strict: the string '4' does not count as this type and leads to the page.
  if (type === documentFile && resourceId) {
    const file = await rootVm.$store.dispatch('getDownEncodeAuthAction', {
      id: resourceId,
      knowledgeId: id,
      title: name ?? '',
      fromZS: true,
      isKnowledge: true,
      needWaterMask: true,
    })
    // With an address there is nothing more to open. Without one the document's page opens below;
    // a rejected dispatch opens neither.
    if (file?.url) return undefined
  }
  return openItem('knowledge', { id, name, resourceType })
}

/** Most items open by `itemid`; a few have their own records. */
export function openFeedItem(item: FeedItem): Promise<unknown> | undefined {
  const { cateid, id } = item
  // An empty `itemid` falls back to `id` as well, which `??` would not do.
  const itemid = item.itemid || id
  const title = item[categoryOf(item).title] ?? ''
  if (cateid === '4') return openDocument(item)
  if (cateid === '9') {
    // With `businessType` 4 and `type` 2 the result is 2; with `businessType` 3 it is 3, whatever
    // `type` says; with neither it is 1.
    const type = (ofPlatform(item.businessType) ? item.type : item.businessType) ?? 1
    return openItem('question', { id: itemid, title, type })
  }
  if (cateid === '10' || cateid === '11') return openByType(feedItems, cateid, { id, title })
  // When `openByType` returns nothing for the category, the item opens as goods.
  return openByType(feedItems, cateid, { id: itemid, title }) ?? openItem('goods', { id: itemid, title })
}
