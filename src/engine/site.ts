import { inject, provide, reactive, watch, type InjectionKey } from 'vue'

/** What the blocks of a layout know of where they stand. */
interface Site {
  /** The sub-site whose page is drawn, by its home configuration. */
  readonly id: string
  /** Its organisation, where the page knows it. */
  readonly organizationId?: string
  /** Rises each time the member has the page read anew. */
  round: number
}

const siteKey: InjectionKey<Site> = Symbol.for('engine site')

/** The page names its sub-site once, for all blocks in it. */
export function provideSite(id: () => string, organizationId: () => string | undefined = () => undefined) {
  const site = reactive({
    get id() {
      return id()
    },
    get organizationId() {
      return organizationId()
    },
    round: 0,
  })
  provide(siteKey, site)
  return site
}

export const useSite = (): Site => inject(siteKey, { id: '', round: 0 })

/** Has a block load again when its page does. */
export function useSiteRefresh(reload: () => unknown) {
  const site = useSite()
  watch(() => site.round, reload)
}
