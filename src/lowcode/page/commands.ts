import { onePer } from '@/commons/utils/onePer'
import { closeList } from '../components/list/leftLists'
import { nodesByUid } from '../values/nodes'
import { lkhPaaS, publish } from '../window'
import { nextAct, type Doer } from './claims'
import { usePage, type PageInterface } from './pageInterface'
import { unsentOn } from './unsent'

/** Scripts pass no `doer`: their commands count as the member's. */
type Command = (command: string, doer: Doer) => unknown
type CommandMap = 'resetTable' | 'resetTree' | 'toggleList' | 'switchCompMode'

/** The function on the window that handles each command. */
const functions: Record<string, CommandMap> = {
  refresh: 'resetTable',
  refreshAll: 'resetTable',
  checkAll: 'toggleList',
  cancelCheckAll: 'toggleList',
  refreshTree: 'resetTree',
  refreshAllTree: 'resetTree',
  switchToCheckMode: 'switchCompMode',
  switchToNoCheckMode: 'switchCompMode',
}
export const isCommand = (value: string) => value in functions
export const refreshes = (value: string) => value.startsWith('refresh')

const living = onePer((_: PageInterface) => new Map<string, Set<Command>>())

/**
 * Lets a component receive commands for its uid, until the returned function is called. A list inside cards exists
 * several times with the same uid. Scripts call the functions on the window, which are those of the topmost page.
 */
export function hearCommands(name: CommandMap, uid: string, hear: Command) {
  const page = usePage()
  const ofPage = living(page)
  const key = `${name} ${uid}`
  const all = ofPage.get(key) ?? new Set()
  ofPage.set(key, all.add(hear))
  const forget = publish(name, uid, command => {
    const doer = nextAct()
    return Promise.all([...all].map(one => one(command, doer)))
  })
  return () => {
    all.delete(hear)
    forget()
    if (!all.size) ofPage.delete(key)
  }
}

/** Whether a list is on the page now, and not in a closed tab. */
export const isDrawn = (page: PageInterface, uid: string) =>
  [...living(page).keys()].some(key => key.endsWith(` ${uid}`))

/** Also in a list within a card. */
const hasUnsentRows = (page: PageInterface, uid: string) =>
  unsentOn(page).some(({ place }) => place.some((step, at) => step === uid && place[at + 1] === 'data'))
/** Sends a command to a component. Outside libraries only register on the window, by uid. */
export function command(page: PageInterface, uid: string, value: string, doer: Doer) {
  const name = functions[value]!
  const own = living(page).get(`${name} ${uid}`)
  if (own) own.forEach(hear => void hear(value, doer))
  else lkhPaaS()[name]?.[uid]?.(value)
  if (refreshes(value) && !doer.again && !isDrawn(page, uid) && !hasUnsentRows(page, uid))
    closeList(page, uid)
}

export const uidsOn = (page: PageInterface) => [...nodesByUid(page.pageInfor).keys()]
/** Those without unsent changes. Others can only be refreshed while the page opens again. */
export const listsToRefresh = (page: PageInterface) => uidsOn(page).filter(uid => !hasUnsentRows(page, uid))
/** Reloads lists, but keeps their scroll position. */
export function refreshLists(page: PageInterface, uids: Iterable<string>, doer: Doer) {
  for (const uid of uids) for (const value of ['refresh', 'refreshTree']) command(page, uid, value, doer)
}
