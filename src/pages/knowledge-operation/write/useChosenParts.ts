import { computed } from 'vue'
import { useChosen } from '@/commons/keeping/useChosen'
import { useStore } from '@/store/useStore'
import { showVideo } from './videoUpload'

/** Circles and film of an article, for its form and the pages that choose circles and a cover. */
export function useChosenParts(place?: string) {
  const { state, commit } = useStore()
  const community = state.knowledgeOperation
  const parts = computed({
    get() {
      const { knowledgeCircleVOS: circles, videoCover: cover } = community.articleData
      return { circles, video: { film: community.uploadVideo, cover } }
    },
    set({ circles, video: { film, cover } }) {
      commit('knowledgeOperation/SET_KNOWLEDGE_CIRCLE_VOS', circles)
      showVideo(film, cover)
    },
  })
  return useChosen('article', parts, place)
}
