import { getModuleCoverUrl, isCloudFileOpen } from '@/commons/addresses/files'
import { useRecord } from '@/components/record/useRecord'
import type { AlbumEntry } from '@/store/classStore/state'
import { useStore } from '@/store/useStore'

/** The pictures of a class. They lie in the store for the page that shows them in full size. */
export function useAlbum(classId: string) {
  const { commit, dispatch } = useStore()
  return useRecord<AlbumEntry[]>(async () => {
    const { body } = await dispatch('getClassPhotoData', { classId })
    const photos = body.map(({ path, thumbnailPath, name, createTime, attachmentId }) => ({
      w: 600,
      h: 400,
      src: getModuleCoverUrl(isCloudFileOpen() ? thumbnailPath : path, 'class'),
      name,
      createTime,
      attachmentId,
    }))
    commit('SET_PHOTO_DATA', photos)
    return photos
  })
}
