import type { TargetPage } from '../records/actions'
import { isSameValue } from '../values/paths'

/** The callbacks of the page that opened this one. A page can open itself, so an id would not be enough. */
export interface Opener {
  params?: Record<string, unknown>
  /** Receives return values. `isMember`: the member caused this, not the page itself. `isSaved`: it was sent before. */
  take?(values: Record<string, unknown>, isMember?: boolean, isSaved?: boolean): void
  /** `goOn` runs after the page has closed itself, `goOnAfterMember` after the member has closed it. */
  goOn?(): void
  goOnAfterMember?(): void
  /** A nested page: it stays visible after it has "closed". */
  stays?: boolean
  /** Removes a modal page, then runs `goOn`. */
  close?(goOn?: () => void): void
  /** Removes the callbacks: the page will not answer any more. */
  forget?(): void
}

/** A page that is shown inside another one. */
export type InsertedPage = TargetPage & { opener?: Opener }
/** Whether a page that opens again shows the same page with the same parameters. A tap that is repeated leaves them as they were. */
export const isSamePage = (one?: InsertedPage, other?: InsertedPage, isOfTap = false) =>
  isOfTap ? one?.id === other?.id : isSameValue(one, other)
