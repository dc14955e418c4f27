/*
 * Uploads pictures in batches and keeps those not yet stored in `pending`. `add` lists a batch and
 * starts it; the uploaders then call `settle`, which waits for the whole batch before passing the
 * stored files on. With the open cloud each file has its own uploader, otherwise the batch shares
 * one. Failed pictures stay listed until they are removed.
 */
import { computed, onUnmounted, reactive, shallowReactive } from 'vue'
import type { UploadedFile } from '@/api/records'
import { usePage } from '../../../page/pageInterface'
import { CloudUploader, uploadCodes } from '../../../uploads/CloudUploader'
import { DirectUploader } from '../../../uploads/DirectUploader'
import { uploadPlace } from '../../../uploads/uploadPlace'

/** A picture that is still uploading, or whose upload has failed. */
export interface PendingPicture {
  file: File
  /** Address of the local preview. */
  address: string
  uploader: CloudUploader | DirectUploader
}

const isUnderWay = ({ uploader: { state } }: PendingPicture) => state === 'toUpload' || state === 'uploading'

/** Uploads pictures. Those chosen together are passed on together, when the last upload has ended. */
export function usePictureUploads(onStored: (files: UploadedFile[]) => void) {
  const page = usePage()
  const pending = shallowReactive<PendingPicture[]>([])

  function drop(picture: PendingPicture) {
    const at = pending.indexOf(picture)
    if (at < 0) return
    // Entries leave the list only through `drop`, so the memory of each preview is released here.
    URL.revokeObjectURL(picture.address)
    pending.splice(at, 1)
  }

  function settle(choice: readonly PendingPicture[]) {
    // Pictures removed in the meantime no longer hold up the batch.
    const left = choice.filter(picture => pending.includes(picture))
    if (left.some(isUnderWay)) return
    const done = left.filter(({ uploader }) => uploader.state === uploadCodes.success)
    // A shared uploader stores its results in the order of its files, so the second file finds its
    // result at index 1.
    const stored = done.flatMap(({ file, uploader }) =>
      uploader instanceof CloudUploader
        ? (uploader.fileData ?? [])
        : (uploader.stored[uploader.files.indexOf(file)] ?? []),
    )
    // Dropped before they are passed on, so that a picture is not counted as both pending and
    // stored.
    done.forEach(drop)
    if (stored.length) onStored(stored)
  }

  function add(files: readonly File[]) {
    if (!files.length) return
    const place = uploadPlace(page)
    const choice: PendingPicture[] = []
    const onUploaded = () => settle(choice)
    const direct = place.isOpenCloud
      ? undefined
      : reactive(new DirectUploader(files, place.outerPageId, onUploaded))
    for (const file of files) {
      const own = () => reactive(new CloudUploader(file, { ...place, supportRepeatUpload: true, onUploaded }))
      const uploader = (direct ?? own()) as PendingPicture['uploader']
      choice.push({ file, address: URL.createObjectURL(file), uploader })
    }
    pending.push(...choice)
    // The set makes a shared uploader start once, not once per file. The batch is listed
    // beforehand because `settle` ignores pictures that are not in `pending`.
    for (const uploader of new Set(choice.map(one => one.uploader))) void uploader.upload()
  }

  function remove(picture: PendingPicture) {
    const { uploader } = picture
    drop(picture)
    // A shared uploader is cancelled only when its last picture is removed, as the others still
    // depend on it.
    if (!pending.some(other => other.uploader === uploader)) uploader.cancel()
  }
  onUnmounted(() => [...pending].forEach(remove))

  return {
    pending: pending as readonly PendingPicture[],
    add,
    remove,
    isBusy: computed(() => pending.some(isUnderWay)),
  }
}
