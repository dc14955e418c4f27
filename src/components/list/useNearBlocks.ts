import { computed, shallowReactive, type Ref } from 'vue'

/** How far a list is scrolled, how much of it can be seen, and how much scrolls above its rows. */
interface View {
  offset: () => number
  viewHeight: () => number
  before?: Readonly<Ref<number>>
  /** Whether all rows are needed, however far they are. */
  isWhole?: () => boolean
}

/**
 * Which blocks of a long list are near the visible part, and the height of the others. `heights` gets the height of each
 * rendered block.
 */
export function useNearBlocks(
  blockCount: () => number,
  guessedHeight: number,
  { offset, viewHeight, before, isWhole }: View,
) {
  const heights = shallowReactive<number[]>([])
  const heightOf = (block: number) => heights[block] ?? heights[0] ?? guessedHeight

  let lastSeen: { first: number; last: number; above: number; below: number } | undefined

  /** The blocks to draw, and the space above and below them. */
  const part = computed(() => {
    const count = blockCount()
    if (isWhole?.()) return (lastSeen = { first: 0, last: count - 1, above: 0, below: 0 })
    const view = viewHeight()
    // While a page is in `KeepAlive`, its list has no height.
    if (!view) return lastSeen ?? { first: 0, last: count - 1, above: 0, below: 0 }
    const from = offset() - (before?.value ?? 0) - view
    const to = from + 3 * view
    const found = { first: 0, last: -1, above: 0, below: 0 }
    let top = 0
    for (let block = 0; block < count; block++) {
      const end = top + heightOf(block)
      if (end < from && block < count - 1) {
        found.first = block + 1
        found.above = end
      } else if (top <= to || block === found.first) found.last = block
      else found.below += end - top
      top = end
    }
    return (lastSeen = found)
  })

  return {
    heights,
    heightOf,
    // Separate values, so that most scroll events change nothing.
    first: computed(() => part.value.first),
    last: computed(() => part.value.last),
    above: computed(() => part.value.above),
    below: computed(() => part.value.below),
  }
}
