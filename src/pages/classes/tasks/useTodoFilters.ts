/*
 * Builds the two filters of a class's task list, one by state and one by kind of task. Each stores
 * just the index of its chosen entry; label, panel props and request parameter are computed from
 * it, so a choice in the panel changes them together.
 */
import { computed, reactive, ref } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { BarFilter } from '@/components/filter/bar/barFilter'
import ChoicePanel from '@/components/filter/bar/ChoicePanel.vue'
import { getTask } from './dispatcher'
import { taskStateText } from './taskStates'

interface Choice {
  /** What the request asks for; nothing for all. */
  id?: number
  name: string
}

/**
 * `first` is an index into `choices()`, not an id: the state filter starts at 1, the entry whose
 * id is 2. Index 0 has no id and counts as not chosen.
 */
function useChoices(name: string, param: string, choices: () => Choice[], first = 0): BarFilter {
  const chosen = ref(first)
  return reactive({
    name,
    label: computed(() => choices()[chosen.value]!.name),
    isChosen: computed(() => chosen.value > 0),
    panel: ChoicePanel,
    props: computed(() => ({
      choices: choices().map(choice => choice.name),
      chosen: chosen.value,
      onChoose: (index: number) => (chosen.value = index),
    })),
    params: computed(() => ({ [param]: choices()[chosen.value]!.id })),
  }) as unknown as BarFilter
}

/** Which tasks of a class are listed: at first those that can be done now. */
export const useTodoFilters = () => [
  useChoices(
    'state',
    'activityStatus',
    () => [
      { name: t('lkh.105209') },
      ...([2, 1, 3, 4] as const).map(id => ({ id, name: taskStateText(id) })),
    ],
    1,
  ),
  useChoices('type', 'businessType', () =>
    getTask().map(({ id, name, current }) => ({
      name: current ? t('lkh.1065901') : name,
      id: current ? undefined : id,
    })),
  ),
]
