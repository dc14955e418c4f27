/*
 * Reads one live by its id into a record and derives from it the booking, the favourite and what
 * is shared. The same read function serves the record and followStart, which also gets the
 * callback for the beginning. The result is reactive, so a page reads its refs without .value.
 */
import { computed, reactive, ref } from 'vue'
import { liveAPI } from '@/api/live'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { useBooking } from '@/components/live/useBooking'
import { useRecord } from '@/components/record/useRecord'
import { followStart } from '../parts/followStart'
import { sharedVhallLive } from '../parts/shareRecord'
import { useFavourite } from '../parts/useFavourite'

/** Lives of the second supplier, among ratings. */
export const vhallBusiness = 10

/** A live of the second supplier with what the member can do about it. `started` is told when it has begun. */
export function useVhallLive(id: string, started?: () => void) {
  const read = async () => (await request(pathWith(liveAPI.vhallDetail, { id }))).body
  const record = useRecord(read)
  const live = computed(() => record.value)

  followStart(record, read, started)

  // Undefined until the live has been read, so before that there is nothing to share.
  const share = computed(() => {
    if (!live.value) return undefined
    const { subject: title, desc: description, cover } = live.value
    return sharedVhallLive({ id, title, description, cover })
  })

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
    // Writes the new average into the loaded record instead of reading it again; without a record
    // nothing happens.
    rated(average: number) {
      if (record.value) record.value.avgScore = average
    },
  })
}
export type VhallPage = ReturnType<typeof useVhallLive>
