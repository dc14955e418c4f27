/** What an administrator set for a block. Any of it may be missing. */
export type BlockSettings = Record<string, any>

/** A block as the layout holds it. */
export interface BlockRecord {
  /** The component code. */
  name?: string
  /** Its attributes; blocks of the old format have none. */
  compAttr?: { moduleUniqeId?: string; [field: string]: unknown }
  extraParam?: BlockSettings
  options?: unknown
  /** A colour, or the address of a picture. */
  background?: string
  opacity?: number
  [field: string]: unknown
}

/** Its first key names the block within the layout; the value is the block. */
export type LayoutEntry = Record<string, BlockRecord>

export interface CubeLayout {
  renderList: LayoutEntry[]
}
