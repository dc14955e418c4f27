/*
 * Runs `EventManage` against a small invented page and looks at what its actions leave in the
 * page's data. Most cases pass through `run`, which wraps actions in one click event; those that
 * need a component, a stage, a cache or an earlier answer build the manager themselves. The cases
 * cover unfinished actions, assignments from replies, and formulas whose answers come late or
 * belong elsewhere than in the page.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pageProfile } from '../profile'
import type { ActionEntry } from '../records/actions'
import { compNames } from '../records/nodes'
import { formulaApi } from '../service/formulaApi'
import { readCache } from '../values/caches'
import { EventManage } from './EventManage'

/**
 * The least that these cases need of a page. All tests share it, and only `saasData` is renewed
 * between them.
 */
const page = {
  pageId: 'one',
  here: { isOpen: () => true },
  profile: pageProfile,
  pageInfor: [],
  varMap: {},
  saasDataValidators: [],
  saasData: {} as Record<string, unknown>,
  // Looks `page.saasData` up at each call, so it writes to the object that the current test has
  // put there.
  updateSaasData: ({ uid, value }: { uid: string; value: unknown }) => void (page.saasData[uid] = value),
}
const run = (...actions: object[]) =>
  new EventManage(page as never).execute('click', [{ eventType: 'click', actions: actions as ActionEntry[] }])
// Without a fresh object the "done" of one case would still be there for the next, which would
// then pass whatever happened.
beforeEach(() => void (page.saasData = {}))

/**
 * Follows the action under test as a marker: it can only be written if the one before it neither
 * threw nor stopped the run.
 */
const last = {
  type: 'setVal',
  setConfig: [{ code: [2, 'last'], dataType: 'SHORT_TEXT', assignType: 1, rightValue: 'done' }],
}

test.each([
  { type: 'setLog', params: {} },
  { type: 'setLog' },
  { type: 'setVal' },
  { type: 'setView' },
  { type: 'setCalculate', params: {} },
  { type: 'setCalculate' },
  { type: 'setCompEvent' },
  { type: 'setCustomCode', event: { actionData: [] } },
  { type: 'setCustomCode' },
  { type: 'setInterface' },
  { type: 'setWorkflow' },
  { type: 'setWorkfSubmit' },
  { type: 'setImExport', subType: 'export' },
  { type: 'warningTip' },
  { type: 'setSystemAction' },
  { type: 'setSystemAction', subType: 'jumpPage' },
  { type: 'setSystemAction', subType: 'jumpLink' },
])('$type $subType, which nobody has finished, lets the next action run', async unfinished => {
  vi.spyOn(console, 'log').mockReturnValue()
  await run(unfinished, last)
  expect(page.saasData.last).toBe('done')
})

const person = (id: string) => ({ id, fullName: id })
/**
 * Here `rightValue` is a path to read from, unlike in `last`, where assignType 1 goes with the
 * value itself. In the cases below a path that starts with 2 lies in the page's data, and one with
 * 9 in the answer before.
 */
const row = (code: unknown[], rightValue: unknown[], dataType = 'SHORT_TEXT') => ({
  code,
  rightValue,
  dataType,
  assignType: 2,
})

test.each([
  ['lacks them', { data: {} }],
  ['has an empty list', { data: { list: [] } }],
])('a reply that %s leaves nothing of the record before', async (_, reply) => {
  // Filled beforehand, so that a value which is merely skipped would show up as a leftover "A".
  page.saasData = {
    name: 'A',
    rows: { columns: [{ name: 'A' }] },
    keepers: { detail: [person('A')], ids: 'A' },
  }
  const setConfig = [
    row([2, 'name'], ['data', 'list', 'item', 'name']),
    row([2, 'rows', 'columns'], ['data', 'list', 'item', 'rows'], 'ARRAY'),
    row([2, 'keepers', 'ids'], ['data', 'list', 'item', 'keepers']),
  ]
  await run({ type: 'setVal', data: reply, setConfig })
  // Each field is emptied after its kind: text to '', a list to []. The row names only `ids` of
  // the keepers, yet `detail` must go with it, or the two would disagree.
  expect(page.saasData).toEqual({ name: '', rows: { columns: [] }, keepers: { detail: [], ids: '' } })
})

test('an assignment that follows an answer empties what the answer lacks', async () => {
  page.saasData = { name: 'A', day: '2026-01-01' }
  // The answer's `data` is null, so both paths lead nowhere. A text becomes '' and a date null.
  const setConfig = [row([2, 'name'], [9, 'data', 'name']), row([2, 'day'], [9, 'data', 'day'], 'DATE')]
  await new EventManage(page as never)
    .after({ code: 0, data: null })
    ._executeActions([{ type: 'setVal', setConfig } as never])
  expect(page.saasData).toEqual({ name: '', day: null })
})

test('what the page itself lacks is not written', async () => {
  page.saasData = { name: 'A' }
  // The page has no `other`. Unlike a gap in a reply, this leaves the target as it was.
  await run({ type: 'setVal', setConfig: [row([2, 'name'], [2, 'other'])] })
  expect(page.saasData.name).toBe('A')
})

test('“this component” is the one whose event runs', async () => {
  page.saasData = { word: 'A', copy: '' }
  const actions = [{ type: 'setVal', setConfig: [row([2, 'copy'], [7])] }] as never
  const events = [{ eventType: 'change', actions }]
  // The path [7] has no name in it; `currentCompUid` supplies it, so the value read is that of
  // `word`.
  await new EventManage(page as never).execute('change', events, { currentCompUid: 'word' })
  expect(page.saasData.copy).toBe('A')
})

test('of two factors the one that changed last leads to the product, whichever answer comes last', async () => {
  // Keeps the means to answer each request, in the order of asking, so the test decides which
  // answer arrives first.
  const answers: ((data: number) => void)[] = []
  vi.spyOn(formulaApi, 'executeFormula').mockImplementation(
    () => new Promise(resolve => answers.push(data => resolve({ code: 0, data }))),
  )
  const change = () =>
    run({ type: 'setCalculate', params: { target: [2, 'sum'], calculate: { formula: 'price * count' } } })
  // Neither run is awaited here. Both must have sent their request by the next line, or
  // `answers[1]` would not exist.
  const changes = [change(), change()]
  answers[1]!(2400)
  // The older request answers last, with 0. Its result has to be dropped, or it would overwrite
  // the 2400 of the newer one.
  answers[0]!(0)
  await Promise.all(changes)
  expect(page.saasData.sum).toBe(2400)
})

test('a formula in a stage has its result there', async () => {
  vi.spyOn(formulaApi, 'executeFormula').mockResolvedValue({ code: 0, data: 6 })
  page.saasData = { stage: { code: [{ formData: { price: 3 } }] } }
  const calculate = {
    type: 'setCalculate',
    params: { target: [5, 'sum'], calculate: { formula: 'price * 2' } },
  }
  // Leads to the first entry of the stage named `stage`, whose `formData` holds the price of 3.
  const layoutInfo = { belongto: compNames.stage, parentUid: 'stage', stageIndex: 0 }
  await new EventManage(page as never).execute(
    'click',
    [{ eventType: 'click', actions: [calculate as ActionEntry] }],
    { layoutInfo },
  )
  // Comparing the whole page also proves that no `sum` was written at its top level.
  expect(page.saasData).toEqual({ stage: { code: [{ formData: { price: 3, sum: 6 } }] } })
})

test('a formula may have its result in a cache', async () => {
  vi.spyOn(formulaApi, 'executeFormula').mockResolvedValue({ code: 0, data: 6 })
  const sum = { id: 'sum', name: 'sum', type: 'session' } as const
  const params = { target: [4, 'sum'], calculate: { formula: '2 * 3', refrenceVars: [] } }
  const calculate = { type: 'setCalculate', params } as ActionEntry
  // The cache is declared on a copy of the page, so the shared `varMap` stays empty for other
  // tests.
  await new EventManage({ ...page, varMap: { cacheList: [sum] } } as never).execute('click', [
    { eventType: 'click', actions: [calculate] },
  ])
  // The number 6 comes back from the cache as text.
  expect(readCache(sum)).toBe('6')
})
