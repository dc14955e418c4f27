import { inject, type InjectionKey } from 'vue'
import type { CopiedAction } from '../records/actions'
import type { ComponentNode } from '../records/nodes'
import type { PageConfig } from '../records/pages'
import type { PageValue } from '../records/references'

/** Where a component stands: before another one, or at the end of a column. Without a container it is the page's list. */
export interface Place {
  container?: string
  column: number
  before?: string
}

/** True when the configuration is complete; else it has told what is missing. */
export type Check = () => boolean

/** The page under design, as panels and editors see it. What they write into `page` is drawn at once. */
export interface DesignedPage {
  /** Reactive. */
  readonly page: PageConfig
  /** 1: a page for phones. */
  readonly client: 0 | 1
  readonly designer: 'page-designer' | 'comp-designer'
  /** The component whose panel is open. */
  readonly selected: ComponentNode | undefined
  /** Without a uid the page's own settings open. */
  select(uid?: string): void
  insert(node: ComponentNode, place: Place): void
  move(uid: string, place: Place): void
  remove(uid: string): void
  /** Puts a copy into the same column. */
  quickCopy(uid: string): void
  /** Keeps a copy that any page can use. */
  copy(uid: string): void
  /** For panels of outside libraries. Our own components have a check in their definition. */
  addValidator(check: Check, compAttr: { uid: string }): void
  /** The section of the page's settings that is open, or was last. */
  readonly section: PageSection
  /** Opens a section of the page's settings, unless a dialog has to stay. */
  showPage(section: PageSection): Promise<void>
  /** The open dialogs, the uppermost last: each may stay for what is not finished in it. */
  readonly waysOut: Set<() => Promise<boolean>>
  /** Runs once, when the changes made so far have reached the platform. */
  afterSave(run: () => unknown): void
  /** What a panel adds by itself, such as defaults, is no change that anybody has to save. */
  quietly(run: () => void): void
  readonly systemList: readonly PageValue[]
  readonly copyActions: readonly CopiedAction[]
  addCopyAction(copy: CopiedAction): void
  clearCopyActions(): void
}
export type PageSection = 'page' | 'values' | 'events' | 'code'

export const designedPageKey: InjectionKey<DesignedPage> = Symbol('designedPage')

export const useDesignedPage = () => inject(designedPageKey)!
