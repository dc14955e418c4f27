import { fromJson } from '@/commons/device/fromJson'
import { copyOf } from '@/commons/utils/copyOf'
import { isRecord } from '@/commons/utils/isRecord'
import type { ComponentNode } from '../records/nodes'

/** How a component inside a configuration is read. */
export type ReadNode = (node: ComponentNode) => ComponentNode

const setOf = (keys: string) => new Set(keys.split(' '))

/** What somebody stored as data: within it `null` and texts mean what they are. */
const data = setOf(
  'rightValue value defaultValue defaultValueForCustom defaultValueForField customDefaultValue fieldDefaultValue ascValue descValue fieldsRule',
)
/** Data fields as their service describes them. Whoever reads these expects texts of JSON. */
const fields = setOf('fieldDetail field definedSaaSData')
/** Elsewhere these may be texts of JSON, too. */
const records = setOf(
  'attrVals customDetail actionModel rules helpInfo reqBody reqHeader reqParams reqQuery resBody',
)
/** Codes are numbers or texts, whichever the page was written with. */
const numbers = setOf(
  'assignType authType client defaultSortType isShowPagination jumpWay pageStyle paginationType rightValueType titleWay',
)
const texts = setOf('cornerType currentTabKey defaultTabKey hasMinHeight key tabKey')
const isMissing = (value: unknown) => value === undefined || value === null
const isNode = (value: unknown): value is ComponentNode =>
  isRecord(value) && ('compAttr' in value || 'compName' in value)

const recordOr =
  <T>(other: T) =>
  (entry: unknown) =>
    isRecord(entry) ? entry : other
/**
 * Whoever walks through a page counts on these lists: what each of their entries is read as. A column keeps its place.
 * Other odd values cost their component alone.
 */
const lists = new Map<string, (entry: unknown) => unknown>(
  Object.entries({
    childList: column => (Array.isArray(column) ? column.filter(isNode) : []),
    childListAttr: recordOr({}),
    advanceSettingData: recordOr({}),
    tabs: recordOr(undefined),
    pageInfor: node => (isNode(node) ? node : undefined),
  }),
)

/** Styles as they go to the browser, which takes no lists of them. */
const looks = setOf('boxOptions flexOptions iconInfo')

const isWholeNumber = (text: string) => String(Number(text)) === text
const isJson = (text: string) => /^\s*[[{]/.test(text)

function ofOneType(key: string, value: unknown, isField: boolean): unknown {
  if (typeof value === 'number' && texts.has(key)) return String(value)
  if (typeof value !== 'string') return value
  if (numbers.has(key) && isWholeNumber(value)) return Number(value)
  return !isField && records.has(key) && isJson(value) ? fromJson<unknown>(value, undefined) : value
}

/** Nothing may be what is assigned, and a title without a width takes what it needs. */
const ofNull: Readonly<Record<string, unknown>> = { rightValue: null, titleWidth: '' }

function tidyRecord(record: object, readNode: ReadNode, isField: boolean) {
  const entries: [string, unknown][] = []
  for (const [key, stored] of Object.entries(record)) {
    const value = tidyValue(key, stored, readNode, isField)
    if (!isMissing(value)) entries.push([key, value])
    else if (stored === null && key in ofNull) entries.push([key, ofNull[key]])
  }
  // Browsers read a record that was written key by key more slowly.
  return Object.fromEntries(entries)
}

function tidyValue(key: string, stored: unknown, readNode: ReadNode, isField: boolean): unknown {
  if (data.has(key)) return typeof stored === 'object' ? copyOf(stored) : stored
  const value = ofOneType(key, stored, isField)
  const entryOf = lists.get(key)
  if (Array.isArray(value) && !looks.has(key))
    return (entryOf ? value.map(entryOf) : value)
      .filter(entry => !isMissing(entry))
      .map(entry => tidyValue('', entry, readNode, isField))
  if (entryOf || (looks.has(key) && !isRecord(value))) return undefined
  if (!isRecord(value)) return value
  return isNode(value) ? readNode(value) : tidyRecord(value, readNode, isField || fields.has(key))
}

/**
 * A copy of a stored configuration that everything behind can rely on: `null` is as good as missing, texts of JSON are
 * read, and each code has one type.
 */
export const tidied = <T>(configuration: T, readNode: ReadNode): T =>
  tidyValue('', configuration, readNode, false) as T

/** The same for the attributes of a component. */
export const tidiedRecord = <T extends object>(record: T, readNode: ReadNode): T =>
  tidyRecord(record, readNode, false) as T
