import { fromJson } from '@/commons/device/fromJson'
import { pageStorage } from '@/commons/device/pageStorage'
import { dropInTab, keepInTab, readInTab } from '@/commons/device/keepCopy'
import { rootVm } from '@/commons/rootView'
import { copyOf } from '@/commons/utils/copyOf'
import type { ParamRow } from '../records/params'
import type { PageValue } from '../records/references'
import { buildParams, type MappingContext } from '../values/mapping'
import { lkhPaaS } from '../window'

type Values = Record<string, unknown>
const keyOf = (pageId: string) => pageStorage.params + pageId

/** Stores parameters for the next page. sessionStorage keeps them during a reload and copies them to a new tab. */
export function handParams(pageId: string, values: Values) {
  const { paramsToChild } = lkhPaaS()
  lkhPaaS().paramsToChild = { ...paramsToChild, [pageId]: values }
  keepInTab(keyOf(pageId), JSON.stringify(values))
}

/** Deletes parameters that no page has read. */
export function forgetParams(pageId: string) {
  delete lkhPaaS().paramsToChild?.[pageId]
  dropInTab(keyOf(pageId))
}

type Taken = Record<string, Values>
const placeOf = (pageId: string) => `${rootVm.global.currentUser?.id}/${pageId}`
const takenHere = (): Taken => history.state?.pageParams ?? {}

/** Reads and deletes the parameters for a page. */
export function pickUpParams(pageId: string): Values | undefined {
  const handed =
    lkhPaaS().paramsToChild?.[pageId] ?? fromJson<Values | undefined>(readInTab(keyOf(pageId)), undefined)
  forgetParams(pageId)
  return handed
}

/** Parameters are used only once. They move to the history entry, so that a reload finds them again. */
export function takeParams(pageId: string): Values {
  const handed = pickUpParams(pageId)
  if (!handed) return takenHere()[placeOf(pageId)] ?? {}
  const pageParams: Taken = { ...takenHere(), [placeOf(pageId)]: copyOf(handed) }
  history.replaceState({ ...history.state, pageParams }, '')
  return handed
}

/** Values by name and by id, as the other page may have renamed its parameters. */
export function knownValues(rows: readonly ParamRow[] = [], context: MappingContext): Values {
  const values = buildParams(rows, context)
  const named = rows.filter(({ id, code }) => id && String(code) in values)
  return { ...Object.fromEntries(named.map(({ id, code }) => [id, values[String(code)]])), ...values }
}

/** Returned values, by the names that this page knows. */
export const underOldNames = (rows: readonly ParamRow[] = [], values: Values): Values => ({
  ...Object.fromEntries(rows.flatMap(({ id = '', code }) => (id in values ? [[code, values[id]]] : []))),
  ...values,
})

/** Fills parameters with values from the address or the previous page. */
export const withValues = (parameters: readonly PageValue[], values: Values): PageValue[] =>
  parameters.map(parameter => {
    const name = [parameter.id, parameter.name, parameter.code ?? ''].find(name => name in values)
    return name === undefined ? { ...parameter } : { ...parameter, value: values[name] }
  })

/** The next member must not get parameters or callbacks of this one. */
rootVm?.$on('signedOut', () => {
  const record = lkhPaaS()
  delete record.paramsToChild
  delete record.doReturnParamsMap
  delete record.doReturnActionsMap
  delete record.doUserReturnActionsMap
})
