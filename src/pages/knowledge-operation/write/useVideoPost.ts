import { ref, watch } from 'vue'
import { useKeptText } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { copyOf } from '@/commons/utils/copyOf'
import { emptyArticle } from '@/store/knowledgeOperation/state'
import { showVideo } from './videoUpload'
import { showArticle, writtenArticle } from './writtenArticle'

/** A video post as it stands on its page. The name alone under which it is published is no work; a column belongs to one. */
function written() {
  const { content, contentText, coverImg, sharer, videoCover: cover, ...post } = writtenArticle()
  const { uploadVideo: film } = rootVm.$store.state.knowledgeOperation
  // A cover belongs to its film: they are kept, and given up, as one.
  return { ...post, sharer: post.columnsItem.id ? sharer : {}, video: copyOf({ film, cover }) }
}

/** Keeps a video post while it is written, with its film; articles have their draft. */
export function useVideoPost() {
  const writer = memberId()
  // It begins without one: a film that is up by now was chosen for it.
  const post = ref<ReturnType<typeof written>>({ ...written(), video: { film: {}, cover: {} } })
  const kept = useKeptText('article/video', post)
  const { video, ...article } = post.value
  showArticle({ ...emptyArticle(), ...article })
  showVideo(video.film, video.cover)
  const stop = watch(
    written,
    now => {
      // A sign-in that has run out empties the store, not what was written.
      if (memberId() === writer) post.value = now
    },
    { deep: true, flush: 'sync', immediate: true },
  )
  return {
    /** The page goes: nothing after this is its post. */
    end: stop,
    accepted() {
      stop()
      kept.accepted(written())
    },
  }
}
