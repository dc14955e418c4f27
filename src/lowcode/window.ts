import type { Opener } from './page/opener'
import type { ActionEvent } from './records/actions'

/** Functions by the id of a page or the uid of a component. */
type ById<F> = Record<string, F | null | undefined>

/**
 * The runtime's own record on the window. Host pages, pages in other windows and outside libraries call what stands
 * here.
 */
export interface PaaSWindow {
  pageId?: string
  setting?: { resourceConfigs?: { id: string; viewUrl: string; cdnViewUrl: string }[] }
  fileCloudConfig?: { current?: CloudScope; standard?: CloudScope }
  i18nLoaded?: string
  showLoading?: () => void
  hideLoading?: () => void
  vuexNameSpaceLists?: string[]
  excuteModalCloseActivities?: ById<() => unknown>
  excutePageCustomEvent?: ((event: { pageId: string; eventType: string }) => unknown) & {
    vms: Record<string, { runPageEvent(event: ActionEvent): unknown } | null | undefined>
  }
  pageCustomEvents?: Record<string, Record<string, ActionEvent> | null | undefined>
  /** Runs a function of the workflow page on the screen. */
  executeProcessFunc?: (id: string) => unknown
  closeDrawers?: ById<(closed?: () => void) => unknown>
  doReturnActionsMap?: ById<() => unknown>
  doUserReturnActionsMap?: ById<() => unknown>
  doReturnParamsMap?: ById<NonNullable<Opener['take']>>
  paramsToChild?: Record<string, Record<string, unknown>>
  resetTable?: ById<(command: string) => unknown>
  resetTree?: ById<(command: string) => unknown>
  toggleList?: ById<(command: string) => unknown>
  switchCompMode?: ById<(command: string) => unknown>
}

export interface CloudConfig {
  viewUrl?: string
  cdnViewUrl?: string
  cdnSecretUrl?: string
  storageType?: number | string
  purposeType?: number | string
}
export interface CloudScope {
  companyId?: string
  configs?: Record<string, CloudConfig>
  /** How uploads reach the storage: they repeat these settings. */
  configId?: string | number
  convert?: string | number
  encrypt?: string | number
  pathJoin?: string | number
  /** Bytes of a piece; larger files go in several. */
  cutSize?: string | number
}

declare global {
  interface Window {
    lkhPaaS?: PaaSWindow
  }
}

export const lkhPaaS = (): PaaSWindow => (window.lkhPaaS ??= {})

type MapName = {
  [K in keyof PaaSWindow]-?: NonNullable<PaaSWindow[K]> extends ById<(...args: never[]) => unknown>
    ? string extends keyof NonNullable<PaaSWindow[K]>
      ? K
      : never
    : never
}[keyof PaaSWindow]

const placed = new WeakMap<object, Map<string, unknown[]>>()

/**
 * Puts something under an id of a shared record. Whoever comes last is found there: a page may lie above itself. The
 * answer takes it away again, and the one below is back.
 */
export function placeIn<T>(record: Record<string, T | null | undefined>, id: string, own: T) {
  const ids = placed.get(record) ?? new Map<string, unknown[]>()
  placed.set(record, ids)
  ids.set(id, [...(ids.get(id) ?? []), own])
  record[id] = own
  return () => {
    const others = ids.get(id)!.filter(one => one !== own) as T[]
    ids.set(id, others)
    // A script may have put something else there.
    if (record[id] === own) record[id] = others.at(-1) ?? null
  }
}

/** The same for a function, in one of the runtime's maps. */
export function publish<K extends MapName>(name: K, id: string, run: NonNullable<PaaSWindow[K]>[string]) {
  const map = (lkhPaaS()[name] ??= {} as never) as Record<string, unknown>
  return placeIn(map, id, run as unknown)
}
