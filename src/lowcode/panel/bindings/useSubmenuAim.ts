import { useTimeoutFn } from '@vueuse/core'

/** How long the pointer rests on an entry before that counts more than where it came from. */
const rest = 300
/** So many moves say where the pointer is going. One alone is too coarse: a slow hand moves by single pixels. */
const remembered = 5

/**
 * Lets the pointer take the straight way to an open submenu. The entries that it crosses open theirs only when it stays
 * with them.
 */
export function useSubmenuAim(open: (column: number, value: string | number) => void) {
  let trail: { x: number; y: number }[] = []
  let trailColumn = 0
  const later = useTimeoutFn(open, rest, { immediate: false })

  /** Whether it is on its way to the column beside this one. A short column is reached from below, too. */
  function isHeadingOn({ clientX: x, clientY: y, currentTarget }: MouseEvent) {
    const submenu = (currentTarget as Element).closest('ul')?.nextElementSibling
    const room = submenu?.parentElement?.getBoundingClientRect()
    // The hand may have turned, or trembled, since the first of them.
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
