import { onBeforeRouteLeave, useRoute } from 'vue-router'
import { useStore } from '@/store/useStore'

/** A kept page is as it was when the member comes back from one of these; every other way out lets it go. */
export function keepBelow(...names: string[]) {
  const { commit } = useStore()
  // Around a tab of the home stands what keeps all tabs.
  const keptAs = useRoute().matched.at(-1)?.meta.keptAs
  onBeforeRouteLeave(to => {
    if (keptAs && !names.includes(String(to.name))) commit('DEL_KEEP_ROUTE', keptAs)
  })
}
