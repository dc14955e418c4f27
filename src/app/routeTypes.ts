import type { NavigationGuardReturn, RouteLocation, RouteLocationNormalized } from 'vue-router'

declare module 'vue-router' {
  interface RouteMeta {
    /** Text key, shown in the page frame when the page names no title of its own. */
    title?: string
    /** Index of the tab that a child route of a tab view marks active. */
    titleKey?: number
    /** False on pages that open without a sign-in. */
    auth?: boolean
    /** Marks pages that a tab view keeps alive. */
    keepAlive?: boolean
    /**
     * What of the address names the record that the page shows, where that is more than the `:id` in its path. Another one
     * opens a page of its own; none at all is for pages that go on to another record by themselves.
     */
    record?: readonly string[] | 'address'
    /** The component name under which the application keeps the page when it is left. */
    keptAs?: string
    /** The page chooses for the form below it. Who has to sign in here goes on there. */
    isChoice?: boolean
    /** Asks ahead for what the page is sure to read, while the client still starts. */
    asksAhead?: (to: RouteLocation) => void
    /** "pdf" on document pages, which may be zoomed after a rotation. */
    content?: string
    /** The configured page that a company may switch this one to. */
    paasPageId?: string
    /** Asks whether the member may see the page, for each new address. Only beside `paasPageId`. */
    mayEnter?: (to: RouteLocationNormalized, from: RouteLocationNormalized) => Promise<NavigationGuardReturn>
    isWrite?: boolean
  }
}
