import type { NavigationGuardReturn, RouteLocation, RouteLocationNormalized } from 'vue-router'

declare module 'vue-router' {
  interface RouteMeta {
    /** The text key of the title, if the page sets none itself. */
    title?: string
    /** Index of the tab that a child route of a tab view marks active. */
    titleKey?: number
    /** False for pages that need no sign-in. */
    auth?: boolean
    /** Marks pages that a tab view keeps alive. */
    keepAlive?: boolean
    /**
     * The parameters or query fields that identify the page's record, if it is not only the `:id`. Another record opens
     * as a new page. An empty list is for pages that switch to another record themselves.
     */
    record?: readonly string[] | 'address'
    /** The name of the component that is kept in `KeepAlive` when the page is left. */
    keptAs?: string
    /** The page is for choosing something for a form. After a sign-in, the member returns to that form. */
    isChoice?: boolean
    /** Prefetches the page's data while the client is starting. */
    asksAhead?: (to: RouteLocation) => void
    /** "pdf" on document pages, which may be zoomed after a rotation. */
    content?: string
    /** The id of the configured page that a company may use instead. */
    paasPageId?: string
    /** Checks for each new address whether the member may open the page. Only used together with `paasPageId`. */
    mayEnter?: (to: RouteLocationNormalized, from: RouteLocationNormalized) => Promise<NavigationGuardReturn>
    isWrite?: boolean
  }
}
