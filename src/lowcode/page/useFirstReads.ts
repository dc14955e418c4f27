import { computed, ref, shallowRef } from 'vue'
import { statusOfFailure, type StatusWord } from '@/components/statusWords'
import type { Callbacks } from '../actions/EventManage'
import type { ActionOf } from '../records/actions'
import { targetsOf } from '../values/written'
import type { PageInterface } from './pageInterface'
import { isField, writtenPlaces } from './places'

/** The record doesn't exist yet: the member is going to create it. */
const isMissing = (failure: unknown) => (failure as { status?: number } | undefined)?.status === 404

/**
 * Tracks the requests that fill a page's fields as it opens. Until they have succeeded, the form can't be used:
 * otherwise it could be saved empty, and overwrite the record.
 */
export function useFirstReads(page: PageInterface) {
  const underWay = ref(0)
  const failure = shallowRef<unknown>()

  const fillsFields = (action: ActionOf<'setInterface'>) =>
    writtenPlaces(page, targetsOf([action])).some(place => isField(page, place))

  return {
    /** The loader or error that is shown instead of the form. */
    status: computed((): StatusWord | undefined => {
      if (failure.value !== undefined) return statusOfFailure(failure.value)
      return underWay.value ? 'loading' : undefined
    }),
    hasFailed: computed(() => failure.value !== undefined),
    forget: () => (failure.value = undefined),
    follow: (async (action, answer) => {
      if (!fillsFields(action)) return
      underWay.value++
      try {
        const found = await answer
        if (found?.isRefused) throw found.reply
      } catch (error) {
        // The company may have configured its own actions for a failure.
        if (!action.returnActions?.fail?.length && !isMissing(error)) failure.value = error ?? {}
      } finally {
        underWay.value--
      }
    }) satisfies Callbacks['onAsk'],
  }
}
