import type { CompAttr } from '../../../records/nodes'
import type { PictureRecord } from '../../../uploads/pictureRecord'
import { recordsOf } from '../chosenValue'
import { defaultOf } from '../settings'

type Picture = Partial<PictureRecord>

/** Older pages store either a record or ids. One id of a data field may stand for several pictures. */
function picturesOf(stored: Picture | string | null | undefined): Picture[] {
  if (typeof stored === 'string') return recordsOf<PictureRecord>({ ids: stored })
  if (stored?.path) return [stored]
  return recordsOf<PictureRecord>({ ids: stored?.id }).map(picture => ({ ...stored, ...picture }))
}
const picturesFrom = (stored: unknown) => [stored].flat().flatMap(one => picturesOf(one as Picture))

/** The default pictures of a field. */
export const startPictures = (compAttr: CompAttr): Picture[] =>
  [compAttr.avatar, defaultOf(compAttr), compAttr.value].map(picturesFrom).find(({ length }) => length) ?? []
