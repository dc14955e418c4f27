/*
 * Opens ten pages that the store is told to keep and notes which are unmounted: the tenth pushes
 * out Page0, the one opened longest ago.
 */
import { createApp, defineComponent, h, onUnmounted } from 'vue'
import { createMemoryHistory, createRouter } from 'vue-router'
import { expect, test } from 'vitest'
import { catalogue } from '@/commons/texts/i18n'
import { store } from '@/store'
import App from './App.vue'
import { createRootView } from './rootView'

test('ten kept pages opened in turn leave nine cached', async () => {
  const gone: string[] = []
  const names = Array.from({ length: 10 }, (_, index) => `Page${index}`)
  // A cached page is only deactivated when left, so this hook tells a dropped page from a kept
  // one.
  const pageOf = (name: string) =>
    defineComponent({ name, setup: () => onUnmounted(() => gone.push(name)), render: () => h('p', name) })
  const router = createRouter({
    history: createMemoryHistory(),
    routes: names.map(name => ({ path: `/${name}`, component: pageOf(name) })),
  })
  createRootView(store, router)
  for (const name of names) store.commit('ADD_KEEP_ROUTE', name)
  await router.push('/Page0')
  const app = createApp(App)
    .use(store as never)
    .use(router)
    .use(catalogue)
  app.mount(document.createElement('div'))
  for (const name of names) await router.push(`/${name}`)
  // The push resolves before Vue has rendered the last page and run the hooks of the dropped one.
  await new Promise(resolve => setTimeout(resolve))
  expect(gone).toEqual(['Page0'])
})
