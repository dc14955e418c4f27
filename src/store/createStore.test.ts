/*
 * Checks two rules of the store: a start with doubled names must fail, and `REPLACE_STATE` must
 * clear only a part of the state.
 */
import { expect, test } from 'vitest'
import { createAppStore } from './createStore'
import { fixedModules, store } from './index'
import { defineModule } from './types'

test('two fixed modules that claim one name stop the start with both names', () => {
  const twin = defineModule({ state: () => ({}), actions: { getHomeFirst: () => undefined } })
  expect(() => createAppStore({ ...fixedModules, twin })).toThrow(
    /"home" and "twin" both define "getHomeFirst"/,
  )
})

test('a reset keeps the sign-in and modules registered at run time', () => {
  store.registerModule('page-1', { state: () => ({ filled: true }) })
  store.commit('USER_SIGNIN', { expire: 60, tokenType: 'Bearer', accessToken: 'abc' })
  store.commit('ADD_KEEP_ROUTE', 'StudyCourse')
  store.commit('MASK')
  store.commit('REPLACE_STATE')
  expect(store.state).toMatchObject({
    masks: 0,
    login: { authorization: 'Bearer__abc' },
    'page-1': { filled: true },
  })
  // The list must also be usable after the reset, so a route that was in it before can be added
  // again.
  expect(store.state.sys.keepAliveList).toEqual([])
  store.commit('ADD_KEEP_ROUTE', 'StudyCourse')
  expect(store.state.sys.keepAliveList).toEqual(['StudyCourse'])
})
