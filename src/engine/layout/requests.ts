import { canvasAPI, type BusinessHomeConfig } from '@/api/canvas'
import { read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { readLayout, shownCanvas } from './readLayout'
import type { CubeLayout } from './records'

/** `ids` are joined by commas. */
export const getCanvasBatch = (params: { ids: string }) => read(canvasAPI.batch, params)
export const getCanvasPage = (id: string) => read(pathWith(canvasAPI.page, { id }))
export const getDefaultHome = (id: string) => read(pathWith(canvasAPI.canvasUrl, { id }))
export const getTemplateListApi = (params: { businessType: number; client: number }) =>
  read(canvasAPI.templates, params)

/** The layout of a canvas. A canvas without one is a failure. */
export async function getCanvasData({
  canvasId,
  defaultPage,
}: {
  canvasId: string
  defaultPage: boolean
}): Promise<CubeLayout> {
  const layout = readLayout(await (defaultPage ? getDefaultHome : getCanvasPage)(canvasId))
  if (!layout) throw new Error(`The canvas ${canvasId} has no layout`)
  return layout
}

/** What a sub-site's home is: its organisation, and where its layout lies. */
export const getSite = (id: string) => read(pathWith(canvasAPI.homebusinessConUrl, { id }))

/** The layout that a sub-site's administrators made; nothing where it has none of its own. */
export async function getSiteLayout(site: BusinessHomeConfig): Promise<CubeLayout | undefined> {
  return site.pcCanvasJson ? getCanvasData(shownCanvas(site)) : undefined
}
