import { courseAPI } from '@/api/courseStudy'
import { read } from '@/commons/http/client'

/** The id of an item's record in the member's favourites, if there is one. */
export async function favouriteOf(businessId: string): Promise<string | undefined> {
  const found = await read(courseAPI.systemCollectUrl, { businessId })
  return found && 'id' in found ? found.id : undefined
}
