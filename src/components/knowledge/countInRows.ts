import { rootVm } from '@/commons/rootView'
import type { CountedRow } from '@/store/knowledge'

/**
 * A document is opened or downloaded: once that has counted, its rows follow, in whichever list the member will come back
 * to. A list that comes meanwhile may have counted it already, so only the rows of before are meant.
 */
export function countInRows(id: string): (counter: keyof CountedRow) => void {
  const { state, commit } = rootVm.$store
  const lists: readonly (readonly (CountedRow & { id: string })[] | undefined)[] = [
    state.knowledge.knowledgeList,
    state.search.searchResults.knowledge,
    state.profile.knowledgeList,
  ]
  const shown = lists.map(rows => rows?.find(row => row.id === id))
  return counter => shown.forEach(row => commit('COUNT_KNOWLEDGE', { row, counter }))
}
