import { shallowRef, watch } from 'vue'
import { useRoute } from 'vue-router'

/**
 * The address of the page itself, also while the page is kept or is being left: the route is another page's then. It
 * follows when the same page opens with other parameters.
 */
export function useOwnRoute() {
  const route = useRoute()
  const { name } = route
  const read = () => ({ params: route.params as Record<string, string>, query: route.query })
  const own = shallowRef(read())
  watch(
    () => route.fullPath,
    () => {
      if (route.name === name) own.value = read()
    },
  )
  return own
}
