import type { BlockRecord, LayoutEntry } from '@/engine/layout/records'
import type { ComponentNode } from '../../../records/nodes'

/** Where a block stands on the grid, in whole cells. */
export interface Cells {
  x: number
  y: number
  w: number
  h: number
}

/** The grid of a personal page, as its only component stores it. */
export interface CanvasLayout {
  /** Each block under the cells that it takes. */
  renderList: LayoutEntry[]
  canvasType?: string
  deviceType?: 'pc' | 'app'
  /** Rows and columns: "24x24". */
  rowcol?: string
}

/** What stands under `pageObj`. */
export interface CanvasPageObject {
  label: string
  layout: CanvasLayout | string
  initPageI18n?: number
  extraParam?: { companyId?: string; identity?: string[] }
  mode?: 'add'
}

/** First and last row, first and last column: "2x4-0x11". */
export const cellKey = ({ x, y, w, h }: Cells) => `${y}x${y + h - 1}-${x}x${x + w - 1}`

export function cellsOf(key: string): Cells {
  const [top = 0, bottom = top, left = 0, right = left] = (key.match(/\d+/g) ?? []).map(Number)
  return { x: left, y: top, w: right - left + 1, h: bottom - top + 1 }
}

/** "24x24", or as administrators see it: "24行24列". */
export function densityOf(text = ''): { rows: number; columns: number } {
  const [rows = 0, columns = 0] = (text.match(/\d+/g) ?? []).map(Number)
  return { rows, columns }
}

export function layoutOf({ compAttr }: ComponentNode): CanvasLayout {
  const layout = (compAttr.pageObj as CanvasPageObject | undefined)?.layout ?? { renderList: [] }
  return typeof layout === 'string' ? JSON.parse(layout) : layout
}

export interface PlacedBlock extends Cells {
  key: string
  block: BlockRecord
}

/** The blocks of a layout in the order of reading. */
export const blocksOf = ({ renderList }: CanvasLayout): PlacedBlock[] =>
  renderList
    .flatMap(entry =>
      Object.entries(entry).map(([key, block]) => ({
        ...cellsOf(key),
        key: String(block.newID ?? key),
        block,
      })),
    )
    .sort((one, other) => one.y - other.y || one.x - other.x)

/** The lowest row that no block takes, and none below it. */
export const rowsOf = (blocks: readonly Cells[]) => Math.max(0, ...blocks.map(({ y, h }) => y + h))
