import { useResizeObserver } from '@vueuse/core'
import { nextTick, ref, watch, type Ref } from 'vue'

/** Pinned columns leave at least this width to the others, in pixels. */
const leastRoom = 160

/**
 * Measures the column widths once, with the first rows, so that columns do not jump while scrolling. Returns the widths
 * and the left offsets of the pinned columns.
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
  /** Header cells of one or two rows, sorted by column index. */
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
