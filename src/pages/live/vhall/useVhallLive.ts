import { useIntervalFn } from '@vueuse/core'
import { computed, reactive, ref } from 'vue'
import { liveAPI, liveShareAPI, liveStatus, type VhallLive } from '@/api/live'
import { getCoverUrl } from '@/commons/addresses/files'
import { request } from '@/commons/http/client'
import { useBooking } from '@/components/live/useBooking'
import { useRecord } from '@/components/record/useRecord'
import { shareAddress } from '@/store/live/joinLinks'
import { useFavourite } from '../parts/useFavourite'

/** Lives of the second supplier, among ratings. */
export const vhallBusiness = 10

/** A live of the second supplier with what the member can do about it. `started` is told when it has begun. */
export function useVhallLive(id: string, started?: () => void) {
  const read = async () => (await request<VhallLive>(`${liveAPI.vhallDetail}/${id}`)).body
  const record = useRecord(read)
  const live = computed(() => record.value)

  useIntervalFn(async () => {
    if (live.value?.status !== liveStatus.waiting) return
    const now = await read().catch(() => undefined)
    if (!now || now.status === liveStatus.waiting) return
    record.value = now
    started?.()
  }, 5000)

  const share = computed(
    () =>
      live.value && {
        id,
        title: live.value.subject,
        description: live.value.desc ?? '',
        thumb: getCoverUrl(live.value.cover, 'newLive', true),
        businessType: 7 as const,
        media: {
          type: 'webpage',
          webpageUrl: shareAddress(`${liveShareAPI.shareLiveDetailUrl}id=${id}&type=12`),
        },
      },
  )

  return reactive({
    record,
    live,
    booking: useBooking(
      id,
      () => live.value,
      () => record.ready,
    ),
    favourite: useFavourite(id, () => live.value && { name: live.value.subject, cover: live.value.cover }),
    share,
    isRating: ref(false),
    hasScore: ref(false),
    rated(average: number) {
      if (record.value) record.value.avgScore = average
    },
  })
}
export type VhallPage = ReturnType<typeof useVhallLive>
