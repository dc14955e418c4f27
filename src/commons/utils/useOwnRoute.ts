import { shallowRef, watch } from 'vue'
import { useRoute } from 'vue-router'
import { useIsActive } from './useIsActive'

/**
 * The address of the page itself, also while the page is kept or is being left: the route is another page's then. It
 * follows when the page itself changes it; another id is another page's.
 */
export function useOwnRoute() {
  const route = useRoute()
  const {
    name,
    params: { id },
  } = route
  const read = () => ({ params: route.params as Record<string, string>, query: route.query })
  const own = shallowRef(read())
  const isActive = useIsActive()
  watch(
    () => route.fullPath,
    () => {
      if (isActive.value && route.name === name && route.params.id === id) own.value = read()
    },
  )
  return own
}
