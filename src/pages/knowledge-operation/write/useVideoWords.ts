import { ref, watch } from 'vue'
import { useKeptText } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'

/** Keeps title and introduction of a video post while they are written; articles have their draft. */
export function useVideoWords() {
  const writer = memberId()
  const { articleData: article } = rootVm.$store.state.knowledgeOperation
  const words = ref({ title: '', description: '' })
  const kept = useKeptText('article/video', words)
  Object.assign(article, words.value)
  const stop = watch(
    () => [article.title, article.description] as const,
    ([title, description]) => {
      // A sign-in that has run out empties the store, not what was written.
      if (memberId() === writer) words.value = { title, description }
    },
    { flush: 'sync' },
  )
  return {
    /** The page goes: nothing after this is its post. */
    end: stop,
    accepted: () => kept.accepted(words.value),
  }
}
