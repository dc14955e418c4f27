import { rootVm } from '@/commons/rootView'
import type { CountedRow } from '@/store/knowledge'

/** A document was opened or downloaded: its rows follow, in whichever list the member will come back to. */
export function countInRows(id: string, counter: keyof CountedRow) {
  const { state, commit } = rootVm.$store
  const lists: readonly (readonly (CountedRow & { id: string })[] | undefined)[] = [
    state.knowledge.knowledgeList,
    state.search.searchResults.knowledge,
    state.profile.knowledgeList,
  ]
  for (const rows of lists) commit('COUNT_KNOWLEDGE', { row: rows?.find(row => row.id === id), counter })
}
