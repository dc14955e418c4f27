import { computed, reactive, ref, shallowRef } from 'vue'
import { useRouter } from 'vue-router'
import { liveStatus, type Gensee, type LiveReplay } from '@/api/live'
import { useStore } from '@/store/useStore'

/** The recordings of an ended live, and the one that plays. */
export function useReplays(id: string) {
  const { dispatch } = useStore()
  const router = useRouter()
  const items = shallowRef<LiveReplay[]>([])
  /** The place of the chosen one, from 1. It stands in the address, so that a reload plays it again. */
  const index = ref(Number(router.currentRoute.value.query.index) || 0)
  return reactive({
    items,
    chosen: computed(() => items.value[index.value - 1]),
    async read({ isRecord, status }: Gensee) {
      if (isRecord !== 1 || status !== liveStatus.over) return
      items.value = (await dispatch('getDemandDatas', { id, page: 1, pageSize: 1000 })).items
    },
    async play(replay = items.value[0]!) {
      const wanted = items.value.indexOf(replay) + 1
      await router.replace({ query: { ...router.currentRoute.value.query, index: wanted } })
      // Some rooms then start the page anew, by its address.
      index.value = wanted
    },
    stop: () => void (index.value = 0),
  })
}
