import type { ComponentNode } from '../records/nodes'
import type { PageInterface } from './pageInterface'

/** Extra props for components of outside libraries. */
export const forLibraries = ({ compAttr }: ComponentNode, page: PageInterface) => ({
  compAttr,
  getPageInterface: () => page,
  outerPageId: page.outerPageId,
  compStore: page.compStore,
})
