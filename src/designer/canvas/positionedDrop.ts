import { compNames, type ComponentNode } from '@/lowcode/records/nodes'

/** Boxes with an absolute or fixed position. */
export const isPositioned = ({ compName }: ComponentNode) =>
  compName === compNames.positioned || compName === compNames.floating

interface Drag {
  /** The dragged box, and the box that its position refers to. */
  box: DOMRect
  reference: DOMRect
  /** The position of the pointer within the box. */
  held: { x: number; y: number }
  relativePosition?: string
  isRightToLeft: boolean
}

/**
 * The distances from the configured corner. "left" means the start of the line, so it is on the right in right-to-left
 * languages.
 */
export function positionedDropPoint(
  { clientX, clientY }: Pick<MouseEvent, 'clientX' | 'clientY'>,
  { box, reference, held, relativePosition = 'left top', isRightToLeft }: Drag,
) {
  const left = clientX - reference.left - held.x
  const top = clientY - reference.top - held.y
  const right = reference.width - left - box.width
  const isFromStart = relativePosition.includes('left')
  return {
    x: isFromStart === isRightToLeft ? right : left,
    y: relativePosition.includes('top') ? top : reference.height - top - box.height,
  }
}
