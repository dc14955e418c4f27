import { isRecord } from '@/commons/utils/isRecord'
import { onePer } from '@/commons/utils/onePer'
import type { ActionConfig } from '../records/actions'
import type { ComponentNode } from '../records/nodes'
import type { InterfaceInfo, ParamRow } from '../records/params'
import { dataKinds, type ValueRef } from '../records/references'
import { inputsOf, rowsOf, sourcesOf } from '../values/written'
import { modelOf } from './actionModel'
import type { Place } from './claims'
import type { PageInterface } from './pageInterface'
import { isField, meets, placeOfReference } from './places'

export const onlyReads = ({ reqMethod }: Pick<InterfaceInfo, 'reqMethod'>) =>
  (reqMethod ?? 'get').toLowerCase() === 'get'

/** Skipped: long descriptions, and nested pages, which have taps of their own. */
const passedBy = ['interfaceInfo', 'definedSaaSData', 'styleConfig', 'currentPage']
/** All records of a configuration, including the actions after a response, a question or another page. */
function recordsIn(part: unknown): Record<string, unknown>[] {
  if (Array.isArray(part)) return part.flatMap(recordsIn)
  if (!isRecord(part)) return []
  const inner = Object.entries(part).filter(([key]) => !passedBy.includes(key))
  const open = (key: string, one: unknown) => (key === 'actionModel' ? modelOf(one as string) : one)
  return [part, ...inner.flatMap(([key, one]) => recordsIn(open(key, one)))]
}

/** The values that an action sends, or hands back. `withNext`: also those that the next page of a form gets to send. */
function sentRows(action: ActionConfig, returnParams: readonly ParamRow[] = [], withNext = false) {
  if (action.type === 'setInterface' && action.interfaceInfo && !onlyReads(action.interfaceInfo))
    return inputsOf(action)
  if (action.type === 'setWorkfSubmit') return action.params?.inputParams ?? []
  if (action.type !== 'setSystemAction') return []
  if (action.subType === 'setReturn') return returnParams
  return (withNext && action.params?.targetPage?.paramConfig) || []
}

/** The assignments of an action, with the values that they read. */
export function madeBy(action: ActionConfig): ParamRow[] {
  if (action.type === 'setVal') return rowsOf(action.setConfig)
  const { target: code = [], calculate } = (action.type === 'setCalculate' && action.params) || {}
  return (calculate?.refrenceVars ?? []).map(({ code: rightValue }) => ({ code, rightValue }))
}
export const actionsOf = (tap: unknown) => recordsIn(tap) as unknown as ActionConfig[]
/** The values that a tap sends, and those from which it makes them first. */
export function withParts(sent: readonly ParamRow[], tap: unknown): readonly ParamRow[] {
  const made = actionsOf(tap).flatMap(madeBy)
  // The loop also visits the rows that are added on the way.
  const all = new Set(sent)
  for (const row of all)
    for (const part of made)
      if (sourcesOf([row]).some(source => meets(source, part.code as ValueRef))) all.add(part)
  return [...all]
}

const anyField: ValueRef = ['*']
/** References to all values of the page that one tap sends. */
function sendingOf(tap: unknown, returnParams: readonly ParamRow[], withNext = false): ValueRef[] {
  const actions = actionsOf(tap)
  const sent = actions.flatMap(action => sentRows(action, returnParams, withNext))
  // If only a company's own script can save something, that can be any field.
  const isScript =
    !actions.some(one => sentRows(one).length) && actions.some(({ type }) => type === 'setCustomCode')
  return [...(isScript ? [anyField] : []), ...sourcesOf(withParts(sent, tap))]
}

const tapsOf = ({ pageInfor, processFuncs }: PageInterface) =>
  recordsIn([pageInfor, processFuncs]).filter(({ eventType }) => eventType)
const known = onePer(
  (_: readonly ComponentNode[]) => ({}) as Partial<Record<'sendings' | 'saved', ValueRef[][]>>,
)
/** What each tap of a page sends, or hands to another page. Cached for each configuration. */
const sendingsOf = (page: PageInterface) =>
  (known(page.pageInfor).sendings ??= tapsOf(page).map(tap => sendingOf(tap, page.returnParams, true)))

/** Whether a tap sends the value at a place. A tap in a card or stage sends the values in it. */
const goesOutWith = (page: PageInterface, sending: readonly ValueRef[], place: Place) =>
  sending.some(source => {
    if (source === anyField) return isField(page, place)
    if (Number(source[0]) === dataKinds.loopItem) return place.length > 3 && place.at(-1) === source[1]
    const found = placeOfReference(page, source)
    return Boolean(found && meets(found, place))
  })
/**
 * Whether one tap sends all these values together, such as the id of a record and a remark on it. Nobody knows what a script
 * sends together.
 */
export const isSentByTap = (page: PageInterface, ...places: readonly Place[]) =>
  sendingsOf(page).some(sending => {
    const sources = places.length > 1 ? sending.filter(source => source !== anyField) : sending
    return places.every(place => goesOutWith(page, sources, place))
  })

/** What follows from an entry only checks it, or passes it on. */
const following = ['change', 'blur', 'afterUploadImg', 'afterDeleteImg']
/** Whether a tap saves the value on this page. Others are only checked, or handed to the next page. */
export const isSavedHere = (page: PageInterface, place: Place) =>
  (known(page.pageInfor).saved ??= tapsOf(page)
    .filter(({ eventType }) => !following.includes(String(eventType)))
    .map(tap => sendingOf(tap, page.returnParams))).some(sending => goesOutWith(page, sending, place))
