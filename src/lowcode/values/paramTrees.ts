import { assignTypes, type InterfaceInfo, type ParamRow, type ParamsConfig } from '../records/params'
import { copyOf } from '@/commons/utils/copyOf'

let lastId = 0
/** The time in milliseconds and three more digits. Always unique. */
function newRowId() {
  lastId = Math.max(Date.now() * 1000 + Math.floor(Math.random() * 1000), lastId + 1)
  return String(lastId)
}

/** Copies of rows, with ids for the editors. */
export const preparedRows = (rows: readonly ParamRow[]): ParamRow[] =>
  rows.map(row => {
    const copy: ParamRow = copyOf(row)
    return {
      ...copy,
      ...(row.children && { children: preparedRows(row.children) }),
      id: copy.id || newRowId(),
    }
  })

const rowsIn = (rows: InterfaceInfo['reqBody']): ParamRow[] => (Array.isArray(rows) ? rows : [])

/** The parameters and the response of an interface, as rows for assignments. Its JSON has to be parsed before. */
export const interfaceParamTrees = {
  input({ reqUri, reqBody, reqHeader, reqParams, reqQuery }: InterfaceInfo): ParamsConfig {
    const parts: [keyof ParamsConfig, ParamRow[]][] = [
      ['body', rowsIn(reqBody)],
      ['header', rowsIn(reqHeader)],
      ['params', rowsIn(reqParams).filter(({ code }) => reqUri.includes(`{${String(code)}}`))],
      ['query', rowsIn(reqQuery)],
    ]
    return Object.fromEntries(
      parts.flatMap(([part, rows]) => (rows.length ? [[part, preparedRows(rows)]] : [])),
    )
  },
  response: ({ resBody }: InterfaceInfo): ParamRow[] => preparedRows(rowsIn(resBody)),
}

/** The keys that designers fill in. All others come from the interface's description. */
const assignedKeys = [
  'assignType',
  'rightValue',
  'rightValueI18n',
  'rightName',
  'assignRules',
  'currentCompUid',
  'hideChildren',
] as const satisfies readonly (keyof ParamRow)[]

const assignedIn = (row: ParamRow): Partial<ParamRow> =>
  Object.fromEntries(assignedKeys.flatMap(key => (key in row ? [[key, row[key]]] : [])))

/** Merges described and stored rows by their code. Rows that are no longer described are dropped. */
const meetRows = (described: readonly ParamRow[], stored: readonly ParamRow[]): ParamRow[] =>
  described.map(row => {
    const same = stored.filter(({ code }) => String(code) === String(row.code))
    if (same.length !== 1) return row
    const met = contrast(row, same[0]!)
    return { ...row, ...assignedIn(met), ...(met.children && { children: met.children }) }
  })

/** Older rows have no type: they match any. */
const hasOtherType = (described: ParamRow, stored: ParamRow) =>
  stored.dataType !== undefined && stored.dataType !== described.dataType

const ownElements: readonly unknown[] = [assignTypes.childrenBefore, assignTypes.updateItems]

function childrenOf(described: ParamRow, stored: ParamRow): Pick<ParamRow, 'children'> {
  const { children = [], dataType } = described
  if (!children.length) return {}
  if (hasOtherType(described, stored) || !stored.children) return { children }
  const [template] = children
  // Each child is an item of its own. The template describes them all.
  if (dataType === 'ARRAY' && ownElements.includes(stored.assignType))
    return { children: stored.children.map(element => ({ ...contrast(template!, element), id: element.id })) }
  return { children: meetRows(children, stored.children) }
}

/** Updates a stored row to the current description of its target. If the type has changed, the source is cleared. */
export function contrast(described: ParamRow, stored: ParamRow): ParamRow {
  const { children: _, ...own } = stored
  return {
    ...own,
    dataType: described.dataType,
    attrVals: described.attrVals,
    ...(hasOtherType(described, stored) && { rightValue: [], rightName: '' }),
    ...childrenOf(described, stored),
  }
}

/** Keeps earlier assignments when the same interface is chosen again. */
export const mergeParamTrees = (fresh: ParamsConfig, stored: ParamsConfig = {}): ParamsConfig =>
  Object.fromEntries(
    Object.entries(fresh).map(([part, rows]) => [
      part,
      meetRows(rows as ParamRow[], stored[part as keyof ParamsConfig] ?? []),
    ]),
  )
