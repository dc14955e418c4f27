/*
 * Builds filters for a list's bar out of fixed choices, and the choices by which a list is sorted.
 * The state of a filter is one index into its choices; label, panel props and request params are
 * all computed from it. The sort choices come in pairs for a field, so an index tells both field
 * and direction.
 */
import { computed, reactive, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { BarFilter } from '@/components/filter/bar/barFilter'
import ChoicePanel from '@/components/filter/bar/ChoicePanel.vue'

export interface Choice {
  label: string
  params: Record<string, unknown>
}

/** A few choices, each with what it adds to the request. */
export function useEntries(
  name: string,
  choices: MaybeRefOrGetter<readonly Choice[]>,
  { title = '', start = 0 } = {},
): BarFilter {
  // An index, not the choice itself, so it survives when `choices` is computed anew. An index past
  // the end gives an empty label and no params.
  const chosen = ref(start)
  const entries = computed(() => toValue(choices))
  // `reactive` unwraps the computed values: the bar reads `filter.label`, without `.value`.
  return reactive({
    name,
    label: computed(() =>
      title && chosen.value === start ? t(title) : (entries.value[chosen.value]?.label ?? ''),
    ),
    isChosen: computed(() => chosen.value !== start),
    panel: ChoicePanel,
    props: computed(() => ({
      choices: entries.value.map(({ label }) => label),
      chosen: chosen.value,
      onChoose: (index: number) => (chosen.value = index),
    })),
    params: computed(() => entries.value[chosen.value]?.params ?? {}),
  }) as BarFilter
}

export interface SortRules {
  value?: string[]
  options?: { value: string; label?: string; labelI18nKey?: string }[]
}

/** Each field that an administrator offers to sort by, first rising and then falling. */
export function orderChoices(
  fields: readonly { value: string; name: string }[],
  paramsOf: (field: string, isAscending: boolean) => Choice['params'],
): Choice[] {
  // Fields A and B give 0 A rising, 1 A falling, 2 B rising, 3 B falling. `usualOrder` rests on
  // this order.
  return fields.flatMap(({ value, name }) => [
    { label: t('lkh.214177318367793152', ['', name]), params: paramsOf(value, true) },
    { label: t('lkh.214177960855474176', ['', name]), params: paramsOf(value, false) },
  ])
}

/** The first field, falling: the second choice. */
export const usualOrder = 1
