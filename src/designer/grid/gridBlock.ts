import { offeredPanel, type Permissions } from '@/engine/center/offeredPanels'
import type { BlockRecord, BlockSettings } from '@/engine/layout/records'
import { densityOf, type Cells } from '@/lowcode/components/layout/container-canvas/cells'

export type Device = 'pc' | 'app'

/** A block on the grid. The grid library changes its position directly. */
export interface GridBlock extends Cells {
  /** The block's `newID`. */
  i: string
  minW: number
  maxW: number
  minH: number
  maxH: number
  showMove: boolean
  showDelete: boolean
  showEdit: boolean
  showScale: boolean
  record: BlockRecord
}

/** Minimum number of rows, and free rows below the last block. On phones a row is one pixel high. */
export const room = { pc: { columns: 24, rows: 24, spare: 3 }, app: { columns: 1, rows: 670, spare: 90 } }

export const settingsOf = (record: BlockRecord): BlockSettings => (record.extraParam ??= {})

const mayScale = ({ noScale }: Permissions, style: number) =>
  Array.isArray(noScale) ? noScale.length > 0 && !noScale.includes(style) : !noScale

/** Creates a block with its position and permissions. */
export function gridBlock(record: BlockRecord, { x, y, w, h }: Cells, device: Device): GridBlock {
  const allowed = offeredPanel(record.name)?.permissions?.[device] ?? {}
  const isApplication = device === 'pc' && record.name === 'Application'
  return {
    x,
    y,
    w,
    h,
    i: String(record.newID),
    minW: isApplication ? 5 : w,
    maxW: isApplication ? 6 : w,
    minH: 1,
    maxH: allowed.onlyScaleWidth ? h : Infinity,
    showMove: !allowed.noMove,
    showDelete: !allowed.noDelete,
    showEdit: !allowed.noEdit,
    showScale: mayScale(allowed, Number(settingsOf(record).style)),
    record,
  }
}

/** The initial size of a block, in cells. */
export function newSize({ name, density, extraParam }: BlockRecord, device: Device) {
  if (device === 'app') return { w: room.app.columns, h: room.app.spare }
  const offered = offeredPanel(name)
  const { rows, columns } = densityOf(
    offered?.sizeByStyle?.[String(extraParam?.style)] ?? String(density ?? offered?.size),
  )
  return { w: columns, h: rows }
}
