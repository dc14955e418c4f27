import { onBeforeRouteLeave } from 'vue-router'
import { useStore } from '@/store/useStore'

/** Back from what it led to, a list stands where it was. Who goes home has done with it: next time it begins anew. */
export function useKeptList(keptAs: string) {
  const { commit } = useStore()
  onBeforeRouteLeave(({ path }) => {
    if (/^\/(business-)?home\b/.test(path)) commit('DEL_KEEP_ROUTE', keptAs)
  })
}
