import type { MenuWish } from '../../bindings/actionMenu'

/** Workflows can be started only on desktop pages, and only by components that allow it. */
export const offersWorkflow = ({ isPortal, isDesktop, canWorklist }: MenuWish, type: string) =>
  Boolean(isDesktop && !isPortal && canWorklist?.includes(type))
