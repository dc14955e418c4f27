import { useIntervalFn, useNow } from '@vueuse/core'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { useRoute, useRouter } from 'vue-router'
import {
  liveAPI,
  liveShareAPI,
  liveStatus,
  type Gensee,
  type LiveBusiness,
  type LiveReplay,
} from '@/api/live'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { jumpToUrl } from '@/commons/addresses/openWebPage'
import { webPageAddress } from '@/commons/addresses/webAddress'
import { errorCodeOf } from '@/commons/feedback/failure'
import { countDownDateTime } from '@/commons/formats/time'
import { postForm, request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { wechatConfig } from '@/commons/shell/weChatCard'
import { t } from '@/commons/texts/i18n'
import { useRecord } from '@/components/record/useRecord'
import { shareAddress } from '@/store/live/joinLinks'
import { useStore } from '@/store/useStore'
import { useBooking } from '@/components/live/useBooking'
import { useFavourite } from '../parts/useFavourite'
import { withExamResults } from './businessLinks'

const belongsToVhall = 40901

const log = (error: unknown) => console.log('live:', error)

/** How often somebody who waits for the start looks whether it has come, in milliseconds. */
const patience = 5000

/**
 * A live as its page shows it, whoever runs the room: the record, the time until it starts, its replays, what it leads
 * to and what is like it, with booking, favourites, rating and sharing.
 */
export function useLive(
  id: string,
  /** Told when the live has become a favourite or is none any more, and what was said about it. */
  favouriteChanged?: (isFavourite: boolean, text: string) => void,
) {
  const { dispatch } = useStore()
  const { query } = useRoute()
  const router = useRouter()
  const source = {
    branchId: query.branchId as string | undefined,
    ...(query.type && { type: String(query.type), businessId: String(query.businessId ?? '') }),
  }

  const replays = shallowRef<LiveReplay[]>([])
  /** The place of the chosen one, from 1. It stands in the address, so that a reload plays it again. */
  const replayIndex = ref(Number(query.index) || 0)
  async function read(): Promise<Gensee> {
    const live = await dispatch('getGenseeDetailDatas', { id, ...source })
    const isRecorded = live.isRecord === 1 && live.status === liveStatus.over
    replays.value = isRecorded
      ? (await dispatch('getDemandDatas', { id, page: 1, pageSize: 1000 })).items
      : []
    return live
  }
  const record = useRecord(async (): Promise<Gensee | undefined> => {
    try {
      return await read()
    } catch (failure) {
      if (errorCodeOf(failure) !== belongsToVhall) throw failure
      await dispatch('goVhallInspect', { id, from: 'old-gensee' })
      return undefined
    }
  })
  const live = computed(() => record.value)
  const status = computed(() => live.value?.status)

  const related = shallowRef<Gensee[]>([])
  const businesses = shallowRef<LiveBusiness[]>([])
  function readSurroundings() {
    request<Gensee[]>(`${liveAPI.related}/${id}`).then(({ body }) => (related.value = body), log)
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

  // Whoever waits gets in when it starts, also when that is early or late.
  useIntervalFn(async () => {
    if (status.value !== liveStatus.waiting) return
    const now = await read().catch(() => undefined)
    if (now && now.status !== liveStatus.waiting) record.value = now
  }, patience)

  /** A live on another platform opens there; that counts as watching it. */
  async function gotoUrl() {
    const { subject } = live.value!
    const url = webPageAddress(live.value!.url ?? '')
    void postForm(liveAPI.genseeRecords, { genseeId: id, playTerminal: 1 }).catch(log)
    const name = subject || t('lkh.103721')
    if (await jumpToUrl(url, name, true)) await router.push({ name: 'CourseUrl', query: { url, name } })
  }

  const isRating = ref(false)
  const hasScore = ref(false)

  const share = computed(
    () =>
      live.value && {
        id,
        title: live.value.subject,
        description: live.value.genseeDesc ?? '',
        thumb: getModuleCoverUrl(live.value.coverPath, 'gensee', true),
        businessType: 4 as const,
        media: {
          type: 'webpage',
          webpageUrl: shareAddress(`${liveShareAPI.shareGenseeDetailUrl}id=${id}&type=4`),
        },
      },
  )

  return reactive({
    id,
    record,
    live,
    isWaiting: computed(() => status.value === liveStatus.waiting),
    isOnAir: computed(() => status.value === liveStatus.onAir),
    isOver: computed(() => status.value === liveStatus.over),
    countdown: useCountdownText(() => live.value),
    replays,
    replay: computed(() => replays.value[replayIndex.value - 1]),
    async playReplay(replay = replays.value[0]!) {
      replayIndex.value = replays.value.indexOf(replay) + 1
      await router.replace({ query: { ...router.currentRoute.value.query, index: replayIndex.value } })
    },
    stopReplay: () => void (replayIndex.value = 0),
    related,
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
    openLive: (other: string) => dispatch('goGenseeInspect', { id: other, vm: rootVm }),
  })
}

export type Live = ReturnType<typeof useLive>

/** "距开播: 0天00:12:30", until the live has started. */
export function useCountdownText(live: () => Pick<Gensee, 'startTime' | 'status'> | undefined) {
  const now = useNow({ interval: 1000 })
  return computed(() => {
    const { startTime, status } = live() ?? {}
    // Read, so that each second counts.
    if (!startTime || !now.value) return ''
    const left = countDownDateTime(startTime)
    if (left) return `${t('lkh.103935')}: ${left}`
    return status === liveStatus.waiting ? `${t('lkh.103935')}: 00:00:00:00` : t('lkh.1068265')
  })
}
