import { computed, reactive, ref } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { BarFilter } from './barFilter'
import ChoicePanel from './ChoicePanel.vue'

interface ChoiceFilter {
  name: string
  /** The request parameter; its value is the choice's place. */
  param: string
  /** On the tab while the first choice holds, which leaves nothing out. */
  title: string
  choices: readonly string[]
}

function useChoiceFilter({ name, param, title, choices }: ChoiceFilter): BarFilter {
  const chosen = ref(0)
  return reactive({
    name,
    label: computed(() => t(chosen.value ? choices[chosen.value]! : title)),
    isChosen: computed(() => chosen.value > 0),
    panel: ChoicePanel,
    props: computed(() => ({
      choices: choices.map(key => t(key)),
      chosen: chosen.value,
      onChoose: (index: number) => (chosen.value = index),
    })),
    params: computed(() => ({ [param]: String(chosen.value) })),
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
