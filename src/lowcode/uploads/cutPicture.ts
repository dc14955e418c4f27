import { extensionOf } from '../records/fileTypes'

/** The quality of JPEG files. */
const quality = 0.79

/** A PNG stays a PNG, as it may be transparent. Others become JPEG, if the field accepts that. */
function typeOf(file: File, formats: readonly string[]) {
  const known = formats.map(format => format.toUpperCase())
  const takesJpeg = !known.length || known.some(format => format === 'JPG' || format === 'JPEG')
  return extensionOf(file.name) === 'PNG' || !takesJpeg ? 'png' : 'jpeg'
}

/** Saves the cropped part as a file with the name of the original. */
export async function cutPicture(
  cut: HTMLCanvasElement,
  file: File,
  { ratio, formats }: { ratio?: number; formats: readonly string[] },
): Promise<File> {
  const type = typeOf(file, formats)
  const canvas = document.createElement('canvas')
  canvas.width = cut.width
  // The crop box may be off by a pixel, so the height is computed from the ratio.
  canvas.height = ratio ? Math.max(1, Math.round(cut.width / ratio)) : cut.height
  const pen = canvas.getContext('2d')!
  if (type === 'jpeg') {
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
  }
  pen.drawImage(cut, 0, 0, canvas.width, canvas.height)
  const blob = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, `image/${type}`, quality))
  if (!blob) throw new Error(`${file.name} cannot be cut`)
  const name = `${file.name.replace(/\.[^.]*$/, '')}.${type === 'png' ? 'png' : 'jpg'}`
  return new File([blob], name, { type: blob.type, lastModified: Date.now() })
}
