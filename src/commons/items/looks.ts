import { t } from '../texts/i18n'

/** How a row or card shows an item of one kind. */
export interface Look {
  /** The kind of its default picture; empty if it has none. */
  cover: string
  /** The fields that may have its name; the first non-empty one is used. */
  name: string[]
  label: string
  /** The field with the number of visits. `counted` makes a text of it. */
  count?: string
  counted?: (count: number) => string
}

const look = (cover: string, label: string, count?: string, name = ['name']): Look => ({
  cover,
  name,
  label,
  count,
})

export const looks = {
  course: look('course', 'lkh.105055', 'visits'),
  subject: look('subject', 'lkh.105075', 'visits'),
  exam: {
    ...look('exam', 'lkh.105054', 'joinPersonTime'),
    counted: count => count + t('lkh.105211'),
  },
  survey: look('activity', 'lkh.105051', 'viewNumber'),
  live: look('gensee', 'lkh.105059', 'viewNumber', ['subject', 'name']),
  class: look('class', 'lkh.105076', undefined, ['className', 'name']),
  onlineClass: look('class', 'lkh.train.type1.online', undefined, ['className', 'name']),
  outside: look('cover_external', 'lkh.105236', 'visits'),
  knowledge: look('knowledge', 'lkh.114314', 'browseCount'),
  article: look('topic', 'lkh.105081', 'readNum', ['title']),
  competition: look('match', 'lkh.125011'),
  question: {
    ...look('', 'lkh.105086', 'answerCount', ['title', 'name']),
    counted: count => `${count} ${t('lkh.client.more.answers')}`,
  },
  topic: {
    ...look('topic', 'lkh.105179', 'watchedCount'),
    counted: count => `${count} ${t('lkh.client.home.followers')}`,
  },
  expert: look('user', 'lkh.105102'),
  goods: {
    ...look('url', 'lkh.107742', 'saleCount'),
    counted: count => t('lkh.client.shop.sold', [count]),
  },
} satisfies Record<string, Look>

/** `dataType` of the items of configured blocks. */
export const blockLooks: Readonly<Record<number, Look>> = {
  1: looks.class,
  2: looks.live,
  3: looks.exam,
  4: looks.survey,
  6: looks.outside,
  7: looks.live,
  8: looks.onlineClass,
  9: looks.course,
  10: looks.subject,
}

/** Written items have a title, others a name. */
export const titleOf = ({ title, name }: { title?: string; name?: string }) => title || name || ''

interface Shown {
  coverPath?: string
  coverIdPath?: string
  [field: string]: unknown
}

/** `cardOf` for search results, which may lack the number of visits. */
export const foundCardOf = (look: Look, item: Shown) =>
  cardOf(look.count && item[look.count] === undefined ? { ...look, count: undefined } : look, item)

/** The props of `CoverCard` for an item. */
export function cardOf({ cover, name, label, count, counted }: Look, item: Shown, otherwise = '') {
  const number = count ? Number(item[count] ?? 0) : undefined
  return {
    cover: item.coverPath || item.coverIdPath,
    type: cover,
    name: String(name.map(field => item[field]).find(Boolean) ?? otherwise),
    label: t(label),
    ...(counted && number !== undefined ? { counted: counted(number) } : { count: number }),
  }
}
