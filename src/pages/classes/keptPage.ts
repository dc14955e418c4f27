import { defineComponent, h, ref, watchEffect, type Component } from 'vue'
import { useRoute } from 'vue-router'

/**
 * A page of a class that is kept when it is left. The application keeps one page of each name, and so the next class
 * would find the page of the last one: here it gets its own.
 */
export const keptPage = (name: string, load: () => Promise<{ default: Component }>) => async () => {
  const { default: page } = await load()
  return defineComponent({
    name,
    setup() {
      const route = useRoute()
      const [own] = route.matched
      const id = ref<string>()
      watchEffect(() => {
        // While this page is kept, the route is another page's.
        if (route.matched[0] === own) id.value = String(route.params.id ?? route.params.classId)
      })
      return () => h(page, { key: id.value })
    },
  })
}
