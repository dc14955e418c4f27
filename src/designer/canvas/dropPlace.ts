import type { Place } from '@/lowcode/panel/designedPage'

/** The position for a drop, and the line that marks it, in pixels of the window. */
export interface DropPlace {
  place: Place
  line: { left: number; top: number; width: number; height: number }
}

/** This close to a container's edge, a drop goes beside the container instead of into it. In pixels. */
const edge = 6
const thickness = 3

const columnAround = (element: Element | null) =>
  element?.closest<HTMLElement>('[data-column], [data-page]') ?? undefined

const boxesOf = (column: Element) =>
  [...column.children].filter((box): box is HTMLElement => Boolean((box as HTMLElement).dataset.uid))

/** The innermost column under the pointer, except near the edge of its container. */
function columnAt(target: Element, y: number): HTMLElement | undefined {
  let column = columnAround(target)
  while (column?.dataset.container) {
    const box = column.closest(`[data-uid="${CSS.escape(column.dataset.container)}"]`)
    const { top, bottom } = box?.getBoundingClientRect() ?? column.getBoundingClientRect()
    if (!box || (y > top + edge && y < bottom - edge)) return column
    column = columnAround(box.parentElement)
  }
  return column
}

const isAt = (box: DOMRect, x: number, y: number) =>
  x >= box.left && x <= box.right && y >= box.top && y <= box.bottom

/**
 * Inserts before the component under the pointer. Near the end of the last component, or on free space, it inserts at
 * the end.
 */
export function dropPlace(target: Element, x: number, y: number): DropPlace | undefined {
  const column = columnAt(target, y)
  if (!column) return undefined
  const boxes = boxesOf(column)
  const around = column.getBoundingClientRect()
  const isBeside = (box: DOMRect) => box.width < around.width * 0.9
  const place = { container: column.dataset.container, column: Number(column.dataset.column ?? 0) }

  const marked = boxes.find(box => isAt(box.getBoundingClientRect(), x, y))
  const last = boxes.at(-1)
  const lastBox = last?.getBoundingClientRect()
  const isBehind = !marked || (marked === last && y > lastBox!.bottom - Math.min(24, lastBox!.height / 4))
  if (!isBehind) {
    const box = marked.getBoundingClientRect()
    const isRightToLeft = getComputedStyle(column).direction === 'rtl'
    const left = isBeside(box) && isRightToLeft ? box.right - thickness : box.left
    return {
      place: { ...place, before: marked.dataset.uid },
      line: isBeside(box)
        ? { left, top: box.top, width: thickness, height: box.height }
        : { left, top: box.top - 1, width: box.width, height: thickness },
    }
  }
  const top = lastBox ? Math.min(lastBox.bottom, around.bottom) - thickness / 2 : around.top
  return { place, line: { left: around.left, top, width: around.width, height: thickness } }
}
