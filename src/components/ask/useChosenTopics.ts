import { computed } from 'vue'
import { useChosen } from '@/commons/keeping/useChosen'
import { useStore } from '@/store/useStore'

/** The topics of the post that is written, for its form and the pages that choose them. */
export function useChosenTopics(place?: string) {
  const { state } = useStore()
  const parts = computed({
    get: () => ({ topics: state.ask.tabelItems }),
    set: ({ topics }) => (state.ask.tabelItems = topics),
  })
  return useChosen('topics', parts, place)
}
