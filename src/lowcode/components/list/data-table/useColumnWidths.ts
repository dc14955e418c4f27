import { useResizeObserver } from '@vueuse/core'
import { nextTick, ref, watch, type Ref } from 'vue'

/** What columns that are held leave to the others, also on a phone. */
const leastRoom = 160

/**
 * The first rows that are drawn decide how wide the columns are; rows that come later change nothing. Answers their
 * widths, and the places of the first ones for as long as these stay in sight.
 */
export function useColumnWidths(
  scroller: Readonly<Ref<HTMLElement | null>>,
  head: Readonly<Ref<HTMLElement | null>>,
  hasRows: () => boolean,
  columns: () => unknown,
  pinnedCount: () => number,
) {
  const widths = ref<readonly number[]>([])
  const pinned = ref<readonly string[]>([])
  /** The marks stand in the last row of the head, or in the first where columns have no heading above them. */
  const cells = () =>
    [...(head.value?.querySelectorAll<HTMLElement>('[data-column]') ?? [])].sort(
      (one, other) => Number(one.dataset.column) - Number(other.dataset.column),
    )

  function place() {
    const room = (scroller.value?.clientWidth ?? 0) - leastRoom
    let end = 0
    pinned.value = cells()
      .slice(0, pinnedCount())
      .flatMap(cell => {
        const start = end
        end += cell.getBoundingClientRect().width
        return end <= room ? `${start}px` : []
      })
  }
  async function fix() {
    widths.value = []
    await nextTick()
    if (!hasRows() || !head.value?.offsetWidth) return place()
    widths.value = cells().map(cell => cell.getBoundingClientRect().width)
    await nextTick()
    place()
  }
  watch([hasRows, columns, pinnedCount], fix, { flush: 'post', immediate: true })
  useResizeObserver([scroller, head], place)
  return { widths, pinned }
}
