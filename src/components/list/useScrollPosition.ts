import { onActivated } from 'vue'
import { useRoute } from 'vue-router'
import { rootVm } from '@/commons/rootView'

/**
 * The scroll position of a list, saved by route and tab until the client is closed. Write 0 to open a list at the top.
 * Positions are 0 or negative.
 */
export function useScrollPosition(tab: () => string | number | undefined) {
  const route = useRoute()
  // Read once: during a transition, the route is already that of the next page.
  let path = route?.path
  onActivated(() => (path = route?.path))

  const key = () => `${path}y${tab() ?? rootVm.global.listPageScrollTop.tabelSelectValueSave}`
  return {
    read: () => Number(rootVm.global.listPageScrollTop[key()]) || 0,
    write: (offset: number) => void (rootVm.global.listPageScrollTop[key()] = offset),
  }
}
