import { shallowReactive } from 'vue'
import { newestOnly } from '@/commons/utils/calls'

/** The state of a paged list. */
export const startPaging = () =>
  shallowReactive({
    recordCount: 0,
    /** The next page to load, and the last loaded one. */
    page: 1,
    lastPage: 1,
    isEnd: false,
    loading: false,
    failure: undefined as unknown,
    /** The kinds of rows that could not be loaded. */
    missing: [] as string[],
    round: 0,
    /** Against a race: only the latest request may change the list. */
    turns: newestOnly(),
    /** The index of the first row of the last page, and of the next one. */
    lastStart: 0,
    nextStart: 0,
    /** What the rows were loaded for, and by which list. */
    loadedFor: undefined as unknown,
    reader: undefined as unknown,
  })
type Paging = ReturnType<typeof startPaging>

const pagings = new WeakMap<object, Map<string, Paging>>()

/** The state of a list whose rows are in the store. It is dropped together with that state. */
export function pagingOf(state: object, list: string): Paging {
  const ofState = pagings.get(state) ?? new Map<string, Paging>()
  pagings.set(state, ofState)
  const paging = ofState.get(list) ?? startPaging()
  ofState.set(list, paging)
  return paging
}
