/** Where an area may begin, so that a part of it, from 0 to 1, stays within the cover. */
export function heldWithin(start: number, size: number, whole: number, part: number): number {
  const kept = Math.round(part * size)
  return Math.min(Math.max(start, kept - size), whole - kept)
}

interface Dragging {
  dragX?: boolean
  dragY?: boolean
  /** The part of an area that stays within the cover, in percent. */
  dragSurplusPercent?: number | string
}

/** Lets a finger or a mouse move an area about its cover. */
export function letDrag(
  cover: HTMLElement,
  area: HTMLElement,
  { dragX = true, dragY = true, dragSurplusPercent = 0 }: Dragging,
  moved: (place: { left: string; top: string }) => void,
  dropped: () => void,
) {
  const part = (parseFloat(String(dragSurplusPercent)) || 0) / 100
  area.addEventListener('pointerdown', ({ clientX, clientY }) => {
    const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = area
    // The cover may be shown smaller than it is drawn.
    const scale = cover.getBoundingClientRect().width / cover.offsetWidth || 1
    const drag = new AbortController()
    const follow = (event: PointerEvent) => {
      const left = offsetLeft + (dragX ? (event.clientX - clientX) / scale : 0)
      const top = offsetTop + (dragY ? (event.clientY - clientY) / scale : 0)
      moved({
        left: `${heldWithin(left, offsetWidth, cover.offsetWidth, part)}px`,
        top: `${heldWithin(top, offsetHeight, cover.offsetHeight, part)}px`,
      })
    }
    const end = () => {
      drag.abort()
      dropped()
    }
    cover.addEventListener('pointermove', follow, drag)
    for (const name of ['pointerup', 'pointercancel', 'pointerleave']) cover.addEventListener(name, end, drag)
  })
}
