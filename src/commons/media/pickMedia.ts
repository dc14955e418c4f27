import { openPicker, type MediaWish } from './picker'
import type { UploadedMedia } from './uploadedMedia'

/**
 * Lets the member pick or take pictures, videos or files, uploads them and gives their records; an empty list when
 * the member changed their mind or it failed, which the member was told.
 *
 * `const [photo] = await pickMedia()`, `await pickMedia({ type: 'photo', count: 9 })`. The path to keep in a record
 * is `photo.path`, and the address to show `fileAddress(photo.path)`. Call it right in the handler of a tap: after an `await` browsers refuse to open the file chooser.
 */
export function pickMedia(...wishes: MediaWish[]): Promise<UploadedMedia[]> {
  return new Promise(resolve =>
    openPicker(wishes.length ? wishes : [{ type: 'photo' }], answer => {
      if (answer.state === 'uploaded') resolve(answer.files)
      else if (answer.state === 'failed' || answer.state === 'cancelled') resolve([])
    }),
  )
}
