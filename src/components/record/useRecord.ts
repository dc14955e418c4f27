import { tryOnBeforeMount, until } from '@vueuse/core'
import { computed, reactive, ref, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { isStandIn } from '@/commons/http/emptyReply'
import type { HttpResponse } from '@/commons/http/response'
import { t } from '@/commons/texts/i18n'
import { newestOnly } from '@/commons/utils/calls'
import { followLostLoads } from './lostLoads'
import { statusOfFailure, type StatusWord } from '../statusWords'

export interface RecordOptions<T> {
  /** What the record depends on, such as an id in the address: it is loaded again when this changes. */
  key?: MaybeRefOrGetter<unknown>
  /** A cached or partial record, shown until the new one has loaded. */
  known?: T | null
}

export interface LoadedRecord<T> {
  /** The record; a page may change it. */
  value: T | undefined
  /** Whether there is a record to show. */
  ready: boolean
  loading: boolean
  /** The last load failed. */
  failed: boolean
  /** What to show if there is no record. */
  status: StatusWord
  errorCode: number | undefined
  /** Loads the record again, for example after a change. The old one stays until then. */
  reload(): Promise<void>
  /**
   * For a save, a deletion or a payment: loads the current record from the platform. Throws if that fails, as "unknown"
   * must not be treated as "none".
   */
  newest(): Promise<T>
}

const isResponse = (reply: unknown): reply is HttpResponse =>
  typeof reply === 'object' && reply !== null && 'body' in reply && 'headers' in reply

const goneCode = 900005

/** An empty response is a valid result, but a missing record was deleted. */
const isEmpty = (value: unknown) => value === '' || (Array.isArray(value) && !value.length)

/**
 * One record, as `usePagedList` is for lists. It loads by itself; `RecordView` draws it with its states.
 *
 *     const path = pathWith(badgeAPI.detail, { id: String(useRoute().params.id) })
 *     const badge = useRecord(() => read(path))
 *
 *     <RecordView v-slot="{ value }" :record="badge"><h1>{{ value.name }}</h1></RecordView>
 *
 * The loader resolves to a response or to the record itself.
 */
export function useRecord<T = any>(
  load: () => Promise<HttpResponse<T>>,
  options?: RecordOptions<T>,
): LoadedRecord<T>
export function useRecord<T>(
  load: () => Promise<T | null | undefined>,
  options?: RecordOptions<T>,
): LoadedRecord<T>
export function useRecord<T>(
  load: () => Promise<unknown>,
  { key, known }: RecordOptions<T> = {},
): LoadedRecord<T> {
  const value = ref(known ?? undefined)
  const loading = ref(true)
  const failure = shallowRef<unknown>()
  const failed = computed(() => failure.value !== undefined)
  const status = computed<StatusWord>(() => {
    if (failed.value) return statusOfFailure(failure.value)
    if (loading.value) return 'loadingDetail'
    return isEmpty(value.value) ? 'notDatas' : 'noResources'
  })
  const ready = computed(() => value.value !== undefined && !isEmpty(value.value))

  /** Only the newest load may change the record. */
  const turns = newestOnly()
  const line = followLostLoads(reload)

  async function reload() {
    const isNewest = turns.begin()
    loading.value = true
    failure.value = undefined
    try {
      const reply = await load()
      if (!isNewest()) return
      // A response without a body means that there is no record.
      const record = isResponse(reply) ? reply.body || undefined : reply
      value.value = isStandIn(record) ? undefined : ((record as T) ?? undefined)
      line.arrived()
    } catch (error) {
      if (!isNewest()) return
      if (error instanceof Error) console.error(error)
      failure.value = error ?? {}
      line.failed(error)
      // The old record stays, so a message says that it is stale.
      if (ready.value) showFailure(error, t('lkh.client.status.loadError'))
    } finally {
      if (isNewest()) loading.value = false
    }
  }

  async function newest() {
    if (!loading.value) void reload()
    await until(loading).toBe(false)
    if (failed.value) throw failure.value
    if (value.value === undefined) throw { errorCode: goneCode }
    return value.value
  }

  if (key !== undefined)
    watch(
      () => toValue(key),
      () => {
        value.value = undefined
        return reload()
      },
    )
  tryOnBeforeMount(reload)

  return reactive({
    value,
    ready,
    loading,
    failed,
    status,
    get errorCode() {
      return errorCodeOf(failure.value)
    },
    reload,
    newest,
  }) as LoadedRecord<T>
}
