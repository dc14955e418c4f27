import type { BusinessHomeConfig, CanvasTemplate } from '@/api/canvas'
import { fromJson } from '@/commons/device/fromJson'
import { ofToday } from './oldFormat'
import type { BlockRecord, BlockSettings, CubeLayout, LayoutEntry } from './records'

/** A record, also where it was saved as JSON text. */
const recordIn = (value: unknown): Record<string, any> | undefined => {
  const record = typeof value === 'string' ? fromJson<unknown>(value, undefined) : value
  return record && typeof record === 'object' ? record : undefined
}

function readEntry(entry: unknown): LayoutEntry[] {
  const [name, saved] = Object.entries(recordIn(entry) ?? {})[0] ?? []
  const block = recordIn(saved) as BlockRecord | undefined
  if (!name || !block) return []
  const extraParam = recordIn(block.extraParam) as BlockSettings | undefined
  return [{ ...(entry as LayoutEntry), [name]: ofToday({ ...block, extraParam: extraParam ?? {} }) }]
}

/**
 * The layout in what a service answered: as JSON text or record, bare or inside its page. Entries that hold no block
 * are left out. Nothing when there is no layout at all.
 */
export function readLayout(answer: unknown): CubeLayout | undefined {
  const record = recordIn(answer)
  if (!record) return undefined
  if (!('renderList' in record)) {
    const inner = record.cubeLayout ?? record.listApp?.[0]?.cubeLayout ?? record.layout
    return inner === undefined ? undefined : readLayout(inner)
  }
  const entries: unknown[] = Array.isArray(record.renderList) ? record.renderList : []
  return { ...record, renderList: entries.flatMap(readEntry) }
}

/** The layout of the first template, where there is one. */
export const layoutOfTemplates = (templates: unknown): CubeLayout =>
  readLayout((Array.isArray(templates) ? (templates as CanvasTemplate[]) : [])[0]?.layout) ?? {
    renderList: [],
  }

/** Which canvas a sub-site's home shows: its active page, else the default one. */
export function shownCanvas({ pcCanvasJson, homePageJson }: BusinessHomeConfig) {
  const pages = Array.isArray(homePageJson) ? homePageJson : []
  const active = pages.find(page => page?.type === 2 && recordIn(page.extraParam)?.activate === true)
  return {
    canvasId: active?.canvasPageConfigId || pcCanvasJson || '',
    defaultPage: !active?.id || !active.canvasPageConfigId,
  }
}
