import type { MenuWish } from '../../bindings/actionMenu'

/** Workflows start on desktop pages, from components that allow it. */
export const offersWorkflow = ({ isPortal, isDesktop, canWorklist }: MenuWish, type: string) =>
  Boolean(isDesktop && !isPortal && canWorklist?.includes(type))
