import { fileAddress, isCloudFileOpen } from '@/commons/addresses/files'
import { toast } from '@/commons/feedback/toast'
import type { MediaAnswer } from '@/commons/media/answers'
import { openPicker } from '@/commons/media/picker'
import type { UploadedMedia } from '@/commons/media/uploadedMedia'
import { hasShell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'
import { isAndroid } from '@/commons/utils/env'

/** A short video of a post. */
export interface Film {
  id: string
  path: string
  cover: string
  size: number
}

const mostPictures = 9
const countPictures = (html: string) => html.match(/<img\b/gi)?.length ?? 0

interface Post {
  /** The body as it stands. */
  html(): string
  /** Puts a picture into the body. */
  insert(path: string): void
  /** Saves the draft: phones may close the client while the camera is open. */
  save(): void
  film?: { get(): Film; set(film: Film): void }
  /** The member may record long videos. */
  isLong?(): boolean
}

const isFilm = ({ typeForFE }: UploadedMedia) => typeForFE === 'video'

/** Pictures and a short video of a post, from the phone's picker or a file field. */
export function usePostMedia({ html, insert, save, film, isLong = () => false }: Post) {
  /** A phone first sends a video, and then its cover picture. */
  let awaitsCover = false

  function take(files: UploadedMedia[]) {
    const video = film && files.find(isFilm)
    if (video) {
      // Readers play the video from this address, so it must be complete.
      const path = fileAddress(video.path, true)
      film.set({ id: video.id, path, cover: '', size: video.size ?? 0 })
      awaitsCover = true
    }
    const pictures = files.filter(file => !isFilm(file))
    if (film && pictures.length && !video && (awaitsCover || pictures[0]!.uploadReource === 'videoCover')) {
      awaitsCover = false
      return film.set({ ...film.get(), cover: pictures[0]!.path })
    }
    if (countPictures(html()) + pictures.length > mostPictures) return toast(t('lkh.186581'))
    for (const picture of pictures) insert(picture.path)
  }
  const receive = (answer: MediaAnswer) => answer.state === 'uploaded' && take(answer.files)

  function pick() {
    save()
    awaitsCover = false
    const room = mostPictures - countPictures(html())
    const count = hasShell() && isAndroid ? Math.min(1, room) : room
    const wishes = [
      ...(count > 0 ? [{ type: 'photo' as const, count }] : []),
      ...(film && !film.get().path ? [{ type: 'video' as const, count: 1, isLong: isLong() }] : []),
    ]
    if (!wishes.length) return toast(t('lkh.186581'))
    openPicker(wishes, receive)
  }
  function record() {
    save()
    const useCloudFile = isCloudFileOpen() || undefined
    openPicker([{ type: 'video', records: true, isLong: isLong(), useCloudFile }], receive)
  }
  return { pick, record }
}
