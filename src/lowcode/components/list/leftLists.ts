import { onePer } from '@/commons/utils/onePer'
import type { PageInterface } from '../../page/pageInterface'
import type { ChangedRow } from './useChangedRows'

/** Where the member has left a list. */
export interface LeftList {
  /** The last visible page. */
  readonly current: number
  /** The edited rows of a list with a pager. */
  readonly changed: [key: string, ChangedRow][]
}

/** The lists of a page by uid. After a reload they begin where they were left, so that the same rows are sent. */
export const leftLists = onePer((_: PageInterface): Record<string, LeftList | undefined> => ({}))
