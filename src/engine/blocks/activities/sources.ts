/*
 * Maps activity codes to the site lists that hold them and turns a choice of codes into one
 * function that reads a page at a time. A single code is read straight from its own list; several
 * go through `mergeSources`, with a comparison made from the query's sort field and direction.
 * Rows leave with their code as `businessType`, so a mixed list can still tell its kinds apart.
 */
import { siteListAPI, type SiteActivity } from '@/api/siteLists'
import type { Page } from '@/api/records'
import { request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { mergeSources } from '../../lists/mergeSources'

/** A kind of activity: where it is asked for, and what it is called. */
interface ActivitySource {
  path: () => string | Promise<string>
  /** Classes of both kinds have one address. */
  type?: number
  /**
   * A dictionary key, which is translated only where sources are merged.
   */
  name: string
  /** Its tab in the search. */
  search: string
  cover: string
}

export const sources: Record<string, ActivitySource> = {
  1: { path: () => siteListAPI.exams, name: 'lkh.105054', search: 'exam', cover: 'exam' },
  2: { path: () => siteListAPI.classes, type: 1, name: 'lkh.105076', search: 'class', cover: 'class' },
  3: {
    path: () => siteListAPI.classes,
    type: 2,
    name: 'lkh.train.type1.online',
    search: 'class',
    cover: 'class',
  },
  4: {
    async path() {
      // The switch is read after `rulesKnown` has settled, which is why the address is a function
      // and not a plain string.
      const { dispatch, state } = rootVm.$store
      await dispatch('rulesKnown', ['lives'])
      return state.activityHome.liveSwitch ? siteListAPI.genseeLives : siteListAPI.lives
    },
    name: 'lkh.105059',
    search: 'gensee',
    cover: 'gensee',
  },
  5: { path: () => siteListAPI.surveys, name: 'lkh.105051', search: 'activity', cover: 'activity' },
}

/** What activities are sorted by, by the codes of the orders. */
const sortFields: Record<string, 'startTime' | 'endTime' | 'joinNumber'> = {
  1: 'startTime',
  2: 'endTime',
  3: 'joinNumber',
}

/**
 * An unknown sort field makes all rows equal. A missing value counts as 0, so it comes first with
 * 'asc'; anything but 'asc' sorts descending.
 */
const compareBy = (sortField?: unknown, sortRole?: unknown) => {
  const field = sortFields[String(sortField)]
  const direction = sortRole === 'asc' ? 1 : -1
  return (one: SiteActivity, other: SiteActivity) =>
    field ? direction * (Number(one[field] ?? 0) - Number(other[field] ?? 0)) : 0
}

type Query = Record<string, unknown>
type Ask = (page: number, pageSize: number) => Promise<Page<SiteActivity>>

const read = async (path: string, query: Query, page: number, pageSize: number) =>
  (await request<Page<SiteActivity>>(path, { params: { ...query, page, pageSize } })).body

const askFor =
  (code: string, query: Query): Ask =>
  async (page, pageSize) => {
    const { path, type } = sources[code]!
    // The kind's own `type` stands after the query and replaces one there, even with undefined.
    const { items = [], recordCount } = await read(await path(), { ...query, type }, page, pageSize)
    return { recordCount, items: items.map(row => ({ ...row, businessType: code })) }
  }

/** Both kinds of classes with one request: each says itself which it is. */
const askForClasses =
  (query: Query): Ask =>
  async (page, pageSize) => {
    const { items = [], recordCount } = await read(siteListAPI.classes, query, page, pageSize)
    const kindOf = ({ classTypeFlag }: SiteActivity) => (classTypeFlag === 1 ? '2' : '3')
    return { recordCount, items: items.map(row => ({ ...row, businessType: kindOf(row) })) }
  }

/** The activities of one kind, or of all these kinds in one order. */
export function activitiesOf(codes: readonly string[], query: Query): Ask {
  if (codes.length === 1) return askFor(codes[0]!, query)
  const hasAllClasses = codes.includes('2') && codes.includes('3')
  // With the codes 1, 2, 3 and 5, `single` is 1 and 5, and one further request covers 2 and 3.
  const single = hasAllClasses ? codes.filter(code => code !== '2' && code !== '3') : codes
  const asked = single.map(code => ({ ask: askFor(code, query), name: t(sources[code]!.name) }))
  if (hasAllClasses) asked.push({ ask: askForClasses(query), name: t(sources[2]!.name) })
  const next = mergeSources(asked, compareBy(query.sortField, query.sortRole))
  // The page number is dropped: `next` learns only how many rows are wanted, so a caller can't
  // jump to a page.
  return (_page, pageSize) => next(pageSize)
}
