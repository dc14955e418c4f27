/*
 * Builds the category filter of a bar: its label, panel props and request parameters follow from a
 * few refs. Opening a company loads its first level through the store, then the children of its
 * first root; choosing a category may fill the tabs. Opening a root only changes what the panel
 * shows, while choosing changes the request. Loaded records are taken over from the store right
 * after they arrive.
 */
import type { CategoryRecord, CompanyName } from '@/api/courseStudy'
import { computed, reactive, ref, shallowRef } from 'vue'
import { attempt } from '@/commons/feedback/busy'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'
import type { BarFilter } from './barFilter'
import CategoryPanel from './CategoryPanel.vue'
import { otherCompanies } from './companies'

/** Companies that have no name of their own. */
const companyNames: Record<string, string> = {
  allCourse: 'lkh.103258',
  otherCourse: 'lkh.202504',
  rootCourse: 'lkh.202505',
}
/**
 * The short name wins, then the translated text of a known key such as `rootCourse`, then the name
 * itself.
 */
const nameOf = ({ shortName, name }: CompanyName) =>
  shortName || (companyNames[name] ? t(companyNames[name]) : name)

/** Categories that have a fourth level show it as tabs above the list. */
const levelsWithTabs = 4

/**
 * A filter by category. `tabs` are the children of the selected category, for a bar above the list; the first tab means
 * all.
 */
export function useCategoryFilter() {
  const { state, commit, dispatch } = useStore()
  const menu = computed(() => state.study.course)

  const company = ref('')
  /** Whether the company itself is selected, or only its categories were opened. */
  const isCompanyChosen = ref(false)
  // Not from the store, where another list may have loaded other ones.
  const roots = shallowRef<CategoryRecord[]>([])
  const root = shallowRef<CategoryRecord>()
  const branches = shallowRef<CategoryRecord[]>([])
  const category = shallowRef<CategoryRecord>()
  const below = shallowRef<CategoryRecord[]>([])
  const tab = ref(0)

  async function openCompany(id: string) {
    const isOpen = await attempt(async () => {
      if (id !== otherCompanies) await dispatch('getCategoryFirst', id)
      else commit('SET_CATEGORY_FIRST', [])
    })
    // A failed load leaves the former company and its lists as they were.
    if (!isOpen) return false
    // Set before `openRoot`, which sends it as `organizationId`.
    company.value = id
    roots.value = menu.value.categoryFirst
    root.value = undefined
    branches.value = []
    const [first] = roots.value
    if (first) await openRoot(first)
    return true
  }

  async function prepare() {
    // Later openings keep what is there. After a failed or empty answer the company is still
    // blank, so the next opening asks again.
    if (company.value) return
    const companies = await dispatch('getCompanyNames').catch(error => console.log('companies:', error))
    if (companies?.[0]) await openCompany(companies[0].id)
  }

  async function chooseCompany(id: string) {
    if (!(await openCompany(id))) return
    isCompanyChosen.value = true
    // Without an argument this clears the category, so the whole company is meant.
    choose()
  }

  const openRoot = (next: CategoryRecord) =>
    attempt(async () => {
      await dispatch('getCategoryChildren', { id: next.id, organizationId: company.value })
      root.value = next
      branches.value = menu.value.categoryChildren
    })

  function choose(next?: CategoryRecord) {
    category.value = next
    tab.value = 0
    // Roots are the first level, branches the second and their children the third, so only a
    // third-level category passes its own children on as tabs. For a root or branch the list stays
    // empty.
    const isThirdLevel = branches.value.some(({ children }) => children?.some(({ id }) => id === next?.id))
    below.value = (isThirdLevel && next?.children) || []
  }

  const tabs = computed(() => (menu.value.hierarchy === levelsWithTabs ? below.value : []))
  // Tab 0 is the category itself, and tab 2 is `tabs[1]`.
  const shown = computed(() => (tab.value ? tabs.value[tab.value - 1] : category.value))
  const companyName = () => {
    const chosen = menu.value.companyNameList.find(({ id }) => id === company.value)
    return chosen ? nameOf(chosen) : ''
  }

  const filter = reactive({
    name: 'category',
    label: computed(
      () => shown.value?.name || (isCompanyChosen.value ? companyName() : '') || t('lkh.103258'),
    ),
    isChosen: computed(() => Boolean(shown.value) || isCompanyChosen.value),
    panel: CategoryPanel,
    prepare,
    props: computed(() => ({
      companies: menu.value.companyNameList.map(one => ({ ...one, name: nameOf(one) })),
      company: company.value,
      roots: roots.value,
      root: root.value,
      branches: branches.value,
      chosen: category.value?.id,
      onOpenCompany: chooseCompany,
      onOpenRoot: openRoot,
      onChoose: choose,
    })),
    params: computed(() => ({
      companyId: isCompanyChosen.value || shown.value ? company.value : '',
      categoryId: shown.value?.id ?? '',
    })),
  }) as unknown as BarFilter

  return { filter, tabs, tab }
}
