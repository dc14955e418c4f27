/*
 * Reads still pictures from a film by seeking in a video element that is never attached to the
 * page and copying each frame to one shared canvas. `coverOfVideo` takes the first such frame and
 * uploads it as the cover.
 */
import { fileAddress } from '@/commons/addresses/files'
import type { UploadedMedia } from '@/commons/media/uploadedMedia'
import { uploadFile } from '@/commons/media/uploads'

/**
 * Call this before the step that fires the event, or it could be missed.
 */
const event = (element: HTMLElement, name: string) =>
  new Promise<void>((resolve, reject) => {
    element.addEventListener(name, () => resolve(), { once: true })
    element.addEventListener('error', () => reject(new Error('The film cannot be read')), { once: true })
  })

/** Pictures of a film at parts of its length, from 0 to 1. */
export async function framesOf(address: string, parts: readonly number[]): Promise<Blob[]> {
  const film = document.createElement('video')
  // Set before `src`; without it a film from elsewhere would taint the canvas, and `toBlob` would
  // throw.
  film.crossOrigin = 'anonymous'
  film.muted = true
  film.playsInline = true
  film.preload = 'auto'
  film.src = address
  await event(film, 'loadeddata')
  const canvas = document.createElement('canvas')
  canvas.width = film.videoWidth
  canvas.height = film.videoHeight
  const frames: Blob[] = []
  for (const part of parts) {
    // At part 0.5 a film of 10 seconds is read at 5.1; part 1 is held at 10.
    const sought = event(film, 'seeked')
    // Films often begin with a dark picture.
    film.currentTime = Math.min(film.duration * part + 0.1, film.duration)
    await sought
    canvas.getContext('2d')!.drawImage(film, 0, 0)
    const frame = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.8))
    // A frame that cannot be encoded is skipped, so there may be fewer pictures than parts.
    if (frame) frames.push(frame)
  }
  film.removeAttribute('src')
  return frames
}

/** A browser sends no cover picture after a video: its beginning stands in. */
export async function coverOfVideo(video: Partial<UploadedMedia>): Promise<UploadedMedia> {
  const [frame] = await framesOf(fileAddress(video.path ?? '', true), [0])
  if (!frame) throw new Error('The film has no picture')
  return uploadFile(new File([frame], 'cover.jpg', { type: 'image/jpeg' }))
}
