/*
 * Gathers in one reactive object what a live's page shows and does, while the room itself is run
 * elsewhere. `record` is the shared state: the status flags, countdown, booking, favourite and
 * sharing read from it, and `rated` and `end` write back into it. Once it becomes ready, the
 * related lives, reviews and businesses are requested on their own, so they fill in later and in
 * no fixed order.
 */
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { useRoute } from 'vue-router'
import { liveAPI, liveStatus, type Gensee, type ReplayedLive } from '@/api/live'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { openUnlessInBrowser } from '@/commons/addresses/openWebPage'
import { webPageAddress } from '@/commons/addresses/webAddress'
import { errorCodeOf } from '@/commons/feedback/failure'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { serverNow } from '@/commons/http/serverTime'
import { rootVm } from '@/commons/rootView'
import { wechatConfig } from '@/commons/shell/weChatCard'
import { t } from '@/commons/texts/i18n'
import { useBooking } from '@/components/live/useBooking'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'
import { sharedLive } from '../parts/shareRecord'
import { followStart, isToCome } from '../parts/followStart'
import { useCountdownText } from '../parts/useCountdownText'
import { useFavourite } from '../parts/useFavourite'
import { withExamResults, type LiveLink } from './businessLinks'
import { useReplays } from './useReplays'

const belongsToVhall = 40901

const log = (error: unknown) => console.log('live:', error)

/**
 * A live as its page shows it, whoever runs the room: the record, the time until it starts, its replays, what it leads
 * to and what is like it, with booking, favourites, rating and sharing.
 */
export function useLive(
  id: string,
  /** Told when the live has become a favourite or is none any more, and what was said about it. */
  favouriteChanged?: (isFavourite: boolean, text: string) => void,
) {
  const { state, dispatch } = useStore()
  const { query } = useRoute()
  // `type` and `businessId` go along only together: an address with `type=5` alone gives type "5"
  // and an empty businessId, one without `type` sends neither, even if it names a businessId.
  const source = {
    branchId: query.branchId as string | undefined,
    ...(query.type && { type: String(query.type), businessId: String(query.businessId ?? '') }),
  }

  const replays = useReplays(id)
  // The replays are awaited before the live is handed over, so whoever sees the record also finds
  // them read. For a live that is not over or has no recording, `replays.read` returns without
  // asking the server. If it fails, the whole read fails.
  async function read(): Promise<Gensee> {
    const live = await dispatch('getGenseeDetailDatas', { id, ...source })
    await replays.read(live)
    return live
  }
  const record = useRecord(async (): Promise<Gensee | undefined> => {
    try {
      return await read()
    } catch (failure) {
      // Only this one code leads to the other page and leaves the record undefined; every other
      // failure is thrown on to `useRecord`.
      if (errorCodeOf(failure) !== belongsToVhall) throw failure
      await dispatch('goVhallInspect', { id, from: 'old-gensee' })
      return undefined
    }
  })
  const live = computed(() => record.value)
  const status = computed(() => live.value?.status)

  const related = shallowRef<Gensee[]>([])
  /** Others that can be seen again. */
  const reviews = shallowRef<ReplayedLive[]>([])
  const businesses = shallowRef<LiveLink[]>([])
  function readSurroundings() {
    // Each of the three requests logs its own failure, so one that fails leaves its list empty and
    // does not hold up the others.
    request(pathWith(liveAPI.related, { id })).then(({ body }) => (related.value = body), log)
    const params = { page: 1, pageSize: 5, supplier: state.live.supplier }
    // The live itself may be among the five asked for and is dropped, so four or five remain from
    // a full page.
    request(liveAPI.review, { params }).then(
      ({ body }) => (reviews.value = body.items.filter(other => other.id !== id)),
      log,
    )
    // Sets the links twice: first as they came, then with the exam results. If the results cannot
    // be had, the plain links stay.
    dispatch('getStudentBusiness', id)
      .then(({ body }) => withExamResults((businesses.value = body)))
      .then(links => (businesses.value = links), log)
  }
  watch(
    () => record.ready,
    isReady => {
      if (!isReady) return
      readSurroundings()
      const { coverPath, subject } = live.value!
      wechatConfig(window.wx, { imgUrl: getModuleCoverUrl(coverPath, 'gensee', true), title: subject })
    },
  )

  followStart(record, read)

  /** A live on another platform opens there; that counts as watching it. */
  function gotoUrl() {
    const { subject } = live.value!
    const url = webPageAddress(live.value!.url ?? '')
    // Not awaited: a failed count is only logged and does not keep the live from opening.
    void postForm(liveAPI.genseeRecords, { genseeId: id, playTerminal: 1 }).catch(log)
    const name = subject || t('lkh.103721')
    const isInBrowser = openUnlessInBrowser(url, name)
    if (isInBrowser) void rootVm.$router.push({ name: 'CourseUrl', query: { url, name } })
  }

  const isRating = ref(false)
  const hasScore = ref(false)

  // Undefined until the record is there, so a page has to check before it shares.
  const share = computed(() => {
    if (!live.value) return undefined
    const { subject: title, genseeDesc: description, coverPath: cover } = live.value
    return sharedLive({ id, title, description, cover })
  })

  // `reactive` unwraps the refs: readers write `live.isOver`, without `.value`. Taking a plain
  // value out by destructuring would cut it off from later changes.
  return reactive({
    id,
    record,
    live,
    isWaiting: computed(() => isToCome(live.value)),
    isOnAir: computed(() => status.value === liveStatus.onAir),
    isOver: computed(() => status.value === liveStatus.over),
    countdown: useCountdownText(() => live.value, serverNow),
    replays,
    related,
    reviews,
    businesses,
    booking: useBooking(
      id,
      () => live.value,
      () => record.ready,
    ),
    favourite: useFavourite(
      id,
      () => live.value && { name: live.value.subject, cover: live.value.coverPath },
      favouriteChanged,
    ),
    isRating,
    hasScore,
    rated(average: number) {
      hasScore.value = true
      if (record.value) record.value.avgScore = average
    },
    share,
    /** The lecturer has ended it. */
    end() {
      if (record.value) record.value.status = liveStatus.over
    },
    gotoUrl,
  })
}

export type Live = ReturnType<typeof useLive>
