import { fromJson } from '@/commons/device/fromJson'
import { pageStorage } from '@/commons/device/pageStorage'
import { rootVm } from '@/commons/rootView'
import type { PageValue } from '../records/references'
import { lkhPaaS } from '../window'

type Values = Record<string, unknown>
const keyOf = (pageId: string) => pageStorage.params + pageId

/** Parameters for a page that opens. Storage of the tab carries them over a navigation, and into a tab of its own. */
export function handParams(pageId: string, values: Values) {
  const { paramsToChild } = lkhPaaS()
  lkhPaaS().paramsToChild = { ...paramsToChild, [pageId]: values }
  sessionStorage.setItem(keyOf(pageId), JSON.stringify(values))
}

export const takeParams = (pageId: string): Values =>
  lkhPaaS().paramsToChild?.[pageId] ?? fromJson<Values>(sessionStorage.getItem(keyOf(pageId)), {})

/** Page parameters with the values that the address or the page before has for them, by name. */
export const withValues = (parameters: readonly PageValue[], values: Values): PageValue[] =>
  parameters.map(parameter => {
    const name = [parameter.name, parameter.code ?? ''].find(name => name in values)
    return name === undefined ? { ...parameter } : { ...parameter, value: values[name] }
  })

/** Pages that were opened would still reach those of the member who opened them. */
rootVm?.$on('signedOut', () => {
  const record = lkhPaaS()
  delete record.paramsToChild
  delete record.doReturnParamsMap
  delete record.doReturnActionsMap
  delete record.doUserReturnActionsMap
})
