import { fromJson } from '@/commons/device/fromJson'
import { copyOf } from '@/commons/utils/copyOf'
import { isRecord } from '@/commons/utils/isRecord'
import type { ComponentNode } from '../records/nodes'

/** Converts a component within a configuration. */
export type ReadNode = (node: ComponentNode) => ComponentNode

const setOf = (keys: string) => new Set(keys.split(' '))

/** Values that somebody has entered. Inside them, `null` and JSON text are kept as they are. */
const data = setOf(
  'rightValue value defaultValue defaultValueForCustom defaultValueForField customDefaultValue fieldDefaultValue ascValue descValue fieldsRule',
)
/** Data fields as the server sends them. Their readers expect JSON text, so it is not parsed here. */
const fields = setOf('fieldDetail field definedSaaSData')
/** Outside of data fields, these may be JSON text, which is parsed. */
const records = setOf(
  'attrVals customDetail actionModel rules helpInfo reqBody reqHeader reqParams reqQuery resBody',
)
/** Codes that are stored as a number or as text. Here they always become numbers. */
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
 * Code that walks through a page relies on these lists, so each entry is checked. An invalid column becomes an empty
 * one, to keep the index of the others. Other invalid values only break their own component.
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

/** CSS styles. They have to be records, so lists are dropped. */
const looks = setOf('boxOptions flexOptions iconInfo')

const isWholeNumber = (text: string) => String(Number(text)) === text
const isJson = (text: string) => /^\s*[[{]/.test(text)

function ofOneType(key: string, value: unknown, isField: boolean): unknown {
  if (typeof value === 'number' && texts.has(key)) return String(value)
  if (typeof value !== 'string') return value
  if (numbers.has(key) && isWholeNumber(value)) return Number(value)
  return !isField && records.has(key) && isJson(value) ? fromJson<unknown>(value, undefined) : value
}

/**
 * `null` is usually removed, but has a meaning for these keys: an assignment of `null`, and a title as wide as its
 * text.
 */
const ofNull: Readonly<Record<string, unknown>> = { rightValue: null, titleWidth: '' }

function tidyRecord(record: object, readNode: ReadNode, isField: boolean) {
  const entries: [string, unknown][] = []
  for (const [key, stored] of Object.entries(record)) {
    const value = tidyValue(key, stored, readNode, isField)
    if (!isMissing(value)) entries.push([key, value])
    else if (stored === null && key in ofNull) entries.push([key, ofNull[key]])
  }
  // Browsers read objects faster that are created at once, not key by key.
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
 * A copy of a stored configuration that all other code can rely on: without `null`, with its JSON parsed, and with
 * one type for each code.
 */
export const tidied = <T>(configuration: T, readNode: ReadNode): T =>
  tidyValue('', configuration, readNode, false) as T

/** The same for the attributes of a component. */
export const tidiedRecord = <T extends object>(record: T, readNode: ReadNode): T =>
  tidyRecord(record, readNode, false) as T
