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
  /** What the record belongs to, such as an id of the address: a change loads anew. */
  key?: MaybeRefOrGetter<unknown>
  /** What is known of it already. It shows until the new record arrives. */
  known?: T | null
}

export interface LoadedRecord<T> {
  /** The record; a page may change it. */
  value: T | undefined
  /** There is something to show. */
  ready: boolean
  loading: boolean
  /** The last load failed. */
  failed: boolean
  /** What stands in place of the record while there is none. */
  status: StatusWord
  errorCode: number | undefined
  /** Reads it again, as after a change; the record stays until the new one arrives. */
  reload(): Promise<void>
  /**
   * What a save, a deletion or a payment goes by: the record as the platform has it now, read anew each time. Throws where
   * it can't be read: unknown is not "none".
   */
  newest(): Promise<T>
}

const isResponse = (reply: unknown): reply is HttpResponse =>
  typeof reply === 'object' && reply !== null && 'body' in reply && 'headers' in reply

const goneCode = 900005

/** There may be none of what was asked for; a record that is missing altogether is gone. */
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
      // An answer without a body has no record.
      const record = isResponse(reply) ? reply.body || undefined : reply
      value.value = isStandIn(record) ? undefined : ((record as T) ?? undefined)
      line.arrived()
    } catch (error) {
      if (!isNewest()) return
      if (error instanceof Error) console.error(error)
      failure.value = error ?? {}
      line.failed(error)
      // The record of before stays, so that only a word tells that it is not the newest.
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
