/*
 * Translates drag events into grid cells and passes them on to the grid layout. The first `over`
 * remembers where the blocks are and shows a guest block, and later ones move it. The drag ends
 * either in `leave`, which restores the positions, or in `drop`, which adds the real block through
 * `grid.add`.
 */
import { computed, nextTick, shallowRef, type Ref } from 'vue'
import type { Cells } from '@/lowcode/components/layout/container-canvas/cells'
import { tellDesigner } from '@/lowcode/panel/words'
import { gridBlock, type GridBlock } from './gridBlock'
import type { Grid } from './useGrid'

interface GridLayoutInstance {
  dragEvent(name: string, id: string, x: number, y: number, h: number, w: number): void
}

/** The size of a cell in pixels, and the direction of the columns. */
interface Scale {
  cell: () => { width: number; height: number }
  isRightToLeft: () => boolean
}

/** Drops of new blocks. While a new block is dragged over the grid, the other blocks make room for it. */
export function useBlockDrop(
  grid: Grid,
  area: Readonly<Ref<HTMLElement | null>>,
  layout: Readonly<Ref<GridLayoutInstance | null>>,
  { cell, isRightToLeft }: Scale,
) {
  const guest = shallowRef<GridBlock>()
  /** All blocks, including the one that is being dragged in. */
  const shown = computed(() => (guest.value ? [...grid.blocks, guest.value] : grid.blocks))
  // Positions from before the guest appeared. The blocks are moved directly during a drag, so
  // `leave` can undo that only with these.
  let before: { block: GridBlock; x: number; y: number }[] = []

  function cellAt({ clientX, clientY }: DragEvent) {
    const { left, right, top } = area.value!.getBoundingClientRect()
    const { width, height } = cell()
    // Distance from the edge where column 0 lies. With cells 50 pixels wide, 120 pixels from that
    // edge give column 2.
    const across = isRightToLeft() ? right - clientX : clientX - left
    return {
      x: Math.max(0, Math.floor(across / width)),
      y: Math.max(0, Math.floor((clientY - top) / height)),
    }
  }
  // With 24 columns, a block of width 12 fits at x = 12 but not at x = 13.
  const fits = ({ x, w }: Pick<Cells, 'x' | 'w'>) => x + w <= grid.columns

  function tell(name: string, { x, y }: Pick<Cells, 'x' | 'y'>) {
    const { i, h, w } = guest.value!
    layout.value?.dragEvent(name, i, x, y, h, w)
  }

  /** Cancels the drop and moves the other blocks back. */
  function leave() {
    if (!guest.value) return
    // Must come before the guest is cleared, because `tell` takes the id and size from it.
    tell('dragend', guest.value)
    guest.value = undefined
    for (const { block, x, y } of before) Object.assign(block, { x, y })
  }

  let last = ''
  async function over(event: DragEvent) {
    const record = grid.dragged
    if (!record) return
    event.preventDefault()
    event.dataTransfer!.dropEffect = 'copy'
    const at = cellAt(event)
    const cells = { ...at, ...grid.sizeOf(record) }
    if (!fits(cells)) return leave()
    const place = `${at.x} ${at.y}`
    // `dragover` keeps firing while the pointer rests, so an unchanged cell is skipped. Without a
    // guest the same cell counts again, for example after `leave`.
    if (guest.value && place === last) return
    last = place
    if (!guest.value) {
      before = grid.blocks.map(block => ({ block, x: block.x, y: block.y }))
      // The guest starts below the last row, where it does not overlap a block.
      guest.value = gridBlock({ ...record, newID: 'drop' }, { ...cells, y: grid.rows }, grid.device)
      // The layout must have rendered the guest before it can be dragged. `leave` or `drop` may
      // have removed it in the meantime, hence the check that follows.
      await nextTick()
      if (!guest.value) return
      tell('dragstart', guest.value)
    }
    tell('dragmove', at)
  }

  function drop(event: DragEvent) {
    const record = grid.dragged
    if (!record) return
    event.preventDefault()
    const cells = { ...cellAt(event), ...grid.sizeOf(record) }
    if (!fits(cells)) {
      leave()
      return tellDesigner('指定位置空间不足', 'error')
    }
    // Unlike in `leave`, the other blocks stay where they made room.
    if (guest.value) {
      tell('dragend', cells)
      guest.value = undefined
    }
    grid.add(record, cells)
  }

  return { shown, over, drop, leave }
}
