import { computed } from 'vue'
import { useChosen } from '@/commons/keeping/useChosen'
import { useStore } from '@/store/useStore'

/** What pages of their own choose for a document, for these pages and its form. */
export function useChosenParts(place?: string) {
  const { knowledge } = useStore().state
  const parts = computed({
    get() {
      const { categoryId, categoryName, tags, description } = knowledge.newKnowledge
      return {
        described: { categoryId, categoryName, tags, description },
        ticked: knowledge.knowledgeTabelItems,
      }
    },
    set({ described, ticked }) {
      Object.assign(knowledge.newKnowledge, described)
      knowledge.knowledgeTabelItems = ticked
    },
  })
  return useChosen('document', parts, place)
}
