import { courseAPI } from '@/api/courseStudy'
import { read } from '@/commons/http/client'

/** The member's record of an item among their favourites, where it is one: the item itself does not tell. */
export async function favouriteOf(businessId: string): Promise<string | undefined> {
  const found = await read(courseAPI.systemCollectUrl, { businessId })
  return found && 'id' in found ? found.id : undefined
}
