import { compNames, type ComponentNode } from '@/lowcode/records/nodes'

/** Boxes that are moved over the page, not within a row. */
export const isPositioned = ({ compName }: ComponentNode) =>
  compName === compNames.positioned || compName === compNames.floating

interface Drag {
  /** The box that is dragged, and the one that it is placed over. */
  box: DOMRect
  reference: DOMRect
  /** Where the pointer holds the box. */
  held: { x: number; y: number }
  relativePosition?: string
  isRightToLeft: boolean
}

/** The distances from the edges that the box is measured from. "Left" is the side where reading begins. */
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
