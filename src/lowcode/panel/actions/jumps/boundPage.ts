import type { TargetPage } from '../../../records/actions'
import type { ParamRow } from '../../../records/params'
import { mergeParamTrees, preparedRows } from '../../../values/paramTrees'
import type { BoundItem } from '../../bindings/lists/bindKinds'

/** What a page hands back, by the names that are set for it here: it may have renamed them since. */
const underKnownNames = (rows: readonly ParamRow[] = [], known: readonly ParamRow[] = []): ParamRow[] =>
  rows.map(row => ({ ...row, code: known.find(({ id }) => id && id === row.id)?.code ?? row.code }))

/** A page that was chosen, with what was set for the same one before. */
export function boundPage(record: BoundItem, before: Partial<TargetPage> = {}): TargetPage {
  const { paramList = [], ...page } = record
  const fresh = preparedRows(paramList as ParamRow[])
  if (String(before.id) !== String(record.id)) {
    const { returnActions = [], userReturnActions = [] } = before
    return { ...page, paramConfig: fresh, returnConfig: [], returnActions, userReturnActions } as TargetPage
  }
  const renamed = before.paramConfig?.map(row => ({
    ...row,
    code: fresh.find(({ id }) => id === row.id)?.code ?? row.code,
  }))
  const { query: paramConfig = [] } = mergeParamTrees({ query: fresh }, { query: renamed })
  const returnParams = underKnownNames(page.returnParams, before.returnParams)
  return { ...before, ...page, paramConfig, returnParams } as TargetPage
}

/** A page may have got more since it was chosen. What is set for it stays as it is. */
export function addNews(bound: TargetPage, { paramList = [], returnParams }: BoundItem) {
  const known = bound.paramConfig!
  const isKnown = (row: ParamRow) =>
    known.some(({ id, code }) => id === row.id || String(code) === String(row.code))
  known.push(...preparedRows(paramList as ParamRow[]).filter(row => !isKnown(row)))
  bound.returnParams = underKnownNames(returnParams, bound.returnParams)
}
