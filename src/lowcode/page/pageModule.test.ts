/*
 * Commits a copy in each of two stores that share one localStorage, then checks that the second
 * commit added to the first.
 */
import { createStore } from 'vuex'
import { expect, test } from 'vitest'
import type { ComponentNode } from '../records/nodes'
import { pageModule, type WebSiteState } from './pageModule'

test('what is copied in one tab stays when another one copies, too', () => {
  // Both states are created before either commit, so the second store only keeps the first node if
  // its commit reads storage again.
  const tabs = ['one', 'other'].map(uid => ({ uid, store: createStore({ modules: { page: pageModule() } }) }))
  const nodes = tabs.map(
    ({ uid }) => ({ type: 'base', compName: 'text', compAttr: { uid } }) as ComponentNode,
  )
  tabs.forEach(({ store }, index) =>
    store.commit('page/addCopyComp', { buffer: 'appCopyComps', node: nodes[index] }),
  )
  const { page } = tabs[1]!.store.state as unknown as { page: WebSiteState }
  expect(page.copyComps.appCopyComps).toEqual(nodes)
  expect(JSON.parse(localStorage.getItem('appCopyComps')!)).toEqual(nodes)
})
