/*
 * Drives the client's router over the browser's own hash history, with the page reload and the
 * loading of further areas mocked. Before each test it goes to /list and then /item, so a step
 * back has somewhere to lead. Steps in the browser's history take effect later, so the tests wait
 * for their outcome.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Router } from 'vue-router'
import { addLayer } from '@/commons/feedback/wayBack'
import { startAnew } from '@/commons/settings/startAnew'
import { createClientRouter } from './createClientRouter'

/** What the client's additions rely on in the router itself: an update that changes it fails here. */

const page = (name: string) => ({ name, path: `/${name}`, component: { render: () => name } })
/**
 * Reads `router` only when called, so the page is added to the router of the running test.
 */
const openAreas = vi.fn(async () => void router.addRoute(page('later')))
const reload = vi.fn()
let router: Router

beforeEach(async () => {
  history.replaceState(null, '', '#/')
  router = createClientRouter(['home', 'list', 'item'].map(page), openAreas)
  vi.spyOn(location, 'reload').mockImplementation(reload)
  await router.push('/list')
  await router.push('/item')
})
afterEach(() => {
  // Otherwise this history would keep listening on the window and answer the steps of the next
  // test as well.
  router.options.history.destroy()
  openAreas.mockClear()
})

const shown = () => router.currentRoute.value.path

test('the way back closes a layer: no guard hears of it, and the address stays', async () => {
  const guard = vi.fn()
  router.beforeEach(guard)
  const close = vi.fn(() => forget())
  const forget = addLayer(close)
  const { position } = history.state
  history.back()
  await vi.waitFor(() => expect(close).toHaveBeenCalledTimes(1))
  // With the page at position 5, the step back leads to 4 and the router returns to 5 before it
  // closes the layer. So the position is already right once `close` was called.
  expect(history.state.position).toBe(position)
  expect(location.hash).toBe('#/item')
  expect(guard).not.toHaveBeenCalled()
  history.back()
  await vi.waitFor(() => expect(shown()).toBe('/list'))
  expect(guard).toHaveBeenCalledTimes(1)
})

test.each(['push', 'replace'] as const)(
  '%s opens a page by a name that comes with the other areas',
  async way => {
    await router[way]({ name: 'later' })
    expect(openAreas).toHaveBeenCalledTimes(1)
    expect(shown()).toBe('/later')
  },
)

test('a new start takes the page along that is on its way, with what it is handed, and that arrives no more', async () => {
  let arrive = () => {}
  const isLoaded = new Promise<void>(resolve => (arrive = resolve))
  // Holds the push open, so /home is still on its way when the new start begins.
  router.beforeEach(() => isLoaded)
  void router.push({ path: '/home', state: { handedOver: 'a record' } })
  const { position } = history.state
  void startAnew()
  expect(reload).toHaveBeenCalled()
  const here = { position: position + 1, back: '/item', current: '/home', handedOver: 'a record' }
  expect(history.state).toMatchObject(here)
  arrive()
  // Gives the released push time to arrive, which the guard added by the new start must prevent.
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(shown()).toBe('/item')
  expect(history.state).toMatchObject(here)
})

test('behind a page that was opened by its address lies the home', async () => {
  router.options.history.destroy()
  // Without a state there is no `back` either, as when an address is typed in.
  history.replaceState(null, '', '#/item')
  router = createClientRouter(['home', 'item'].map(page), openAreas)
  await router.replace('/item')
  router.back()
  await vi.waitFor(() => expect(shown()).toBe('/home'))
})
