import type { MediaAnswer } from '@/commons/media/answers'
import { openPicker } from '@/commons/media/picker'
import type { UploadedMedia } from '@/commons/media/uploadedMedia'
import { hasShell } from '@/commons/shell/host'
import { coverOfVideo } from './framesOf'

/** Lets the writer pick a picture or a short video for the body. A phone sends the cover picture of a video after it. */
export function useArticleMedia(insert: (type: 'image' | 'video', path: string, poster?: string) => void) {
  let video: UploadedMedia | undefined

  async function take(file: UploadedMedia) {
    const isVideo = file.typeForFE === 'video'
    if (isVideo && hasShell()) return void (video = file)
    const film = isVideo ? file : video
    const picture = isVideo ? await coverOfVideo(file).catch(() => undefined) : file
    video = undefined
    if (film) return insert('video', film.path, picture ? picture.path : '')
    return picture && insert('image', picture.path)
  }
  const receive = async (answer: MediaAnswer) => {
    for (const file of answer.state === 'uploaded' ? answer.files : []) await take(file)
  }

  return () => {
    video = undefined
    openPicker([{ type: 'photo' }, { type: 'video', isLong: false, onlyAlbumVideo: true }], receive)
  }
}
