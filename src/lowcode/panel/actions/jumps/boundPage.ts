import type { TargetPage } from '../../../records/actions'
import type { ParamRow } from '../../../records/params'
import { mergeParamTrees, preparedRows } from '../../../values/paramTrees'
import type { BoundItem } from '../../bindings/lists/bindKinds'

/** Return values under the names used here, because the page may have renamed them later. */
const underKnownNames = (rows: readonly ParamRow[] = [], known: readonly ParamRow[] = []): ParamRow[] =>
  rows.map(row => ({ ...row, code: known.find(({ id }) => id && id === row.id)?.code ?? row.code }))

/** The current name of a parameter, which the page may have renamed. */
const presentName = (row: ParamRow, fresh: readonly ParamRow[]) =>
  fresh.find(({ id }) => id === row.id)?.code ?? row.code

/** The record for a chosen page. If it is the same page as before, its settings are kept. */
export function boundPage(record: BoundItem, before: Partial<TargetPage> = {}): TargetPage {
  const { paramList = [], ...page } = record
  const fresh = preparedRows(paramList as ParamRow[])
  if (String(before.id) !== String(record.id)) {
    const { returnActions = [], userReturnActions = [] } = before
    return { ...page, paramConfig: fresh, returnConfig: [], returnActions, userReturnActions } as TargetPage
  }
  const known = before.paramConfig?.map(row => ({ ...row, code: presentName(row, fresh) }))
  const { query: paramConfig = [] } = mergeParamTrees({ query: fresh }, { query: known })
  const returnParams = underKnownNames(page.returnParams, before.returnParams)
  return { ...before, ...page, paramConfig, returnParams } as TargetPage
}

/** Adds new parameters and names of a page without changing existing settings. */
export function addNews(bound: TargetPage, { name, paramList = [], returnParams }: BoundItem) {
  const fresh = preparedRows(paramList as ParamRow[])
  const known = bound.paramConfig!
  for (const row of known) row.code = presentName(row, fresh)
  const isKnown = (row: ParamRow) =>
    known.some(({ id, code }) => id === row.id || String(code) === String(row.code))
  known.push(...fresh.filter(row => !isKnown(row)))
  bound.name = name
  bound.returnParams = underKnownNames(returnParams, bound.returnParams)
}
