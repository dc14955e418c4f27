import type { CompAttr } from '../../../records/nodes'
import type { PictureRecord } from '../../../uploads/pictureRecord'
import { recordsOf } from '../chosenValue'
import { defaultOf } from '../settings'

type Picture = Partial<PictureRecord>

/** A record, a list of them or ids: older pages have all of these. */
function picturesFrom(stored: unknown): Picture[] {
  const list = typeof stored === 'string' ? recordsOf<PictureRecord>({ ids: stored }) : [stored].flat()
  return (list as (Picture | null | undefined)[]).filter(one => one?.id || one?.path) as Picture[]
}

/** The pictures that a field begins with. */
export const startPictures = (compAttr: CompAttr): Picture[] =>
  [compAttr.avatar, defaultOf(compAttr), compAttr.value].map(picturesFrom).find(({ length }) => length) ?? []
