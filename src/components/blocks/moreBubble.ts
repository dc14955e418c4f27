/** Pulled this far past its end, a row opens the full list when it is let go. */
const sureFrom = 70
/** Up to here the circle grows; later it keeps its size, and leaves the edge at last. */
const grownAt = 40
const leavesAt = 60
const grownSize = 90

const box = (size: number, end: number) => ({
  width: `${size}px`,
  height: `${size}px`,
  insetInlineEnd: `${end}px`,
})

/** The bubble behind the end of a row that is pulled past it: sizes, and distances from the edge, in pixels. */
export function moreBubble(pulled: number) {
  const isGrown = pulled > grownAt
  const end = pulled >= leavesAt ? Math.abs(pulled - 55) : 0
  return {
    isSure: pulled >= sureFrom,
    circle: box(isGrown ? grownSize : 2 * pulled, end),
    /** Fills the way from the circle to the edge. */
    square: { ...box(isGrown ? grownSize : 0, 0), width: `${isGrown ? grownSize / 2 + end : 0}px` },
    rocket: 1.1 * pulled,
    text: 1.3 * pulled,
  }
}
