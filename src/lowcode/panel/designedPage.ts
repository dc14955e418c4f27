import { inject, type InjectionKey } from 'vue'
import type { CopiedAction } from '../records/actions'
import type { ComponentNode } from '../records/nodes'
import type { PageConfig } from '../records/pages'
import type { PageValue } from '../records/references'

/**
 * A position in the page: before another component, or at the end of a column. Without a container it is the top level
 * of the page.
 */
export interface Place {
  container?: string
  column: number
  before?: string
}

/** Returns true if the configuration is complete. Otherwise it has shown a message. */
export type Check = () => boolean

/** The page in the designer, for panels and editors. Changes to `page` are visible at once. */
export interface DesignedPage {
  /** Reactive. */
  readonly page: PageConfig
  /** 1 for phones, 0 for the desktop. */
  readonly client: 0 | 1
  readonly designer: 'page-designer' | 'comp-designer'
  /** The component whose panel is open. */
  readonly selected: ComponentNode | undefined
  /** Without a uid, the settings of the page open. */
  select(uid?: string): void
  insert(node: ComponentNode, place: Place): void
  move(uid: string, place: Place): void
  remove(uid: string): void
  /** Duplicates a component in the same column. */
  quickCopy(uid: string): void
  /** Saves a copy that can be pasted on any page. */
  copy(uid: string): void
  /** Only for panels of outside libraries. Our own components have a `check` in their definition. */
  addValidator(check: Check, compAttr: { uid: string }): void
  /** The current section of the page's settings, or the last one. */
  readonly section: PageSection
  /** Opens a section of the page's settings. An open dialog with unfinished input can prevent this. */
  showPage(section: PageSection): Promise<void>
  /** Callbacks of the open dialogs, the top one last. Each returns false if its dialog must stay open. */
  readonly waysOut: Set<() => Promise<boolean>>
  /** Runs a callback once, after the next successful save of the current changes. */
  afterSave(run: () => unknown): void
  /** Changes the page without marking it as unsaved, for example to add defaults. */
  quietly(run: () => void): void
  readonly systemList: readonly PageValue[]
  readonly copyActions: readonly CopiedAction[]
  addCopyAction(copy: CopiedAction): void
  clearCopyActions(): void
}
export type PageSection = 'page' | 'values' | 'events' | 'code'

export const designedPageKey: InjectionKey<DesignedPage> = Symbol('designedPage')

export const useDesignedPage = () => inject(designedPageKey)!
