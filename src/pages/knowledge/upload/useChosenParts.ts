import { computed } from 'vue'
import { useChosen } from '@/commons/keeping/useChosen'
import { useStore } from '@/store/useStore'

/** What pages of their own choose for a document, for these pages and its form. */
export function useChosenParts(place?: string) {
  const { knowledge } = useStore().state
  const parts = computed({
    get() {
      const { categoryId, categoryName, tags, description } = knowledge.newKnowledge
      const category = { categoryId, categoryName }
      return { category, tags, description, ticked: knowledge.knowledgeTabelItems }
    },
    set({ category, tags, description, ticked }) {
      Object.assign(knowledge.newKnowledge, { ...category, tags, description })
      knowledge.knowledgeTabelItems = ticked
    },
  })
  return useChosen('document', parts, place)
}
