import type { UploadedFile } from '@/api/records'
import { openPicker, type MediaWish } from './picker'

/**
 * Lets the member pick or take pictures, videos or files, uploads them and gives their records; an empty list when
 * the member changed their mind or it failed, which the member was told.
 *
 * `const [photo] = await pickMedia()`, `await pickMedia({ type: 'photo', count: 9 })`. The path to keep in a record
 * is `uploadedPath(photo)`, and the address to show `fileAddress(uploadedPath(photo))`. Call it right in the handler
 * of a tap: after an `await` browsers refuse to open the file chooser.
 */
export function pickMedia(...wishes: MediaWish[]): Promise<UploadedFile[]> {
  return new Promise(resolve =>
    openPicker(wishes.length ? wishes : [{ type: 'photo' }], answer => {
      if (answer.state === 'uploaded') resolve(answer.files)
      else if (answer.state === 'failed' || answer.state === 'cancelled') resolve([])
    }),
  )
}
