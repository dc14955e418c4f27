import { rootVm } from '@/commons/rootView'
import type { CountedRow } from '@/store/knowledge'

/**
 * Updates the counters of a document in all lists, after the request that counts has ended. Only rows that exist now are
 * updated: a list that is loaded later may have the new number already.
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
