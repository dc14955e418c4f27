import type { CategoryRecord } from '@/api/courseStudy'
import { computed, reactive, ref, shallowRef } from 'vue'
import { attempt } from '@/commons/feedback/busy'
import { cutText } from '@/commons/texts/cutText'
import { t } from '@/commons/texts/i18n'
import { treeFrom } from '@/commons/utils/lists'
import type { BarFilter } from '@/components/filter/bar/barFilter'
import CategoryPanel from '@/components/filter/bar/CategoryPanel.vue'
import { useStore } from '@/store/useStore'

const longestName = 4

/**
 * Where a document is filed. `tabs` are the categories below the chosen third-level one, for a bar above the list; the
 * first tab stands for all of them.
 */
export function useKnowledgeCategory() {
  const { state, commit, dispatch } = useStore()
  const root = shallowRef<CategoryRecord>()
  const chosen = shallowRef<CategoryRecord>()
  const tab = ref(0)
  const tabs = computed(() => state.knowledge.knowledgeFourthList)

  const openRoot = (next: CategoryRecord) =>
    attempt(async () => {
      const below = await dispatch('getKnowledgeChildren', { parentId: String(next.id) })
      commit('SET_KNOWLEDGE_ALL_LIST', treeFrom(below as CategoryRecord[], next.id))
      root.value = next
    })

  function choose(next?: CategoryRecord) {
    chosen.value = next
    tab.value = 0
    const isThirdLevel = state.knowledge.knowledgeAllList.some(({ id }) => id === next?.parentId)
    commit('SET_KNOWLEDGE_FOURTH_LIST', (isThirdLevel && next?.children) || [])
  }

  const filter = reactive({
    name: 'category',
    label: computed(() => cutText(chosen.value?.name ?? '', longestName) || t('lkh.104829')),
    isChosen: computed(() => Boolean(chosen.value)),
    panel: CategoryPanel,
    prepare: () =>
      attempt(async () => {
        await dispatch('getKnowledgeFirstList')
        // Another list may have opened another one meanwhile.
        const shown = root.value ?? state.knowledge.knowledgeFirstList[0]
        if (shown) await openRoot(shown)
      }),
    props: computed(() => ({
      companies: [],
      company: '',
      roots: state.knowledge.knowledgeFirstList,
      root: root.value,
      branches: state.knowledge.knowledgeAllList,
      chosen: chosen.value?.id,
      onOpenRoot: openRoot,
      onChoose: choose,
    })),
    params: computed(() => ({
      categoryId: (tab.value && tabs.value[tab.value - 1]?.id) || chosen.value?.id || '',
    })),
  }) as unknown as BarFilter

  return { filter, tabs, tab }
}
