import { createApp, defineComponent, h, nextTick } from 'vue'
import { createRouter, createWebHashHistory } from 'vue-router'
import { beforeEach, expect, test } from 'vitest'
import { catalogue } from '@/commons/texts/i18n'
import { store } from '@/store'
import App from './App.vue'
import { createRootView } from './rootView'

/** A visit is told by its number: those of each page count from 1. */
let opened: Record<string, number> = {}
const pageOf = (name: string) =>
  defineComponent({
    name: `Page-${name}`,
    setup() {
      const visit = `${name}${(opened[name] = (opened[name] ?? 0) + 1)}`
      return () => h('p', visit)
    },
  })
const names = Array.from('abcdefghij')
const router = createRouter({
  history: createWebHashHistory(),
  routes: [
    ...names.map(name => ({ path: `/${name}`, component: pageOf(name) })),
    { path: '/home', component: pageOf('home') },
    { path: '/item/:id', component: pageOf('item') },
  ],
})
createRootView(store, router)

const place = document.createElement('div')
const app = createApp(App)
  .use(store as never)
  .use(router)
  .use(catalogue)
const arrival = () =>
  new Promise<void>(resolve => {
    const forget = router.afterEach(() => {
      forget()
      resolve()
    })
  })
/** Each step is an address, one that takes the page's place ("=/b"), or a number of steps back. */
async function follow(steps: string) {
  const shown: string[] = []
  for (const step of steps.split(' ')) {
    const arrived = arrival()
    if (Number(step)) router.go(Number(step))
    else void router[step.startsWith('=') ? 'replace' : 'push'](step.replace('=', ''))
    await arrived
    await nextTick()
    shown.push(place.querySelector('p')!.textContent!)
  }
  return shown
}

beforeEach(async () => {
  for (const name of [...names, 'home', 'item']) store.commit('ADD_KEEP_ROUTE', `Page-${name}`)
  await router.push('/j')
  if (!place.innerHTML) app.mount(place)
  await router.push('/home')
  await nextTick()
  opened = { home: 1 }
})

test.each([
  ['the way back finds a page as it was', '/a /b -1', 'a1 b1 a1'],
  [
    'opened from the home a page is new, also while the way back leads to it',
    '/a /home /a -2',
    'a1 home1 a2 a1',
  ],
  ['a page that was left by the way back is gone', '/a -1 /a', 'a1 home1 a2'],
  [
    'one that changes its address stays, back to each of its addresses',
    '/a /a?tab=1 /b -1 -1',
    'a1 a1 b1 a1 a1',
  ],
  ['another record is another page', '/item/1 /b /item/2 /item/3 -1 -2', 'item1 b1 item2 item3 item2 item1'],
  ['what takes a page’s place is new, and so is what follows', '/a /b =/a -1', 'a1 b1 a2 a1'],
])('%s', async (_, steps, shown) => {
  expect((await follow(steps)).join(' ')).toBe(shown)
})

test('nine pages of a long way are kept', async () => {
  const shown = await follow([...names.map(name => `/${name}`), -8, -1].join(' '))
  expect(shown.slice(-2)).toEqual(['b1', 'a2'])
})
