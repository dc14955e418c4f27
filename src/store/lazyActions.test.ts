/*
 * Checks that lazily loaded actions behave like ordinary ones: the code is fetched at the first
 * dispatch, a failed fetch can be repeated, and an action stays bound to the page on which it was
 * called. The tests build small stores around `lazyActions` and control the loader and the route
 * themselves.
 */
import { expect, test, vi } from 'vitest'
import { computed, ref } from 'vue'
import { thisPage } from '@/commons/feedback/thisPage'
import { setVm, type RootView } from '@/commons/rootView'
import { createAppStore } from './createStore'
import { lazyActions } from './lazyActions'
import { root } from './root'
import { defineModule, type ActionsOf } from './types'

const actions = {
  async double(_, amount: number): Promise<number> {
    return amount * 2
  },
  refuse: (): Promise<void> => Promise.reject(new Error('refused')),
} satisfies ActionsOf<object>

/**
 * Each call creates a fresh store, so no loaded code carries over. The cast is needed because
 * these action names are not declared in the shared types.
 */
const storeWith = (load: () => Promise<{ default: typeof actions }>) => {
  const module = defineModule({ state: () => ({}), actions: lazyActions(load, ['double', 'refuse']) })
  const { dispatch } = createAppStore({ root, module })
  return dispatch as unknown as (name: keyof typeof actions, payload?: number) => Promise<unknown>
}

test('the code of an action loads with the first call, and again after a failure', async () => {
  const lost = new Error('no network')
  const load = vi
    .fn()
    .mockRejectedValueOnce(lost)
    .mockRejectedValueOnce(lost)
    .mockResolvedValue({ default: actions })
  const dispatch = storeWith(load)
  expect(load).not.toHaveBeenCalled()
  await expect(dispatch('double', 2)).rejects.toThrow('no network')
  await expect(dispatch('double', 2)).resolves.toBe(4)
  await expect(dispatch('refuse')).rejects.toThrow('refused')
  // The first dispatch uses up both rejections, since loading is tried twice before it fails. The
  // second dispatch makes the third call and succeeds; `refuse` then finds the code loaded and
  // adds none.
  expect(load).toHaveBeenCalledTimes(3)
})

test('a list that misses an action or names a wrong one does not compile', () => {
  // The compiler does the checking here: an expected error that does not occur is itself an error.
  // At run time the calls merely build wrappers, and `load` is not called.
  const load = async () => ({ default: actions })
  // @ts-expect-error "refuse" is missing
  lazyActions(load, ['double'])
  // @ts-expect-error no such action
  lazyActions(load, ['double', 'refuse', 'halve'])
})

test('an action belongs to the page that it was called on, however late its code is', async () => {
  const path = ref('/list')
  setVm({ $router: { currentRoute: computed(() => ({ path: path.value })) } } as unknown as RootView)
  const module = defineModule({
    state: () => ({}),
    actions: lazyActions(
      async () => ({ default: { look: async (_: unknown) => thisPage().isOpen() } }),
      ['look'],
    ),
  })
  const { dispatch } = createAppStore({ root, module })
  const look = dispatch as unknown as (name: 'look') => Promise<boolean>
  // The call is made on `/list`, but the route changes before the loaded code can run. The action
  // must still see `/list` as its page, hence false. The second call starts on `/settings` with
  // the code already loaded, hence true.
  const answer = look('look')
  path.value = '/settings'
  expect(await answer).toBe(false)
  expect(await look('look')).toBe(true)
})
