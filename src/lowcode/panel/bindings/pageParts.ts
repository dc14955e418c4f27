import type { ConditionRules } from '../../records/conditions'
import type { ComponentNode } from '../../records/nodes'
import type { PageConfig } from '../../records/pages'
import { assignTypes, type Assignment, type ParamRow } from '../../records/params'
import { attributeMark, dataKinds } from '../../records/references'
import { conditionsIn } from '../../values/conditions'
import { collectComponents, collectContainers, isFilledIn } from '../../values/nodes'
import { getFunctionName } from './scriptFunctions'

/** What the actions of a page can refer to. */
export interface PageParts {
  components: readonly ComponentNode[]
  functions: readonly string[]
  /** The values that the page returns to the page that opened it. */
  returnParams: readonly ParamRow[]
  /** True if a reference points to something that does not exist or cannot be reached from here. */
  isMissing(reference: unknown): boolean
  /** The first assignment with a missing target. */
  findMissing(rows: readonly Assignment[] | undefined): ParamRow | undefined
}

/** Error message for an invalid reference. */
export const notFound = '引用的数据已被删除，或不在同一阶段或列表中'

const idsOf = (entries: readonly { id?: string; code?: string }[]) =>
  new Set(entries.map(({ id, code }) => String(id ?? code)))

export function pageParts({ pageInfor, settings, pageActions }: PageConfig): PageParts {
  const components = [...collectComponents(pageInfor), ...collectContainers(pageInfor)]
  const uids = new Set(components.map(({ compAttr }) => compAttr.uid))
  // Components in stages and lists cannot be referenced directly, because their values are in the records.
  const reached = new Set(collectComponents(pageInfor, undefined, 2))
  const found = components.filter(node => reached.has(node) || !isFilledIn(node))
  const {
    paramList = [],
    variableConfig = [],
    cacheList = [],
    returnParams = [],
  } = Object.values(settings)[0] ?? {}
  const ids = new Map<unknown, Set<string>>([
    [dataKinds.parameter, idsOf(paramList)],
    [dataKinds.component, new Set(found.map(({ compAttr }) => compAttr.uid))],
    [dataKinds.variable, idsOf(variableConfig)],
    [dataKinds.cache, idsOf(cacheList)],
  ])
  function isMissing(reference: unknown) {
    if (!Array.isArray(reference)) return false
    const [kind, id, field] = reference
    const known = String(field).startsWith(attributeMark) ? uids : ids.get(kind)
    return known?.has(String(id)) === false
  }

  function findMissing(rows: readonly Assignment[] = []): ParamRow | undefined {
    for (const row of rows) {
      const found = 'paramMaps' in row ? findMissing(row.paramMaps) : isMissing(row.code) ? row : undefined
      if (found) return found
    }
    return undefined
  }
  const functions = getFunctionName(pageActions ?? '')
  return { components, functions, returnParams, isMissing, findMissing }
}

/** The first row whose source does not exist. */
export function findMissingSource(
  rows: readonly Assignment[] = [],
  { isMissing }: Pick<PageParts, 'isMissing'>,
): ParamRow | undefined {
  for (const row of rows) {
    if ('paramMaps' in row) {
      const found = findMissingSource(row.paramMaps, { isMissing })
      if (found) return found
      continue
    }
    if (row.assignType && row.assignType !== assignTypes.fixed && isMissing(row.rightValue)) return row
    const found = findMissingSource(row.children, { isMissing })
    if (found) return found
  }
  return undefined
}

/**
 * Whether conditions refer to something that does not exist. Fixed values are skipped, because a list may look like a
 * reference.
 */
export const hasMissing = (rules: ConditionRules, { isMissing }: PageParts) =>
  conditionsIn(rules).some(
    ({ leftField, rightValue, rightValueType }) =>
      isMissing(leftField) || (rightValueType !== 0 && isMissing(rightValue)),
  )
