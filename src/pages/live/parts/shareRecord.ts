import { liveShareAPI } from '@/api/live'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { shareAddress } from '@/store/live/joinLinks'

interface Shared {
  id: string
  title: string
  description?: string
  cover?: string
}

const shareRecord = (
  { id, title, description = '', cover }: Shared,
  { businessType, path, coverType }: { businessType: 4 | 7; path: string; coverType: string },
) => ({
  id,
  title,
  description,
  thumb: getModuleCoverUrl(cover, coverType, true),
  businessType,
  media: { type: 'webpage', webpageUrl: shareAddress(path) },
})

/** A live as the share sheet hands it on. */
export const sharedLive = (live: Shared) =>
  shareRecord(live, {
    businessType: 4,
    path: `${liveShareAPI.shareGenseeDetailUrl}id=${live.id}&type=4`,
    coverType: 'gensee',
  })

/** The same for one of the second supplier, whose links have a number of their own. */
export const sharedVhallLive = (live: Shared) =>
  shareRecord(live, {
    businessType: 7,
    path: `${liveShareAPI.shareLiveDetailUrl}id=${live.id}&type=12`,
    coverType: 'newLive',
  })
