import { computed, onActivated, reactive, ref, shallowRef } from 'vue'
import type { TopicType } from '@/api/subject'
import { attempt } from '@/commons/feedback/busy'
import { cutText } from '@/commons/texts/cutText'
import { t } from '@/commons/texts/i18n'
import type { CourseTopic } from '@/store/study/state'
import { useStore } from '@/store/useStore'
import type { BarFilter } from './barFilter'
import TopicPanel from './TopicPanel.vue'

/** Stands before the topics of a type, for all of them. */
const everything = (): CourseTopic => ({ id: '', name: t('lkh.105043') })

/** What an item is about: a topic, or all topics of a type. `longest`: characters of its name on the tab. */
export function useTopicFilter({ title, longest = 20 }: { title: string; longest?: number }): BarFilter {
  const { state, commit, dispatch } = useStore()
  const openedType = shallowRef<TopicType>()
  const topics = shallowRef<CourseTopic[]>([])
  /** What holds; in the panel the member may already be looking at another type. */
  const chosen = ref<{ type: TopicType; topic: CourseTopic }>()

  const share = () => commit('SET_TOPIC_LIST', topics.value)
  // The list is shared, and another page may have filled it meanwhile.
  onActivated(share)

  const openType = (type: TopicType) =>
    attempt(async () => {
      const found = type.id ? await dispatch('getTopic', type.id) : []
      openedType.value = type
      topics.value = found.length ? [everything(), ...found] : []
      share()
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
      state.study.topicTypes.length ||
      dispatch('getTopicTypes').catch(error => console.log('types of topics:', error)),
    props: computed(() => ({
      types: [everything() as TopicType, ...state.study.topicTypes],
      topics: state.study.topicList,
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
