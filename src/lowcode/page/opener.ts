import type { TargetPage } from '../records/actions'

/** What a page has of the one that opened it. Both may be the same page, so its id tells nothing. */
export interface Opener {
  /** Values for its parameters, by name. */
  params?: Record<string, unknown>
  /** Takes what the member gives back there, or the page by itself. */
  take?(values: Record<string, unknown>, isMember?: boolean): void
  /** What follows when the page has closed itself, and when the member has closed it. */
  goOn?(): void
  goOnAfterMember?(): void
  /** It stands inside the other page, and stays there when it closes itself. */
  stays?: boolean
  /** Takes it from above the other pages; then comes what follows. */
  close?(goOn?: () => void): void
  /** Nothing more comes of the page. */
  forget?(): void
}

/** A page that stands inside another one. */
export type InsertedPage = TargetPage & { opener?: Opener }
