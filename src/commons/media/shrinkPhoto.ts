/** Halves a photo's width and height and converts it to JPEG. This also removes its metadata, such as the location. */
export async function shrinkPhoto(file: File, quality = 0.7): Promise<File> {
  const picture = new Image()
  const address = (picture.src = URL.createObjectURL(file))
  try {
    await picture.decode()
    const canvas = document.createElement('canvas')
    canvas.width = picture.naturalWidth / 2
    canvas.height = picture.naturalHeight / 2
    canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
    const blob = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality))
    if (!blob) throw new Error(`${file.name} cannot be shrunk`)
    return new File([blob], file.name, { type: 'image/jpeg', lastModified: Date.now() })
  } finally {
    URL.revokeObjectURL(address)
  }
}
