import { nextTick, onUnmounted } from 'vue'
import { onDevice } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { copyOf, isSame } from '@/commons/utils/copyOf'
import type { PageInterface } from './pageInterface'

interface Entered {
  at: number
  values: Record<string, unknown>
  /** What they belong to may lie in the page's variables, by their ids. */
  variables?: [id: string, value: unknown][]
}

interface Entry {
  /** The components whose values the member has changed. */
  uids: Set<string>
  /** Those that a tap of theirs has changed through an action; the page's variables count as one. */
  tapped: Set<string>
  /** What the page does about changes, while it does. */
  runs: Set<Promise<unknown>>
}
const entries = new WeakMap<PageInterface, Entry>()
function entryOf(page: PageInterface) {
  if (!entries.has(page)) entries.set(page, { uids: new Set(), tapped: new Set(), runs: new Set() })
  return entries.get(page)!
}

/** Writes what a control reports. Inside a card or stage the value of that one changes. */
export function enter(page: PageInterface, write: () => void) {
  const before = { ...page.saasData }
  write()
  const { uids } = entryOf(page)
  for (const [uid, value] of Object.entries(page.saasData)) if (value !== before[uid]) uids.add(uid)
}

export const noteTapped = (page: PageInterface, uid: string) => void entryOf(page).tapped.add(uid)

/** Whether the member has changed something on the page, or in one of its components. */
export const hasEntered = (page: PageInterface, uid?: string) => {
  const { uids, tapped } = entryOf(page)
  return uid === undefined ? uids.size + tapped.size > 0 : uids.has(uid) || tapped.has(uid)
}

export function followChange(page: PageInterface, run: Promise<unknown>) {
  const { runs } = entryOf(page)
  runs.add(run)
  void run.finally(() => runs.delete(run))
}

const longest = 24 * 3600_000
/** Changes lead to changes: a new department may empty the person. */
const mostTurns = 5

/**
 * Should the sign-in end while a member fills in a page, what was entered waits for the next one. Every other opening of
 * the page begins with the page's own records.
 */
export function useEnteredValues(page: PageInterface) {
  const writer = memberId()
  // The same form of another record is another place.
  const parameters = page.varMap.paramList.map(({ id, value }) => [id, value])
  const place = `configured/${page.pageId}/${JSON.stringify(parameters)}`

  function keep() {
    const { uids } = entryOf(page)
    if (!uids.size) return
    const values = Object.fromEntries([...uids].map(uid => [uid, page.saasData[uid]]))
    const variables = page.varMap.variableConfig.map(({ id, value }): [string, unknown] => [id, value])
    onDevice.write(writer, place, { at: Date.now(), values, variables } satisfies Entered)
  }
  rootVm.$on('signInExpired', keep)
  onUnmounted(() => rootVm.$off('signInExpired', keep))

  /** To be called once the page has done what it begins with. */
  return async function putBack() {
    const entered: Entered | undefined = copyOf(onDevice.read(writer, place))
    if (!entered) return
    onDevice.write(writer, place)
    if (Date.now() - entered.at > longest) return
    for (const [id, value] of entered.variables ?? [])
      if (value !== undefined) page.setVarMap({ list: 'variableConfig', id, value })
    const { uids, runs } = entryOf(page)
    for (let turn = 0; turn < mostTurns; turn++) {
      const missing = Object.entries(entered.values).filter(
        ([uid, value]) => !isSame(page.saasData[uid], value),
      )
      if (!missing.length) return
      for (const [uid, value] of missing) {
        uids.add(uid)
        page.updateSaasData({ uid, value })
      }
      await nextTick()
      await Promise.all(runs)
    }
  }
}
