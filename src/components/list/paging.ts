import { shallowReactive } from 'vue'
import { newestOnly } from '@/commons/utils/calls'

/** How far a list is read. */
export const startPaging = () =>
  shallowReactive({
    recordCount: 0,
    /** The page to ask for next, and the one that came last. */
    page: 1,
    lastPage: 1,
    isEnd: false,
    loading: false,
    failure: undefined as unknown,
    /** Kinds of rows that could not be had, by their names. */
    missing: [] as string[],
    round: 0,
    /** Only the newest load may change the list. */
    turns: newestOnly(),
    /** Where the rows of the last page begin, and where those of the next one will. */
    lastStart: 0,
    nextStart: 0,
    /** What the rows were read for, and the list that read them. */
    loadedFor: undefined as unknown,
    reader: undefined as unknown,
  })
type Paging = ReturnType<typeof startPaging>

const pagings = new WeakMap<object, Map<string, Paging>>()

/** The paging of a list whose rows lie in the store. It goes with the state that holds them. */
export function pagingOf(state: object, list: string): Paging {
  const ofState = pagings.get(state) ?? new Map<string, Paging>()
  pagings.set(state, ofState)
  const paging = ofState.get(list) ?? startPaging()
  ofState.set(list, paging)
  return paging
}
