import type { ComponentNode } from '../records/nodes'
import type { PageInterface } from './pageInterface'

/** What components of outside libraries are given besides: their own attributes, and the way to the page. */
export const forLibraries = ({ compAttr }: ComponentNode, page: PageInterface) => ({
  compAttr,
  getPageInterface: () => page,
  outerPageId: page.outerPageId,
  compStore: page.compStore,
})
