import type { TargetPage } from '../../../records/actions'
import type { ParamRow } from '../../../records/params'
import { mergeParamTrees, preparedRows } from '../../../values/paramTrees'
import type { BoundItem } from '../../bindings/lists/bindKinds'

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
  return { ...before, ...page, paramConfig } as TargetPage
}
