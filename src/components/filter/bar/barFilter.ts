import type { Component } from 'vue'

/**
 * One filter of a list: its tab on the bar, the panel behind it, and what it adds to the request.
 *
 *     const filters = [useScopeFilter(), useTopicFilter()]
 *     const courses = usePagedList(page => request(courseAPI.courseList, { params: { ...paramsOf(filters), page } }))
 *     watch(() => paramsOf(filters), courses.reload)
 *
 *     <FilterBar :filters="filters" />
 */
export interface BarFilter {
  name: string
  /** On the tab: the choice, or what there is to choose. */
  label: string
  /** Something is left out of the list. */
  isChosen: boolean
  panel: Component
  /** What the panel shows, and who hears of a choice. The panel itself emits `close`. */
  props: Record<string, unknown>
  params: Record<string, unknown>
  /** The panel is about to open. */
  prepare?: () => unknown
}

export const paramsOf = (filters: readonly BarFilter[]): Record<string, unknown> =>
  Object.assign({}, ...filters.map(({ params }) => params))
