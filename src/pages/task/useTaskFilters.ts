/*
 * Keeps the type and the order chosen for a task list and wraps each as a filter for the bar. A
 * choice made in a panel writes a ref, from which the label, the marked choice and the parameters
 * are computed anew.
 */
import { computed, reactive, ref } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { BarFilter } from '@/components/filter/bar/barFilter'
import ChoicePanel from '@/components/filter/bar/ChoicePanel.vue'
import { limitedTypes } from '@/components/tasks/taskTypes'

const orders = ['lkh.227310596633268224', 'lkh.227310743480045568'] as const

/** Which tasks the list shows: those of some types, in one of two orders. `limit`: the types that the page is for. */
export function useTaskFilters(limit: unknown) {
  const { studyType: limited, columns } = limitedTypes(limit)
  /** Business types joined by commas; "0" for all. */
  const studyType = ref(limited)
  // A value that no column has gives -1, raised to 0: the first column then shows as chosen, while
  // `studyType` keeps its value.
  const chosen = computed(() =>
    Math.max(
      0,
      columns.findIndex(({ value }) => value === studyType.value),
    ),
  )
  // Counts from 1, while `orders` and the panel count from 0: choosing index 1 stores 2, and the
  // label reads `orders[1]`.
  const orderSort = ref(1)

  const type = reactive({
    name: 'type',
    label: computed(() => t(columns[chosen.value]!.text)),
    isChosen: computed(() => chosen.value > 0),
    panel: ChoicePanel,
    props: computed(() => ({
      tiled: true,
      choices: columns.map(({ text }) => t(text)),
      chosen: chosen.value,
      onChoose: (index: number) => (studyType.value = columns[index]!.value),
    })),
    params: computed(() => ({ type: studyType.value === '0' ? '' : studyType.value })),
  }) as unknown as BarFilter
  const order = reactive({
    name: 'order',
    label: computed(() => t(orders[orderSort.value - 1]!)),
    isChosen: false,
    panel: ChoicePanel,
    props: computed(() => ({
      choices: orders.map(key => t(key)),
      chosen: orderSort.value - 1,
      onChoose: (index: number) => (orderSort.value = index + 1),
    })),
    params: computed(() => ({ orderSort: orderSort.value })),
  }) as unknown as BarFilter

  // Resetting touches the type alone; the chosen order stays.
  return { type, order, reset: () => void (studyType.value = '0') }
}
