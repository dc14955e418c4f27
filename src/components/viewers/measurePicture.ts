import { fileAddress } from '@/commons/addresses/files'

/** The size of a picture, once it is there. Rejects when it does not load. */
export async function measurePicture(path: string): Promise<{ w: number; h: number }> {
  const picture = new Image()
  picture.src = fileAddress(path, true)
  await picture.decode()
  return { w: picture.naturalWidth, h: picture.naturalHeight }
}
