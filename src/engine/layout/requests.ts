import { canvasAPI, type BusinessHomeConfig, type CanvasPage, type CanvasTemplate } from '@/api/canvas'
import { request } from '@/commons/http/client'
import { readLayout, shownCanvas } from './readLayout'
import type { CubeLayout } from './records'

const read = async <T>(path: string, params?: object): Promise<T> => (await request<T>(path, { params })).body

/** `ids` are joined by commas. */
export const getCanvasBatch = (params: { ids: string }) => read<CanvasPage[]>(canvasAPI.batch, params)
export const getCanvasPage = (id: string) => read<CanvasPage>(canvasAPI.page + encodeURIComponent(id))
export const getDefaultHome = (id: string) =>
  read<CanvasPage>(`${canvasAPI.canvasUrl}/${encodeURIComponent(id)}`)
export const getTemplateListApi = (params: { businessType: number; client: number }) =>
  read<CanvasTemplate[]>(canvasAPI.templates, params)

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
export const getSite = (id: string) =>
  read<BusinessHomeConfig>(`${canvasAPI.homebusinessConUrl}/${encodeURIComponent(id)}`)

/** The layout that a sub-site's administrators made; nothing where it has none of its own. */
export async function getSiteLayout(site: BusinessHomeConfig): Promise<CubeLayout | undefined> {
  return site.pcCanvasJson ? getCanvasData(shownCanvas(site)) : undefined
}
