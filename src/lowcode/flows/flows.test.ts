/*
 * Loads process definitions and service flows through a mocked request client and checks the data
 * prepared for the designer. Tests register replies by a part of the request path, and the mock
 * looks them up when a loader asks, so a reply has to be registered before its loader runs. The
 * tests of the variable tree and the character patterns need no replies.
 */
import { beforeEach, expect, it, test, vi } from 'vitest'
import { libraryProfile } from '../library/libraryProfile'
import { charRangePattern, charSetPattern } from '../values/charPatterns'
import { loadFlowDesignData } from '.'
import { loadProcessDefinition } from './processDefinitions'
import { loadServiceFlow } from './serviceFlows'
import { buildVariableTree } from './variableTree'

/**
 * Vitest moves vi.mock above the imports, so the object that its factory uses has to be hoisted as
 * well.
 */
const replies = vi.hoisted(() => ({}) as Record<string, object>)
vi.mock('../service/requestClient', () => ({
  getAxios: () => ({
    // The first registered name contained in the path wins. Without a match the reply is
    // undefined.
    get: async (path: string) => Object.entries(replies).find(([name]) => path.includes(name))?.[1],
  }),
}))
// Empties the object in place, because the mock keeps reading this same one.
beforeEach(() => Object.keys(replies).forEach(name => delete replies[name]))
const answer = (path: string, data: unknown, code = 0) => (replies[path] = { code, data, message: '没有' })

test('a new definition gets its title and variable, a saved one readable times; its listeners are sorted by kind', async () => {
  answer('procdef', { name: '请假' })
  const made = await loadFlowDesignData({
    flowType: 'process',
    id: '1',
    defaultDesignData: { nodeType: 'start' },
  })
  // The single quotes are intended: the title holds the placeholder itself, not a value filled in
  // here.
  expect(made.globalData.instTitle).toBe('${var1}请假')
  expect(made.globalData.instVariable).toMatchObject([{ code: '_process' }])
  expect(made.designData).toEqual({ nodeType: 'start' })

  // The resources are JSON text inside the JSON of the content, so they have to be parsed a second
  // time.
  const data = JSON.stringify([{ resourceId: 'r', resourceName: '通知' }])
  const event = [3, 5].map(keyValue => ({ keyValue, data }))
  const content = JSON.stringify({ node: { nodeType: 'saved' }, config: { eventListeners: [{ event }] } })
  answer('procdef', { procdefRevisionId: '2', createTime: '2021-06-24T10:00:00', content })
  const { globalData, designData } = await loadProcessDefinition({ id: '1' })
  expect(globalData!.createTime).toBe('2021-06-24 10:00:00')
  expect(designData).toEqual({ nodeType: 'saved' })
  const kinds = globalData!.eventParams as { arrData: object[] }[]
  // Both events belong to one listener, which appears once, in the first of the three kinds.
  expect(kinds.map(({ arrData }) => arrData.length)).toEqual([1, 0, 0])
})

test('system variables of a service flow stand apart, or in front of its own in the page centre', async () => {
  // Only A carries a globalId, yet B is expected to disappear along with it, as there are two
  // system variables. With libraryProfile, a list that starts with A stays as it is, and one
  // without A gets user and time in front.
  const own = (...codes: string[]) =>
    codes.map(code => ({ code, ...(code === 'A' && { globalId: 'globalId' }) }))
  answer('system-vars', { system: [{ code: 'user' }, { code: 'time' }] })
  const codes = async (variables: object[], profile?: typeof libraryProfile) => {
    const flow = { node: { nodeType: 'autoTask' }, flowVars: { inputVars: variables } }
    answer('getFlowByServiceId', flow)
    const { globalData } = await loadServiceFlow({ id: '1' }, profile)
    return globalData!.inputVars.map(({ code }: { code: string }) => code)
  }
  expect(await codes(own('A', 'B', 'C', 'D'))).toEqual(['C', 'D'])
  expect(await codes(own('C', 'D'))).toEqual(['C', 'D'])
  expect(await codes(own('A', 'B', 'C'), libraryProfile)).toEqual(['A', 'B', 'C'])
  expect(await codes(own('C'), libraryProfile)).toEqual(['user', 'time', 'C'])
  // Any code but 0 stands for a failed request here, and the loader has to reject instead of
  // returning an empty flow.
  answer('getFlowByServiceId', undefined, 7)
  await expect(loadServiceFlow({ id: '1' })).rejects.toThrow('请求错误')
})

// Row 2 names its parent as the text '1' and still finds the number 1. Row 3 points to 9, which
// does not exist, and is dropped rather than moved to the top.
test('rows without their parent are no part of a tree of variables', () => {
  const tree = buildVariableTree([
    { id: 1, parentId: 0, dataType: 'OBJECT' },
    { id: 2, parentId: '1', dataType: 'DATE' },
    { id: 3, parentId: 9 },
  ])
  expect(tree).toMatchObject([{ id: 1, dataTypeName: '对象', children: [{ id: 2, isChild: true }] }])
  expect(tree[0]!.children).toHaveLength(1)
})

// A range takes a character or its code: '5' has code 53 and lies within 48 to 57, while 'a' has
// 97. A set takes single members, so 'a,b' as a whole is refused.
it.each([
  [charRangePattern('[48,57]'), ['5', 50], ['a', 58]],
  [charSetPattern('{a,b}'), ['a'], ['c', 'a,b']],
])('characters that a pattern takes', (takes, taken, refused) => {
  expect(taken.every(value => takes!(value))).toBe(true)
  expect(refused.some(value => takes!(value))).toBe(false)
})
