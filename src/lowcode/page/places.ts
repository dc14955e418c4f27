import { isRecord } from '@/commons/utils/isRecord'
import { agreed } from '../components/form/chosenValue'
import { compNames, type BelongInfo } from '../records/nodes'
import { attributeMark, dataKinds, wholeValue, type ValueRef } from '../records/references'
import { readCache, writeCache } from '../values/caches'
import { nodesByUid } from '../values/nodes'
import { applyOperator } from '../values/operatorUtils'
import { entryKey, follow, isEmpty, withValueAt } from '../values/paths'
import { entryOf, valueOf } from '../values/references'
import type { Target } from '../values/written'
import type { OwnValue, Place } from './claims'
import type { PageInterface } from './pageInterface'
import { tellParts } from './raised'

/** A `Place` begins with the kind of data, such as "component" or "paramList", then an id and the path to a field. */
export const systemPlace: Place = ['system']
/** The state of a component, its icon, and the page nested in it. */
export const viewPlace = (uid: string): Place => ['view', uid]
export const iconPlace = (uid: string): Place => ['icon', uid]
export const pagePlace = (uid: string): Place => ['page', uid]
export const viewPlaces = (uid: string) => [viewPlace(uid), iconPlace(uid), pagePlace(uid)]
export const valuePlace = (uid: string, ...path: ValueRef): Place => ['component', uid, ...path]

/**
 * The place of a value inside a card, also for nested lists. A card is identified by its record's id, as its index
 * can change.
 */
export function cardPlace(card: BelongInfo | null | undefined, ...path: ValueRef): Place {
  let place = path
  for (let at = card; at; at = at.fatherBelongInfo) place = [at.uid, 'data', at.id ?? at.index, ...place]
  return ['component', ...place]
}

/** Whether one place is within the other, such as a field in its record. */
export const meets = (one: Place, other: Place) =>
  one.slice(0, other.length).every((step, index) => String(step) === String(other[index]))

/** Whether one place is the other, or a field in it. */
export const isWithin = (one: Place, other: Place) => one.length >= other.length && meets(one, other)

const part = 'a part of it'
/** For pending requests: the answer is added to the value, as in a sum, whoever has written there since. */
export const partOf = (place: Place): Place => [...place, part]
export const isPart = (place: Place) => place.at(-1) === part
export const wholeOf = (place: Place) => (isPart(place) ? place.slice(0, -1) : place)

/** Components keep their value if an assignment has none. Others are emptied. */
export const isOfComponent = ([kind]: Place) => kind === 'component' || kind === 'attribute'

const keyIn = (page: PageInterface, record: object, uid: string) =>
  entryKey(record, uid, key => nodesByUid(page.pageInfor).has(key))

function componentPlace(page: PageInterface, uid: string, path: ValueRef): Place {
  const [first, ...rest] = path
  if (String(first).startsWith(attributeMark)) {
    const name = String(first).slice(attributeMark.length)
    return ['attribute', keyIn(page, page.dynamicCompAttr, uid), name, ...rest]
  }
  return valuePlace(keyIn(page, page.saasData, uid), ...(first === wholeValue ? [] : path))
}

/** The place that a reference points to. Undefined for loop items and responses, as these are read-only. */
export function placeOfReference(
  page: PageInterface,
  [kind, ...path]: ValueRef,
  currentCompUid = '',
): Place | undefined {
  switch (Number(kind)) {
    case dataKinds.parameter:
      return ['paramList', ...path]
    case dataKinds.variable:
      return ['variableConfig', ...path]
    case dataKinds.cache:
      return ['cache', ...path]
    case dataKinds.system:
      return systemPlace
    case dataKinds.component:
      return componentPlace(page, String(path[0]), path.slice(1))
    case dataKinds.currentComponent:
      return componentPlace(page, currentCompUid, path)
    default:
      return undefined
  }
}

export const placesOfReferences = (page: PageInterface, references: readonly ValueRef[]): Place[] =>
  references.map(reference => placeOfReference(page, reference)).filter(place => place !== undefined)

export const writtenPlaces = (page: PageInterface, targets: readonly Target[]): Place[] =>
  targets.flatMap(target => {
    const place = 'code' in target && placeOfReference(page, target.code as ValueRef, target.currentCompUid)
    return place ? [place] : []
  })

/** The component that a value belongs to, also in a card, or in a card within one. */
function nodeAt(page: PageInterface, [, ...path]: Place) {
  const nodes = nodesByUid(page.pageInfor)
  // Each card adds the part of its list, its id, and the component in it.
  return path.flatMap((step, index) => (index % 3 ? [] : (nodes.get(String(step)) ?? []))).at(-1)
}
const writtenInLists: readonly string[] = [compNames.formTable, compNames.stage]
/** Whether the member can edit the value. */
export function isField(page: PageInterface, place: Place) {
  const { type, compName = '' } = nodeAt(page, place) ?? {}
  return place[0] === 'component' && (type === 'form' || writtenInLists.includes(compName))
}

/** The new value of a variable, or of its record if only a field changes. */
const partOfValue = (whole: unknown, field: Place, value: unknown) =>
  field.length ? withValueAt(whole, field, value, true) : value

/** Without `makesWay`, a missing record is created only one level deep. */
function partOfComponent(entry: unknown, path: Place, value: unknown, makesWay = false) {
  if (!path.length) return value
  if (isEmpty(entry) && !makesWay) return { [String(path[0])]: value }
  return withValueAt(entry, path, value, makesWay)
}

const attributesOf = (page: PageInterface, uid: string | number) =>
  nodesByUid(page.pageInfor).get(String(uid))?.compAttr

export function valueAt(page: PageInterface, [kind, id = '', ...path]: Place): unknown {
  if (kind === 'attribute') return follow(page.dynamicCompAttr, [id, ...path])
  if (kind === 'view') {
    const { operator, editType } = attributesOf(page, id) ?? {}
    return { operator, editType }
  }
  if (kind === 'icon') return attributesOf(page, id)?.value
  if (kind === 'page') return attributesOf(page, id)?.currentPage
  const cache = kind === 'cache' && entryOf(page.varMap.cacheList, id)
  if (cache) return readCache(cache)
  if (kind === 'component') return follow(page.saasData, [id, ...path])
  if (kind !== 'paramList' && kind !== 'variableConfig') return undefined
  const whole = entryOf(page.varMap[kind], id)?.value
  return path.length ? follow(whole, path) : whole
}

/** Writes a value without asking who else has written it. See `claims.ts` for that. */
export function put(
  page: PageInterface,
  [kind, id = '', ...path]: Place,
  value: unknown,
  makesWay?: boolean,
) {
  if (kind === 'paramList' || kind === 'variableConfig') {
    const entry = entryOf(page.varMap[kind], id)
    if (entry) page.setVarMap({ list: kind, id: String(id), value: partOfValue(valueOf(entry), path, value) })
  } else if (kind === 'component') {
    const entry = page.saasData[id]
    const changed = partOfComponent(entry, path, value, makesWay)
    if (changed !== entry) page.updateSaasData({ uid: String(id), value: changed })
  } else if (kind === 'attribute') {
    const { dynamicCompAttr } = page
    const attributes = withValueAt(dynamicCompAttr[id] ?? {}, path, value)
    page.setDynamicCompAttr({ ...dynamicCompAttr, [id]: attributes })
  } else if (kind === 'cache') {
    const cache = entryOf(page.varMap.cacheList, id)
    if (cache) writeCache(cache, value)
  } else putView(page, kind!, String(id), value)
}

/** Sets a state by its name, or restores an earlier one. */
function putView(page: PageInterface, kind: string | number, uid: string, value: unknown) {
  const attributes = attributesOf(page, uid)
  if (!attributes) return
  if (kind === 'page') attributes.currentPage = value
  else if (kind === 'icon') attributes.value = value
  else if (kind === 'view') {
    const { operator } = attributes
    if (typeof value !== 'string')
      Object.assign(attributes, { operator: undefined, editType: undefined }, value)
    else {
      attributes.operator = value
      applyOperator(attributes, operator)
    }
    tellParts(page, 'compOperatorChange', { targetUid: uid })
  }
}

/** Writes several values at once. If only one part of a choice was written, the other part is updated to match. */
export function putTogether(page: PageInterface, write: () => void) {
  const before = { ...page.saasData }
  write()
  for (const [uid, value] of Object.entries(page.saasData)) {
    if (value === before[uid] || !isRecord(value) || !isRecord(before[uid])) continue
    const whole = agreed(before[uid], value)
    if (whole !== value) page.updateSaasData({ uid, value: whole })
  }
}

type Data = Pick<ReturnType<typeof import('./pageInterface').pageData>, 'VarMap' | 'saasData'>

/** A copy of the page's data with some values replaced. */
export function withValues<T extends Data>(data: T, values: readonly OwnValue[]): T {
  return values.reduce((seen, { place: [kind, id = '', ...path], value }): T => {
    if (kind === 'component') {
      const changed = partOfComponent(seen.saasData[id], path, value, true)
      return { ...seen, saasData: { ...seen.saasData, [id]: changed } }
    }
    if (kind === 'cache') {
      const cacheList = seen.VarMap.cacheList.map(one => (one.id === id ? { ...one, value } : one))
      return { ...seen, VarMap: { ...seen.VarMap, cacheList } }
    }
    if (kind !== 'paramList' && kind !== 'variableConfig') return seen
    const list = seen.VarMap[kind].map(entry =>
      String(entry.id ?? entry.code) === String(id)
        ? { ...entry, value: partOfValue(valueOf(entry), path, value) }
        : entry,
    )
    return { ...seen, VarMap: { ...seen.VarMap, [kind]: list } }
  }, data)
}
