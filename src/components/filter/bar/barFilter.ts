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
  /** The text on the tab: the selected value, or the filter's name. */
  label: string
  /** Whether the filter excludes anything. */
  isChosen: boolean
  panel: Component
  /** The props and listeners of the panel. The panel itself emits `close`. */
  props: Record<string, unknown>
  params: Record<string, unknown>
  /** Called before the panel opens. */
  prepare?: () => unknown
}

export const paramsOf = (filters: readonly BarFilter[]): Record<string, unknown> =>
  Object.assign({}, ...filters.map(({ params }) => params))
