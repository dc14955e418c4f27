import { computed, reactive, ref } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { BarFilter } from './barFilter'
import ChoicePanel from './ChoicePanel.vue'

interface ChoiceFilter {
  name: string
  /** The request parameter. Its value comes from `values`, or else is the index of the choice. */
  param: string
  /** The text on the tab while the first choice is selected, which means all. */
  title: string
  /** Text keys, or names that are the same in all languages. */
  choices: readonly string[]
  values?: readonly string[]
  /** The index of the choice that is selected at first. */
  start?: number
  /** Two in a row, where there are many. */
  tiled?: boolean
}

export function useChoiceFilter({
  name,
  param,
  title,
  choices,
  values,
  start = 0,
  tiled,
}: ChoiceFilter): BarFilter {
  const chosen = ref(start)
  const nameOf = (choice: string) => (choice.startsWith('lkh.') ? t(choice) : choice)
  return reactive({
    name,
    label: computed(() => nameOf(chosen.value ? choices[chosen.value]! : title)),
    isChosen: computed(() => chosen.value > 0),
    panel: ChoicePanel,
    props: computed(() => ({
      choices: choices.map(nameOf),
      tiled,
      chosen: chosen.value,
      onChoose: (index: number) => (chosen.value = index),
    })),
    params: computed(() => ({ [param]: values?.[chosen.value] ?? String(chosen.value) })),
  }) as BarFilter
}

/** Whose items: of the member's own organisation, of those above it, or of others. */
export const useScopeFilter = () =>
  useChoiceFilter({
    name: 'scope',
    param: 'companyType',
    title: 'lkh.103367',
    choices: ['lkh.105043', 'lkh.103255', 'lkh.103256', 'lkh.103257'],
  })

/** What an item may be ordered by. */
export const orders = ['lkh.105269', 'lkh.105268', 'lkh.103260'] as const

export const useOrderFilter = () =>
  useChoiceFilter({ name: 'order', param: 'orderBy', title: orders[0], choices: orders })
