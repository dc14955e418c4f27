/*
 * Plays out which value a page shows when the member, a tap and the page itself write to the same
 * place, also when the page opens again. The writes go through `EventManage` and the reopening
 * through `openAgain`, on a small hand-made page; only the question to the member is mocked. The
 * helpers share the `page` variable, which is replaced before each test, so a row keeps its writes
 * in a function that runs inside its test.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { wantsToGoOn } from '@/commons/keeping/wantsToGoOn'
import { EventManage } from '../actions/EventManage'
import { pageProfile } from '../profile'
import { dataKinds } from '../records/references'
import { claimsAt, nextAct, pageItself, type Answer, type Doer, type Place } from './claims'
import { openAgain } from './openings'
import type { PageInterface } from './pageInterface'
import { put, valueAt } from './places'
import { noteSeen, whileSent } from './unsent'

vi.mock('@/commons/keeping/wantsToGoOn')

const id: Place = ['variableConfig', 'id']
const state: Place = ['variableConfig', 'state']
const note: Place = ['component', 'note']

const variableOf = (id: string) => ({ id, value: '' as unknown })
/** A page with a button that sends an id, a state and a note. */
function newPage() {
  // The three go out in one request, which ties the text to the id: a new `id` may put the note
  // beside another record, while a new `state` does not.
  const body = [
    [3, 'id'],
    [3, 'state'],
    [2, 'note'],
  ].map(rightValue => ({ code: String(rightValue[1]), assignType: 2, rightValue }))
  const send = { type: 'setInterface', interfaceInfo: { reqMethod: 'post' }, inputParams: { body } }
  // The cast below hides from the type checker what this object lacks, so code that begins to read
  // another member of the page needs it added here.
  const page = {
    profile: pageProfile,
    here: { isOpen: () => true },
    pageInfor: [
      { type: 'form', compAttr: { uid: 'note' } },
      { compAttr: { uid: 'send', bindingEvents: [{ eventType: 'click', actions: [send] }] } },
    ],
    varMap: { variableConfig: [variableOf('id'), variableOf('state')], cacheList: [] },
    saasData: {} as Record<string, unknown>,
    setVarMap: ({ id, value }: ReturnType<typeof variableOf>) =>
      void (page.varMap.variableConfig.find(one => one.id === id)!.value = value),
    updateSaasData: ({ uid, value }: { uid: string; value: unknown }) => void (page.saasData[uid] = value),
  }
  return page as unknown as PageInterface
}

let page: PageInterface
beforeEach(() => {
  page = newPage()
  noteSeen(page)
})
const write = (doer: Doer, place: Place, value: string, answer?: Answer) =>
  new EventManage(page)
    .with({ doer, answer })
    .write(place, value, answer && { code: '', rightValue: [dataKinds.reply, place.at(-1)!] })
/**
 * `produce` finds last time's values by their source, so this must match the `sources` of the
 * `created` step below.
 */
const ofPage = (doer = pageItself(page)) => ({ ...doer, source: 'created' })
const opens = (place: Place, value: string) => write(ofPage(), place, value, { asked: [] })
const types = () => write(nextAct(), note, 'mine')

const opensAgain = (place: Place, value: string) => {
  const created = {
    sources: ['created'],
    run: (doer: Doer) => write(ofPage(doer), place, value, { asked: [] }),
  }
  // Runs after `created`: where the page has taken over a new value, `takeOver` has cleared
  // `again`, and that reading is not repeated.
  const taps = {
    sources: [],
    run: (doer: Doer) =>
      claimsAt(page).forEach(({ answer }) => answer?.again && write(doer, note, 'read anew', answer)),
  }
  return openAgain(page, [created, taps])
}
const sends = (from = page) =>
  whileSent(
    new EventManage(from),
    [{ code: 'note', assignType: 2, rightValue: [2, 'note'] }],
    async () => ({}),
  )

type Row = [
  written: string,
  wanted: string,
  play: () => unknown,
  place: Place,
  shown: string,
  isAsked?: boolean,
]
const again = 'the page again, something new'
const rows: Row[] = [
  [
    'the member',
    'the page, whose first answer is late',
    () => [types(), opens(note, 'theirs')],
    note,
    'mine',
  ],
  [
    'a later tap',
    'an earlier tap, whose answer is late',
    () => {
      // The numbers are drawn in the order of the taps but used in reverse, which makes the second
      // write the late one.
      const [earlier, later] = [nextAct(), nextAct()]
      write(later, id, 'later', { asked: [] })
      write(earlier, id, 'earlier', { asked: [] })
    },
    id,
    'later',
  ],
  [
    'the page',
    'the page again, the same as last time',
    () => {
      opens(id, 'old')
      // Such as a name that is written in another way.
      put(page, id, 'Old')
      // The page shows "Old", but its last product is "old". The opening brings "old" once more,
      // so `isNews` finds nothing new and "Old" stays.
      return opensAgain(id, 'old')
    },
    id,
    'Old',
  ],
  ['the page', again, () => [opens(id, 'old'), opensAgain(id, 'new')], id, 'new'],
  [
    'the member, who has not sent it',
    again,
    () => [opens(note, 'old'), types(), opensAgain(note, 'new')],
    note,
    'mine',
  ],
  [
    'the member, who has sent it',
    again,
    async () => {
      opens(note, 'old')
      types()
      await sends()
      await opensAgain(note, 'new')
    },
    note,
    'mine',
  ],
  [
    'the member, whose value the page has read since',
    again,
    async () => {
      opens(note, 'old')
      types()
      await sends()
      // Reading back "mine" hands the place back to the page. Without this step, "new" would lose
      // as in the row above.
      await opensAgain(note, 'mine')
      await opensAgain(note, 'new')
    },
    note,
    'new',
  ],
  [
    'a tap that has read it',
    again,
    () => {
      opens(note, 'old')
      write(nextAct(), note, 'read', { asked: [], again: {} as never })
      return opensAgain(note, 'new')
    },
    note,
    'read anew',
  ],
  [
    'the page, beside unsent text',
    'something new about the same record',
    () => [opens(state, 'old'), types(), opensAgain(state, 'new')],
    state,
    'new',
  ],
  [
    'the page, beside unsent text',
    'another record',
    () => [opens(id, 'old'), types(), opensAgain(id, 'new')],
    id,
    'old',
  ],
  [
    'the page, beside unsent text, after a save elsewhere',
    'another record',
    async () => {
      opens(id, 'old')
      types()
      // The save comes from another page, so the text here stays unsent. It makes `settle` take
      // over the new id and ask; with nothing sent, as in the row above, it returns before that.
      await sends(newPage())
      await opensAgain(id, 'new')
    },
    id,
    'new',
    true,
  ],
]

// Awaiting an array does not await the promises in it, so the result of `play` is flattened and
// awaited again.
test.each(rows)('%s; %s', async (_, _wanted, play, place, shown, isAsked = false) => {
  const ask = vi.mocked(wantsToGoOn).mockReset().mockResolvedValue(true)
  await Promise.all([await play()].flat())
  expect(valueAt(page, place)).toBe(shown)
  expect(ask.mock.calls.length > 0).toBe(isAsked)
})

test('an answer that has come too late for the page can still come once more', async () => {
  const [earlier, later] = [nextAct(), nextAct()]
  for (const [doer, value] of [
    [later, 'read'],
    [earlier, 'read anew'],
  ] as const)
    write(doer, note, value, { asked: [], again: {} as never })
  // The page writes only `id` here, so the note can change only through the step that repeats
  // taps.
  await opensAgain(id, 'old')
  expect(valueAt(page, note)).toBe('read anew')
})

test('the README has the same table', () => {
  const text = readFileSync('src/lowcode/README.md', 'utf8')
  // Everything after the last such heading counts as a row, so the table has to end the README.
  // The first two lines, heading and separator, are dropped.
  const table = text.slice(text.lastIndexOf('| who has written')).trim().split('\n').slice(2)
  const cells = table.map(row => row.split('|').map(cell => cell.trim()))
  expect(cells.map(([, written, wanted]) => [written, wanted])).toEqual(rows.map(row => row.slice(0, 2)))
})
