import { assignTypes, type InterfaceInfo, type ParamRow, type ParamsConfig } from '../records/params'
import { copyOf } from '@/commons/utils/copyOf'

let lastId = 0
/** Milliseconds with three digits behind them; no two rows get the same. */
function newRowId() {
  lastId = Math.max(Date.now() * 1000 + Math.floor(Math.random() * 1000), lastId + 1)
  return String(lastId)
}

/** Copies of described rows, each with an id by which editors tell it from the others. */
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

/** What an interface takes and answers, as rows that can be assigned. Its lists have to be parsed. */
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

/** What somebody has assigned to a row, beside what its description says. */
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

/** Rows belong together by their code, if there is one of it. What the description has lost goes. */
const meetRows = (described: readonly ParamRow[], stored: readonly ParamRow[]): ParamRow[] =>
  described.map(row => {
    const same = stored.filter(({ code }) => String(code) === String(row.code))
    if (same.length !== 1) return row
    const met = contrast(row, same[0]!)
    return { ...row, ...assignedIn(met), ...(met.children && { children: met.children }) }
  })

/** Rows that never noted a type fit any. */
const hasOtherType = (described: ParamRow, stored: ParamRow) =>
  stored.dataType !== undefined && stored.dataType !== described.dataType

const ownElements: readonly unknown[] = [assignTypes.childrenBefore, assignTypes.updateItems]

function childrenOf(described: ParamRow, stored: ParamRow): Pick<ParamRow, 'children'> {
  const { children = [], dataType } = described
  if (!children.length) return {}
  if (hasOtherType(described, stored) || !stored.children) return { children }
  const [template] = children
  // Each of these is an element of its own, after the one template.
  if (dataType === 'ARRAY' && ownElements.includes(stored.assignType))
    return { children: stored.children.map(element => ({ ...contrast(template!, element), id: element.id })) }
  return { children: meetRows(children, stored.children) }
}

/** A stored row after the present description of its target. Where the type has changed, its source goes. */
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

/** The trees of an interface that is chosen again, with what was assigned before. */
export const mergeParamTrees = (fresh: ParamsConfig, stored: ParamsConfig = {}): ParamsConfig =>
  Object.fromEntries(
    Object.entries(fresh).map(([part, rows]) => [
      part,
      meetRows(rows as ParamRow[], stored[part as keyof ParamsConfig] ?? []),
    ]),
  )
