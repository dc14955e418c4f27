import type { CompAttr } from '../../../records/nodes'
import type { PictureRecord } from '../../../uploads/pictureRecord'
import { recordsOf } from '../chosenValue'
import { defaultOf } from '../settings'

type Picture = Partial<PictureRecord>

/** A record or ids: older pages have both. A data field names several pictures in one id. */
function picturesOf(stored: Picture | string | null | undefined): Picture[] {
  if (typeof stored === 'string') return recordsOf<PictureRecord>({ ids: stored })
  if (stored?.path) return [stored]
  return recordsOf<PictureRecord>({ ids: stored?.id }).map(picture => ({ ...stored, ...picture }))
}
const picturesFrom = (stored: unknown) => [stored].flat().flatMap(one => picturesOf(one as Picture))

/** The pictures that a field begins with. */
export const startPictures = (compAttr: CompAttr): Picture[] =>
  [compAttr.avatar, defaultOf(compAttr), compAttr.value].map(picturesFrom).find(({ length }) => length) ?? []
