import type { CourseTopic } from '@/api/courseStudy'
import { computed, reactive, shallowRef } from 'vue'
import type { TopicType } from '@/api/subject'
import { systemAPI } from '@/api/system'
import { attempt } from '@/commons/feedback/busy'
import { read } from '@/commons/http/client'
import { cutText } from '@/commons/texts/cutText'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'
import type { BarFilter } from './barFilter'
import TopicPanel from './TopicPanel.vue'

/** Stands before the topics of a type, for all of them. */
const everything = (): CourseTopic => ({ id: '', name: t('lkh.105043') })

interface TopicFilterOptions {
  title: string
  /** Characters of its name on the tab. */
  longest?: number
  /** Types that are no longer in use are offered too. */
  withDisabled?: boolean
}

/** What an item is about: a topic, or all topics of a type. */
export function useTopicFilter({ title, longest = 20, withDisabled }: TopicFilterOptions): BarFilter {
  const { state, dispatch } = useStore()
  /** The store has the types in use, which all filters share. */
  const allTypes = shallowRef<TopicType[]>([])
  const types = computed(() => (withDisabled ? allTypes.value : state.study.topicTypes))
  const openedType = shallowRef<TopicType>()
  const topics = shallowRef<CourseTopic[]>([])
  /** What holds; in the panel the member may already be looking at another type. */
  const chosen = shallowRef<{ type: TopicType; topic: CourseTopic }>()

  const openType = (type: TopicType) =>
    attempt(async () => {
      const found = type.id ? await dispatch('getTopic', type.id) : []
      openedType.value = type
      topics.value = found.length ? [everything(), ...found] : []
      if (!type.id) chosen.value = undefined
    })

  return reactive({
    name: 'topic',
    label: computed(() => {
      if (!chosen.value) return t(title)
      const { type, topic } = chosen.value
      return cutText((topic.id ? topic.name : type.name) ?? '', longest)
    }),
    isChosen: computed(() => Boolean(chosen.value)),
    panel: TopicPanel,
    prepare: () =>
      types.value.length ||
      (withDisabled
        ? read(systemAPI.topicType, { all: true }).then(found => void (allTypes.value = found))
        : dispatch('getTopicTypes')
      ).catch(error => console.log('types of topics:', error)),
    props: computed(() => ({
      types: [everything() as TopicType, ...types.value],
      topics: topics.value,
      type: openedType.value?.id ?? '',
      topic: chosen.value && chosen.value.type === openedType.value ? chosen.value.topic.id : undefined,
      onOpenType: openType,
      onChoose: (topic: CourseTopic) => (chosen.value = { type: openedType.value!, topic }),
    })),
    params: computed(() => ({
      topicId: chosen.value?.topic.id ?? '',
      topicTypeId: chosen.value?.type.id ?? '',
    })),
  }) as unknown as BarFilter
}
