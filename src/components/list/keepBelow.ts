import { onBeforeRouteLeave, useRoute } from 'vue-router'
import { useStore } from '@/store/useStore'

/** A kept page is as it was when the member comes back from one of these; every other way out lets it go. */
export function keepBelow(...names: string[]) {
  const { commit } = useStore()
  const { keptAs } = useRoute().meta
  onBeforeRouteLeave(to => {
    if (keptAs && !names.includes(String(to.name))) commit('DEL_KEEP_ROUTE', keptAs)
  })
}
