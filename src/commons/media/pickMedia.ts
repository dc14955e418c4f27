import { openPicker, type MediaWish } from './picker'
import type { UploadedMedia } from './uploadedMedia'

/**
 * Lets the member pick or take pictures, videos or files, uploads them and returns their records. The list is empty if
 * the member has cancelled, or after an error, which is shown.
 *
 * `const [photo] = await pickMedia()`, `await pickMedia({ type: 'photo', count: 9 })`. Save `photo.path` in a record, and
 * show `fileAddress(photo.path)`. Call it directly in the handler of a tap: after an `await`, browsers refuse to open the
 * file chooser.
 */
export function pickMedia(...wishes: MediaWish[]): Promise<UploadedMedia[]> {
  return new Promise(resolve =>
    openPicker(wishes.length ? wishes : [{ type: 'photo' }], answer => {
      if (answer.state === 'uploaded') resolve(answer.files)
      else if (answer.state === 'failed' || answer.state === 'cancelled') resolve([])
    }),
  )
}
