/*
 * Brings pictures onto a canvas and hands them to the phone's album or the browser's downloads.
 * `savePicture` draws and saves in one busy phase and turns an error from either step into a
 * toast, so callers can't tell from its promise whether it worked. `pictureOf` loads an address
 * into a canvas that can be exported again.
 */
import { whileBusy } from '../feedback/busy'
import { toast } from '../feedback/toast'
import { startPlugin } from '../plugin/plugins'
import { hasShell } from '../shell/host'
import { t } from '../texts/i18n'
import { saveAsFile } from './saveAsFile'

function toAlbum(picture: HTMLCanvasElement) {
  return new Promise<void>((resolve, reject) => {
    startPlugin('saveImageDataToLibrary', {
      androidParams: picture,
      iosParams: picture,
      androidSuc: () => resolve(),
      iosSuc: () => resolve(),
      androidFailed: reject,
      iosFailed: reject,
    })
  })
}

async function asFile(picture: HTMLCanvasElement, name: string) {
  const blob = await new Promise<Blob | null>(resolve => picture.toBlob(resolve, 'image/png'))
  // `toBlob` reports a failure as null, for example for a canvas without width or height.
  if (!blob) throw new Error(`${name} cannot be saved`)
  saveAsFile(blob, `${name}.png`)
}

/** Saves a picture in the phone's album, or as a file in a browser, and shows the result. */
export async function savePicture(draw: () => Promise<HTMLCanvasElement>, name: string): Promise<void> {
  const isInApp = hasShell()
  try {
    await whileBusy(async () => {
      const picture = await draw()
      await (isInApp ? toAlbum(picture) : asFile(picture, name))
    })
    toast(isInApp ? t('lkh.105104') : t('lkh.105103') + t('lkh.105159'))
  } catch (failure) {
    console.log('picture:', failure)
    toast(t('lkh.105105'))
  }
}

/** Loads a picture into a canvas of its own size. */
export async function pictureOf(address: string): Promise<HTMLCanvasElement> {
  const picture = new Image()
  // Has to be set before `src`: a picture from another origin that is loaded without it taints the
  // canvas, and `toBlob` then throws.
  picture.crossOrigin = 'anonymous'
  picture.src = address
  // The natural size is 0 until the picture has loaded.
  await picture.decode()
  const canvas = document.createElement('canvas')
  canvas.width = picture.naturalWidth
  canvas.height = picture.naturalHeight
  canvas.getContext('2d')!.drawImage(picture, 0, 0)
  return canvas
}
