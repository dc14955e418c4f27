import { extensionOf } from '../records/fileTypes'

/** Of JPEG pictures. */
const quality = 0.79

/** A PNG may be transparent; others become JPEG, where the field takes that. */
function typeOf(file: File, formats: readonly string[]) {
  const known = formats.map(format => format.toUpperCase())
  const takesJpeg = !known.length || known.some(format => format === 'JPG' || format === 'JPEG')
  return extensionOf(file.name) === 'PNG' || !takesJpeg ? 'png' : 'jpeg'
}

/** What was cut out of a picture, as a file with the picture's name. */
export async function cutPicture(
  cut: HTMLCanvasElement,
  file: File,
  { ratio, formats }: { ratio?: number; formats: readonly string[] },
): Promise<File> {
  const type = typeOf(file, formats)
  const canvas = document.createElement('canvas')
  canvas.width = cut.width
  // The box may be off by a pixel.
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
