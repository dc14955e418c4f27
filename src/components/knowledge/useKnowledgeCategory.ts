/*
 * Keeps the state of a category filter and offers it as a `BarFilter`, together with the tabs
 * below the choice. Preparing the panel loads the first level and opens a root, which fills the
 * branches; a choice then sets the tabs. The request parameter follows from the choice and the
 * tab.
 */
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
  const { state, dispatch } = useStore()
  const root = shallowRef<CategoryRecord>()
  const branches = shallowRef<CategoryRecord[]>([])
  const chosen = shallowRef<CategoryRecord>()
  const tabs = shallowRef<CategoryRecord[]>([])
  // Tab 0 stands for the chosen category itself, and tab n for `tabs[n - 1]`: with tab 2 the
  // parameter is the id of `tabs[1]`.
  const tab = ref(0)

  const openRoot = (next: CategoryRecord) =>
    attempt(async () => {
      // Root and branches change only after the answer, so a failed request leaves the former pair
      // in place.
      const below = await dispatch('getKnowledgeChildren', { parentId: String(next.id) })
      branches.value = treeFrom(below as CategoryRecord[], next.id)
      root.value = next
    })

  function choose(next?: CategoryRecord) {
    chosen.value = next
    // The old index would point into the tabs of the former choice.
    tab.value = 0
    // Branches are the second level, so a category whose parent is one of them is on the third.
    // Any other choice, or none, leaves the tabs empty.
    const isThirdLevel = branches.value.some(({ id }) => id === next?.parentId)
    tabs.value = (isThirdLevel && next?.children) || []
  }

  const filter = reactive({
    name: 'category',
    label: computed(() => cutText(chosen.value?.name ?? '', longestName) || t('lkh.104829')),
    isChosen: computed(() => Boolean(chosen.value)),
    panel: CategoryPanel,
    prepare: () =>
      attempt(async () => {
        await dispatch('getKnowledgeFirstList')
        // A root that was opened before is opened again; the first one is only the start. With an
        // empty first level nothing is opened.
        const shown = root.value ?? state.knowledge.knowledgeFirstList[0]
        if (shown) await openRoot(shown)
      }),
    props: computed(() => ({
      companies: [],
      company: '',
      roots: state.knowledge.knowledgeFirstList,
      root: root.value,
      branches: branches.value,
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
