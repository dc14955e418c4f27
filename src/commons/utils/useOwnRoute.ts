import { shallowRef, watch } from 'vue'
import { useRoute } from 'vue-router'
import { useIsActive } from './useIsActive'

/**
 * The page's own route. `useRoute()` already shows the next page's while this one is being left or is kept. It follows
 * changes of the page's own address, but not a change to another id.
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
