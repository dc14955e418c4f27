import { isRecord } from '@/commons/utils/isRecord'
import type { ActionConfig, ActionEntry, ActionEvent, ActionOf } from '../records/actions'
import type { InterfaceInfo, ParamRow } from '../records/params'
import { dataKinds, type ValueRef } from '../records/references'
import { changesList, rowsOf, sourcesOf, targetsOf } from '../values/written'
import { modelOf } from './actionModel'
import type { Again, Place } from './claims'
import type { PageInterface } from './pageInterface'
import { hasUnsent } from './unsent'
import { isField, meets, placeOfReference, writtenPlaces } from './places'

export const onlyReads = ({ reqMethod }: Pick<InterfaceInfo, 'reqMethod'>) =>
  (reqMethod ?? 'get').toLowerCase() === 'get'

/** Long descriptions, and a page that stands there with taps of its own. */
const passedBy = ['interfaceInfo', 'definedSaaSData', 'styleConfig', 'currentPage']
function tapsIn(part: unknown): ActionEvent[] {
  if (Array.isArray(part)) return part.flatMap(tapsIn)
  if (!isRecord(part)) return []
  if (part.eventType && Array.isArray(part.actions)) return [part as unknown as ActionEvent]
  return Object.entries(part).flatMap(([key, inner]) => {
    if (passedBy.includes(key)) return []
    return tapsIn(key === 'actionModel' ? modelOf(inner as string) : inner)
  })
}

/** What goes out with an action, if anything does. */
function sentRows(action: ActionConfig, returnParams: readonly ParamRow[]): readonly ParamRow[] {
  if (action.type === 'setInterface' && action.interfaceInfo && !onlyReads(action.interfaceInfo))
    return Object.values(action.inputParams ?? {}).flatMap(rows => rows ?? [])
  if (action.type === 'setWorkfSubmit') return action.params?.inputParams ?? []
  if (action.type !== 'setSystemAction') return []
  // The next page of a form sends what it is handed.
  return action.subType === 'setReturn' ? returnParams : (action.params?.targetPage?.paramConfig ?? [])
}

/** The actions that may follow one: behind its answer, a question or a page that it opens. */
function followingOf(action: ActionConfig): (readonly ActionEntry[] | undefined)[] {
  if (action.type === 'setInterface') return [action.returnActions?.success, action.returnActions?.fail]
  if (action.type !== 'setSystemAction') return []
  const { ok, cancel, targetPage } = action.params ?? {}
  return [ok?.actions, cancel?.actions, targetPage?.returnActions, targetPage?.userReturnActions]
}

const anyField: ValueRef = ['*']

/** What a list of actions sends of what stood on the page before it. */
function sentBy(
  actions: readonly ActionEntry[] = [],
  returnParams: readonly ParamRow[],
  before: { read: readonly ValueRef[]; written: readonly string[] } = { read: [], written: [] },
): ValueRef[] {
  let { read, written } = before
  return actions.flatMap((action): ValueRef[] => {
    if ('conditionGroup' in action) return sentBy(action.actions, returnParams, { read, written })
    // Nobody knows what a script of the company's sends.
    if (action.type === 'setCustomCode') return [anyField]
    const rows = sentRows(action, returnParams)
    const sent = rows.length ? [...read, ...sourcesOf(rows)] : []
    const own = sent.filter(source => !written.includes(String(source)))
    const { calculate, target } = (action.type === 'setCalculate' && action.params) || {}
    const made = rowsOf(action.type === 'setVal' ? action.setConfig : [])
    read = [...read, ...sourcesOf(made), ...(calculate?.refrenceVars ?? []).map(({ code }) => code)]
    written = [...written, ...[...made.map(({ code }) => code), ...(target ? [target] : [])].map(String)]
    return [...own, ...followingOf(action).flatMap(next => sentBy(next, returnParams, { read, written }))]
  })
}

/** What goes out with one tap: references to values of the page. */
type Sending = readonly ValueRef[]

const known = new WeakMap<object, readonly Sending[]>()
/** What each tap of a page sends, or hands back to another page. */
export function sendingsOf({ pageInfor, processFuncs, returnParams }: PageInterface) {
  if (!pageInfor) return []
  if (!known.has(pageInfor))
    known.set(
      pageInfor,
      tapsIn([pageInfor, processFuncs])
        .map(({ actions }) => sentBy(actions, returnParams))
        .filter(({ length }) => length > 0),
    )
  return known.get(pageInfor)!
}

/** Whether something at a place goes out with a tap. Those of a card or stage send what stands in it. */
export const goesOutWith = (page: PageInterface, sending: Sending, place: Place) =>
  sending.some(source => {
    if (source === anyField) return isField(page, place)
    if (Number(source[0]) === dataKinds.loopItem) return place.length > 3 && place.at(-1) === source[1]
    const found = placeOfReference(page, source)
    return Boolean(found && meets(found, place))
  })
export const isSentByTap = (page: PageInterface, place: Place) =>
  sendingsOf(page).some(sending => goesOutWith(page, sending, place))
/** Whether two values go out together, such as the id of a record and a remark on it. */
export const isSentWith = (page: PageInterface, one: Place, other: Place) =>
  sendingsOf(page).some(sending => goesOutWith(page, sending, one) && goesOutWith(page, sending, other))

/**
 * Whether a page that opens once more sends what it sends each time. What begins a new record, such as a draft, would
 * begin one beside that in which somebody is writing.
 */
export function mayRepeat(page: PageInterface, action: ActionOf<'setInterface'>, { repeatsTaps }: Again) {
  if (repeatsTaps) return canAskAgain(page, action)
  const places = writtenPlaces(page, targetsOf([action]))
  return !hasUnsent(page) || places.some(place => !isSentByTap(page, place))
}

/**
 * Whether what a tap has asked for may be asked for again. What goes out from the page is asked for by the page itself, too,
 * or is the record of a row: some services send a code, or take a number, for each question.
 */
export function canAskAgain(page: PageInterface, action: ActionOf<'setInterface'>): boolean {
  const { interfaceInfo, inputParams = {} } = action
  const targets = targetsOf([action])
  const places = writtenPlaces(page, targets)
  const asked = sourcesOf(Object.values(inputParams).flatMap(rows => rows ?? []))
  const goesOn = targets.some(
    target =>
      'code' in target && (changesList(target) || asked.some(code => String(code) === String(target.code))),
  )
  if (!interfaceInfo || !places.length || goesOn) return false
  const isSent = places.some(place => isSentByTap(page, place))
  const isAskedAnyway = JSON.stringify(page.pageEvents).includes(JSON.stringify(interfaceInfo.reqUri))
  if (!onlyReads(interfaceInfo)) return isAskedAnyway && !isSent
  const rowKinds: readonly number[] = [dataKinds.loopItem, dataKinds.event]
  return isAskedAnyway || !isSent || asked.some(([kind]) => rowKinds.includes(Number(kind)))
}
