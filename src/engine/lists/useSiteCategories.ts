/*
 * Offers the category tree of a sub-site as a filter of the list's bar, with tabs for the deepest
 * level. The tree is fetched when the filter is prepared; the panel then sets which root is open
 * and which category is chosen. Those two and the tab decide `shown`, from which the label and the
 * request's param are taken. The list draws the returned `tabs` and sets `tab`.
 */
import type { CategoryRecord } from '@/api/courseStudy'
import { computed, reactive, ref, shallowRef } from 'vue'
import { siteListAPI } from '@/api/siteLists'
import { attempt } from '@/commons/feedback/busy'
import { request } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { treeFrom } from '@/commons/utils/lists'
import type { BarFilter } from '@/components/filter/bar/barFilter'
import CategoryPanel from '@/components/filter/bar/CategoryPanel.vue'
import { useSite } from '../site'

/**
 * The categories that a sub-site files its items under. Those below a category of the third level are `tabs` above the
 * list; the first tab stands for all of them.
 */
export function useSiteCategories(param: 'catalogId' | 'categoryId', checkedId = '') {
  const site = useSite()
  // Shallow, since the tree is only replaced whole; a change inside a record would not be noticed.
  const top = shallowRef<CategoryRecord>()
  const open = shallowRef<CategoryRecord>()
  const chosen = shallowRef<CategoryRecord>()
  const tab = ref(0)

  // A tree once loaded is kept. After a failure `top` is still empty, so the next call asks again.
  const prepare = () =>
    top.value ??
    attempt(async () => {
      const params = { homeConfigId: site.id }
      const { body } = await request(siteListAPI.categories, { params })
      // Only the first root of the tree is used. Its children are the roots of the panel, the
      // first of them open at the start.
      top.value = treeFrom(body, '')[0]
      open.value = top.value?.children?.[0]
    })

  // The tab is an index into the children of the category chosen before, so it goes back to the
  // first.
  function choose(next?: CategoryRecord) {
    chosen.value = next
    tab.value = 0
  }
  // Counted from the open root: its children are the second level, and theirs the third.
  const isThirdLevel = computed(() =>
    open.value?.children?.some(({ children }) => children?.some(({ id }) => id === chosen.value?.id)),
  )
  const tabs = computed(() => (isThirdLevel.value && chosen.value?.children) || [])
  // Tab 0 is the chosen category itself, so tab 2 is `tabs[1]`.
  const shown = computed(() => (tab.value ? tabs.value[tab.value - 1] : chosen.value))

  const filter = reactive({
    name: 'category',
    label: computed(() => shown.value?.name ?? top.value?.name ?? t('lkh.106709')),
    isChosen: computed(() => Boolean(shown.value)),
    panel: CategoryPanel,
    prepare,
    props: computed(() => ({
      companies: [],
      company: '',
      roots: top.value?.children ?? [],
      root: open.value,
      branches: open.value?.children ?? [],
      chosen: chosen.value?.id,
      onOpenRoot: (next: CategoryRecord) => (open.value = next),
      onChoose: choose,
    })),
    params: computed(() => ({ [param]: shown.value?.id ?? checkedId })),
  }) as unknown as BarFilter

  return { filter, tabs, tab }
}
