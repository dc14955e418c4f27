/*
 * Runs the interface binding against a faked HTTP client that answers each path with whatever the
 * test has put into replies.
 */
import { expect, test, vi } from 'vitest'
import { bindKinds } from './bindKinds'

/**
 * Vitest moves vi.mock above the imports, so the object its factory uses has to be hoisted too.
 */
const replies = vi.hoisted(() => ({}) as Record<string, unknown>)
vi.mock('../../../service/requestClient', () => ({
  getAxios: () => ({ get: async (path: string) => ({ code: 0, data: replies[path] }) }),
}))

test('an interface is bound as its detail describes it; one that is gone gives nothing to bind', async () => {
  const { again } = bindKinds[1]
  const path = '/paas-mgr/api/detail'
  replies[path] = { id: 12, reqUri: 'book/list', reqQuery: '[{"code":"name","id":7}]' }
  expect(await again({ id: '12' })).toMatchObject({ id: '12', reqQuery: [{ code: 'name', id: '7' }] })
  replies[path] = null
  expect(await again({ id: '12' })).toBeUndefined()
})

test('categories of interfaces may have others below them, unless the whole list comes again', async () => {
  const ask = (parentId?: string) => bindKinds[1].categories!({}, { parentId })
  // The same list answers both requests. For parent "1" it contains category 1 itself, which shows
  // that the parent was ignored.
  replies['/paas-mgr/api-category/list'] = [{ id: 1, name: '图书' }]
  expect(await ask()).toEqual([{ id: '1', title: '图书', isLeaf: false }])
  expect(await ask('1')).toEqual([])
})
