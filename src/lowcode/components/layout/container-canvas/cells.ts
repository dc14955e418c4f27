import type { BlockRecord, LayoutEntry } from '@/engine/layout/records'
import type { ComponentNode } from '../../../records/nodes'

/** Position and size of a block, in grid cells. */
export interface Cells {
  x: number
  y: number
  w: number
  h: number
}

/** The layout of a personal page, as stored by its only component. */
export interface CanvasLayout {
  /** Each block, stored under the cells that it covers. */
  renderList: LayoutEntry[]
  canvasType?: string
  deviceType?: 'pc' | 'app'
  /** The numbers of rows and columns, such as "24x24". */
  rowcol?: string
}

/** The value of `pageObj`. */
export interface CanvasPageObject {
  label: string
  layout: CanvasLayout | string
  initPageI18n?: number
  extraParam?: { companyId?: string; identity?: string[] }
  mode?: 'add'
}

/** The key of a block's cells: first and last row, first and last column, such as "2x4-0x11". */
export const cellKey = ({ x, y, w, h }: Cells) => `${y}x${y + h - 1}-${x}x${x + w - 1}`

export function cellsOf(key: string): Cells {
  const [top = 0, bottom = top, left = 0, right = left] = (key.match(/\d+/g) ?? []).map(Number)
  return { x: left, y: top, w: right - left + 1, h: bottom - top + 1 }
}

/** Parses "24x24" or the form that administrators see, "24行24列". */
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

/** The blocks of a layout, sorted by row and column. */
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

/** The first row below all blocks. */
export const rowsOf = (blocks: readonly Cells[]) => Math.max(0, ...blocks.map(({ y, h }) => y + h))
