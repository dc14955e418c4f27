import { defineComponent, h, type Component } from 'vue'

/** A page under the name by which it is kept: lists that members and teachers share are kept for each of them. */
export const keptPage = (name: string, load: () => Promise<{ default: Component }>) => async () => {
  const { default: page } = await load()
  return defineComponent({ name, setup: () => () => h(page) })
}
