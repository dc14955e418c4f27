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

/** The page's data as places name them: "component", "attribute", "variableConfig" and "paramList", then an id. */
export const systemPlace: Place = ['system']
/** How a component stands, the icon that it shows, and the page within it. */
export const viewPlace = (uid: string): Place => ['view', uid]
export const iconPlace = (uid: string): Place => ['icon', uid]
export const pagePlace = (uid: string): Place => ['page', uid]
export const valuePlace = (uid: string, ...path: ValueRef): Place => ['component', uid, ...path]

/**
 * Where a card holds the value of a component inside it, also where the list stands in a card itself. A card is known by
 * its record, and only without one by its number.
 */
export function cardPlace(card: BelongInfo | null | undefined, ...path: ValueRef): Place {
  let place = path
  for (let at = card; at; at = at.fatherBelongInfo) place = [at.uid, 'data', at.id ?? at.index, ...place]
  return ['component', ...place]
}

/** A record and a field of it are one place when they meet. */
export const meets = (one: Place, other: Place) =>
  one.slice(0, other.length).every((step, index) => String(step) === String(other[index]))

/** Where nothing is written, what stands there stays. */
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

/** Where a reference leads. Loop items and replies are no values of the page. */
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

/** The values of the page among references. */
export const placesOfReferences = (page: PageInterface, references: readonly ValueRef[]): Place[] =>
  references.flatMap(reference => {
    const place = placeOfReference(page, reference)
    return place ? [place] : []
  })

/** The values of the page among what is written. */
export const writtenPlaces = (page: PageInterface, targets: readonly Target[]): Place[] =>
  targets.flatMap(target => {
    const place = 'code' in target && placeOfReference(page, target.code as ValueRef, target.currentCompUid)
    return place ? [place] : []
  })

const writtenInLists: readonly string[] = [compNames.formTable, compNames.stage]
/** A value that the member fills in. */
export function isField(page: PageInterface, [kind, uid]: Place) {
  const node = nodesByUid(page.pageInfor).get(String(uid))
  return kind === 'component' && (node?.type === 'form' || writtenInLists.includes(node?.compName ?? ''))
}

/** A page variable or parameter, or a field of its record. */
const partOfValue = (whole: unknown, field: Place, value: unknown) =>
  field.length ? withValueAt(whole, field, value, true) : value

/** Without `makesWay` a field is written only where there is a record, or nothing at all. */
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

/** Writes a value to its place, whoever has claimed it. */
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

/** A state by its name, or as it was before. */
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

/** Writes several values at once. A choice of which they have written one part alone is completed. */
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

/** The page's data with other values at some places. */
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
