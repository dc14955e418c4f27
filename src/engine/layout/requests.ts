import { canvasAPI, type CanvasPage, type CanvasTemplate } from '@/api/canvas'
import { request } from '@/commons/http/client'
import { readLayout } from './readLayout'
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
