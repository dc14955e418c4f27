/*
 * Prepares interfaces and pages for use in actions, where parameters are mapped to new values.
 * Stored JSON text is parsed first, then assignments from the source are cleared so that each
 * mapping starts empty. Ids become texts along the way.
 */
import { parseReply } from '@/commons/http/parseJson'
import type { PageSettings } from '../records/pages'
import type { InterfaceInfo, ParamRow } from '../records/params'
import type { PageValue } from '../records/references'

type Settings = Record<string, any>
const settingsOf = (text: unknown): Settings | undefined => parseReply(text) as Settings | undefined

/** Clears the assignments of rows and parses their settings. */
export function resetMappingRows(rows: ParamRow[]) {
  // Changes the rows in place, including nested children.
  for (const row of rows) {
    row.rightValue = null
    row.assignType = null
    if (row.id !== undefined) row.id = String(row.id)
    if (row.attrVals) {
      const outer = settingsOf(row.attrVals)
      // Settings may be wrapped in a second layer of JSON text. Both layers are merged and the
      // inner one wins: `{"precision":2,"attrVals":"{\"format\":\"YEAR\"}"}` gives the precision
      // and the format side by side.
      const inner = settingsOf(outer?.attrVals)
      row.attrVals = inner && typeof inner === 'object' ? { ...outer, ...inner } : outer
    }
    if (row.children) resetMappingRows(row.children)
  }
}

const parts = ['reqBody', 'reqParams', 'reqQuery', 'reqHeader', 'resBody'] as const

/** Parses an interface from the registry. Its rows may be JSON text. */
export function parseInterfaceInfo(description: InterfaceInfo): InterfaceInfo {
  // A shallow copy, so replacing the parts below leaves the caller's own fields as they were.
  const info = { ...description }
  for (const part of parts) {
    const rows = parseReply(info[part]) as ParamRow[] | undefined
    info[part] = rows
    if (Array.isArray(rows)) resetMappingRows(rows)
  }
  return info
}

interface StoredPage {
  id: string | number
  name: string
  type?: number
  objectId?: string | number
  appId?: string | number
  /** The page configuration as JSON text. */
  layout: string
}

/**
 * Without this check, a missing id would become the text "undefined".
 */
const idText = (id?: string | number) => (id === undefined || id === null ? undefined : String(id))

/** A page as actions store it, with its parameters and return values. */
export function toPageRecord({ id, name, type, objectId, appId, layout }: StoredPage) {
  // A layout without default settings gives empty lists.
  const { paramList = [], returnParams = [] }: PageSettings = settingsOf(layout)?.default ?? {}
  return {
    id: String(id),
    name,
    type,
    objectId: idText(objectId),
    appId: idText(appId),
    paramList: paramList.map(({ ...parameter }: PageValue) => ({
      ...parameter,
      code: parameter.name,
      rightValue: null,
    })),
    returnParams,
  }
}
