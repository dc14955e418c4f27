import { h, render, type AppContext } from 'vue'
import { loadPart } from '@/commons/settings/lostCode'
import type { Photo } from './gallery'

/** Shows pictures of a text in full size, above whatever page it stands in. */
export async function zoomPictures(appContext: AppContext, index: number, pictures: readonly Photo[]) {
  const { default: SubjectPhotos } = await loadPart(() => import('./SubjectPhotos.vue'))
  const place = document.createElement('div')
  const viewer = h(SubjectPhotos, { onClose: isGone => isGone || render(null, place) })
  viewer.appContext = appContext
  render(viewer, place)
  viewer.component?.exposed?.open(index, pictures, { courseZoomReset: false })
}
