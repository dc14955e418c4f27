/*
 * Checks how amounts are shown and how the centre's store module keeps panel lists, an edited
 * package and the query of a detail page. The store tests work on one shared Vuex store with the
 * module registered on it.
 */
import { beforeEach, expect, test } from 'vitest'
import { createStore } from 'vuex'
import type { AppStore } from '@/store/types'
import { amountValue } from './amountValue'
import { registerCenterStore, type CenterState } from './store'

test.each([
  [0, undefined, 0],
  [1990, undefined, 19.9],
  ['45', 10, 4.5],
  [null, undefined, '-'],
  ['', 10, '-'],
])('the amount %j by %j is %j', (value, divisor, shown) =>
  expect(amountValue(value, divisor, '-')).toBe(shown),
)

const store = createStore<{ 'engine/center': CenterState }>({})
registerCenterStore(store as unknown as AppStore)
const commit = (name: string, payload?: unknown) => store.commit(`engine/center/${name}`, payload)
const state = () => store.state['engine/center']
// Committed at the root, without the module's prefix that `commit` adds.
beforeEach(() => store.commit('REPLACE_STATE'))

test('each panel has its own entry', () => {
  commit('SET_DIRECTOR_STUDYLIST', { newID: 'a', list: [1] })
  commit('SET_DIRECTOR_STUDYLIST', { newID: 'b', list: [2] })
  expect(state().studyList).toEqual({ a: [1], b: [2] })
})

test('an edited package is kept as text, and cleared as one', () => {
  commit('SET_DIRECTOR_PUSHOBJECTS', [{ id: 'course-1' }])
  commit('SET_DIRECTOR_EDIT_ITEM', { pushDetail: { name: 'x' } })
  // No audience was committed, yet its text is '[]' after editing and '' after clearing.
  expect(state()).toMatchObject({ pushObjects: '[{"id":"course-1"}]', audienceItems: '[]' })
  // Set between editing and clearing to show that clearing leaves the id alone.
  commit('SET_DIRECTOR_PUSH_PACKAGE_ID', 'push-1')
  commit('SET_DIRECTOR_CLEARR_EDIT_ITEM')
  expect(state()).toMatchObject({ pushObjects: '', audienceItems: '', editItem: {}, pushId: 'push-1' })
})

test('without a query the one of before the reload counts', () => {
  commit('SET_PERSONNELDETAIL_QUERY')
  expect(state().personnelDetailQuery).toEqual({})
  // The first commit found nothing stored and gave an empty object; the second, also without a
  // payload, takes this text.
  sessionStorage.setItem('studyDetail', '{"id":"member-1"}')
  commit('SET_PERSONNELDETAIL_QUERY')
  expect(state().personnelDetailQuery).toEqual({ id: 'member-1' })
})
