import { useTimeoutFn } from '@vueuse/core'

/** Milliseconds that the pointer must stay on an entry to open it, while a movement to the open submenu is expected. */
const rest = 300
/** Number of stored pointer positions. A single movement is too short to tell the direction. */
const remembered = 5

/** Keeps a submenu open while the pointer moves towards it diagonally, across other entries. */
export function useSubmenuAim(open: (column: number, value: string | number) => void) {
  let trail: { x: number; y: number }[] = []
  let trailColumn = 0
  const later = useTimeoutFn(open, rest, { immediate: false })

  /** Whether the pointer moves towards the next column. The area below a short column counts, too. */
  function isHeadingOn({ clientX: x, clientY: y, currentTarget }: MouseEvent) {
    const submenu = (currentTarget as Element).closest('ul')?.nextElementSibling
    const room = submenu?.parentElement?.getBoundingClientRect()
    // Starts from the position furthest to the left, because the direction may have changed since the first one.
    const [from] = [...trail].sort((one, other) => one.x - other.x)
    if (!submenu || !room || !from || x <= from.x) return false
    const end = y + ((submenu.getBoundingClientRect().left - x) * (y - from.y)) / (x - from.x)
    return end >= room.top && end <= room.bottom
  }

  return {
    move(event: MouseEvent, column: number, value: string | number) {
      later.stop()
      if (column !== trailColumn) trail = []
      if (isHeadingOn(event)) later.start(column, value)
      else open(column, value)
      trail = [...trail, { x: event.clientX, y: event.clientY }].slice(-remembered)
      trailColumn = column
    },
    leave() {
      later.stop()
      trail = []
    },
  }
}
