import { computed, ref, shallowRef } from 'vue'
import { statusOfFailure, type StatusWord } from '@/components/statusWords'
import type { Callbacks } from '../actions/EventManage'
import type { ActionOf } from '../records/actions'
import { targetsOf } from '../values/written'
import type { PageInterface } from './pageInterface'
import { isField, writtenPlaces } from './places'

/** There is none yet: the member begins it. */
const isMissing = (failure: unknown) => (failure as { status?: number } | undefined)?.status === 404

/**
 * The records that a page reads into its fields as it opens. Nobody writes before they are there: a form whose record is
 * missing would be saved as an empty one.
 */
export function useFirstReads(page: PageInterface) {
  const underWay = ref(0)
  const failure = shallowRef<unknown>()

  const fillsFields = (action: ActionOf<'setInterface'>) =>
    writtenPlaces(page, targetsOf([action])).some(place => isField(page, place))

  return {
    /** What stands in place of the page's components. */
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
        // The company may have its own way to go on.
        if (!action.returnActions?.fail?.length && !isMissing(error)) failure.value = error ?? {}
      } finally {
        underWay.value--
      }
    }) satisfies Callbacks['onAsk'],
  }
}
