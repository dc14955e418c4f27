import { computed, ref } from 'vue'
import { paramsOf, type BarFilter } from '@/components/filter/bar/barFilter'
import { sortingParams, usualSorting } from '@/components/filter/bar/sorting'
import { useOrderFilter, useScopeFilter } from '@/components/filter/bar/useChoiceFilter'
import { useStore } from '@/store/useStore'

/**
 * What courses and subjects are both filtered by, with their topic; courses have categories too. Where items may cost
 * something, sort controls stand in place of the order's tab.
 */
export function useListFilters(topic: BarFilter, category?: BarFilter) {
  const { getters, dispatch } = useStore()
  /** Prices and filters both depend on it: the list waits, and shows once. */
  const isSettled = ref(false)
  const settled = dispatch('rulesKnown', ['payment']).then(() => void (isSettled.value = true))
  const sorting = ref(usualSorting())
  const scope = useScopeFilter()
  const order = useOrderFilter()
  const isPaidContentOn = computed(() => getters.payConfigIsOpen)
  const filters = computed(() => [
    scope,
    ...(category ? [category] : []),
    ...(isPaidContentOn.value ? [] : [order]),
    topic,
  ])
  const params = computed(() => ({
    order: 2,
    ...(isPaidContentOn.value && sortingParams(sorting.value)),
    ...paramsOf(filters.value),
    publishClient: 2,
    knowledgePaymentEnable: isPaidContentOn.value,
  }))
  return { filters, sorting, isPaidContentOn, params, isSettled, settled }
}
