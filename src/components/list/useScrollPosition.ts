import { onActivated } from 'vue'
import { useRoute } from 'vue-router'
import { rootVm } from '@/commons/rootView'

/**
 * Where a list was left, kept for the whole run of the client under its route and tab.
 * Pages write 0 there to open a list at its top. Offsets count downwards from 0, so they are never above it.
 */
export function useScrollPosition(tab: () => string | number | undefined) {
  const route = useRoute()
  // Read once: while a page slides away the route is the next page's already.
  let path = route?.path
  onActivated(() => (path = route?.path))

  const key = () => `${path}y${tab() ?? rootVm.global.listPageScrollTop.tabelSelectValueSave}`
  return {
    read: () => Number(rootVm.global.listPageScrollTop[key()]) || 0,
    write: (offset: number) => void (rootVm.global.listPageScrollTop[key()] = offset),
  }
}
