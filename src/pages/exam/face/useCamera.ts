import { useUserMedia } from '@vueuse/core'
import { ref, watch, type Ref } from 'vue'
import { pickMedia } from '@/commons/media/pickMedia'
import { uploadFile } from '@/commons/media/uploads'

/** The front camera in the page, or the phone's own where a page gets none. */
export function useCamera(video: Ref<HTMLVideoElement | null>) {
  const { stream, restart } = useUserMedia({ constraints: { video: { facingMode: 'user' } } })
  /** There is no picture to see: none was allowed, or there is no camera. */
  const isRefused = ref(false)
  const open = () =>
    restart().then(
      opened => (isRefused.value = !opened),
      () => (isRefused.value = true),
    )
  void open()
  // The phone takes a camera away with its permission, or for another app.
  watch(stream, opened => opened?.getVideoTracks()[0]?.addEventListener('ended', open))

  async function shoot() {
    const place = video.value!
    // A camera may take a moment to its first picture.
    if (place.readyState < HTMLMediaElement.HAVE_CURRENT_DATA)
      await new Promise(resolve => place.addEventListener('loadeddata', resolve, { once: true }))
    const { videoWidth, videoHeight } = place
    const canvas = document.createElement('canvas')
    canvas.width = videoWidth
    canvas.height = videoHeight
    canvas.getContext('2d')!.drawImage(place, 0, 0)
    const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.9))
    return uploadFile(new File([picture!], 'face.jpg', { type: 'image/jpeg' }))
  }

  return {
    stream,
    isRefused,
    /** The path of an uploaded photo; nothing where the member took none. */
    async take(): Promise<string | undefined> {
      const photo = isRefused.value
        ? (await pickMedia({ type: 'photo', byCamera: true, recordVideoOption: { isFrontCamera: true } }))[0]
        : await shoot()
      return photo && photo.path
    },
  }
}
